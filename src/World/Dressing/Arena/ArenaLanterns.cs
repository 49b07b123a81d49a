/*
 * Builds the arena's lamps and garlands from a few small shapes and gathers them by colour. Stand
 * and Garland append scaled and moved copies of the shapes to the batch of their colour, in the
 * map's own metres, and put nothing in the scene. Show then turns the batches into nodes, one mesh
 * and one material per colour, so it has to run after the last Stand and Garland. The vertices
 * carry a grey shade from SideLight, while the hue comes from the material.
 */
using System.Collections;

namespace VQ.World;

/// <summary>The arena's stone lanterns and garlands. All pieces of one colour end in one mesh.</summary>
internal sealed class ArenaLanterns(LoadedMap map)
{
    private const float BaseLampSize = 1.23f;
    private const int RopePieces = 12;

    private static readonly Color slate = new(0.13f, 0.19f, 0.23f), wood = new(0.36f, 0.26f, 0.15f);
    private static readonly Color amber = new(1, 0.72f, 0.27f), jade = new(0.34f, 1, 0.72f), ember = new(1, 0.32f, 0.16f);
    private static readonly Color gold = new(0.83f, 0.57f, 0.24f), lacquer = new(0.5f, 0.12f, 0.095f);

    /// <summary>
    /// Keeps the colours in order of first use. A new colour added while Show is paused would break
    /// its enumeration.
    /// </summary>
    private readonly OrderedDictionary<Color, MeshBuilder> batches = [];
    private readonly MeshBuilder cube = MeshBuilder.Cube(normal => SideLight(MathF.Atan2(normal.Z, normal.X)));
    private readonly MeshBuilder roof = Profile(4, eaves: true, [(0.93f, 0), (0.60f, 0.07f), (0.31f, 0.22f), (0.12f, 0.49f)]);
    private readonly MeshBuilder lamp = Profile(8, eaves: false,
        [(0.25f, 0), (0.41f, 0.12f), (0.44f, 0.42f), (0.39f, 0.67f), (0.25f, 0.77f)]);
    private readonly MeshBuilder finial = Profile(6, eaves: false, [(0.025f, 0), (0.16f, 0.17f), (0.035f, 0.40f)]);
    private readonly MeshBuilder post = Profile(8, eaves: false,
        [(0.55f, 0), (0.56f, 0.14f), (0.32f, 0.30f), (0.19f, 0.48f), (0.16f, 1.62f), (0.32f, 1.84f), (0.48f, 1.92f)]);

    public void Stand(Vector2 place, ArenaRegion region)
    {
        // The parts stack from the foot up: the post ends at 1.92, the wooden plate reaches 2.04,
        // the lamp 2.81, and the roof starts at 2.83. The finial at 3.29 sinks slightly into the
        // roof's top at 3.32. All heights scale with w, so a change to one part shifts its fit
        // with the next.
        var foot = map.Ground(place);
        var w = region == ArenaRegion.Neutral ? 1 : BaseLampSize;
        Block(post, slate, foot, 0, w, w);
        Block(cube, wood, foot, 1.98f * w, 0.87f * w, 0.12f * w);
        Block(lamp, LightOf(region), foot, 2.04f * w, w, w);
        for (var band = 0; band < 3; band++) Block(cube, gold, foot, (2.10f + 0.31f * band) * w, 0.64f * w, 0.028f * w);
        Block(roof, wood, foot, 2.83f * w, w, w);
        Block(finial, gold, foot, 3.29f * w, w, w);
        // The roof's corners lie 0.93 * cos 45° = 0.66 out along x and z, so pieces at 0.61 hang
        // just inside them.
        foreach (var x in ShapeBatch.BothSides)
            foreach (var z in ShapeBatch.BothSides)
            {
                var corner = foot + new Vector3(x, 0, z) * (0.61f * w);
                Block(cube, gold, corner, 2.87f * w, 0.08f, 0.20f * w);
                Block(cube, lacquer, corner, 2.65f * w, 0.075f, 0.28f * w);
            }
    }

    /// <summary>A rope with five lanterns, between poles that stand beside two lamps.</summary>
    public void Garland(Vector2 firstLamp, Vector2 secondLamp, ArenaRegion region)
    {
        var start = Pole(firstLamp);
        var end = Pole(secondLamp);
        var from = start;
        for (var piece = 1; piece <= RopePieces; piece++)
        {
            var t = (float)piece / RopePieces;
            // The sag is a parabola that is zero at both poles and deepest halfway, 2.8 * 0.5 *
            // 0.5 = 0.7 m.
            var to = Vector3.Lerp(start, end, t) - new Vector3(0, 2.8f * t * (1 - t), 0);
            Rope(from, to);
            from = to;
            // Lanterns hang at pieces 2, 4, 6, 8 and 10; piece 12 ends at the pole.
            if (piece % 2 == 1 || piece == RopePieces) continue;
            Block(lamp, LightOf(region), to, -0.61f, 0.65f, 0.72f);
            Block(cube, gold, to, -0.70f, 0.05f, 0.24f);
        }
    }

