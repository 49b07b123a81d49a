namespace VQ.Net;

// What the windows read, under the session's own name.
public sealed partial class LiveMiscSession
{
    public bool NotifyOn => _notice.On;
    /// <summary>A notice came before the hero was in the world, and nobody has shown it yet.</summary>
    public bool NotifyChanged { get => _notice.Changed; set => _notice.Changed = value; }
    public string NotifyTitle => _notice.Title;
    public string NotifyContext => _notice.Context;
    public bool[] EventApply => _notice.Apply;

    public bool WarNow => _connection.WarNow;
    public bool LuckyDraw { get => _connection.LuckyDraw; set => _connection.LuckyDraw = value; }
    public bool[] BattleChannel => _connection.BattleChannel;
    public bool[] PkAllowChannel => _connection.PkAllowChannel;
    public uint FlagGt => _connection.FlagGt;
    public uint FlagSiege => _connection.FlagSiege;

    public bool NoActionPenalty => _characters.NoActionPenalty;
    public Dictionary<uint, uint> DragonCount => _characters.DragonCount;

    /// <summary>The hero's rage has broken out.</summary>
    public bool HeroMussang { get => _rage.On; set => _rage.On = value; }
    public uint HeroMussangTime => _rage.Time;
    public long HeroMussangStart => _rage.Start;

    public void TestMussang(uint ms) => _rage.Pretend(ms);

    public List<Top> HeroTop => _tops.Heroes.Rows;
    public List<Top> MunpTop => _tops.Guilds.Rows;
    public List<Top> DungeonTop => _tops.Dungeons.Rows;
    public string HeroTopTime => _tops.Heroes.Time;
    public string MunpTopTime => _tops.Guilds.Time;
    public string DungeonTopTime => _tops.Dungeons.Time;
    public int HeroTopArrived => _tops.Heroes.Arrived;
    public int MunpTopArrived => _tops.Guilds.Arrived;
    public bool RankFlicker { get => _tops.Flicker; set => _tops.Flicker = value; }

    public uint VipTotal => _rewards.VipTotal;
    public int VipLevel => _rewards.VipLevel;
    public int[] VipValue => _rewards.VipValue;
    public bool AskVip() => InWorld && Game.Send(MP.ITEM, P.MP_ITEM_GOLD_MONEY_SYN, new MSG_DWORD4 { dwObjectID = HeroId });
    public bool ClaimVip(int level) =>
        InWorld && Game.Send(MP.CHAR, P.MP_CHAR_VIP_GET_SYN, new MSG_DWORD { dwObjectID = HeroId, dwData = (uint)level });
    public int LoginEventArrived => _rewards.LoginArrived;
    public int LoginEventTime => _rewards.LoginTime;
    public uint LoginEventItem => _rewards.LoginItem;
    public int LoginEventParse => _rewards.LoginParse;
    public string LoginEventText => _rewards.LoginText;
    public int LoginEventQty => _rewards.LoginQty;
    public uint LoginEventTotal => _rewards.LoginTotal;
    public int LoginEventCount => _rewards.LoginCount;

    public List<Member> TeamMembers => _battle.Members;
    /// <summary>-1 for none.</summary>
    public int VictoryTeam => _battle.VictoryTeam;
    public bool Draw => _battle.Draw;
    public int HeroBattleKind => _battle.HeroKind;
    public bool HeroInVimu => HeroBattleKind == PartyBattleKind.Duel;

    public Dictionary<int, uint> BossShield => _bosses.Shields;
    /// <summary>The first monster of that kind in sight, 0 for none.</summary>
    public uint BossOf(int kind) => _bosses.Find(kind);

    public Dictionary<uint, ushort> Tactics => _tactics.Kinds;
    public Dictionary<uint, uint> TacticAnchor => _tactics.Anchors;
    public uint PartyTactic => _tactics.PartyTactic;

    public List<Journal> Journals => _journal.All;
    public List<Journal> SavedJournals => _journal.Saved;
    public int JournalVersion => _journal.Version;
    public int JournalResetCount => _journal.Resets;
    public bool JournalListed => _journal.Resets > 0;
    public void JournalGetListSyn() => _journal.Ask();
    public void JournalSend(uint index, bool delete) => _journal.Send(index, delete);
    public void SaveJournal(Journal entry) => _journal.Save(entry);
    public void DeleteJournal(Journal saved) => _journal.Delete(saved);
    public void AddWantedJournal(string? name, uint reason) => _journal.AddWanted(name, reason);

    public uint FubenTimeMs => _dungeon.TimeMs;
    /// <summary>When the time arrived, in ms on the connection clock.</summary>
    public long FubenTimeAt => _dungeon.TimeAt;
    public int FubenCount => _dungeon.Count;
    public int FubenMax => _dungeon.Max;
    public uint MissionFlag => _dungeon.MissionFlag;
    public uint MissionSub => _dungeon.MissionSub;
    public bool FubenPortal => _dungeon.Portal;
    public float PortalX => _dungeon.PortalX;
    public float PortalZ => _dungeon.PortalZ;
    public uint PortalKind => _dungeon.PortalKind;

    /// <summary>A row of a top list.</summary>
    public sealed record Top(int Key, int ObjectId, int Idx, string Name1, string Name2, int Change, int Stage, uint Data1, uint Data2);

    /// <summary>A fighter of a team battle.</summary>
    public sealed record Member(uint Id, string Name, int Team);

    /// <summary>An entry of the hero's journal.</summary>
    public sealed record Journal
    {
        public uint Index;
        public int Kind;
        public uint Param, Param2, Param3;
        public bool Saved;
        public string ParamName = "";
        public string RegDate = "";
    }
}
