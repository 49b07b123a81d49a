using System.Text;

namespace VQ.SampleContent;

/// <summary>Long lists of texts lie beside the code as plain files and travel inside this program.</summary>
internal static class TextFiles
{
    /// <summary>Every file of a folder, by its name without ending.</summary>
    public static IEnumerable<(string Name, string Text)> In(string folder) =>
        from resource in typeof(TextFiles).Assembly.GetManifestResourceNames().Order(StringComparer.Ordinal)
        where resource.StartsWith(folder + "/", StringComparison.Ordinal)
        select (resource[(folder.Length + 1)..], Read(resource));

    /// <summary>A file's lines without the empty ones and those that begin with "#".</summary>
    public static IEnumerable<string> Lines(string text) =>
        text.Split('\n').Select(line => line.TrimEnd('\r')).Where(line => line != "" && !line.StartsWith('#'));

    private static string Read(string resource)
    {
        using var reader = new StreamReader(typeof(TextFiles).Assembly.GetManifestResourceStream(resource)!, Encoding.UTF8);
        return reader.ReadToEnd();
    }
}
