using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace VQ.Engine;

/// <summary>
/// Many square pictures of one size and format in one texture, chosen by a number. What is written shows after
/// <see cref="Apply"/>; only slices written since the last one are sent.
/// </summary>
public sealed class TextureArray : Texture
{
    private readonly List<Level> waiting = [];

    /// <param name="size">Side of a slice in pixels.</param>
    /// <param name="mips">Levels; 0 for all down to one pixel.</param>
    public TextureArray(int size, int slices, TextureFormat format = TextureFormat.Rgba32, int mips = 0)
    {
        if (size < 1 || slices < 1 || slices > Gpu.MaxLayers)
            throw new ArgumentException($"{slices} slices of {size} x {size} pixels; this device takes {Gpu.MaxLayers}");
        if (!Gpu.Supports(format)) throw new NotSupportedException($"{format} textures are not supported by this device");
        Width = size;
        Height = size;
        Slices = slices;
        Format = format;
        MipCount = Math.Clamp(mips == 0 ? int.MaxValue : mips, 1, TextureFormats.FullChain(size, size));
        Filter = TextureFilter.Trilinear;
    }

    public int Slices { get; }

    public TextureFormat Format { get; }

    public override long CardBytes => Format.CardBytes(Width, Height, MipCount) * Slices;

    internal override TextureTarget Target => TextureTarget.Texture2DArray;

    private readonly record struct Level(int Slice, int Mip, byte[] Data);

    /// <summary>Writes one level of one slice, as the format stores it, bottom row first.</summary>
    public void SetBytes(int slice, int mip, ReadOnlySpan<byte> data)
    {
        if (slice < 0 || slice >= Slices || mip < 0 || mip >= MipCount)
            throw new ArgumentException($"\"{Name}\" has no slice {slice}, level {mip}");
        var wanted = Format.Bytes(Side(mip), Side(mip));
        if (data.Length != wanted) throw new ArgumentException($"level {mip} of \"{Name}\" takes {wanted} bytes, not {data.Length}");
        waiting.Add(new Level(slice, mip, data.ToArray()));
    }

    /// <summary>Writes the largest level of one slice.</summary>
    /// <param name="colors">Four bytes each, red in the lowest.</param>
    public void SetPixels(int slice, ReadOnlySpan<uint> colors)
    {
        if (Format != TextureFormat.Rgba32) throw new InvalidOperationException($"\"{Name}\" holds {Format}, not single pixels");
        SetBytes(slice, 0, MemoryMarshal.AsBytes(colors));
    }

    /// <summary>Sends what was written.</summary>
    /// <param name="makeMips">Also make the smaller levels of each slice whose largest one was written.</param>
    public void Apply(bool makeMips)
    {
        if (makeMips && Format == TextureFormat.Rgba32)
        {
            for (int i = 0, n = waiting.Count; i < n; i++)
                if (waiting[i].Mip == 0) AddSmallerLevels(waiting[i]);
        }
        if (!BindForEdit(out var isNew)) return;
        if (isNew) Upload();
        else Send();
    }

    protected override unsafe void Upload()
    {
        for (var mip = 0; mip < MipCount; mip++)
        {
            var side = (uint)Side(mip);
            if (Format.Compressed())
                Gpu.Gl.CompressedTexImage3D(Target, mip, Format.Internal(), side, side, (uint)Slices, 0,
                    (uint)(Format.Bytes((int)side, (int)side) * Slices), null);
            else
                Gpu.Gl.TexImage3D(Target, mip, (int)Format.Internal(), side, side, (uint)Slices, 0, Format.Pixels(),
                    PixelType.UnsignedByte, null);
        }
        Send();
    }

    protected override void Release() => waiting.Clear();

    private int Side(int mip) => Math.Max(1, Width >> mip);

    private unsafe void Send()
    {
        foreach (var (slice, mip, data) in waiting)
        {
            var side = (uint)Side(mip);
            fixed (byte* pixels = data)
            {
                if (Format.Compressed())
                    Gpu.Gl.CompressedTexSubImage3D(Target, mip, 0, 0, slice, side, side, 1, Format.Internal(), (uint)data.Length, pixels);
                else Gpu.Gl.TexSubImage3D(Target, mip, 0, 0, slice, side, side, 1, Format.Pixels(), PixelType.UnsignedByte, pixels);
            }
        }
        waiting.Clear();
    }

    private void AddSmallerLevels(in Level largest)
    {
        var data = largest.Data;
        for (var mip = 1; mip < MipCount; mip++)
        {
            data = Halve(data, Side(mip - 1));
            waiting.Add(new Level(largest.Slice, mip, data));
        }
    }

    /// <summary>Each pixel of the result is the mean of four; two bytes are added at a time.</summary>
    private static byte[] Halve(byte[] data, int side)
    {
        const uint Even = 0x00FF00FF;
        const uint Half = 0x00020002;
        var half = Math.Max(1, side / 2);
        var step = side > 1 ? 1 : 0;
        var source = MemoryMarshal.Cast<byte, uint>(data);
        var result = new byte[half * half * 4];
        var target = MemoryMarshal.Cast<byte, uint>(result.AsSpan());
        for (var y = 0; y < half; y++)
        {
            var low = source.Slice(y * 2 * side, side);
            var high = source.Slice((y * 2 + step) * side, side);
            for (var x = 0; x < half; x++)
            {
                uint a = low[x * 2], b = low[x * 2 + step], c = high[x * 2], d = high[x * 2 + step];
                var even = (a & Even) + (b & Even) + (c & Even) + (d & Even) + Half >> 2 & Even;
                var odd = (a >> 8 & Even) + (b >> 8 & Even) + (c >> 8 & Even) + (d >> 8 & Even) + Half >> 2 & Even;
                target[y * half + x] = even | odd << 8;
            }
        }
        return result;
    }
}
