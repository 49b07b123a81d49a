/*
 * Gives the windows one place to read from: nearly all members here pass straight through to the
 * class that owns the state, so nothing is stored twice. Values change when Receive hands a packet
 * to that class, and Version in the other half of this class tells readers to look again. Some
 * setters and the journal methods write back to the owner, and two VIP methods send requests
 * themselves. The records for ranking rows, fighters and journal entries are declared here too.
 */
namespace VQ.Net;

// What the windows read, under the session's own name.
public sealed partial class LiveMiscSession
{
    // The messages that tell why a rebirth or an entrance was refused, by reason.
    public static IReadOnlyDictionary<ulong, int> RebirthNack => CharacterNotices.RebirthNack;
    public static IReadOnlyDictionary<uint, int> EntranceNack => DungeonProgress.EntranceNack;

    public bool NotifyOn => notice.On;
    /// <summary>A notice came before the hero was in the world, and has not been shown yet.</summary>
    public bool NotifyChanged { get => notice.Changed; set => notice.Changed = value; }
    public string NotifyTitle => notice.Title;
    public string NotifyContext => notice.Context;
    public bool[] EventApply => notice.Apply;

    public bool WarNow => connection.WarNow;
    /// <summary>
    /// The setter writes to the connection class itself, so a change made by one reader is seen by
    /// the others.
    /// </summary>
    public bool LuckyDraw { get => connection.LuckyDraw; set => connection.LuckyDraw = value; }
    public bool[] BattleChannel => connection.BattleChannel;
    public bool[] PkAllowChannel => connection.PkAllowChannel;
    public uint FlagGt => connection.FlagGt;
    public uint FlagSiege => connection.FlagSiege;

    public bool NoActionPenalty => characters.NoActionPenalty;
    public Dictionary<uint, uint> DragonCount => characters.DragonCount;

    /// <summary>The hero's rage has broken out.</summary>
    public bool HeroMussang { get => rage.On; set => rage.On = value; }
    public uint HeroMussangTime => rage.Time;
    /// <summary>
    /// On the connection clock, taken when the rage began; together with HeroMussangTime it gives
    /// the time left.
    /// </summary>
    public long HeroMussangStart => rage.Start;

    /// <summary>
    /// Changes the hero's three rage values and nothing else: no chat line, no effect, and no new
    /// Version.
    /// </summary>
    public void TestMussang(uint ms) => rage.SimulateForTest(ms);

    /// <summary>
    /// These are the live lists, cleared and refilled in place by the next message; a reader that
    /// needs the old rows must copy them.
    /// </summary>
    public List<Top> HeroTop => tops.Heroes.Rows;
    public List<Top> MunpTop => tops.Guilds.Rows;
    public List<Top> DungeonTop => tops.Dungeons.Rows;
    public string HeroTopTime => tops.Heroes.Time;
    public string MunpTopTime => tops.Guilds.Time;
    public string DungeonTopTime => tops.Dungeons.Time;
    public int HeroTopArrived => tops.Heroes.Arrived;
    public int MunpTopArrived => tops.Guilds.Arrived;
    /// <summary>
    /// Set when the server announces new rankings; reading a list does not clear it, so whoever
    /// shows the signal has to.
    /// </summary>
    public bool RankFlicker { get => tops.Flicker; set => tops.Flicker = value; }

    public uint VipTotal => rewards.VipTotal;
    public int VipLevel => rewards.VipLevel;
    public int[] VipValue => rewards.VipValue;
    /// <summary>
    /// InWorld is tested first, so outside the world nothing is sent and the result is false.
    /// </summary>
    public bool AskVip() => InWorld && Game.Send(MP.ITEM, P.MP_ITEM_GOLD_MONEY_SYN, new MSG_DWORD4 { dwObjectID = HeroId });
    /// <summary>
    /// True says that the request went out, not that the reward was granted; VipValue changes when
    /// the server's answer arrives.
    /// </summary>
    public bool ClaimVip(int level) =>
        InWorld && Game.Send(MP.CHAR, P.MP_CHAR_VIP_GET_SYN, new MSG_DWORD { dwObjectID = HeroId, dwData = (uint)level });
    /// <summary>
    /// Compare it with the last number seen to notice a new login message.
    /// </summary>
    public int LoginEventArrived => rewards.LoginArrived;
    public int LoginEventTime => rewards.LoginTime;
    public uint LoginEventItem => rewards.LoginItem;
    public int LoginEventParse => rewards.LoginParse;
    public string LoginEventText => rewards.LoginText;
    public int LoginEventQty => rewards.LoginQty;
    public uint LoginEventTotal => rewards.LoginTotal;
    public int LoginEventCount => rewards.LoginCount;

