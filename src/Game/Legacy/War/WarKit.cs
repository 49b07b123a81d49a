using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>The root of one war's windows. A clock among them outlasts a change of map, but not a logout.</summary>
public abstract class WarKit(string name) : LegacyKit(name, WindowOrder)
{
    private bool shown;

    protected static uint FrameMs => (uint)Math.Round(Clock.UnscaledDelta * 1000.0, MidpointRounding.ToEven);

    protected static bool Loads(params ReadOnlySpan<string> documents)
    {
        foreach (var document in documents)
            if (LegacyLayout.Load(document) == null) return false;
        return true;
    }

    protected sealed override void Tick()
    {
        if (InWorld() && Game is { World.Hero: not null } game)
        {
            shown = true;
            Tick(game);
        }
        else if (shown)
        {
            Leave();
            // A logout that was asked for may still be refused.
            if (Game?.State is GameState.EnteringWorld or GameState.InWorld or GameState.WaitCharacterList) return;
            shown = false;
            Forget();
        }
    }

    protected abstract void Tick(GameClient game);

    /// <summary>Each frame outside the world.</summary>
    protected virtual void Leave() => HideAll();

    /// <summary>The character has logged out, or the connection is lost.</summary>
    protected abstract void Forget();
}
