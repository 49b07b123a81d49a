/*
 * Turns the server's messages about the union into changes of the union's state, of the players'
 * records and of the event queue. Receive filters by category and length, and Handle then picks
 * the step by protocol. The steps write the same guild slots, union number and invitation that the
 * requests and checks of this class read. Most end with a Lists event, so that the display follows
 * the new state.
 */
namespace VQ.Net;

public sealed partial class GuildUnionSession
{
    private const int InfoLength = 138, CreatedLength = 134, InvitedLength = 134, PlayerLength = 138, TwoNumbersLength = 117;

    public bool Receive(Packet p)
    {
        if (!CanReceive(p)) return false;
        // A known message that is too short skips Handle but still counts as received, so nothing
        // changes and true is returned. An unknown protocol has a least length of 0, reaches
        // Handle and comes back as false.
        if (p.Length >= LeastLength(p.Protocol) && !Handle(p, p.AfterObject())) return false;
        Touch();
        return true;
    }

    // Read as zeros, a message that is cut short would dissolve the union.
    private static int LeastLength(int protocol) => protocol switch
    {
        P.MP_GUILD_UNION_INFO or P.MP_GUILD_UNION_ADD_ACK or P.MP_GUILD_UNION_REMOVE_ACK or P.MP_GUILD_UNION_SECEDE_ACK => InfoLength,
        P.MP_GUILD_UNION_CREATE_ACK => CreatedLength,
        P.MP_GUILD_UNION_INVITE => InvitedLength,
        P.MP_GUILD_UNION_PLAYER_INFO => PlayerLength,
        P.MP_GUILD_UNION_DESTROY_ACK or P.MP_GUILD_UNION_MARK_REGIST_ACK => TwoNumbersLength,
        _ => 0,
    };

    private bool Handle(Packet p, ByteReader body)
    {
        switch (p.Protocol)
        {
            case P.MP_GUILD_UNION_PLAYER_INFO: OnPlayer(body); break;
            case P.MP_GUILD_UNION_INFO: Join(p.Read(new UnionInfo())); break;
            case P.MP_GUILD_UNION_CREATE_ACK: OnCreated(p.Read(new MSG_NAME_DWORD2())); break;
            case P.MP_GUILD_UNION_DESTROY_ACK: OnEnded(body.U32(), body.U32()); break;
            case P.MP_GUILD_UNION_INVITE: OnInvited(p.Read(new MSG_NAME_DWORD2())); break;
            case P.MP_GUILD_UNION_INVITE_WAIT: Chat(1141); break;
            case P.MP_GUILD_UNION_INVITE_DENY: Chat(1109); break;
            case P.MP_GUILD_UNION_ADD_ACK:
                // Join overwrites only as many slots as the message's list holds, so guilds of the
                // old list could stay behind in later slots.
                ClearGuilds();
                Join(p.Read(new UnionInfo()));
                Chat(1110);
                break;
            case P.MP_GUILD_UNION_REMOVE_ACK: OnGuildGone(p, 1111); break;
            case P.MP_GUILD_UNION_SECEDE_ACK: OnGuildGone(p, 1112); break;
            case P.MP_GUILD_UNION_MARK_REGIST_ACK: OnMarkRegistered(p.ObjectId, body); break;
            case P.MP_GUILD_UNION_MARK_REQUEST_ACK:
                KeepMark(body);
                Push(EventKind.Lists);
                break;
            case P.MP_GUILD_UNION_NOTE_ACK:
                Push(EventKind.NoteSent);
                Push(EventKind.ChatWhole, 593);
                break;
            case P.MP_GUILD_UNION_CREATE_NACK or P.MP_GUILD_UNION_DESTROY_NACK or P.MP_GUILD_UNION_INVITE_NACK
                or P.MP_GUILD_UNION_REMOVE_NACK or P.MP_GUILD_UNION_SECEDE_NACK or P.MP_GUILD_UNION_MARK_REGIST_NACK:
                var msg = UnionRefusals.Message(p.Protocol, (UnionRefusal)body.U32());
                // The refusal's number has been read just before, so the next number is the packed
                // date. It is read only for messages that name a date.
                Chat(msg, UnionRefusals.NamesDate(msg) ? TimeArgs(new(body.U32())) : []);
                break;
            default: return false;
        }
        return true;
    }

