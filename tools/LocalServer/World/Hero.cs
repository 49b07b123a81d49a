using VQ.Net;

namespace VQ.LocalServer;

/// <summary>A player's character while it is on a map.</summary>
public sealed class Hero(Player player, Character character) : Being
{
    private const float WalkSpeed = 200; // cm/s
    private const float RunSpeed = 400; // cm/s

    public override uint Id => character.Id;
    public Player Player => player;
    public Character Character => character;

    /// <summary>What the player's client knows to be there.</summary>
    public HashSet<Being> InSight { get; } = [];

    /// <summary>Walks rather than runs.</summary>
    public bool Walks { get; set; }

    public float Speed => Walks ? WalkSpeed : RunSpeed;

    /// <summary>When the player asked to leave, on the world's clock.</summary>
    public long? ExitBegun { get; set; }

    public void Send(int category, int protocol, IWireStruct body) => player.Peer.Send(category, protocol, body);

    public override (int, IWireStruct) Introduce(long now, bool arriving)
    {
        var body = new SEND_CHARACTER_TOTALINFO
        {
            BaseObjectInfo = Portrait.Header(player.Account, character),
            TotalInfo = Portrait.Looks(character),
            MoveInfo = { CurPos = Walk.At(now).ToWire(), MoveMode = Walks },
            bLogin = arriving ? (byte)1 : (byte)0,
        };
        if (Walk.Ahead(now) is { Length: > 0 } way)
        {
            var w = new ByteWriter();
            way.ToWire().Write(w);
            body.AddableInfo.Add(AddableInfoKind.MoveInfo, w.ToArray());
        }
        return (P.MP_USERCONN_CHARACTER_ADD, body);
    }
}
