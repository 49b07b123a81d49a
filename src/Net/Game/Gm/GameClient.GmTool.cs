/*
 * Sends the game-master tool's two questions and passes the answers on as events, console lines or
 * changes to the client. RequestWebGm asks, and OnWebGm receives: it tries moves and visibility
 * first, then the cheat console, then the answers addressed to the hero, and stops at the first
 * handler that returns true. Each of these handlers opens its own reader on the packet.
 * WebGmCommandsReady links both directions, since asking for the commands clears it and OnCommands
 * sets it again from the answer.
 */
namespace VQ.Net;

// The game-master tool: its requests, and the answers that are more than a console line.
public sealed partial class GameClient
{
    // The tool's own messages have no names.
    private const int AskCommands = 240, AskPlayer = 241, Access = 242, Commands = 243;

    /// <summary>The tool asks for nothing while this is off.</summary>
    public static bool GmToolEnabled;

    /// <summary>The server allows this account the tool's commands.</summary>
    public bool WebGmCommandsReady { get; private set; }

    /// <summary>
    /// The bounds are inclusive. Callers turn a missing ticket into level 0, or compare the level
    /// with the ticket's as well, so without a ticket the commands stay off.
    /// </summary>
    private static bool IsGameMaster(int level) => level is >= 1 and <= 3;

    /// <summary>Asks where a player is or, without one, for the tool's commands.</summary>
    public bool RequestWebGm(string? target = null)
    {
        // False here means that nothing was sent; after this check the result is that of the send.
        if (!GmToolEnabled || State != GameState.InWorld || World == null || !IsGameMaster(Ticket?.UserLevel ?? 0)) return false;
        if (!string.IsNullOrEmpty(target)) return _conn.Send(MP.CHEAT, AskPlayer, new MSG_NAME { dwObjectID = HeroId, Name = target });
        // Cleared before asking, so an earlier permission does not last while the new answer is
        // pending. Asking for a player's place leaves it alone.
        WebGmCommandsReady = false;
        return Send(MP.CHEAT, AskCommands, new MSGBASE(HeroId));
    }

    private bool OnWebGm(Packet p)
    {
        if (World == null || State != GameState.InWorld || p.Length < Framing.BaseSize) return false;
        // The first two handlers run without a check of the packet's object id; only OnGmAnswer
        // requires it to be the hero's.
        return OnGmMove(p) || OnCheatReply(p) || (p.ObjectId == HeroId && OnGmAnswer(p));
    }

    private bool OnGmMove(Packet p)
    {
        var body = p.Body();
        body.Skip(4); // object id
        // Lengths must match exactly. MP_CHEAT_HIDE_ACK, for instance, reads 4 + 4 + 8 = 16 body
        // bytes; any other length yields false and the packet goes on to the next handler.
        switch (p.Protocol, p.Length)
        {
            case (P.MP_CHEAT_MOVE_ACK, 117):
                body.Skip(4);
                SetPosition(HeroId, new COMPRESSEDPOS(body.U16(), body.U16()), null, MoveKind.Warp);
                return true;
            case (P.MP_CHEAT_HIDE_ACK, 121):
                // The first argument tells this answer (false) from the one for NPCs (true). The
                // last is true for a zero here, but for a nonzero number in the NPC case.
                GmVisibility?.Invoke(false, body.U32(), body.I64() == 0);
                return true;
            case (P.MP_CHEAT_NPCHIDE_ACK, 113):
                GmVisibility?.Invoke(true, body.U16(), body.U16() != 0);
                return true;
            default:
                return false;
        }
    }

    private bool OnGmAnswer(Packet p)
    {
        var body = p.Body();
        body.Skip(4); // object id
        switch (p.Protocol)
        {
            case P.MP_CHEAT_CHANGEMAP_NACK when body.Remaining >= 4:
                uint channel = body.U32();
                // A channel outside the range leaves _channel as it is, though the packet still
                // counts as handled. RequestGameIn sends _channel with the next entry.
                if (channel is >= 1 and < ProtoConst.MAX_CHANNEL_NUM) _channel = (int)channel;
                return true;
            case P.MP_CHEAT_ITEM_ACK when p.Length > 119: return OnGmItems(p, body);
            case P.MP_CHEAT_BANMAP_ACK: GmCommandResult?.Invoke("เซิร์ฟเวอร์ยืนยันคำสั่ง GM แล้ว"); return true;
            case P.MP_CHEAT_BANMAP_NACK: GmCommandResult?.Invoke("เซิร์ฟเวอร์ปฏิเสธคำสั่ง GM"); return true;
            case P.MP_CHEAT_GMGRANT_ACK when p.Length == 203: OnGrant(body); return true;
            case Commands when p.Length == 110: OnCommands(body.U8()); return true;
            case Access when p.Length == 110: WebGmAccess?.Invoke(body.U8()); return true;
            case P.MP_CHEAT_WHEREIS_MAPSERVER_ACK when p.Length > 115: OnWhereOnMap(body); return true;
            case P.MP_CHEAT_WHEREIS_ACK when p.Length == 111: OnWhere(body.U16()); return true;
            case P.MP_CHEAT_WHEREIS_NACK: OnWhereRefused(body.U8()); return true;
            default: return false;
        }
    }

    private bool OnGmItems(Packet p, ByteReader body)
    {
        body.Skip(4); // kind of purchase
        int count = body.U8();
        // The length must fit the count exactly before the item array is parsed: two items need
        // 120 + 2 * ITEMBASE.Size bytes.
        if (count == 0 || p.Length != 120 + ITEMBASE.Size * count) return false;
        Items.ObtainFromQuest(p.Read(new ITEMOBTAINARRAY()));
        return true;
    }

    private void OnGrant(ByteReader body)
    {
        string name = body.Str(24);
        body.Skip(69);
        WebGmGrantResult?.Invoke(name, body.U8());
    }

    private void OnCommands(byte level)
    {
        // The answered level must be a game master's and equal the ticket's: level 2 for a ticket
        // of level 1 gives false. Listeners are told of a refusal too.
        WebGmCommandsReady = IsGameMaster(level) && level == Ticket?.UserLevel;
        WebGmCommandsChanged?.Invoke(WebGmCommandsReady);
    }

    private void OnWhereOnMap(ByteReader body)
    {
        int map = body.U16(), channel = body.U8(), x = body.U16(), z = body.U16();
        // The console gets whole metres, the event the raw numbers: an x of 12345 is shown as 123
        // in one and 12345 in the other.
        Cheat(CheatReplies.LookUp, 431, map, channel, x / 100, z / 100); // metres
        WebGmLocation?.Invoke($"Map {map}   CH {channel}   X {x}   Z {z}");
    }

    private void OnWhere(int map)
    {
        Cheat(CheatReplies.LookUp, 430);
        WebGmLocation?.Invoke(map != 0 ? "Map " + map : "ไม่พบตำแหน่งออนไลน์");
    }

    private void OnWhereRefused(byte reason)
    {
        // The reason changes only the console's message; the event's text is the same for each.
        Cheat(CheatReplies.LookUp, reason switch { 1 => 432, 2 => 433, _ => 434 });
        WebGmLocation?.Invoke("ไม่พบตัวละครออนไลน์");
    }
}
