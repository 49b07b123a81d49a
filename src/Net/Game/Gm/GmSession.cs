/*
 * Runs the game-master tool as a session of its own: Request sends its questions, and Receive
 * spreads the answers over events, console lines and the game's other sessions. Receive works only
 * in the world and tries OnMove, then the cheat session, then OnAnswer, until one returns true.
 * Console lines go out through cheats, and a channel named by a refused map change is stored in
 * maps. CommandsReady is cleared by a request for the commands and set from the answer in
 * OnCommands.
 */
namespace VQ.Net;

/// <summary>The game-master tool: its requests, and the answers that are more than a console line.</summary>
internal sealed class GmSession(GameClient game, MapSession maps, CheatSession cheats) : GameSession(game)
{
    // The tool's own messages have no names.
    private const int AskCommands = 240, AskPlayer = 241, Access = 242, Commands = 243;

    /// <summary>
    /// Raised for each answer about the commands, also when the value is false or has not changed.
    /// </summary>
    public event Action<bool>? CommandsChanged;
    /// <summary>
    /// Passes on the answer's byte unchecked against the ticket, unlike CommandsChanged.
    /// </summary>
    public event Action<byte>? AccessAnswered;
    public event Action<string>? Located;
    /// <summary>
    /// The name from the answer and its result byte, passed on without interpretation.
    /// </summary>
    public event Action<string, byte>? Granted;
    /// <summary>
    /// The first argument is true for the NPC answer and false for the other; the second is the
    /// number that the answer names.
    /// </summary>
    public event Action<bool, uint, bool>? VisibilityChanged;
    public event Action<string>? CommandAnswered;

    /// <summary>The server allows this account the tool's commands.</summary>
    public bool CommandsReady { get; private set; }

    private static bool IsGameMaster(int level) => level is >= 1 and <= 3;

    /// <summary>Asks where a player is or, without one, for the tool's commands.</summary>
    public bool Request(string? target = null)
    {
        // A missing ticket counts as level 0 and is turned away like a player's. Nothing is sent
        // in that case.
        if (!GameClient.GmToolEnabled || !InWorld || !IsGameMaster(Game.Ticket?.UserLevel ?? 0)) return false;
        if (!string.IsNullOrEmpty(target)) return Game.Send(MP.CHEAT, AskPlayer, new MSG_NAME { dwObjectID = HeroId, Name = target });
        // From here until OnCommands runs, the commands count as not allowed. If no answer comes,
        // they stay that way.
        CommandsReady = false;
        return Game.Send(MP.CHEAT, AskCommands, new MSGBASE(HeroId));
    }

    public bool Receive(Packet p)
    {
        if (!InWorld || p.Length < Framing.BaseSize) return false;
        // The order matters for the object id: OnMove and the cheat session see packets whatever
        // their id, OnAnswer only those with the hero's.
        return OnMove(p) || cheats.Receive(p) || (p.ObjectId == HeroId && OnAnswer(p));
    }

    private bool OnMove(Packet p)
    {
        var body = p.AfterObject();
        switch (p.Protocol, p.Length)
        {
            case (P.MP_CHEAT_MOVE_ACK, 117):
                body.Skip(4);
                // The constructor's arguments are evaluated from left to right, so the two
                // coordinates are read in packet order, behind the 4 skipped bytes.
                Game.SetPosition(HeroId, new COMPRESSEDPOS(body.U16(), body.U16()), null, MoveKind.Warp);
                return true;
            case (P.MP_CHEAT_HIDE_ACK, 121):
                // Here zero gives true, while the NPC answer below gives true for nonzero. Keep
                // the two tests apart when changing either.
                VisibilityChanged?.Invoke(false, body.U32(), body.I64() == 0);
                return true;
            case (P.MP_CHEAT_NPCHIDE_ACK, 113):
                VisibilityChanged?.Invoke(true, body.U16(), body.U16() != 0);
                return true;
            default:
                return false;
        }
    }