    private static object[] TimeArgs(PackedDate date) => [date.Year, date.Month, date.Day, date.Hour, date.Minute];

    /// <summary>
    /// Writes the union into a player's own record, which IsSameUnion and IsHeroUnionMaster
    /// compare. For the hero it has to agree with UnionIdx, or he no longer counts as the union's
    /// master.
    /// </summary>
    private static void Label(CHARACTER_TOTALINFO player, string name, uint union, uint mark)
    {
        player.sGuildUnionName = name;
        player.dwGuildUnionIdx = union;
        player.dwGuildUnionMarkIdx = mark;
    }

    private void OnPlayer(ByteReader body)
    {
        var name = body.Str(GuildWire.Name);
        // The order of reading is the order in the message: name, player, union, mark. A player
        // who isn't found in the world is passed over.
        if (Player(body.U32()) is not { } player) return;
        Label(player, name, body.U32(), body.U32());
        Push(EventKind.Lists);
    }

    private void Join(UnionInfo info)
    {
        info.Guilds.CopyTo(guilds, 0);
        UnionIdx = info.Union;
        UnionName = info.Name;
        Label(Hero!, info.Name, info.Union, info.Mark);
        Push(EventKind.Lists);
    }

    private void OnCreated(MSG_NAME_DWORD2 union)
    {
        // The second number is the founding guild; news of another guild's union is ignored.
        if (union.dwData2 != Hero!.MunpaID) return;
        // The new union has one guild, in the first slot. Leads looks there, so the founding
        // master has his rights at once.
        Join(new() { Union = union.dwData1, Name = union.Name, Guilds = [new() { Idx = union.dwData2, Name = Game.Guild.Name }] });
        Chat(1104, union.Name);
    }

    /// <param name="reason">0 dissolved, 1 the hero's guild has left, 2 it was removed.</param>
    private void OnEnded(uint union, uint reason)
    {
        // Must come before Forget, which sets UnionIdx to 0. The end of another union changes
        // nothing here.
        if (union != UnionIdx) return;
        Forget();
        Label(Hero!, "", 0, 0);
        Push(EventKind.Lists);
        // The reason is added to the first message: 0 gives 1105, 2 gives 1107. A higher reason
        // ends the union too, but without a chat line.
        if (reason <= 2) Chat(1105 + (int)reason);
    }

    private void OnInvited(MSG_NAME_DWORD2 invitation)
    {
        // Kept for InviteAnswer, which sends both numbers back. A second invitation replaces the
        // first, so an answer goes to the latest one.
        tempPlayerId = invitation.dwData1;
        tempUnionIdx = invitation.dwData2;
        Push(EventKind.Invite, 1108, invitation.Name);
    }

    private void OnGuildGone(Packet p, int msg)
    {
        // Only the list of guilds is replaced. UnionIdx and the hero's record stay, as his own
        // guild is still in the union.
        ClearGuilds();
        p.Read(new UnionInfo()).Guilds.CopyTo(guilds, 0);
        Push(EventKind.Lists);
        Chat(msg);
    }

    private void OnMarkRegistered(uint sender, ByteReader body)
    {
        if (Game.World!.CharacterOf(sender) is not { } player) return;
        // RegistMark has set the hero's mark to 0 after sending; here he gets the number that the
        // server gave the new picture.
        player.dwGuildUnionMarkIdx = KeepMark(body);
        if (sender == HeroId) Chat(1113);
        Push(EventKind.Lists);
    }

    /// <returns>The mark's number.</returns>
    private uint KeepMark(ByteReader body)
    {
        var mark = body.U32();
        // The pixels follow only when the second number isn't 0. The mark's number is returned in
        // either case, and Mark can ask for the picture later.
        if (body.U32() != 0 && mark != 0) marks.Keep(mark, body);
        return mark;
    }
}
