using VQ.Net;

namespace VQ.LocalServer;

/// <summary>The invitations that a player has not answered yet. An acceptance without an invitation is ignored.</summary>
internal sealed class Invitations
{
    private readonly HashSet<(int Category, uint Inviter)> open = [];

    /// <param name="category">Protocol category of the request's messages.</param>
    public static void Add(Hero asked, int category, Hero inviter) => Of(asked).open.Add((category, inviter.Id));

    /// <summary>Closes an invitation. Null when there was none, or the inviter is on no map.</summary>
    public static Hero? Take(Hero asked, int category, uint inviter) =>
        Of(asked).open.Remove((category, inviter)) ? asked.World.Roster.Find(inviter)?.Hero : null;

    /// <summary>The record by which a question or its answer names a player.</summary>
    public static MemberMsg MemberRecord(Hero hero) => new() { PlayerID = hero.Id, Name = hero.Character.Name };

    private static Invitations Of(Hero hero) => hero.Player.States.Of<Invitations>();
}
