using System.Numerics;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>The scripted players of test runs. The book doesn't keep them.</summary>
public sealed class StandIns(World world)
{
    private const ushort Sword = 11000, Robe = 23000, Shoes = 27000;
    private static readonly Vector2 beside = new(150, 100); // cm

    private readonly Dictionary<uint, StandIn> all = [];

    /// <summary>A new one, before he is on a map: desks give him their habits here.</summary>
    public event Action<StandIn>? Made;

    /// <summary>Makes him when he is new, and puts him beside the hero unless he is on that map already.</summary>
    /// <param name="id">His object id, from 30001 on.</param>
    public StandIn Bring(uint id, string name, Hero to, bool woman = false) =>
        Bring(id, name, to.Place!, to.Walk.At(world.Now) + beside, woman);

    public StandIn Bring(uint id, string name, Place place, Vector2 spot, bool woman = false)
    {
        if (!all.TryGetValue(id, out var standIn)) all.Add(id, standIn = Make(id, name, woman));
        if (standIn.Hero?.Place != place) standIn.Enter(place, spot);
        return standIn;
    }

    public StandIn? Find(uint id) => all.GetValueOrDefault(id);

    /// <summary>With the sword, robe and shoes that every scripted player wears.</summary>
    internal static CHARACTERMAKEINFO Dressed(CHARACTERMAKEINFO wish)
    {
        wish.WearedItemIdx[eWearedItem.Weapon] = Sword;
        wish.WearedItemIdx[eWearedItem.Dress] = Robe;
        wish.WearedItemIdx[eWearedItem.Shoes] = Shoes;
        return wish;
    }

    private StandIn Make(uint id, string name, bool woman)
    {
        var wish = Dressed(new() { Name = name, SexType = woman ? (byte)1 : (byte)0 });
        var account = new Account { Index = id, Name = name, Characters = [Beginner.Make(id, wish, slot: 0, world)] };
        world.Roster.Know(account);
        var standIn = new StandIn(world, account);
        world.Events.Beat += _ => standIn.React();
        Made?.Invoke(standIn);
        return standIn;
    }
}
