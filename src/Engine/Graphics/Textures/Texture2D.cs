/*
 * Fills one flat OpenGL texture, directly or by way of main memory. Fill and Update ask
 * BindForEdit whether the texture is ready: if it isn't, the bytes wait in kept until Upload sends
 * them; if it is, they go out at once. Levels given by the caller pass through Send, while those
 * the card makes are only marked stale there and generated in Finish. The given levels lie in kept
 * largest first, without gaps, and Send, ReadBack and CopyRows count on that layout.
 */
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace VQ.Engine;

/// <summary>A flat texture. Its first row is the bottom one, at v = 0.</summary>
public sealed class Texture2D : Texture
{
    private readonly bool makesMips;
    private readonly int given;     // levels that come from the caller
    private byte[]? kept;           // those levels, until the card has them, or for good when readable
    private bool mipsStale;

    /// <param name="mips">Have the card make the smaller levels.</param>
    /// <param name="readable">Keep <see cref="Pixels"/> in main memory.</param>
    public Texture2D(int width, int height, TextureFormat format = TextureFormat.Rgba32, bool mips = false, bool readable = false)
        : this(width, height, format, 1, mips, readable) { }

    /// <summary>
    /// The picture's own array is handed over and may become kept without a copy, so a later Update
    /// can write into it.
    /// </summary>
    public Texture2D(Picture picture, bool mips = false, bool readable = false)
        : this(picture.Width, picture.Height, TextureFormat.Rgba32, 1, mips, readable) => Fill(picture.Pixels, ownData: picture.Pixels);

    private Texture2D(int width, int height, TextureFormat format, int given, bool mips, bool readable)
    {
        if (width < 1 || height < 1) throw new ArgumentException($"a texture of {width} x {height} pixels");
        if (!Gpu.Supports(format)) throw new NotSupportedException($"{format} textures are not supported by this device");
        Width = width;
        Height = height;
        Format = format;
        Readable = readable;
        this.given = given;
        // Compressed formats drop the wish for mips and keep just the given levels. Otherwise 256
        // x 64 pixels with mips give a MipCount of 9, of which one level comes from the caller.
        makesMips = mips && !format.Compressed();
        MipCount = makesMips ? TextureFormats.FullChain(width, height) : given;
    }

    /// <summary>One white pixel: what is drawn where no picture was chosen.</summary>
    public static Texture2D White { get; } = Permanent("white", 1, 0xFFFFFFFF);

    /// <summary>A checkerboard that replaces textures that cannot be read.</summary>
    public static Texture2D Broken { get; } = Permanent("broken picture", 2, 0xFFFF00FF, 0xFF202020, 0xFF202020, 0xFFFF00FF);

    public TextureFormat Format { get; }

    public bool Readable { get; }

    /// <summary>The pixels as they were given, when the texture is readable; else nothing.</summary>
    public ReadOnlySpan<byte> Pixels => Readable ? kept ??= new byte[GivenBytes] : default;

    public override long CardBytes => Format.CardBytes(Width, Height, MipCount);

    internal override TextureTarget Target => TextureTarget.Texture2D;

    private int GivenBytes
    {
        get
        {
            var sum = 0;
            for (var i = 0; i < given; i++) sum += LevelBytes(i);
            return sum;
        }
    }

    /// <summary>From a PNG or JPEG file; null when it isn't one, is damaged, or is larger than the card takes.</summary>
    public static Texture2D? Decode(ReadOnlySpan<byte> file, bool mips = false, bool readable = false) =>
        CreateIfSupported(Picture.Decode(file), mips, readable);

    internal static Texture2D? CreateIfSupported(Picture? picture, bool mips, bool readable = false) =>
        picture != null && Math.Max(picture.Width, picture.Height) <= Gpu.MaxTextureSize ? new Texture2D(picture, mips, readable) : null;

    /// <summary>From ready-made levels, largest first, one after the other. The chain may end early.</summary>
    public static Texture2D FromMips(int width, int height, TextureFormat format, int levels, ReadOnlySpan<byte> data)
    {
        // A chain can't go on past a single pixel: 8 x 4 allows four levels, 8 x 4, 4 x 2, 2 x 1
        // and 1 x 1.
        if (levels < 1 || levels > TextureFormats.FullChain(width, height))
            throw new ArgumentException($"{levels} mip levels for {width} x {height} pixels");
        var texture = new Texture2D(width, height, format, levels, mips: false, readable: false);
        texture.SetPixels(data);
        return texture;
    }

    /// <summary>Replaces all pixels, bottom row first.</summary>
    public void SetPixels(ReadOnlySpan<byte> data) => Fill(data, ownData: null);

    /// <param name="colors">Four bytes each, red in the lowest.</param>
    public void SetPixels(ReadOnlySpan<uint> colors) => Fill(MemoryMarshal.AsBytes(colors), ownData: null);

