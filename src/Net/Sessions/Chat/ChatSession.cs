namespace VQ.Net;

/// <summary>Chat, and the server's signal lines: some are for players to read, some for other features.</summary>
/// <remarks>The texts to send are packed (<see cref="PlayerChatText"/>) and checked by the caller. False means: not sent.</remarks>
public sealed partial class ChatSession : GameSession
{
    public const int WhisperPerSide = 2;

    private readonly ChatOutbox outbox;
    private WhisperPartners partners = new();
    private uint hero;

    public ChatSession(GameClient game) : base(game) => outbox = new(Out);

    /// <summary>The end of the hero's chat ban in Unix seconds, 0 without one.</summary>
    public long MutedUntil { get; set; }
    /// <summary>When the last line of any class was sent, in ms on the connection clock.</summary>
    public long LastSayTime => outbox.LastTime;
    /// <summary>A <see cref="Command"/> would be sent at once.</summary>
    public bool CanSendCommand => outbox.CanSendClientLine;
    /// <summary>The last line that went out was the client's, not the player's.</summary>
    public bool LastWasCommand => outbox.LastWasFromClient;
    public int Sent { get; private set; }

    /// <summary>The last player the hero whispered to, two before, then two who whispered to the hero. A free place is empty.</summary>
    public IReadOnlyList<string> WhisperList => partners.Names;

    public string HeroName => Game.World?.HeroName ?? "";

    /// <summary>
    /// At every game-in. A map change keeps everything; another character starts without the last one's ban and whisper partners.
    /// </summary>
    public void Load(SEND_HERO_TOTALINFO h)
    {
        var before = hero;
        hero = h.BaseObjectInfo.dwObjectID;
        if (before == 0 || before == hero) return;
        MutedUntil = 0;
        partners = new();
        outbox.Clear();
    }

    /// <summary>A line for everybody near the hero.</summary>
    public bool Say(string text) => Say(P.MP_CHAT_ALL, new TESTMSG { Msg = text });

    /// <summary>A line of the client's for the server, such as ".ci". It goes out once the server takes one.</summary>
    public bool Command(string text) => Game.World != null && outbox.SendClientLine(P.MP_CHAT_ALL, new TESTMSG { Msg = text });

    public bool Shout(string text) => Say(P.MP_CHAT_SMALLSHOUT, WithSender(HeroId, text));

    public bool Whisper(string name, string text)
    {
        if (!Say(P.MP_CHAT_WHISPER_SYN, new MSG_CHAT { Name = name, Msg = text })) return false;
        partners.WhisperedTo(name);
        return true;
    }

    public bool Party(string text, IEnumerable<uint> memberIds) => Say(P.MP_CHAT_PARTY, ToParty(text, memberIds));

    /// <summary>A line of the client's for those of the other members.</summary>
    public bool TellParty(string text, IEnumerable<uint> memberIds) =>
        Game.World != null && outbox.SendClientLine(P.MP_CHAT_PARTY, ToParty(text, memberIds));

    public bool Guild(string text, uint guildIdx) => Say(P.MP_CHAT_GUILD, new TESTMSGID { dwSenderID = guildIdx, Msg = text });

    public bool Alliance(string text, uint unionIdx) => Say(P.MP_CHAT_GUILDUNION, WithSender(unionIdx, text));

    /// <summary>Takes back one of the hero's chat lines.</summary>
    public bool Recall(string text) => Say(P.MP_CHAT_RECALL, WithSender(HeroId, text));

    /// <summary>The input line for the next whisper partner; null when the line is no whisper or there is no other partner.</summary>
    public string? CycleWhisper(string line, bool up) => line.StartsWith('/') && partners.Next(up) is { } name ? $"/{name} " : null;

    /// <summary>Null for a character out of sight.</summary>
    public string? NameOf(uint id) => Game.World?.NameOf(id);

    public static bool HasItemLink(string text) => text.Contains(ChatMarks.ItemLink, StringComparison.Ordinal);

    /// <summary>The number that a text begins with, of nine digits at most; 0 without one.</summary>
    public static int LeadingInt(string text) => (int)LeadingNumber.Digits(text.AsSpan().TrimStart(' '), enough: 99_999_999);

    protected internal override void EnterWorld(SEND_HERO_TOTALINFO hero) => Load(hero);

    /// <summary>Once a frame.</summary>
    internal void SendWaitingLines()
    {
        if (InWorld) outbox.Poll();
    }

    private SEND_PARTY_CHAT ToParty(string text, IEnumerable<uint> memberIds)
    {
        var m = new SEND_PARTY_CHAT { Name = HeroName, Msg = text };
        foreach (var id in memberIds.Where(id => id != 0).Take(m.MemberID.Length)) m.MemberID[m.MemberNum++] = id;
        return m;
    }

    private bool Say(int protocol, TextMessage body) => Game.World != null && outbox.SendPlayerLine(protocol, body);

    private MSG_CHAT_WITH_SENDERID WithSender(uint sender, string text) => new() { dwSenderID = sender, Name = HeroName, Msg = text };

    private bool Out(int protocol, TextMessage body)
    {
        body.dwObjectID = HeroId;
        body.Trim = true;
        if (Game.World == null || !Game.Send(MP.CHAT, protocol, body)) return false;
        Sent++;
        return true;
    }
}
