using SkiaSharp;
using VQ.Engine;
using VQ.UiKit;

namespace VQ.SampleContent;

/// <summary>Draws into an area that is measured in pixels of the dialog: a line of width 1 is one of those wide.</summary>
internal delegate void DialogDrawing(SKCanvas canvas, SKRect area);

/// <summary>The pictures of one dialog on their atlas. A picture value names one by an image's number and its corners there.</summary>
internal sealed class DialogPictures
{
    // Atlas pixels for one of the dialog, so that it stays sharp on large screens.
    private const int Density = 2;

    // What a drawing may paint beyond its area, in atlas pixels: a picture that is stretched shouldn't fade at its edges.
    private const int Spill = 2;

    // Above every number that the client asks for by itself.
    private const int FirstOwnImage = 1000;

    private readonly List<Sprite> sprites = [];
    private readonly Dictionary<string, string> shared = [];

    private sealed record Sprite(int Image, SKRectI Corners, DialogDrawing Draw);

    /// <param name="name">Pictures of one name and size are drawn once.</param>
    /// <returns>The value that names it in a property.</returns>
    public string Add(string name, int width, int height, DialogDrawing draw)
    {
        var key = $"{name} {width} {height}";
        if (shared.TryGetValue(key, out var value)) return value;
        return shared[key] = Add($"( {FirstOwnImage + sprites.Count} 0 0 {width} {height} )", draw);
    }

    /// <summary>A picture that the client asks for by its value, such as "( 18 0 0 32 32 )". The corners give its size.</summary>
    public string Add(string value, DialogDrawing draw)
    {
        var numbers = Array.ConvertAll(LegacyLayout.Numbers(value), number => (int)number);
        if (numbers is not [var image, var left, var top, var right, var bottom]) throw new ArgumentException($"{value} names no picture.");
        sprites.Add(new Sprite(image, new SKRectI(left, top, right, bottom), draw));
        return value;
    }

    /// <summary>The atlas, and the records that say where each picture lies on it.</summary>
    public (Picture Atlas, object[] Records) Pack()
    {
        var widest = sprites.Select(sprite => Room(sprite.Corners.Width)).DefaultIfEmpty().Max();
        var atlas = new Atlas(Math.Max(512, widest + 2 * Atlas.Gap));
        var placed = sprites.OrderByDescending(sprite => sprite.Corners.Height)
            .Select(sprite => (Sprite: sprite, Place: atlas.Place(Room(sprite.Corners.Width), Room(sprite.Corners.Height))))
            .ToArray();
        var picture = Drawing.Draw(atlas.Width, atlas.Height, canvas =>
        {
            foreach (var (sprite, place) in placed) Draw(canvas, sprite, place);
        });
        return (Bleed.Into(picture), Array.ConvertAll(placed, one => Record(one.Sprite, one.Place)));
    }

    private static int Room(int size) => size * Density + 2 * Spill;

    private static void Draw(SKCanvas canvas, Sprite sprite, SKRectI place)
    {
        var state = canvas.Save();
        canvas.ClipRect(place);
        canvas.Translate(place.Left + Spill, place.Top + Spill);
        canvas.Scale(Density);
        sprite.Draw(canvas, SKRect.Create(sprite.Corners.Width, sprite.Corners.Height));
        canvas.RestoreToCount(state);
    }

    private static object Record(Sprite sprite, SKRectI place) => new
    {
        atlas = sprite.Image,
        x1 = sprite.Corners.Left,
        y1 = sprite.Corners.Top,
        x2 = sprite.Corners.Right,
        y2 = sprite.Corners.Bottom,
        u = place.Left + Spill,
        v = place.Top + Spill,
        e = 0,
        density = Density,
    };
}
