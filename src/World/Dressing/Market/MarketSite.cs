using System.Runtime.InteropServices;

namespace VQ.World;

/// <summary>Takes what has been built in its batch onto the map: one mesh for each feature, under one parent.</summary>
/// <param name="body">Shows the colours of vertices; the material of every plain feature.</param>
internal sealed class MarketSite(LoadedMap map, Node parent, Material? body)
{
    private const float BoundsMargin = 0.5f;    // metres
    private const float FollowsGround = 0.35f;  // metres of a figure, from its feet up

    public LoadedMap Map => map;

    public ShapeBatch Batch { get; } = new();

    /// <summary>The bulbs of the strands on the figures.</summary>
    public List<Vector3> FigureBulbs { get; } = [];

    /// <summary>Shows the batch in plain colours, and empties it.</summary>
    public MeshRenderer Upload(string name) => Upload(name, body);

    public MeshRenderer Upload(string name, Material? material)
    {
        var renderer = map.Show(parent, name, Batch, material, BoundsMargin);
        Batch.Clear();
        return renderer;
    }

    /// <summary>Glows that face the camera. Without a tint they take the six colours in turn.</summary>
    public void UploadBulbs(string name, IReadOnlyList<Vector3> places, float radius, Color? tint = null)
    {
        for (var i = 0; i < places.Count; i++) Batch.AddDot(places[i], tint ?? MarketColors.Bulb(i));
        var material = map.NewMaterial("RererFestival/FestoonBulb");
        material?.Set("_Radius", radius);
        Upload(name, material);
    }

    /// <summary>Builds a figure in its own frame, standing on y = 0 and facing -z, and moves it to its place. Its shading stays.</summary>
    /// <param name="yaw">Degrees.</param>
    public void PlaceFigure(Vector2 spot, float yaw, float scale, Action build)
    {
        var first = Batch.VertexCount;
        var firstBulb = FigureBulbs.Count;
        build();
        var foot = map.Ground(spot);
        var place = Standing(foot, yaw, scale);
        foreach (ref var vertex in Batch.Positions[first..])
        {
            var height = vertex.Y * scale;
            vertex = Vector3.Transform(vertex, place);
            if (height < FollowsGround) vertex.Y += (map.Ground(vertex.X, vertex.Z).Y - foot.Y) * Math.Min(1, 1 - height / FollowsGround);
        }
        var box = Bounds.Around(Batch.Positions[first..]);
        map.Obstacles.Add(foot, MathF.Max(box.Extents.X, box.Extents.Z), MathF.Min(box.Extents.X, box.Extents.Z), box.Max.Y - foot.Y);
        foreach (ref var bulb in CollectionsMarshal.AsSpan(FigureBulbs)[firstBulb..]) bulb = Vector3.Transform(bulb, place);
    }

    /// <summary>Places one figure as a separate mesh, and passes its position and rotation to the timber's shader.</summary>
    public void FinishTimber(string label, Material? timber, Vector2 spot, float yaw, float scale, bool lit, Action build)
    {
        PlaceFigure(spot, yaw, scale, build);
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(yaw));
        var placement = new PropertyBlock();
        placement.Set("_MarketOrigin", new Vector4(map.Ground(spot), 0));
        placement.Set("_MarketAxes", new Vector4(cos, sin, 1 / scale, lit ? 1 : 0));
        Upload(label, timber).OwnValues = placement;
    }

    /// <summary>From a figure's own frame to the map.</summary>
    public static Matrix4x4 Standing(Vector3 foot, float yaw, float scale) =>
        Matrix4x4.CreateScale(scale) * Matrix4x4.CreateRotationY(float.DegreesToRadians(yaw)) * Matrix4x4.CreateTranslation(foot);
}
