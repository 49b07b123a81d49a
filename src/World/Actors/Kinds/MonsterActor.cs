namespace VQ.Actors;

public sealed class MonsterActor : KindActor
{
    /// <summary>Every end of a motion, when the monster has done its own part.</summary>
    public event Action<int>? MotionEnded;

    public override bool IsMonster => true;

    /// <summary>Null until the model is there.</summary>
    public MonsterMotionSet? Motions { get; private set; }

    /// <summary>It neither fights nor walks any more.</summary>
    public bool Dead { get; private set; }

    public override void PlayMotion(string? name)
    {
        if (name == null) return;
        if (Motions == null)
        {
            PendingMotion = name;
            return;
        }
        switch (name)
        {
            case "attack": Attack(0); break;
            case "hit": Hit(0); break;
            case "die": Die(false); break;
            default: PlayState(name); break;
        }
    }

    /// <param name="which">Number of the attack. The first attack replaces those that the monster doesn't have.</param>
    public bool Attack(int which) => !Dead && Motions != null && PlayOneShot(Motions.AttackMotion(which), hold: false);

    /// <param name="side">Where it is hit from.</param>
    public bool Hit(int side) => !Dead && Motions != null && PlayOneShot(Motions.DamageMotion(side), hold: false);

    /// <param name="fly">Thrown off its feet.</param>
    public bool Die(bool fly)
    {
        if (Motions == null) return false;
        Dead = true;
        return PlayOneShot(fly && HasMotion(Motions.FlyDie) ? Motions.FlyDie : Motions.Die, hold: true);
    }

    public void Revive()
    {
        Dead = false;
        PlayMotion("stand");
    }

    protected override void OnModelReady()
    {
        Motions = MonsterMotionSet.Get(Info!.MotionId);
        Animator!.MotionEnded += OnMotionEnded;
        SetBase(Motions.Stand[0]);
        PlayMotion(PendingMotion);
    }

    private void PlayState(string name)
    {
        var index = Motions!.FromName(name);
        if (index == 0 || Dead && name != "dead") return;
        if (name == "run" && !HasMotion(index)) index = Motions.Walk[0];
        if (SetBase(index)) PlayMotionIndex(index, loop: true);
    }

    private void OnMotionEnded(int motion)
    {
        if (Dead && motion != Motions!.Died && motion != Motions.FlyDied)
        {
            var flew = motion == Motions.FlyDie && motion != Motions.Die;
            PlayOneShot(flew ? Motions.FlyDied : Motions.Died, hold: true, fade: 0);
        }
        MotionEnded?.Invoke(motion);
    }
}
