namespace VQ.Net;

/// <summary>The survival arena.</summary>
public sealed class SurvivalSession(GameClient game) : GameSession(game)
{
    public int Version { get; private set; }

    public void Init() => Version++;
    public bool Receive(Packet p) => false;
}
