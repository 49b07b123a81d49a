namespace VQ.Net;

/// <summary>The hero's titans, their parts and their crafting, and who else rides one.</summary>
public sealed class TitanWorkshop(GameClient game) : GameSession(game)
{
    public const int FullEndurance = 10_000_000;

    private const int MountEffect = 3624, DismountEffect = 3625, ThrownEffect = 3626;
    private const int FirstThrown = 2, LastThrown = 4; // reasons to lose a titan against one's will

    private readonly Dictionary<uint, TITAN_ENDURANCE_ITEMINFO> _parts = [];

    /// <summary>The hero's titans.</summary>
    public readonly List<TITAN_TOTALINFO> Owned = [];
    /// <summary>Players in a titan.</summary>
    public readonly HashSet<uint> Riders = [];
    /// <summary>What the riders' titans look like, as far as it is known.</summary>
    public readonly Dictionary<uint, TitanLook> Looks = [];

    /// <summary>A player got into or out of a titan, or changed its look.</summary>
    public event Action<uint>? RiderChanged;

    public int Version { get; private set; }

    /// <summary>The titan that the hero has bound to himself.</summary>
    public TITAN_TOTALINFO? Registered => Owned.Find(t => t.RegisterCharacterIdx != 0 && t.RegisterCharacterIdx == Game.World?.HeroId);

    /// <summary>How worn a piece of titan equipment is, by its database index.</summary>
    public TITAN_ENDURANCE_ITEMINFO? Endurance(uint itemDb) => _parts.GetValueOrDefault(itemDb);

    /// <summary>The titan that this paper calls belongs to a character.</summary>
    public bool IsRegistered(uint paperDb) => Owned.Exists(t => t.TitanCallItemDBIdx == paperDb && t.RegisterCharacterIdx != 0);

    public void AddEndurance(TITAN_ENDURANCE_ITEMINFO part)
    {
        if (part.ItemDBIdx != 0) _parts[part.ItemDBIdx] = part;
    }

    public void AddOwned(TITAN_TOTALINFO titan)
    {
        Owned.RemoveAll(t => t.TitanCallItemDBIdx == titan.TitanCallItemDBIdx);
        Owned.Add(titan);
        Version++;
    }

    public void LookChanged(uint id, TitanLook look)
    {
        Looks[id] = look;
        RiderChanged?.Invoke(id);
    }

    public bool Rides(uint id) => Riders.Contains(id);

    public static TitanLook ReadLook(ByteReader r)
    {
        var look = new TitanLook { Kind = r.U16(), Grade = r.U16(), Scale = r.U16() };
        for (int i = 0; i < look.Worn.Length; i++) look.Worn[i] = r.U16();
        return look;
    }

    /// <summary>A player has come into sight.</summary>
    public void PlayerSeen(uint id, bool inTitan, TitanLook? look)
    {
        Riders.Remove(id);
        Looks.Remove(id);
        if (!inTitan) return;
        Riders.Add(id);
        if (look != null) Looks[id] = look;
    }

    public void Load(SEND_HERO_TOTALINFO h)
    {
        _parts.Clear();
        foreach (var part in h.TitanEndurances()) AddEndurance(part);
        Owned.Clear();
        Owned.AddRange(h.Titans());
        Version++;
        Riders.Clear();
        Looks.Clear();
    }

    public void Tick() { }

    public bool Receive(Packet p)
    {
        if (p.Length < Framing.BaseSize) return false;
        var body = p.Body();
        uint id = body.U32();
        switch (p.Protocol)
        {
            case P.MP_TITAN_RIDEIN_ACK:
                body.Skip(8); // how long it may last
                new TITAN_TOTALINFO().Read(body);
                Riders.Add(id);
                Looks[id] = ReadLook(body);
                FxQueue.Remove(id, FxQueue.KeyTitanRecall);
                FxQueue.Play(id, MountEffect);
                RiderChanged?.Invoke(id);
                return true;

            case P.MP_TITAN_GETOFF_ACK:
                uint rider = body.U32();
                long reason = body.I64();
                if (reason is >= 0 and <= LastThrown) FxQueue.Play(rider, reason < FirstThrown ? DismountEffect : ThrownEffect);
                Riders.Remove(rider);
                if (Looks.Remove(rider)) RiderChanged?.Invoke(rider);
                return true;

            default:
                return false;
        }
    }

    public bool ReceiveItem(Packet p) => false;
}
