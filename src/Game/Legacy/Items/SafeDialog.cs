/*
 * Asks for the item safe's code and sends it to the session. FollowHero derives the mode from the
 * hero's SafeStatic, and LegacyItem2 passes later changes from the server to SetMode; both end in
 * Unfold, which decides whether the dialog and its button are shown. Build lays out the fields for
 * the mode, the fields write to first and second, and Confirm checks these with Refusal before it
 * sends them.
 */
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>
/// The order counts: a mode is an index into titles and an offset from FirstHint, so Change shows
/// message 2589.
/// </summary>
internal enum SafeMode { Check, Set, Change, Unlocked }

/// <summary>
/// Asks for the code of the item safe, or for a new one. Its mode follows the server's answers, also while it isn't shown.
/// </summary>
internal sealed class SafeDialog : ItemDialog
{
    private const int FirstHint = 2587, WrongLength = 2596, TooShort = 2389, TooLong = 2586, Differ = 2204;
    private const int Shortest = 6, Longest = 16;
    private const int FirstCode = 0, ChangedCode = 1;

    // Texts of the document, by mode.
    private static readonly int[] titles = [1333, 1478, 1476, -1];

    private readonly SafeButton button;
    private bool unfolded = true, disabled;
    private string first = "", second = "";

    public SafeDialog(LegacyKit kit) : base(kit) => button = new SafeButton(kit, () => Unfold(!unfolded));

    /// <summary>
    /// Locked while there is no hero.
    /// </summary>
    public static int State => LegacyKit.Game?.World?.Hero?.ChrTotalInfo.SafeStatic ?? SafeStatus.Locked;

    public SafeMode Mode { get; private set; }

    protected override string Document => "SafeInfoDlg";

    public void FollowHero()
    {
        disabled = State == SafeStatus.NoSafe;
        // A hero without a safe folds the dialog, and it stays folded until the button or a test
        // unfolds it.
        if (disabled) unfolded = false;
        SetMode(State switch { SafeStatus.Unlocked => SafeMode.Change, SafeStatus.NoCode => SafeMode.Set, _ => SafeMode.Check });
    }

    public void SetMode(SafeMode mode)
    {
        Mode = mode;
        first = second = "";
        Unfold(unfolded);
    }

    public void TestOpen(SafeMode mode)
    {
        // ShowSafeLockUi must be on as well, or Unfold hides both windows.
        unfolded = true;
        disabled = false;
        SetMode(mode);
    }

    /// <returns>The message that refuses the codes, or 0.</returns>
    internal static int Refusal(SafeMode mode, string first, string second)
    {
        // Counted in TIS-620 bytes, where a Thai letter is one. In Change, a first code of 8 and a
        // second of 5 pass the range check and give TooShort.
        var length = Tis620.ByteCount(first);
        if (mode == SafeMode.Set) return length < Shortest ? TooShort : length > Longest ? TooLong : first != second ? Differ : 0;
        if (length is < Shortest or > Longest) return WrongLength;
        // A shorter code could never be entered again.
        return mode == SafeMode.Change && Tis620.ByteCount(second) < Shortest ? TooShort : 0;
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Kit.FrameScreen(layout, Document, () => Unfold(false), SafeButton.FromRight, SafeButton.FromBottom);
        Value(layout, win, "SAFELOCK_TITLE", layout.Text(titles[(int)Mode]));
        if (Mode == SafeMode.Unlocked)
        {
            Btn(layout, win, "SAFE_CHANGE_BTN", () => SetMode(SafeMode.Change));
            return win;
        }
        Value(layout, win, "SAFE_STATIC_LAB", ItemDb.Msg(FirstHint + (int)Mode), new Color(1, 1, 0), LegacyAlign.Right);
        Edit(layout, win, "SAFELOCK_EDITBOX1", first, Longest, text => first = text, content: TextContent.Password);
        if (Mode != SafeMode.Check)
            Edit(layout, win, "SAFELOCK_EDITBOX2", second, Longest, text => second = text, content: TextContent.Password);
        Btn(layout, win, "SAFELOCK_CONFIRM_BTN", Confirm);
        return win;
    }

    /// <summary>
    /// Typed codes don't outlive the dialog.
    /// </summary>
    protected override void OnHidden() => first = second = "";

    private void Unfold(bool on)
    {
        unfolded = on;
        // The button stays while the dialog is folded, as it is the way to unfold it again.
        var offered = LegacyItem2.ShowSafeLockUi && !disabled;
        if (offered && on) Show();
        else Hide();
        if (offered) button.Show();
        else button.Hide();
    }

    private void Confirm()
    {
        var refusal = Refusal(Mode, first, second);
        if (refusal != 0) Say(refusal);
        else if (Mode == SafeMode.Check) Items?.SafeCheckSyn(first);
        else Items?.SafeChangeSyn(first, second, Mode == SafeMode.Set ? FirstCode : ChangedCode);
    }
}
