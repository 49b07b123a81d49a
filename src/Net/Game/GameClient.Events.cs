namespace VQ.Net;

// What happened, for the game flow, the world mirror and the windows. Raised inside Poll.
public sealed partial class GameClient
{
    // The connection
    public event Action? Connected;
    public event Action<string>? Disconnected;
    /// <summary>The login attempt or the link has failed, and why. The connection closes.</summary>
    public event Action<string>? Failed;

    // The character screen
    public event Action<SEND_CHARSELECT_INFO>? CharacterListReceived;
    public event Action<bool, int>? NameCheckCompleted;
    /// <summary>The first character list after a creation, just before <see cref="CharacterListReceived"/>.</summary>
    public event Action<SEND_CHARSELECT_INFO>? CharacterCreated;
    public event Action? CharacterCreateFailed;
    /// <summary>True and the character's id, or false and the server's code.</summary>
    public event Action<bool, uint>? CharacterDeleteCompleted;
    public event Action<MSG_CHANNEL_INFO>? ChannelListReceived;
    public event Action<int>? ChannelListFailed;
    public event Action? CharacterSelectFailed;

    // Into the world, from map to map, and out
    public event Action<WorldSession>? EnteredWorld;
    public event Action? EnterWorldFailed;
    public event Action? GridReady;
    public event Action? MapChangeFailed;
    public event Action<bool, ExitCode>? ExitStartCompleted;
    public event Action<bool, ExitCode>? ExitCompleted;
    public event Action? BackToSelectRefused;

    // The objects in sight
    public event Action<WorldObject>? ObjectAdded;
    public event Action<uint>? ObjectRemoved;
    public event Action<uint, MoveKind>? ObjectMoved;
    /// <summary>Who died, and by whom.</summary>
    public event Action<uint, uint>? ObjectDied;

    // Skills
    public event Action<MSG_SKILLOBJECT_ADD, List<TargetEntry>>? SkillStarted;
    public event Action<MSG_SKILL_SINGLE_RESULT, List<TargetEntry>>? SkillTick;
    public event Action<uint>? SkillEnded;
    public event Action<SkillError>? SkillRefused;

    // The hero
    public event Action? HeroChanged;
    public event Action<string>? SystemMessage;

    // Game masters
    public event Action<bool>? WebGmCommandsChanged;
    public event Action<byte>? WebGmAccess;
    public event Action<string>? WebGmLocation;
    public event Action<string, byte>? WebGmGrantResult;
    /// <summary>For an NPC or not, its id, and whether it shows.</summary>
    public event Action<bool, uint, bool>? GmVisibility;
    public event Action<string>? GmCommandResult;
    /// <summary>A console line: its class, and a numbered message with arguments or, with number 0, a text.</summary>
    public event Action<int, int, string?, object[]>? CheatLine;
}
