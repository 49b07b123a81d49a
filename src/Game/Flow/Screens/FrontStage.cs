using VQ.Game.Effects;

namespace VQ.Game.Flow;

/// <summary>
/// The picture behind the previewed character. It is drawn among the cameras, before the character's own, so that the
/// character stands on it and the screens lie over both.
/// </summary>
internal sealed class FrontStage
{
    private const float Depth = 4;    // the character's camera follows at 5
    private const float FloorStrip = 0.06f;     // of the picture's height

    // Where the character stands in the pictures, in fractions from their lower left corner.
    private static readonly Vector2 spotOfCreation = new(0.47f, 0.16f), spotOfSelection = new(0.6f, 0.15f);

    private Ui.Root? root;
    private RectNode? region;

    /// <param name="creating">
    /// Shows the night picture of the character creation, with its lantern; otherwise the picture of the selection.
    /// </param>
    /// <param name="feet">Position of the character's feet, in fractions of the screen.</param>
    public void Show(bool creating, Vector2 feet)
    {
        root ??= CreateRoot();
        root.Refresh();
        root.Go.Active = true;
        region?.Destroy();
        region = Ui.Box(Ui.Node(root.Rt, "region"), 0, 0, root.Width, root.Height);
        var picture = Ui.Backdrop(region, Resources.Texture(creating ? "UiSkin/CharacterCreate/night" : "UiSkin/CharacterSelect/bg"));
        if (root.Portrait && picture.Picture != null)
        {
            PutUnder(feet, picture, creating ? spotOfCreation : spotOfSelection);
            if (creating) picture.Rt.Scale = new Vector3(-1, 1, 1); // the lantern would hang behind the title
        }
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

    /// <summary>
    /// On a tall screen the character stands high above the panels: moves the floor up to the character's feet
    /// and extends it downwards.
    /// </summary>
    private static void PutUnder(Vector2 feet, RawImage picture, Vector2 spot)
    {
        var room = ((RectNode)picture.Node.Parent!).Size;
        var fit = picture.Node.Get<AspectFit>()!;
        fit.Enabled = false;
        var width = room.X * Math.Max(feet.X / spot.X, (1 - feet.X) / (1 - spot.X));
        var height = Math.Max(room.Y * (1 - feet.Y) / (1 - spot.Y), width / fit.Ratio);
        Ui.Place(picture.Rt, feet, spot, Vector2.Zero, new Vector2(height * fit.Ratio, height));

        // The picture's lowest strip, mirrored, joins it without a seam.
        var floor = Ui.Node(picture.Rt, "floor").Add<RawImage>();
        floor.Picture = picture.Picture;
        floor.TakesHits = false;
        floor.Uv = new Rect(0, FloorStrip, 1, -FloorStrip);
        floor.Rt.Set(Vector2.Zero, Vector2.UnitX, new Vector2(0.5f, 1), Vector2.Zero, new Vector2(0, room.Y * feet.Y));
    }

    private static void AddLanternLight(RectNode picture)
    {
        var light = Ui.Node(picture, "lantern light").Add<LanternGlow>();
        light.TakesHits = false;
        Ui.Place(light.Rt, new Vector2(0.308f, 0.89f), new Vector2(0.5f), Vector2.Zero, new Vector2(125));
    }
}
