namespace VQ.Game.Sync;

/// <summary>
/// Decides whether an action of the hero is blocked, and why. No flags are stored: each block registers a condition that is
/// evaluated when it is asked for, so it ends by itself when its window, answer or subject is gone.
/// <code>
/// world.Holds.While(Deeds.Walk | Deeds.Strike, "...", () => window.Open);
/// if (world.Holds.Refuses(Deeds.Walk)) return;   // the player has been told why
/// </code>
/// </summary>
public sealed class HeroHolds(Action<string> say)
{
    private const double TellInterval = 4; // seconds

    private readonly List<Hold> holds = [];
    private Hold? told;
    private double toldAt = double.NegativeInfinity;

    /// <param name="reason">One short line for the player.</param>
    /// <param name="lives">
    /// Whether the block applies. Computed from what the player sees, or from a wait that ends by itself: a stored flag might stay set.
    /// </param>
    public void While(Deeds kept, string reason, Func<bool> lives) => While(kept, () => reason, lives);

    /// <inheritdoc cref="While(Deeds, string, Func{bool})"/>
    public void While(Deeds kept, Func<string> reason, Func<bool> lives) => holds.Add(new(kept, reason, lives));

    public bool Keeps(Deeds deed) => Of(deed) != null;

    /// <summary>Why the player can't do it now; null when it is allowed.</summary>
    public string? Why(Deeds deed) => Of(deed)?.Reason();

    /// <summary>For something that the player has just tried: if it is blocked, tells them why, but not at every click.</summary>
    public bool Refuses(Deeds deed)
    {
        if (Of(deed) is not { } hold) return false;
        if (hold == told && Clock.Unscaled - toldAt < TellInterval) return true;
        told = hold;
        toldAt = Clock.Unscaled;
        say(hold.Reason());
        return true;
    }

    private Hold? Of(Deeds deed)
    {
        foreach (var hold in holds)
            if ((hold.Kept & deed) != 0 && hold.Lives()) return hold;
        return null;
    }

    private sealed record Hold(Deeds Kept, Func<string> Reason, Func<bool> Lives);
}
