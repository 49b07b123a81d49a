using VQ.Game.Flow;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Asks for a character's name: a friend's, a bride's, a master's.</summary>
/// <param name="prefix">Prefix of its controls' ids.</param>
/// <param name="ok">Called with the typed name. It also has to close the dialog.</param>
internal sealed class NameDialog(LegacyKit kit, string document, string prefix, bool centred, Action<string> ok) : LegacyWindow(kit)
{
    public const int LongestName = 16;

    private string name = "";
    private TextField? field;

    protected override string Document => document;

    /// <summary>Empty unless a player is selected in the world.</summary>
    public static string SelectedPlayerName() => GameFlow.I?.World?.SelectedPlayerName ?? "";

    public void Show(string name)
    {
        this.name = name;
        Show();
        Kit.ToFront();
    }

    public void Toggle()
    {
        if (Open) Hide();
        else Show(SelectedPlayerName());
    }

    /// <summary>Puts a name into the open window's field.</summary>
    public void Take(string name)
    {
        if (!Open) return;
        this.name = name;
        field?.Text = name;
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = centred ? Kit.FrameCentred(layout, document, Hide) : Kit.Frame(layout, document, Hide);
        Statics(layout, win);
        field = Edit(layout, win, prefix + "NAMEEDIT", name, LongestName, text => name = text);
        field?.Submitted += _ => ok(name);
        Btn(layout, win, prefix + "ADDOKBTN", () => ok(name));
        Btn(layout, win, prefix + "ADDCANCELBTN", Hide);
        return win;
    }

    protected override void OnHidden() => field = null;
}
