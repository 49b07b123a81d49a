namespace VQ.Actors;

public sealed class NpcActor : KindActor
{
    // The kinds that answer a click with a motion.
    private static readonly HashSet<int> clickKinds = [1, 2, 3, 4, 5, 8, 10, 12, 13, 15, 18, 22, 25, 45, 71, 74, 75, 76, 77, 78, 79, 84];
    private static readonly Random idleStarts = new(20261117);

    public event Action<int>? MotionEnded;

    /// <summary>Its number on its map, 0 for none.</summary>
    public int UniqueIdx { get; set; }

    /// <summary>The number by which the server knows it; 0 for one that only this client shows.</summary>
    public uint ObjectId { get; set; }

    public int JobKind => Info?.JobKind ?? 0;

    public override void PlayMotion(string? name)
    {
        if (name == null) return;
        if (Model == null) PendingMotion = name;
        else if (name == "click") Click();
        else
        {
            var motion = NpcMotions.FromName(name);
            if (motion > 0) PlayMotionIndex(motion, loop: true);
        }
    }

    public bool Click() => clickKinds.Contains(Kind) && PlayOneShot(NpcMotions.Click, hold: false);

    protected override void OnModelReady()
    {
        Animator!.MotionEnded += motion => MotionEnded?.Invoke(motion);
        if (Motion(NpcMotions.Stand) is not { } stand) return;
        SetBase(NpcMotions.Stand);
        Animator.Play(stand, NpcMotions.Stand, fade: 0);
        // Start at a random frame, so that NPCs of one kind do not move in sync.
        if (stand.LastFrame > 0) Animator.SetFrame(idleStarts.NextSingle() * stand.LastFrame);
    }
}
