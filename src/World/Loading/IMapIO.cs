using System.Collections;

namespace VQ.World;

/// <summary>
/// Where the files of maps and actors come from. Paths are relative to the content: "maps/17/walk.bin". Both routines
/// end by calling back once, with null when the file can't be had.
/// </summary>
public interface IMapIO
{
    IEnumerator ReadBytes(string rel, Action<byte[]?> done);

    /// <param name="readable">Keep its pixels in main memory.</param>
    IEnumerator LoadTexture(string rel, bool readable, Action<Texture2D?> done);
}
