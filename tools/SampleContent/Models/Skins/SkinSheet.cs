using System.Numerics;
using System.Runtime.CompilerServices;
using SkiaSharp;
using VQ.Engine;

namespace VQ.SampleContent;

/// <summary>
/// The texture of a model. Every patch of its surfaces gets room by its size, then each pixel is painted by where it
/// lies on the figure.
/// </summary>
internal sealed class SkinSheet(int side)
{
    private const int Gap = 3;      // pixels between patches, so that smaller mip levels don't mix them

    private sealed record Patch(Form Form, Paint Paint, int Part, int View, Face[] Faces, Vector2 Min, Vector2 Size, float Detail)
    {
        public Vector2 At;      // in pixels
    }

    private readonly List<Patch> patches = [];
    private float pixels;       // for a metre

    /// <param name="detail">Resolution, relative to what its size would give it.</param>
    /// <param name="front">The same for surfaces that face forward.</param>
    public void Add(Form form, Paint paint, float detail, float front)
    {
        foreach (var group in form.Faces.GroupBy(face => (face.Part, face.View)))
        {
            var faces = group.ToArray();
            var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
            foreach (var face in faces)
                foreach (var at in (ReadOnlySpan<int>)[face.A, face.B, face.C])
                    (min, max) = (Vector2.Min(min, form.Corners[at].Flat), Vector2.Max(max, form.Corners[at].Flat));
            patches.Add(new(form, paint, group.Key.Part, group.Key.View, faces, min, max - min,
                group.Key.View == ClayMesher.Front ? detail * front : detail));
        }
    }

    /// <summary>Lays everything out as large as it fits.</summary>
    public void Lay()
    {
        patches.Sort((a, b) => (b.Size.Y * b.Detail).CompareTo(a.Size.Y * a.Detail));
        float fits = 0, tooLarge = 20_000;      // pixels for a metre
        for (var i = 0; i < 24; i++)
        {
            var scale = (fits + tooLarge) / 2;
            if (Fits(scale)) fits = scale;
            else tooLarge = scale;
        }
        Fits(fits);
        pixels = fits;
    }

    /// <summary>Where a corner of a face is on the texture, from 0 to 1.</summary>
    public Vector2 Find(Form form, Face face, int corner)
    {
        var patch = patches.Find(p => p.Form == form && p.Part == face.Part && p.View == face.View)!;
        return (patch.At + (form.Corners[corner].Flat - patch.Min) * pixels * patch.Detail) / side;
    }

    public Picture Draw()
    {
        var colors = new Vector4[side * side];
        // First what shows, then a rim around it, so that neighbours don't shine through at the edges.
        foreach (var spread in (ReadOnlySpan<float>)[0, Gap / 2f])
            foreach (var patch in patches)
                foreach (var face in patch.Faces)
                    if (!face.Twin) Fill(colors, patch, face, spread);
        return Bleed.Into(Drawing.Fill(side, side, (x, y) =>
        {
            var color = colors[(side - 1 - y) * side + x];
            return color.W == 0 ? SKColor.Empty : new SKColor(Byte(color.X), Byte(color.Y), Byte(color.Z));
        }));

        static byte Byte(float value) => (byte)(Math.Clamp(value, 0, 1) * 255 + 0.5f);
    }

    // Rows of patches, the tallest first.
    private bool Fits(float scale)
    {
        float x = Gap, y = Gap, row = 0;
        foreach (var patch in patches)
        {
            var size = patch.Size * scale * patch.Detail + new Vector2(Gap);
            if (x + size.X > side)
            {
                x = Gap;
                y += row;
                row = 0;
            }
            if (x + size.X > side || y + size.Y > side) return false;
            patch.At = new(x, y);
            x += size.X;
            row = Math.Max(row, size.Y);
        }
        return true;
    }

    /// <param name="spread">How many pixels beyond its edges are painted as well.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void Fill(Vector4[] colors, Patch patch, Face face, float spread)
    {
        var corners = patch.Form.Corners;
        var (a, b, c) = (corners[face.A], corners[face.B], corners[face.C]);
        var scale = pixels * patch.Detail;
        Vector2 At(Corner corner) => patch.At + (corner.Flat - patch.Min) * scale;
        var (pa, pb, pc) = (At(a), At(b), At(c));
        var area = Cross(pb - pa, pc - pa);
        if (Math.Abs(area) < 1e-3f) return;
        var min = Vector2.Min(pa, Vector2.Min(pb, pc)) - new Vector2(spread);
        var max = Vector2.Max(pa, Vector2.Max(pb, pc)) + new Vector2(spread);
        var ea = spread * (pb - pc).Length() / Math.Abs(area);
        var eb = spread * (pc - pa).Length() / Math.Abs(area);
        var ec = spread * (pa - pb).Length() / Math.Abs(area);
        for (var y = Math.Max(0, (int)MathF.Floor(min.Y)); y <= Math.Min(side - 1, (int)max.Y); y++)
            for (var x = Math.Max(0, (int)MathF.Floor(min.X)); x <= Math.Min(side - 1, (int)max.X); x++)
            {
                var p = new Vector2(x + 0.5f, y + 0.5f);
                var (u, v) = (Cross(pb - p, pc - p) / area, Cross(pc - p, pa - p) / area);
                var w = 1 - u - v;
                if (u < -ea || v < -eb || w < -ec || colors[y * side + x].W > 0) continue;
                var place = a.Place * u + b.Place * v + c.Place * w;
                var point = new SurfacePoint(place, Vector3.Normalize(a.Normal * u + b.Normal * v + c.Normal * w),
                    patch.Form.PartAt?.Invoke(place) ?? face.Part, a.Flat * u + b.Flat * v + c.Flat * w - patch.Min,
                    patch.Size, a.Shade * u + b.Shade * v + c.Shade * w);
                colors[y * side + x] = new(patch.Paint(point), 1);
            }
    }

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
