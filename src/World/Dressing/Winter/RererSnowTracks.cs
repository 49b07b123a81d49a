/*
 * Keeps a ring of footprint quads in one mesh that Init builds once, with nothing drawn. Each late
 * update passes the hero's position to Follow, which measures the way since the last step and lets
 * Print overwrite one slot of the shared points array. Init must run before the first print, as it
 * sets the map and the mesh.
 */
namespace VQ.World;

/// <summary>The hero's latest footprints on the snowy plaza. The newest takes the place of the oldest; none fades.</summary>
public sealed class RererSnowTracks : Component
{
    public const int Slots = 48;

    /// <summary>
    /// Squared lengths are compared: 0.38 is a step of about 0.62 m, 9 a jump of 3 m.
    /// </summary>
    private const float StepSquared = 0.38f, JumpSquared = 9;       // square metres
    private const float Straddle = 0.12f, HalfWidth = 0.108f, HalfLength = 0.18f, AboveGround = 0.025f;

    private static readonly Vector2[] corners = [new(-1, -1), new(1, -1), new(1, 1), new(-1, 1)];

    private readonly Vector3[] points = new Vector3[Slots * 4];
    private LoadedMap map = null!;
    private Mesh mesh = null!;
    private Vector3? last;

    /// <summary>Prints made so far.</summary>
    public int Steps { get; private set; }

    public void Init(LoadedMap owner)
    {
        map = owner;
        var builder = new MeshBuilder();
        for (var first = 0; first < points.Length; first += 4)
        {
            // The corner serves as texture coordinate; positions stay at zero until Print fills
            // the slot.
            foreach (var corner in corners) builder.Add(default, Color.White, corner);
            builder.Face(first, first + 2, first + 1);
            builder.Face(first, first + 3, first + 2);
        }
        mesh = map.Own(builder.ToMesh("Rerer fresh footprints"));
        mesh.DrawFirst(0);
        var renderer = Node.Add<MeshRenderer>();
        renderer.Mesh = mesh;
        renderer.Material = map.NewMaterial("RererFestival/Footprint");
    }

    /// <summary>Tells where the hero stands now, in metres. Small moves add up to a step.</summary>
    internal void Follow(Vector3 place)
    {
        // On the first call last becomes place, so the way is zero and nothing is printed. Height
        // doesn't count.
        var way = (place - (last ??= place)) with { Y = 0 };
        if (way.LengthSquared() < StepSquared) return;
        // Moves on even when no print follows, so that after a jump or off the plaza the next step
        // is measured from here.
        last = place;
        var onPlaza = place.X is >= 26 and <= 142 && place.Z is >= 30 and <= 164;
        if (onPlaza && way.LengthSquared() <= JumpSquared) Print(place, way.Unit());
    }

    protected override void OnLate()
    {
        if (WorldScene.I is { Hero: { } hero } scene && scene.Map == map) Follow(hero.PositionCm / 100);
    }

    private void Print(Vector3 place, Vector3 forward)
    {
        var side = new Vector3(forward.Z, 0, -forward.X);
        // Print 48 lands in slot 0 again. Slots must stay even, or two prints on the same side
        // would follow each other at the wrap.
        var slot = Steps++ % Slots;
        var centre = place + side * (slot % 2 == 0 ? Straddle : -Straddle);
        for (var i = 0; i < corners.Length; i++)
        {
            var corner = centre + side * (HalfWidth * corners[i].X) + forward * (HalfLength * corners[i].Y);
            // Each corner takes its own ground height, so the print follows a slope.
            points[slot * 4 + i] = map.Ground(corner.X, corner.Z) + new Vector3(0, AboveGround, 0);
        }
        mesh.Bounds = new Bounds(new Vector3(85, points[slot * 4].Y, 98), new Vector3(62.5f, 20, 72.5f));
        mesh.SetPositions(points);
        // Six indices a print: 3 steps draw 18, and from 48 steps on it stays at 288.
        mesh.DrawFirst(Math.Min(Steps, Slots) * 6);
    }
}
