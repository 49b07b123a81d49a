using VQ.Game.AutoTests;

namespace VQ.Game.Flow;

/// <summary>
/// The login that the player wants this device to remember, and the server that it is for. The list of servers comes from
/// the content server: a name on it gets no password that was given to another host. A server is told by its
/// <see cref="ServerEntry.Address"/>.
/// </summary>
public static class RememberedLogin
{
    private const string Id = "id", Password = "pw", Server = "server", Remember = "remember", LastServer = "last";

    /// <summary>
    /// Stores the server that has accepted a login, and the login itself if the player wants that. Like all here, it changes the
    /// settings in memory only.
    /// </summary>
    /// <param name="typed">Null when the client has logged in by itself.</param>
    public static void Save(LoginForm? typed, string server)
    {
        Settings.Set(Key(LastServer, server), server);
        if (typed == null) return;
        // Another window may have stored its player's login since. Unless it is known here, that id would stay with this password.
        if (typed.Remember) Settings.Refresh("vq.login.");
        SaveChoice(typed.Remember, server);
        if (!typed.Remember) return;
        if (IsOfAnother(typed.Id, server)) Settings.Delete(Key(Password, server));
        Settings.Set(Key(Id, server), typed.Id);
        Settings.Set(Key(Server, server), server);
        StoredPassword.Write(Key(Password, server), typed.Password);
    }

    /// <summary>Stores whether logins at this server are remembered. If not, the stored one is deleted at once.</summary>
    public static void SaveChoice(bool remember, string server)
    {
        if (!remember)
        {
            if (IsForAnother(server)) return;
            Settings.Delete(Key(Id, server));
            Settings.Delete(Key(Server, server));
            Settings.Delete(Key(Password, server));
        }
        Settings.Set(Key(Remember, server), remember ? 1 : 0);
    }

    /// <summary>Fills in what the form lacks. The password belongs to the remembered id and server only.</summary>
    /// <param name="withPassword">False while the player has to type it.</param>
    public static void Fill(LoginForm form, string? server, bool withPassword = true)
    {
        if (Settings.Int(Key(Remember, server)) == 0) return;
        var id = Settings.Text(Key(Id, server));
        if (form.Id.Length == 0) form.Id = id;
        if (server == null || IsForAnother(server)) return;
        if (withPassword && form.Id == id && form.Password.Length == 0) form.Password = StoredPassword.Read(Key(Password, server));
        form.Remember = true;
    }

    /// <summary>
    /// Whether players have logged in from this device, but not at this server: neither the last time nor with the remembered login.
    /// </summary>
    public static bool IsNew(string server) =>
        (Settings.Has(Key(LastServer, server)) || Settings.Has(Key(Server, server)))
        && Settings.Text(Key(LastServer, server)) != server && Settings.Text(Key(Server, server)) != server;

    /// <summary>Whether the remembered login is that of another account than this one.</summary>
    public static bool IsOfAnother(string id, string? server) =>
        Settings.Has(Key(Id, server)) && (Settings.Text(Key(Id, server)) != id || Settings.Text(Key(Server, server)) != server);

    /// <summary>
    /// Adds the server to a login that an earlier version has stored without one. It was a server that the application ships with.
    /// </summary>
    public static void Adopt(string server)
    {
        if (Settings.Has(Key(Id, server)) && !Settings.Has(Key(Server, server))) Settings.Set(Key(Server, server), server);
    }

    /// <summary>For test runs against live servers. Null outside a run, and when nothing whole is remembered.</summary>
    public static LoginForm? ForTest(string? server)
    {
        var form = new LoginForm();
        if (AutoTest.Active) Fill(form, server);
        return form.Id.Length > 0 && form.Password.Length > 0 ? form : null;
    }

    // A world that another player of this machine has open has names apart, so that its login never replaces that of the player's own.
    private static string Key(string part, string? server) =>
        $"vq.login.{(server?.EndsWith(ServerEntry.JoinedMark, StringComparison.Ordinal) == true ? "joined." : "")}{part}";

    // A login is remembered, but this server has never got it.
    private static bool IsForAnother(string server) => Settings.Has(Key(Id, server)) && Settings.Text(Key(Server, server)) != server;
}
