using System.Security.Cryptography;

namespace VQ.Game.Flow;

/// <summary>
/// A guest account that the client created automatically. Several are stored for a login server when several clients on this
/// device play as guests at the same time.
/// </summary>
/// <param name="server">Prefix of the setting names of all guests of a login server.</param>
/// <param name="number">The guest's number among those of the login server, from 1.</param>
internal sealed class GuestAccount(string server, int number)
{
    /// <summary>What the names of this guest's settings begin with.</summary>
    public string Key { get; } = number == 1 ? server : $"{server}.{number}";

    /// <summary>Empty while there is none.</summary>
    public string Id => Settings.Text(Key + ".id");

    /// <summary>The first guest of a login server.</summary>
    public static GuestAccount At(ServerEntry server, string? testKey) =>
        new($"vq.guest.{server.Host}.{server.Port}{(testKey == null ? "" : $".test.{testKey}")}", 1);

    public GuestAccount Next() => new(server, number + 1);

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

    /// <summary>Null while there is none, or it can't be read. Another client on this device may have stored it just now.</summary>
    public LoginForm? Load()
    {
        Settings.Refresh(Key);
        var form = new LoginForm { Id = Id, Password = StoredPassword.Read(Key + ".pw") };
        return form.Id.Length > 0 && form.Password.Length > 0 ? form : null;
    }

    public void Save(LoginForm form)
    {
        Settings.Set(Key + ".id", form.Id);
        StoredPassword.Write(Key + ".pw", form.Password);
        Settings.SaveNow();
    }

    public void OnAccepted() => Settings.Delete(Key + ".refused");

    /// <summary>
    /// The password is stored nowhere else, and a server may refuse it by mistake, so the account is only forgotten after two refusals
    /// in a row.
    /// </summary>
    public void OnRefused()
    {
        if (Settings.Int(Key + ".refused") > 0)
        {
            Forget();
            return;
        }
        Settings.Set(Key + ".refused", 1);
        Settings.SaveNow();
    }

    public void Forget()
    {
        foreach (var part in new[] { ".id", ".pw", ".refused" }) Settings.Delete(Key + part);
        Settings.SaveNow();
    }
}
