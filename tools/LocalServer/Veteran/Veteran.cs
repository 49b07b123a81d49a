using System.Security.Cryptography;

namespace VQ.LocalServer;

/// <summary>
/// The player of the live check, with a long past on this server. Before the client connects, a stand-in plays that past
/// through the ordinary desks; the book then holds it, and the other stand-ins stay where they are.
/// </summary>
public sealed class Veteran
{
    public const string Name = "YueLing";

    private Veteran(string login, string password)
    {
        Login = login;
        Password = password;
    }

    public string Login { get; }

    public string Password { get; }

    /// <param name="orders">Further test orders for that past, without ".mock ".</param>
    public static Veteran Make(World world, IEnumerable<string> orders)
    {
        var veteran = new Veteran("yueling", RandomNumberGenerator.GetHexString(12));
        var password = PasswordHash.Of(veteran.Password, world.Options.HashIterations);
        var account = new Account { Index = world.Book.NewId(), Name = veteran.Login, Password = password };
        var looks = StandIns.Dressed(new() { Name = Name, SexType = 1, HairType = 2, FaceType = 1 });
        var character = Beginner.Make(world.Book.NewId(), looks, slot: 0, world);
        world.Events.OnCreated(account, character);
        account.Characters.Add(character);
        world.Book.Add(account);

        var self = new StandIn(world, account);
        Settle(world.Atlas.First);
        world.Orders.On("settle", (_, map) => Settle(world.Atlas.Find(map.Number<ushort>(0)) ?? world.Atlas.First));
        var history = new VeteranHistory(world, self);
        history.PlayThrough();
        foreach (var order in orders) history.Order(order);
        self.Close();
        return veteran;

        void Settle(Atlas.Map map) => self.Enter(world.Place(map, channel: 0), map.Start);
    }
}
