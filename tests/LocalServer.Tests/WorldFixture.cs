/*
 * Builds a world in memory with one village map, number 17, and a small item table unless the
 * caller brings its own game data. Tests add players through Bring and must dispose the fixture,
 * which disposes the world.
 */
using VQ.Data;

namespace VQ.LocalServer.Tests;

/// <summary>A world with its desks but without ports, in which stand-ins play.</summary>
public sealed class WorldFixture : IDisposable
{
    public const int Potion = 8000, Sword = 11000, Ticket = 55352;

    private static readonly ItemInfo[] items =
    [
        new() { Idx = Potion, Kind = ItemKind.YoungYak },
        new() { Idx = Sword, Kind = ItemKind.Weapon },
        new() { Idx = Ticket, Kind = ItemKind.ShopIncantation },
    ];

    private uint lastId = 30_000;

    public WorldFixture(GameData? gameData = null)
    {
        var options = new ServerOptions
        {
            Atlas = new([new(17, Village: true, new(5_000))], []),
            GameData = gameData ?? new([], [], items)
        };
        // A fresh random path gives each fixture its own account book.
        World = new(options, AccountBook.Open(Path.Combine(Path.GetTempPath(), Path.GetRandomFileName())));
        Desks.Open(World, World.Routes);
    }

    public World World { get; }

    /// <summary>A beginner in the town.</summary>
    public StandIn Bring(string name) => World.StandIns.Bring(++lastId, name, World.Place(World.Atlas.First, 0), World.Atlas.First.Start);

    public void Dispose() => World.Dispose();
}
