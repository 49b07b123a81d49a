using System.Collections;

namespace VQ.Game.AutoTests;

/// <summary>A scenario that uses items, and answers their dialogs with the pointer and the keyboard.</summary>
internal abstract class ItemDialogScenario : ItemScenario
{
    /// <summary>The player that the server's ticket orders bring.</summary>
    protected const uint Companion = 30004;
    private const string Choices = "dialogs/item-options/choices", TextBox = "dialogs/shout";

    /// <summary>Gets one piece, and uses it.</summary>
    protected static IEnumerator Use(int idx)
    {
        if (ItemCount(idx) == 0) yield return Obtain(idx);
        Bag.OnItemActivate(PosOf(idx));
    }

    protected static IEnumerator UsedUp(int idx, Func<bool> effect) =>
        ItemOp(() => ItemCount(idx) == 0 && effect(), $"the effect of {idx}");

    protected IEnumerator Answer(bool yes, string? shot = null) => Press(ConfirmBox, yes ? 1 : 0, shot);

    protected IEnumerator Choose(int row, string? shot = null) => Press(Choices, row + 1, shot); // the first button closes the list

    protected IEnumerator Enter(string text, string? shot = null)
    {
        yield return Shown(TextBox, null);
        yield return Hand.Type(text);
        yield return Shown(TextBox, shot);
        yield return Hand.Press(Key.Return);
    }

    protected IEnumerator Press(string dialog, int button, string? shot = null)
    {
        yield return Shown(dialog, shot);
        var buttons = NodePath.All<Button>(Need(dialog)).ToList();
        Check(button < buttons.Count, $"{dialog} has only {buttons.Count} buttons");
        yield return Hand.Click(buttons[button].Node);
    }

    /// <summary>The server must have what the client shows.</summary>
    protected IEnumerator CheckKept()
    {
        var before = NpcItems();
        yield return LogInAgain();
        CheckSame(("before", before), ("after", NpcItems()), "a new login shows other items");
    }

    private IEnumerator Shown(string dialog, string? shot)
    {
        yield return Wait(() => Find(dialog) != null, 5, dialog);
        yield return Pause(0.1f);
        if (shot != null) yield return Shot(shot);
    }
}
