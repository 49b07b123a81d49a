/*
 * Keeps two lines of text over the offline viewer: OnCreated builds the root and both labels once,
 * and OnFrame then refits the root and writes both texts anew each frame.
 */
using VQ.World;

namespace VQ.Game.Flow;

/// <summary>Two lines in the upper left corner of the offline viewer.</summary>
internal sealed class OfflineStatus : Component
{
    private const int Above = 1000;

    private Ui.Root? root;
    private Label? application;
    private Label? scene;

    protected override void OnCreated()
    {
        root = Ui.CreateRoot("Offline status line", Above);
        application = Line(root.Rt, 8);
        scene = Line(root.Rt, 28);
    }

    protected override void OnFrame()
    {
        root!.FitPixels();
        application!.Text = $"VQ {AppInfo.Version}  |  {App.I?.Status}";
        scene!.Text = WorldScene.I?.OverlayText() ?? "";
    }

    private static Label Line(Node root, float top)
    {
        var node = new RectNode("line", root);
        // Anchored to the top edge and stretched along it: starting 8 in and being 16 narrower
        // than the root leaves 8 free on both sides.
        node.Set(new Vector2(0, 1), Vector2.One, new Vector2(0, 1), new Vector2(8, -top), new Vector2(-16, 24));
        var label = node.Add<Label>();
        label.Font = Ui.Font;
        label.TakesHits = false;
        var shadow = node.Add<Shadow>();
        shadow.Color = Color.Black;
        shadow.Distance = new Vector2(1, -1);
        return label;
    }
}
