using System.Text.Json;
using VQ.Data;
using VQ.Engine;

namespace VQ.LocalServer;

/// <summary>The game's own tables, as they lie in an application's "packaged" folder. Clients read the same files.</summary>
public sealed class TableFolder(string packaged)
{
    private const string Regions = "TravelAtlas.json"; // the clients' large map: what lives where

    /// <summary>
    /// What is wrong with a sample world that another version has made: players' programs bring their own, and shops and monsters may
    /// differ. Null for this version's, and for other tables.
    /// </summary>
    public string? OtherVersion()
    {
        var world = Path.GetFullPath(Path.Combine(packaged, ".."));
        var stamp = Path.Combine(world, "made-by.txt");
        if (!File.Exists(stamp) || File.ReadAllText(stamp).Split(' ') is not ["sample", "content", var maker, ..]) return null;
        var own = typeof(TableFolder).Assembly.GetName().Version!.ToString(3);
        return maker == own ? null
            : $"The world in {world} was made by version {maker}, and this is {own}. To make it again: "
                + $"dotnet run --project tools/SampleContent -- {world}";
    }

    /// <summary>The rows of a table; none when it is missing.</summary>
    public TableRows Rows(string name)
    {
        var file = Path.Combine(packaged, "data", "db", name + ".json");
        return File.Exists(file) ? Db.Parse(name, File.ReadAllText(file)).Rows : default;
    }

    /// <summary>Every map that heroes can travel to, first the one where new heroes begin. Empty when there is no content.</summary>
    public Region[] ReadRegions()
    {
        var file = Path.Combine(packaged, "resources", Regions);
        if (!File.Exists(file))
        {
            Log.Warn($"[server] {file} is missing: nobody lives on the maps. VQ_PACKAGED names a folder with the game's tables.");
            return [];
        }
        try
        {
            return JsonSerializer.Deserialize<Book>(File.ReadAllBytes(file), JsonSerializerOptions.Web)?.Maps ?? [];
        }
        catch (JsonException e)
        {
            throw new InvalidDataException($"{file} can't be read: {e.Message}", e);
        }
    }

    /// <summary>What stands on a map; nothing when its files can't be read or lie on another machine.</summary>
    public Obstacles ReadObstacles(ushort map)
    {
        try
        {
            var file = Path.Combine(ContentFolder(), Content.MapPack(map));
            if (!File.Exists(file)) return new([]);
            var pack = ContentPack.Parse(File.ReadAllBytes(file));
            return pack.TryGet("walk.bin", out var offset, out var size) ? new(pack.Data.AsSpan(offset, size)) : new([]);
        }
        catch (Exception e) when (e is IOException or JsonException or FormatException or InvalidDataException)
        {
            Log.Warn($"[server] monsters will walk through everything on map {map}: {e.Message}");
            return new([]);
        }
    }

    // Clients learn it from the same file. A relative one begins beside the packaged folder.
    private string ContentFolder()
    {
        using var places = JsonDocument.Parse(File.ReadAllBytes(Path.Combine(packaged, "data", "net.json")));
        var content = places.RootElement.TryGetProperty("content", out var named) ? named.GetString() : null;
        return Path.GetFullPath(content ?? "content", Path.GetDirectoryName(Path.GetFullPath(packaged)) ?? ".");
    }

    /// <param name="X">X of the arrival point, in cm.</param>
    public sealed record Region(ushort Id, float X, float Z, Pack[] Mobs);

    /// <param name="Points">x and z of each monster, in cm.</param>
    public sealed record Pack(int Id, float[] Points);

    private sealed record Book(Region[] Maps);
}
