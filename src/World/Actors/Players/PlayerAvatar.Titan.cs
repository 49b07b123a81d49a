/*
 * Swaps the rider's model for a titan's and back again. SetTitan stores the wanted look, and
 * ReloadTitan starts TitanRoutine, which loads and builds the titan out of sight over several
 * frames and hands it to BecomeTitan. From then on Model is the titan, while person keeps the
 * rider's model until DropTitan puts it back. titanSerial ties the steps together: each start
 * raises it, and a routine whose number is outdated gives up. Leaving a sitting state reloads the
 * titan too, since its form depends on Sitting.
 */
using System.Collections;
using VQ.Net;

namespace VQ.Actors;

// A rider is shown as their titan. The rider's own model is kept hidden, and shown again when they leave the titan.
public sealed partial class PlayerAvatar
{
    /// <summary>
    /// The look's scale is clamped to this range: 120 gives a size of 0.95, and 50 gives 0.85.
    /// </summary>
    private const int SmallestTitan = 85, LargestTitan = 95;      // percent

    /// <summary>
    /// Set together and cleared together. While they are set, titan is the same object as Model.
    /// </summary>
    private ActorModel? person, titan;
    private TitanLook? titanLook;
    private int titanSerial, titanWeapon;
    private float ownLabelHeight;

    public bool InTitan => titan != null;

    public ActorModel? TitanModel => titan;

    /// <summary>0 without a titan.</summary>
    public float TitanHeightCm { get; private set; }

    /// <summary>0 for none.</summary>
    public int TitanWeaponItem => titanLook?.Worn[TitanLook.Weapon] ?? 0;

    /// <summary>Shows the player as this titan, or with null as themselves. The look changes only when the titan has loaded.</summary>
    public void SetTitan(TitanLook? look)
    {
        // An equal look changes nothing, so a titan that is shown or still loading is not built a
        // second time.
        if (look != null && look.SameAs(titanLook)) return;
        titanLook = look;
        if (look != null) ReloadTitan();
        else
        {
            // Outdates a routine that is still loading; otherwise it would bring the titan back
            // after the rider has left it.
            titanSerial++;
            DropTitan();
        }
    }

    public void DropTitan()
    {
        if (titan == null) return;
        // The rider's model has been hidden since BecomeTitan, so it has to take over the
        // visibility that the titan has now.
        var visible = titan.Visible;
        titan.Node.Destroy();
        Model = person;
        person = null;
        titan = null;
        TitanHeightCm = 0;
        LabelHeightM = ownLabelHeight;
        Model!.SetVisible(visible);
        ResumeMotion();
    }

    /// <summary>
    /// Needs a titanLook. The raised serial makes an earlier routine stop at its next check.
    /// </summary>
    private void ReloadTitan() => ActorSystem.Run(TitanRoutine(titanLook!, ++titanSerial));

    private IEnumerator TitanRoutine(TitanLook look, int serial)
    {
        while (Alive && !Loaded && !Failed) yield return null;
        yield return TitanIndex.Ensure();
        yield return Db.Load("itemlist");
        yield return Db.Load("TitanList");
        if (!Wanted()) yield break;

        // Sitting is read only after the lists have loaded, so the form fits what the rider is
        // doing by then.
        var form = TitanForm.Of(look, Sitting);
        if (form.HeightCm == null || TitanIndex.Kind(look.Kind) is not { } basePath)
        {
            PlayerGender.LogOnce($"titan kind {look.Kind} grade {look.Grade} has no base object");
            yield break;
        }
        PackageAsset? package = null;
        ActorModel? made = null;
        try
        {
            yield return ActorAssets.Load(basePath, loaded => package = loaded);
            if (package == null)
                PlayerGender.LogOnce($"titan object {basePath} ({ActorAssets.ErrorOf(basePath)}): the rider keeps the character model");
            while (package != null && Wanted() && !ActorWork.HasBudget) yield return null;
            if (package == null || !Wanted()) yield break;
            ActorWork.Begin();
            made = ActorModel.Create(Node, "titan", package);
            package = null;     // the model has it now
            // Parts are added over several frames, during which the previous model stays in view.
            made.SetVisible(false);
            made.DropSubModels(form.Hidden);
            ActorWork.End();
            foreach (var (file, node) in form.Models)
            {
                yield return LoadTitanPart(file, loaded => package = loaded);
                while (package != null && Wanted() && !ActorWork.HasBudget) yield return null;
                if (!Wanted()) yield break;
                // A part that can't be had is left out, and the titan appears without it.
                if (package == null) continue;
                ActorWork.Begin();
                // A skinned part gets no node; any other is hung on the node that the form names.
                made.AddPart(package, package.Data.HasSkinnedMesh ? null : node);
                package = null;
                ActorWork.End();
            }
            // Slow textures delay the change only up to this time; after that the titan is shown
            // without waiting for the rest.
            var until = Clock.Real + TextureWaitSeconds;
            while (Wanted() && made.TexturesPending > 0 && Clock.Real < until) yield return null;
            if (!Wanted()) yield break;
            BecomeTitan(made, form, Math.Clamp(look.Scale, SmallestTitan, LargestTitan) / 100f);
            // The avatar owns the model now, so the cleanup below must not destroy it.
            made = null;
        }
        finally
        {
            // Runs on an early exit too: gives back a package that no model took over, and
            // destroys a titan that was never shown.
            ActorAssets.Release(package);
            made?.Node.Destroy();
        }

        bool Wanted() => Alive && Body != null && serial == titanSerial;
    }

    /// <summary>
    /// Calls back once, with null when the file is not in the index or its package could not be
    /// loaded.
    /// </summary>
    private static IEnumerator LoadTitanPart(string? file, Action<PackageAsset?> done)
    {
        PackageAsset? package = null;
        if (TitanIndex.Part(file) is not { } path) PlayerGender.LogOnce($"titan model {file} was not converted: not shown");
        else
        {
            yield return ActorAssets.Load(path, loaded => package = loaded);
            if (package == null) PlayerGender.LogOnce($"titan model {path} ({ActorAssets.ErrorOf(path)}): not shown");
        }
        done(package);
    }

    private void BecomeTitan(ActorModel made, TitanForm form, float size)
    {
        var visible = Model!.Visible;
        // Only the first titan saves the rider's model and label height. When one titan replaces
        // another, Model is the old titan, and saving it would lose the rider.
        if (titan == null) (person, ownLabelHeight) = (Model, LabelHeightM);
        else titan.Node.Destroy();
        person!.SetVisible(false);
        // The figure's own size doesn't count for the titan.
        made.Node.Scale = new Vector3(size) / Vector3.Max(Node.Scale, new Vector3(0.01f));
        made.SetVisible(visible);
        made.Animator.AlwaysUpdate = person.Animator.AlwaysUpdate;
        Listen(made);
        Model = made;
        titan = made;
        titanWeapon = form.Weapon;
        TitanHeightCm = form.HeightCm ?? 0;
        // The label floats 25 cm above the titan: a height of 300 cm puts it at 3.25 m.
        if (TitanHeightCm > 0) LabelHeightM = TitanHeightCm * 0.01f + 0.25f;
        ResumeMotion();
    }
}
