using VQ.Net;

namespace VQ.UiKit;

/// <summary>The chat with its input line, speech balloons over heads, and notices on the screen.</summary>
public interface IChatUi
{
    /// <summary>A line above the tabs, for a few seconds.</summary>
    void SmallNotice(string text, Color color, bool compact = false);

    void SkillNotice(string text, Color color);

    void SetEvents(IChatEvents events);

    void Show(bool on);

    /// <summary>Adds a line to the history. The flags choose its size and style; systemText marks a text that is translated.</summary>
    void AddLine(string text, Color color, bool announcement = false, bool systemText = false, bool compact = false,
        bool lottery = false, bool pickupSize = false);

    /// <summary>A line that reports a number when it is clicked.</summary>
    void AddLinkLine(string text, Color color, uint link);

    /// <summary>Called with the link of a clicked line. Set by the game.</summary>
    Action<uint>? LinkClicked { get; set; }

    /// <summary>Removes the newest line with exactly this text.</summary>
    bool RemoveLine(string text);

    /// <summary>Removes all lines and balloons.</summary>
    void Clear();

    /// <summary>Selects a tab; see ChatTab.</summary>
    void SetTab(int tab);

    /// <param name="open">Also opens the input line when it is closed.</param>
    void SetInput(string text, bool open);

    string InputText { get; }

    void OpenInput();

    void CloseInput();

    bool Typing { get; }

    /// <summary>How long a line may be; the servers count its bytes.</summary>
    int MaxBytes { get; set; }

    /// <summary>Which characters the input line takes.</summary>
    Func<char, bool>? CharFilter { get; set; }

    /// <summary>A speech balloon. There is one for each key; it ends when the head is gone or after its time.</summary>
    void Balloon(uint key, WorldPoint head, string[] lines, Color textColor, float seconds);

    /// <summary>Shows a line in the upper middle of the screen for some seconds.</summary>
    void CenterNotice(string text, Color color, float seconds);

    int LineCount { get; }

    int BalloonCount { get; }

    int NoticeCount { get; }

    void Destroy();

    /// <summary>A line that a player said: the one whom <paramref name="said"/> names, whatever stands in its text.</summary>
    /// <param name="text">The line as it is shown.</param>
    void AddSpoken(ChatLine said, string text, Color color, uint link = 0);

    /// <summary>Removes the newest line in which this player said exactly this, but for whispers.</summary>
    bool RemoveSpoken(string speaker, string words);
}

/// <summary>What the player does in the chat window.</summary>
public interface IChatEvents
{
    void OnChatSubmit(string text);

    void OnChatTab(int tab);
}

/// <summary>The tabs of the chat window, from left to right.</summary>
public static class ChatTab
{
    public const int All = 0;
    public const int Party = 1;
    public const int Guild = 2;
    public const int Alliance = 3;
    public const int Shout = 4;
    public const int Whisper = 5;
    public const int Count = 6;
}
