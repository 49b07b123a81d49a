/*
 * Keeps what is known of the guild tournament and sends the hero's requests. The Ask and Syn
 * methods only start an exchange; the results come later through Receive, which fills the
 * properties and queues events. Started switches Tick from the entrance time to the fight time,
 * and is set by StartBattle or by the server's score message. Methods that change state outside
 * Receive call Touch themselves, except Tick and the two that edit the standings.
 */
namespace VQ.Net;

/// <summary>
/// The tournament of up to 32 guilds: registering, the standings, the battles, and the score of the one that the hero is at.
/// </summary>
public sealed partial class GuildTournamentSession(GameClient game)
    : WarSession<GuildTournamentSession.Event>(game, MP.GTOURNAMENT, "a service of the guild tournament")
{
    public const int MapNum = 28, MaxGuilds = 32, LimitLevel = 2, LimitMember = 5, StateProcess = 4;
    /// <summary>
    /// The server sends these codes in its refusals, and RegistSyn also returns two of them itself.
    /// </summary>
    public const uint ErrNone = 0, ErrNotRegistDay = 1, ErrNotRegistCancelDay = 2, ErrNoGuildInfo = 3, ErrMaxGuildOver = 4;
    public const uint ErrAlreadyRegist = 5, ErrAlreadyCancel = 6, ErrUnderMember = 7, ErrUnderLevel = 8, ErrDeleteApplied = 9;
    public const uint ErrNoGuildMaster = 10, ErrNoPosition = 11, ErrNoBattle = 12, ErrJoinFail = 13, ErrNotEnterTime = 14;
    public const uint ErrStudent = 15, ErrError = 16;
    public const int Fight32 = 0, Fight16 = 1, Fight8 = 2, Fight4 = 3, Fight3_4 = 4, Fight1_2 = 5, FightEnd = 7, FightEvent = 8;
    public const uint EventStart = 1, EventNoGuild = 2, EventCreateFailed = 3, EventMaxOver = 4, EventAlreadyJoined = 5;

    /// <summary>In place of the count, on a day without registration.</summary>
    public const uint NoRegistration = 999;

    /// <summary>The number of guilds that each stage is named after.</summary>
    public static readonly int[] Ranking = [32, 16, 8, 4, 2, 1];

    /// <summary>
    /// One immutable record can fill all the free places. Its Position is 0 wherever it stands, so
    /// a free place is told by GuildIdx 0.
    /// </summary>
    private static readonly Standing nobody = new(0, "", 0, 0, 0, 0);

    public enum EventKind
    {
        Chat, ChatGT, ChatGTText, Box, MoveBox, EndDeal, Regist, RegistClose, CancelClose, Standing, Battles, Score, ScoreChanged,
        MiniMapOn, Moving, Flag,
    }

    public sealed record Event(EventKind Kind, int Msg, object[] Args, string Text = "", uint Data = 0);

    /// <summary>An argument that stands for the text of another message.</summary>
    public sealed record MsgArg(int Msg);

    /// <param name="Rank">The stage reached, as one of <see cref="Ranking"/>.</param>
    public sealed record Standing(uint GuildIdx, string Name, uint Mark, int Position, int Rank, int Process);

    public sealed record Battle(int Group, uint Id, string Guild1, string Guild2);

    public uint RegistCount { get; set; }
    /// <summary>
    /// The index is the guild's Position, which AddGuildInfo keeps below 32.
    /// </summary>
    public Standing[] Standings { get; } = [.. Enumerable.Repeat(nobody, MaxGuilds)];
    public int CurTournament { get; set; } = Fight8;
    public List<Battle> Battles { get; } = [];
    public bool PlayOff { get; private set; }

    public string[] ScoreNames { get; } = ["", ""];
    /// <summary>
    /// Indexed by side, 0 or 1, as ScoreNames is.
    /// </summary>
    public uint[] Score { get; } = new uint[2];

    /// <summary>In ms, as <see cref="EntranceTime"/> is.</summary>
    public uint FightTime { get; private set; }
    /// <summary>
    /// Two minutes, until the server's score message brings the real value.
    /// </summary>
    public uint EntranceTime { get; private set; } = 120_000;
    public bool Started { get; private set; }

    /// <summary>The hero only watches, and may leave.</summary>
    public bool OutButton { get; set; }
    public uint Flag { get; private set; }

    public bool AskRegistCount() => ExpectAnswer(Send(P.MP_GTOURNAMENT_REGISTCOUNT));
    public bool AskStanding() => ExpectAnswer(Send(P.MP_GTOURNAMENT_STANDINGINFO_SYN, new MSG_WORD { wData = 1 }));
    /// <summary>
    /// 0 asks for the hero's own battle; ObserverSyn sends the same message with a battle's id.
    /// </summary>
    public bool AskEnter() => ExpectAnswer(Send(P.MP_GTOURNAMENT_MOVETOBATTLEMAP_SYN, 0));
    public bool AskBattles() => ExpectAnswer(Send(P.MP_GTOURNAMENT_BATTLEINFO_SYN));
    public void RegistCancelSyn() => ExpectAnswer(Send(P.MP_GTOURNAMENT_REGISTCANCEL_SYN));
    /// <summary>
    /// Sends 0 when there is no world or hero, and waits for no answer.
    /// </summary>
    public void ObserverExit() => Send(P.MP_GTOURNAMENT_OBSERVER_EXIT, Game.World?.Hero?.BaseObjectInfo.BattleID ?? 0);

    /// <summary>
    /// Only the guild master may register, which is checked here before anything is sent. ErrNone
    /// does not mean registered: that is known when REGIST_ACK or REGIST_NACK arrives.
    /// </summary>
    public uint RegistSyn()
    {
        if (!HeroMaster) return ErrNoGuildMaster;
        ExpectAnswer(Send(P.MP_GTOURNAMENT_REGIST_SYN));
        return ErrNone;
    }

    /// <summary>
    /// A summoned pet bars watching: the player gets message 1279 and nothing is sent. False is
    /// also returned for a null battle.
    /// </summary>
    public bool ObserverSyn(Battle? battle)
    {
        if (battle == null) return false;
        if (!Game.Pets.PetSummoned) return ExpectAnswer(Send(P.MP_GTOURNAMENT_MOVETOBATTLEMAP_SYN, battle.Id));
        Chat(1279);
        return false;
    }

    /// <summary>
    /// Runs down one time only, by ms. The times are unsigned, so at most what is left is
    /// subtracted: with 30 left and 50 passed the result is 0, where a plain subtraction would wrap
    /// to 4294967276.
    /// </summary>
    public void Tick(uint ms)
    {
        if (Started) FightTime -= Math.Min(FightTime, ms);
        else EntranceTime -= Math.Min(EntranceTime, ms);
    }

    /// <summary>
    /// Does what StartBattle does and also announces it in the chat.
    /// </summary>
    public void BattleStarted()
    {
        StartBattle();
        Chat(974);
    }

    public void StartBattle()
    {
        Started = true;
        Touch();
    }

    public void EndBattle()
    {
        Started = false;
        FightTime = 0;
        Touch();
    }

    public void ClearBattles()
    {
        Battles.Clear();
        PlayOff = false;
        Touch();
    }

    public void AddGuildInfo(Standing standing)
    {
        // A later guild at the same position replaces the earlier one; a position of 32 or more is
        // dropped.
        if (standing.Position < MaxGuilds) Standings[standing.Position] = standing;
    }

    public void ResetStandings() => Array.Fill(Standings, nobody);

    /// <summary>
    /// Leaves Text and Data at their defaults. An event that needs them, such as Flag, is enqueued
    /// directly.
    /// </summary>
    public void Push(EventKind kind, int msg = 0, params object[] args) => Enqueue(new(kind, msg, args));

    public void Chat(int msg, params object[] args) => Push(EventKind.Chat, msg, args);

    public void ChatGT(int msg, params object[] args) => Push(EventKind.ChatGT, msg, args);

    protected internal override void LeaveWorld()
    {
        base.LeaveWorld();
        Started = false; // a hero who leaves in a battle hears of no end
    }
}
