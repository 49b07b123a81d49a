using static VQ.Actors.PlayerMotions;

namespace VQ.Actors;

// Fighting, dying, sitting down and greetings.
public sealed partial class PlayerAvatar
{
    /// <summary>The motions of the current state: its start, its loop and its end. 0 for none.</summary>
    private (int Start, int Loop, int End) state;

    /// <summary>It rests or keeps a street stall.</summary>
    private bool Sitting => state.Loop is UngijosikIng or StreetStallIng;

    /// <summary>Fists need not be put away.</summary>
    private bool BareHanded => Actors.WeaponType.ForMotion(WeaponType) == Actors.WeaponType.Gwun;

    public void SetBattle(bool battle)
    {
        if (battle && WeaponHidden && state.Loop == 0) SetWeaponHidden(false);
        if (Peace != battle) return;
        Peace = !battle;
        if (Peace && mounted && !BareHanded && !InTitan) SetWeaponHidden(true);
        RefreshStance();
    }

    /// <param name="motionIndex">Number of the motion; 0 for the weapon's basic attack.</param>
    public void Attack(int motionIndex, float speed = MotionRules.DefaultRate)
    {
        if (Dead) return;
        if (Peace) SetBattle(true);
        PlayMotionIndex(motionIndex < 1 ? BasicAttack(MotionWeapon) : motionIndex, loop: false, speed);
    }

    /// <param name="side">Where it is hit from.</param>
    public void Hit(int side)
    {
        if (Dead || state.Loop == StreetStallIng) return;
        if (state.Loop == UngijosikIng) PlayMotionIndex(UngijosikDamage, loop: false, holdAtEnd: true);
        else PlayMotionIndex(Damage(side), loop: false);
    }

    /// <param name="fly">Thrown off its feet.</param>
    public void Die(bool fly)
    {
        Dead = true;
        lightfoot = 0;
        PlayMotionIndex(fly ? DieFly : DieNormal, loop: false, holdAtEnd: true);
    }

    public void Revive()
    {
        Dead = false;
        PlayMotion("stand");
    }

    /// <summary>Goes into a state, or out of it.</summary>
    /// <param name="start">The motion that leads into it.</param>
    /// <param name="ing">The motion that lasts.</param>
    /// <param name="end">The motion that leads out of it.</param>
    public void PlayStateMotion(int start, int ing, int end, bool on)
    {
        if (on)
        {
            if (Dead || InStateMotion(ing)) return;
            BeginState(start, ing, end);
            if (Sitting && !BareHanded && !InTitan) SetWeaponHidden(true);
            return;
        }
        var was = InStateMotion(ing);
        LeaveState();
        if (Dead) return;
        if (was && end >= 1) PlayMotionIndex(end, loop: false);
        else ResumeLocomotion();
    }

    public bool InStateMotion(int ing) => ing >= 1 && ing == state.Loop;

    /// <summary>Stands at peace, with the weapon put away: the player is leaving.</summary>
    public void StartExitState()
    {
        if (!Peace) SetBattle(false);
        if (!BareHanded && !InTitan) SetWeaponHidden(true);
    }

    /// <summary>Plays a greeting, a laugh or sitting down. A second call with the same motion ends one that loops.</summary>
    /// <param name="loop">The motion to repeat; 0 for a greeting that ends by itself.</param>
    public void PlaySociety(int start, int loop, int end)
    {
        var before = state;
        if (before.Loop != 0)
        {
            LeaveState();
            if (start == before.Start)
            {
                PlayMotionIndex(before.End, loop: false);
                return;
            }
        }
        if (start >= 1 && !Dead) BeginState(start, loop, end);
    }

    private void BeginState(int start, int loop, int end)
    {
        LeaveState();
        state = (start, loop, end);
        lightfoot = 0;
        PlayMotionIndex(start, loop: false, holdAtEnd: loop != 0);      // it doesn't get up while the next motion is loading
    }

    private bool BelongsToState(int motion) =>
        motion == state.Start || motion == state.Loop || motion == UngijosikDamage && state.Loop == UngijosikIng;

    /// <summary>Ends the state. A weapon that was hidden for it is shown again.</summary>
    private void LeaveState()
    {
        var sat = Sitting;
        state = default;
        if (!sat) return;
        if (!BareHanded) SetWeaponHidden(false);
        if (InTitan) ReloadTitan();
    }
}
