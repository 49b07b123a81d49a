using System.Security.Cryptography;

namespace VQ.Game.Flow;

/// <summary>A guest account that the client created automatically. One is stored for each login server.</summary>
/// <param name="key">The name that its settings begin with.</param>
internal sealed class GuestAccount(string key)
{
    public static GuestAccount At(ServerEntry server, string? testKey) =>
        new($"vq.guest.{server.Host}.{server.Port}{(testKey == null ? "" : $".test.{testKey}")}");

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

    /// <summary>Null while there is none, or it can't be read.</summary>
    public LoginForm? Load()
    {
        var form = new LoginForm { Id = Settings.Text(key + ".id"), Password = KeptSecret.Read(key + ".pw") };
        return form.Id.Length > 0 && form.Password.Length > 0 ? form : null;
    }

    public void Save(LoginForm form)
    {
        Settings.Set(key + ".id", form.Id);
        KeptSecret.Write(key + ".pw", form.Password);
        Settings.Save();
    }

    public void OnAccepted() => Settings.Delete(key + ".refused");

    /// <summary>
    /// The password is nowhere else, and a server may refuse it by mistake: only one refused twice in a row is forgotten.
    /// </summary>
    public void OnRefused()
    {
        if (Settings.Int(key + ".refused") > 0)
        {
            Forget();
            return;
        }
        Settings.Set(key + ".refused", 1);
        Settings.Save();
    }

    public void Forget()
    {
        foreach (var part in new[] { ".id", ".pw", ".refused" }) Settings.Delete(key + part);
        Settings.Save();
    }
}
