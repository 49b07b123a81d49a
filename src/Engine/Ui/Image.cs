using System.Numerics;

namespace VQ.Engine;

/// <summary>Which part of a picture is shown, as for bars and cooldowns.</summary>
public enum ImageFill
{
    Whole,

    /// <summary>From the left edge.</summary>
    Horizontal,

    /// <summary>From the bottom.</summary>
    Vertical,

    /// <summary>Clockwise around the middle, from <see cref="Image.RadialStart"/>.</summary>
    Radial,
}

/// <summary>The edge at whose middle a radial fill begins, in clockwise order.</summary>
public enum RadialStart { Top, Right, Bottom, Left }

/// <summary>A picture or a plain rectangle. Nine-sliced, its borders keep their size while the middle stretches.</summary>
public class Image : Graphic
{
    private Sprite? sprite;
    private bool sliced;
    private float borderScale = 1;
    private ImageFill fill;
    private float amount = 1;
    private RadialStart radialStart;
    private bool keepsAspect;

    /// <summary>Without one the rectangle shows the plain colour.</summary>
    public Sprite? Sprite
    {
        get => sprite;
        set => Change(ref sprite, value);
    }

    /// <summary>Nine-sliced, if the sprite has borders.</summary>
    public bool Sliced
    {
        get => sliced;
        set => Change(ref sliced, value);
    }

    /// <summary>Borders are drawn this many times thinner than the sprite says.</summary>
    public float BorderScale
    {
        get => borderScale;
        set => Change(ref borderScale, value);
    }

    public ImageFill Fill
    {
        get => fill;
        set => Change(ref fill, value);
    }

    /// <summary>Share that is shown, 0 to 1.</summary>
    public float Amount
    {
        get => amount;
        set => Change(ref amount, Math.Clamp(value, 0, 1));
    }

    public RadialStart RadialStart
    {
        get => radialStart;
        set => Change(ref radialStart, value);
    }

    /// <summary>The whole picture shows unstretched, as large as fits, in the middle of the rectangle. Not for nine-slices.</summary>
    public bool KeepsAspect
    {
        get => keepsAspect;
        set => Change(ref keepsAspect, value);
    }

    public override Texture? Texture => sprite?.Texture;

    public override PixelFit Fit => fill == ImageFill.Radial ? PixelFit.None : PixelFit.Edges;

    protected override void Build(UiMesh mesh)
    {
        if (Color.A <= 0) return;    // takes hits, but there is nothing to see
        var color = Color.Packed;
        var uv = sprite?.Uv ?? new Rect(0, 0, 1, 1);
        if (sliced && sprite is { Border.IsEmpty: false } && fill == ImageFill.Whole) NineSlice(mesh, sprite, uv, color);
        else if (fill == ImageFill.Radial) Sector(mesh, uv, color);
        else
        {
            var part = new Vector2(fill == ImageFill.Horizontal ? amount : 1, fill == ImageFill.Vertical ? amount : 1);
            var place = Place(uv);
            if (part.X > 0 && part.Y > 0)
                mesh.AddQuad(new Rect(place.X, place.Y, place.Width * part.X, place.Height * part.Y),
                    new Rect(uv.X, uv.Y, uv.Width * part.X, uv.Height * part.Y), color);
        }
    }

    private Rect Place(in Rect uv)
    {
        var place = Rt.Rect;
        if (!keepsAspect || sprite == null) return place;
        var pixels = Vector2.Abs(uv.Size) * new Vector2(sprite.Texture.Width, sprite.Texture.Height);
        if (pixels.X <= 0 || pixels.Y <= 0) return place;
        var size = pixels * Math.Min(place.Width / pixels.X, place.Height / pixels.Y);
        return new Rect(place.X + (place.Width - size.X) / 2, place.Y + (place.Height - size.Y) / 2, size.X, size.Y);
    }

    private void NineSlice(UiMesh mesh, Sprite picture, in Rect uv, uint color)
    {
        var place = Rt.Rect;
        var border = picture.Border;
        var unit = 1 / (picture.PixelsPerUnit / 100 * borderScale);    // units of one border pixel
        var (left, right) = Shrink(border.Left * unit, border.Right * unit, place.Width);
        var (bottom, top) = Shrink(border.Bottom * unit, border.Top * unit, place.Height);
        var texel = new Vector2(1f / picture.Texture.Width, 1f / picture.Texture.Height);

        ReadOnlySpan<float> x = [place.X, place.X + left, place.Right - right, place.Right];
        ReadOnlySpan<float> y = [place.Y, place.Y + bottom, place.Top - top, place.Top];
        ReadOnlySpan<float> u = [uv.X, uv.X + border.Left * texel.X, uv.Right - border.Right * texel.X, uv.Right];
        ReadOnlySpan<float> v = [uv.Y, uv.Y + border.Bottom * texel.Y, uv.Top - border.Top * texel.Y, uv.Top];
        var first = mesh.VertexCount;
        for (var row = 0; row < 4; row++)
            for (var column = 0; column < 4; column++)
                mesh.AddVertex(new Vector2(x[column], y[row]), new Vector2(u[column], v[row]), color);
        for (var row = 0; row < 3; row++)
        {
            for (var column = 0; column < 3; column++)
            {
                if (x[column + 1] <= x[column] || y[row + 1] <= y[row]) continue;
                var corner = first + row * 4 + column;
                mesh.AddTriangle(corner, corner + 4, corner + 5);
                mesh.AddTriangle(corner, corner + 5, corner + 1);
            }
        }
    }

    // Borders that don't fit shrink in proportion, each axis by itself.
    private static (float, float) Shrink(float from, float to, float size)
    {
        var sum = from + to;
        return sum <= size || sum <= 0 ? (from, to) : (from * size / sum, to * size / sum);
    }

    private void Sector(UiMesh mesh, Rect uv, uint color)
    {
        if (amount <= 0) return;
        var place = Place(uv);
        var end = amount * MathF.Tau;
        var middle = Add(new Vector2(0.5f));
        var last = Add(Edge(0));
        // The outline turns at the corners, an eighth of a turn off the edges' middles.
        for (var corner = MathF.PI / 4; corner < end; corner += MathF.PI / 2) last = Next(last, Edge(corner));
        Next(last, Edge(end));

        int Next(int from, Vector2 to)
        {
            var index = Add(to);
            mesh.AddTriangle(middle, from, index);
            return index;
        }

        int Add(Vector2 at) => mesh.AddVertex(place.Min + place.Size * at, uv.Min + uv.Size * at, color);
    }

    /// <summary>Where a ray from the middle leaves the unit square, so far round from the start.</summary>
    private Vector2 Edge(float angle)
    {
        var (sin, cos) = MathF.SinCos((int)radialStart * MathF.PI / 2 + angle);
        return new Vector2(0.5f) + new Vector2(sin, cos) * (0.5f / MathF.Max(MathF.Abs(sin), MathF.Abs(cos)));
    }

    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        MarkDirty();
    }
}
