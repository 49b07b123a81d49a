using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace VQ.Data;

// A content path is first translated: map files lie in the map's packs, textures under the variant of this device.
public static partial class Content
{
    private const string MapsDir = "maps/";
    private const string CharsTexDir = "chars/tex/";

    private static readonly string[] imageEndings = [".png", ".jpg", ".jpeg"];

    /// <summary>Start hook: call once, before the first file is read.</summary>
    public static void OnLoad()
    {
        forced = default;
        Reset();
        Install();
    }

    public static void Install() => Files.Backend = Read;

    /// <summary>The whole file, or null. The array may be the store's own: don't change it.</summary>
    public static IEnumerator Read(string rel, Action<byte[]?> done)
    {
        ArraySegment<byte> segment = default;
        yield return ReadSegment(rel, s => segment = s);
        done(segment.Array is { } whole && whole.Length != segment.Count ? segment.ToArray() : segment.Array);
    }

    /// <summary>The file where it lies in memory, without a copy; a segment without an array when it can't be had.</summary>
    public static IEnumerator ReadSegment(string rel, Action<ArraySegment<byte>> done)
    {
        yield return Init();
        if (Manifest == null || State == ContentState.AppUpdateRequired)
        {
            done(default);
            yield break;
        }

        ArraySegment<byte> inPack = default;
        if (ResolvePack(rel, out var pack, out var member)) yield return MapPacks.Read(pack, member, s => inPack = s);
        else
        {
            var listed = Manifest.Files.TryGetValue(ResolveFile(rel), out var entry);
            if (!listed && TestOverlay?.Invoke(rel) is { } overlay)
            {
                done(overlay);
                yield break;
            }
            if (listed || IsBuiltIn(rel, out entry))
            {
                byte[]? data = null;
                yield return Fetch(entry!, b => data = b);
                done(data ?? default(ArraySegment<byte>));
                yield break;
            }
        }
        if (inPack.Array == null) Stats.Missing++;
        done(inPack);
    }

    /// <summary>Whether the manifest lists the file, or the pack that it belongs to.</summary>
    public static bool Exists(string rel) => EntryOf(rel) != null;

    /// <summary>Test hook: sends later downloads to another address.</summary>
    public static void RedirectForTest(string baseUrl)
    {
        if (Mode == ContentMode.Http) BaseUrl = baseUrl;
    }

    public static string MapPack(int map) => $"maps/{map}/map.pack";

    public static string MapTexPack(int map) => MapTexPack(map, MapVariant(map));

    /// <summary>The device's variant where the map has it, else plain images.</summary>
    public static string MapVariant(int map)
    {
        var variant = Variant ?? "png";
        return Manifest == null || Manifest.Files.ContainsKey(MapTexPack(map, variant)) ? variant : "png";
    }

    public static bool HasMap(int map) => Manifest?.Files.ContainsKey(MapPack(map)) == true;

    private static string MapTexPack(int map, string variant) => $"maps/{map}/tex.{variant}.pack";

    /// <summary>Pack and member of a map's file.</summary>
    internal static bool ResolvePack(string rel, out string pack, out string member)
    {
        pack = "";
        member = "";
        if (!rel.StartsWith(MapsDir, StringComparison.Ordinal)) return false;
        var slash = rel.IndexOf('/', MapsDir.Length);
        if (slash < 0 || !CellNumber.TryInt(rel.AsSpan(MapsDir.Length..slash), out var map)) return false;

        member = rel[(slash + 1)..];
        if (IsImage(member))
        {
            var variant = MapVariant(map);
            pack = MapTexPack(map, variant);
            if (variant != "png") member = WithoutExtension(member) + ".vtex";
        }
        else pack = member is "tiles.vtex" or "tiles.json" ? MapTexPack(map) : MapPack(map);
        return true;
    }

    /// <summary>Where a character's texture is stored; any other path as it is.</summary>
    internal static string ResolveFile(string rel)
    {
        if (!rel.StartsWith(CharsTexDir, StringComparison.Ordinal) || !IsImage(rel)) return rel;
        var name = rel[CharsTexDir.Length..];
        return CharsVariant == "png" ? $"chars/tex.png/{name}" : $"chars/tex.{CharsVariant}/{WithoutExtension(name)}.vtex";
    }

    private static ContentEntry? EntryOf(string rel) =>
        Manifest?.Files.GetValueOrDefault(ResolvePack(rel, out var pack, out _) ? pack : ResolveFile(rel));

    internal static bool IsImage(string name) => imageEndings.Any(ending => name.EndsWith(ending, StringComparison.OrdinalIgnoreCase));

    internal static string WithoutExtension(string name)
    {
        var dot = name.LastIndexOf('.');
        return dot > name.LastIndexOf('/') ? name[..dot] : name;
    }

    /// <summary>A file that shipped with the application and that the manifest in use has forgotten.</summary>
    private static bool IsBuiltIn(string rel, [NotNullWhen(true)] out ContentEntry? entry)
    {
        entry = Embedded != Manifest ? Embedded?.Files.GetValueOrDefault(rel) : null;
        return entry?.Group == BaseGroup;
    }
}
