using System.Numerics;

namespace VQ.LocalServer;

/// <summary>The maps that this server runs, with their people and monsters, and the portals between them.</summary>
public sealed class Atlas(Atlas.Map[] maps, Atlas.Portal[] portals)
{
    /// <param name="Start">Where a hero arrives who comes by no portal, in cm.</param>
    public sealed record Map(ushort Number, bool Village, Vector2 Start)
    {
        private readonly Lazy<Obstacles> obstacles = new(() => new([]));

        public Func<Obstacles> ReadObstacles { init => obstacles = new(value); }

        /// <summary>Read when the first hero comes.</summary>
        public Obstacles Obstacles => obstacles.Value;

        public Person[] People { get; init; } = [];
        public MonsterSpawn[] MonsterSpawns { get; init; } = [];
    }

    /// <summary>A non-player character. Clients place it on the map by themselves.</summary>
    /// <param name="Unique">Unique index by which clients refer to the NPC.</param>
    public sealed record Person(int Unique, int Kind, Vector2 At, Job Job = default);

    /// <summary>Where one monster lives, in cm.</summary>
    public sealed record MonsterSpawn(int Monster, Vector2 At);

    /// <param name="Key">Clients refer to the portal by this key, not by its map.</param>
    /// <param name="At">Where it stands, in cm.</param>
    public sealed record Portal(uint Key, Map From, Vector2 At, Map To, Vector2 Arrival);

    /// <summary>Where new characters begin.</summary>
    public Map First => maps[0];

    public Map? Find(uint number) => Array.Find(maps, m => m.Number == number);

    /// <summary>Whether a portal leads out of the map.</summary>
    public bool HasWayOut(Map map) => Array.Exists(portals, p => p.From == map);

    public Portal? FindPortal(uint key) => Array.Find(portals, p => p.Key == key);
}
