namespace VQ.Net;

/// <summary>Where the game client stands between the first connect and the world.</summary>
public enum GameState
{
    Idle = 0,
    Connecting = 1,
    /// <summary>Connected; the agent server speaks first.</summary>
    WaitHello = 2,
    WaitCharacterList = 3,
    CharacterSelect = 4,
    WaitCharacterSelect = 5,
    /// <summary>Asked for a map; waiting for the hero's data.</summary>
    EnteringWorld = 6,
    InWorld = 7,
    Closed = 8,
}
