/*
 * Lays out the tooltip's buttons from top to bottom, passing along the y at which the next row may
 * start. Draw places the general actions first, then, for bag items, the discard, forging and
 * recipe rows. A click goes through Report, which drops the selection and then hands the subject's
 * position to the item events or the recipe window.
 */
using VQ.Net;
using static VQ.Game.Windows.ItemTipView;
using static VQ.Game.Windows.ItemWidgets;

namespace VQ.Game.Windows;

/// <summary>What can be done with the selected item, as buttons below its tooltip's text.</summary>
internal sealed class ItemTipButtons(ItemUiUxel window, IItemEvents events, ItemTipSubject subject, RectNode box)
{
    private const float Gap = 8;

    /// <returns>Where the buttons end.</returns>
    public float Draw(float y)
    {
        y = AddActions(y);
        return ItemTable.Of(subject.Pos) == ItemTable.Inventory ? AddBagActions(y) : y;
    }

    private float AddActions(float y)
    {
        const float Height = 50;
        // Bag items get their discard button in AddBagActions instead.
        var discards = subject.CanDiscard && ItemTable.Of(subject.Pos) != ItemTable.Inventory;
        // Must count exactly the buttons placed below, as the width is shared out by it.
        var buttons = (subject.Action != null ? 1 : 0) + (subject.CanSplit ? 1 : 0) + (discards ? 1 : 0);
        if (buttons == 0) return y;
        y += 10;
        var width = (Inner - Gap * (buttons - 1)) / buttons;
        var placed = 0;
        if (subject.Action is { } action)
        {
            if (subject.InBag) BagButton(box, action, Next(), y, width, Height, jade: true, Report(events.OnItemActivate));
            else Ui.PrimaryButton(box, action, Report(events.OnItemActivate), 19).At(Next(), y, width, Height);
        }
        if (subject.CanSplit)
            Ui.SecondaryButton(box, Txt.ItemSplit, Report(pos => events.OnItemSplit(pos, -1)), 19).At(Next(), y, width, Height);
        if (discards) Discard().At(Next(), y, width, Height);
        return y + Height;

        // Moves on to the next column with each call, so a button may call it only once.
        float Next() => Margin + (width + Gap) * placed++;
    }

    private float AddBagActions(float y)
    {
        const float Height = 46;
        // A negative count also offers forging; AddRecipeCount then leaves out its line.
        var forges = subject.Recipes != 0;
        if (subject.CanDiscard || forges)
        {
            Ui.Box(Ui.Img(box, "action divider", Color.Bytes(130, 105, 63, 190)).Rt, Margin, y + 8, Inner, 1);
            y += 15;
            var width = subject.CanDiscard && forges ? (Inner - Gap) / 2 : Inner;
            if (subject.CanDiscard) Discard().At(Margin, y, width, Height);
            // Aligned to the right edge: with Inner at 300, two buttons are 146 wide and this one
            // starts 154 after the margin. Alone, it starts at the margin.
            if (forges) BagButton(box, "บวก", Margin + Inner - width, y, width, Height, jade: true, Report(events.OnItemMix));
            y += Height;
        }
        if (!forges && !subject.IsMaterial) return y;
        // Read while drawing, so the click opens the recipes of the item that the tooltip was
        // drawn for.
        var itemIdx = window.Slot(subject.Pos)?.ItemIdx ?? 0;
        BagButton(box, "สูตรหลอม", Margin, y + Gap, Inner, Height, jade: false, Report(pos => MixInfoWindow.Open(itemIdx, pos)));
        return AddRecipeCount(y + Gap + Height);
    }

    private float AddRecipeCount(float y)
    {
        if (subject.Recipes < 0) return y;
        var text = subject.Recipes > 0 ? $"● {CraftWidgets.RecipeCount(subject.Recipes)}" : "● หลอมเองไม่ได้";
        var color = subject.Recipes > 0 ? MixInfoList.Good : Color.Bytes(190, 184, 170);
        Ui.Box(Ui.Label(box, text, 14, color, TextAlign.MiddleCenter).Rt, Margin, y + 4, Inner, 22);
        return y + 26;
    }

    private Ui.Btn Discard() => Ui.Button(box, Txt.ItemDiscard, Ui.Danger, Ui.TextMain, 19, Report(events.OnItemDiscard));

    private Action Report(Action<int> report) => () =>
    {
        // The position comes from the subject, so clearing the selection first doesn't lose it.
        window.Selected = -1;
        report(subject.Pos);
    };
}
