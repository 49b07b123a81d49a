/*
 * Keeps the facts about the hero's guild and carries out changes of its introduction, notice,
 * level and home. Load starts from the hero's record, which gives only number and name, and Take
 * fills in the rest from a guild summary. The constructor registers the handlers for the server's
 * answers. A rise in level and a move are tracked as pending requests, begun once they are sent
 * and completed by acceptance or refusal, and the properties change only when the server accepts.
 */
using static VQ.Net.GuildSession;

namespace VQ.Net;

/// <summary>What the guild is: its name and master, its introduction and notice, its level and its home.</summary>
public sealed class GuildCharter : GuildPart
{
    public const uint MoveCost = 500_000;
    public const int FirstHomeEntry = 15;

    private readonly PendingRequest<MSG_WORD> moving;
    private readonly PendingRequest<MSGBASE> raising;

    /// <summary>The towns that a guild can move to, in the order of the clerk's menu.</summary>
    public static readonly IReadOnlyList<ushort> Homes = [17, 12, 6, 7, 1];

    internal GuildCharter(GuildSession guild, GameClient game) : base(guild, game)
    {
        moving = new(game.PendingRequests, "the guild's new home", blocksDeal: true);
        raising = new(game.PendingRequests, "the guild's next level");
        ShowLineOn(P.MP_GUILD_INFOUPDATE_ACK, 49);
        On(P.MP_GUILD_INFOUPDATE_NACK, MSG_WORD.Length, body => Guild.Chat(body.U16()));
        Guild.AddHandler(P.MP_GUILD_NOTICE_ACK, 114, p => Notice = ReadNotice(p.AfterObject()));
        Ignore(P.MP_GUILD_NOTICE_NACK);
        On(P.MP_GUILD_LEVELUP_ACK, MSG_BYTE.Length, OnLevelUp);
        On(P.MP_GUILD_LEVELUP_NACK, () => raising.Complete());
        On(P.MP_GUILD_CHANGE_LOCATION_ACK, MSG_DWORD2.Length, OnMoved);
        On(P.MP_GUILD_CHANGE_LOCATION_NACK, MSG_BYTE.Length, OnMoveRefused);
        On(P.MP_GUILD_CHANGE_LOCATION_MONEY, MSG_DWORD.Length, body => Guild.Chat(1201, LiveMiscSession.Comma(body.U32())));
    }

    public uint Id { get; private set; }
    public string Name { get; private set; } = "";
    public uint MasterId { get; private set; }
    public string MasterName { get; private set; } = "";
    public uint UnionIdx { get; private set; }
    public string Notice { get; private set; } = "";

    /// <summary>0 while it is unknown.</summary>
    public byte Level { get; private set; }

    /// <summary>The map that is its home.</summary>
    public ushort Location { get; private set; }

    /// <summary>The home that the master has chosen and not yet confirmed.</summary>
    public ushort TempLocation { get; private set; }

    /// <summary>The next level has been paid for, and hasn't come yet.</summary>
    public bool Raising => raising.Waiting;

    /// <summary>
    /// The price of leaving this level: level 1 reads the table's first entry. It is 0 for a level
    /// out of range or without an entry.
    /// </summary>
    public uint LevelUpMoneyFor(int level) =>
        level is >= 1 and <= MaxLevel ? Game.Lookups.Guilds.LevelUpMoney.ElementAtOrDefault(level - 1) : 0;

    public bool UpdateIntro(string intro) => Guild.Send(P.MP_GUILD_INFOUPDATE_SYN, new GuildIntroUpdate { Index = Id, Intro = intro });

    /// <summary>
    /// Null is sent as an empty notice. The Notice property stays as it is until the server's
    /// answer brings the text.
    /// </summary>
    public bool SetGuildNotice(string? text) => Guild.Send(P.MP_GUILD_NOTICE_SYN, new GuildNotice { Guild = Id, Text = text ?? "" });

