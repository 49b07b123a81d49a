using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Text;
using VQ.World;

namespace VQ.Actors;

/// <summary>Reads the actors' files. Their names stand in other content files, so none may lead out of the content.</summary>
public static class ActorIO
{
    public const string CharsDir = "chars/", TexDir = "chars/tex/";

    private static IMapIO? io;

    /// <summary>Where the files come from: as with maps, unless it is set.</summary>
    [AllowNull]
    public static IMapIO IO
    {
        get => io ?? MapLoader.IO;
        set => io = value;
    }

    /// <summary>The same, for all who load by names that they have read.</summary>
    internal static IMapIO Checked { get; } = new CheckedIO();

    public static IEnumerator ReadBytes(string rel, Action<byte[]?> done) => Checked.ReadBytes(rel, done);

    public static IEnumerator ReadText(string rel, Action<string?> done)
    {
        byte[]? bytes = null;
        yield return ReadBytes(rel, b => bytes = b);
        done(ToText(bytes));
    }

    /// <summary>
    /// Like <see cref="Content.ReadFor"/>, in the time that the loaders of actors have: <paramref name="use"/> tells whether it
    /// could make something of the file, and gets a new copy when the cached one was damaged.
    /// </summary>
    public static IEnumerator ReadFor(string rel, Func<byte[]?, bool> use)
    {
        for (var again = true; again;)
        {
            byte[]? bytes = null;
            yield return ReadBytes(rel, b => bytes = b);
            while (!ActorWork.HasBudget) yield return null;
            ActorWork.Begin();
            var usable = use(bytes);
            ActorWork.End();
            again = false;
            if (!usable) yield return Content.Recheck(rel, yes => again = yes);
        }
    }

    /// <inheritdoc cref="ReadFor"/>
    public static IEnumerator ReadTextFor(string rel, Func<string?, bool> use) => ReadFor(rel, bytes => use(ToText(bytes)));

    /// <summary>Resolves ".." and turns backslashes, so that one file has one name. What climbs out stays as it is.</summary>
    public static string Normalize(string rel)
    {
        if (!rel.Contains("..", StringComparison.Ordinal) && !rel.Contains('\\')) return rel;
        var kept = new List<string>();
        foreach (var part in rel.Split('/', '\\'))
        {
            if (part is "" or ".") continue;
            if (part == ".." && kept.Count > 0 && kept[^1] != "..") kept.RemoveAt(kept.Count - 1);
            else kept.Add(part);
        }
        return string.Join('/', kept);
    }

    /// <summary>The package that a source model was made into: "Gate01.CHX" became "gate01.vqcm".</summary>
    public static string PackageName(string modelFile)
    {
        var dot = modelFile.LastIndexOf('.');
        return (dot > 0 ? modelFile[..dot] : modelFile).ToLowerInvariant() + ".vqcm";
    }

    private static string? ToText(byte[]? bytes) =>
        bytes == null ? null : Encoding.UTF8.GetString(bytes.AsSpan().StartsWith(Encoding.UTF8.Preamble) ? bytes.AsSpan(3) : bytes);

    private sealed class CheckedIO : IMapIO
    {
        public IEnumerator ReadBytes(string rel, Action<byte[]?> done) =>
            TryNormalize(ref rel) ? IO.ReadBytes(rel, done) : Refuse(done);

        public IEnumerator LoadTexture(string rel, bool readable, Action<Texture2D?> done) =>
            TryNormalize(ref rel) ? IO.LoadTexture(rel, readable, done) : Refuse(done);

        private static bool TryNormalize(ref string rel) => !Path.IsPathRooted(rel) && Files.StaysInside(rel = Normalize(rel));

        private static IEnumerator Refuse<T>(Action<T?> done) where T : class
        {
            done(null);
            yield break;
        }
    }
}
