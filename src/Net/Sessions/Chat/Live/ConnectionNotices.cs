/*
 * Keeps the state of channels, flags and events that the server announces, and reports account and
 * visibility news. Receive passes notices for the player to the session as chat lines or events.
 * The Set methods read fixed packet layouts, so their reads and skips must stay in wire order.
 */
namespace VQ.Net;

/// <summary>Notices about the account, the channels and who can be seen.</summary>
internal sealed class ConnectionNotices(LiveMiscSession live)
{
    private const int Channels = 20;
    private const int OtherLoginTried = 2, PetDied = 1261, EventItemUsed = 1178, EventItemUsedAgain = 1307;

    public bool WarNow { get; private set; }
    public bool LuckyDraw { get; set; }
    public bool[] BattleChannel { get; } = new bool[Channels];
    public bool[] PkAllowChannel { get; } = new bool[Channels];
    public uint FlagGt { get; private set; }
    public uint FlagSiege { get; private set; }

    public bool Receive(Packet p, bool hasHero)
    {
        // Handled ahead of the hero check, because this warning must get through even when no hero
        // is loaded.
        if (p.Protocol == P.MP_USERCONN_OTHERUSER_CONNECTTRY_NOTIFY)
        {
            live.Push(new LiveMiscSession.Event { Kind = LiveMiscSession.Kind.OtherLogin, Msg = OtherLoginTried });
            return true;
        }
        if (!hasHero) return false;
        switch (p.Protocol)
        {
            case P.MP_USERCONN_PET_DIE:
                // The packet names a character; for anyone but the hero it is consumed silently.
                if (p.AfterObject().U32() == live.HeroId) live.SayChat(ChatClass.SysMsg, PetDied);
                break;
            case P.MP_USERCONN_EVENTITEM_USE:
                if (p.AfterObject().U32() != 0) live.SayChat(ChatClass.SysMsg, EventItemUsed);
                else live.SayText(ChatClass.SysMsg, "Sorry, Event is over!");
                break;
            case P.MP_USERCONN_EVENTITEM_USE2: live.SayChat(ChatClass.SysMsg, EventItemUsedAgain); break;
            case P.MP_USERCONN_SETVISIBLE: SetVisible(p.AfterObject()); break;
            case P.MP_USERCONN_FLAGNPC_ONOFF: SetFlags(p.AfterObject()); break;
            case P.MP_USERCONN_CURRENTMAP_CHANNELINFO: SetChannels(p.AfterObject()); break;
            case P.MP_USERCONN_CURRENT_CHANNEL_RATE: SetRates(p.AfterObject()); break;
            default: return false;
        }
        return true;
    }

    private void SetVisible(ByteReader r)
    {
        var id = r.U32();
        var visible = r.U64() != 0;
        // The stored flag changes only for a known character, but the event below is pushed for
        // any id.
        live.Info(id)?.bVisible = visible;
        live.Push(new LiveMiscSession.Event { Kind = LiveMiscSession.Kind.Visible, Id = id, On = visible });
    }

    private void SetFlags(ByteReader r)
    {
        FlagGt = r.U32();
        FlagSiege = r.U32();
        live.Touch();
    }

    private void SetChannels(ByteReader r)
    {
        // Skips 20 * 2 + 100 * 4 = 440 bytes to reach the flags, and later 2 + 4 + 4 = 10 bytes to
        // reach the count.
        const int BeforeFlags = Channels * 2 + 100 * 4, BeforeCount = 2 + 4 + 4;
        r.Skip(BeforeFlags);
        var battle = r.BoolArray(Channels);
        var pk = r.BoolArray(Channels);
        r.Skip(BeforeCount);
        // The packet has 20 places for each kind of flag, but only the first count are taken over.
        // With 5, entries 0 to 4 are replaced and 5 to 19 keep their old values; a count of 30 is
        // cut to 20, which keeps the copy inside the arrays.
        var count = Math.Min((int)r.U8(), Channels);
        Array.Copy(battle, BattleChannel, count);
        Array.Copy(pk, PkAllowChannel, count);
        live.Touch();
    }

    private void SetRates(ByteReader r)
    {
        // Comes to 35 bytes; the two flags follow directly after them.
        const int BeforeFlags = 2 + 5 * 4 + 1 + 1 + 2 + 4 + 4 + 1;
        r.Skip(BeforeFlags);
        WarNow = r.Bool();
        LuckyDraw = r.Bool();
        live.Touch();
    }
}
