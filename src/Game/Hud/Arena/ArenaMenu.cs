/*
 * Holds one box of buttons, described by Title and choices, where an empty title means closed.
 * MobaBox stores both and calls Build, which destroys the old node before it draws; Hide is a
 * MobaBox without a title. Clicks go through Choose, which runs the action and then closes the box
 * unless the choice keeps it.
 */
namespace VQ.Game.Hud;

/// <summary>The arena's box of choices. A new one takes the place of the open one.</summary>
internal sealed class ArenaMenu(HudUxel hud) : HudPanel(hud)
{
    private const int MostInOneColumn = 11, Order = 12;
    private const float Column = 280, Pitch = 44;
    private const double ArmDelay = 1; // seconds in which a click that was meant for the fight does nothing

    private RectNode? mobaMenu;
    private Choice[] choices = [];
    private double mobaArm;

    /// <summary>Empty while it is closed.</summary>
    public string Title { get; private set; } = "";

    public IEnumerable<string> Buttons => choices.Select(choice => choice.Label);

    public static Choice Says(string label, string command, bool keep = false) => new(label, () => DotCommands.ActSay(command), keep);

    public void MobaBox(string title, params Choice[] entries)
    {
        Title = title;
        choices = entries;
        // Set here and not in Build, so that a mere redraw doesn't block clicks again.
        mobaArm = Clock.Unscaled + ArmDelay;
        Build();
    }

    public override void Hide() => MobaBox("");

    public override void Build()
    {
        mobaMenu?.Destroy();
        mobaMenu = null;
        if (Title == "") return;

        var columns = choices.Length <= MostInOneColumn ? 1 : 2;
        // Counts the cancel button too and rounds up: 11 choices give 12 rows in one column, 12
        // choices give 14 / 2 = 7 rows in two.
        var rows = (choices.Length + columns) / columns;
        mobaMenu = HudKit.Hang(Ui.Node(Layer, "moba menu"), HudKit.Centre, 0, columns == 1
            ? 60 : 0, columns * Column + 20, rows * Pitch + 70);
        mobaMenu.Add<Canvas>().Order = Order;
        var panel = Ui.Stretch(Ui.ClassicPanel(mobaMenu, "panel").Rt);
        HudKit.Text(panel, Title, 19, Ui.Gold, TextAlign.MiddleCenter, new Rect(10, 10, columns * Column, 40));
        foreach (var (i, choice) in choices.Append(new(Txt.Cancel)).Index())
        {
            var button = Ui.ClassicButton(panel, choice.Label, () => Choose(choice), 17);
            Ui.Box(button.Rt, 20 + i / rows * Column, 56 + i % rows * Pitch, 260, 38);
            FitText.On(button.Text!, 17, 10);
        }
    }

    private void Choose(Choice choice)
    {
        if (Clock.Unscaled < mobaArm) return;
        var box = mobaMenu;
        choice.Act?.Invoke();
        // The action may have opened another box, as a shop category does. Then mobaMenu is a new
        // node, and Hide would close that one.
        if (!choice.Keep && mobaMenu == box) Hide();
    }

    /// <param name="Keep">Whether the box stays open after a click.</param>
    public sealed record Choice(string Label, Action? Act = null, bool Keep = false);
}
