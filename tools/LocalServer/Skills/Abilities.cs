namespace VQ.LocalServer;

/// <summary>What a character has trained, as the book keeps it.</summary>
public sealed class Abilities
{
    /// <summary>Everybody can greet, walk, rest, duel, trade and join others from his first day.</summary>
    private static readonly int[] innate = [301, 302, 303, 306, 311, 312, 313, 401, 402, 403, 404, 405, 412, 414, 415];

    public Dictionary<int, int> Levels { get; init; } = innate.ToDictionary(id => id, _ => 1);

    /// <summary>The places of each on the quick bar, as the client packs them.</summary>
    public Dictionary<int, ushort> Quick { get; init; } = [];

    /// <summary>What he trains with; fights and levels bring it.</summary>
    public uint Exp { get; set; }

    /// <summary>What lowering abilities has freed; it pays before experience.</summary>
    public uint FreedPoints { get; set; }

    public static Abilities Of(Character character) => character.Sections.Of<Abilities>();

    public int Level(int id) => Levels.GetValueOrDefault(id);

    public void Set(int id, int level)
    {
        Levels[id] = level;
        if (level == 0) Quick.Remove(id);
    }
}
