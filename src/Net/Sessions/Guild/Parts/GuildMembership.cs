/*
 * Carries out founding, disbanding, joining and leaving, and writes the results to the hero's own
 * record as well as to the roster, the charter and the points. The request methods only check and
 * send; membership itself changes when the server's message arrives. A full guild description goes
 * through Take, while the ways in which the hero loses the guild meet in LeftGuild. A founding
 * stays pending from a successful send until an answer or Load completes it, and meanwhile blocks
 * another founding and a disbanding.
 */
using static VQ.Net.GuildSession;

namespace VQ.Net;

/// <summary>Founding and disbanding, coming and going: keeps the roster and the players' own records in step.</summary>
public sealed class GuildMembership : GuildPart
{
    private const byte NameRefused = 2;
    private const int CannotMsg = 44;

    private readonly PendingRequest<GuildCreateRequest> founding;

    internal GuildMembership(GuildSession guild, GameClient game) : base(guild, game)
    {
        founding = new(game.PendingRequests, "a guild's founding");
        On(P.MP_GUILD_CREATE_ACK, 130, body => CreateGuildResult(body.U32(), body.Str(GuildWire.Name)));
        On(P.MP_GUILD_CREATE_NACK, 0, OnNotCreated);
        On(P.MP_GUILD_BREAKUP_ACK, OnBrokenUp);
        ShowLineOn(P.MP_GUILD_BREAKUP_NACK, 55);
        On(P.MP_GUILD_ADDMEMBER_ACK, 158, OnMemberAdded);
        On(P.MP_GUILD_DELETEMEMBER_ACK, 114, OnMemberGone);
        ShowLineOn(P.MP_GUILD_DELETEMEMBER_NACK, CannotMsg);
        Guild.AddHandler(P.MP_GUILD_INFO, GuildTotalInfo.LeastLength, OnInfo);
        // The message does not supply the hero's rank here; which of the two protocols arrives
        // decides it.
        Guild.AddHandler(P.MP_GUILD_ACCEPT_ACK, GuildTotalInfo.LeastLength, p => OnJoined(p, MemberRank));
        Guild.AddHandler(P.MP_GUILD_ACCEPT_STUDENT_ACK, GuildTotalInfo.LeastLength, p => OnJoined(p, Student));
        On(P.MP_GUILD_SECEDE_ACK, () => OnHeroLeft(48));
        On(P.MP_GUILD_SETENTRYDATE, 126, body => EntryDate = body.Str(GuildWire.Name));
        On(P.MP_GUILD_MEMBERLEVEL_NOTIFY, MSG_DWORD2.Length, OnMemberLevel);
        Guild.AddHandler(P.MP_GUILDNAME_CHANGE, 130, OnGuildName);
        On(P.MP_GUILD_LOGINFO, 117, OnPresence);
    }

    public uint Selected { get; set; }

    /// <summary>From when on the hero may join a guild again.</summary>
    public string EntryDate { get; private set; } = "";

    private GuildRoster Roster => Guild.Roster;

    /// <param name="usable">Whether the name has passed the client's checks.</param>
    public bool CreateGuildSyn(string guildName, string intro, bool usable)
    {
        if (founding.Waiting) return Refuse(34);
        if (Guild.HeroGuild != 0) return Refuse(28);
        if (!usable) return Refuse(29);
        var request = new GuildCreateRequest { Name = guildName, Intro = intro };
        if (!Guild.Send(P.MP_GUILD_CREATE_SYN, request)) return false;
        founding.Begin(request, PendingRequests.AnswerMs, _ => Guild.Chat(CannotMsg));
        return true;
    }

