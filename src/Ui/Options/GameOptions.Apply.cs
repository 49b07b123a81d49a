namespace VQ.UiKit;

// From the settings to the running client.
public static partial class GameOptions
{
    private const string FpsKey = "vq.graphics.fps";
    private const string VSyncKey = "vq.opt.vsync";
    private const float EconomyDetail = 0.7f;

    private static (int Samples, bool Anisotropic, int Bones, float Detail)? full;

    /// <summary>The options have changed: the world takes its view and its volumes from them again.</summary>
    public static event Action? Applied;

    /// <summary>After <see cref="Save"/>.</summary>
    public static void Apply(Values v)
    {
        Volumes.ButtonSound();
        Applied?.Invoke();
        ApplyFrameRate();
        ApplyEconomy();
        Window.VSync = v.VSync;
    }

    public static void ApplyFrameRate() => GameLoop.TargetFrameRate = I(FpsKey, 60);

    public static void ApplyVSync() => Window.VSync = B(VSyncKey, false);

    /// <summary>Lowers the picture's cost, or brings back what it was before the first time.</summary>
    public static void ApplyEconomy()
    {
        full ??= (Quality.Samples, Quality.Anisotropic, Quality.BonesPerVertex, Quality.Detail);
        (Quality.Samples, Quality.Anisotropic, Quality.BonesPerVertex, Quality.Detail) =
            Economy ? (0, false, 2, Math.Min(full.Value.Detail, EconomyDetail)) : full.Value;
    }

    /// <summary>What the server has to keep away from the player, one bit each.</summary>
    public static ushort Flags(Values v) => (ushort)(
        (v.NoDeal ? 1 : 0) | (v.NoParty ? 2 : 0) | (v.NoFriend ? 4 : 0) | (v.NoVimu ? 8 : 0)
        | (v.NoWhisper ? 16 : 0) | (v.NoAvatarView ? 32 : 0));
}
