/*
 * Checks the hero's right to invite before a request goes to the server, and holds one received
 * invitation until it is answered. An arriving invitation fills the properties, sets InviteOpen
 * and pushes an event; accepting or denying it sends RequestPlayer back and closes it. Load drops
 * an invitation that is still open.
 */
using static VQ.Net.GuildSession;

namespace VQ.Net;

/// <summary>The invitations that the hero sends, and the received one that is still unanswered.</summary>
public sealed class GuildInvitation : GuildPart
{
    public const int LastStudentLevel = 39;

    internal GuildInvitation(GuildSession guild, GameClient game) : base(guild, game)
    {
        On(P.MP_GUILD_ADDMEMBER_INVITE, OnPassedOn);
        On(P.MP_GUILD_ADDSTUDENT_INVITE, OnPassedOn);
        On(P.MP_GUILD_ADDMEMBER_NACK, 0, ShowErrMsg);
        On(P.MP_GUILD_ADDSTUDENT_NACK, 0, ShowErrMsg);
        On(P.MP_GUILD_INVITE_AS_STUDENT_ACCEPT_NACK, 0, ShowErrMsg);
        On(P.MP_GUILD_INVITE, 147, body => OnInvited(body, AsMember));
        On(P.MP_GUILD_INVITE_AS_STUDENT, 147, body => OnInvited(body, AsStudent));
        ShowLineOn(P.MP_GUILD_INVITE_ACCEPT_NACK, 44);
        ShowLineOn(P.MP_GUILD_INVITE_DENY, 47);
    }

    public bool InviteOpen { get; private set; }

    /// <summary><see cref="AsMember"/> or <see cref="AsStudent"/>.</summary>
    public int InvitedKind { get; private set; }
    public uint RequestPlayer { get; private set; }
    public string InviteMaster { get; private set; } = "";
    public string InviteGuild { get; private set; } = "";

    public bool AddMemberSyn(uint player)
    {
        if (Guild.OnSiegeMap()) return false;
        if (Guild.HeroRank < ViceMaster) return Refuse(297);
        if (!Guild.CanAddMember) return Refuse(168);
        return Guild.Send(P.MP_GUILD_ADDMEMBER_SYN, new MSG_DWORD { dwData = player });
    }

    public bool AddStudentSyn(uint player, int level)
    {
        if (Guild.OnSiegeMap()) return false;
        if (Guild.HeroRank < Senior) return Refuse(297);
        if (!Guild.CanAddStudent) return Refuse(1386);
        if (level > LastStudentLevel) return Refuse(1387);
        if (Guild.Level < MaxLevel) return Refuse(1368);
        return Guild.Send(P.MP_GUILD_ADDSTUDENT_SYN, new MSG_DWORD { dwData = player });
    }

    public void AddMemberAccept() => Answer(P.MP_GUILD_INVITE_ACCEPT);

    public void AddStudentAccept() => Answer(P.MP_GUILD_INVITE_AS_STUDENT_ACCEPT);

    public void AddMemberDeny()
    {
        Answer(P.MP_GUILD_INVITE_DENY);
        Guild.Chat(36);
    }

    /// <summary>
    /// Sends nothing to the server. The kind, the player and the names keep their last values, so
    /// they count only while InviteOpen is true.
    /// </summary>
    public void CloseInvite()
    {
        InviteOpen = false;
        Guild.Touch();
    }

    internal void Load()
    {
        InviteOpen = false;
        InvitedKind = 0;
        RequestPlayer = 0;
    }

    /// <summary>
    /// Closes the invitation whatever Send returns, which lets the next one in.
    /// </summary>
    private void Answer(int protocol)
    {
        Guild.Send(protocol, new MSG_DWORD { dwData = RequestPlayer });
        CloseInvite();
    }

    private void OnPassedOn() => Guild.Chat(Guild.MemberCount > Game.Lookups.Guilds.MaxGuildMemberValue ? 168 : 33);

    private void OnInvited(ByteReader body, int kind)
    {
        // A further invitation is dropped while one is open; otherwise it would replace
        // RequestPlayer, and the hero's answer would go to another player than the one first
        // shown.
        if (InviteOpen) return;
        InvitedKind = kind;
        RequestPlayer = body.U32();
        InviteMaster = body.Str(GuildWire.Name);
        InviteGuild = body.Str(GuildWire.Name);
        InviteOpen = true;
        Guild.Push(EventKind.Invited);
    }

    private void ShowErrMsg(ByteReader body)
    {
        var msg = body.U8() switch { 9 => 38, 10 => 39, 11 => 1386, 12 => 703, 27 => 1387, _ => 0 };
        if (msg != 0) Guild.Chat(msg);
    }
}
