namespace VQ.SampleContent;

/// <summary>The files that ship with the application: fonts, deployment values. They lie beside this program too.</summary>
internal static class ApplicationFiles
{
    public static readonly string Folder = Path.Combine(AppContext.BaseDirectory, "packaged");

    /// <summary>Their paths below the folder, always in the same order.</summary>
    public static IEnumerable<string> All() =>
        Directory.EnumerateFiles(Folder, "*", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(Folder, file).Replace('\\', '/'))
            .Order(StringComparer.Ordinal);
}
