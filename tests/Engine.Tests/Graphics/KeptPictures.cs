namespace VQ.Engine.Tests;

/// <summary>Keeps what tests have drawn, for a person to look at, when VQ_PICTURES names a folder.</summary>
internal static class KeptPictures
{
    public static string? Folder => Environment.GetEnvironmentVariable("VQ_PICTURES") is { Length: > 0 } folder ? folder : null;

    public static void Save(Picture picture, string name)
    {
        if (Folder is { } folder) File.WriteAllBytes(Path.Combine(folder, name + ".png"), picture.EncodePng(opaque: true));
    }
}
