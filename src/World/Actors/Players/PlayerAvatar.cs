using System.Collections;

namespace VQ.Actors;

/// <summary>
/// A player's figure: the skeleton of its gender, dressed in what the player wears. Everything about it may change at any
/// time, also while it is still loading.
/// </summary>
public sealed partial class PlayerAvatar : ActorBase
{
    public const string NodeHead = "Bip01 Head", NodeSpine2 = "Bip01 Spine2", NodeWeaponR = "Bone_R", NodeWeaponL = "Bone_L",
        NodeRForearm = "Bip01 R Forearm", NodeLForearm = "Bip01 L Forearm", NodeRHand = "Bip01 R Hand", NodeLHand = "Bip01 L Hand";

    public bool Woman { get; private set; }

    public PlayerGender Gender { get; private set; } = null!;

    /// <summary>The figure itself, also while a titan is shown in its place.</summary>
    public ActorModel? Body => person ?? Model;

    /// <summary>Shows the capsule at once; the routine brings the model.</summary>
    public IEnumerator Load(bool woman)
    {
        Woman = woman;
        Gender = PlayerGender.Get(woman);
        ShowPlaceholder();
        return LoadRoutine();
    }

    private IEnumerator LoadRoutine()
    {
        yield return null;      // the caller sets the look in the frame in which it creates the avatar
        yield return Gender.Ensure();
        // Else it would be seen in other clothes first.
        while (Alive && dressing) yield return null;
        while (Alive && !ActorWork.HasBudget) yield return null;
        if (!Alive) yield break;
        if (ActorAssets.Retain(Gender.Skeleton) is not { } skeleton)
        {
            FinishLoad(Gender.Error ?? "player data missing");
            yield break;
        }
        foreach (var slot in Enum.GetValues<PlayerPart>()) Wear(slot);
        ActorWork.Begin();
        Adopt(ActorModel.Create(Node, "model", skeleton));
        ActorWork.End();
        Listen(Model!);
        foreach (var wear in everything) ActorSystem.Run(wear.Change());
        while (Alive && Array.Exists(everything, wear => wear.Changing)) yield return null;
        if (!Alive) yield break;
        BeginMotion();
        yield return WaitTextures(TextureWaitSeconds);
        if (Alive) FinishLoad(null);
    }

    /// <summary>To the ends of the model's motions, as long as it is the one that is shown.</summary>
    private void Listen(ActorModel model) => model.Animator.MotionEnded += motion =>
    {
        if (model == Model) OnMotionEnded(motion);
    };
}
