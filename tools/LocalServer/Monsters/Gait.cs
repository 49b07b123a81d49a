namespace VQ.LocalServer;

/// <summary>How a monster moves. Clients are told, and choose its speed and motion by it.</summary>
public enum Gait : ushort
{
    Walk = 1,
    Run = 2,
    Flee = 3,
}
