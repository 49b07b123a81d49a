/*
 * Turns incoming chat messages into ChatLine objects, dedicated events or a count of hidden
 * messages. OnPacket picks a handler by protocol, OnClient takes the operator's announcements, and
 * OnSignal takes bare texts that may be meant for the program. Handlers build a line through
 * Spoken or Typed, which unpack the wire text, and pass it to Emit, which counts it and raises
 * Line. What must not be shown goes through CountIfHidden instead. Whispers received also feed the
 * partner list that the sending half of the class cycles through.
 */
namespace VQ.Net;

// Received messages: each becomes a line or a separate event, or is hidden.
public sealed partial class ChatSession
{
    private const int ServerEventLength = 431;
    // Keys in the header of an operator's line that is meant for every map.
    private const int EveryMap = 555, EveryServer = 777;

    /// <summary>
    /// Keyed by the speaker's object id, so two players who say the same thing do not hide each
    /// other's lines.
    /// </summary>
    private readonly RepeatFilter said = new(lines: 1, withinMs: 300);
    /// <summary>
    /// Signals have no sender, so they share one history under key 0.
    /// </summary>
    private readonly RepeatFilter signalled = new(lines: 8, withinMs: 4000);

    /// <summary>Lines raised, and messages handled but not shown.</summary>
    public int Received { get; private set; }
    public int Hidden { get; private set; }

    public event Action<ChatLine>? Line;
    /// <summary>A tagged text that the player never sees.</summary>
    public event Action<string>? FeatureSignal;
    /// <summary>The server's reason.</summary>
    public event Action<int>? WhisperFailed;
    public event Action? TooFast;
    public event Action<long>? MuteChanged;
    /// <summary>The text, and the kind of item it was shouted with.</summary>
    public event Action<string, int>? Megaphone;
    public event Action<MSG_CHAT_WORD2>? ServerEvent;
    /// <summary>Another player follows the hero; the hero follows another player.</summary>
    public event Action<string>? FollowNotice, FollowAck;
    /// <summary>A member's id and map, whether they ask for the others' maps, and their channel from 1.</summary>
    public event Action<uint, int, bool, int>? PartyMapMarker;

    public bool OnPacket(Packet p)
    {
        // Names and the map come from the world. Before it exists the packet is reported as not
        // handled, and nothing is counted.
        if (Game.World == null) return false;
        var gm = p.Protocol is P.MP_CHAT_GM or P.MP_CHAT_WHISPER_GM or P.MP_CHAT_GM_SMALLSHOUT;
        switch (p.Protocol)
        {
            case P.MP_CHAT_ALL or P.MP_CHAT_GM: OnSay(p.Read(new TESTMSG()), gm); break;
            case P.MP_CHAT_PARTY: OnParty(p.Read(new MSG_CHAT_WITH_SENDERID())); break;
            case P.MP_CHAT_GUILD: OnGuild(p.Read(new TESTMSGID())); break;
            case P.MP_CHAT_WHISPER or P.MP_CHAT_WHISPER_GM: OnWhisper(p.Read(new MSG_CHAT()), gm); break;
            case P.MP_CHAT_WHISPER_ACK: OnWhisperEcho(p.Read(new MSG_CHAT())); break;
            case P.MP_CHAT_WHISPER_NACK: WhisperFailed?.Invoke(p.Read(new MSG_BYTE()).bData); break;
            case P.MP_CHAT_FROMMONSTER_ALL: OnMonster(p.Read(new TESTMSG())); break;
            // Recognised but dropped: the caller gets true, and neither Received nor Hidden
            // changes.
            case P.MP_CHAT_MONSTERSPEECH or P.MP_CHAT_RECALL: break;
            case P.MP_CHAT_FORBIDCHAT: Mute(p.Read(new stTime64t()).time64t); break;
            // 0 stands for no ban in MutedUntil, so lifting a ban takes the same path and event as
            // setting one.
            case P.MP_CHAT_PERMITCHAT: Mute(0); break;
            case P.MP_CHAT_FASTCHAT: TooFast?.Invoke(); break;
            case P.MP_CHAT_SMALLSHOUT or P.MP_CHAT_GM_SMALLSHOUT: OnShout(p.Read(new MSG_CHAT_WITH_SENDERID()), gm); break;
            case P.MP_CHAT_SHOUT_SENDALL: OnMegaphones(p.Read(new SEND_SHOUTBASE())); break;
            case P.MP_CHAT_GUILDUNION: OnUnion(p.Read(new MSG_CHAT_WITH_SENDERID())); break;
            default: return false;
        }
        return true;
    }

