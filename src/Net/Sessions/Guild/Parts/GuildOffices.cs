/*
 * Sends the hero's requests about ranks, nicknames, notes and guild marks, and applies the
 * server's answers to the characters and the roster. Marks of any guild go into one cache: Mark
 * asks for a missing one and returns null, and the answer passes through KeepMark, which stores it
 * and pushes MarkChanged. Load allows marks to be asked for again.
 */
using static VQ.Net.GuildSession;

namespace VQ.Net;

/// <summary>Ranks and nicknames, notes to all members, and the marks of all guilds.</summary>
public sealed class GuildOffices : GuildPart
{
    private readonly MarkCache marks = new(GuildWire.Mark);

    internal GuildOffices(GuildSession guild, GameClient game) : base(guild, game)
    {
        On(P.MP_GUILD_CHANGERANK_ACK, 114, OnRank);
        On(P.MP_GUILD_GIVENICKNAME_ACK, 130, OnNickname);
        ShowLineOn(P.MP_GUILD_GIVENICKNAME_NACK, 96);
        On(P.MP_GUILD_NOTE_ACK, OnNoteSent);
        On(P.MP_GUILDMARK_UPDATE_ACK, 117, OnMarkRegistered);
        ShowLineOn(P.MP_GUILDMARK_UPDATE_NACK, 44);
        // The lambda drops the returned number, since a handler returns nothing.
        On(P.MP_GUILDMARK_REQUEST_ACK, 117, body => KeepMark(body));
        Ignore(P.MP_GUILDMARK_REQUEST_NACK);
        On(P.MP_GUILDMARK_CHANGE, 121, OnMarkChanged);
        On(P.MP_GUILD_CELEBRATIONMONEY_MASTERCHECKING, OnCelebration);
        ShowLineOn(P.MP_GUILD_CELEBRATIONMONEY_NOTIFY, 1488);
    }

    public int NoteAcks { get; private set; }

    public bool ChangeMemberRank(byte rank)
    {
        if (Guild.HeroRank != Master) return Refuse(297);
        if (Guild.SelectedMember == 0) return Refuse(714);
        if (Guild.Find(Guild.SelectedMember) is not { } member) return Refuse(720);
        if (member.Rank == rank) return Refuse(724);
        if (Guild.Roster.IsVacancy(rank) == GuildRoster.NoVacancy) return Refuse(719);
        return Guild.Send(P.MP_GUILD_CHANGERANK_SYN, new MSG_DWORDBYTE { dwData = member.Id, bData = rank });
    }

    internal void Load() => marks.AskAgain();

    public void GiveNickNameSyn(string nick)
    {
        Guild.Send(P.MP_GUILD_GIVENICKNAME_SYN, new GuildNickname { Target = Guild.SelectedMember, Nick = nick });
        // Shown at once, without waiting for the server. The nickname itself changes in
        // OnNickname.
        Guild.Chat(328, Guild.MemberName(Guild.SelectedMember));
    }

    public bool NoteSyn(string text) =>
        Guild.HeroGuild != 0
        && Guild.Send(P.MP_GUILD_NOTE_SYN, new GuildSendNote { FromId = Guild.HeroGuild, FromName = World.HeroName, Note = text });

    public bool SendMarkUpdate(byte[] rgb565) =>
        Guild.Send(P.MP_GUILDMARK_UPDATE_SYN, new GuildMarkImage { Guild = Guild.HeroGuild, Pixels = rgb565 });

    /// <summary>The pixels of a guild's mark; null until the server has sent them, which is asked once on each map.</summary>
    public byte[]? Mark(uint mark)
    {
        // The answer comes later, so this call still returns what the cache holds now. Callers
        // should call again after MarkChanged.
        if (marks.ShouldAsk(mark)) Guild.Send(P.MP_GUILDMARK_REQUEST_SYN, new MSG_DWORD { dwData = mark });
        return marks.Find(mark);
    }

    public void CelebrationChecked() =>
        Guild.Send(P.MP_GUILD_CELEBRATIONMONEY_MASTER_CHECKED, new MSG_DWORD2 { dwData1 = Guild.HeroGuild, dwData2 = Guild.HeroId });

    /// <summary>
    /// Stores pixels that are already at hand; unlike the other overload it pushes no event.
    /// </summary>
    internal void KeepMark(uint mark, byte[] pixels) => marks.Keep(mark, new(pixels));

    private void OnRank(ByteReader body)
    {
        var id = body.U32();
        var rank = body.U8();
        if (id == World.HeroId)
        {
            Guild.Hero!.PositionInMunpa = rank;
            Guild.Chat(107, Guild.RankName(rank));
        }
        else Guild.Chat(721, Guild.MemberName(id), Guild.RankName(rank));
        // The roster ignores the change if the id is not listed or IsVacancy finds no place for
        // the rank.
        Guild.Roster.ChangeRank(id, rank);
        Guild.Push(EventKind.Refresh);
    }

    private void OnNickname(ByteReader body)
    {
        var id = body.U32();
        // If the character is not in the world, the name is neither read nor kept.
        World.CharacterOf(id)?.NickName = body.Str(GuildWire.Name);
        if (id == World.HeroId) Guild.Chat(304);
    }

    private void OnNoteSent()
    {
        NoteAcks++;
        Guild.Push(EventKind.ChatWhole, 592);
    }

    private void OnMarkRegistered(ByteReader body)
    {
        Guild.Hero!.MarkName = KeepMark(body);
        Guild.Chat(705);
    }

    /// <returns>The mark's number.</returns>
    private uint KeepMark(ByteReader body)
    {
        // The reader must stand at the mark's number here and at the pixels when Keep receives it,
        // so the order of these reads matters.
        body.Skip(sizeof(uint));
        var mark = body.U32();
        marks.Keep(mark, body);
        Guild.Push(EventKind.MarkChanged);
        return mark;
    }

    private void OnMarkChanged(ByteReader body)
    {
        var id = body.U32();
        if (World.CharacterOf(id) is not { } player) return;
        player.MunpaID = body.U32();
        player.MarkName = body.U32();
        // A player without a guild must lose the names and the union too, or they would still be
        // shown with the character.
        if (player.MunpaID == 0)
        {
            player.GuildName = player.NickName = player.sGuildUnionName = "";
            player.dwGuildUnionIdx = 0;
        }
        Guild.Push(EventKind.MarkChanged);
        if (player.MarkName != 0 && id == World.HeroId) Guild.Chat(705);
    }

    private void OnCelebration()
    {
        // Only the master is asked; for others the message has no effect.
        if (Guild.HeroRank == Master) Guild.Push(EventKind.CelebrationAsk, 1487);
    }
}
