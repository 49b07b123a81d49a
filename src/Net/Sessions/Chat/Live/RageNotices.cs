namespace VQ.Net;

/// <summary>The rage of a character breaks out and ends.</summary>
internal sealed class RageNotices(LiveMiscSession live, GameClient game)
{
    private const int Begins = 1284, Ends = 1285;

    /// <summary>The hero's own: whether it lasts, for how long, and since when (ms on the connection clock).</summary>
    public bool On { get; set; }
    public uint Time { get; private set; }
    public long Start { get; private set; }

    public bool Receive(Packet p)
    {
        switch (p.Protocol)
        {
            case P.MP_CHAR_MUSSANG_ACK: Begin(p.ObjectId, p.AfterObject().U32()); break;
            case P.MP_CHAR_MUSSANG_NACK: game.Skills.MussangAnswered(); break;
            case P.MP_CHAR_MUSSANG_END: End(p.ObjectId); break;
            default: return false;
        }
        return true;
    }

    private void Begin(uint id, uint time)
    {
        if (id == live.HeroId)
        {
            On = true;
            Time = time;
            Start = NetClock.Now();
            game.Skills.MussangReady = false;
            game.Skills.MussangAnswered();
            live.SayChat(ChatClass.SysMsg, Begins);
        }
        if (live.Info(id) is { } info)
        {
            info.bMussangMode = 1;
            FxQueue.AddMussang(id, info.Stage);
        }
        live.Touch();
    }

    private void End(uint id)
    {
        FxQueue.RemoveMussang(id);
        if (id == live.HeroId)
        {
            On = false;
            live.SayChat(ChatClass.SysMsg, Ends);
        }
        live.Info(id)?.bMussangMode = 0;
        live.Touch();
    }

    /// <summary>For test runs: as if the server had begun it for so many ms, or ended it with 0.</summary>
    public void SimulateForTest(uint ms)
    {
        On = ms != 0;
        Time = ms;
        Start = NetClock.Now();
    }
}