    /// <summary>
    /// Yields before each mesh to spread the work. The root must stand at the origin, because the
    /// vertices are already map positions and Show looks up buildings by them.
    /// </summary>
    public IEnumerator Show(Node root)
    {
        foreach (var (color, builder) in batches)
        {
            yield return null;
            var material = map.NewMaterial(MapLoader.ShaderWorld);
            material?.Color = color;
            map.Show(root, "Lantern mesh", builder, material);
        }
    }

    private static Color LightOf(ArenaRegion region) => region switch
    {
        ArenaRegion.FirstBase => jade,
        ArenaRegion.SecondBase => ember,
        _ => amber,
    };

    /// <returns>Where the rope is tied.</returns>
    private Vector3 Pole(Vector2 lampPlace)
    {
        // The pole takes the ground height of its lamp, not of its own place. It is 6.2 m high and
        // the rope is tied 0.15 m below its top.
        var foot = map.Ground(lampPlace) - new Vector3(1.1f, 0, 1.1f);
        Block(cube, wood, foot, 3.1f, 0.17f, 6.2f);
        Block(finial, gold, foot, 6.2f, 1, 1);
        return foot + new Vector3(0, 6.05f, 0);
    }

    private void Rope(Vector3 from, Vector3 to)
    {
        var way = to - from;
        // Turns the cube's y axis towards the next point, around the axis perpendicular to both.
        // The two points must differ and not lie straight above each other, or that axis has no
        // direction.
        var tilt = Matrix4x4.CreateFromAxisAngle(Vector3.Cross(Vector3.UnitY, way).Unit(), MathF.Acos(way.Unit().Y));
        BatchOf(wood).Add(cube, Matrix4x4.CreateScale(0.055f, way.Length(), 0.055f) * tilt * Matrix4x4.CreateTranslation((from + to) / 2));
    }

    /// <summary>
    /// Scales around the shape's origin, which is the bottom of a profile but the middle of the
    /// cube, so y means the foot of one and the centre of the other.
    /// </summary>
    private void Block(MeshBuilder shape, Color color, Vector3 foot, float y, float width, float height) =>
        BatchOf(color).Add(shape, Matrix4x4.CreateScale(width, height, width) * Matrix4x4.CreateTranslation(foot + new Vector3(0, y, 0)));

    private MeshBuilder BatchOf(Color color) => batches.TryGetValue(color, out var batch) ? batch : batches[color] = new MeshBuilder();

    private static Color SideLight(float angle) => Color.White.Shaded(0.76f + 0.22f * MathF.Cos(angle - 0.65f));

    /// <summary>A shape turned around the y axis from rings, the lowest first, and closed on top.</summary>
    /// <param name="eaves">Notches each side and turns the lowest corners up.</param>
    private static MeshBuilder Profile(int sides, bool eaves, ReadOnlySpan<(float Radius, float Height)> rings)
    {
        var builder = new MeshBuilder();
        var count = eaves ? sides * 2 : sides;
        for (var ring = 0; ring < rings.Length; ring++)
            for (var i = 0; i < count; i++)
            {
                // Starting at 45 degrees puts the corners of a four-sided roof on the diagonals
                // and its sides along x and z.
                var angle = i * MathF.Tau / count + MathF.PI / 4;
                var radius = rings[ring].Radius * (eaves && i % 2 == 1 ? 0.7f : 1);
                var lift = eaves && ring == 0 && i % 2 == 0 ? 0.18f : 0;
                builder.Add(new Vector3(MathF.Cos(angle) * radius, rings[ring].Height + lift, MathF.Sin(angle) * radius), SideLight(angle));
                if (ring == 0) continue;
                var own = count * ring;
                var below = own - count;
                var next = (i + 1) % count;
                // May name a vertex of this ring that the loop adds one step later, so all
                // vertices of a ring must be added in order.
                builder.Face(below + i, own + i, below + next);
                builder.Face(below + next, own + i, own + next);
            }
        var top = builder.VertexCount - count;
        for (var i = 1; i < count - 1; i++) builder.Face(top, top + i + 1, top + i);
        return builder;
    }
}
