/*
 * Runs a duel between two heroes through its phases: Ready for 6 seconds, Fight for up to 60,
 * Ended for 7, then None. Tick drives it and must be called repeatedly, since the until field only
 * marks when the current phase runs out. A fight is decided early when a hero is beaten or
 * deserts, and all results pass through Decide, which returns lost life. Dissolve finally lifts
 * the sparring state and tells the clients that the battle is gone.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>An agreed duel, from its count-down to its end. Neither hero can die in it, and both get their life back.</summary>
public sealed class Duel
{
    // Clients count these times by themselves.
    private const long ReadyMs = 6_000, FightMs = 60_000, TitleMs = 7_000;

    /// <summary>
    /// The index is the team's number in messages and also the index into lifeBefore, so the order
    /// must not change.
    /// </summary>
    private readonly Hero[] teams;
    private readonly uint[] lifeBefore;
    private readonly uint id;
    private long until;

    public Duel(Hero host, Hero guest, long now)
    {
        teams = [host, guest];
        lifeBefore = [host.Life, guest.Life];
        id = host.Place!.NewId();
        until = now + ReadyMs;
        foreach (var hero in teams)
        {
            hero.Sparring = true;
            // Covers count-down and fight, 66 seconds from now; a longer protection that the hero
            // already has is kept.
            hero.IgnoredByMonstersUntil = Math.Max(hero.IgnoredByMonstersUntil, until + FightMs);
            TellBattle(hero, PartyBattleKind.Duel);
        }
        host.TellAll(MP.BATTLE, P.MP_BATTLE_VIMU_CREATESTAGE, new MSGBASE(host.Id));
    }

    /// <summary>A <see cref="BattlePhase"/>; None when it is over.</summary>
    public int Phase { get; private set; } = BattlePhase.Ready;

    public bool Has(Hero hero) => teams.Contains(hero);

    public void Tick(long now)
    {
        // One point of life counts as beaten, because heroes don't die in a duel and waiting for
        // zero would never end it.
        var beaten = Phase == BattlePhase.Fight ? Array.FindAll(teams, hero => hero.Life <= 1) : [];
        // A skill may return part of the last blow's damage, so both can fall at once.
        if (beaten.Length > 0) Decide(loser: beaten.Length == 1 ? Array.IndexOf(teams, beaten[0]) : null, now);
        // After a decision just above, until lies 7 seconds ahead, so the same tick goes no
        // further.
        if (now < until) return;
        if (Phase == BattlePhase.Ready) Begin(now);
        else if (Phase == BattlePhase.Fight) Decide(loser: null, now);
        else Dissolve();
    }

    /// <summary>A hero who leaves the map has lost.</summary>
    public void Desert(Hero hero, long now)
    {
        // Leaving during the count-down loses as well; once the duel is decided, the result
        // stands.
        if (Phase != BattlePhase.Ended) Decide(Array.IndexOf(teams, hero), now);
    }

    /// <summary>
    /// Leaves out a hero who is no longer the current one of their player, so that nothing more is
    /// sent to them.
    /// </summary>
    private IEnumerable<Hero> Present => teams.Where(hero => hero.Player.Hero == hero);

    private void Begin(long now)
    {
        Phase = BattlePhase.Fight;
        until = now + FightMs;
        Tell(P.MP_BATTLE_START_NOTIFY, new MSGBASE());
    }

    /// <param name="loser">Null for a draw.</param>
    private void Decide(int? loser, long now)
    {
        Phase = BattlePhase.Ended;
        until = now + TitleMs;
        // Teams are 0 and 1, so 1 - lost is the winner: if team 0 lost, team 1 has won.
        if (loser is { } lost) Tell(P.MP_BATTLE_VICTORY_NOTIFY, new MSG_DWORD2 { dwData1 = (uint)(1 - lost), dwData2 = lost });
        else Tell(P.MP_BATTLE_DRAW_NOTIFY, new MSGBASE());
        foreach (var (team, hero) in teams.Index())
        {
            // Only what is missing is returned: 500 before and 120 now gives 380. The comparison
            // also keeps the unsigned subtraction from wrapping when a hero has more life than
            // before.
            if (hero.Life < lifeBefore[team]) GiveBack(hero, lifeBefore[team] - hero.Life);
            // The duel's own protection can't reach past this limit, so it is cut to the end of
            // the title. Started at 0 and decided at 20000, it falls from 66000 to 27000. A longer
            // one from elsewhere stays.
            if (hero.IgnoredByMonstersUntil <= now + ReadyMs + FightMs) hero.IgnoredByMonstersUntil = until;
        }
    }

    private static void GiveBack(Hero hero, uint life)
    {
        hero.TellAll(MP.SKILL, P.MP_SKILL_SKILL_SINGLE_RESULT, hero.Healing(life));
        hero.Recover(life);
    }

    private void Dissolve()
    {
        Phase = BattlePhase.None;
        Tell(P.MP_BATTLE_DESTROY_NOTIFY, new MSGBASE());
        foreach (var hero in Present)
        {
            hero.Sparring = false;
            TellBattle(hero, PartyBattleKind.None);
        }
    }

    private void TellBattle(Hero hero, byte kind)
    {
        var battle = kind == PartyBattleKind.Duel ? id : 0;
        hero.Send(MP.BATTLE, P.MP_BATTLE_INFO, new RawBody(w =>
        {
            w.U32(hero.Id);
            w.U8(0);
            w.U32(battle);
            w.U8(kind);
            w.U8(BattlePhase.Ready);
            w.U32Array([0, teams[0].Id, teams[1].Id], 3);
        }));
        // Outside a battle the team is 0, as is the battle's id.
        var team = battle == 0 ? 0 : (uint)Array.IndexOf(teams, hero);
        hero.TellAll(MP.BATTLE, P.MP_BATTLE_CHANGE_OBJECTBATTLE,
            new MSG_DWORD3 { dwObjectID = hero.Id, dwData1 = battle, dwData2 = team, dwData3 = kind });
    }

    private void Tell(int protocol, IWireStruct body)
    {
        foreach (var hero in Present) hero.Send(MP.BATTLE, protocol, body);
    }
}
