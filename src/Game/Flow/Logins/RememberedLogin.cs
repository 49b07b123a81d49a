using VQ.Game.AutoTests;

namespace VQ.Game.Flow;

/// <summary>
/// The login that the player wants this device to remember, and the server that it is for. The list of servers comes from
/// the content server: a name on it gets no password that was given to another host. A server is told by its
/// <see cref="ServerEntry.Address"/>.
/// </summary>
public static class RememberedLogin
{
    private const string AllPrefs = "vq.login.";
    private const string PrefId = "vq.login.id";
    private const string PrefPw = "vq.login.pw";
    private const string PrefServer = "vq.login.server";
    private const string PrefRemember = "vq.login.remember";
    private const string PrefLastServer = "vq.login.last";

    /// <summary>
    /// Stores the server that has accepted a login, and the login itself if the player wants that. Like all here, it changes the
    /// settings in memory only.
    /// </summary>
    /// <param name="typed">Null when the client has logged in by itself.</param>
    public static void Save(LoginForm? typed, string server)
    {
        Settings.Set(Key(PrefLastServer, server), server);
        if (typed == null) return;
        // Another window may have stored its player's login since. Unless it is known here, that id would stay with this password.
        if (typed.Remember) Settings.Refresh(AllPrefs);
        SaveChoice(typed.Remember, server);
        if (!typed.Remember) return;
        if (IsOfAnother(typed.Id, server)) Settings.Delete(Key(PrefPw, server));
        Settings.Set(Key(PrefId, server), typed.Id);
        Settings.Set(Key(PrefServer, server), server);
        StoredPassword.Write(Key(PrefPw, server), typed.Password);
    }

    /// <summary>Stores whether logins at this server are remembered. If not, the stored one is deleted at once.</summary>
    public static void SaveChoice(bool remember, string server)
    {
        if (!remember)
        {
            if (IsForAnother(server)) return;
            Settings.Delete(Key(PrefId, server));
            Settings.Delete(Key(PrefServer, server));
            Settings.Delete(Key(PrefPw, server));
        }
        Settings.Set(Key(PrefRemember, server), remember ? 1 : 0);
    }

    /// <summary>Fills in what the form lacks. The password belongs to the remembered id and server only.</summary>
    /// <param name="withPassword">False while the player has to type it.</param>
    public static void Fill(LoginForm form, string? server, bool withPassword = true)
    {
        if (Settings.Int(Key(PrefRemember, server)) == 0) return;
        var id = Settings.Text(Key(PrefId, server));
        if (form.Id.Length == 0) form.Id = id;
        if (server == null || IsForAnother(server)) return;
        if (withPassword && form.Id == id && form.Password.Length == 0) form.Password = StoredPassword.Read(Key(PrefPw, server));
        form.Remember = true;
    }

    /// <summary>
    /// Whether players have logged in from this device, but not at this server: neither the last time nor with the remembered login.
    /// </summary>
    public static bool IsNew(string server) =>
        (Settings.Has(Key(PrefLastServer, server)) || Settings.Has(Key(PrefServer, server)))
        && Settings.Text(Key(PrefLastServer, server)) != server && Settings.Text(Key(PrefServer, server)) != server;

    /// <summary>Whether the remembered login is that of another account than this one.</summary>
    public static bool IsOfAnother(string id, string? server) =>
        Settings.Has(Key(PrefId, server)) && (Settings.Text(Key(PrefId, server)) != id || Settings.Text(Key(PrefServer, server)) != server);

    /// <summary>
    /// Adds the server to a login that an earlier version has stored without one. It was a server that the application ships with.
    /// </summary>
    public static void Adopt(string server)
    {
        if (Settings.Has(Key(PrefId, server)) && !Settings.Has(Key(PrefServer, server))) Settings.Set(Key(PrefServer, server), server);
    }

    /// <summary>For test runs against live servers. Null outside a run, and when nothing whole is remembered.</summary>
    public static LoginForm? ForTest(string? server)
    {
        var form = new LoginForm();
        if (AutoTest.Active) Fill(form, server);
        return form.Id.Length > 0 && form.Password.Length > 0 ? form : null;
    }

    // A world that another player of this machine has open has names apart, so that its login never replaces that of the player's own.
    private static string Key(string pref, string? server) =>
        server?.EndsWith(ServerEntry.JoinedMark, StringComparison.Ordinal) == true ? pref.Insert(AllPrefs.Length, "joined.") : pref;

    // A login is remembered, but this server has never got it.
    private static bool IsForAnother(string server) =>
        Settings.Has(Key(PrefId, server)) && Settings.Text(Key(PrefServer, server)) != server;
}
