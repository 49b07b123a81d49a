namespace VQ.Engine;

/// <summary>The textures that hold rasterised glyphs.</summary>
public static class GlyphPages
{
    /// <summary>Grows whenever the pages are cleared and every text has to be laid out anew.</summary>
    public static int Generation { get; internal set; }
}
