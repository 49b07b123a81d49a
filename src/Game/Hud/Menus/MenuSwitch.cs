namespace VQ.Game.Hud;

/// <summary>The picture of a switch on one of the menu's buttons.</summary>
internal sealed class MenuSwitch(Node button, Rect box)
{
    private readonly Image image = Ui.ArtBox(button, "switch", "switchOff", box.X, box.Y, box.Width, box.Height);
    private bool shown;

    public void Show(bool on)
    {
        if (on == shown) return;
        shown = on;
        Ui.WindowArt(image, on ? "switchOn" : "switchOff");
    }
}
