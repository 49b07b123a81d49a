/*
 * Logs and pictures what the session objects hold after the entry: merchant, jackpot, automatic
 * notes, weather, notices. Each public coroutine stands alone and follows one pattern: wait for
 * values to arrive, log them, then show a window. Windows the server did not open are brought up
 * by local test hooks or toggles and closed again before the next one. Results are only logged, so
 * a wrong value has to be noticed by reading the log.
 */
using System.Collections;
using VQ.Game.Legacy;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>What a server tells unasked after the entry, and the windows that show it. Nothing is sent.</summary>
internal sealed class EntryNewsChecks : LiveChecks
{
    public IEnumerator BobusangLiveSteps()
    {
        Step("bobusang: ticket and merchant on this map");
        // Objects without Npc data give null here, which equals no index, so they are not counted.
        var merchants = Game.World!.Objects.Values.Count(seen => seen.Npc?.TotalInfo.NpcUniqueIdx == BobusangSession.NpcUniqueIdx);
        Log($"bobusang ticketPos={Game.Bobusang.TicketPos()} merchantInSight={merchants} items={Game.Bobusang.Items.Count}");
        yield return Shot("bobusang_state", after: 1);
    }

    public IEnumerator JackpotLiveSteps()
    {
        Step("jackpot: MP_JACKPOT_TOTALMONEY_NOTIFY (at game-in and every 60 s from the Agent)");
        // The 75 s are longer than the 60 s between two notices, so a periodic one falls within
        // the wait even if the one at game-in was missed.
        yield return WaitAWhile(() => Game.Jackpot.TotalMoney != 0, 75);
        Log($"jackpot total={Game.Jackpot.TotalMoney} strip={LegacyJackpot.StripShown} drawn={LegacyJackpot.Drawn}");
        // Drawn is logged a second time after 2 s, because the strip counts up and the first
        // reading may be an intermediate value.
        yield return Look("jackpot_strip", () => $"jackpot drawn after count-up={LegacyJackpot.Drawn}", pause: 2);
    }

    public IEnumerator AutoNoteLiveSteps()
    {
        Step("autonote: LIST_ALL rows of this game-in");
        yield return Pause(2);
        Log($"autonote rows={Game.AutoNote.Rows.Count}");

        Step("autonote: AutoAnswerDlg.bin layout (test hook, no captcha asked)");
        yield return Show(LegacyLiveMisc.TestAnswerLayout, "autonote_answer", () => $"autonote answer open={LegacyLiveMisc.AnswerOpen}", 1);
        // The answer layout has to go before the list is toggled, or both dialogs would be in the
        // next picture.
        LegacyLiveMisc.TestCloseAll();

        Step("autonote: AutoNoteDlg.bin (opened by its toggle)");
        yield return Show(LegacyLiveMisc.ToggleAutoNote, "autonote_list", () => $"autonote dialog open={LegacyLiveMisc.NoteOpen}", 1);
        LegacyLiveMisc.TestCloseAll();
    }

    public IEnumerator MiscLiveSteps()
    {
        Step("misc: weather / lightfoot grade of this game-in");
        yield return Pause(3);
        // Needs a hero in the world: without one this line throws and the values below are not
        // logged.
        var lightfoot = Game.World!.Hero!.HeroTotalInfo.KyungGongGrade;
        Log($"misc weather={Game.Misc.Weather} kyunggong={lightfoot} jackpot={Game.Jackpot.TotalMoney}");
        yield return Shot("misc_state");
    }

    public IEnumerator Misc2LiveSteps()
    {
        var news = Game.LiveMisc;
        Step("misc2: the game-in values");
        yield return Pause(3);
        Log($"misc2 notifyOn={news.NotifyOn} title='{news.NotifyTitle}' vipTotal={news.VipTotal} vipLevel={news.VipLevel}"
            + $" warNow={news.WarNow} luckyDraw={news.LuckyDraw} flagGt={news.FlagGt} flagSiege={news.FlagSiege}"
            + $" battleCh0={news.BattleChannel[0]} pkCh0={news.PkAllowChannel[0]} journals={news.Journals.Count}"
            + $" heroTop={news.HeroTop.Count} heroVip={HeroRecord.VipLevel}");

        Step("misc2: GMOpenTalk.bin" + (news.NotifyOn ? " (the server's notice)" : " (layout, test hook)"));
        // A notice from the server is shown as it is; the sample text is filled in only when there
        // is none.
        if (!news.NotifyOn) LegacyLiveMisc.TestNotify("Event", "test");
        yield return Look("misc2_notify", () => $"misc2 notify open={LegacyLiveMisc.NotifyOpen}", pause: 1.5f);
        // A real notice stays open past this point. It goes with the TestCloseAll that ends the
        // method, which runs in both cases.
        if (!news.NotifyOn) LegacyLiveMisc.TestCloseAll();

        Step("misc2: InsFUBENInfoDlg.bin layout (test hook)");
        yield return Show(LegacyLiveMisc.TestFubenLayout, "misc2_fuben", () => $"misc2 fuben open={LegacyLiveMisc.FubenOpen}", pause: 1);
        LegacyLiveMisc.TestCloseAll();
    }
}
