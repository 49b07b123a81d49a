namespace VQ.Net;

/// <summary>What the sessions of sieges, forts and tournaments share.</summary>
public abstract class WarSession<TEvent>(GameClient game, int category, string whom) : QueueSession<TEvent>(game, category)
{
    public const string FxEngrave = "eff_gakin_s.beff", FxEngraveOk = "eff_gakin_suc.beff", FxEngraveFail = "eff_gakin_fail.beff";

    protected const int NameSize = GuildWire.Name;

    private readonly PendingRequest<MSGBASE> answer = new(game.PendingRequests, whom, blocksDeal: true);

    /// <summary>A request waits for its answer.</summary>
    public bool Pending => answer.Waiting;

    public uint HeroGuild => Hero?.MunpaID ?? 0;

    public bool HeroMaster => Hero is { MunpaID: not 0, PositionInMunpa: GuildSession.Master };

    protected bool Send(int protocol) => Send(protocol, new MSGBASE());

    protected bool Send(int protocol, uint number) => Send(protocol, new MSG_DWORD { dwData = number });

    /// <summary>Sets <see cref="Pending"/> for a request that was sent, and reports when the NPC does not answer.</summary>
    protected bool ExpectAnswer(bool sent)
    {
        if (sent) answer.Begin(new(), PendingRequests.AnswerMs, _ => ReportNoAnswer());
        return sent;
    }

    protected void CompletePending() => answer.Complete();

    internal void ReportNoAnswer() => Game.Npc.ReportNoAnswer(answer);
}
