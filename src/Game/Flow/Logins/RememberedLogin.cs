using VQ.Game.AutoTests;

namespace VQ.Game.Flow;

/// <summary>
/// The login that the player wants this device to remember, and the server that it is for. The list of servers comes from
/// the content server: a name on it gets no password that was given to another host. A server is told by its
/// <see cref="ServerEntry.Address"/>.
/// </summary>
public static class RememberedLogin
{
    private const string PrefId = "vq.login.id";
    private const string PrefPw = "vq.login.pw";
    private const string PrefServer = "vq.login.server";
    private const string PrefRemember = "vq.login.remember";

    /// <summary>Into the settings in memory; whoever calls sees to the disk.</summary>
    public static void Save(LoginForm form, string server)
    {
        if (form.Remember)
        {
            Settings.Set(PrefId, form.Id);
            Settings.Set(PrefServer, server);
            KeptSecret.Write(PrefPw, form.Password);
        }
        else
        {
            if (IsForAnother(server)) return;
            Settings.Delete(PrefId);
            Settings.Delete(PrefServer);
            Settings.Delete(PrefPw);
        }
        Settings.Set(PrefRemember, form.Remember ? 1 : 0);
    }

    /// <summary>Fills in what the form lacks. The password belongs to the remembered id and server only.</summary>
    public static void Fill(LoginForm form, string? server)
    {
        if (Settings.Int(PrefRemember) == 0) return;
        var id = Settings.Text(PrefId);
        if (form.Id.Length == 0) form.Id = id;
        if (server == null || IsForAnother(server)) return;
        if (form.Id == id && form.Password.Length == 0) form.Password = KeptSecret.Read(PrefPw);
        form.Remember = true;
    }

    /// <summary>A login is remembered, but this server has never got it.</summary>
    public static bool IsForAnother(string server) =>
        Settings.Int(PrefRemember) != 0 && Settings.Text(PrefServer) != server;

    /// <summary>Earlier versions didn't note the server: it was one that the application ships with.</summary>
    public static void Adopt(string server)
    {
        if (Settings.Int(PrefRemember) != 0 && !Settings.Has(PrefServer)) Settings.Set(PrefServer, server);
    }

    /// <summary>For test runs against live servers. Null outside a run, and when nothing whole is remembered.</summary>
    public static LoginForm? ForTest(string? server)
    {
        var form = new LoginForm();
        if (AutoTest.Active) Fill(form, server);
        return form.Id.Length > 0 && form.Password.Length > 0 ? form : null;
    }
}
