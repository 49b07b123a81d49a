namespace VQ.Net;

/// <summary>Letters between players.</summary>
public sealed class NoteSession(GameClient game) : GameSession(game)
{
    public void Reset() { }
    public bool Receive(Packet p) => false;
}
