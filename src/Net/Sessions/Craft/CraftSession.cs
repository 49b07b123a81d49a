namespace VQ.Net;

/// <summary>Making and improving items.</summary>
public sealed class CraftSession(GameClient game) : GameSession(game)
{
    public void Reset() { }
    public bool Receive(Packet p) => false;
}
