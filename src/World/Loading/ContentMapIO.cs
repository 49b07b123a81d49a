using System.Collections;

namespace VQ.World;

/// <summary>Reads through the content store. Pictures are unpacked on a worker, so that the game goes on meanwhile.</summary>
public sealed class ContentMapIO : IMapIO
{
    /// <summary>PNG and JPEG pictures since the start; textures in the card's own formats need no decoding.</summary>
    public static int ImagesDecoded { get; private set; }

    public IEnumerator ReadBytes(string rel, Action<byte[]?> done) => Content.Read(rel, done);

    public IEnumerator LoadTexture(string rel, bool readable, Action<Texture2D?> done)
    {
        Texture2D? texture = null;
        for (var again = true; again;)
        {
            ArraySegment<byte> file = default;
            yield return Content.ReadSegment(rel, segment => file = segment);
            if (UploadsDirectly(file, readable)) texture = Decode(rel, file, readable);
            else
            {
                var unpacking = Task.Run(() => Unpack(rel, file));
                while (!unpacking.IsCompleted) yield return null;
                texture = Make(rel, unpacking.Result, readable);
            }
            again = false;
            if (texture == null && file.Array != null) yield return Content.Recheck(rel, file, yes => again = yes);
        }
        done(texture);
    }

    /// <summary>The texture of a file that has been read; null when it holds none.</summary>
    public static Texture2D? Decode(string rel, ArraySegment<byte> file, bool readable)
    {
        if (!UploadsDirectly(file, readable)) return Make(rel, Unpack(rel, file), readable);
        var texture = Vtex.Create(file.Array, file.Offset, file.Count, out var error);
        if (texture == null) Log.Warn($"[VQ] texture {rel}: {error}");
        else texture.Name = rel;
        return texture;
    }

    private static bool IsContainer(ArraySegment<byte> file) => VtexInfo.IsVtex(file.Array, file.Offset, file.Count);

    // Once a texture is on the graphics card, its pixels can't be read.
    private static bool UploadsDirectly(ArraySegment<byte> file, bool readable) => IsContainer(file) && !readable;

    private static Picture? Unpack(string rel, ArraySegment<byte> file)
    {
        if (!IsContainer(file)) return Picture.Decode(file);
        var picture = VtexPixels.Unpack(file, out var error);
        if (picture == null) Log.Warn($"[VQ] texture {rel}: {error}");
        return picture;
    }

    private static Texture2D? Make(string rel, Picture? picture, bool readable)
    {
        if (picture == null) return null;
        ImagesDecoded++;
        return new Texture2D(picture, mips: true, readable) { Name = rel };
    }
}
