namespace VQ.Game.Effects;

/// <summary>
/// The mist of the elements around a player who wears the whole set. All wearers share one mesh, so their mists move in step.
/// </summary>
public sealed class DevaSetAura : Component
{
    /// <summary>The lasting effect that shows it.</summary>
    public const string Effect = "equip_deva_elements";

    private const double Loop = 4;      // seconds

    private static Shared? shared;

    /// <exception cref="InvalidDataException">The clip or its shader is missing or damaged. The next call tries again.</exception>
    public static DevaSetAura Attach(Node parent)
    {
        if (shared is not { Mesh.Alive: true }) shared = Load();
        var renderer = new Node("Deva elements", parent).Add<MeshRenderer>();
        renderer.Mesh = shared.Mesh;
        renderer.Material = shared.Material;
        Sample(Clock.Time);
        return renderer.Node.Add<DevaSetAura>();
    }

    public static void Sample(double seconds) => shared?.Show(seconds % Loop / Loop);

    protected override void OnFrame() => Sample(Clock.Time);

    private static Shared Load() =>
        Resources.Bytes("SkillVisuals/DevaElements", ".bytes") is { } file && Shader.Find("SkillVisuals/ElementalMist") is { } shader
            ? new Shared(new DevaClip(file), shader)
            : throw new InvalidDataException("Missing Deva aura resources");

    private sealed class Shared
    {
        private readonly DevaClip clip;
        private int lastFrame;

        public Shared(DevaClip clip, Shader shader)
        {
            this.clip = clip;
            Material = new Material(shader, "Deva elements");
            clip.Write(lastFrame, Mesh);
            Mesh.SetIndices(clip.Indices);
        }

        public Mesh Mesh { get; } = new("Deva elements") { Bounds = new Bounds(Vector3.UnitY, new Vector3(2)) };

        public Material Material { get; }

        public void Show(double phase)
        {
            var frame = Math.Clamp((int)(phase * clip.FrameCount), 0, clip.FrameCount - 1);
            if (frame != lastFrame) clip.Write(frame, Mesh);
            lastFrame = frame;
        }
    }
}
