namespace VQ.Net;

/// <summary>How far a battle has come.</summary>
public static class BattlePhase
{
    public const int None = -1;
    public const int Ready = 0;
    public const int Fight = 1;
    public const int Ended = 2;
}
