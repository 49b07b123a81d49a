/*
 * Three flags kept in the settings through GameOptions, read anew on every get and on while
 * nothing is stored.
 */
namespace VQ.UiKit;

/// <summary>Whose names are shown over their heads.</summary>
public static class NameOptions
{
    /// <summary>
    /// OptionStore.Names reads this key alone, but when collecting it writes its value under all
    /// three.
    /// </summary>
    public const string KeyOthers = "vq.options.name.others";
    public const string KeyParty = "vq.options.name.party";
    public const string KeyGuild = "vq.options.name.guild";

    public static bool Others
    {
        get => GameOptions.B(KeyOthers, true);
        set => GameOptions.SB(KeyOthers, value);
    }

    public static bool Party
    {
        get => GameOptions.B(KeyParty, true);
        set => GameOptions.SB(KeyParty, value);
    }

    public static bool Guild
    {
        get => GameOptions.B(KeyGuild, true);
        set => GameOptions.SB(KeyGuild, value);
    }
}
