/*
 * Keeps the refusals in the player's session states, where ChatDesk reads them before it delivers
 * a whisper.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>The kinds of requests and messages that a player refuses.</summary>
public sealed class PrivacyOptions
{
    public PrivacyFlags Refused { get; set; }

    public static PrivacyOptions Of(Hero hero) => hero.Player.States.Of<PrivacyOptions>();

    public static void Take(Hero hero, PrivacyFlags refused)
    {
        // XOR leaves only the flags that differ, so this must be worked out before the old value
        // is overwritten.
        var looksChange = (Of(hero).Refused ^ refused).HasFlag(PrivacyFlags.AvatarView);
        Of(hero).Refused = refused;
        if (looksChange) hero.Place!.RefreshForWitnesses(hero);
    }
}
