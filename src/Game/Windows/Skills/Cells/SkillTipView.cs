/*
 * Shows one tooltip at a time for a cell of the skill window, built anew at each refresh. Refresh
 * drops the old one, takes the selected skill or else the hovered cell, gets its text from LinesOf
 * and hands it to Build, which stacks text and buttons downwards, scales the box and then places
 * it. The cell and lines last shown are kept, so that FollowText can compare them with fresh text
 * and rebuild only on a difference.
 */
using VQ.Game.Hud;
using static VQ.Game.Windows.SkillUiUxel;

namespace VQ.Game.Windows;

/// <summary>The tooltip of the cell under the pointer, or of the selected skill with its buttons.</summary>
internal sealed class SkillTipView(SkillUiUxel window)
{
    private const int Order = 10; // above the item windows, which may lie between it and the quick bar
    private const float Width = 336, BuffWidth = 260, Margin = 16, Padding = 14, Gap = 8, MarkSize = 28;
    private const float TallestShare = 0.72f; // of the screen: a longer tooltip shrinks, and leaves the quick bar within reach

    private RectNode? tip;
    private CellId shownCell;
    private List<TipLine> shownLines = [];

    public bool Shown => tip != null;

    public void Hide() => SkillWidgets.Discard(ref tip);

    public void Refresh()
    {
        // Comes before the checks, so that each early return below leaves the tooltip closed.
        Hide();
        var pinned = window.WindowOpen && window.Selected >= 0;
        var subject = pinned ? new CellId(KindSkill, window.Selected) : window.Pointer.Hover;
        if (window.Events is not { } events || window.Drag.Running || subject is not { } cell) return;
        if (LinesOf(cell, events) is not { } lines || !lines.Exists(static line => line.Text != "")) return;
        (shownCell, shownLines) = (cell, lines);
        Build(cell, lines, pinned, events);
    }

    /// <summary>Rebuilds the tooltip if its text has changed, as it does while a skill gets ready again.</summary>
    public void FollowText()
    {
        if (!Shown || window.Events is not { } events || Input.MouseHeld(0) || Input.Touches.Count > 0) return; // a click would be lost
        // Null lines, as when the shown skill has left its cell, count as a change too: Refresh
        // then closes the tooltip or turns to the current subject.
        if (!(LinesOf(shownCell, events)?.SequenceEqual(shownLines) ?? false)) Refresh();
    }

    /// <summary>
    /// Null means no tooltip, as for an emptied cell, a combat button, or a book skill while the
    /// kit's skill page is open.
    /// </summary>
    private List<TipLine>? LinesOf(CellId cell, ISkillEvents events) => cell.Kind switch
    {
        KindQuick when window.Bar.Quick(cell.Pos) != null => events.QuickTip(window.Bar.SlotOf(cell.Pos)),
        KindSkill when window.Slot(cell.Pos) != null && window.Book.Page is not KitSkillPage => events.SkillTip(cell.Pos),
        KindBuff when window.Status.Buff(cell.Pos) is { } buff =>
            buff.ItemIdx != 0 ? events.BuffItemTip(buff.ItemIdx) : events.BuffTip(buff.Icon),
        KindAbility when window is { WindowOpen: true, AbilityView: true } => TrainingTip.Of(cell.Pos, window.Model),
        _ => null,
    };

