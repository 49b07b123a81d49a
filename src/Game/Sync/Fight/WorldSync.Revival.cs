using VQ.Game.Flow;
using VQ.Net;

namespace VQ.Game.Sync;

// Back to life: the server allows it, the player chooses where, the server sets the hero there.
public sealed partial class WorldSync
{
    private const int BossEnds = 929, BossSecondsLeft = 930, Leaving = 643;      // messages
    private const int CountedSeconds = 10;
    private const double BeforeCount = 50;          // seconds

    /// <summary>The player may choose now.</summary>
    private bool reviveReady;

    // A dead hero has to leave a boss's map after a while.
    private int bossSeconds;
    private double nextBossMessage;                 // unscaled time

    /// <summary>The village is offered as a place to live again.</summary>
    public bool VillageRevive => GameTables.IsSiegeCastle(MapNum);

    /// <summary>A war for a fort goes on, which has a place of its own.</summary>
    public bool FortRevive => game?.FortWar.WarStart == true;

    /// <param name="where">0 here, 1 at the saved place, 2 in the village.</param>
    public void OnRevive(int where)
    {
        if (!HeroDead || !reviveReady || game == null || GameTables.IsEventMap(MapNum)) return;
        if (GameFlow.I?.ExitRequested == true)
        {
            hud?.AddSystemMessage(Msg(Leaving, Txt.ReviveLeaving));
            hud?.SetRevive(0);
            return;
        }
        var protocol = where switch
        {
            0 => P.MP_CHAR_REVIVE_PRESENTSPOT_SYN,
            1 => P.MP_CHAR_REVIVE_LOGINSPOT_SYN,
            2 when VillageRevive => P.MP_CHAR_REVIVE_VILLAGESPOT_SYN,
            _ => -1,
        };
        if (protocol < 0) return;
        if (!game.Send(MP.CHAR_REVIVE, protocol, new MSGBASE(session!.HeroId)))
        {
            hud?.AddSystemMessage(Txt.ReviveNotSent);
            return;
        }
        reviveReady = false;
        hud?.SetRevive(1);
    }

    private void ReadyToRevive()
    {
        if (reviveReady || GameTables.IsEventMap(MapNum)) return;
        reviveReady = true;
        hud?.SetRevive(2);
        if (!GameTables.IsBossMap(MapNum)) return;
        hud?.AddSystemMessage(Msg(BossEnds, Txt.BossMapEnds));
        (bossSeconds, nextBossMessage) = (CountedSeconds, Clock.Unscaled + BeforeCount);
    }

    private void CountBossSeconds()
    {
        if (!HeroDead || bossSeconds <= 0 || Clock.Unscaled < nextBossMessage) return;
        hud?.AddSystemMessage(ItemDb.Printf(Msg(BossSecondsLeft, Txt.BossSeconds), bossSeconds--));
        nextBossMessage = Clock.Unscaled + 1;
    }

    private void OnReviveRefused(int code)
    {
        if (!HeroDead || GameTables.IsEventMap(MapNum)) return;
        reviveReady = true;
        Say(string.Format(Txt.ReviveFailed, Txt.Revive(code)));
        hud?.SetRevive(2);
    }

    private void OnRevived(MOVE_POS m)
    {
        if (m.dwMoverID == session!.HeroId) ReviveHero(m.cpos);
        else
        {
            if (session.Find(m.dwMoverID) is { } o) o.Dead = false;
            if (Find(m.dwMoverID) is { } a) Revive(a, OnMap(m.cpos));
        }
    }

    private void ReviveHero(COMPRESSEDPOS place)
    {
        (HeroDead, reviveReady, bossSeconds) = (false, false, 0);
        session!.Position = place.Clone();
        if (HeroAvatar is { Loaded: true } hero) hero.Revive();
        scene?.StopHero(OnMap(place));
        hud?.SetRevive(0);
        PushVitals();
        PushTarget();
    }

    private void Revive(NetActor a, Vector3 place)
    {
        (a.Dead, a.DieFlag, a.PendingHits, a.Motion) = (false, false, 0, "");
        a.Life = a.MaxLife;     // the server doesn't tell how much of it he has
        a.Player?.Revive();
        a.Monster?.Revive();
        StopActor(a, place);
        a.Actor?.ShowLabel = ShowsName(a);
        if (a == selected) PushTarget();
    }
}
