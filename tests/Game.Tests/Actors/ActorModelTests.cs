/*
 * Checks what a model makes of its packages: skinned vertices, added parts, changing forms,
 * bounds, and the return of all it took. Each test opens its own ActorStage, loads packages there
 * and hands them to ActorModel.Create or AddPart, which take over the reference that came with the
 * load. Reference and renderer counts then show who still holds what.
 */
using VQ.SampleContent;

namespace VQ.Game.Tests.Actors;

public sealed class ActorModelTests
{
    /// <summary>
    /// VqcmPose computes the same skin separately, as a flat list of x, y, z: entry 7 is vertex 2,
    /// axis 1. Frame 2.5 also covers a pose between whole frames.
    /// </summary>
    [Theory]
    [InlineData(Puppet.Walk, 7)]
    [InlineData(Puppet.Nod, 10)]
    [InlineData(Puppet.Stand, 2.5f)]
    public void The_drawn_skin_lies_where_the_oracle_puts_it(int motion, float frame)
    {
        using var stage = new ActorStage();
        var model = stage.Model();
        var clip = model.Base.Data.GetMotion(motion)!;
        model.Animator.Play(clip, motion, fade: 0);
        model.Animator.SetFrame(frame);
        model.Animator.Evaluate();
        var mesh = model.Base.Data.Meshes[0];
        var expected = new double[mesh.VertexCount * 3];
        VqcmPose.Skin(mesh, VqcmPose.World(model.Base.Data, clip, frame), expected);
        using var drawn = ((SkinnedRenderer)model.Renders[0].Renderer).Snapshot();
        for (var i = 0; i < expected.Length; i++) Assert.Equal(expected[i], drawn.Positions[i / 3][i % 3], 1e-5);
    }

    [Fact]
    public void Clothes_share_the_bones_that_both_name_alike()
    {
        using var stage = new ActorStage();
        var model = stage.Model();
        var version = model.TargetsVersion;
        var part = model.AddPart(stage.Load()!, null)!;
        Assert.Same(model.Nodes[1], part.Nodes[1]);
        // The figure has 4 bones and 2 renderers; the part reuses the bones by name but adds its
        // own renderers.
        Assert.Equal((4, version + 1, 4), (model.BoneCount, model.TargetsVersion, model.RendererCount));
        Assert.Equal(2, model.Base.Refs);

        // A part added to a hidden model must come hidden too.
        model.SetVisible(false);
        var second = model.AddPart(stage.Load()!, null)!;
        Assert.All(second.Renders, render => Assert.False(render.Renderer.Enabled));
        model.RemovePart(part);
        // Removing a part twice must not take a second reference, which would be the one held by
        // the base or the other part. Base and second part remain, hence 2.
        model.RemovePart(part);
        Assert.Equal((2, 4), (model.Base.Refs, model.RendererCount));
    }

    [Fact]
    public void A_weapon_keeps_its_place_in_the_hand_and_drops_its_roots()
    {
        using var stage = new ActorStage();
        stage.Files["sword.vqcm"] = Sword().Write();
        var model = stage.Model();
        // There is no such node, so nothing is attached, and the reference from this load is given
        // back: of two loads, one reference is left below.
        Assert.Null(model.AddPart(stage.Load("sword.vqcm")!, "Tail"));
        var sword = model.AddPart(stage.Load("sword.vqcm")!, Puppet.Hand)!;
        model.Animator.Play(model.Base.Data.GetMotion(Puppet.Walk), Puppet.Walk);
        var hand = model.FindNode(Puppet.Hand)!;
        // The hilt's own place of 5, 5, 5 is dropped, so it coincides with the hand even in
        // motion, while the blade keeps its offset from the hilt.
        Assert.Equal(hand.World, sword.Nodes[0].World);
        Assert.Equal(new Vector3(0, -1, 0), sword.Nodes[1].Position);
        Assert.Equal((4, 1), (model.BoneCount, sword.Asset.Refs));
    }

    [Fact]
    public void A_model_gives_everything_back()
    {
        using var stage = new ActorStage();
        var before = (Material.Count, ActorMaterials.Count);
        var model = stage.Model();
        var asset = model.Base;
        model.AddPart(stage.Load()!, Puppet.Head);
        // Body and part come from one package and share its two materials.
        Assert.Equal(2, ActorMaterials.Count);
        model.Node.Destroy();
        // The counts are read only after a frame has passed since the node was destroyed.
        ActorStage.Frames();
        Assert.Equal((0, before), (asset.Refs, (Material.Count, ActorMaterials.Count)));
        Assert.Equal(0, ActorSystem.I!.Animators);
    }

    /// <summary>
    /// Forms aren't blended: at frame 3, between the keys at 0 and 10, the vertices already have
    /// the values of key 10. They go into a copy, since the package's mesh is shared; a motion
    /// without forms brings the shared mesh back.
    /// </summary>
    [Fact]
    public void Forms_change_on_a_copy_and_go_with_the_motion()
    {
        using var stage = new ActorStage();
        var file = new VqcmFile();
        var box = file.Rigid("flag", file.Node("root"));
        Puppet.Box(box, default, Vector3.One, -1, _ => []);
        file.Motion(new VqcmClip("wave", 10).Shape("root", 0, new Vector3[24])
            .Shape("root", 10, [.. Enumerable.Repeat(new Vector3(2), 24)]), 1);
        file.Motion(new VqcmClip("rest", 10), 2);
        stage.Files["flag.vqcm"] = file.Write();
        var model = ActorModel.Create(null, "flag", stage.Load("flag.vqcm")!);
        var renderer = model.Renders[0].Renderer;
        var shared = renderer.Mesh;

        model.Animator.Play(model.Base.Data.GetMotion(1), 1);
        model.Animator.SetFrame(3);
        model.Animator.Evaluate();
        Assert.NotSame(shared, renderer.Mesh);
        Assert.Equal(new Vector3(2), renderer.Mesh!.Positions[5]);
        Assert.Equal(Vector3.One, shared!.Bounds.Max);
        model.Animator.Play(model.Base.Data.GetMotion(2), 2);
        Assert.Same(shared, renderer.Mesh);
    }

    /// <summary>
    /// The reach is the distance from the origin to the farthest corner, so that turned limbs still
    /// fit, plus a quarter and 0.25: about 2.63 for the figure. The tiny box would get only 0.27,
    /// so a minimum applies.
    /// </summary>
    [Fact]
    public void Bounds_leave_room_for_motion()
    {
        using var stage = new ActorStage();
        var file = new VqcmFile();
        Puppet.Box(file.Rigid("dot", file.Node("root")), new(-0.01f), new(0.01f), -1, _ => []);
        stage.Files["dot.vqcm"] = file.Write();
        Assert.Equal(new Bounds(new(0, 0.525f, 0), new(1.5f)), ActorModel.Create(null, "dot", stage.Load("dot.vqcm")!).LocalBounds);
        var half = new Vector3(0.3f, 1.86f, 0.3f).Length() * 1.25f + 0.25f;
        Assert.Equal(half, stage.Model().LocalBounds.Extents.X, 1e-5);
    }

    /// <summary>
    /// The hilt is made first and becomes node 0, the blade node 1.
    /// </summary>
    private static VqcmFile Sword()
    {
        var file = new VqcmFile();
        var blade = file.Node("blade", file.Node("hilt", at: new(5, 5, 5)), new(0, -1, 0));
        Puppet.Box(file.Rigid("steel", blade), new(4.9f, 4, 4.9f), new(5.1f, 5, 5.1f), -1, _ => []);
        return file;
    }
}