    /// <param name="munpaDeleteText">Text of the note to the players who have applied to the guild.</param>
    public bool BreakUpGuildSyn(string munpaDeleteText)
    {
        // Without a hero, without a guild or below the rank of Master this fails silently; the
        // refusals below do show a line.
        if (Guild.Hero is not { MunpaID: not 0, PositionInMunpa: Master } hero) return false;
        if (hero.dwGuildUnionIdx != 0) return Refuse(1122);
        if (founding.Waiting) return Refuse(715);
        // The applicants must be told before the guild goes, because the server's answer leads to
        // LeftGuild, which loads the trainees anew.
        Guild.Trainees.MunpaDelete(munpaDeleteText);
        return Guild.Send(P.MP_GUILD_BREAKUP_SYN, new MSGBASE());
    }

    public bool DeleteMemberSyn() => !Guild.OnSiegeMap() && Guild.Send(P.MP_GUILD_DELETEMEMBER_SYN, new MSG_DWORD { dwData = Selected });

    /// <summary>
    /// Only the window closes at once. The hero's record and the roster stay as they are until
    /// MP_GUILD_SECEDE_ACK arrives and OnHeroLeft runs.
    /// </summary>
    public void SecedeSyn()
    {
        if (Guild.OnSiegeMap()) return;
        Guild.Send(P.MP_GUILD_SECEDE_SYN, new MSGBASE());
        Guild.Push(EventKind.CloseMain);
    }

    internal void Load()
    {
        // Ends a founding that is still waiting, so that it cannot block CreateGuildSyn after
        // loading.
        founding.Complete();
        Selected = 0;
        EntryDate = Game.World?.Hero?.HeroTotalInfo.MunpaCanEntryDate ?? "";
    }

    /// <summary>
    /// The answer holds just the id and the name, so the rest of the charter is built from the
    /// hero's own data: level 1, the current map, and the hero as master and sole member.
    /// </summary>
    private void CreateGuildResult(uint id, string name)
    {
        founding.Complete();
        SetHeroGuild(id, Master, name);
        // Must come before AddMember, which leaves a listed player's entry untouched: an old entry
        // of the hero would keep its former rank.
        Roster.Clear();
        Guild.Charter.Take(new()
        {
            Idx = id,
            Name = name,
            MasterIdx = World.HeroId,
            MasterName = World.HeroName,
            Level = 1,
            MapNum = (ushort)World.MapNum,
        });
        Roster.AddMember(World.HeroId, World.HeroName, (ushort)World.Level, Master, online: true);
        Guild.Points.Take(new());
        Guild.Push(EventKind.LevelChanged);
        Guild.Push(EventKind.Refresh);
        Guild.Push(EventKind.PointChanged);
        Guild.Chat(58);
    }

    private void OnNotCreated(ByteReader body)
    {
        founding.Complete();
        Guild.Chat(body.U8() == NameRefused ? 29 : CannotMsg);
    }

    private void OnInfo(Packet p)
    {
        Take(p.Read(new GuildTotalInfo()));
        Guild.Push(EventKind.LevelChanged);
    }

    private void OnJoined(Packet p, byte rank)
    {
        var info = p.Read(new GuildTotalInfo());
        // The hero's record is set first, so that it already names the new guild when Take pushes
        // its events.
        SetHeroGuild(info.Guild.Idx, rank, info.Guild.Name);
        Take(info);
        Guild.Chat(31, Guild.RankName(rank));
        if (rank == Student) Guild.Push(EventKind.MsgBox, 1489, info.Guild.Name);
    }

    // Entries that the roster has already stay as they are: changes come one by one.
    private void Take(GuildTotalInfo info)
    {
        Guild.Charter.Take(info.Guild);
        Guild.Points.Take(info);
        // The hero counts as online even if the server's entry says otherwise.
        foreach (var member in info.Members) Add(member, member.Online != 0 || member.Id == World.HeroId);
        Guild.Push(EventKind.PointChanged);
        Guild.Push(EventKind.Refresh);
    }

    private void Add(GuildMemberInfo member, bool online) => Roster.AddMember(member.Id, member.Name, member.Level, member.Rank, online);

