namespace VQ.Net;

/// <summary>How an item message is shown to the player.</summary>
public enum LegacyKind
{
    Chat = 0,
    Box = 1,
    Effect = 2,
    Sound = 3,
    Seal = 4,
    Window = 5,
}

/// <summary>Signals to the second item dialogs window.</summary>
public enum Legacy2
{
    None = 0,
    LuckerEnd = 1,
    ShopStorage = 2,
    Chase = 3,
    ChaseInput = 4,
    SafeUnlocked = 5,
    SafeLock = 6,
    SafeShow = 7,
    SafeUnLockMode = 8,
    UniqueRelease = 9,
}

/// <summary>Among a message's arguments: the name of this item, which the window fills in.</summary>
public readonly record struct ItemName(int Idx);

/// <summary>Something that the item windows show or play for a message of the server.</summary>
public sealed class LegacyEvent
{
    public LegacyKind Kind;
    /// <summary>Number in the message table; -1 for none.</summary>
    public int Msg = -1;
    /// <summary>Class of the chat line: one of the item session's classes.</summary>
    public int Class;
    /// <summary>The sound's number, or the <see cref="Legacy2"/> signal.</summary>
    public int Num;
    /// <summary>A chat line's text in place of a message, or an effect's script.</summary>
    public string? Text;
    public object[] Args = [];
    /// <summary>The player of an effect; the item of a chase.</summary>
    public uint Id;
    /// <summary>The seal succeeded; a signal's value.</summary>
    public bool On;
}
