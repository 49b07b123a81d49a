namespace VQ.Net;

/// <summary>What the sessions of sieges, forts and tournaments share.</summary>
public abstract class WarSession<TEvent>(GameClient game, int category) : QueueSession<TEvent>(game, category)
{
    public const string FxEngrave = "eff_gakin_s.beff", FxEngraveOk = "eff_gakin_suc.beff", FxEngraveFail = "eff_gakin_fail.beff";

    protected const int NameSize = GuildWire.Name;

    private long answerDue;

    /// <summary>A request waits for its answer. One that never comes is given up, so that the hero can walk again.</summary>
    public bool Pending => answerDue != 0 && NetClock.Now() < answerDue;

    public uint HeroGuild => Hero?.MunpaID ?? 0;

    public bool HeroMaster => Hero is { MunpaID: not 0, PositionInMunpa: GuildSession.Master };

    protected bool Send(int protocol) => Send(protocol, new MSGBASE());

    protected bool Send(int protocol, uint number) => Send(protocol, new MSG_DWORD { dwData = number });

    /// <summary>Sets <see cref="Pending"/> for a request that went out.</summary>
    protected bool Await(bool sent)
    {
        if (sent) answerDue = NetClock.Now() + Game.ReplyTimeoutMs;
        return sent;
    }

    protected void Answered() => answerDue = 0;
}
