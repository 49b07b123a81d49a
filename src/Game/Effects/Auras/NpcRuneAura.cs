/*
 * Draws auras from one mesh and one material that they share, with the colour and time of each in
 * its own PropertyBlock. Attach finds or adds the component and sets its colour; OnCreated makes
 * the shared parts if they are missing and gives them to a renderer. The mesh is a pile of flat
 * strips in one place, whose vertices carry their kind and strip number for the shader to tell
 * them apart.
 */
namespace VQ.Game.Effects;

/// <summary>
/// The values index Colors, so both must keep the same order.
/// </summary>
public enum RuneHue { Violet, Azure, Glacier, Jade, Amber, Crimson }

/// <summary>
/// A rune seal under an NPC's feet, with ribbons, shafts of light and embers above it. Its shader shapes and moves them.
/// </summary>
public sealed class NpcRuneAura : Component
{
    private const float Side = 4.5f, AboveGround = 0.045f;      // metres

    /// <summary>By <see cref="RuneHue"/>.</summary>
    public static readonly Color[] Colors =
    [
        Color.Bytes(190, 77, 255), Color.Bytes(55, 103, 255), Color.Bytes(42, 232, 255),
        Color.Bytes(48, 240, 111), Color.Bytes(255, 175, 39), Color.Bytes(255, 53, 82),
    ];

    // In the order in which the shader numbers them: seal, ribbons, shafts, embers.
    private static readonly (int Strips, int Slices)[] kinds = [(1, 1), (3, 88), (14, 1), (84, 1)];

    private static Material? material;
    private static Mesh? geometry;

    private readonly PropertyBlock properties = new();

    public RuneHue Hue { get; private set; }

    /// <summary>Adds an aura. If there is already one, only its colour changes.</summary>
    public static NpcRuneAura Attach(Node feet, RuneHue color)
    {
        var present = new List<NpcRuneAura>();
        feet.All(present);
        var aura = present.FirstOrDefault() ?? new Node("Rune aura", feet).Add<NpcRuneAura>();
        aura.SetColor(color);
        return aura;
    }

    public void SetColor(RuneHue hue)
    {
        Hue = hue;
        properties.Set("_Tint", Colors[(int)hue]);
    }

    /// <summary>Stops the animation at a certain time.</summary>
    public void Sample(float seconds) => properties.Set("_SampleTime", seconds);

    protected override void OnCreated()
    {
        // Holds for null and for a destroyed material alike.
        if (material is not { Alive: true }) material = MakeMaterial();
        if (material == null)
        {
            Log.Error($"Missing NPC aura resources: {Describe()}");
            // The component stays, without a renderer, and the next aura tries the resources
            // again.
            return;
        }
        if (geometry is not { Alive: true }) geometry = MakeGeometry();
        var surface = Node.Add<MeshRenderer>();
        surface.Mesh = geometry;
        surface.Material = material;
        surface.OwnValues = properties;
        // Writes the tint for the present Hue, which is Violet until SetColor is called.
        SetColor(Hue);
    }

    private static Material? MakeMaterial()
    {
        if (Shader.Find("SkillVisuals/NpcRuneAura") is not { } shader) return null;
        if (Resources.Texture("SkillVisuals/NpcRuneSeal") is not { } seal) return null;
        var made = new Material(shader, "NPC rune aura") { MainTexture = seal };
        made.Set("_SoftRibbon", 1);
        return made;
    }

    private static Mesh MakeGeometry()
    {
        var builder = new MeshBuilder();
        var parts = new List<Vector2>();
        for (var kind = 0; kind < kinds.Length; kind++)
            for (var seed = 0; seed < kinds[kind].Strips; seed++)
            {
                // Adds 2 * (slices + 1) vertices, 178 for a ribbon. The loop after it fills parts
                // up to the same count, so that UV1 has one entry for each vertex.
                AddStrip(builder, kinds[kind].Slices);
                while (parts.Count < builder.VertexCount) parts.Add(new Vector2(kind, seed));
            }
        var mesh = builder.ToMesh("Rune seal, orbiting ribbons, light shafts and embers");
        mesh.SetUv1([.. parts]);
        // The vertices lie flat just above the ground, but the shader draws higher, so bounds
        // taken from them would be too low.
        mesh.Bounds = new Bounds(new Vector3(0, 1.45f, 0), new Vector3(2.8f, 2.1f, 2.8f));
        mesh.Release();
        return mesh;
    }

    private static void AddStrip(MeshBuilder builder, int slices)
    {
        for (var column = 0; column <= slices; column++)
        {
            // Runs from 0 to 1, so x goes from -2.25 to 2.25. The slices must be at least 1.
            var along = (float)column / slices;
            var first = builder.VertexCount;
            for (var across = 0; across < 2; across++)
                builder.Add(new Vector3((along - 0.5f) * Side, AboveGround, (across - 0.5f) * Side),
                    Color.White, new Vector2(along, across));
            // The first column has none before it to join. Later, first - 2 and first - 1 are the
            // previous pair: with first = 2 the faces are 0, 1, 2 and 2, 1, 3.
            if (column == 0) continue;
            builder.Face(first - 2, first - 1, first);
            builder.Face(first, first - 1, first + 1);
        }
    }
}
