namespace VQ.Net;

/// <summary>The training ground.</summary>
public sealed class SuryunSession(GameClient game) : GameSession(game)
{
    /// <summary>A battle on the ground is known.</summary>
    public bool Ground { get; private set; }
    /// <summary>-1 without one.</summary>
    public int GroundState { get; private set; } = -1;
    public int GroundVersion { get; private set; }

    public void GroundReset()
    {
        if (!Ground) return;
        Ground = false;
        GroundState = -1;
        GroundVersion++;
    }

    public bool Receive(Packet p) => false;
}
