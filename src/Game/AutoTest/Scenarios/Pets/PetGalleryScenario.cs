/*
 * Goes through the rows of the pet table, borrows each kind, and renders it with a camera of its
 * own into one small target that is used again for the next. A pet is moved to a layer which that
 * camera alone is set to draw here, and is framed by the box of its current pose. Pets that don't
 * load or have nothing visible are passed over, and the count at the end tells of them.
 */
using System.Collections;

namespace VQ.Game.AutoTests;

/// <summary>One picture of each kind of pet, alone.</summary>
[Plays("petgallery", Limit = 280)]
internal sealed class PetGalleryScenario : PetScenario
{
    private const int GalleryLayer = 29;
    private static readonly Vector3 viewpoint = new(0.75324357f, 0.26363525f, -0.6025949f);

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        using var target = new RenderTarget(360, 320);
        var camera = new Node("Gallery camera").Add<Camera>();
        // Disabled, so it draws only when Render is called, after the pet has been framed.
        camera.Enabled = false;
        camera.Clear = CameraClear.Color;
        camera.Background = new(0.16f, 0.19f, 0.21f);
        camera.Layers = 1u << GalleryLayer;
        camera.Orthographic = true;
        camera.Target = target;

        var kinds = Db.Rows("PetList");
        var pictures = 0;
        for (var row = 0; row < kinds.Count; row++)
        {
            var kind = kinds[row].Int(0);
            var id = Borrow(kind);
            yield return WaitAWhile(() => Shown(id), 10);
            yield return null;
            if (ActorOf(id) is { } pet && Frame(camera, pet.Root))
            {
                camera.Render();
                // Without a record folder no file is written, but the picture still counts.
                if (Record.Folder is { } folder)
                    File.WriteAllBytes(Path.Combine(folder, $"pet-{kind}.png"), target.Read().EncodePng(opaque: true));
                Log($"gallery {kind} {pet.GetType().Name}");
                pictures++;
            }
            GiveBack(id);
            // The old pet keeps the gallery layer until it is gone, and would otherwise stand in
            // the next picture.
            yield return WaitAWhile(() => Sync.Find(id) == null, 4);
        }
        camera.Node.Destroy();
        Check(pictures == kinds.Count, $"{pictures} pictures of {kinds.Count} pets");
    }

    /// <returns>False when there is nothing to see of it.</returns>
    private static bool Frame(Camera camera, Node pet)
    {
        // Leaves out parts whose box is under a millimetre across, as they would add nothing but a
        // stray point to the frame.
        var parts = NodePath.All<Renderer>(pet).Where(part => part.Enabled && part.Bounds.Size.LengthSquared() >= 0.000001f).ToList();
        if (parts.Count == 0) return false;
        foreach (var part in parts) part.Node.Layer = GalleryLayer;
        var box = parts.Select(PosedBox).Aggregate((all, one) => all.Union(one));
        var reach = box.Extents.Length();
        // Reach is half the box's diagonal and the viewpoint has length one. A reach of 20 puts
        // the camera 61 m away, the far side of the box at 81 m at most, and the far plane at 123
        // m.
        Aim(camera.Node, box.Center + (3 * reach + 1) * viewpoint, box.Center);
        camera.Size = Math.Max(0.96f * reach, 0.1f);
        camera.Far = Math.Max(6 * reach + 3, 100);
        return true;
    }
}
