namespace VQ.UiKit;

/// <summary>
/// The saved placements. Wide and tall screens, and the HUD's two looks, keep their own. A new version number forgets
/// all of them at once.
/// </summary>
public sealed partial class WindowMover
{
    private static readonly bool ignoresSavedLayouts = StartOptions.Has("-vqauto") && StartOptions.Has("-vqnolayout");
    private static readonly HashSet<string> spaceKeys = [];
    private static string space = "";       // a test's own layouts

    public static string Prefix => "vq.layout." + space;

    public static int LayoutVersion => Settings.Int(Prefix + "version");

    /// <summary>The placement's settings begin with this.</summary>
    public string Key =>
        $"{Prefix}{(Hud && HudLayout.WindowsHud ? "pc2." : "")}{Id}{(Ui.Root.TallScreen ? ".tall" : ".wide")}.{LayoutVersion}";

    /// <summary>Brings everything back to where it was built.</summary>
    public static void ResetLayout()
    {
        Settings.Set(Prefix + "version", LayoutVersion + 1);
        ReloadAll();
        Settings.Save();
    }

    public static void ReloadAll()
    {
        foreach (var mover in All)
            if (mover.initialized) mover.Reload();
    }

    /// <summary>Begins with fresh placements and leaves the player's own untouched.</summary>
    public static void BeginTestSpace(string name)
    {
        space = name + "~";
        spaceKeys.Clear();
        ReloadAll();
    }

    public static void EndTestSpace()
    {
        if (space.Length == 0) return;
        foreach (var key in spaceKeys) Settings.Delete(key);
        Settings.Delete(Prefix + "version");
        spaceKeys.Clear();
        space = "";
        Settings.Save();
        ReloadAll();
    }

    /// <summary>Forgets this one's placement.</summary>
    public void ResetOne()
    {
        if (!Initialize()) return;
        foreach (var part in new[] { "cx", "cy", "x", "y", "s" }) Settings.Delete(Key + part);
        Settings.Save();
        Reload();
    }

    private static void Put(string key, float value)
    {
        Settings.Set(key, value);
        if (space.Length > 0) spaceKeys.Add(key);
    }

    private void Load()
    {
        userScale = ignoresSavedLayouts ? 1 : Math.Clamp(Settings.Float(Key + "s", 1), MinScale, MaxScale);
        ApplyScale();
        if (!ignoresSavedLayouts && Settings.Has(Key + "x") && !Settings.Has(Key + "cx")) TakeOverOffset();
        Restore();
    }

    /// <summary>Older settings store placements as the distance from the built place.</summary>
    private void TakeOverOffset()
    {
        MoveTo(origin + panel.Canvas!.Root.Rt.Size * Saved("x", "y"));
        SaveCentre();
        Settings.Save();
    }

    private void SaveCentre()
    {
        var centre = Centre;
        Put(Key + "cx", centre.X);
        Put(Key + "cy", centre.Y);
    }

    private Vector2? SavedCentre() => !ignoresSavedLayouts && Settings.Has(Key + "cx") ? Saved("cx", "cy") : null;

    // Stored positions may be corrupt, so limit them to one screen beyond each edge.
    private Vector2 Saved(string x, string y) =>
        Vector2.Clamp(new Vector2(Settings.Float(Key + x), Settings.Float(Key + y)), new Vector2(-1), new Vector2(2));
}