    /// <param name="leadership">The level of the master's ability.</param>
    /// <param name="stage">The training stage of the guild master. The last level requires at least the first stage.</param>
    public bool LevelUpSyn(int leadership, uint money, int stage)
    {
        if (Level == MaxLevel) return Refuse(708);
        // The ability must be above the present level: a guild of level 3 needs at least 4.
        if (Level >= leadership || money < LevelUpMoneyFor(Level)) return Refuse(108);
        if (Level == MaxLevel - 1 && stage == 0) return Refuse(1123);
        var request = new MSGBASE();
        // One request at a time. Waiting begins only after a successful send, since otherwise
        // Raising would stay set for an answer that nobody owes.
        if (Raising || !Guild.Send(P.MP_GUILD_LEVELUP_SYN, request)) return false;
        raising.Begin(request, PendingRequests.AnswerMs);
        return true;
    }

    public void SetGuildLevel(byte level)
    {
        Level = level;
        Guild.Push(EventKind.Refresh);
        Guild.Push(EventKind.LevelChanged);
    }

    /// <param name="entry">Number of the entry that was chosen in the clerk's menu.</param>
    public bool CheckChangeLocation(int entry, int currentMap, uint money)
    {
        // Entry 15 is the first home, map 17, and entry 19 the last, map 1. Any other entry gives
        // 0, for which SendChangeLocation sends nothing. The choice is stored even if a check
        // below refuses it.
        TempLocation = Homes.ElementAtOrDefault(entry - FirstHomeEntry);
        if (currentMap != Location) return Refuse(1197);
        if (TempLocation == Location) return Refuse(1198);
        return money >= MoveCost || Refuse(117);
    }

    public bool SendChangeLocation()
    {
        var request = new MSG_WORD { wData = TempLocation };
        if (TempLocation == 0 || !Guild.Send(P.MP_GUILD_CHANGE_LOCATION_SYN, request)) return false;
        // If the server stays silent for the answer time, the clerk's side is told through this
        // callback.
        moving.Begin(request, PendingRequests.AnswerMs, _ => Game.Npc.ReportNoAnswer(moving));
        return true;
    }

    internal void Load(CHARACTER_TOTALINFO hero)
    {
        // The summary holds just number and name, so level, master, notice and home of the former
        // guild are wiped as well.
        Take(new() { Idx = hero.MunpaID, Name = hero.GuildName });
        TempLocation = 0;
    }

    internal void Take(GuildSummary guild)
    {
        Join(guild.Idx, guild.Name);
        MasterId = guild.MasterIdx;
        MasterName = guild.MasterName;
        UnionIdx = guild.UnionIdx;
        Notice = guild.Notice;
        Level = guild.Level;
        Location = guild.MapNum;
    }

    /// <summary>
    /// Changes number and name alone and leaves level, notice and home as they are; Take sets those
    /// itself afterwards.
    /// </summary>
    internal void Join(uint id, string name)
    {
        Id = id;
        Name = name;
    }

    private static string ReadNotice(ByteReader body)
    {
        body.Skip(sizeof(uint));
        // Skips the leading number, then reads no further than the message goes, since the text
        // may be shorter than the full field.
        return body.Str(Math.Min(GuildWire.Notice, body.Remaining));
    }

    private void OnLevelUp(ByteReader body)
    {
        // Ends the waiting first, so Raising is already false when the events of the new level are
        // queued.
        raising.Complete();
        SetGuildLevel(body.U8());
        if (Level == MaxLevel) Guild.Chat(707);
        else Guild.Chat(40, (int)Level);
    }

    private void OnMoved(ByteReader body)
    {
        // A move of another guild must not complete the hero's own request.
        if (body.U32() != Guild.HeroGuild) return;
        moving.Complete();
        Location = (ushort)body.I64();
        Guild.Push(EventKind.Refresh);
        Guild.Chat(1196, new MapNameArg(Location));
        if (Guild.Warehouse.IsOpen) Guild.Push(EventKind.WarehouseClosed);
        // The deal ends for the master, who asks for the move, and for a member whose guild
        // warehouse is open. Other members keep whatever deal they are in.
        if (Guild.Warehouse.IsOpen || Guild.HeroRank == Master) Game.Npc.EndDeal();
    }

    private void OnMoveRefused(ByteReader body)
    {
        moving.Complete();
        // Codes 23 and 24 give the same lines as the checks in CheckChangeLocation. An unlisted
        // code shows no line, but the request and the deal end all the same.
        var msg = body.U8() switch { 14 => 726, 22 => 35, 23 => 1197, 24 => 1198, 25 => 1199, _ => 0 };
        if (msg != 0) Guild.Chat(msg);
        Game.Npc.EndDeal();
    }
}
