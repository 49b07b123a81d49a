using System.Collections;

namespace VQ.World;

/// <summary>Reads files through the general file front, and fetches pictures from the application's packaged data folder.</summary>
public sealed class WebMapIO : IMapIO
{
    public IEnumerator ReadBytes(string rel, Action<byte[]?> done) => Files.ReadBytes(rel, done);

    public IEnumerator LoadTexture(string rel, bool readable, Action<Texture2D?> done)
    {
        byte[]? file = null;
        yield return Files.ReadStreaming(rel, bytes => file = bytes);
        done(file == null ? null : ContentMapIO.Decode(rel, file, readable));
    }
}
