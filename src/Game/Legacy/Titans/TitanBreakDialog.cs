/*
 * The bench where one titan item is broken into materials. A click or a drop reaches the base
 * class's Take, which asks Refusal and, on 0, holds the item and has it announced through
 * SendAddItem. Build then shows the fee and the yield of the held item's recipe. Ok only sends the
 * request; the item stays in its cell until the answer comes through OnCraftStep.
 */
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Breaks a titan item into materials.</summary>
internal sealed class TitanBreakDialog(LegacyKit kit) : OneItemBench(kit)
{
    private const int Unbreakable = 690, NoItem = 1226; // messages
    private const int BreakableKinds = 0xC3; // bits of the kinds of titans and their equipment

    protected override string Document => "TitanBreak";

    /// <summary>
    /// Looked up anew on each read, so it follows Held and can't go stale.
    /// </summary>
    private TitanRecipe? Recipe => Held == null ? null : TitanRecipes.Break(Held.InfoIdx);

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = FrameBesideBag(layout, Close);
        var recipe = Recipe;
        Statics(layout, win, skip: ["TITANBREAK_RFEE"]);
        HeldCell(layout, win, "TITANBREAK_TITANICONDLG", "break item");
        // With an empty cell the fee stays blank and the grid below is drawn without items.
        if (recipe != null) Value(layout, win, "TITANBREAK_RFEE", GameText.Num(recipe.Fee));
        Grid(layout, win, "TITANBREAK_BREAKICONGRIDDLG", recipe?.Items ?? []);
        // Documents give this id to more than one control.
        for (var node = 1; node < layout.Count; node++)
            if (layout.Kind(node) == "BTN" && layout.Get(node, "ID") == "TITANBREAK_BTN_OK") layout.Button(win, node, Ok);
        return win;
    }

    /// <summary>
    /// One failed test is enough to refuse. A kind passes if it shares at least one bit with 0xC3,
    /// so 0x41 passes and 0x3C doesn't. An item without info counts as kind 0 and is refused.
    /// </summary>
    protected override int Refusal(TitanWorkshop workshop, ITEMBASE item, ItemInfo? info) =>
        OptionItem(item, info) || ((info?.Kind ?? 0) & BreakableKinds) == 0 || TitanRecipes.Break(item.InfoIdx) == null ? Unbreakable : 0;

    protected override void SendAddItem(TitanWorkshop workshop, ITEMBASE item) => workshop.BreakAddItem(item);

    protected override void SendReleaseItem(TitanWorkshop workshop, int pos) => workshop.BreakRelease(pos);

    private void Ok()
    {
        if (Held == null) Chat(NoItem);
        else if (Recipe is not { } recipe) Chat(Unbreakable);
        else if (!CanAfford(recipe.Fee)) Chat(TooPoor);
        else Workshop?.BreakSyn(Held.InfoIdx, Held.Position);
    }
}
