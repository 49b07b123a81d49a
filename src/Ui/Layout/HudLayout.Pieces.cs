namespace VQ.UiKit;

public static partial class HudLayout
{
    private static readonly Color plateColor = Color.Bytes(25, 30, 28, 220);

    /// <summary>One shortcut of the bar along the lower edge.</summary>
    /// <param name="cell">One of <see cref="Dock"/>.</param>
    public static Ui.Btn MenuButton(Node parent, Ui.Root root, int cell, string text, bool on, Action? onClick) =>
        Dock.Button(parent, root, cell, text, on, onClick);

    /// <summary>A dark ground behind all that the parent holds.</summary>
    public static CreateFrame Plate(Node parent)
    {
        var plate = Ui.Stretch(Ui.Node(parent, "plate")).Add<CreateFrame>();
        plate.Color = plateColor;
        plate.TakesHits = false;
        plate.Node.ToBack();
        return plate;
    }

    /// <summary>A picture of the PC's HUD behind all that the parent holds.</summary>
    public static RawImage DesktopArt(Node parent, string name)
    {
        var art = Art(parent, name, "UiSkin/Hud/Desktop/" + name);
        Ui.Stretch(art.Rt);
        art.Node.ToBack();
        return art;
    }

    /// <summary>The caller places it.</summary>
    public static RawImage WorldIcon(Node parent, string asset) => Art(parent, "world icon " + asset, "UiSkin/WorldMenu/" + asset);

    /// <summary>A packaged picture that lets the pointer through. One that is missing stays clear.</summary>
    public static RawImage Art(Node parent, string name, string resource)
    {
        var art = Ui.Node(parent, name).Add<RawImage>();
        art.Picture = Resources.Texture(resource);
        art.TakesHits = false;
        if (art.Picture == null) art.Color = Color.Clear;
        return art;
    }
}
