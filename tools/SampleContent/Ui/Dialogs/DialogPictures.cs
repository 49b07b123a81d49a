using SkiaSharp;
using VQ.Engine;

namespace VQ.SampleContent;

/// <summary>
/// The pictures of one dialog on their sheet. Controls name a picture by its place on the artist's own sheet: five numbers,
/// which here mostly are those of the packed one.
/// </summary>
internal sealed class DialogPictures(int width)
{
    private readonly Atlas atlas = new(width);
    private readonly Dictionary<string, (SKRectI Source, SKRectI Place, Action<SKCanvas, SKRect> Draw)> pictures = [];

    /// <param name="name">Controls with a picture of the same name and size share it.</param>
    /// <param name="source">Where it was on the artist's sheet, if that matters.</param>
    /// <returns>The value that names it in a property.</returns>
    public string Add(string name, int w, int h, Action<SKCanvas, SKRect> draw, SKRectI? source = null)
    {
        var key = $"{name} {w} {h}";
        if (!pictures.TryGetValue(key, out var picture))
        {
            var place = atlas.Place(w, h);
            pictures[key] = picture = (source ?? place, place, draw);
        }
        var at = picture.Source;
        return $"( 0 {at.Left} {at.Top} {at.Right} {at.Bottom} )";
    }

    public IEnumerable<object> Records() => pictures.Values.Select(p => new
    {
        atlas = 0,
        x1 = p.Source.Left,
        y1 = p.Source.Top,
        x2 = p.Source.Right,
        y2 = p.Source.Bottom,
        u = p.Place.Left,
        v = p.Place.Top,
        e = 0,
    });

    public Picture Draw() => Bleed.Into(Drawing.Draw(atlas.Width, atlas.Height, canvas =>
    {
        foreach (var (_, place, draw) in pictures.Values)
        {
            canvas.Save();
            canvas.Translate(place.Left, place.Top);
            canvas.ClipRect(SKRect.Create(place.Width, place.Height));
            draw(canvas, SKRect.Create(place.Width, place.Height));
            canvas.Restore();
        }
    }));
}
