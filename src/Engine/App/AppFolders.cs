namespace VQ.Engine;

/// <summary>
/// Where the application's own files lie. <see cref="Packaged"/> ships with the program and is only read;
/// <see cref="Persistent"/> belongs to the player and survives updates.
/// </summary>
public static class AppFolders
{
    private static string? contentParent;

    /// <summary>"packaged" beside the program, or the folder that VQ_PACKAGED names.</summary>
    public static string Packaged { get; set; } =
        Environment.GetEnvironmentVariable("VQ_PACKAGED") is { Length: > 0 } named
            ? Path.GetFullPath(named)
            : Path.Combine(AppContext.BaseDirectory, "packaged");

    /// <summary>
    /// Where a relative content folder begins: the folder that holds <see cref="Packaged"/>, or the program's own when that was copied.
    /// </summary>
    public static string ContentParent
    {
        get => contentParent ?? Path.GetDirectoryName(Path.GetFullPath(Packaged)) ?? ".";
        set => contentParent = value;
    }

    /// <summary>Plain files that are read by name: server list, embedded content, deployment values.</summary>
    public static string PackagedData => Path.Combine(Packaged, "data");

    /// <summary>Fonts, pictures, texts and sounds that are read through <see cref="Resources"/>.</summary>
    public static string PackagedResources => Path.Combine(Packaged, "resources");

    /// <summary>The player's data folder, or the folder that VQ_DATA names.</summary>
    public static string Persistent { get; set; } =
        Environment.GetEnvironmentVariable("VQ_DATA") is { Length: > 0 } named
            ? Path.GetFullPath(named)
            : Path.Combine(
                Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
                "VorquelDorez");

    /// <summary>The player's videos; null where the system has no such folder, and where VQ_DATA keeps all files in one place.</summary>
    public static string? Videos { get; set; } = OwnFolder(Environment.SpecialFolder.MyVideos);

    /// <summary>The player's pictures; null as for <see cref="Videos"/>.</summary>
    public static string? Pictures { get; set; } = OwnFolder(Environment.SpecialFolder.MyPictures);

    private static string? OwnFolder(Environment.SpecialFolder kind) =>
        Environment.GetEnvironmentVariable("VQ_DATA") is not { Length: > 0 }
        && Environment.GetFolderPath(kind) is { Length: > 0 } folder ? folder : null;
}