    public List<Member> TeamMembers => battle.Members;
    /// <summary>-1 for none.</summary>
    public int VictoryTeam => battle.VictoryTeam;
    /// <summary>
    /// VictoryTeam is -1 after a draw as well as before the first result, so check this to tell
    /// them apart.
    /// </summary>
    public bool Draw => battle.Draw;
    public int HeroBattleKind => battle.HeroBattleKind;
    /// <summary>
    /// Derived from the hero's last battle change, so it needs no state of its own.
    /// </summary>
    public bool HeroInVimu => HeroBattleKind == PartyBattleKind.Duel;

    public Dictionary<int, uint> BossShield => bosses.Shields;
    /// <summary>The first monster of that kind in sight, 0 for none.</summary>
    public uint BossOf(int kind) => bosses.Find(kind);

    public Dictionary<uint, ushort> Tactics => tactics.Kinds;
    /// <summary>
    /// Has the same keys as Tactics, but a formation without a carrier is missing here.
    /// </summary>
    public Dictionary<uint, uint> TacticAnchor => tactics.Anchors;
    /// <summary>
    /// 0 for none.
    /// </summary>
    public uint PartyTactic => tactics.PartyTactic;

    public List<Journal> Journals => journal.All;
    public List<Journal> SavedJournals => journal.Saved;
    public int JournalVersion => journal.Version;
    public int JournalResetCount => journal.Resets;
    /// <summary>
    /// Turns true with the first whole list, even an empty one; single added entries do not count.
    /// </summary>
    public bool JournalListed => journal.Resets > 0;
    public void JournalGetListSyn() => journal.Ask();
    /// <summary>
    /// Sends the message and leaves both lists as they are; SaveJournal and DeleteJournal send it
    /// and also update the lists.
    /// </summary>
    public void JournalSend(uint index, bool delete) => journal.Send(index, delete);
    /// <summary>
    /// Marks the given entry itself, so pass the one from Journals, not a copy; an entry already
    /// marked is ignored.
    /// </summary>
    public void SaveJournal(Journal entry) => journal.Save(entry);
    /// <summary>
    /// The entry is found by value, so an entry from SavedJournals or an equal copy will do.
    /// </summary>
    public void DeleteJournal(Journal saved) => journal.Delete(saved);
    public void AddWantedJournal(string? name, uint reason) => journal.AddWanted(name, reason);

    public uint FubenTimeMs => dungeon.TimeMs;
    /// <summary>When the time arrived, in ms on the connection clock.</summary>
    public long FubenTimeAt => dungeon.TimeAt;
    public int FubenCount => dungeon.Count;
    public int FubenMax => dungeon.Max;
    public uint MissionFlag => dungeon.MissionFlag;
    public uint MissionSub => dungeon.MissionSub;
    public bool FubenPortal => dungeon.Portal;
    public float PortalX => dungeon.PortalX;
    public float PortalZ => dungeon.PortalZ;
    public uint PortalKind => dungeon.PortalKind;

    /// <summary>A row of a top list.</summary>
    public sealed record Top(int Key, int ObjectId, int Idx, string Name1, string Name2, int Change, int Stage, uint Data1, uint Data2);

    /// <summary>A fighter of a team battle.</summary>
    public sealed record Member(uint Id, string Name, int Team);

    /// <summary>An entry of the hero's journal.</summary>
    public sealed record Journal
    {
        /// <summary>
        /// Being fields of a record, these take part in equality and in the hash code: changing one
        /// while the entry is a key in a hashed collection would lose it.
        /// </summary>
        public uint Index;
        public int Kind;
        public uint Param, Param2, Param3;
        public bool Saved;
        public string ParamName = "";
        public string RegDate = "";
    }
}
