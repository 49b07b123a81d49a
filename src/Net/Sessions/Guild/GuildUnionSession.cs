namespace VQ.Net;

/// <summary>The union that the hero's guild belongs to.</summary>
public sealed class GuildUnionSession(GameClient game) : GameSession(game)
{
    private const int MarkBytes = 480;

    private readonly MarkCache marks = new(MarkBytes);

    /// <summary>Is the guild of this name an enemy in a field war? Set by the game client.</summary>
    public Func<string, bool>? IsEnemyGuild;

    public void Reset() { }

    /// <summary>The pixels of a union's mark; null until the server, which is asked once, has sent them.</summary>
    public byte[]? Mark(uint union, uint mark)
    {
        if (union == 0) return null;
        if (marks.ShouldAsk(mark))
            Game.Send(MP.GUILD_UNION, P.MP_GUILD_UNION_MARK_REQUEST_SYN,
                new MSG_DWORD2 { dwObjectID = HeroId, dwData1 = union, dwData2 = mark });
        return marks.Find(mark);
    }

    public bool Receive(Packet p)
    {
        if (p.Protocol != P.MP_GUILD_UNION_MARK_REQUEST_ACK) return false;
        var body = p.AfterObject();
        var mark = body.U32();
        var present = body.U32() != 0;
        if (present && mark != 0) marks.Keep(mark, body);
        return true;
    }
}
