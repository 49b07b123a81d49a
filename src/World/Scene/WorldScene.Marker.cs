/*
 * Marks a destination with a flat ring that is built on the first ShowMarker and then reused. A
 * coroutine loads the model meanwhile and hides the ring only when the model can be seen, so
 * either one is carried by the same node.
 */
using System.Collections;
using VQ.Actors;

namespace VQ.World;

// Shows on the ground where the hero is going: a ring, or the game's own model once it has come.
public sealed partial class WorldScene
{
    private const int MarkerSides = 20;
    private const float MarkerInner = 0.22f, MarkerOuter = 0.34f, MarkerLift = 0.06f;       // metres

    private const string MarkerPackage = "chars/skillfx/movepoint.vqcm";

    private Node? marker;
    private Mesh? markerMesh;
    private Material? markerMat;

    public bool MarkerModelLoaded { get; private set; }

    public void TestMarker(Vector3 cm) => ShowMarker(cm);

    public void ShowMarker(Vector3 cm)
    {
        // A failed attempt leaves marker null, so the next call tries again.
        if (marker == null && !MakeMarker()) return;
        if (Grid != null) cm.Y = Grid.HeightAt(cm.X, cm.Z);
        // Tilted to the slope under the ring's 34 cm radius, and lifted so that the ground does
        // not cover it. Without a grid it lies level at the given height.
        marker!.Place(Cm.ToScene(cm) + new Vector3(0, MarkerLift, 0), Grid?.TiltAt(cm.X, cm.Z, MarkerOuter * 100) ?? Quaternion.Identity);
        marker.Active = true;
    }

    private void HideMarker()
    {
        if (marker != null) marker.Active = false;
    }

    private bool MakeMarker()
    {
        // Checked before anything is created, so a missing shader leaves nothing half built.
        if (Shader.Find(MapLoader.ShaderWorld) is not { } shader) return false;
        markerMat = new Material(shader, "move marker");
        markerMat.Set("_Cull", 0);
        markerMesh = Ring();
        marker = new Node("Move Marker", Node);
        var renderer = marker.Add<MeshRenderer>();
        renderer.Mesh = markerMesh;
        renderer.Material = markerMat;
        Start(LoadMarkerModel(marker, renderer));
        return true;
    }

    /// <summary>Puts the model in the ring's place; without one the ring stays.</summary>
    private IEnumerator LoadMarkerModel(Node place, MeshRenderer ring)
    {
        PackageAsset? package = null;
        yield return ActorAssets.Load(MarkerPackage, loaded => package = loaded);
        if (package == null) yield break;
        var model = ActorModel.Create(place, "movepoint.chx", package);
        if (package.Data.GetAnim(0) is { Failed: false } motion) model.Animator.Play(motion, 1);
        // Asks again each frame until the model is visible; the ring shows until then.
        for (model.ShowWhenTextured(); !model.Visible; model.ShowWhenTextured()) yield return null;
        ring.Enabled = false;
        MarkerModelLoaded = true;
    }

    /// <summary>
    /// Even points lie on the inner edge, odd ones on the outer: 20 sides make 40 points and 40
    /// triangles.
    /// </summary>
    private static Mesh Ring()
    {
        var points = new Vector3[MarkerSides * 2];
        var colors = new uint[points.Length];
        Array.Fill(colors, Color.Bytes(255, 230, 90).Packed);
        var triangles = new List<int>();
        for (var i = 0; i < points.Length; i += 2)
        {
            // i goes up by 2, so i / 40 is the share of a full turn: 10 is a quarter, pointing
            // along +z.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / points.Length);
            var way = new Vector3(cos, 0, sin);
            (points[i], points[i + 1]) = (way * MarkerInner, way * MarkerOuter);
            // Wraps round to close the ring: after 38 comes 0.
            var next = (i + 2) % points.Length;
            triangles.AddRange([i, i + 1, next, next, i + 1, next + 1]);
        }
        var mesh = new Mesh("move marker");
        mesh.SetPositions(points);
        mesh.SetColors(colors);
        mesh.SetIndices(triangles.ToArray().AsSpan());
        return mesh;
    }

    /// <summary>
    /// The node goes first, since its renderer uses the mesh and the material. Does nothing if no
    /// marker was made.
    /// </summary>
    private void DestroyMarker()
    {
        marker?.Destroy();
        markerMesh?.Dispose();
        markerMat?.Dispose();
    }
}
