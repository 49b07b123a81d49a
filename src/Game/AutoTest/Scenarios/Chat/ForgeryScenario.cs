using System.Collections;
using VQ.Game.Legacy;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>
/// Two clients on one server. The forger sends lines that imitate the other player, recalls a line of theirs and links an item that
/// they don't have. The honest player must see their own line unchanged, and the forger's text only under the forger's name.
/// </summary>
[Plays("honest")]
[Plays("forger")]
internal sealed class ForgeryScenario : WorldScenario
{
    private const string Honest = "HonestLin", Forger = "Forger";
    private const string Ready = "are you there", Here = "here I am", Greeting = "good evening";
    private const int Sabre = 15000;
    private const float Patience = 60; // s for what the other client has to do
    private const float Spacing = 1.2f, CallEvery = 3; // s

    // A line breaks just before the name in brackets.
    private static readonly string padding = new('a', 50);

    /// <summary>Both have the same: what every new player gets.</summary>
    private static ITEMBASE Own => Game.Items.All.First();

    /// <summary>The forger's last line, an honest one.</summary>
    private static string Shown => $"[{Forger}]: [{GameText.ItemName(Own.InfoIdx)}]";

    protected override IEnumerator Play()
    {
        CharName = Name == "honest" ? Honest : Forger;
        yield return EnterForSystems();
        yield return Name == "honest" ? Look() : Forge();
        Pass("the chat tells who said what");
    }

    private IEnumerator Forge()
    {
        yield return Wait(() => Heard(Ready), 2 * Patience, "the other's call");
        Game.Chat.Whisper(Honest, Here);
        yield return Wait(() => Heard(Greeting), Patience, "the greeting");

        Step("lines that only a changed client sends");
        yield return InTurn(
            () => Game.Chat.Say($"{padding} [{Honest}]: my sabre is yours"),
            () => Game.Chat.Say($"so be it\n[{Honest}]: yes"),
            () => Game.Chat.Recall(Greeting),
            () => Game.Chat.Say(ItemLinkText.Make("", Own.Id, Sabre)),
            () => Game.Chat.Say(ItemLinkText.Make("", 1, Sabre)),
            () => Sys.ChatInput.SendItemLink(Own));
        yield return Wait(() => Heard(Shown), Patience, "the last line");
    }

    private IEnumerator Look()
    {
        for (var end = Clock.Real + 2 * Patience; !Heard(Here);)
        {
            Check(Clock.Real < end, "the other client has not come");
            Game.Chat.Whisper(Forger, Ready);
            yield return WaitAWhile(() => Heard(Here), CallEvery);
        }
        yield return Pause(Spacing);
        Sys.ChatUi.Clear(); // also of the server's word on the last whisper
        Sys.ChatInput.OnChatSubmit(Greeting);
        yield return Wait(() => Heard(Shown), Patience, "the forger's last line");

        Step("what the chat shows");
        yield return Shot("closed", after: 0.3f);
        Sys.ChatUi.OpenInput();
        yield return Shot("open", after: 0.3f);
        string[] rows =
        [
            Shown,
            $"[{Forger}]: so be it [{Honest}]: yes",
            $"[{Honest}]: my sabre is yours",
            $"[{Forger}]: {padding}",
            $"[{Honest}]: {Greeting}",
        ];
        List<Label> shown = [];
        Need("Chat/chat/log").All(shown);
        Check(shown.Select(row => row.Text).SequenceEqual(rows), $"the rows are {string.Join(" | ", shown.Select(row => row.Text))}");

        var (forged, own) = (shown[2], shown[4]);
        Check(forged.Rt.ScreenRect.X > own.Rt.ScreenRect.X, "a forged line begins where a line of its own would");
        yield return Hand.Click(forged.Node, button: 1);
        Check(!LegacyCharMenu.MenuOpen, "a forged line has a menu");
        yield return Hand.Click(own.Node, button: 1);
        Check(LegacyCharMenu.MenuOpen, "the player's own line has no menu");
    }

    private static IEnumerator InTurn(params Action[] lines)
    {
        foreach (var say in lines)
        {
            yield return Pause(Spacing); // or the server drops the line
            say();
        }
    }

    private static bool Heard(string words) => Sys.Lines.ChatLog.Any(line => line.Text.EndsWith(words, StringComparison.Ordinal));
}
