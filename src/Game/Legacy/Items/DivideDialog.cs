/*
 * Splits a stack between two cells after asking for a count. Ask records the stack's cell, id and
 * size, Build shows the spinner, and Ok compares that record with the bag as it is now, because
 * the bag may have changed while the dialog was open.
 */
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Asks how many pieces of a stack go to another cell.</summary>
internal sealed class DivideDialog(LegacyKit kit) : ItemDialog(kit)
{
    private const int Title = 185, Most = 1000, Digits = 10;

    private int from, to;
    private uint id;
    private long pieces;
    private string typed = "1";
    /// <summary>
    /// Lets the first build after Ask take the focus and select the text; later rebuilds leave the
    /// player's typing alone.
    /// </summary>
    private bool takesKeyboard;

    protected override string Document => "DivideBox";

    /// <param name="stack">Null only in a test run.</param>
    public bool Ask(ITEMBASE? stack, int target)
    {
        from = stack?.Position ?? -1;
        to = target;
        id = stack?.Id ?? 0;
        pieces = stack == null ? 0 : ItemRules.Pieces(stack);
        typed = "1";
        takesKeyboard = true;
        return Show();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = FrameBesideBag(layout, Hide);
        Statics(layout, win);
        LegacyLayout.Label(win, ItemDb.Msg(Title), 8, 6, 132, 16, Color.White);
        var count = Spinner(layout, win, "CMI_MONEYSPIN", typed, Digits, text => typed = text, Step);
        count?.Submitted += _ => Ok();
        count?.Escaped += Hide;
        if (takesKeyboard)
        {
            takesKeyboard = false;
            count?.Focus();
            count?.SelectAll();
        }
        Btn(layout, win, "CMI_MONEYOK", Ok);
        Btn(layout, win, "CMI_MONEYCANCEL", Hide);
        return win;
    }

    /// <summary>
    /// Text that is no number gives 0, as does "-3", and "5000" gives 1000. Parsing as long keeps
    /// ten digits from overflowing before the clamp.
    /// </summary>
    private static int Count(string text) => long.TryParse(text, out var count) ? (int)Math.Clamp(count, 0, Most) : 0;

    private static string Step(string text, int by) => $"{Math.Clamp(Count(text) + by, 0, Most)}";

    private void Ok()
    {
        var count = Count(typed);
        Hide();
        if (Items is not { } items || count == 0) return;
        if (items.At(from) is not { } stack || stack.Id != id || ItemRules.Pieces(stack) != pieces || items.At(to) != null) return;
        // Of 7 pieces, 3 are divided off; 7 or more move the whole stack.
        if (count < pieces) items.Divide(from, to, count);
        else items.Move(from, to);
    }
}
