namespace VQ.Net;

/// <summary>Picture questions to players suspected of playing automatically.</summary>
public sealed class AutoNoteSession(GameClient game) : GameSession(game)
{
    public bool Receive(Packet p) => false;
}
