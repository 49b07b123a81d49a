namespace VQ.LocalServer;

/// <summary>What a player has switched off in his options, as his client tells it at every entry.</summary>
[Flags]
public enum Refuses : ushort
{
    Nothing = 0,
    Deals = 1,
    Parties = 2,
    Friends = 4,
    Duels = 8,
    Whispers = 16,
    AvatarView = 32,
}

/// <summary>What the server keeps away from a player.</summary>
public sealed class Wishes
{
    public Refuses Refused { get; set; }

    public static Wishes Of(Hero hero) => hero.Player.States.Of<Wishes>();

    public static void Take(Hero hero, Refuses refused)
    {
        var looksChange = (Of(hero).Refused ^ refused).HasFlag(Refuses.AvatarView);
        Of(hero).Refused = refused;
        if (looksChange) hero.Place!.ShowAnew(hero);
    }
}
