namespace VQ.UiKit;

/// <summary>
/// The player's options. They live in the settings by name, and every question below reads them there, so a change
/// holds from the next frame.
/// </summary>
public static partial class GameOptions
{
    public const string HidePlayersKey = "vq.opt.hideplayers";
    public const string EconomyKey = "vq.opt.economy";

    public static bool HidePlayers => B(HidePlayersKey, false);

    public static bool HidePet => B("vq.opt.hidepet", false);

    public static bool HideNpc => B("vq.opt.hidenpc", false);

    public static bool HideMonster => B("vq.opt.hidemonster", false);

    public static bool NoChatting => B("vq.opt.nochatting", false);

    public static bool NoSnow => B("vq.opt.snow", false);

    public static bool NoSystemMsg => B("vq.opt.nosysmsg", false);

    public static bool NoExpMsg => B("vq.opt.noexpmsg", false);

    public static bool NoItemMsg => B("vq.opt.noitemmsg", false);

    /// <summary>Power-saving mode: simpler graphics for less load and heat. On by default on small devices.</summary>
    public static bool Economy => B(EconomyKey, Ui.HandheldLayout);

    /// <summary>How many of the nearest players are drawn in full.</summary>
    public static int FullPlayers => Economy ? 15 : 40;

    /// <summary>The camera's field of view in degrees: the player's own, else the map's.</summary>
    public static float Fov(float mapFov)
    {
        if (B("vq.opt.gamma", false)) return Math.Clamp(I("vq.opt.gammavalue", 50), 50, 100);
        return mapFov > 1 ? mapFov : 45;
    }

    public static int I(string key, int def) => Settings.Int(key, def);

    public static void S(string key, int v) => Settings.Set(key, v);

    public static bool B(string key, bool def) => I(key, def ? 1 : 0) != 0;

    public static void SB(string key, bool v) => S(key, v ? 1 : 0);
}
