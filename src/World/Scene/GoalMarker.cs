/*
 * Marks a point on the ground with a ring that the first successful Show creates. Making the ring
 * also starts LoadModel, which puts the model under the ring's node, so placing, hiding and
 * destroying that node covers both.
 */
using System.Collections;
using VQ.Actors;

namespace VQ.World;

/// <summary>Shows on the ground where the hero is going: a ring, or the game's own model once it has come.</summary>
internal sealed class GoalMarker(WorldScene scene)
{
    private const int Sides = 20;
    private const float Inner = 0.22f, Outer = 0.34f, Lift = 0.06f;       // metres

    private const string Package = "chars/skillfx/movepoint.vqcm";

    private GroundRing? ring;

    /// <summary>
    /// Turns true when the model has become visible and replaced the ring, not when its package
    /// arrives.
    /// </summary>
    public bool ModelLoaded { get; private set; }

    public void Show(Vector3 cm, WalkGrid? grid)
    {
        ring ??= Make();
        if (ring == null) return;
        // Without a grid the caller's height is kept and the marker lies level.
        if (grid != null) cm.Y = grid.HeightAt(cm.X, cm.Z);
        ring.Node.Place(Cm.ToScene(cm) + new Vector3(0, Lift, 0), grid?.TiltAt(cm.X, cm.Z, Outer * 100) ?? Quaternion.Identity);
        ring.Node.Active = true;
    }

    public void Hide() => ring?.Node.Active = false;

    private GroundRing? Make()
    {
        if (GroundRing.Create(scene.Node, "Move Marker") is not { } made) return null;
        made.ShapeCircle(Sides, Inner, Outer);
        // One colour for each vertex, so the shape must be set first: 20 sides give 40.
        var colors = new uint[made.Mesh.VertexCount];
        Array.Fill(colors, Color.Bytes(255, 230, 90).Packed);
        made.Mesh.SetColors(colors);
        scene.Start(LoadModel(made.Node));
        return made;
    }

    /// <summary>Puts the model in the ring's place; without one the ring stays.</summary>
    private IEnumerator LoadModel(Node place)
    {
        PackageAsset? package = null;
        yield return ActorAssets.Load(Package, loaded => package = loaded);
        if (package == null) yield break;
        var model = ActorModel.Create(place, "movepoint.chx", package);
        if (package.Data.AnimDir is [var first, ..]) model.Animator.Play(package.Motion(first.MotionIndex), 1);
        for (model.ShowWhenTextured(); !model.Visible; model.ShowWhenTextured()) yield return null;
        // Only the ring's renderer goes off; an inactive node would hide the model too.
        place.Get<MeshRenderer>()!.Enabled = false;
        ModelLoaded = true;
    }

    public void Destroy() => ring?.Dispose();
}
