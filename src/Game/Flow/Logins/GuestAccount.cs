using System.Security.Cryptography;

namespace VQ.Game.Flow;

/// <summary>
/// A guest account that the client created automatically. The settings are the only place that has its password, so it is never
/// deleted or overwritten there: a guest whom the server refuses is replaced by another one, with setting names apart.
/// </summary>
internal sealed class GuestAccount
{
    /// <summary>What the setting names of all guests begin with.</summary>
    public const string AllKeys = "vq.guest.";

    private readonly string server; // prefix of the setting names of all guests of a login server
    private readonly int replaced;  // how many guests before this one the server has refused

    private GuestAccount(string server, int number, int replaced = 0)
    {
        this.server = server;
        this.replaced = replaced;
        Number = number;
        Place = number == 1 ? server : $"{server}.{number}";
        Key = replaced == 0 ? Place : $"{Place}.replacement{replaced}";
    }

    /// <summary>The guest's number among those of the login server, from 1: each window that is open at the same time has one.</summary>
    public int Number { get; }

    /// <summary>What the names of this guest's settings begin with.</summary>
    public string Key { get; }

    /// <summary>The key that a guest shares with those that replace it.</summary>
    public string Place { get; }

    /// <summary>Empty while there is none.</summary>
    public string Id => Settings.Text(Key + ".id");

    public bool IsReplacement => replaced > 0;

    /// <summary>The first guest of a login server.</summary>
    public static GuestAccount At(ServerEntry server, string? testKey)
    {
        var world = server.IsOfAnotherPlayer ? ".joined" : "";
        var test = testKey == null ? "" : $".test.{testKey}";
        return new($"{AllKeys}{server.Host}.{server.Port}{world}{test}", 1);
    }

    /// <summary>The first guest of the player's own world, which has this address too.</summary>
    public static GuestAccount OfOwnWorld(ServerEntry server) => At(new() { Host = server.Host, Port = server.Port }, null);

    public GuestAccount WithNumber(int number) => new(server, number);

    public GuestAccount Next() => WithNumber(Number + 1);

    /// <summary>The guest that plays in this one's stead while the server refuses it.</summary>
    public GuestAccount Replacement() => new(server, Number, replaced + 1);

    /// <summary>Creates a registration form with a random, unique id and password.</summary>
    public static RegisterForm NewForm()
    {
        var password = RandomNumberGenerator.GetHexString(16, lowercase: true);
        return new RegisterForm
        {
            Id = "g" + RandomNumberGenerator.GetHexString(15, lowercase: true),
            Password = password,
            Password2 = password,
            Tel = "0" + RandomNumberGenerator.GetString("0123456789", 9),
        };
    }

    /// <summary>
    /// What is stored now, since another client on this device may have stored it just now. Null while there is none. The password is
    /// empty while it can't be read.
    /// </summary>
    public LoginForm? Load()
    {
        Settings.Refresh(Key);
        return Id.Length == 0 ? null : new() { Id = Id, Password = StoredPassword.Read(Key + ".pw") };
    }

    public void Save(LoginForm form)
    {
        Settings.Set(Key + ".id", form.Id);
        StoredPassword.Write(Key + ".pw", form.Password);
        Settings.SaveNow();
    }

    /// <summary>If another guest has played meanwhile, it takes the next free number, so that a further window leads to its heroes.</summary>
    public void OnAccepted()
    {
        if (Settings.Has(Key + ".refused") && Replacement().Load() is { Password.Length: > 0 } replacement)
        {
            var free = Next();
            while (GuestClaim.IsHeld(free) || (free.Load() is { } other && other.Id != replacement.Id)) free = free.Next();
            free.Save(replacement);
        }
        Settings.Delete(Key + ".refused");
    }

    /// <returns>How often it has been refused in a row, also before the last start.</returns>
    public int CountRefusal()
    {
        var refusals = Settings.Int(Key + ".refused") + 1;
        Settings.Set(Key + ".refused", refusals);
        Settings.SaveNow();
        return refusals;
    }
}
