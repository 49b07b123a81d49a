namespace VQ.Engine;

/// <summary>Draws one frame: cameras by depth, with the canvases that belong among them, then the overlay canvases.</summary>
internal static class Renderer
{
    public static void Draw()
    {
    }
}
