using VQ.Net;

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

    /// <summary>What the server has to keep away from the player: <see cref="PrivacyFlags"/>.</summary>
    public static ushort Flags(Values v)
    {
        var flags = PrivacyFlags.None;
        if (v.NoDeal) flags |= PrivacyFlags.Deals;
        if (v.NoParty) flags |= PrivacyFlags.Parties;
        if (v.NoFriend) flags |= PrivacyFlags.Friends;
        if (v.NoVimu) flags |= PrivacyFlags.Duels;
        if (v.NoWhisper) flags |= PrivacyFlags.Whispers;
        if (v.NoAvatarView) flags |= PrivacyFlags.AvatarView;
        return (ushort)flags;
    }
}
