using VQ.Net;

namespace VQ.LocalServer;

/// <summary>The kinds of requests and messages that a player refuses.</summary>
public sealed class Wishes
{
    public PrivacyFlags Refused { get; set; }

    public static Wishes Of(Hero hero) => hero.Player.States.Of<Wishes>();

    public static void Take(Hero hero, PrivacyFlags refused)
    {
        var looksChange = (Of(hero).Refused ^ refused).HasFlag(PrivacyFlags.AvatarView);
        Of(hero).Refused = refused;
        if (looksChange) hero.Place!.ShowAnew(hero);
    }
}
