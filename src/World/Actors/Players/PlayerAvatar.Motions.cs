using System.Collections;
using static VQ.Actors.PlayerMotions;

namespace VQ.Actors;

// Standing and moving, by weapon and stance, and playing single motions.
public sealed partial class PlayerAvatar
{
    private const int FirstLightfoot = 2600, LastLightfoot = 2605;      // skills that have special motions
    private const int SecondLightfootMove = 31;

    private string locomotion = "stand";
    private ushort lightfootGrade;
    private int lightfoot;      // the motion of the lightfoot that it is moving by, 0 for none
    private int motionSerial;
    private bool mounted;

    /// <summary>Raised when a motion that was played once has ended, after the avatar has handled it.</summary>
    public event Action<int>? MotionEnded;

    /// <summary>Whether the player is in peace stance; otherwise in battle stance.</summary>
    public bool Peace { get; private set; } = true;

    public bool Dead { get; private set; }

    /// <summary>The weapon type that decides the motions: the titan's while the player rides one.</summary>
    public int MotionWeapon => InTitan ? titanWeapon : WeaponType;

    /// <summary>Number of the lightfoot skill in use, a way to travel fast; 0 for none. Some skills have special motions.</summary>
    public ushort LightfootGrade
    {
        get => lightfootGrade;
        set
        {
            if (lightfootGrade == value) return;
            lightfootGrade = value;
            if (locomotion != "stand") PlayMotion(locomotion);
        }
    }

    /// <summary>Whether the hands are free for a mount's reins.</summary>
    public bool CanHoldReins => !Dead && Animator != null && IsLocomotion(Animator.Motion);

    public static bool IsLocomotion(int motion) => motion is < DamageLeft or >= PeaceStandDo and <= PeaceRunChang;

    public override void PlayMotion(string? name)
    {
        var index = FromName(name, MotionWeapon, Peace);
        if (index == 0) return;
        var moves = Moves(name!);
        if (moves) locomotion = name!;
        if (moves && mounted) return;
        if (Model == null)
        {
            PendingMotion = name!;
            if (moves) LeaveState();
            return;
        }
        switch (name)
        {
            case "attack": Attack(0); break;
            case "hit": Hit(0); break;
            case "die": Die(fly: false); break;
            case "dead": PlayOn(index); break;
            case "stand" when !Dead && lightfoot != 0:
                lightfoot = 0;
                PlayMotionIndex(KyungGong1End, loop: false);
                break;
            case "walk" or "run" when !Dead && lightfootGrade is >= FirstLightfoot and <= LastLightfoot: BeginLightfoot(); break;
            default:
                if (!Dead) PlayOn(index);
                break;
        }
    }

    /// <summary>Ends walking or running. A blow or greeting that has begun meanwhile is played to its end.</summary>
    public void StopMoving()
    {
        if (Animator is not { } body || IsLocomotion(body.Motion) || IsLightfoot(body.Motion))
        {
            PlayMotion("stand");
            return;
        }
        locomotion = "stand";
        lightfoot = 0;
    }

    /// <summary>The motion of the lightfoot that it is moving by, or the leap that leads into that one.</summary>
    private bool IsLightfoot(int motion) => lightfoot != 0 && (motion == lightfoot || motion == lightfoot - 1);

    /// <summary>Plays a motion by its number, as soon as it has loaded. Of several requests the last one counts.</summary>
    /// <param name="holdAtEnd">Stay on its last frame.</param>
    public void PlayMotionIndex(int index, bool loop, float speed = MotionRules.DefaultRate, bool holdAtEnd = false)
    {
        if (index < 1 || Model == null) return;
        if (!BelongsToState(index)) LeaveState();
        var mine = ++motionSerial;
        if (TryClip(index, out var clip)) Apply(clip, index, loop, speed, holdAtEnd);
        else if (!InTitan) ActorSystem.Run(LoadAndPlay());

        IEnumerator LoadAndPlay()
        {
            yield return Gender.LoadClip(index, loaded => clip = loaded);
            if (clip == null) PlayerGender.LogOnce($"player motion {index} does not exist for {Gender.Name}");
            else if (Alive && mine == motionSerial && !InTitan) Apply(clip, index, loop, speed, holdAtEnd);
        }
    }

