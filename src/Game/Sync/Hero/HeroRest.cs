using VQ.Actors;
using VQ.Net;

namespace VQ.Game.Sync;

/// <summary>Resting: plays the sitting motion, and shows a glow for as long as it lasts.</summary>
internal sealed class HeroRest(Visit visit)
{
    public const int RestBegins = 36, RestingMotion = 37, RestEnds = 38, RestEffect = 18;

    /// <summary>The hero rests because the player asked for it.</summary>
    public bool Manual { get; private set; }

    /// <summary>The hero rests because the automatic hunt asked for it.</summary>
    public bool ForHunt { get; private set; }

    public void Toggle()
    {
        if (visit.Hunt.Settings != null)
        {
            visit.Say("กรุณาหยุดบอทก่อนนั่งฟื้นพลัง");
            return;
        }
        if (!Manual)
        {
            visit.Walk.StandStill();
            visit.Selection.Select(null);
        }
        Set(!Manual);
    }

    /// <summary>Ends a rest that the player asked for, before the hero does something else.</summary>
    /// <returns>False when the server couldn't be told.</returns>
    public bool StandUp() => !Manual || Set(false);

    /// <summary>Called when the hero dies.</summary>
    public void End()
    {
        Manual = ForHunt = false;
        if (visit.Hero.Avatar is { } hero) EndOf(visit.Session.HeroId, hero);
    }

    /// <summary>Ends the resting motion of a player who dies.</summary>
    public void EndOf(uint id, PlayerAvatar player)
    {
        if (player.InStateMotion(RestingMotion)) Show(id, player, sits: false);
    }

    public void Show(uint id, bool sits)
    {
        if (id == visit.Session.HeroId)
        {
            if (!sits) Manual = false;
            ForHunt = sits && visit.Hunt.Settings != null;
            RestPose(sits);
        }
        else if (visit.Actors.Find(id)?.Player is { } player) Show(id, player, sits);
    }

    private void RestPose(bool sits)
    {
        if (visit.Hero.Avatar is { } hero && !visit.Life.Dead) Show(visit.Session.HeroId, hero, sits);
    }

    public void Show(uint id, PlayerAvatar player, bool sits)
    {
        player.PlayStateMotion(RestBegins, RestingMotion, RestEnds, sits);
        if (sits) visit.PersistentEffects.Add(id, FxQueue.KeyState, RestEffect, 0);
        else visit.PersistentEffects.Remove(id, FxQueue.KeyState);
    }

    /// <summary>Starts or ends a rest.</summary>
    /// <returns>False when the server couldn't be told.</returns>
    public bool Set(bool sit)
    {
        if (!Ask(sit)) return false;
        Manual = sit;
        return true;
    }

    public void SetForHunt(bool sit) => ForHunt = Ask(sit) && sit;

    private bool Ask(bool sit)
    {
        var protocol = sit ? P.MP_UNGIJOSIK_START : P.MP_UNGIJOSIK_END;
        if (!visit.Game.Send(MP.UNGIJOSIK, protocol, new MSGBASE(visit.Session.HeroId))) return false;
        RestPose(sit);
        return true;
    }
}
