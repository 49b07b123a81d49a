/*
 * Tests game master powers from both sides: first an ordinary account is refused, then the same
 * account is promoted in the mock server, logs in again and uses the console and the tool window.
 * The tool steps share one open window, which FindAndWhisper opens and ChangeMap expects to find
 * closed after the journey, so their order matters. Press, Fill and Order drive that window by its
 * visible captions and hints. Results are read from the chat log, the item count, the weather and
 * the monsters in the world.
 */
using System.Collections;
using VQ.Game.Hud;
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>An ordinary account has no game master functions; a game master has the console and the tool window.</summary>
[Plays("gm")]
internal sealed class GmScenario : ItemScenario
{
    private const string Other = "OldCrane";
    /// <summary>
    /// Sword is an item id, while Town and Field are map numbers. RuleTheTown orders snow for Town,
    /// and ChangeMap leaves for Field.
    /// </summary>
    private const int Sword = 11000, Town = 17, Field = 19;
    private const float Soon = 10;

    /// <summary>
    /// Built from the current deployment's word in lower case, so the scenario follows the
    /// deployment instead of holding a word of its own.
    /// </summary>
    private static string Unlock => "/" + Deployment.Current.ConsoleWord.ToLowerInvariant();

    private static int Level => Game.World!.Level;

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        yield return BeRefused();
        // The promotion must come after BeRefused, which needs an ordinary account, and before the
        // new login, after which the console is tried.
        Mock("gamemaster 2");
        yield return MockSnapshot();
        yield return LogInAgain();
        yield return UseConsole();
        yield return FindAndWhisper();
        yield return Conjure();
        yield return RuleTheTown();
        yield return ChangeMap();
    }

    private IEnumerator BeRefused()
    {
        Step("an ordinary account: the key, the unlock word, and requests past the client");
        var before = Level;
        yield return Hand.Press(Key.Home);
        Check(Logged(ChatClass.SysMsg, "ไม่มีสิทธิ์เปิด GM Tool") && !Sys.Gm.IsOpen, "Home wasn't refused");
        // For an ordinary player the word is treated like a whisper without a text: the usage hint
        // comes back and the cheat flag stays off.
        Check(Sys.ChatInput.SubmitChat(Unlock) == Txt.WhisperUsage && !GameSystems.CheatEnable, "the unlock word was taken");
        // These two requests go round the client's own refusal, one as a raw message and one as a
        // chat command. The level is compared only after the snapshot, and it must not have moved
        // to 50.
        Game.Send(MP.CHEAT, P.MP_CHEAT_LEVELUP_SYN, new MSG_WORD { wData = 50 });
        Game.Chat.Say(".level 50");
        yield return MockSnapshot();
        Check(Level == before, "the server obeyed an ordinary player");
    }

    private IEnumerator UseConsole()
    {
        Step("the console");
        Check(!Sys.Cheats.CheatFunc("levelup 40"), "the console was open before its word");
        // The unlock word has to be first, as it opens the console for the rest. Each line must
        // return null, even one with a bad value. The money must end at 123456, so capitals and a
        // trailing letter are tolerated and "hello" changes nothing.
        foreach (var line in new[] { Unlock, "/levelup 40", "/MONEY 123456x", "/money hello", "/str 401", "/agi 30" })
            Check(Sys.ChatInput.SubmitChat(line) == null, "the chat refused a console line");
        // The 30 comes from the last line sent. No attribute is expected at 401, and level and
        // money are checked without a further wait once these values have arrived.
        yield return Wait(() => Game.World!.Hero!.HeroTotalInfo is { wGenGol: 12, wMinChub: 30 }, Soon, "the attributes");
        Check(Level == 40 && Money == 123456, "the level or the money is not as ordered");
        // CheatFunc has to return false for each of these, also for a line that begins with a name
        // and not a command.
        foreach (var line in new[] { "map 17 0", "damage 1000.5", "getserverinfo 3", "siegewar 1", "Somebody hello" })
            Check(!Sys.Cheats.CheatFunc(line), $"the console took \"{line}\"");
        yield return AnswerNamesake();
        Sys.Cheats.CheatFunc("reload");
        yield return Wait(() => Heard("no such command"), Soon, "the answer to a request that no desk takes");
    }

    private IEnumerator AnswerNamesake()
    {
        Step("a whisper to somebody who is called like a command");
        // The name is put into the input with a capital and the text is typed by hand. The line
        // must go out as a whisper to a player named Money, and the money must stay at 123456.
        Sys.ChatUi.SetInput("/Money ", open: true);
        yield return Hand.Type("you are welcome");
        yield return Hand.Press(Key.Return);
        yield return Wait(() => Logged(ChatClass.Whisper, GameText.Msg(125, Txt.WhisperNoName)), Soon, "the whisper's answer");
        Check(Money == 123456, "the whisper was carried out as a command");
        yield return Hand.Press(Key.Escape);
        yield return Pause(1); // the server takes one line a second
    }

    private IEnumerator FindAndWhisper()
    {
        Step("the tool opens, finds a player and whispers to them");
        Mock("acquaint 1");
        yield return Hand.Press(Key.Home);
        yield return Wait(() => Sys.Gm.IsOpen, Soon, "the tool");
        yield return Hand.Press(Key.H);
        yield return Hand.Press(Key.I);
        Check(HudUxel.Live is { HuntWindowOpen: false } && !Sys.ItemUi.InventoryOpen, "a letter opened a window under the tool");
        yield return Fill("ชื่อตัวละคร", Other);
        yield return Press("ค้นหาตำแหน่ง");
        yield return Wait(() => Heard("[GM] อยู่ที่"), Soon, "the player's position");
        yield return Fill("ข้อความถึงตัวละคร", "Do you need help?");
        yield return Press("ส่งกระซิบ");
        yield return Wait(() => Heard("Do you need help?"), Soon, "the whisper's echo");
        yield return Shot("find", after: 0.2f);
    }

    private IEnumerator Conjure()
    {
        Step("an item through the picker");
        var before = ItemCount(Sword);
        yield return Press("ไอเทม");
        yield return Press("เลือกไอเทม ▾");
        // The search takes part of a number: "110" is the beginning of 11000, so the sword's row
        // must be among the results.
        yield return Fill("ค้นหาชื่อหรือรหัส", "110");
        yield return Hand.Hover(Need($"item {Sword}"));
        yield return Shot("items", after: 0.5f);
        yield return Hand.Click(Need($"item {Sword}"));
        yield return Press("เสกเข้ากระเป๋า");
        // Compared with the count taken at the start, so swords already in the bag do no harm.
        yield return Wait(() => ItemCount(Sword) == before + 1, Soon, "the conjured sword");
        yield return Press("เสกไอเทม ▾");
        yield return Shot("actions", after: 0.2f);
    }

    private IEnumerator RuleTheTown()
    {
        Step("a mute, a notice, snow and event monsters");
        yield return Order("ควบคุมแชท", turn: 0, ("วินาที", "60"), ("ผู้เล่น", Other), ("เหตุผล", "spam"));
        yield return Wait(() => Heard("forbid-chat-list"), Soon, "the mute");
        yield return Order("ประกาศ", turn: 0, ("แมพ(0=ทุกแมพ)", "0"), ("ข้อความ", "Snow is coming"));
        yield return Wait(() => Logged(ChatClass.AlertRed, "Snow is coming"), Soon, "the notice");
        // One turn moves from the section's first action to its second before the fields are
        // filled.
        yield return Order("สภาพอากาศ", turn: 1, ("อากาศ", "1"), ("แมพ", $"{Town}"));
        yield return Wait(() => Game.Misc.Weather == MiscSession.WeatherSnow, Soon, "the snow");

        var before = Monsters();
        yield return Press("เรียกมอน");
        yield return Press("ตำแหน่งฉัน");
        // The section was already chosen by the press above, so null keeps it and the position
        // just set with it.
        yield return Order(null, turn: 0,
            ("รหัสมอน", "1"), ("จำนวน", "3"), ("ชาแนล(0=ทุกช่อง)", "0"), ("รัศมี", "6"), ("รหัสของดรอป", "0"), ("อัตราดรอป", "0"));
        yield return Shot("monsters", after: 0.2f);
        yield return Wait(() => Monsters() == before + 3, Soon, "three monsters");
        // One turn further is the removal. It fills no field, and the count must fall back to
        // where it was before the three came.
        yield return Order(null, turn: 1);
        yield return Wait(() => Monsters() == before, Soon, "their removal");
    }

    private IEnumerator ChangeMap()
    {
        Step("another map through the picker");
        yield return Press("เคลื่อนย้าย");
        // Two steps back through the actions, where Order can only step forward.
        yield return Press("‹");
        yield return Press("‹");
        yield return Press("เลือกแผนที่ ▾");
        yield return Shot("maps", after: 0.2f);
        yield return Fill("ค้นหาชื่อหรือเลขแผนที่", $"{Field}");
        yield return Press($"{Field} · {GameTables.MapName(Field)}");
        yield return Order(null, turn: 0, ("ชาแนล", "2"));
        yield return OnMap(Field, 60, "the field");
        // The snow was ordered for the town alone, so the field must have clear weather, and the
        // change of map must have closed the tool.
        Check(!Sys.Gm.IsOpen && Game.Misc.Weather == MiscSession.WeatherNone, "the tool or the snow came along");
    }

    /// <param name="section">Null keeps the current section.</param>
    /// <param name="turn">How often to press the button for the next action.</param>
    private IEnumerator Order(string? section, int turn, params (string Label, string Value)[] values)
    {
        // The steps cannot be swapped: the section decides which actions there are, the action
        // decides which fields are shown, and the button sends what is filled in.
        if (section != null) yield return Press(section);
        for (var i = 0; i < turn; i++) yield return Press("›");
        foreach (var (label, value) in values) yield return Fill(label, value);
        yield return Press("ส่งคำสั่ง");
    }

    private IEnumerator Press(string caption) => Hand.Click(InTool("button " + caption));

    private IEnumerator Fill(string hint, string text)
    {
        yield return Hand.Click(InTool("input " + hint));
        yield return Hand.Type(text);
    }

    /// <summary>
    /// The dialog is searched before the tool window, so a caption found in both means the one in
    /// the dialog. If neither has it, the test fails with the name that was looked for.
    /// </summary>
    private static Node InTool(string name) =>
        NodePath.Find(Need("GM dialog"), name) ?? Find("GM Tool/" + name) ?? throw new TestFailure($"the tool shows no {name}");

    /// <summary>
    /// Counts all monsters among the world's objects, not just the summoned ones. Callers therefore
    /// compare with an earlier count, which holds only if no others come or go meanwhile.
    /// </summary>
    private static int Monsters() => Game.World!.Objects.Values.Count(one => one.Monster != null);

    /// <summary>
    /// Searches the whole log with exact case, so an older line would match too. The part must be
    /// one that has not been logged before the step.
    /// </summary>
    private static bool Heard(string part) => Sys.Lines.ChatLog.Any(line => line.Text.Contains(part, StringComparison.Ordinal));
}