    private void Build(CellId cell, List<TipLine> lines, bool pinned, ISkillEvents events)
    {
        var field = Ui.Field(window.Layer, "tooltip", raycast: true);
        tip = field.Rt;
        tip.Add<Canvas>().Order = Order;
        var width = cell.Kind == KindBuff ? BuffWidth : Width;
        // The close mark covers 8 to 36 from the right edge. Margin 16 plus this inset of 20 keeps
        // a title clear of it; a pinned tooltip has no mark.
        var y = AddLines(tip, lines, width - 2 * Margin, pinned ? 0 : MarkSize - 8);
        if (pinned) y = AddActions(tip, cell.Pos, y + 10, events);
        if (cell.Kind == KindBuff && !HudLayout.WindowsHud && window.Status.Buff(cell.Pos) is { ItemIdx: not 0 } buff)
            y = AddCancel(tip, buff.ItemIdx, y + Gap, events);
        tip.SizeDelta = new Vector2(width, y + Padding);
        // Needs the height set just above. On a root 720 high the limit is 518.4, so a tooltip of
        // 648 shrinks to 0.8, while one of 400 keeps its size.
        var scale = Math.Min(1, TallestShare * window.Root.Height / tip.Height);
        tip.Scale = new Vector3(scale, scale, 1);
        // Placing must precede the two overlap tests below, which read the tooltip's ScreenRect.
        new SkillTipPlace(window, tip, tip.SizeDelta * scale).For(cell);
        // The guide's card would cover it. Of two equal orders, the one that was shown later lies above.
        if (HudUxel.Live?.Guide.CardRect?.Intersect(tip.ScreenRect) is { Width: > 0, Height: > 0 })
            tip.Get<Canvas>()!.Order = HudOrder.Dialog;
        if (pinned) return;

        AddCloseMark(tip);
        // Over its own cell it would take the pointer from it, and with that the click.
        if (window.Pointer.HoverNode is { Alive: true } node)
            field.TakesHits = tip.ScreenRect.Intersect(node.ScreenRect) is not { Width: > 0, Height: > 0 };
    }

    /// <param name="titleInset">Room for the close mark.</param>
    private static float AddLines(RectNode box, List<TipLine> lines, float inner, float titleInset)
    {
        var y = Padding;
        foreach (var (text, color, title) in lines)
        {
            if (text == "")
            {
                y += 9;
                continue;
            }
            var inset = title ? titleInset : 0;
            // A title is centred, so its inset is taken from both sides to keep it in the middle
            // of the box.
            var label = Ui.Label(box, text, title ? 21 : 17, color, title ? TextAlign.UpperCenter : TextAlign.UpperLeft, wrap: true);
            label.Bold = title;
            var height = Math.Max(title ? 30.45f : 24.65f, Ui.TextHeight(label, inner - 2 * inset) + 3);
            Ui.Box(label.Rt, Margin + inset, y, inner - 2 * inset, height);
            y += height + (title ? 6 : 0);
        }
        return y;
    }

    private float AddActions(RectNode box, int pos, float y, ISkillEvents events)
    {
        // Half is (336 - 32 - 8) / 2 = 148, so the second button runs from 172 to 320 and ends at
        // the right margin.
        const float Half = (Width - 2 * Margin - Gap) / 2, Height = 50;
        Ui.PrimaryButton(box, "ใช้", () => Report(events.OnSkillActivate), 19).At(Margin, y, Half, Height);
        Ui.Button(box, "ลบ", Ui.Danger, Ui.TextMain, 19, () => Report(events.OnSkillForget)).At(Margin + Half + Gap, y, Half, Height);
        return y + Height;

        void Report(Action<int> report)
        {
            // Clearing the selection loses nothing, as the position to report was captured when
            // the buttons were built.
            window.Selected = -1;
            report(pos);
        }
    }

    private float AddCancel(RectNode box, int itemIdx, float y, ISkillEvents events)
    {
        const float Height = 42;
        Ui.Button(box, "ยกเลิกบัฟ", Ui.Danger, Ui.TextMain, 17, Cancel).At(Margin, y, BuffWidth - 2 * Margin, Height);
        return y + Height;

        void Cancel()
        {
            // Forgets the hover first, so that the refresh it sets off doesn't bring this buff's
            // tooltip back.
            window.Pointer.Leave();
            events.OnBuffItemCancel(itemIdx);
        }
    }

    private void AddCloseMark(RectNode box)
    {
        // The whole box is the button and the × only a label, so a click anywhere on the tooltip
        // closes it.
        var button = box.Add<Button>();
        button.Tints = false;
        button.Clicked += window.Pointer.Leave;
        var mark = Ui.Label(box, "×", 22, Ui.Gold, TextAlign.MiddleCenter);
        Ui.Place(mark.Rt, Vector2.One, Vector2.One, new Vector2(-8, -Padding), new Vector2(MarkSize));
    }
}