    private bool OnAnswer(Packet p)
    {
        var body = p.AfterObject();
        switch (p.Protocol)
        {
            case P.MP_CHEAT_CHANGEMAP_NACK when body.Remaining >= 4:
                var channel = body.U32();
                // Accepts 1 up to MAX_CHANNEL_NUM - 1; 0 or a larger number keeps the current
                // channel.
                if (channel is >= 1 and < ProtoConst.MAX_CHANNEL_NUM) maps.Channel = (int)channel;
                return true;
            case P.MP_CHEAT_ITEM_ACK when p.Length > 119: return OnItems(p, body);
            case P.MP_CHEAT_BANMAP_ACK: CommandAnswered?.Invoke("เซิร์ฟเวอร์ยืนยันคำสั่ง GM แล้ว"); return true;
            case P.MP_CHEAT_BANMAP_NACK: CommandAnswered?.Invoke("เซิร์ฟเวอร์ปฏิเสธคำสั่ง GM"); return true;
            case P.MP_CHEAT_GMGRANT_ACK when p.Length == 203: OnGrant(body); return true;
            case Commands when p.Length == 110: OnCommands(body.U8()); return true;
            case Access when p.Length == 110: AccessAnswered?.Invoke(body.U8()); return true;
            case P.MP_CHEAT_WHEREIS_MAPSERVER_ACK when p.Length > 115: OnWhereOnMap(body); return true;
            case P.MP_CHEAT_WHEREIS_ACK when p.Length == 111: OnWhere(body.U16()); return true;
            case P.MP_CHEAT_WHEREIS_NACK: OnWhereRefused(body.U8()); return true;
            default: return false;
        }
    }

    private bool OnItems(Packet p, ByteReader body)
    {
        body.Skip(4); // kind of purchase
        int count = body.U8();
        // With no items, or with a length that does not fit the count, the packet is left
        // unhandled. The items are then read from the packet itself, not from this reader, which
        // has moved on.
        if (count == 0 || p.Length != 120 + ITEMBASE.Size * count) return false;
        Game.Items.ObtainFromQuest(p.Read(new ITEMOBTAINARRAY()));
        return true;
    }

    private void OnGrant(ByteReader body)
    {
        var name = body.Str(24);
        // The result byte is the last of the 203: behind the object id come 24 bytes of name and
        // 69 skipped ones.
        body.Skip(69);
        Granted?.Invoke(name, body.U8());
    }

    private void OnCommands(byte level)
    {
        // Without a ticket the comparison is with null and gives false, so the commands stay off.
        CommandsReady = IsGameMaster(level) && level == Game.Ticket?.UserLevel;
        CommandsChanged?.Invoke(CommandsReady);
    }

    private void OnWhereOnMap(ByteReader body)
    {
        // Declarators run from left to right, which makes this line the field order of the answer:
        // map, channel, x, z.
        int map = body.U16(), channel = body.U8(), x = body.U16(), z = body.U16();
        cheats.Cheat(CheatReplies.LookUp, 431, map, channel, x / 100, z / 100); // metres
        Located?.Invoke($"Map {map}   CH {channel}   X {x}   Z {z}");
    }

    private void OnWhere(int map)
    {
        cheats.Cheat(CheatReplies.LookUp, 430);
        // The console shows message 430 in both cases; map 0 only switches the event to its text
        // for a player who was not found.
        Located?.Invoke(map != 0 ? "Map " + map : "ไม่พบตำแหน่งออนไลน์");
    }

    private void OnWhereRefused(byte reason)
    {
        // Reasons 1 and 2 have messages of their own, and any other value, 0 included, falls to
        // 434.
        cheats.Cheat(CheatReplies.LookUp, reason switch { 1 => 432, 2 => 433, _ => 434 });
        Located?.Invoke("ไม่พบตัวละครออนไลน์");
    }
}
