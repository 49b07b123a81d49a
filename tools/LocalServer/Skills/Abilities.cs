namespace VQ.LocalServer;

/// <summary>What a character has trained, as the book keeps it.</summary>
public sealed class Abilities
{
    /// <summary>Every character can greet, walk, rest, duel, trade and join others from the start.</summary>
    private static readonly int[] innate = [301, 302, 303, 306, 311, 312, 313, 401, 402, 403, 404, 405, 412, 414, 415];

    public Dictionary<int, int> Levels { get; init; } = innate.ToDictionary(id => id, _ => 1);

    /// <summary>The places of each on the quick bar, as the client packs them.</summary>
    public Dictionary<int, ushort> Quick { get; init; } = [];

    /// <summary>Experience that pays for training abilities; fights and levels bring it.</summary>
    public uint Exp { get; set; }

    /// <summary>Points freed by lowering abilities; they are spent before experience.</summary>
    public uint FreedPoints { get; set; }

    public static Abilities Of(Character character) => character.Sections.Of<Abilities>();

    public int Level(int id) => Levels.GetValueOrDefault(id);

    public void Set(int id, int level)
    {
        Levels[id] = level;
        if (level == 0) Quick.Remove(id);
    }
}
