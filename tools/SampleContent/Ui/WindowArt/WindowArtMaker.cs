using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>Draws the art that windows, their buttons and their cells wear, at 150 pixels for 100 units.</summary>
public sealed class WindowArtMaker : IMaker
{
    private const float Unit = 1.5f;

    // Those above the gap are nine-sliced: the kit knows the pixels of their borders. Their middles are small, so that they
    // are stretched and never shrunk.
    private static readonly (string Name, int Width, int Height, Action<SKCanvas, SKRect> Draw)[] art =
    [
        ("window", 128, 128, (canvas, area) => Surfaces.Window(canvas, area, Unit)),
        ("pane", 80, 80, (canvas, area) => Surfaces.Pane(canvas, area, Unit)),
        ("tile", 48, 48, (canvas, area) => Surfaces.Cell(canvas, area, Unit)),
        ("jade", 64, 56, (canvas, area) => Lacquer.Jade.Plate(canvas, area, Unit, 24f / 56, 0.41f)),
        ("nav", 48, 44, (canvas, area) => Lacquer.Night.Plate(canvas, area, Unit, 14f / 44, 0.2f)),
        ("bronze", 48, 44, (canvas, area) => Lacquer.Bronze.Plate(canvas, area, Unit, 14f / 44, 0.2f)),

        ("close", 132, 132, (canvas, area) => KitPieces.Close(canvas, area, 3)),
        ("switchOn", 240, 128, (canvas, area) => WindowPieces.Switch(canvas, area, 3, on: true)),
        ("switchOff", 240, 128, (canvas, area) => WindowPieces.Switch(canvas, area, 3, on: false)),
        ("bag", 168, 138, WindowPieces.Satchel),
        ("landscape", 960, 92, WindowPieces.Landscape),
        ("money0", 136, 116, (canvas, area) => WindowPieces.Coins(canvas, area, Palette.OldGold)),
        ("money1", 136, 116, (canvas, area) => WindowPieces.Coins(canvas, area, Palette.Jade)),
        ("money2", 136, 116, (canvas, area) => WindowPieces.Coins(canvas, area, Palette.Cinnabar)),
        ("money3", 136, 116, (canvas, area) => WindowPieces.Coins(canvas, area, Palette.Mist)),
    ];

    public IEnumerable<Job> Jobs(SampleFiles files) =>
        [new("window art", () =>
        {
            foreach (var (name, width, height, draw) in art)
                files.AddResource($"UiSkin/WindowArt/{name}.png",
                    Bleed.Into(Drawing.Draw(width, height, canvas => draw(canvas, SKRect.Create(width, height)))).EncodePng());
        })];
}
