using System.Collections;

namespace VQ.Actors;

/// <summary>An actor whose whole look is one model package: monsters, NPCs, pets, gates.</summary>
public abstract class KindActor : ActorBase
{
    public virtual bool IsMonster => false;

    public int Kind { get; set; }

    /// <summary>Shared by all of the kind.</summary>
    public KindInfo? Info { get; private set; }

    private string Sort => IsMonster ? "monster" : "npc";

    /// <summary>Shows the capsule at once; the routine brings the model.</summary>
    public IEnumerator Load(int kind)
    {
        Kind = kind;
        ShowPlaceholder();
        return LoadRoutine(kind);
    }

    public IEnumerator LoadRoutine(int kind)
    {
        KindInfo? info = null;
        yield return ActorKinds.Get(IsMonster, kind, found => info = found);
        yield return LoadModel(info!);
    }

    /// <summary>For those who know already what it looks like.</summary>
    public IEnumerator LoadAppearance(KindInfo info)
    {
        Kind = info.Kind;
        ShowPlaceholder();
        return LoadModel(info);
    }

    /// <summary>Null when the package has no such motion, or none that can be played.</summary>
    public VqcmAnim? Motion(int index) => Model?.Base.Motion(index);

    public bool HasMotion(int index) => Model?.Base.Data.FindMotion(index) >= 0;

    /// <returns>False when there is no such motion.</returns>
    public bool PlayMotionIndex(int index, bool loop, float speed = MotionRules.DefaultRate)
    {
        if (!loop) return PlayOneShot(index, hold: false, speed);
        if (Motion(index) is not { } clip) return false;
        Animator!.Play(clip, index, looping: true, speed);
        return true;
    }

    /// <param name="hold">Stay on its last frame.</param>
    /// <returns>False when there is no such motion.</returns>
    public bool PlayOneShot(int index, bool hold, float speed = MotionRules.DefaultRate, float fade = -1)
    {
        if (Motion(index) is not { } clip) return false;
        Animator!.PlayOneShot(clip, index, hold ? OneShotEnd.Hold : OneShotEnd.ReturnToBase, speed, fade);
        return true;
    }

    /// <summary>The model is there, and about to be shown.</summary>
    protected abstract void OnModelReady();

    /// <summary>Makes it what the actor does whenever it does nothing else.</summary>
    protected bool SetBase(int index)
    {
        if (Motion(index) is not { } clip) return false;
        Animator!.SetBase(clip, index);
        return true;
    }

    private IEnumerator LoadModel(KindInfo info)
    {
        if (!Alive) yield break;
        Info = info;
        if (DisplayName == "") DisplayName = info.Name;
        if (info.TallCm > 0) LabelHeightM = info.TallCm * info.Scale * 0.01f + 0.15f;
        ModelScale = info.Scale;
        if (info.Package == null)
        {
            FinishLoad($"{Sort} {Kind}: {info.Error ?? "no model"}");
            yield break;
        }

        PackageAsset? asset = null;
        yield return ActorAssets.Load(info.Package, loaded => asset = loaded);
        while (Alive && asset != null && !ActorWork.HasBudget) yield return null;
        if (!Alive)
        {
            ActorAssets.Release(asset);
            yield break;
        }
        if (asset == null)
        {
            FinishLoad($"{Sort} {Kind}: package {info.Package}: {ActorAssets.ErrorOf(info.Package) ?? "could not be loaded"}");
            yield break;
        }
        ActorWork.Begin();
        Adopt(ActorModel.Create(Node, "model", asset));
        ActorWork.End();
        OnModelReady();
        yield return WaitTextures(TextureWaitSeconds);
        if (Alive) FinishLoad(null);
    }
}
