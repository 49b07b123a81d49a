using System.Text;

namespace VQ.SampleContent;

internal enum SamplePlace { Content, BaseContent, Packaged }

internal sealed record SampleFile(SamplePlace Place, string Path, byte[] Data);

/// <summary>Takes what makers have made, from any thread. Each path can be written once.</summary>
public sealed class SampleFiles
{
    private readonly Action<SampleFile> take;

    internal SampleFiles(Action<SampleFile> take) => this.take = take;

    internal SampleFiles(string folder) : this(new SampleWriter(folder).Write)
    {
    }

    /// <summary>A file of the game's content, by its place in the content folder: "maps/17/map.pack".</summary>
    public void AddContent(string path, byte[] data) => Add(new(SamplePlace.Content, path, data));

    /// <summary>
    /// Content that a client fetches before anything else. The application carries it as well, so that without any
    /// content to be had it still gets to its first screens.
    /// </summary>
    public void AddBaseContent(string path, byte[] data) => Add(new(SamplePlace.BaseContent, path, data));

    /// <summary>A file that ships with the application and is read by its place: "Music/bg_field.mp3".</summary>
    public void AddData(string path, byte[] data) => Add(new(SamplePlace.Packaged, "data/" + path, data));

    /// <summary>A resource that ships with the application, with its ending: "Sound/MenuPress.ogg".</summary>
    public void AddResource(string path, byte[] data) => Add(new(SamplePlace.Packaged, "resources/" + path, data));

    public void AddResource(string path, string text) => AddResource(path, Encoding.UTF8.GetBytes(text));

    internal void Add(SampleFile file) => take(file);
}
