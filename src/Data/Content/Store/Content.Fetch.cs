using System.Collections;
using VQ.Net;
using static VQ.Data.ContentWork;

namespace VQ.Data;

// Loads a file by its manifest entry. The sources are tried in this order: content folder, built-in copy, cache, server, outdated
// built-in copy. The progress callbacks receive the number of bytes of the file that have been loaded.
public static partial class Content
{
    private const string BaseGroup = "base";

    private static bool keyVerified;    // a text has been decrypted with it

    /// <summary>The plain bytes of a file, or null.</summary>
    internal static IEnumerator Fetch(ContentEntry e, Action<byte[]?> done, Action<long>? progress = null)
    {
        byte[]? raw = null;
        yield return FetchStored(e, b => raw = b, progress);
        if (!ContentCipher.IsEncrypted(raw))
        {
            done(raw);
            yield break;
        }
        byte[]? plain = null;
        if (InBrowser) yield return ContentCipher.DecryptSliced(raw, b => plain = b);
        else yield return OnThread(() => ContentCipher.Decrypt(raw), b => plain = b);
        var text = e.Path.EndsWith(".json", StringComparison.Ordinal);
        if (plain == null || text && !keyVerified && LooksWronglyDecrypted(plain))
        {
            plain = null;
            KeyFault = Deployment.Current.ContentKey.Length == 0
                ? "the content is enciphered, and deployment.json has no \"contentKey\""
                : "the content is enciphered with another \"contentKey\" than that of deployment.json";
            Fail(e.Path, $"could not be decrypted: {KeyFault}");
        }
        else
        {
            Stats.DecryptedFiles++;
            if (text)
            {
                keyVerified = true;
                KeyFault = null;
            }
        }
        done(plain);
    }

    /// <summary>The bytes of a file as they are stored, or null.</summary>
    internal static IEnumerator FetchStored(ContentEntry e, Action<byte[]?> done, Action<long>? progress = null)
    {
        Stats.Requests++;
        byte[]? data = null;
        // A folder is its content's only source, unless it has no manifest and the built-in one took its place.
        if (Mode == ContentMode.Directory && !Offline)
        {
            var path = Path.Combine(BaseDir!, e.Stored);
            yield return OnThread(() => IsUnder(BaseDir!, path) ? ReadFileOrNull(path) : null, b => data = b);
            if (data != null) Stats.NoteDisk(data.Length);
            else Fail(e.Path, $"not found in {BaseDir}{(e.File.Length > 0 ? $" (stored as {e.File})" : "")}");
            Deliver(data, done, progress);
            yield break;
        }

        if (BuiltInCopyOf(e) is { } source)
        {
            yield return Files.ReadStreaming(EmbeddedRel(source), b => data = b);
            if (data?.Length == e.Size)
            {
                Stats.NoteEmbedded(data.Length);
                Deliver(data, done, progress);
                yield break;
            }
        }

        if (cache is { } folder)
        {
            yield return OnThread(() => folder.Read(e), b => data = b);
            if (data != null)
            {
                Stats.NoteCache(data.Length);
                Deliver(data, done, progress);
                yield break;
            }
        }

        var why = "not embedded, not cached";
        data = null;
        if (Mode == ContentMode.Http) yield return Download(e, b => data = b, progress, text => why = text);
        if (data == null && e.Group == BaseGroup && Embedded?.Files.GetValueOrDefault(e.Path) is { } builtIn
            && !damagedBuiltIn.Contains(builtIn.Sha))
        {
            yield return Files.ReadStreaming(EmbeddedRel(builtIn.Stored), b => data = b);
            if (data != null)
            {
                Stats.StaleBuiltIn++;
                Warn($"{e.Path} could not be updated ({why}); using the built-in copy");
            }
        }
        if (data == null) Fail(e.Path, why);
        done(data);
    }

    // The cipher has no integrity check. But text that was decrypted with the wrong key is random: about one byte in nine is a
    // control character.
    private static bool LooksWronglyDecrypted(byte[] plain)
    {
        const int Looked = 256, MostControls = 32; // one in so many
        var begin = plain.AsSpan(0, Math.Min(plain.Length, Looked));
        var controls = 0;
        foreach (var letter in begin)
            if (letter < ' ' && letter is not ((byte)'\t' or (byte)'\n' or (byte)'\r')) controls++;
        return controls * MostControls > begin.Length;
    }

    private static void Deliver(byte[]? data, Action<byte[]?> done, Action<long>? progress)
    {
        if (data != null) progress?.Invoke(data.Length);
        done(data);
    }

    internal static bool IsUnder(string root, string path)
    {
        var folder = Path.GetFullPath(root);
        if (!Path.EndsInDirectorySeparator(folder)) folder += Path.DirectorySeparatorChar;  // a drive's root has one already
        return Path.GetFullPath(path).StartsWith(folder, StringComparison.Ordinal);
    }
}
