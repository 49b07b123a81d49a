/*
 * Handles no packet: Receive answers false whatever it is given.
 */
namespace VQ.Net;

/// <summary>The guild tournament.</summary>
public sealed class GuildTournamentSession(GameClient game) : GameSession(game)
{
    public bool Receive(Packet p) => false;
}
