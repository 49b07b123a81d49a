using System.Numerics;

namespace VQ.SampleContent;

/// <summary>A small map: one round, level place between steep hills. Lengths in metres.</summary>
/// <param name="Middle">In cm, as <see cref="Places"/> has it.</param>
internal sealed record Glade(int Number, Vector2 Middle, float Radius, MapLighting Lighting, SkyPainting Sky, int Music)
{
    public const float Level = 6;

    private const float Woods = 46; // how far up the hills trees stand
    private const float Rim = 7; // how much of the hills the minimap shows

    public float X => Middle.X / 100;

    public float Z => Middle.Y / 100;

    /// <summary>How far the ground lies below its level; null for nowhere.</summary>
    public Func<float, float, float>? Hollow { get; init; }

    /// <summary>It is one of the towns on which clients lay snow.</summary>
    public bool Snowy { get; init; }

    /// <summary>Lays ways and yards, and fills lakes.</summary>
    public required Action<Glade, Land> Pave { get; init; }

    /// <summary>Places what people have built, around the middle.</summary>
    public required Action<Plot> Build { get; init; }

    /// <summary>What grows at its edge, given a chance from 0 to 1.</summary>
    public required Func<float, IPiece?> Tree { get; init; }

    public float Away(float x, float z) => Vector2.Distance(new(x, z), new(X, Z));

    public MapFolder Make()
    {
        var land = new Land { Inlay = new(X, Z) };
        land.Shape(Height);
        land.Cover((x, z) => (Away(x, z) - Radius) switch { > 16 => GroundKind.Forest, > 6 => GroundKind.Rock, _ => GroundKind.Grass });
        Pave(this, land);
        var stage = new Stage(land.Height, Lighting);
        Build(new(stage, X, Z));
        foreach (var (left, low, right, high, level) in land.Waters)
            stage.Place(new WaterSheet(right - left, high - low), (left + right) / 2, (low + high) / 2, level: level);
        Strew(stage, Radius + Woods, 5.5f, room: 2.2f, (x, z, luck) => Large(land, x, z, luck));
        Strew(stage, Radius + 4, 3.6f, room: 1.6f, (x, z, luck) => Small(land, x, z, luck));
        var sheet = new MapSheet(Number) { Sight = 150, MistFrom = 30, Mist = Sky.Mist, Music = Music };
        var folder = new Outdoors(sheet, land, stage, Lighting, Sky) { Shown = new(new(X, Z), Radius + Rim) }.Make();
        if (Snowy) WinterFiles.Add(folder, Number, stage, land.Inlay);
        return folder;
    }

    private static IPiece? Small(Land land, float x, float z, float luck)
    {
        if (land.KindAt(x, z) is not (GroundKind.Grass or GroundKind.Sand) || land.WaterDepth(x, z) > 0.3f) return null;
        if (land.WaterDepth(x, z) > -0.5f) return luck < 0.6f ? new Tufts(Leaf.Reed, (int)(luck * 6), 6, 1.5f, 1.4f) : null;
        return luck < 0.4f ? new Tufts(Leaf.Grass, (int)(luck * 8), 6, 0.85f, 1.6f)
            : luck < 0.45f ? new Tufts(Leaf.Bush, 1, 3, 1, 0.9f) : null;
    }

    private IPiece? Large(Land land, float x, float z, float luck)
    {
        var away = Away(x, z);
        if (away < Radius - 7 || away > Radius + Woods || land.WaterDepth(x, z) > -0.4f) return null;
        if (away > Radius + 6) return luck < 0.3f ? new PineTree((int)(luck * 12), Far: true) : null;
        return luck > 0.88f ? new Boulder((int)(luck * 99) % 5) : Tree(luck);
    }

    private void Strew(Stage stage, float reach, float spacing, float room, Func<float, float, float, IPiece?> piece)
    {
        stage.Build();
        Scatter.Over(stage, MathF.Max(4, X - reach), MathF.Max(4, Z - reach), X + reach, Z + reach, spacing, Number, piece, room);
    }

    private float Height(float x, float z)
    {
        var beyond = Away(x, z) - Radius - 3;
        if (beyond <= 0) return Level - (Hollow?.Invoke(x, z) ?? 0);
        var hills = Wash.SmoothStep(0, 9, beyond) * 10 + MathF.Min(beyond, 50) * 0.8f * Noise.Layers(x / 29, z / 29, Number);
        return Level + hills - (Hollow?.Invoke(x, z) ?? 0);
    }
}
