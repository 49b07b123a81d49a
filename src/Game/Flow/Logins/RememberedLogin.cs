using VQ.Game.AutoTests;

namespace VQ.Game.Flow;

/// <summary>The login that the player wants this device to remember.</summary>
public static class RememberedLogin
{
    private const string PrefId = "vq.login.id";
    private const string PrefPw = "vq.login.pw";
    private const string PrefRemember = "vq.login.remember";

    /// <summary>Into the settings in memory; whoever calls sees to the disk.</summary>
    public static void Save(LoginForm form)
    {
        if (form.Remember)
        {
            Settings.Set(PrefId, form.Id);
            KeptSecret.Write(PrefPw, form.Password);
        }
        else
        {
            Settings.Delete(PrefId);
            Settings.Delete(PrefPw);
        }
        Settings.Set(PrefRemember, form.Remember ? 1 : 0);
    }

    /// <summary>Fills in what the form lacks. The password belongs to the remembered id only.</summary>
    public static void Fill(LoginForm form)
    {
        if (Settings.Int(PrefRemember) == 0) return;
        var id = Settings.Text(PrefId);
        if (form.Id.Length == 0) form.Id = id;
        if (form.Id == id && form.Password.Length == 0) form.Password = KeptSecret.Read(PrefPw);
        form.Remember = true;
    }

    /// <summary>For test runs against live servers. Null outside a run, and when nothing whole is remembered.</summary>
    public static LoginForm? ForTest()
    {
        var form = new LoginForm();
        if (AutoTest.Active) Fill(form);
        return form.Id.Length > 0 && form.Password.Length > 0 ? form : null;
    }
}
