using System.Numerics;

namespace VQ.Engine;

/// <summary>Widths of a picture's edges that keep their size while its middle stretches.</summary>
public readonly record struct Border(float Left, float Bottom, float Right, float Top)
{
    public bool IsEmpty => Left == 0 && Bottom == 0 && Right == 0 && Top == 0;
}

/// <summary>A piece of a texture, in pixels from the lower left.</summary>
public sealed record Sprite(Texture Texture, Rect Area, Vector2 Pivot, float PixelsPerUnit = 100, Border Border = default)
{
    public Sprite(Texture texture, float pixelsPerUnit = 100, Border border = default)
        : this(texture, new Rect(0, 0, texture.Width, texture.Height), new Vector2(0.5f), pixelsPerUnit, border) { }

    public string Name { get; init; } = "";

    /// <summary>The piece as fractions of its texture.</summary>
    public Rect Uv => new(Area.X / Texture.Width, Area.Y / Texture.Height, Area.Width / Texture.Width, Area.Height / Texture.Height);
}
