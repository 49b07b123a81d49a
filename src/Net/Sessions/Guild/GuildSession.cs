namespace VQ.Net;

/// <summary>The hero's guild.</summary>
public sealed class GuildSession(GameClient game) : GameSession(game)
{
    private const int MarkBytes = 384, MarkAnswerLength = 117;

    private readonly MarkCache marks = new(MarkBytes);

    /// <summary>One entry of the roster.</summary>
    public sealed class Member
    {
        public uint Id;
        public string Name = "";
    }

    /// <summary>The roster, in the order of arrival.</summary>
    public readonly List<Member> Members = [];

    /// <summary>0 without a guild.</summary>
    public uint Id { get; private set; }
    public string Name { get; private set; } = "";
    public int Version { get; private set; }

    /// <summary>Ends the field wars of a guild that the hero leaves. Set by the game client.</summary>
    public Action? FieldWarInit;

    public void Load(CHARACTER_TOTALINFO c)
    {
        Id = c.MunpaID;
        Name = c.GuildName;
        Version++;
    }

    /// <summary>The pixels of a guild's mark; null until the server, which is asked once, has sent them.</summary>
    public byte[]? Mark(uint mark)
    {
        if (marks.ShouldAsk(mark)) Game.Send(MP.GUILD, P.MP_GUILDMARK_REQUEST_SYN, new MSG_DWORD { dwObjectID = HeroId, dwData = mark });
        return marks.Find(mark);
    }

    public bool Receive(Packet p)
    {
        if (p.Protocol != P.MP_GUILDMARK_REQUEST_ACK) return false;
        if (p.Length < MarkAnswerLength) return true;
        var body = p.AfterObject();
        body.Skip(sizeof(uint));
        marks.Keep(body.U32(), body);
        return true;
    }

    public bool StoragePacket(Packet p) => false;
}