    /// <summary>The operator's lines and the server's announcements.</summary>
    public bool OnClient(Packet p)
    {
        if (Game.World is not { } world) return false;
        switch (p.Protocol)
        {
            // The header's key selects the map. On map 7 a line with key 7, 555 or 777 is shown,
            // while one with key 8 falls to the next case and is only counted as hidden.
            case P.MP_CLIENT_MSG_SYN when p.CyptKey is EveryMap or EveryServer || p.CyptKey == world.MapNum:
                Announce(ChatClass.Operator, p.Read(new TESTMSG()).Msg, ChatLine.OperatorNotice);
                return true;
            case P.MP_CLIENT_MSG_SYN:
                Hidden++;
                return true;
            case P.MP_CLIENT_SECOND_SYN:
                // The length is checked before the body is read as MSG_CHAT_WORD2. A packet of any
                // other length is still reported as handled, but raises nothing.
                if (p.Length == ServerEventLength) ServerEvent?.Invoke(p.Read(new MSG_CHAT_WORD2()));
                return true;
            default:
                return false;
        }
    }

    public void OnSignal(string text)
    {
        if (text.Length == 0) return;
        var alert = text.StartsWith(ChatMarks.RedAlert, StringComparison.Ordinal);
        if (!alert && ChatMarks.IsFeatureSignal(text))
        {
            FeatureSignal?.Invoke(text);
            Hidden++;
            return;
        }
        // Only texts for display get this far, so repeated feature signals are all passed on. The
        // text is compared with its alert tag still on it.
        if (CountIfHidden(signalled.IsRepeat(0, text))) return;
        signalled.Remember(0, text);
        if (alert) Announce(ChatClass.AlertRed, text[ChatMarks.RedAlert.Length..], ChatLine.AlertNotice);
        else Announce(ChatClass.Operator, text, ChatLine.OperatorNotice);
    }

    /// <summary>Shows a balloon over an object that has no lines in the chat window, such as a pet.</summary>
    public void ShowBalloon(uint objectId, string text)
    {
        // Line is not set, since there is nothing for the chat window. The balloon still goes
        // through Emit, so it counts as received and listeners of Line must expect it.
        if (text.Length > 0) Emit(new ChatLine { Class = ChatClass.MonsterSpeech, SenderId = objectId, Text = text, Balloon = true });
    }

    private void OnSay(TESTMSG m, bool gm)
    {
        var name = NameOf(m.dwObjectID);
        // A speaker without a name is out of sight, and the line is dropped before the repeat
        // filter is asked. Operators may repeat themselves at once.
        if (CountIfHidden(name == null || (!gm && said.IsRepeat(m.dwObjectID, m.Msg)))) return;
        said.Remember(m.dwObjectID, m.Msg);
        var line = Spoken(gm ? ChatClass.GmChat : ChatClass.General, m.dwObjectID, name!, m.Msg);
        // A player's line with an item link gets no balloon; an operator's line gets one even
        // then.
        line.Balloon = gm || !HasItemLink(m.Msg);
        Emit(line);
    }

    private void OnParty(MSG_CHAT_WITH_SENDERID m)
    {
        if (CountIfHidden(m.Msg.StartsWith(ChatMarks.PartyMap, StringComparison.Ordinal)))
        {
            var (map, ask, channel) = ChatMarks.ReadPartyMap(m.Msg);
            PartyMapMarker?.Invoke(m.dwSenderID, map, ask, channel);
            return;
        }
        var line = Spoken(ChatClass.Party, m.dwSenderID, m.Name, m.Msg);
        // A member can be out of sight. The line is shown all the same, because its name comes
        // with the message, but a balloon needs a character to stand over.
        line.Balloon = line.PartyBalloon = NameOf(m.dwSenderID) != null && !HasItemLink(m.Msg);
        Emit(line);
    }

    private void OnGuild(TESTMSGID m)
    {
        var roster = Game.Guild.Members;
        // The name is looked up by id. While the roster is empty, only a speaker in sight can be
        // named; once it has members, a sender who is not among them is hidden, even when in
        // sight.
        var name = roster.Count == 0 ? NameOf(m.dwSenderID) : Game.Guild.Find(m.dwSenderID)?.Name;
        if (!CountIfHidden(name == null)) Emit(Spoken(ChatClass.Guild, m.dwSenderID, name!, m.Msg));
    }

