using System.Numerics;
using VQ.Data;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>One hero's trial: time to read what it asks, the fight, the result, and the way home.</summary>
public sealed class Trial(Place yard, ushort skill, TrialInfo mission)
{
    // The client loads the map, shows a box, one text for five seconds and another until the start. Its result comes after four.
    private const long TimeToRead = 16_000, TimeForResult = 9_000, TimeToLeave = 10_000; // ms
    private const long MoreTimeToRead = 10_000; // ms; test runs take pictures of both texts, perhaps on a busy machine
    private const long TimeToReturn = 300_000; // ms after a lost link
    private const float Ring = 800; // cm around the middle, where the monsters stand
    private const uint HerosTeam = 0, MonstersTeam = 1;
    private const int UnreadBytes = 34;

    private enum Phase { Awaited, Reading, Fight, Result, Leaving }

    private Phase phase;
    private long until = long.MaxValue;
    private int kills;

    public Place Yard => yard;

    /// <summary>Whether the yard has been closed.</summary>
    public bool Closed { get; private set; }

    public void Welcome(Hero hero)
    {
        // After a lost link, the hero may be back before a tick has noticed it.
        if (phase is Phase.Reading or Phase.Fight && yard.Heroes.Count == 1) Reset();
        // A game master who looks in later starts nothing again.
        if (phase == Phase.Awaited) Begin(Phase.Reading, yard.World.TestRuns ? TimeToRead + MoreTimeToRead : TimeToRead);
        hero.Send(MP.BATTLE, P.MP_BATTLE_INFO, new RawBody(w =>
        {
            w.U32(hero.Id);
            w.U8(0);
            w.U32(yard.NewId());
            w.U8(PartyBattleKind.TrainingGround);
            w.U8(BattlePhase.Ready);
            w.Zero(UnreadBytes);
            w.U16(skill);
            w.U8((byte)(mission.AimSung - 1));
        }));
    }

    public void Count(Hero hero)
    {
        if (phase != Phase.Fight) return;
        kills++;
        TellPercent(hero);
        if (kills < mission.MonNum) return;
        End(hero, HerosTeam);
        LearningDesk.Raise(hero, skill, (byte)mission.AimSung);
    }

    public void Tick(long now)
    {
        if (yard.AwaitsReturn && phase < Phase.Result)
        {
            if (phase != Phase.Awaited) Reset();
            if (now < until) return;
        }
        Closed = yard.World.CloseIfDeserted(yard);
        if (Closed || yard.Heroes is not [var hero, ..] || now < until && !(phase == Phase.Fight && hero.Dead)) return;
        switch (phase)
        {
            case Phase.Reading: Start(hero); break;
            case Phase.Fight: End(hero, MonstersTeam); break;
            case Phase.Result:
                Begin(Phase.Leaving, TimeToLeave);
                hero.Reply(MP.SURYUN, P.MP_SURYUN_RETURNTOREALWORLD, hero.Character.Map);
                break;
            default: yard.World.AnswerLeaveRequest(hero); break;
        }
    }

    // The link is lost: the hero may begin again without paying.
    private void Reset()
    {
        Begin(Phase.Awaited, TimeToReturn);
        kills = 0;
        foreach (var monster in yard.Monsters.ToArray()) yard.Leave(monster);
    }

    private void Start(Hero hero)
    {
        Begin(Phase.Fight, mission.LimitTime);
        hero.Reply(MP.BATTLE, P.MP_BATTLE_START_NOTIFY);
        TellPercent(hero);
        if (yard.World.GameData.Monster(mission.MonKind) is not { } kind) return;
        for (var i = 0; i < mission.RegenNum; i++)
            yard.Spawn(kind, yard.Map.Start + Vector2.Transform(new(0, Ring), Matrix3x2.CreateRotation(MathF.Tau * i / mission.RegenNum)));
    }

    private void End(Hero hero, uint winner)
    {
        Begin(Phase.Result, TimeForResult);
        foreach (var monster in yard.Monsters.Where(monster => !monster.Dead).ToArray()) yard.Leave(monster);
        hero.Send(MP.BATTLE, P.MP_BATTLE_VICTORY_NOTIFY, new MSG_DWORD2 { dwObjectID = hero.Id, dwData1 = winner, dwData2 = 1 - winner });
    }

    private void TellPercent(Hero hero) =>
        hero.Reply(MP.SURYUN, P.MP_SURYUN_SUCCESSPERCENT, (uint)(100 * kills / mission.MonNum));

    private void Begin(Phase next, long length)
    {
        phase = next;
        until = yard.World.Now + length;
    }
}
