namespace VQ.UiKit;

/// <summary>A login server.</summary>
public sealed class ServerEntry
{
    public string Name = "";
    public string Host = "127.0.0.1";
    public int Port = 14401;

    /// <summary>At this address another player of this machine has their world now. The player's own may be there at other times.</summary>
    public bool IsOfAnotherPlayer;

    /// <summary>Host and port, and a mark for another player's world. They identify the server; its name does not.</summary>
    public string Address => $"{Host.ToLowerInvariant()}:{Port}{(IsOfAnotherPlayer ? JoinedMark : "")}";

    /// <summary>Ends the address of a server with another player's world.</summary>
    public const string JoinedMark = "/joined";
}

/// <summary>One character of the account.</summary>
public sealed class CharacterCard
{
    public uint Id;
    public string Name = "";

    /// <summary>Weapon, and the stage in brackets.</summary>
    public string ClassText = "";
    public string MapName = "";
    public int Level;

    /// <summary>Where the character stands on the selection screen.</summary>
    public int Slot;
    public bool Woman;

    /// <summary>Type of the worn weapon, -1 for none.</summary>
    public int Weapon = -1;

    /// <summary>What is worn where.</summary>
    public List<(string Slot, string Item)> Details = [];
}

public sealed class CharSelectModel
{
    public List<CharacterCard> Cards = [];

    /// <summary>Index of the highlighted card.</summary>
    public int Selected;
    public int MaxCharacters = 4;
}

public sealed class ChannelRow
{
    public int Index;
    public int Players;
    public float ExpRate;
    public float AbilityExpRate;
    public float MoneyRate;
    public float RegenRate;
    public float DropRate;

    /// <summary>Players may kill each other.</summary>
    public bool Pk;
    public bool Battle;
}
