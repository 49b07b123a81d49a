using System.Numerics;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>The scripted players of test runs. The book doesn't keep them.</summary>
public sealed class StandIns(World world)
{
    private const ushort Sword = 11000;
    private static readonly (ushort Robe, ushort Shoes)[] clothes = [(23000, 27000), (23010, 27010), (23040, 27040)];
    private static readonly Vector2 beside = new(150, 100); // cm

    private readonly Dictionary<uint, StandIn> all = [];

    /// <summary>Raised for each new stand-in, before they enter a map: desks add their reactions here.</summary>
    public event Action<StandIn>? Made;

    /// <summary>Finds or makes a stand-in, and puts them beside the hero unless they are on that map already.</summary>
    /// <param name="id">The stand-in's object id, from 30001 on.</param>
    /// <param name="woman">Null where it doesn't matter.</param>
    public StandIn Bring(uint id, string name, Hero to, bool? woman = null) =>
        Bring(id, name, to.Place!, to.Walk.At(world.Now) + beside, woman);

    public StandIn Bring(uint id, string name, Place place, Vector2 spot, bool? woman = null)
    {
        if (!all.TryGetValue(id, out var standIn)) all.Add(id, standIn = Make(id, name, woman ?? id % 2 == 0));
        if (standIn.Hero?.Place != place) standIn.Enter(place, spot);
        return standIn;
    }

    public StandIn? Find(uint id) => all.GetValueOrDefault(id);

    /// <summary>With a sword, and in clothes that differ from one number to the next.</summary>
    internal static CHARACTERMAKEINFO Dressed(CHARACTERMAKEINFO request, uint number = 0)
    {
        var (robe, shoes) = clothes[number / 2 % clothes.Length];
        request.WearedItemIdx[eWearedItem.Weapon] = Sword;
        request.WearedItemIdx[eWearedItem.Dress] = robe;
        request.WearedItemIdx[eWearedItem.Shoes] = shoes;
        return request;
    }

    private StandIn Make(uint id, string name, bool woman)
    {
        var looks = new CHARACTERMAKEINFO
        {
            Name = name,
            SexType = woman ? (byte)1 : (byte)0,
            HairType = (byte)(id / 2 % 5),
            FaceType = (byte)(id / 3 % 5),
        };
        var request = Dressed(looks, id);
        var account = new Account { Index = id, Name = name, Characters = [Beginner.Make(id, request, slot: 0, world)] };
        world.Roster.AddTemporary(account);
        var standIn = new StandIn(world, account);
        world.Events.Ticked += _ => standIn.React();
        Made?.Invoke(standIn);
        return standIn;
    }
}
