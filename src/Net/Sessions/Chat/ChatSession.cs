namespace VQ.Net;

/// <summary>Chat, and the server's signal lines: some are for players to read, some for other features.</summary>
public sealed class ChatSession(GameClient game) : GameSession(game)
{
    private const string AlertTag = "@GMROAR@";
    private const int RepeatMs = 4000;

    // The last signal lines and when they came, in a ring.
    private readonly (string Text, long Time)[] _signals = new (string, long)[8];
    private int _nextSignal;

    /// <summary>Lines handled and not shown.</summary>
    public int Hidden { get; private set; }

    public event Action<ChatLine>? Line;
    /// <summary>A tagged text that the player never sees.</summary>
    public event Action<string>? FeatureSignal;

    /// <summary>Lets somebody speak who has no place in the chat window, such as a pet.</summary>
    public void ShowBalloon(uint objectId, string text)
    {
        if (text.Length > 0) Line?.Invoke(new ChatLine { Class = ChatClass.MonsterSpeech, SenderId = objectId, Text = text, Balloon = true });
    }

    /// <summary>A line for everybody near the hero. False when it wasn't sent.</summary>
    public bool Say(string text) => Game.World != null && Game.Send(MP.CHAT, P.MP_CHAT_ALL, new TESTMSG { dwObjectID = HeroId, Msg = text, Trim = true });

    public bool OnPacket(Packet p) => false;
    public bool OnClient(Packet p) => false;

    public void OnSignal(string text)
    {
        if (text.Length == 0) return;
        bool alert = text.StartsWith(AlertTag, StringComparison.Ordinal);
        if (!alert && IsMarker(text))
        {
            Hidden++;
            FeatureSignal?.Invoke(text);
        }
        else if (IsRepeat(text))
        {
            Hidden++;
        }
        else
        {
            string shown = alert ? text[AlertTag.Length..] : text;
            Line?.Invoke(new ChatLine
            {
                Class = alert ? ChatClass.AlertRed : ChatClass.Operator,
                Notify = alert ? 7 : 0,
                Text = shown,
                Line = shown,
            });
        }
    }

    // "@", two or more capitals, then "@", a blank or the end.
    private static bool IsMarker(string text)
    {
        if (text[0] != '@') return false;
        int i = 1;
        while (i < text.Length && char.IsAsciiLetterUpper(text[i])) i++;
        return i >= 3 && (i == text.Length || text[i] is '@' or ' ');
    }

    private bool IsRepeat(string text)
    {
        long now = NetClock.Now();
        foreach (var (before, time) in _signals)
            if (before == text && now - time < RepeatMs) return true;
        _signals[_nextSignal] = (text, now);
        _nextSignal = (_nextSignal + 1) % _signals.Length;
        return false;
    }
}
