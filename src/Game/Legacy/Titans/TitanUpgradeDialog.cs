/*
 * Takes the paper of the hero's registered titan and asks the workshop to raise it by one grade.
 * The base bench holds the paper and uses the refusal and the messages given here, while the
 * recipe is looked up anew from the held paper at each use. Build shows the next grade, the fee
 * and the materials, and Ok checks money and materials before sending.
 */
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Raises the hero's titan by one grade.</summary>
internal sealed class TitanUpgradeDialog(LegacyKit kit) : OneItemBench(kit)
{
    private const int NoUpgrade = 1504, NotHisTitan = 1517, NextGrade = 1550, HighestGrade = 1581; // messages

    protected override string Document => "TitanUpgrade";

    private TitanRecipe? Recipe => Held == null ? null : TitanRecipes.Upgrade(Held.InfoIdx);

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = FrameBesideBag(layout, Close);
        var recipe = Recipe;
        Statics(layout, win, skip: ["TITANUPGRADE_NAME_STATIC", "TITANUPGRADE_RFEE"]);
        HeldCell(layout, win, "TITANUPGRADE_TITANICONDLG", "upgrade paper");
        if (recipe != null)
        {
            // A paper with PlusValue 2 is announced as grade 3; an unknown item counts as 0.
            Value(layout, win, "TITANUPGRADE_NAME_STATIC", ItemDb.Msg(NextGrade, (ItemDb.Get(Held!.InfoIdx)?.PlusValue ?? 0) + 1));
            Value(layout, win, "TITANUPGRADE_RFEE", GameText.Num(recipe.Fee));
        }
        Grid(layout, win, "TITANUPGRADE_ICONGRIDDLG", recipe?.Items ?? []);
        Btn(layout, win, "TITANUPGRADE_BTN_OK", Ok);
        return win;
    }

    /// <summary>
    /// The first matching reason wins. The kind test also rejects a null info, so PlusValue can be
    /// read further down.
    /// </summary>
    protected override int Refusal(TitanWorkshop workshop, ITEMBASE item, ItemInfo? info) =>
        !InBag(item) ? NotFromBag
        : OptionItem(item, info) || info?.Kind != ItemKind.TitanPaper ? Unfit
        : workshop.Registered?.TitanCallItemDBIdx != item.Id ? NotHisTitan
        : info.PlusValue >= TitanGrades.Highest ? HighestGrade
        : TitanRecipes.Upgrade(item.InfoIdx) == null ? Unfit
        : 0;

    protected override void SendAddItem(TitanWorkshop workshop, ITEMBASE item) => workshop.UpgradeAddItem(item);

    protected override void SendReleaseItem(TitanWorkshop workshop, int pos) => workshop.UpgradeRelease(pos);

    private void Ok()
    {
        if (Items is not { } items) return;
        // A recipe whose Result is 0 is treated like no recipe. Fee and materials are tested here
        // rather than at the drop, so a paper can be put in just to see its cost.
        if (Held == null || Recipe is not { Result: not 0 } recipe) Chat(NoUpgrade);
        else if (!CanAfford(recipe.Fee)) Chat(TooPoor);
        else if (TitanMaterials.ForUpgrade(items.All, recipe) is not { } materials) Chat(NoMaterials);
        else Workshop?.UpgradeSyn(Held.InfoIdx, Held.Position, (uint)recipe.Fee, materials);
    }
}
