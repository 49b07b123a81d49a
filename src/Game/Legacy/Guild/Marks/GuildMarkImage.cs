using VQ.Game.Hud;

namespace VQ.Game.Legacy;

/// <summary>A guild's mark in a window. It appears as soon as the server has sent it.</summary>
internal sealed class GuildMarkImage : Component
{
    public const float Width = MarkPixels.Width, Height = MarkPixels.GuildRows;

    private RawImage image = null!;
    private uint mark;

    public static RectNode Add(Node win, string name, uint mark, Vector2 corner)
    {
        var image = Ui.Node(win, name).Add<RawImage>();
        image.TakesHits = false;
        var shown = image.Node.Add<GuildMarkImage>();
        shown.image = image;
        shown.mark = mark;
        shown.OnFrame();
        return Ui.Box(image.Rt, corner.X, corner.Y, Width, Height);
    }

    protected override void OnFrame()
    {
        image.Picture = MarkTextures.Guild(LegacyKit.Game, mark);
        image.Enabled = image.Picture != null;
    }
}
