namespace VQ.Net;

public sealed partial class GameClient
{
    private bool OnSignal(Packet p)
    {
        if (p.Protocol != P.MP_SIGNAL_COMMONUSER) return false;
        string text = p.Read(new TESTMSG()).Msg;
        SystemMessage?.Invoke(text);
        Chat.OnSignal(text);
        return true;
    }

    // Two item messages share this number; only the platinum one is a whole money record.
    private bool OnPlatinum(Packet p)
    {
        if (p.Protocol != P.MP_ITEM_PLATINUM_MONEY || p.Length < 122 || World == null) return false;
        World.Platinum = p.Read(new MSG_MONEY()).dwRealMoney;
        HeroChanged?.Invoke();
        return true;
    }
}
