/*
 * Builds two wings from one atlas in OnStarted, then loads another costume's package to borrow its
 * flapping motion. OnFrame advances the shared age and poses the wings, and OnLate calls Flash on
 * them. Flicker and Flash do not wait for the motion, so the wings are in place but unposed while
 * it loads or if it is missing. WingTexture is read in OnStarted and must be set before that.
 */
using System.Collections;
using VQ.Actors;

namespace VQ.Game.Effects;

/// <summary>
/// A pair of feathered wings with lightning on them, made out of one picture when the component first runs. Their hinges lie
/// about 1.4 m above its node.
/// </summary>
public sealed class VioletTempestWings : Component
{
    private const string Artwork = "VioletWingGrid", Donor = "chars/player/man/part/costume_wing_50.vqcm";

    /// <summary>
    /// Empty until the build succeeds, so the loops over it have nothing to do before that.
    /// </summary>
    private Wing[] wings = [];
    private WingMaterials? materials;
    private PackageAsset? donor;
    private WingMotion? motion;
    private double age;

    /// <summary>A readable artwork in place of the packaged one.</summary>
    public Texture2D? WingTexture { get; set; }

    protected override void OnStarted()
    {
        if (ReadAtlas() is not { Width: WingView.AtlasWidth, Height: WingView.ViewHeight } atlas)
        {
            Log.Error("Missing or incorrectly sized violet wing atlas");
            Enabled = false;
            return;
        }
        if (Shader.Find("VQ/Plain") is not { } plain || (WingTexture ?? Resources.Texture(Artwork)) is not { } texture) return;
        var view = new WingView(atlas);
        materials = new WingMaterials(plain, texture);
        wings = [new Wing(Node, 0, view, materials), new Wing(Node, 1, view, materials)];
        Start(LoadWingMotion());
    }

    protected override void OnFrame()
    {
        age += Clock.Delta;
        motion?.PoseWings(wings, age, Node.WorldRotation);
        foreach (var wing in wings) wing.Flicker(age);
    }

    protected override void OnLate()
    {
        // Runs after OnFrame, so the bones posed there are in place for this frame's lightning.
        foreach (var wing in wings) wing.Flash(age, Node.WorldRotation);
    }

    protected override void OnDestroyed()
    {
        // Held until now because the motion is made from the package's data.
        ActorAssets.Release(donor);
        materials?.Dispose();
        foreach (var wing in wings)
        {
            foreach (var feather in wing.Feathers) feather.Mesh.Dispose();
            wing.Hinge.Destroy();
        }
    }

    /// <summary>
    /// A texture of the caller's must be readable and RGBA32, as four bytes are taken per pixel;
    /// any other gives null, at which OnStarted logs an error and disables the component.
    /// </summary>
    private Picture? ReadAtlas() => WingTexture switch
    {
        null => Resources.Picture(Artwork),
        { Readable: true, Format: TextureFormat.Rgba32 } own =>
            new Picture(own.Width, own.Height, own.Pixels[..(own.Width * own.Height * 4)].ToArray()),
        _ => null,
    };

    private IEnumerator LoadWingMotion()
    {
        yield return ActorAssets.Load(Donor, loaded => donor = loaded);
        if (donor?.Motion(1) is not { } flapping)
        {
            Log.Error("Violet wings: missing costume_wing_50 motion 1");
            yield break;
        }
        motion = new WingMotion(donor.Data, flapping);
        Log.Info($"Violet wings: playing {flapping.File} motion 1");
    }
}
