namespace VQ.Game.Capture;

/// <summary>Pictures for a bug report: a JPEG file in base64, or "!" and the sentence that says why there is none.</summary>
public static class ReportPicture
{
    private const int MostBytes = 4 << 20, LongestSide = 1920;
    private const int ScreenQuality = 78, FileQuality = 86;

    /// <summary>Call it at the end of a frame.</summary>
    public static string OfScreen() =>
        Encoded(() => ScreenShot.Take().EncodeJpeg(ScreenQuality), "!แนบภาพหน้าจอไม่ได้", "!เก็บภาพหน้าจอไม่ได้");

    /// <summary>Shrinks a PNG or JPEG file and encodes it as JPEG. Transparent areas become white.</summary>
    public static string ShrinkToJpg(byte[]? file)
    {
        const string Unreadable = "!อ่านไฟล์ภาพไม่ได้";
        if (file is not [_, ..]) return Unreadable;
        if (Picture.Decode(file) is not { } picture) return "!กรุณาเลือกไฟล์ PNG หรือ JPG";
        var scale = Math.Min(1, (double)LongestSide / Math.Max(picture.Width, picture.Height));
        return Encoded(() => picture.OnWhite(Side(picture.Width), Side(picture.Height)).EncodeJpeg(FileQuality), "!ภาพใหญ่เกินไป",
            Unreadable);

        int Side(int whole) => Math.Max(1, (int)Math.Round(whole * scale));
    }

    private static string Encoded(Func<byte[]> encode, string tooLarge, string failed)
    {
        try
        {
            return encode() is { Length: > 0 and <= MostBytes } jpeg ? Convert.ToBase64String(jpeg) : tooLarge;
        }
        catch (Exception e)
        {
            Log.Warn($"A picture for a bug report can't be made: {e.Message}");
            return failed;
        }
    }
}