    /// <summary>Gets a motion if it has loaded: the titan's while the player rides one.</summary>
    public bool TryClip(int index, out VqcmAnim? clip)
    {
        if (titan == null) return Gender.TryGetClip(index, out clip);
        clip = titan.Base.Motion(index);
        return clip != null;
    }

    public void Apply(VqcmAnim? clip, int index, bool loop, float speed, bool hold)
    {
        if (loop) Animator?.Play(clip, index, looping: true, speed);
        else Animator?.PlayOneShot(clip, index, hold ? OneShotEnd.Hold : OneShotEnd.ReturnToBase, speed);
    }

    /// <summary>Sets the standing motion, by weapon and stance, that plays when no other motion does.</summary>
    public void UpdateBase()
    {
        var index = Stand(MotionWeapon, Peace);
        if (TryClip(index, out var clip)) Animator?.SetBase(clip, index);
        else if (!InTitan) ActorSystem.Run(Gender.LoadClip(index, loaded =>
        {
            if (loaded != null && Alive && !InTitan && index == Stand(MotionWeapon, Peace)) Animator?.SetBase(loaded, index);
        }));
    }

    /// <summary>Updates the motions after the weapon or the stance has changed.</summary>
    public void RefreshStance()
    {
        if (Animator == null) return;
        UpdateBase();
        if (!Dead && IsLocomotion(Animator.Motion)) ResumeLocomotion();
    }

    /// <summary>Continues the current action after the model has changed.</summary>
    public void ResumeMotion()
    {
        if (Animator == null) return;
        UpdateBase();
        if (Dead) PlayMotionIndex(DiedNormal, loop: false, holdAtEnd: true);
        else if (state.Loop != 0) PlayMotionIndex(state.Loop, loop: true);
        else
        {
            lightfoot = 0;
            ResumeLocomotion();
        }
    }

    /// <summary>
    /// Sets whether the player rides a mount. The rider keeps standing while the mount walks. At peace both hands hold
    /// the reins, and the weapon is hidden.
    /// </summary>
    public void SetMounted(bool value)
    {
        if (mounted == value) return;
        var moved = lightfoot != 0;
        mounted = value;
        if (!BareHanded && !InTitan && state.Loop == 0) SetWeaponHidden(value && Peace);
        lightfoot = 0;
        if (Animator != null && !Dead && (moved || IsLocomotion(Animator.Motion))) ResumeLocomotion();
    }

    /// <summary>The first motion of the model that has just been built.</summary>
    private void BeginMotion()
    {
        if (Dead || state.Loop != 0)
        {
            ResumeMotion();
            return;
        }
        UpdateBase();
        if (Moves(PendingMotion)) ResumeLocomotion();
        else PlayMotion(PendingMotion);
    }

    private static bool Moves(string name) => name is "stand" or "walk" or "run";

    /// <summary>Stands or moves, by the last request.</summary>
    private void ResumeLocomotion()
    {
        if (mounted) PlayMotionIndex(Stand(MotionWeapon, Peace), loop: true);
        else if (lightfoot != 0) PlayMotionIndex(lightfoot, loop: true);
        else PlayMotion(locomotion);
    }

    private void PlayOn(int index)
    {
        lightfoot = 0;
        PlayMotionIndex(index, loop: true);
    }

    private void BeginLightfoot()
    {
        // Three ways of moving, each for two grades; the motion that leads into one stands before it.
        var move = KyungGong1Move + (lightfootGrade - FirstLightfoot) / 2 * 3;
        if (move == lightfoot) return;
        lightfoot = move;
        if (move == SecondLightfootMove && !InTitan) PlayMotionIndex(move, loop: true);
        else PlayMotionIndex(move - 1, loop: false, holdAtEnd: true);
    }

    private void OnMotionEnded(int motion)
    {
        if (Dead)
        {
            if (motion is DieFly or DieNormal) PlayMotionIndex(Died(motion == DieFly), loop: false, holdAtEnd: true);
        }
        else if (state.Loop != 0 && BelongsToState(motion)) PlayMotionIndex(state.Loop, loop: true);
        // A player who was hit while walking walks on.
        else if (lightfoot != 0 && motion == lightfoot - 1 || locomotion != "stand" && !Animator!.IsFinished) ResumeLocomotion();
        MotionEnded?.Invoke(motion);
    }
}
