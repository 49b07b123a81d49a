namespace VQ.Net;

/// <summary>The event map and its phases.</summary>
public sealed class EventMapSession(GameClient game) : GameSession(game)
{
    public int Phase;
    public int Result;
    public int Version;

    public void Reset()
    {
        Phase = 0;
        Result = 0;
        Version++;
    }

    public bool Receive(Packet p) => false;
}
