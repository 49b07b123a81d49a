using VQ.Game.Effects;

namespace VQ.Game.Flow;

/// <summary>
/// The picture behind the previewed character. It is drawn among the cameras, before the character's own, so that the
/// character stands on it and the screens lie over both.
/// </summary>
internal sealed class FrontStage
{
    private const float Depth = 4;    // the character's camera follows at 5
    private Ui.Root? root;
    private RectNode? region;

    /// <param name="creating">The night in which characters are made, with its lantern; else the selection's.</param>
    public void Show(bool creating)
    {
        root ??= CreateRoot();
        root.Refresh();
        root.Go.Active = true;
        region?.Destroy();
        region = Ui.Box(Ui.Node(root.Rt, "region"), 0, 0, root.Width, root.Height);
        var picture = Ui.Backdrop(region, Resources.Texture(creating ? "UiSkin/CharacterCreate/night" : "UiSkin/CharacterSelect/bg"));
        if (creating) AddLanternLight(picture.Rt);
    }

    public void Hide()
    {
        if (root != null) root.Go.Active = false;
    }

    public void Refresh() => root?.Refresh();

    public void Destroy() => root?.Go.Destroy();

    private static Ui.Root CreateRoot()
    {
        var made = Ui.CreateRoot("Front backdrop", -50);
        made.Canvas.CameraDepth = Depth;
        return made;
    }

    private static void AddLanternLight(RectNode picture)
    {
        var light = Ui.Node(picture, "lantern light").Add<LanternGlow>();
        light.TakesHits = false;
        Ui.Place(light.Rt, new Vector2(0.308f, 0.89f), new Vector2(0.5f), Vector2.Zero, new Vector2(125));
    }
}
