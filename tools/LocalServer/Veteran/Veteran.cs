using System.Security.Cryptography;

namespace VQ.LocalServer;

/// <summary>
/// The player of the live check, who has been on this server for long. Before her client comes, a stand-in plays her
/// past through the ordinary desks; then the book holds it, and the people around her stay where they are.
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

    /// <param name="orders">Of test runs, without ".mock ": what else has happened to her.</param>
    public static Veteran Make(World world, IEnumerable<string> orders)
    {
        var veteran = new Veteran("yueling", RandomNumberGenerator.GetHexString(12));
        var account = new Account { Index = world.Book.NewId(), Name = veteran.Login, Password = PasswordHash.Of(veteran.Password) };
        var looks = StandIns.Dressed(new() { Name = Name, SexType = 1, HairType = 2, FaceType = 1 });
        var character = Beginner.Make(world.Book.NewId(), looks, slot: 0, world);
        world.Events.OnCreated(account, character);
        account.Characters.Add(character);
        world.Book.Add(account);

        var self = new StandIn(world, account);
        Settle(world.Atlas.First);
        world.Orders.On("settle", (_, map) => Settle(world.Atlas.Find(map.Number<ushort>(0)) ?? world.Atlas.First));
        var past = new Past(world, self);
        past.Live();
        foreach (var order in orders) past.Order(order);
        self.Close();
        return veteran;

        void Settle(Atlas.Map map) => self.Enter(world.Place(map, channel: 0), map.Start);
    }
}
