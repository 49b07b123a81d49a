/*
 * Takes the arena's windows through one coroutine, MobaLiveSteps: chat status, three boxes, the
 * coin shop and the join card. The boxes get their state from fields written straight into the
 * shared Feed, after which the HUD's title and buttons are logged beside each picture. Collect
 * gathers the server's chat answers while the coroutine runs, and Lines joins them for the log.
 */
using System.Collections;
using VQ.Game.Hud;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>The arena's status and shop list from the server, and its boxes from values that are set in the client alone.</summary>
internal sealed class ArenaChecks : LiveChecks
{
    private const int Quiet = 1_500; // ms since the client's last chat line
    private const int JoinedMap = 129, Coins = 120;

    private readonly List<string> lines = [];

    private string Lines => string.Join(" | ", lines);

    private static ActivityFeed Feed => Sys.Activities.Feed;

    public IEnumerator MobaLiveSteps()
    {
        var chat = Game.Chat;
        chat.Line += Collect;
        try
        {
            Step("moba: status");
            yield return Wait(() => NetClock.Now() - chat.LastSayTime > Quiet, 10, "chat quiet");
            chat.Say(".moba");
            yield return Pause(2.5f);
            Log($"moba lines: {Lines} map={Game.World!.MapNum}");

            Step("moba: channel box (local)");
            Feed.MobaChannels = [120, 121, JoinedMap];
            yield return Popup("ch", "moba_channel");
            yield return Popup("class", "moba_class");
            yield return Popup("lobby", "moba_lobby");

            Step("moba: coin box + shop menu (local values, .moba shopui asked)");
            yield return Shop();

            Step("moba: join card (left unanswered)");
            // The map is set before the popup kind, so it is already in place when the join card
            // is asked for.
            Feed.MobaPopupMap = JoinedMap;
            yield return Show(() => Feed.MobaPopup = "join", "moba_join", pause: 1);
        }
        finally
        {
            // Standing in finally, this also runs when a step throws, so no handler goes on
            // filling the list after the run.
            chat.Line -= Collect;
        }
    }

    private static string Box() => $"box {HudUxel.MobaMenuTitle}: {string.Join(" | ", HudUxel.MobaMenuButtons)}";

    private static IEnumerator SetCoinBox(bool shown, int coins, int rejoinMap)
    {
        Feed.MobaShowCoin = shown;
        Feed.MobaCoin = coins;
        Feed.MobaRejoinMap = rejoinMap;
        yield return Pause(0.6f);
    }

    private void Collect(ChatLine line)
    {
        // The match is exact in case and only at the start of the text. The list is not emptied
        // between runs, so a second run on the same object adds to the first one's lines.
        if (line.Text.StartsWith("[MOBA]", StringComparison.Ordinal)) lines.Add(line.Text);
    }

    private IEnumerator Popup(string kind, string shot)
    {
        yield return Show(() => Feed.MobaPopup = kind, shot, Box, pause: 1.2f);
        HudUxel.TestCloseMoba();
    }

    private IEnumerator Shop()
    {
        yield return SetCoinBox(shown: true, Coins, JoinedMap);
        HudUxel.Live?.Arena.OpenMobaShop();
        // The text is a lambda, so the shop count and chat lines are read when Look calls it and
        // not when the shop is opened.
        yield return Look("moba_coin_shop", () => $"{Box()} shopItems={Feed.MobaShop.Count} lines={Lines}", pause: 2.5f);
        HudUxel.TestCloseMoba();
        // Takes the coin values back, so that the join card does not start with them.
        yield return SetCoinBox(shown: false, coins: 0, rejoinMap: 0);
    }
}
