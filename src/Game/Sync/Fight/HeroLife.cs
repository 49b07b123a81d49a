using VQ.Game.Systems;
using VQ.Net;
using VQ.World;

using static VQ.Game.Sync.MapPoints;

namespace VQ.Game.Sync;

/// <summary>The hero's death and revival: the server allows it, the player chooses where, and the server moves the hero there.</summary>
internal sealed class HeroLife(Visit visit)
{
    private const int BossEnds = 929, BossSecondsLeft = 930, Leaving = 643;      // messages
    private const int CountedSeconds = 10;
    private const double BeforeCount = 50, AnswerTime = 10;     // seconds

    /// <summary>The player may choose now where to revive.</summary>
    private bool reviveReady;

    private bool killerKnown;                       // the player has been told who caused the current death

    private double? answerUntil;                    // unscaled time until which the client waits for the answer to the choice
    private bool refusedLeaving;                    // refused while the hero is leaving the world; offered again if the hero stays

    // A dead hero has to leave a boss's map after a while.
    private int bossSeconds;
    private double nextBossMessage;                 // unscaled time

    public bool Dead { get; private set; }

    /// <summary>Whether the village is offered as a place to revive.</summary>
    public bool VillageRevive => GameTables.IsSiegeCastle(visit.MapNum);

    /// <summary>Whether a fort war is running, which has a separate place to revive.</summary>
    public bool FortRevive => visit.Game.FortWar.WarStart;

    private bool Exiting => visit.Sync.ExitRequested?.Invoke() == true;

    public void Step()
    {
        CountBossSeconds();
        if (refusedLeaving && !Exiting)
        {
            refusedLeaving = false;
            ShowPanel();
        }
        if (answerUntil == null || Clock.Unscaled < answerUntil) return;
        Offer();
        visit.Say(GameLanguage.Fill(Txt.ReviveFailed, Txt.LoginFailed(LoginError.Timeout)));
    }

    public void Die()
    {
        if (Dead) return;
        Dead = true;
        visit.Rest.End();
        MapMusic.CombatSound("playerDeath", visit.Hero.Avatar?.Root.WorldPosition
            ?? Cm.ToScene(visit.Hero.PositionCm), monsterDeath: false);
        visit.Session.Life = 0;
        visit.Combat.Abort();
        visit.Walk.CancelPath();
        visit.Talk.Abort();
        visit.Scene.StopHero();
        if (visit.Hero.Avatar is { Loaded: true } hero) hero.Die(fly: false);
        visit.Effects.PlaySilent(visit.Session.HeroId, Deaths.FallEffect, 0);
        visit.Say(Txt.YouDied);
        visit.Vitals.ShowOnHud();
        visit.Selection.ShowOnHud();
    }

    /// <returns>True once for each death.</returns>
    public bool TryMarkKillerKnown()
    {
        if (killerKnown) return false;
        return killerKnown = true;
    }

    /// <summary>Called when the map has loaded. The hero may arrive dead.</summary>
    public void Arrive()
    {
        Dead = visit.Session is { Life: 0, MaxLife: > 0 };
        if (Dead) visit.Hero.Avatar?.PlayMotion("dead");
        if (visit.Game.Pk.HeroPk) FxQueue.AddPk(visit.Session.HeroId);
        ShowPanel();
    }

    /// <param name="where">0 here, 1 at the saved place, 2 in the village.</param>
    public void OnRevive(int where)
    {
        if (!Dead || !reviveReady || GameTables.IsEventMap(visit.MapNum)) return;
        if (Exiting)
        {
            visit.Hud?.AddSystemMessage(WorldSync.Msg(Leaving, Txt.ReviveLeaving));
            refusedLeaving = true;
            ShowPanel();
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
        if (!visit.Game.Send(MP.CHAR_REVIVE, protocol, new MSGBASE(visit.Session.HeroId)))
        {
            visit.Hud?.AddSystemMessage(Txt.ReviveNotSent);
            return;
        }
        reviveReady = false;
        answerUntil = Clock.Unscaled + AnswerTime;
        ShowPanel();
    }

    public void ReadyToRevive()
    {
        if (reviveReady || GameTables.IsEventMap(visit.MapNum)) return;
        GameSystems.I?.Deals.CloseInventoryForRevive();
        Offer();
        if (!GameTables.IsBossMap(visit.MapNum)) return;
        visit.Hud?.AddSystemMessage(WorldSync.Msg(BossEnds, Txt.BossMapEnds));
        bossSeconds = CountedSeconds;
        nextBossMessage = Clock.Unscaled + BeforeCount;
    }

    public void OnReviveRefused(int code)
    {
        if (!Dead || GameTables.IsEventMap(visit.MapNum)) return;
        visit.Say(GameLanguage.Fill(Txt.ReviveFailed, Txt.Revive(code)));
        Offer();
    }

    public void OnRevived(MOVE_POS m)
    {
        if (m.dwMoverID == visit.Session.HeroId) ReviveHero(m.cpos);
        else
        {
            if (visit.Session.Find(m.dwMoverID) is { } o) o.Dead = false;
            if (visit.Actors.Find(m.dwMoverID) is { } a) visit.Deaths.Revive(a, OnMap(m.cpos));
        }
    }

    /// <summary>Lets the player choose, perhaps again.</summary>
    private void Offer()
    {
        reviveReady = true;
        answerUntil = null;
        ShowPanel();
    }

    private void ShowPanel() =>
        visit.Hud?.SetRevive(!Dead || refusedLeaving ? 0 : reviveReady ? 2 : answerUntil != null ? 1 : 0);

    private void CountBossSeconds()
    {
        if (!Dead || bossSeconds <= 0 || Clock.Unscaled < nextBossMessage) return;
        visit.Hud?.AddSystemMessage(ItemDb.Printf(WorldSync.Msg(BossSecondsLeft, Txt.BossSeconds), bossSeconds--));
        nextBossMessage = Clock.Unscaled + 1;
    }

    private void ReviveHero(COMPRESSEDPOS place)
    {
        Dead = killerKnown = false;
        reviveReady = refusedLeaving = false;
        answerUntil = null;
        bossSeconds = 0;
        visit.Bounty.OnRevived();
        visit.Session.Position = place.Clone();
        if (visit.Hero.Avatar is { Loaded: true } hero) hero.Revive();
        visit.Scene.StopHero(OnMap(place));
        ShowPanel();
        visit.Vitals.ShowOnHud();
        visit.Selection.ShowOnHud();
    }
}
