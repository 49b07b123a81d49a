namespace VQ.Game.Sync;

/// <summary>
/// Decides whether an action of the hero is blocked, and why. No flags are stored: each block registers a condition that is
/// evaluated when it is asked for, so it ends by itself when its window, answer or subject is gone.
/// <code>
/// world.Blocks.Add(HeroActions.Walk | HeroActions.Strike, "...", () => window.Open);
/// if (world.Blocks.RefuseIfBlocked(HeroActions.Walk)) return;   // the player has been told why
/// </code>
/// </summary>
public sealed class ActionBlocks(Action<string> say)
{
    private const double TellInterval = 4; // seconds

    private readonly List<Block> blocks = [];
    private Block? told;
    private double toldAt = double.NegativeInfinity;

    /// <param name="reason">One short line for the player.</param>
    /// <param name="applies">
    /// Whether the block applies. Computed from what the player sees, or from a wait that ends by itself: a stored flag might stay set.
    /// </param>
    public void Add(HeroActions actions, string reason, Func<bool> applies) => Add(actions, () => reason, applies);

    /// <inheritdoc cref="Add(HeroActions, string, Func{bool})"/>
    public void Add(HeroActions actions, Func<string> reason, Func<bool> applies) => blocks.Add(new(actions, reason, applies));

    public bool IsBlocked(HeroActions action) => Of(action) != null;

    /// <summary>Why the player can't do it now; null when it is allowed.</summary>
    public string? ReasonFor(HeroActions action) => Of(action)?.Reason();

    /// <summary>For something that the player has just tried: if it is blocked, tells them why, but not at every click.</summary>
    public bool RefuseIfBlocked(HeroActions action)
    {
        if (Of(action) is not { } block) return false;
        if (block == told && Clock.Unscaled - toldAt < TellInterval) return true;
        told = block;
        toldAt = Clock.Unscaled;
        say(block.Reason());
        return true;
    }

    private Block? Of(HeroActions action)
    {
        foreach (var block in blocks)
            if ((block.Actions & action) != 0 && block.Applies()) return block;
        return null;
    }

    private sealed record Block(HeroActions Actions, Func<string> Reason, Func<bool> Applies);
}
