/*
 * Holds the hero's VIP totals and the latest login reward, as the server reports them. Receive
 * sends each message to its handler, which overwrites the stored values and calls Touch so that
 * the windows read them again. False means that the message is not one of these, and the session
 * then offers it to the next class.
 */
namespace VQ.Net;

/// <summary>What the hero has earned as a VIP and by logging in.</summary>
internal sealed class RewardNotices(LiveMiscSession live)
{
    public uint VipTotal { get; private set; }
    public int VipLevel { get; private set; }
    public int[] VipValue { get; } = new int[10];

    public int LoginArrived { get; private set; }
    public int LoginTime { get; private set; }
    public uint LoginItem { get; private set; }
    public int LoginParse { get; private set; }
    public string LoginText { get; private set; } = "";
    public int LoginQty { get; private set; }
    public uint LoginTotal { get; private set; }
    public int LoginCount { get; private set; }

    public bool Receive(Packet p)
    {
        switch (p.Protocol)
        {
            case P.MP_CHAR_LOGIN_EVENT_ACK: OnLoginEvent(p); break;
            case P.MP_CHAR_VIP_GOLD_ACK: OnVip(p.AfterObject()); break;
            case P.MP_CHAR_VIP_GET_ACK: OnVipReward(p.AfterObject()); break;
            case P.MP_CHAR_VIP_GET_NACK: break;
            case P.MP_CHAR_VIPLEVEL_ACK: OnVipLevel(p); break;
            default: return false;
        }
        return true;
    }

    private void OnLoginEvent(Packet p)
    {
        if (p.ObjectId != live.HeroId) return;
        var r = p.AfterObject();
        LoginTime = r.I32();
        LoginItem = r.U32();
        LoginParse = r.U16();
        LoginText = r.Str(18);
        r.Skip(3 * sizeof(uint));
        LoginQty = r.U16();
        LoginTotal = r.U32();
        // The count travels in the packet's header field CyptKey, not in the body.
        LoginCount = p.CyptKey;
        // Goes up even if the values are the same as before, so a reader can tell that a new
        // message has come.
        LoginArrived++;
        live.Touch();
    }

    private void OnVip(ByteReader r)
    {
        VipTotal = r.U32();
        VipLevel = r.U16();
        // If the message is short, the remaining slots keep their earlier values.
        for (var i = 0; i < VipValue.Length && r.Remaining >= sizeof(int); i++) VipValue[i] = r.I32();
        live.Touch();
    }

    private void OnVipReward(ByteReader r)
    {
        var slot = r.U32();
        // Slots count from 1 on the wire: 1 goes to VipValue[0] and 10 to VipValue[9], while 0 and
        // 11 are dropped.
        if (slot < 1 || slot > VipValue.Length || r.Remaining < sizeof(int)) return;
        VipValue[slot - 1] = r.I32();
        live.Touch();
    }

    private void OnVipLevel(Packet p)
    {
        if (p.ObjectId != live.HeroId) return;
        // This level goes into the hero's character record; the VipLevel property here changes
        // with OnVip.
        live.Info(p.ObjectId)?.VipLevel = (ushort)p.AfterObject().U32();
        live.Touch();
    }
}
