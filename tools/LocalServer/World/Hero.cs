using VQ.Net;

namespace VQ.LocalServer;

/// <summary>A player's character while it is on a map.</summary>
public sealed partial class Hero(Player player, Character character, Atlas.Map map) : Fighter
{
    private const float WalkSpeed = 200; // cm/s
    private const float RunSpeed = 400; // cm/s

    private readonly GameData gameData = player.World.GameData;

    public override uint Id => character.Id;
    public override float Radius => 35;
    public Player Player => player;
    public Character Character => character;
    public World World => player.World;
    public Atlas.Map Map => map;

    /// <summary>The items and money of the character and its account.</summary>
    public Belongings Items => field ??= new(World, player.Account, character, this);

    /// <summary>State that desks keep for this hero, until the hero leaves the map.</summary>
    public States States { get; } = new();

    /// <summary>The beings that the player's client has been told of.</summary>
    public HashSet<Being> InSight { get; } = [];

    /// <summary>Made invisible by a game master. It lasts until the player logs out.</summary>
    public bool Hidden
    {
        get => player.States.Of<Invisibility>().On;
        set => player.States.Of<Invisibility>().On = value;
    }

    public override bool IsInvisible => Hidden;

    /// <summary>Walks rather than runs.</summary>
    public bool Walks { get; set; }

    /// <summary>Number of the lightfoot art in use; 0 for none.</summary>
    public ushort Lightfoot { get; set; }

    /// <summary>The weapon is put away.</summary>
    public bool AtPeace { get; private set; } = true;

    public float Speed =>
        Titan != null ? Titan.Speed()
        : gameData.Lightfoot.TryGetValue(Lightfoot, out var speed) ? speed + Powers.LightfootGain : Walks ? WalkSpeed : RunSpeed;

    /// <summary>The titan that the hero rides; null for none.</summary>
    public Titan? Titan { get; set; }

    /// <summary>When the player asked to leave, on the world's clock.</summary>
    public long? ExitBegun { get; set; }

    /// <summary>The server has allowed the player to leave, so the end of the connection is no failure.</summary>
    public bool MayExit { get; set; }

    /// <summary>For tests: until then, on the world's clock, the server ignores all requests of this player except movement.</summary>
    public long UnheardUntil { get; set; }

    public void Send(int category, int protocol, IWireStruct body) => player.Peer.Send(category, protocol, body);

    public override void TellAll(int category, int protocol, IWireStruct body)
    {
        Send(category, protocol, body);
        TellWitnesses(category, protocol, body);
    }

    /// <summary>Stores the hero's position as the place of the next login, unless it is in an instance.</summary>
    public void RememberSpot()
    {
        if (Place is { IsInstance: false }) character.StandOn(map.Number, Walk.At(World.Now).ToWire(), Place.Channel);
    }

    public void TakeStance(bool peace)
    {
        AtPeace = peace;
        TellAll(MP.PEACEWARMODE, peace ? P.MP_PEACEWARMODE_PEACE : P.MP_PEACEWARMODE_WAR, new MSGBASE(Id));
    }

    /// <summary>Continues the current way at the hero's current speed.</summary>
    public void ChangePace(long now) => Walk = Walk.WithSpeed(Speed, now);

    public override (int, IWireStruct) AppearanceMessage(long now, bool arriving)
    {
        var body = new SEND_CHARACTER_TOTALINFO
        {
            BaseObjectInfo = CharacterRecords.Header(player.Account, character),
            TotalInfo = CharacterRecords.Looks(this),
            MoveInfo = CharacterRecords.Movement(this, now),
            bLogin = arriving ? (byte)1 : (byte)0,
        };
        if (Dead) body.BaseObjectInfo.ObjectState = eObjectState.Die;
        AddWay(body.AddableInfo, now);
        World.Events.OnFillingCharacterRecord(this, body);
        return (P.MP_USERCONN_CHARACTER_ADD, body);
    }
}
