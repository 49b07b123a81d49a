using System.Numerics;

namespace VQ.LocalServer;

/// <summary>The maps that this server runs, and the ways between them.</summary>
public sealed class Atlas(Atlas.Map[] maps, Atlas.Portal[] portals)
{
    /// <param name="Start">Where one stands who comes by no portal, in cm.</param>
    public sealed record Map(ushort Number, bool Village, Vector2 Start);

    /// <param name="Key">Clients name the portal by it, not by its map.</param>
    /// <param name="At">Where it stands, in cm.</param>
    public sealed record Portal(uint Key, Map From, Vector2 At, Map To, Vector2 Arrival);

    public static readonly Atlas Sample = MakeSample();

    /// <summary>Where new characters begin.</summary>
    public Map First => maps[0];

    public Map? Find(uint number) => Array.Find(maps, m => m.Number == number);

    public Portal? FindPortal(uint key) => Array.Find(portals, p => p.Key == key);

    // The places and keys are those of the sample content.
    private static Atlas MakeSample()
    {
        Map town = new(17, Village: true, new(17_800, 35_400)), field = new(19, Village: false, new(30_000, 9_300));
        return new([town, field],
        [
            new(1032, town, new(10_350, 20_300), field, new(30_000, 9_300)),
            new(1036, field, new(30_000, 8_400), town, new(10_350, 21_000)),
        ]);
    }
}
