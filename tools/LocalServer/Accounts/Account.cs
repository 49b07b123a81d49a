using System.Text.Json.Serialization;

namespace VQ.LocalServer;

/// <summary>One player's account as the book keeps it.</summary>
public sealed class Account
{
    public const int MaxCharacters = 4;

    public const byte OrdinaryPlayer = 6; // 1 to 3 are grades of game masters, 4 an event master

    public uint Index { get; init; }
    public string Name { get; init; } = "";

    /// <summary>Only ever a <see cref="PasswordHash"/>.</summary>
    public string Password { get; set; } = "";

    public string Tel { get; init; } = "";
    public string Email { get; init; } = "";
    public byte UserLevel { get; set; } = OrdinaryPlayer;

    [JsonIgnore]
    public bool IsGameMaster => UserLevel is >= 1 and <= 3;

    public List<Character> Characters { get; init; } = [];

    /// <summary>The storehouse that all its characters share.</summary>
    public Store Store { get; init; } = new();

    public Sections Sections { get; init; } = new();
}
