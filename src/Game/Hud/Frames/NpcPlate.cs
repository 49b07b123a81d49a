namespace VQ.Game.Hud;

/// <summary>On the PC: the name of the selected NPC, and the button that starts the talk.</summary>
internal sealed class NpcPlate
{
    private const float Width = 280, Height = 38;

    private readonly RectNode plate;
    private readonly Label name;

    public NpcPlate(Node frame, Action clear, Action talk)
    {
        plate = Ui.ArtBox(frame, "npc nameplate", "nav", 0, 0, Width, Height).Rt;
        Ui.Stretch(Ui.Img(plate, "ground", Color.Clear, raycast: true).Rt);
        var box = new Rect(22, 2, Width - 55, Height - 4);
        name = HudKit.Outlined(plate, "", 17, Color.Bytes(248, 234, 201), TextAlign.MiddleCenter, box).Verbatim();
        Ui.Box(Ui.BareButton(plate, "×", Ui.Gold, 21, clear).Rt, 245, 2, 30, 34);

        var action = Ui.Box(Ui.Node(plate, "action"), 79, 41, 122, 32);
        var talkOnce = ClickGuard.After(action, talk); // during a talk the player would read that it must end first
        var button = Ui.BareButton(action, "สนทนา", Color.Bytes(255, 244, 211), 16, talkOnce);
        Ui.WindowArt(button.Image, "jade");
        Ui.Stretch(button.Rt);
        WindowMover.Control(action, "action");
    }

    /// <param name="who">Null hides the plate.</param>
    /// <param name="below">How far below the frame's upper edge it hangs.</param>
    public void Show(string? who, float below)
    {
        plate.Active = who != null;
        name.Text = who ?? "";
        HudKit.Hang(plate, HudKit.TopCentre, 0, -below, Width, Height);
    }
}
