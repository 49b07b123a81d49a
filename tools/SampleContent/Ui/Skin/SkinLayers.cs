using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>A layer that the kit builds itself: the skin lends it its size, and its place on the page it belongs to.</summary>
/// <param name="Width">In units of the user interface, like the height.</param>
/// <param name="Page">Where it stands on its page, in the page's own units; nothing when it has no fixed place.</param>
internal sealed record SkinLayer(string Name, string Atlas, int Width, int Height, SKRectI? Page = null);

internal static class SkinLayers
{
    /// <summary>Pages are this large. What stands on the HUD's page is shown 1.3 times larger.</summary>
    public const int PageWidth = 1280;

    public static readonly string[] Atlases = ["select", "create", "hud", "inventory", "skill"];

    public static readonly SkinLayer[] All =
    [
        new("select.info", "select", 440, 300),
        new("select.server", "select", 300, 48),
        new("create.panel", "create", 390, 570),
        new("create.title", "create", 360, 60),
        new("create.class", "create", 310, 424),
        new("hud.menubar", "hud", 80, 400),
        new("hud.quick", "hud", 656, 96),
        new("hud.chat", "hud", 563, 243, SKRectI.Create(5, 530, 433, 187)),
        new("hud.frame", "hud", 240, 240, SKRectI.Create(1090, 6, 185, 185)),
        new("hud.portrait", "hud", 247, 120, SKRectI.Create(6, 6, 190, 92)),
        new("hud.plate", "hud", 300, 60),
        new("inv.bag", "inventory", 512, 596),
        new("inv.char", "inventory", 512, 596),
        new("skill.window", "skill", 900, 600),
    ];

    /// <summary>Measures of the HUD's two bars in units: their size, their first cell, and the step to the next one.</summary>
    public static readonly object HudNumbers = new
    {
        units = new[] { PageWidth },
        slots = All.Where(layer => layer is { Atlas: "hud", Page: not null })
            .ToDictionary(layer => layer.Name, layer => new { units = Numbers(layer.Page!.Value) }),
        menubar = new { size = new[] { 80, 400 }, top = new[] { 200 }, cell0 = new[] { 14, 30, 52, 48 }, pitch = new[] { 57 } },
        quick = new { size = new[] { 656, 96 }, cell0 = new[] { 68, 34, 50, 52 }, pitch = new[] { 58 }, tab = new[] { 2, 2, 92, 22 } },
    };

    public static int[] Numbers(SKRectI r) => [r.Left, r.Top, r.Width, r.Height];
}
