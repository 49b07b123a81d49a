namespace VQ.Net;

/// <summary>The hero's pets.</summary>
public sealed class PetSession(GameClient game) : GameSession(game)
{
    /// <summary>Whether pets of this kind can be ridden.</summary>
    public static bool CanMount(int kind) => kind is 53 or 217 or 218 or 219;

    private const int StateInfoLength = 129;

    private readonly Dictionary<uint, PET_TOTALINFO> _owned = [];

    /// <summary>A pet moves or speaks: its master, the pet, the motion, the line it says. 0 for neither.</summary>
    public event Action<uint, uint, int, int>? StateInfo;

    /// <summary>The hero's pets, by the database index of the item that summons each.</summary>
    public IReadOnlyDictionary<uint, PET_TOTALINFO> Owned => _owned;

    public void AddOwned(PET_TOTALINFO pet) => _owned[pet.PetSummonItemDBIdx] = pet;

    public void Load(SEND_HERO_TOTALINFO h)
    {
        _owned.Clear();
        foreach (var pet in h.Pets()) AddOwned(pet);
    }

    public bool Receive(Packet p)
    {
        if (p.Protocol != P.MP_PET_STATEINFO || p.Length < StateInfoLength) return false;
        var body = p.Body();
        StateInfo?.Invoke(body.U32(), body.U32(), body.I32(), body.I32());
        return true;
    }

    public bool BagPacket(Packet p) => false;
}
