/*
 * Builds one castle gate from its table row and the session's state: a scene node with its model,
 * a NetActor record, and blocked cells on the walk grid. The constructor starts with estimated
 * heights; when the model reports Ready, Measure replaces them with measured ones. Destroy frees
 * the cells and removes the node.
 */
using VQ.Actors;
using VQ.Net;
using VQ.World;

namespace VQ.Game.Sync;

/// <summary>One gate of the castle: its model, its record for picking and striking, and the cells that it blocks.</summary>
public sealed class GateView
{
    private const float UsualHeight = 5.5f, LabelGap = 0.2f; // metres
    private const float LeastRadius = 35, MapSide = 51_200; // cm

    private readonly WalkGrid? grid;

    internal GateView(SiegeWarSession.Gate gate, CastleGateRow row, Node parent, WalkGrid? grid)
    {
        this.grid = grid;
        Row = row;
        Level = gate.Level;
        Actor = new Node($"Castle gate {gate.Index}", parent).Add<MapObjectActor>();
        Net = new NetActor
        {
            Id = gate.Index,
            Kind = WorldObjectKind.MapObject,
            Actor = Actor,
            Name = row.Name,
            Life = gate.Life,
            MaxLife = row.Life(gate.Level),
            Shield = gate.Shield,
            Angle = row.Angle,
            RadiusCm = Math.Max(row.Radius, LeastRadius),
            HeightCm = UsualHeight * 100,
        };
        MoveTo(new(row.X, 0, row.Z));
        Actor.AngleDeg = row.Angle;
        Actor.DisplayName = row.Name;
        Actor.LabelHeightM = UsualHeight * row.Scale;
        Actor.ShowLabel = row.Name != "";
        // Subscribed before Load starts, so that a model which is ready at once is measured too.
        Actor.Ready += _ => Measure();
        ActorSystem.Run(Actor.Load("siege", row.DataName, row.Scale));
        Block(true);
    }

    public CastleGateRow Row { get; }
    public MapObjectActor Actor { get; }
    public NetActor Net { get; }
    public int Level { get; }
    public long MaxShield => Row.Shield(Level);

    /// <summary>The grid on which the gate blocks cells; null once the gate is gone.</summary>
    public WalkGrid? BlockedGrid { get; private set; }

    internal void MoveTo(Vector3 cm)
    {
        // The record keeps the position as given; only the model is put on the ground, at height 0
        // without a grid. The blocked cells come from the row and don't follow.
        Net.Pos = cm;
        Actor.PositionCm = cm with { Y = grid?.HeightAt(cm.X, cm.Z) ?? 0 };
    }

    internal void Destroy()
    {
        // Comes before the Alive check, so that the cells are freed even when the actor has
        // already gone.
        Block(false);
        if (!Actor.Alive) return;
        Actor.ShowLabel = false;
        Actor.Node.Destroy();
    }

    private void Measure()
    {
        var parts = new List<Renderer>();
        Actor.Node.All(parts);
        if (Actor.Failed || parts.Count == 0) return;
        // With the top at 12.3 and the root at 10, the height is 2.3 m: 230 cm in the record, the
        // label at 2.5 m. Flat models count as 1 m.
        var height = Math.Max(1, parts.Max(part => part.Bounds.Max.Y) - Actor.Root.WorldPosition.Y);
        Net.HeightCm = height * 100;
        Actor.LabelHeightM = height + LabelGap;
    }

    private void Block(bool on)
    {
        BlockedGrid = on ? grid : null;
        foreach (var (x, z) in Row.Blocked())
            if (x is > 0 and < MapSide && z is > 0 and < MapSide) grid?.SetDynamicBlock(grid.CellX(x), grid.CellZ(z), on);
    }
}
