namespace VQ.Net;

/// <summary>What a successful login yields: where the player's agent server is, and the key that it will ask for.</summary>
public sealed class LoginTicket
{
    public string AgentHost { get; init; } = "";
    public int AgentPort { get; init; }
    public uint UserIdx { get; init; }
    public byte UserLevel { get; init; }
    public uint DistAuthKey { get; init; }
}