    /// <summary>
    /// For this class of line the client itself sends the union's index as the sender id, not a
    /// character's, so the line's sender stays 0.
    /// </summary>
    private void OnUnion(MSG_CHAT_WITH_SENDERID m) => Emit(Spoken(ChatClass.Alliance, 0, m.Name, m.Msg));

    private void OnShout(MSG_CHAT_WITH_SENDERID m, bool gm)
    {
        var line = Spoken(gm ? ChatClass.GmChat : ChatClass.Shout, m.dwSenderID, m.Name, m.Msg);
        line.Balloon = NameOf(m.dwSenderID) != null && (gm || !HasItemLink(m.Msg));
        Emit(line);
    }

    private void OnWhisper(MSG_CHAT m, bool gm)
    {
        // This must come before AddSender, or automatic whispers would push real partners out of
        // the list.
        if (HideWhisper(m, FollowNotice)) return;
        partners.AddSender(m.Name);
        var line = Typed(gm ? ChatClass.GmChat : ChatClass.Whisper, m.Name, $"From {m.Name}: ", m.Msg);
        if (gm) line.Notify = ChatLine.GmWhisperNotice;
        Emit(line);
    }

    private void OnWhisperEcho(MSG_CHAT m)
    {
        // No partner is added here, because Whisper records the name when it sends. A follow
        // number in an echo is the hero's own, hence FollowAck and not FollowNotice.
        if (HideWhisper(m, FollowAck)) return;
        var line = Typed(ChatClass.Whisper, m.Name, $"To {m.Name}: ", m.Msg);
        line.WhisperSent = true;
        Emit(line);
    }

    private bool HideWhisper(MSG_CHAT m, Action<string>? follow)
    {
        // Leading blanks are skipped and only the number counts, so "83689 hello" is hidden like
        // "83689", whoever typed it. Both numbers are hidden, but only the follow number raises an
        // event.
        var number = LeadingInt(m.Msg);
        if (!CountIfHidden(number is ChatMarks.SilentWhisper or ChatMarks.FollowWhisper)) return false;
        if (number == ChatMarks.FollowWhisper) follow?.Invoke(m.Name);
        return true;
    }

    private void OnMonster(TESTMSG m)
    {
        if (!CountIfHidden(NameOf(m.dwObjectID) == null)) ShowBalloon(m.dwObjectID, m.Msg);
    }

    private void OnMegaphones(SEND_SHOUTBASE m)
    {
        // One packet carries several places for shouts, and those without text are skipped. These
        // raise Megaphone only, so Received does not change.
        foreach (var shout in m.ShoutMsg)
            if (shout.Msg.Length > 0) Megaphone?.Invoke(shout.Msg, (int)shout.ItemType);
    }

    private void Mute(long until)
    {
        MutedUntil = until;
        MuteChanged?.Invoke(until);
    }

    private void Announce(int cls, string text, int notify) =>
        Emit(new ChatLine { Class = cls, Text = text, Line = text, Notify = notify });

    /// <summary>
    /// Adds the sender's id and the signature to what Typed builds. Whispers call Typed directly
    /// and so carry neither.
    /// </summary>
    private static ChatLine Spoken(int cls, uint sender, string name, string wire)
    {
        var line = Typed(cls, name, $"[{name}]: ", wire);
        line.SenderId = sender;
        line.Signed = true;
        return line;
    }

    /// <summary>
    /// Text keeps the bare message, for instance for a balloon, while Line has the head in front of
    /// it for the chat window.
    /// </summary>
    private static ChatLine Typed(int cls, string name, string head, string wire)
    {
        var text = PlayerChatText.Read(wire);
        return new ChatLine { Class = cls, Name = name, Text = text, Line = head + text };
    }

    /// <summary>
    /// Returns its argument, so a handler can count and branch in a single condition.
    /// </summary>
    private bool CountIfHidden(bool hide)
    {
        if (hide) Hidden++;
        return hide;
    }

    private void Emit(ChatLine line)
    {
        // Counted before the event, so a listener that reads Received finds this line included.
        Received++;
        Line?.Invoke(line);
    }
}
