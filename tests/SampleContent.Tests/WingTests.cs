/*
 * Puts the violet wings before a camera in a hidden window, waits until a feather tip has moved,
 * and judges the rendered picture by its colour. Mesh and material counts taken before the wings
 * are made have to be the same after they are destroyed.
 */
using VQ.Engine.Tests;
using VQ.Game.Effects;

namespace VQ.SampleContent.Tests;

/// <summary>The violet wings from the sample's artwork. VQ_PICTURES names a folder that keeps their picture.</summary>
[Collection(SampleWorld.Shared)]
public sealed class WingTests(SampleWorld world) : SceneTest
{
    [GpuFact]
    public void Both_wings_show_flap_and_leave_nothing_behind()
    {
        using var window = new HiddenWindow();
        using var target = new RenderTarget(800, 500, samples: 4);
        AppFolders.Packaged = world.Packaged;
        var camera = new Node("camera").Add<Camera>();
        camera.Node.Place(new Vector3(0, 1.6f, 3), Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI));
        camera.Target = target;
        // Taken after the camera and target exist, so that only what the wings add can make a
        // difference.
        var before = (Mesh.Loaded.Count, Material.Count);
        var wings = new Node("wings").Add<VioletTempestWings>();
        Frames();
        var tip = wings.Node.Find("Wing hinge/Wing elbow/Flight feather 5/Feather middle/Feather tip")!;
        var atRest = tip.WorldPosition;
        // Runs frames until the tip is 0.1 away from its first place; the limit turns wings that
        // stand still into a failure instead of an endless loop.
        for (var frame = 0; Vector3.Distance(atRest, tip.WorldPosition) < 0.1f; frame++)
        {
            Assert.True(frame < 5000, "the wings don't flap");
            Frames();
            Thread.Sleep(1);
        }

        camera.Render();
        var picture = target.Read();
        KeptPictures.Save(picture, "wings");
        // The picture is 800 wide, so 0 and 400 start its halves, and each wing has to show in its
        // own.
        Assert.All([0, 400], left => Assert.InRange(VioletPixels(picture, left), 10_000, 60_000));
        wings.Node.Destroy();
        Frames();
        Assert.Equal(before, (Mesh.Loaded.Count, Material.Count));
    }

    /// <summary>
    /// Walks one half row by row: i = 401 is column left + 1 of row 1. A pixel counts if its blue
    /// exceeds its green by more than 0.1.
    /// </summary>
    private static int VioletPixels(Picture picture, int left) =>
        Enumerable.Range(0, 400 * picture.Height).Select(i => picture[left + i % 400, i / 400]).Count(pixel => pixel.B > pixel.G + 0.1f);
}