    /// <summary>
    /// Handles both another player's arrival and the hero's own. In the second case the hero's
    /// record and the charter must also take over the guild, whose id and name precede the member's
    /// record in the message.
    /// </summary>
    private void OnMemberAdded(ByteReader body)
    {
        var id = body.U32();
        var name = body.Str(GuildWire.Name);
        var member = body.Record<GuildMemberInfo>();
        Add(member, member.Online != 0);
        Guild.Trainees.Joined(member.Name);
        if (member.Id == World.HeroId)
        {
            SetHeroGuild(id, member.Rank, name);
            Guild.Charter.Join(id, name);
        }
        Guild.Push(EventKind.Refresh);
        Guild.Chat(37, member.Name, Guild.RankName(member.Rank));
    }

    private void OnMemberGone(ByteReader body)
    {
        // An id that the roster lacks ends the handling here, so a repeated message shows no
        // second line.
        if (Roster.Find(body.U32()) is not { } member) return;
        // The hero's own removal clears the whole guild state instead of one entry.
        if (member.Id == World.HeroId)
        {
            OnHeroLeft(51);
            return;
        }
        Guild.Chat(body.U8() == 0 ? 42 : 43, member.Name);
        Roster.DeleteMember(member.Id);
        // The selection may point at the entry just deleted, so it is dropped.
        Selected = 0;
        Guild.Push(EventKind.Refresh);
        Guild.Push(EventKind.CloseRankNick);
    }

    private void OnMemberLevel(ByteReader body)
    {
        if (Guild.HeroGuild == 0) return;
        // For an unknown id the right-hand side is not evaluated, so the level is not even read;
        // the event is pushed all the same.
        Roster.Find(body.U32())?.Level = (ushort)body.I64();
        Guild.Push(EventKind.MemberLevels);
    }

    private void OnPresence(ByteReader body)
    {
        Roster.Find(body.U32())?.Online = body.I32() != 0;
        Guild.Push(EventKind.Refresh);
    }

    /// <summary>
    /// Works on any character in the world, not just the hero, and leaves the roster alone. An id
    /// of 0 does not clear MunpaID by itself: if a name comes with it, the old id stays.
    /// </summary>
    private void OnGuildName(Packet p)
    {
        if (World.CharacterOf(p.ObjectId) is not { } player) return;
        var body = p.AfterObject();
        var id = body.U32();
        player.GuildName = body.Str(GuildWire.Name);
        if (player.GuildName == "")
        {
            player.sGuildUnionName = "";
            player.MunpaID = player.dwGuildUnionIdx = 0;
        }
        if (id != 0) player.MunpaID = id;
    }

    private void OnBrokenUp()
    {
        LeftGuild(56);
        Guild.Push(EventKind.MarkChanged);
    }

    private void OnHeroLeft(int msg)
    {
        LeftGuild(msg);
        Game.FieldWar.Reset();
    }

    /// <summary>
    /// Expects a hero, which holds because only message handlers lead here. The hero's record,
    /// roster, union, charter and points are emptied before the Left event is pushed, so whoever
    /// handles it finds no remains of the guild.
    /// </summary>
    private void LeftGuild(int msg)
    {
        var hero = Guild.Hero!;
        SetHeroGuild(0, 0, "");
        hero.MarkName = hero.dwGuildUnionIdx = hero.dwGuildUnionMarkIdx = 0;
        hero.NickName = hero.sGuildUnionName = "";
        Roster.Clear();
        Game.Union.Leave();
        Guild.Trainees.Load();
        Guild.Charter.Take(new());
        Guild.Points.Take(new()); // the guild's plus times no longer hold for the hero
        Guild.Warehouse.CloseWarehouse();
        Guild.Push(EventKind.Left);
        Guild.Chat(msg);
    }

    /// <summary>
    /// Changes the hero's character only. The hero's roster entry holds a rank of its own, which
    /// callers must update separately.
    /// </summary>
    private void SetHeroGuild(uint id, byte rank, string name)
    {
        var hero = Guild.Hero!;
        hero.MunpaID = id;
        hero.PositionInMunpa = rank;
        hero.GuildName = name;
    }
}
