/*
 * Keeps what the client knows of a siege, sends the hero's requests and checks beforehand whether
 * they make sense. The request methods only send: the state changes when Receive handles the
 * server's reply, and the windows learn of it through queued events. Two waits run side by side,
 * the inherited one for an answer from the server and the one for the end of the hero's own
 * engraving. Tick has to be called with the elapsed time for the fight's clock to run. Reset
 * clears only what belongs to one stay on the siege map.
 */
namespace VQ.Net;

/// <summary>The war for the castle: registering for it, entering it, its gates and its seal.</summary>
public sealed partial class SiegeWarSession(GameClient game)
    : WarSession<SiegeWarSession.Event>(game, MP.SIEGEWAR, "a service of the siege or the castle")
{
    /// <summary>
    /// These values arrive as the code of a refusal, and SiegeRefusals picks the message by them,
    /// so they have to match the server's.
    /// </summary>
    public const uint ErrNoError = 0, ErrError = 1, ErrNoGuildInfo = 2, ErrNoGuildMaster = 3, ErrNoCastleGuild = 4;
    public const uint ErrFailedRegistTime = 5, ErrAlreadyDefenceProposal = 6, ErrAlreadyAttackRegist = 7, ErrDontDefenceProposal = 8;
    public const uint ErrNoProposalGuild = 9, ErrMyUnionIsCastleUnion = 10, ErrMyUnionIsOtherTeam = 11, ErrOverGuildCount = 12;
    public const uint ErrRegistTime = 13, ErrNoProposalTime = 14, ErrCastleGuild = 15, ErrNoPerfectGuild = 16;
    public const uint ErrOtherPlayerEngrave = 17, ErrNoBaseVillage = 18, ErrNoSiegeWarTime = 19, ErrObserver = 20, ErrNoAcceptTime = 21;
    /// <summary>
    /// The order counts: OnState announces the range from StateProclamation to StateEndSiegeWar.
    /// </summary>
    public const uint StateBefore = 0, StateProclamation = 1, StateAcceptance = 2, StateBeforeSiegeWar = 3, StateSiegeWar = 4;
    public const uint StateEndSiegeWar = 5;
    /// <summary>
    /// EngraveTime is in seconds; the wait multiplies it by 1000.
    /// </summary>
    public const int EngraveTime = 60, MaxGuildsPerTeam = 128;

    /// <summary>Only the attackers break gates and engrave.</summary>
    public const int Defenders = 0, Attackers = 1, Observers = 2;

    private const int NoGuild = 35, NotMaster = 726, TooPoor = 117, PetIsOut = 1279, BadTime = 1120, FirstYear = 2005;

    /// <summary>
    /// Indexed by the entry that CastleCheck gets.
    /// </summary>
    public static readonly uint[] GatePrice = [0, 1_000_000, 2_000_000, 3_000_000, 1_500_000, 2_500_000, 4_000_000];

    public enum EventKind
    {
        Chat, ChatGT, MoveBox, EndDeal, ProtectList, ProtectClose, Info, InfoClose, Profit, StartTime, StartTimeClose,
        EngraveStart, EngraveCancel, EngraveClose, TimeStart, TimeEnd, MunpaName, Effect, Moving, Flag,
    }

    /// <summary>
    /// Text and Data serve the kinds without a message: Effect puts the script and the object id
    /// there, Flag only the value.
    /// </summary>
    public sealed record Event(EventKind Kind, int Msg, object[] Args, string Text = "", uint Data = 0);

    /// <param name="Type">1 and 2 defend, 4 attacks.</param>
    public sealed record Guild(uint Idx, int Type, string Name);

    public sealed record Gate(uint Index, uint Life, uint Shield, int Level);

    /// <summary>
    /// Begins when the server reports the hero's start, not when the request is sent. It can
    /// outlast Engraving, which goes false as soon as the dialog closes.
    /// </summary>
    private readonly PendingRequest<MSGBASE> engraving = new(game.PendingRequests, "the end of an engraving in a castle");

    /// <summary>
    /// Created at its first use and then kept.
    /// </summary>
    public CastleProfit Profit => field ??= new(this, Game);

    public List<Guild> Proposals { get; } = [];
    public List<string> DefenceNames { get; } = [];
    public List<string> AttackNames { get; } = [];
    public uint RegistTime { get; private set; }
    public uint SiegeTime { get; private set; }

    /// <summary>-1 until one is announced.</summary>
    public int State { get; private set; } = -1;
    public uint Flag { get; private set; }

    /// <summary>In ms.</summary>
    public uint FightTime { get; private set; }
    public bool TimeStarted { get; private set; }

    /// <summary>Name of the guild that holds the castle.</summary>
    public string MunpaName { get; private set; } = "";
    public List<Gate> Gates { get; } = [];

    /// <summary>The defenders first.</summary>
    public List<uint> BattleGuilds { get; } = [];
    public int DefenceCount { get; private set; }
    public int AttackCount { get; private set; }
    public int HeroTeam { get; private set; }

    /// <summary>Players held fast during the battle, by object id.</summary>
    public HashSet<uint> Restrained { get; } = [];

    /// <summary>The progress of the hero's engraving is shown.</summary>
    public bool Engraving { get; private set; }
    /// <summary>
    /// Stays true after the dialog was closed, until the engraving ends, fails or times out.
    /// </summary>
    public bool HeroEngraveState => engraving.Waiting;

    public int TaxRate { get => Profit.TaxRate; set => Profit.TaxRate = value; }

    public bool AskProposals() => ExpectAnswer(Send(P.MP_SIEGEWAR_PROPOSALLIST_SYN));
    public bool AskGuildList() => ExpectAnswer(Send(P.MP_SIEGEWAR_GUILDLIST_SYN));
    public bool AskTimeInfo() => ExpectAnswer(Send(P.MP_SIEGEWAR_TIMEINFO_SYN));
    public bool DefenceRegist() => Send(P.MP_SIEGEWAR_DEFENCE_REGIST_SYN);
    public bool AttackRegist() => Send(P.MP_SIEGEWAR_ATTACK_REGIST_SYN);
    /// <summary>
    /// Guild 0 stands for no guild and is never sent.
    /// </summary>
    public bool AcceptGuild(uint guild) => guild != 0 && Send(P.MP_SIEGEWAR_ACCEPTGUILD_SYN, guild);
    public bool UpgradeGate(int entry) => Send(P.MP_SIEGEWAR_UPGRADE_GATE_SYN, (uint)entry);
    /// <summary>
    /// Waits only for the server's first reply; the engraving itself starts in OnEngrave.
    /// </summary>
    public bool EngraveSyn() => ExpectAnswer(Send(P.MP_SIEGEWAR_ENGRAVE_SYN, HeroGuild));
    /// <summary>
    /// Engraving stays set until the server's cancel message comes back.
    /// </summary>
    public bool EngraveCancelSyn() => Engraving && Send(P.MP_SIEGEWAR_ENGRAVE_CANCEL);
    public bool ProfitInfoSyn() => ExpectAnswer(Profit.Ask());

    // The kind takes eight bytes.
    public bool MoveIn(int kind) => Send(P.MP_SIEGEWAR_MOVEIN_SYN, new MSG_DWORD3 { dwData1 = HeroGuild, dwData2 = (uint)kind });

    /// <summary>
    /// An observer can't enter with a pet summoned; the player gets a message instead, and nothing
    /// is sent.
    /// </summary>
    public bool Observe()
    {
        if (!Game.Pets.PetSummoned) return MoveIn(Observers);
        Chat(PetIsOut);
        return false;
    }

    /// <param name="close">
    /// Whether the input window should close. False for a day that the month doesn't have, so that the player can correct it.
    /// </param>
    public bool RegistTimeSyn(string? year, string? mon, string? day, string? hour, out bool close)
    {
        close = true;
        uint y = SiegeTimes.Atoi(year), m = SiegeTimes.Atoi(mon), d = SiegeTimes.Atoi(day), h = SiegeTimes.Atoi(hour);
        // An empty hour is refused separately, since 0 is a valid hour.
        if (string.IsNullOrEmpty(hour) || y < FirstYear || m is < 1 or > 12 || d is < 1 or > 31 || h > 23)
        {
            Chat(BadTime);
            return false;
        }
        // A day up to 31 can still be too late for its month: 30 February 2006 passes the check
        // above, but DaysIn gives 28, so the window stays open and nothing is sent.
        close = d <= SiegeTimes.DaysIn(m, y);
        // The year goes out one higher than typed, and StTime keeps only its low four bits: 2005
        // becomes 2006 and is packed as 6.
        return close && Send(P.MP_SIEGEWAR_REGISTTIME_SYN, SiegeTimes.StTime(y + 1, m, d, h, 0, 0));
    }

    // Each check gives the message that refuses, or 0.
    public int MasterCheck() => HeroGuild == 0 ? NoGuild : HeroMaster ? 0 : NotMaster;

    /// <summary>
    /// The master's right is checked before the money. Having exactly the price is enough: entry 4
    /// passes with 1,500,000 and gives TooPoor with 1,499,999. An entry outside the table counts as
    /// price 0.
    /// </summary>
    public int CastleCheck(int entry, long money) => !HeroMaster ? NotMaster : money < GatePrice.ElementAtOrDefault(entry) ? TooPoor : 0;

    /// <summary>Only the master of a guild of the highest level may touch the seal.</summary>
    public int SealCheck(int guildLevel) => !HeroMaster ? 1010 : guildLevel != GuildSession.MaxLevel ? 1011 : 0;

    /// <summary>
    /// A refusal from SealCheck comes first; 1057 appears only for a hero who may touch the seal
    /// but isn't on the attacking team.
    /// </summary>
    public int EngraveCheck(int guildLevel) => SealCheck(guildLevel) == 0 && HeroTeam != Attackers ? 1057 : SealCheck(guildLevel);

    /// <summary>
    /// Returns the whole sum to pay and not the tax alone: 1000 with a tax of 50 gives 1050.
    /// </summary>
    public uint TaxForBuy(uint money) => money + Profit.Tax(money);

    /// <summary>
    /// Returns what is left for the seller: 1000 with a tax of 50 gives 950.
    /// </summary>
    public uint TaxForSell(uint money) => money - Profit.Tax(money);

    /// <summary>
    /// Works because BattleGuilds lists the defenders first: with a DefenceCount of 3, only the
    /// first three ids are searched.
    /// </summary>
    public bool IsDefenceGuild(uint guild) => BattleGuilds.Take(DefenceCount).Contains(guild);

    public void Tick(uint ms)
    {
        // Never takes off more than is left, as the unsigned time would wrap round: 500 ms less a
        // frame of 700 gives 0.
        if (TimeStarted) FightTime -= Math.Min(FightTime, ms);
    }

    /// <summary>
    /// Hides the progress only. The engraving goes on, so its wait is not completed here.
    /// </summary>
    public void EngraveDialogClosed()
    {
        Engraving = false;
        Touch();
    }

    public void EndEngraveState(uint id)
    {
        // OnEngrave calls this for anybody in sight, so other ids must leave the hero's wait
        // alone.
        if (id == HeroId) engraving.Complete();
    }

    /// <summary>
    /// State, the times, the guild lists and MunpaName survive this. Completing the wait keeps its
    /// timeout from firing later on another map.
    /// </summary>
    public void Reset()
    {
        Gates.Clear();
        Restrained.Clear();
        Engraving = false;
        engraving.Complete();
    }

    public void Push(EventKind kind, int msg = 0, params object[] args) => Enqueue(new(kind, msg, args));

    /// <param name="msg">0 for no line.</param>
    public void Chat(int msg, params object[] args)
    {
        if (msg != 0) Push(EventKind.Chat, msg, args);
    }

    /// <summary>
    /// Unlike Chat, this queues message 0 too, so callers pass a real number.
    /// </summary>
    public void ChatGT(int msg, params object[] args) => Push(EventKind.ChatGT, msg, args);

    public void Effect(uint id, string script) => Enqueue(new(EventKind.Effect, 0, [], script, id));

    /// <summary>
    /// Entering a world drops the gates, the restraints and the engraving of the stay before.
    /// </summary>
    protected internal override void EnterWorld(SEND_HERO_TOTALINFO hero) => Reset();
}
