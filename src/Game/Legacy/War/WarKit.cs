using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>The root of one war's windows. A clock among them outlasts a change of map, but not of character.</summary>
public abstract class WarKit(string name) : LegacyKit(name, 7)
{
    private (GameClient Game, uint Hero)? shownTo;

    protected static uint FrameMs => (uint)Math.Round(Clock.UnscaledDelta * 1000.0, MidpointRounding.ToEven);

    protected static bool Loads(params ReadOnlySpan<string> documents)
    {
        foreach (var document in documents)
            if (LegacyLayout.Load(document) == null) return false;
        return true;
    }

    protected static bool HeroPetOut() => Game?.World is { } world && world.Objects.Values.Any(one => one.Pet?.MasterID == world.HeroId);

    protected sealed override void Tick()
    {
        if (!InWorld() || Game is not { World.Hero: not null } game)
        {
            if (shownTo != null) Leave();
            return;
        }
        if (shownTo is { } last && last != (game, game.World.HeroId)) Forget();
        shownTo = (game, game.World.HeroId);
        Tick(game);
    }

    protected abstract void Tick(GameClient game);

    /// <summary>Each frame outside the world.</summary>
    protected virtual void Leave() => HideAll();

    /// <summary>Another character has entered.</summary>
    protected abstract void Forget();
}
