/*
 * Checks the texture container from header to upload. VtexInfo finds layers and mips by offset
 * inside a larger array, and Vtex.Create either returns a texture or returns null with a reason.
 * Damaged headers are made by overwriting two bytes of a sound file, and successful uploads are
 * confirmed through the static counters of Vtex.
 */
namespace VQ.Data.Tests;

public class VtexTests
{
    [Fact]
    public void Layers_are_found_in_a_larger_array()
    {
        // The file starts at index 3 and is followed by a stray byte, so offsets must count from
        // the array's start. The header takes 28 bytes with two mips, hence data at 3 + 28 = 31.
        // One layer is 16 + 8 = 24 bytes, so the second mip of the second layer starts at 31 + 24
        // + 16.
        byte[] array = [9, 9, 9, .. ContentFiles.Vtex(VtexInfo.FormatDxt1, 8, 4, 2, 16, 8), 9];
        Assert.True(VtexInfo.TryParse(array, 3, array.Length - 3, out var info, out _));
        Assert.Equal((31, 24, true), (info.DataOffset, info.LayerBytes, info.HasAlpha));
        Assert.Equal(31 + 24 + 16, info.MipOffset(1, 1));
        Assert.Null(info.SizeError());
        Assert.Null(Vtex.Create(array, 3, array.Length - 3, out var error));
        Assert.Equal("a VTEX array cannot be loaded as a 2D texture", error);
    }

    /// <summary>
    /// Each case replaces one 16-bit value at the given offset. DXT1 stores a 4 x 4 block in 8
    /// bytes, so the 16 bytes of an 8 x 4 image are too few once the width becomes 16. Read as
    /// RGBA32, the same 8 x 4 pixels would need 8 * 4 * 4 = 128.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "not a VTEX file")]
    [InlineData(4, 2, "VTEX version 2 is not supported (1)")]
    [InlineData(8, 0, "VTEX header out of range")]
    [InlineData(12, 0, "VTEX header out of range")]
    [InlineData(14, 0, "VTEX header out of range")]
    [InlineData(14, 17, "VTEX header out of range")]
    [InlineData(14, 16, "VTEX header is cut off")]
    [InlineData(12, 2, "VTEX data is cut off")]
    [InlineData(22, 0xFFFF, "VTEX data is cut off")]
    [InlineData(6, 6, "format 6 is not supported by this device")]
    [InlineData(6, VtexInfo.FormatRgba32, "VTEX mip 0 has 16 bytes, but 8 x 4 pixels of RGBA32 need 128")]
    [InlineData(8, 16, "VTEX mip 0 has 16 bytes, but 16 x 4 pixels of DXT1 need 32")]
    public void Damage_is_named_and_never_reaches_the_card(int at, ushort value, string message)
    {
        var file = ContentFiles.Vtex(VtexInfo.FormatDxt1, 8, 4, 1, 16);
        BitConverter.TryWriteBytes(file.AsSpan(at), value);
        Assert.Null(Vtex.Create(file, 0, file.Length, out var error));
        Assert.Equal(message, error);
    }

    /// <summary>
    /// The sizes are those of an 8 x 4 mip and a 4 x 2 mip. In the block formats the smaller one
    /// still fills a whole block, 8 bytes for DXT1 and 16 for DXT5.
    /// </summary>
    [Theory]
    [InlineData(VtexInfo.FormatDxt1, 16, 8)]
    [InlineData(VtexInfo.FormatDxt5, 32, 16)]
    [InlineData(VtexInfo.FormatRgba32, 128, 32)]
    [InlineData(VtexInfo.FormatRgb24, 96, 24)]
    public void Valid_containers_become_textures(int format, params int[] mips)
    {
        // The counters are static and keep running across tests, so only their growth is compared.
        var made = Vtex.TexturesCreated;
        var bytes = Vtex.BytesUploaded;
        var file = ContentFiles.Vtex(format, 8, 4, 1, mips);
        using var texture = Vtex.Create(file, 0, file.Length, out var error);
        Assert.Null(error);
        Assert.Equal((8, 4, 2), (texture!.Width, texture.Height, texture.MipCount));
        Assert.Equal((made + 1, bytes + mips.Sum()), (Vtex.TexturesCreated, Vtex.BytesUploaded));
    }
}
