namespace VQ.Net;

/// <summary>The kinds of battle that a hero can stand in.</summary>
public static class PartyBattleKind
{
    public const int None = 0;
    public const int Duel = 2;
    /// <summary>The server's own kind, from which one may still apply to a party.</summary>
    public const int Unsided = 3;
    public const int TrainingGround = 4;
    public const int GuildTournament = 5;
    public const int Siege = 6;
}
