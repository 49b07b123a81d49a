using VQ.World;

namespace VQ.Game.Sync;

/// <summary>Draws a ring around the area that a skill will strike, following the terrain.</summary>
internal sealed class SkillAreaRing(GroundRing ring) : IDisposable
{
    private const int Points = 64;
    private const float Width = 7.5f, Lift = 8;         // cm

    private static readonly Color jade = new(0.25f, 1, 0.78f);

    private readonly Vector3[] edge = new Vector3[Points * 2];

    /// <summary>Null when there is nothing to draw it with.</summary>
    public static SkillAreaRing? Create(Node parent)
    {
        if (GroundRing.Create(parent, "Touch skill area") is not { } ring) return null;
        ring.Material.Color = jade;
        return new(ring);
    }

    /// <param name="middle">Centre of the area on the map, in cm. The radius is in cm, too.</param>
    public void Show(WalkGrid grid, Vector3 middle, float radius)
    {
        for (var i = 0; i < Points; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / Points);
            var way = new Vector3(cos, 0, sin);
            for (var side = 0; side < 2; side++)
            {
                var place = middle + way * (radius + (side - 0.5f) * Width);
                edge[2 * i + side] = Cm.ToScene(place with { Y = grid.HeightAt(place.X, place.Z) + Lift });
            }
        }
        ring.Shape(edge);
        ring.Node.Active = true;
    }

    public void Hide() => ring.Node.Active = false;

    public void Dispose() => ring.Dispose();
}
