using VQ.Engine;

namespace VQ.Data;

/// <summary>The world's maps with the monsters that live on them, and how dangerous each of those is for a hero.</summary>
public sealed class TravelAtlas
{
    private const string Resource = "TravelAtlas";

    private static TravelAtlas? data;

    private readonly Dictionary<int, Monster> byKind = [];

    /// <summary>A text that can't be read gives an empty atlas.</summary>
    public TravelAtlas(string? json)
    {
        var root = Parse(json);
        Maps = [.. Each(root, "maps").Select(ReadRegion)];
        foreach (var monster in Each(root, "monsters").Select(ReadMonster)) byKind[monster.Id] = monster;
    }

    public enum Threat { Easy, Even, Hard, Special, Unknown }

    public static TravelAtlas Data => data ??= new(Resources.Text(Resource));

    /// <summary>In the order in which they are shown.</summary>
    public IReadOnlyList<Region> Maps { get; }

    public Monster? Find(int kind) => byKind.GetValueOrDefault(kind);

    /// <summary>How many hits kill a target; the largest number when none can. A shield absorbs half of each hit while it lasts.</summary>
    public static long Hits(double raw, int attackerLevel, int defence, long life, long shield)
    {
        if (life < 1) return 0;
        if (raw <= 0) return long.MaxValue;
        var keep = 1 - Math.Min(0.9, (defence * 2.0 + 50) / (attackerLevel * 30.0 + 150));
        var half = (long)(raw * 0.5);
        if (half == 0 || shield <= 0) return Count(life, Damage(raw));

        var (hits, rest) = Math.DivRem(shield, half);
        var shielded = Damage(raw - half);
        if (Count(life, shielded) <= hits) return Count(life, shielded);
        life -= shielded * hits;
        if (rest != 0)
        {
            life -= Damage(raw - rest);
            hits++;
        }
        return hits + Count(life, Damage(raw));

        long Damage(double attack) => Math.Max(1, (long)(keep * attack));

        static long Count(long life, long damage) => life < 1 ? 0 : (life - 1) / damage + 1;
    }

    /// <param name="attack">Number of blows that the hero needs to kill the monster.</param>
    /// <param name="endure">Number of blows that the monster needs to kill the hero.</param>
    public static Threat Compare(Monster m, int level, int min, int max, int def, long hp, long shield, out long attack, out long endure)
    {
        attack = endure = 0;
        if (m.Special || m.Max == 0) return Threat.Special;
        if (level <= 0 || hp <= 0 || m.Hp <= 0 || m.Level <= 0) return Threat.Unknown;
        attack = Hits((min + (double)max) / 2, level, m.Defence, m.Hp, m.Shield);
        endure = Hits((m.Min + (double)m.Max) / 2, m.Level, def, hp, shield);
        if (attack > 10 || endure * 0.5 <= attack) return Threat.Hard;
        return attack > 3 ? Threat.Even : Threat.Easy;
    }

    private static object? Parse(string? json)
    {
        try
        {
            return MiniJson.Parse(json ?? "");
        }
        catch (FormatException e)
        {
            Log.Warn($"[VQ] the resource {Resource} can't be read, so the travel map stays empty: {e.Message}");
            return null;
        }
    }

    private static List<object?> Each(object? owner, string key) => MiniJson.Arr(MiniJson.Get(owner, key)) ?? [];

    private static int Int(object? owner, string key) => MiniJson.Int(MiniJson.Get(owner, key), 0);

    private static bool Bool(object? owner, string key) => MiniJson.Bool(MiniJson.Get(owner, key), false);

    private static Region ReadRegion(object? o) => new(Int(o, "id"), Int(o, "x"), Int(o, "z"), Int(o, "portal"), Int(o, "tile"),
        Bool(o, "walk"),
        [.. Each(o, "mobs").Select(group => new Group(Int(group, "id"), MiniJson.Ints(MiniJson.Get(group, "points"))))]);

    private static Monster ReadMonster(object? o) => new(Int(o, "id"), MiniJson.Str(MiniJson.Get(o, "name"), null) ?? "", Int(o, "level"),
        Int(o, "hp"), Int(o, "shield"), Int(o, "min"), Int(o, "max"), Int(o, "defence"), Bool(o, "special"));

    /// <param name="Id">The map's number.</param>
    /// <param name="X">Point of arrival in cm, as is Z; 0 for none.</param>
    /// <param name="Portal">The portal that every player may use to get there; 0 for none.</param>
    /// <param name="Tile">Its cell in the shared picture, for maps without a separate picture; below 0 for none.</param>
    /// <param name="Walk">Whether the map's picture shows only the walkable area.</param>
    public sealed record Region(int Id, int X, int Z, int Portal, int Tile, bool Walk, Group[] Mobs);

    /// <param name="Points">Where monsters of this kind live: x and z in turn, in cm.</param>
    public sealed record Group(int Id, int[] Points);

    /// <param name="Special">Whether the outcome of a fight can't be estimated from these values.</param>
    public sealed record Monster(int Id, string Name, int Level, int Hp, int Shield, int Min, int Max, int Defence, bool Special);
}
