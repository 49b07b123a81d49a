namespace VQ.Net;

/// <summary>The server's jackpot.</summary>
public sealed class JackpotSession(GameClient game) : GameSession(game)
{
    public uint TotalMoney { get; private set; }
    public int Version { get; private set; }

    public void Init()
    {
        TotalMoney = 0;
        Version++;
    }

    public bool Receive(Packet p) => false;
}