    /// <summary>Replaces a rectangle, counted from the lower left; its rows lie one after the other.</summary>
    public unsafe void Update(int x, int y, int width, int height, ReadOnlySpan<byte> data)
    {
        if (x < 0 || y < 0 || width < 0 || height < 0 || x + width > Width || y + height > Height)
            throw new ArgumentException($"\"{Name}\" has no pixels at {x}, {y}, {width} x {height}");
        // Compressed formats are refused because CopyRows addresses single pixels, which blocks
        // don't have.
        if (Format.Compressed() || data.Length != Format.Bytes(width, height))
            throw new ArgumentException($"{data.Length} bytes of {Format} don't fill {width} x {height} pixels");
        if (width == 0 || height == 0) return;
        var ready = BindForEdit(out var isNew);
        // A new texture needs the rectangle in kept first, since Upload sends whole levels from
        // there and then drops them unless the texture is readable. One that is ready, not new and
        // not readable skips the copy.
        if (Readable || !ready || isNew) CopyRows(x, y, width, height, data);
        if (isNew) Upload();
        else if (ready)
        {
            fixed (byte* pixels = data)
                if (Gpu.DrawingEnabled)
                    Gpu.Gl.TexSubImage2D(Target, 0, x, y, (uint)width, (uint)height, Format.Pixels(), PixelType.UnsignedByte, pixels);
        }
        MarkMips();
    }

    internal override void ReadBack()
    {
        // Bytes already in kept win over those on the card, so nothing is read over them.
        if (kept != null || !OnCard || !BindForEdit(out _)) return;
        kept = new byte[GivenBytes];
        var rest = kept.AsSpan();
        for (var level = 0; level < given; level++)
        {
            if (Format.Compressed()) Gpu.Gl.GetCompressedTexImage(Target, level, rest);
            else Gpu.Gl.GetTexImage(Target, level, Format.Pixels(), PixelType.UnsignedByte, rest);
            // Moves on to where the next smaller level belongs, in the same order in which Send
            // takes them.
            rest = rest[LevelBytes(level)..];
        }
    }

    protected override void Upload()
    {
        // Without kept bytes zeros are sent, so that each given level still gets its storage.
        Send(kept ?? new byte[GivenBytes]);
        if (!Readable) kept = null;
    }

    protected override void Finish()
    {
        // However many edits came before, the levels are generated once. GenerateMipmap works on
        // the bound texture, so this one has to be bound here.
        if (!mipsStale) return;
        mipsStale = false;
        if (Gpu.DrawingEnabled) Gpu.Gl.GenerateMipmap(Target);
    }

    protected override void Release() => kept = null;

    /// <summary>
    /// Takes side * side colors, or Fill throws. Red is the lowest byte, so 0xFFFF00FF is opaque
    /// magenta.
    /// </summary>
    private static Texture2D Permanent(string name, int side, params ReadOnlySpan<uint> colors)
    {
        var texture = new Texture2D(side, side, readable: true) { Name = name, Filter = TextureFilter.Nearest, Wrap = TextureWrap.Repeat };
        texture.SetPixels(colors);
        return texture;
    }

    /// <summary>
    /// Sides halve rounding down but stop at 1: level 2 of 10 x 3 pixels is 2 x 1, not 2 x 0.
    /// </summary>
    private int LevelBytes(int level) => Format.Bytes(Math.Max(1, Width >> level), Math.Max(1, Height >> level));

    private void Fill(ReadOnlySpan<byte> data, byte[]? ownData)
    {
        // Send reads through a bare pointer with sizes taken from the format, so the length must
        // be exact before it runs.
        if (data.Length != GivenBytes) throw new ArgumentException($"\"{Name}\" takes {GivenBytes} bytes of {Format}, not {data.Length}");
        var ready = BindForEdit(out _);
        if (Readable || !ready) kept = ownData ?? data.ToArray();
        if (ready) Send(data);
    }

    private unsafe void Send(ReadOnlySpan<byte> data)
    {
        if (!Gpu.DrawingEnabled) return;
        var gl = Gpu.Gl;
        fixed (byte* start = data)
        {
            var pixels = start;
            for (var level = 0; level < given; level++)
            {
                var w = (uint)Math.Max(1, Width >> level);
                var h = (uint)Math.Max(1, Height >> level);
                var bytes = LevelBytes(level);
                if (Format.Compressed()) gl.CompressedTexImage2D(Target, level, Format.Internal(), w, h, 0, (uint)bytes, pixels);
                else gl.TexImage2D(Target, level, (int)Format.Internal(), w, h, 0, Format.Pixels(), PixelType.UnsignedByte, pixels);
                // Three levels of 4 x 4 pixels in Rgba32 take 64, 16 and 4 bytes, and so start at
                // 0, 64 and 80.
                pixels += bytes;
            }
        }
        if (Format == TextureFormat.Alpha8)
        {
            // The byte is stored as red. Shaders get one for red, green and blue and the stored
            // value as alpha, so 255 reads as opaque white.
            ReadOnlySpan<int> whiteWithAlpha = [(int)GLEnum.One, (int)GLEnum.One, (int)GLEnum.One, (int)GLEnum.Red];
            gl.TexParameter(Target, TextureParameterName.TextureSwizzleRgba, whiteWithAlpha);
        }
        MarkMips();
    }

    private void MarkMips()
    {
        if (!makesMips) return;
        mipsStale = true;
        MarkStale();
    }

    /// <summary>
    /// Writes into the largest level, which starts kept. In an Rgba32 texture 8 pixels wide, a
    /// rectangle at 2, 1 that is 3 wide puts its first 12 bytes at (1 * 8 + 2) * 4 = 40 and the
    /// next 12 at 72.
    /// </summary>
    private void CopyRows(int x, int y, int width, int height, ReadOnlySpan<byte> data)
    {
        kept ??= new byte[GivenBytes];
        var pixel = Format.Bytes(1, 1);
        for (var row = 0; row < height; row++)
            data.Slice(row * width * pixel, width * pixel).CopyTo(kept.AsSpan(((y + row) * Width + x) * pixel));
    }
}
