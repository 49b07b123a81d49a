namespace VQ.Net;

/// <summary>The training ground.</summary>
public sealed class SuryunSession(GameClient game) : GameSession(game)
{
    /// <summary>A battle on the ground is known.</summary>
    public bool Ground { get; private set; }
    /// <summary>-1 without one.</summary>
    public int GroundState { get; private set; } = -1;
    /// <summary>On the network clock.</summary>
    public long GroundStateAt { get; private set; }
    public int GroundSkill { get; private set; }
    public int GroundSung { get; private set; }
    /// <summary>The team that has won; -1 for none.</summary>
    public int GroundWinner { get; private set; } = -1;
    public int GroundVersion { get; private set; }

    public void GroundCreated(int skill, int sung, int state)
    {
        Ground = true;
        GroundSkill = skill;
        GroundSung = sung;
        GroundWinner = -1;
        EnterState(state);
    }

    public void GroundFight()
    {
        if (Ground) EnterState(BattlePhase.Fight);
    }

    public void GroundResult(int winner)
    {
        if (!Ground) return;
        GroundWinner = winner;
        EnterState(BattlePhase.Ended);
    }

    public void GroundReset()
    {
        if (!Ground) return;
        Ground = false;
        GroundState = -1;
        GroundVersion++;
    }

    public bool Receive(Packet p) => false;

    private void EnterState(int state)
    {
        GroundState = state;
        GroundStateAt = NetClock.Now();
        GroundVersion++;
    }
}
