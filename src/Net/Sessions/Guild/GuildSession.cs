namespace VQ.Net;

/// <summary>The hero's guild.</summary>
public sealed class GuildSession(GameClient game) : GameSession(game)
{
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

    public bool Receive(Packet p) => false;
    public bool StoragePacket(Packet p) => false;
}
