namespace VQ.SampleContent;

/// <summary>The project's own folder, for programs that run from where they were built.</summary>
public static class Checkout
{
    /// <summary>Null for a program that was published and copied.</summary>
    public static string? Folder { get; } = Find(AppContext.BaseDirectory);

    private static string? Find(string? folder)
    {
        while (folder != null && !File.Exists(Path.Combine(folder, "tools", "SampleContent", "SampleContent.csproj")))
            folder = Path.GetDirectoryName(folder);
        return folder;
    }
}
