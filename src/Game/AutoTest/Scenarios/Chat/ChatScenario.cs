using System.Collections;
using VQ.Game.Hud;
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>What the player may type and what comes back; then every kind of line that the server sends, and where it lands.</summary>
[Plays("chat")]
internal sealed class ChatScenario : WorldScenario
{
    private const string Other = "ทดสอบ";
    private const float Spacing = 1.1f, Patience = 5;

    private static ChatSubmission Input => Sys.ChatInput;

    private static ChatUxel Window => Sys.ChatUi;

    private static IReadOnlyList<LogEntry> ChatLog => Sys.Lines.ChatLog;

    private static string Me => Game.World!.HeroName;

    private static string TooFast => GameText.Msg(697, Txt.ChatTooFast);

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        Mock("chatters");
        yield return Wait(() => Sync.MapActors.Any(actor => actor.Name == Other && Sync.HeadPosition(actor.Id, out _)), 15,
            "the other player");
        MarkTyped(Other);
        Metric("filter_words_loaded", ItemDb.FilterWordCount);

        yield return NormalChat();
        yield return Limits();
        yield return ShoutAndWhisper();
        yield return WithoutPartyOrGuild();
        yield return ServerLines();
        yield return MuteAndRecall();

        Metric("chat_sent_by_rules", Input.ChatSent);
        Metric("chat_refused", Input.ChatRefused);
        Metric("chat_messages_sent", Game.Chat.Sent);
        Metric("chat_lines_received", Game.Chat.Received);
        Metric("chat_hidden_payloads", Game.Chat.Hidden);
        Metric("chat_log_entries", ChatLog.Count);
        Metric("balloons_shown", Sys.IncomingChat.BalloonsShown);
        Metric("centre_notices_shown", Sys.Lines.NoticesShown);
        WorldMetrics();
        yield return LeaveToSelect();
        yield return Logout();
    }

    private IEnumerator NormalChat()
    {
        Step("normal chat: own line comes back from the server, another player answers in Thai, balloons");
        Window.OpenInput();
        Window.SetInput("hello", open: true);
        yield return Pause(0.4f);
        yield return Shot("input_open");
        Input.OnChatSubmit(Window.InputText);
        yield return Heard(ChatClass.General, $"[{Me}]: hello", "own chat line echoed by the server");
        yield return Wait(() => LoggedStart(ChatClass.General, $"[{Other}]: สวัสดี"), 6, "the other player's Thai answer");
        MarkTyped(ChatLog[^1].Text);
        yield return Pause(0.3f);
        var balloons = Sys.IncomingChat.BalloonsShown;
        Metric("balloons_after_two_lines", balloons);
        Check(balloons >= 2, $"speech balloons were not shown for the two chat lines ({balloons})");
        yield return Shot("balloons");
    }

    // What must come within a second of a line is tried in that line's frame: a slow machine may take longer for the echo.
    private IEnumerator Limits()
    {
        Step("Thai round trip through CP874");
        yield return Pause(Spacing);
        var thai = MarkTyped("สวัสดีชาวยุทธ ทดสอบภาษาไทย 123");
        Input.OnChatSubmit(thai);
        var sent = Input.ChatSent;
        var tooSoon = Input.SubmitChat("too soon");
        yield return Heard(ChatClass.General, $"[{Me}]: {thai}", "Thai line echoed unchanged");
        Metric("thai_round_trip", true);

        Step("limits: one line per second, 68 bytes, characters of the edit box, word filter");
        Check(tooSoon == TooFast && Input.ChatSent == sent, "a second line within one second was not refused locally");
        Metric("too_fast_text", tooSoon);
        yield return Pause(Spacing);
        var tooLong = GameLanguage.Fill(Txt.ChatTooLong, 68);
        Check(Input.SubmitChat(new string('x', 69)) == tooLong && Input.ChatSent == sent, "a 69-byte line was not refused");
        Check(Input.SubmitChat(new string('ก', 69)) == tooLong, "69 Thai characters (69 bytes) were not refused");
        Window.SetInput(new string('y', 90), open: true);
        Metric("input_box_holds_bytes", Window.InputText.Length);
        Check(Window.InputText.Length == 68, $"the input line holds {Window.InputText.Length} characters, the limit is 68");
        Window.SetInput("", open: false);

        var long68 = MarkTyped(new string('ก', 60) + " 1234567");
        var refusal = Input.SubmitChat(long68);
        Check(refusal == null, $"a 68-byte line was refused: {refusal}");
        Check(Input.SubmitChat("Ω omega") == TooFast, "a character outside CP874 was not refused for its haste alone");
        Check(Input.SubmitChat("๑๒๓") == TooFast, "Thai digits were not refused for their haste alone");
        Check(Input.SubmitChat("in\u200Bvisible") == Txt.ChatBadChar, "a character that the edit box does not take was not refused");
        Check(Input.SubmitChat(ItemLinkText.Make("", 1, 15000)) == Txt.ChatBadChar, "an item's mark was typed by hand");
        yield return Heard(ChatClass.General, $"[{Me}]: {long68}", "the 68-byte Thai line echoed in full");
        if (ItemDb.FilterWordCount > 0)
        {
            var filtered = Input.SubmitChat("wow!") == GameText.Msg(27, Txt.ChatFiltered);
            Metric("filter_refuses_exclamation_mark", filtered);
            Check(filtered, "the word filter let a text with '!' pass (FilterWord.bin SLANG section holds \"!\")");
        }

        var refused = Input.ChatRefused;
        yield return Pause(Spacing);
        yield return Wait(() => Game.Chat.CanSendCommand, Patience, "no line of the client's just before");
        Game.Chat.Say("first");
        Game.Chat.Say("second");
        yield return Wait(() => Input.ChatRefused > refused, Patience, "MP_CHAT_FASTCHAT for the second of two quick messages");
        Metric("server_fastchat_shown", true);
    }

    private IEnumerator ShoutAndWhisper()
    {
        Step("shout");
        yield return Pause(Spacing);
        Input.OnChatTab(ChatTab.Shout);
        Check(Window.InputText == "%", "the shout tab did not put '%' into the input line");
        Input.OnChatSubmit(MarkTyped("%ขายยาราคาถูก"));
        yield return Heard(ChatClass.Shout, $"[{Me}]: ขายยาราคาถูก", "shout echoed");

        Step("whisper: to a player, to a missing / offline / refusing one");
        yield return Pause(Spacing);
        Input.OnChatSubmit($"/{Other} psst");
        yield return Heard(ChatClass.Whisper, $"To {Other}: psst", "whisper ACK line");
        yield return Heard(ChatClass.Whisper, $"From {Other}: re: psst", "whisper answer");
        Input.OnChatTab(ChatTab.Whisper);
        Check(Window.InputText == $"/{Other} ", $"the whisper tab did not prepare '/name ': {Window.InputText}");
        yield return Pause(0.3f);
        yield return Shot("whisper");

        foreach (var (name, msg) in new[] { ("Nobody99", 125), ("Offline01", 2641), ("NoWhisper", 127) })
        {
            yield return Pause(Spacing);
            var expected = ItemDb.Msg(msg);
            Input.OnChatSubmit($"/{name} hi");
            yield return Wait(
                () => Input.LastChatRefusal != null && (expected.Length == 0 || Logged(ChatClass.Whisper, expected)),
                Patience, $"whisper refusal text for {name} (chat_msg {msg})");
            Metric($"whisper_{name}", Input.LastChatRefusal);
            Check(Window.InputText == $"/{name} hi", $"the words to {name} are gone: {Window.InputText}");
        }
    }

    private IEnumerator WithoutPartyOrGuild()
    {
        Step("party / guild without a party / guild: refused locally with the game's own texts");
        Input.OnChatTab(ChatTab.All);
        yield return Pause(Spacing);
        var party = Input.SubmitChat("@hi");
        Check(party == GameText.Msg(112, Txt.ChatNoParty), "party chat without a party was not refused");
        Metric("party_refusal", party);
        var guild = Input.SubmitChat("#hi");
        Check(guild == GameText.Msg(35, Txt.ChatNoGuild), "guild chat without a guild was not refused");
        Metric("guild_refusal", guild);
    }

    private IEnumerator ServerLines()
    {
        Step("server side: notice, GM chat, other player's shout / whisper, megaphone, boss, monster speech, mute, recall");
        const string Notice = "notice ประกาศ: เซิร์ฟเวอร์จะปิดปรับปรุงเวลา 02:00 น.";
        Mock(Notice);
        yield return Wait(() => LoggedStart(ChatClass.Operator, "ประกาศ: เซิร์ฟเวอร์"), Patience, "operator notice in the chat log");
        Check(Sys.Lines.NoticesShown > 0 && Window.NoticeCount > 0, "the notice was not shown on the centre of the screen");
        var entries = ChatLog.Count;
        var hidden = Game.Chat.Hidden;
        Mock("marker");
        Mock(Notice);
        yield return Pause(0.6f);
        yield return Wait(() => Game.Chat.Hidden >= hidden + 2 || ChatLog.Count != entries, Patience, "the marker and the repeated notice");
        Check(ChatLog.Count == entries, "a feature marker or a repeated notice reached the chat log");

        Mock("gm ทีมงานกำลังตรวจสอบ");
        yield return Heard(ChatClass.GmChat, "[Swordsman01]: ทีมงานกำลังตรวจสอบ", "GM chat line");
        Mock("shout รับซื้อของ");
        yield return Heard(ChatClass.Shout, $"[{Other}]: รับซื้อของ", "another player's shout");
        Mock("whisper มีของขายไหม");
        yield return Heard(ChatClass.Whisper, $"From {Other}: มีของขายไหม", "another player's whisper");
        Mock("mega ประกาศขายของทั้งเซิร์ฟ");
        yield return Heard(ChatClass.ShoutItem, $"[{Other}]: ประกาศขายของทั้งเซิร์ฟ", "megaphone line");

        var balloons = Sys.IncomingChat.BalloonsShown;
        Mock("monster กรรร");
        yield return Wait(() => Sys.IncomingChat.BalloonsShown > balloons, Patience, "monster speech balloon");
        yield return Pause(0.4f);
        yield return Shot("notice_and_log");
        Mock("boss พยัคฆ์ขาว");
        yield return Wait(() => ChatLog[^1].Class == ChatClass.PrintBoss, Patience, "boss announcement");
    }

    private IEnumerator MuteAndRecall()
    {
        Mock("mute 120");
        yield return Wait(() => Game.Chat.MutedUntil > 0, Patience, "MP_CHAT_FORBIDCHAT");
        yield return Pause(Spacing);
        var sent = Input.ChatSent;
        var refusal = Input.SubmitChat("can you hear me");
        Check(refusal == ChatSubmission.MuteText(Game.Chat.MutedUntil)
            && Input.ChatSent == sent, "a muted character could still send chat");
        Metric("muted_text", refusal);
        Mock("unmute");
        yield return Wait(() => Game.Chat.MutedUntil == 0, Patience, "MP_CHAT_PERMITCHAT");

        var lines = Window.LineCount;
        Game.Chat.Recall("hello");
        yield return Wait(() => ChatLog[^1].Class == ChatClass.Recall, Patience, "recall note");
        Metric("recall_removed_line", Window.LineCount == lines);
        yield return Pause(0.5f);
        Window.OpenInput();
        yield return Pause(0.3f);
        yield return Shot("log_open");
        Window.CloseInput();
    }

    private static IEnumerator Heard(int cls, string text, string what) => Wait(() => Logged(cls, text), Patience, what);
}
