/*
 * Picks the channel of a chat line from its first character, checks whether the hero may use it,
 * and sends the text. Send strips the prefix and chooses the channel; a line that passes the
 * channel's checks ends in Packed, which converts and sends it. The ChatOutcome goes back to
 * ChatSubmission, which returns the refusal text to its own caller.
 */
using VQ.Game.Legacy;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>What became of a line: sent, refused with a text, or neither.</summary>
internal readonly record struct ChatOutcome(bool Sent, string? Refusal)
{
    /// <summary>
    /// Not sent, but without a refusal text: ChatSubmission reports no error and doesn't start the
    /// wait between lines either.
    /// </summary>
    public static ChatOutcome Ignored => default;

    public static ChatOutcome Refused(string why) => new(false, why);

    public static ChatOutcome Refused(int msg, string fallback) => Refused(GameText.Msg(msg, fallback));
}

/// <summary>Sends a line to the channel that its first character names, if the hero may use it.</summary>
internal sealed class ChatChannels(GameSystems hub)
{
    private const char Recall = '!', Guild = '#', Alliance = '$', Shout = '%', Whisper = '/', Party = '@';
    private const int LongestName = 16;
    private const int ViceMaster = 40, Master = 50;
    private const int NoGuildMsg = 35, NoPartyMsg = 112, BadNameMsg = 679, NoShoutMsg = 991, NoRankMsg = 1100, NoUnionMsg = 1103;

    /// <summary>The last whisper partner; empty without one.</summary>
    public string WhisperTarget { get; set; } = "";

    /// <summary>
    /// The space after the name matters, because ToOne splits there: with Ann as partner the input
    /// begins with "/Ann " and the text follows.
    /// </summary>
    public string Prefix(int tab) => tab switch
    {
        ChatTab.Party => $"{Party}",
        ChatTab.Guild => $"{Guild}",
        ChatTab.Alliance => $"{Alliance}",
        ChatTab.Shout => $"{Shout}",
        ChatTab.Whisper => WhisperTarget.Length > 0 ? $"{Whisper}{WhisperTarget} " : $"{Whisper}",
        _ => "",
    };

    /// <param name="addressed">
    /// Whether the client itself wrote the name after "/". The line is then a whisper, even if the name is that of a command.
    /// </param>
    public ChatOutcome Send(GameClient game, SEND_HERO_TOTALINFO hero, string line, bool addressed)
    {
        // Needs at least one character; ChatSubmission returns early on blank lines.
        var body = line[1..];
        // The order counts: a bare prefix is dropped first, and a "/" line whose name the client
        // didn't write is offered to the command handlers before it is tried as a whisper. "#hi"
        // sends "hi" to the guild; "hi" has no prefix and goes out whole.
        return line[0] switch
        {
            Recall or Guild or Alliance or Shout or Whisper or Party when body.Length == 0 => ChatOutcome.Ignored,
            Recall => Packed(body, game.Chat.Recall),
            Guild => ToGuild(game.Chat, hero.ChrTotalInfo, body),
            Alliance => ToAlliance(game.Chat, hero.ChrTotalInfo, body),
            Shout => ToMap(game, body),
            Whisper when !addressed && (LegacyFriend.ChatCheat(body) || hub.Cheats.CheatFunc(body)) => ChatOutcome.Ignored,
            Whisper => ToOne(game.Chat, body),
            Party => ToParty(game, body),
            _ => ToThoseNear(game.Chat, line),
        };
    }

    private ChatOutcome ToThoseNear(ChatSession chat, string text)
    {
        var outcome = Packed(text, chat.Say);
        if (outcome.Sent) hub.Society.SocietyChat(text);
        return outcome;
    }

    private static ChatOutcome ToGuild(ChatSession chat, CHARACTER_TOTALINFO hero, string text) =>
        hero.MunpaID == 0 ? ChatOutcome.Refused(NoGuildMsg, Txt.ChatNoGuild) : Packed(text, wire => chat.Guild(wire, hero.MunpaID));

    private static ChatOutcome ToAlliance(ChatSession chat, CHARACTER_TOTALINFO hero, string text)
    {
        if (hero.MunpaID == 0) return ChatOutcome.Refused(NoGuildMsg, Txt.ChatNoGuild);
        if (hero.PositionInMunpa is not (ViceMaster or Master)) return ChatOutcome.Refused(NoRankMsg, Txt.ChatNoRank);
        if (hero.dwGuildUnionIdx == 0) return ChatOutcome.Refused(NoUnionMsg, Txt.ChatNoUnion);
        return Packed(text, wire => chat.Alliance(wire, hero.dwGuildUnionIdx));
    }

    /// <summary>
    /// Shouts are refused in battles other than duels. The empty fallback still isn't null, so the
    /// caller sees a refusal.
    /// </summary>
    private static ChatOutcome ToMap(GameClient game, string text) =>
        game.Dungeon.BattleKind is PartyBattleKind.None or PartyBattleKind.Duel
            ? Packed(text, game.Chat.Shout)
            : ChatOutcome.Refused(NoShoutMsg, "");

    private ChatOutcome ToOne(ChatSession chat, string body)
    {
        // "Ann hi there" gives "Ann" and "hi there". A missing text, a leading space or a name
        // over 16 characters gets the usage hint.
        if (body.Split(' ', 2) is not [{ Length: > 0 and <= LongestName } name, { Length: > 0 } text])
            return ChatOutcome.Refused(Txt.WhisperUsage);
        if (!ChatRules.ValidName(name)) return ChatOutcome.Refused(BadNameMsg, Txt.ChatBadName);
        var outcome = Packed(text, wire => chat.Whisper(name, wire));
        // Set only after a successful send, so a refused name doesn't change the whisper prefix.
        if (outcome.Sent) WhisperTarget = name;
        return outcome;
    }

    private static ChatOutcome ToParty(GameClient game, string text)
    {
        var party = game.Dungeon;
        if (party.PartyIdx == 0) return ChatOutcome.Refused(NoPartyMsg, Txt.ChatNoParty);
        // The hero has a party, but its member list is still empty, so there is nobody to address.
        if (party.PartyMembers.Count == 0) return ChatOutcome.Refused(Txt.ChatPartyLater);
        return Packed(text, wire => game.Chat.Party(wire, party.LoggedInMembers()));
    }

    private static ChatOutcome Packed(string text, Func<string, bool> send)
    {
        // This limit is for the packed text without its prefix or name; ChatSubmission has already
        // checked the whole line against MaxInputBytes.
        if (!PlayerChatText.TryPack(text, out var wire))
            return ChatOutcome.Refused(GameLanguage.Fill(Txt.ChatTooLong, PlayerChatText.MaxWireBytes));
        return send(wire) ? new ChatOutcome(Sent: true, null) : ChatOutcome.Refused(Txt.ChatRetry);
    }
}
