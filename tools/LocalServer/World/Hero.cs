using VQ.Net;

namespace VQ.LocalServer;

/// <summary>A player's character while it is on a map.</summary>
public sealed partial class Hero(Player player, Character character, Atlas.Map map) : Fighter
{
    private const float WalkSpeed = 200; // cm/s
    private const float RunSpeed = 400; // cm/s

    private readonly Lore lore = player.World.Lore;

    public override uint Id => character.Id;
    public override float Radius => 35;
    public Player Player => player;
    public Character Character => character;
    public World World => player.World;
    public Atlas.Map Map => map;

    /// <summary>His items and his money.</summary>
    public Belongings Items => field ??= new(World, player.Account, character, this);

    /// <summary>What desks remember of him until he leaves the map.</summary>
    public States States { get; } = new();

    /// <summary>What the player's client knows to be there.</summary>
    public HashSet<Being> InSight { get; } = [];

    /// <summary>By a game master: nobody sees them until they log out.</summary>
    public bool Hidden
    {
        get => player.States.Of<Invisibility>().On;
        set => player.States.Of<Invisibility>().On = value;
    }

    public override bool Away => Hidden;

    /// <summary>Walks rather than runs.</summary>
    public bool Walks { get; set; }

    /// <summary>The lightfoot art he runs with; 0 for none.</summary>
    public ushort Lightfoot { get; set; }

    /// <summary>Holds no weapon in his hand.</summary>
    public bool AtPeace { get; private set; } = true;

    public float Speed =>
        Titan != null ? Titan.Speed()
        : lore.Lightfoot.TryGetValue(Lightfoot, out var speed) ? speed + Powers.LightfootGain : Walks ? WalkSpeed : RunSpeed;

    /// <summary>The one that he rides.</summary>
    public Titan? Titan { get; set; }

    /// <summary>When the player asked to leave, on the world's clock.</summary>
    public long? ExitBegun { get; set; }

    /// <summary>His link may end now: he leaves by his own will.</summary>
    public bool MayExit { get; set; }

    /// <summary>On the world's clock: until then his requests are lost, but for his steps.</summary>
    public long UnheardUntil { get; set; }

    public void Send(int category, int protocol, IWireStruct body) => player.Peer.Send(category, protocol, body);

    public override void TellAll(int category, int protocol, IWireStruct body)
    {
        Send(category, protocol, body);
        TellWitnesses(category, protocol, body);
    }

    /// <summary>Lets the character log in where he stands, unless that is in an instance.</summary>
    public void RememberSpot()
    {
        if (Place is { IsInstance: false }) character.StandOn(map.Number, Walk.At(World.Now).ToWire());
    }

    public void TakeStance(bool peace)
    {
        AtPeace = peace;
        TellAll(MP.PEACEWARMODE, peace ? P.MP_PEACEWARMODE_PEACE : P.MP_PEACEWARMODE_WAR, new MSGBASE(Id));
    }

    /// <summary>The same way at another speed.</summary>
    public void ChangePace(long now) => Walk = Walk.WithSpeed(Speed, now);

    public override (int, IWireStruct) Introduce(long now, bool arriving)
    {
        var body = new SEND_CHARACTER_TOTALINFO
        {
            BaseObjectInfo = Portrait.Header(player.Account, character),
            TotalInfo = Portrait.Looks(this),
            MoveInfo = Portrait.Movement(this, now),
            bLogin = arriving ? (byte)1 : (byte)0,
        };
        if (Dead) body.BaseObjectInfo.ObjectState = eObjectState.Die;
        AddWay(body.AddableInfo, now);
        World.Events.OnIntroducing(this, body);
        return (P.MP_USERCONN_CHARACTER_ADD, body);
    }
}
