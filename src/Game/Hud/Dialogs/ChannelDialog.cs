/*
 * Lists the channels four to a page and hands the index of the clicked one to select, after the
 * dialog has closed. Show picks the page and opens the dialog. Turn changes the page and redraws
 * the open dialog, so turning pages is no answer.
 */
using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>The channels of the map that the hero is about to travel to.</summary>
internal sealed class ChannelDialog(DialogSlot slot, MSG_CHANNEL_INFO info, string map, int current, Action<int> select, Action? cancel)
{
    private const int PerPage = 4;

    private int page;

    /// <param name="first">The page to show; below 0 for the page of the current channel.</param>
    public void Show(int first)
    {
        // Channels count from 0, so channel 6 is on page 1, the second one.
        page = first < 0 ? current / PerPage : first;
        slot.ShowChoices(DialogKind.PortalChannels, Draw, cancel);
    }

    private void Draw()
    {
        // Caption indexes PlayerNum directly, so a count larger than that array must be cut down.
        // The pages are then rounded up: 9 channels make 3.
        var count = Math.Min(info.Count, info.PlayerNum.Length);
        var pages = (count + PerPage - 1) / PerPage;
        var panel = slot.OptionsPanel(map + " · เลือกแชนแนล", 382, preserveTitle: false, MenuSymbol.Shape.Map);

        foreach (var channel in Enumerable.Range(0, count).Skip(page * PerPage).Take(PerPage))
        {
            var box = new Rect(24, 65 + 61 * (channel % PerPage), 492, 53);
            HudKit.Tab(panel, Caption(channel), channel == current, 21, box, slot.Answering(() => select(channel)));
        }
        if (page > 0) HudKit.Tab(panel, "‹", false, 22, new Rect(60, 318, 75, 48), () => Turn(-1));
        HudKit.Text(panel, $"{page + 1} / {pages}", 20, Ui.TextMain, TextAlign.MiddleCenter, new Rect(179, 318, 182, 48));
        if (page + 1 < pages) HudKit.Tab(panel, "›", false, 22, new Rect(405, 318, 75, 48), () => Turn(1));
    }

    private void Turn(int by)
    {
        page += by;
        slot.Redraw();
    }

    /// <summary>
    /// A channel beyond the end of a flag array counts as not flagged.
    /// </summary>
    private string Caption(int channel) =>
        $"แชนแนล {channel + 1}     {info.PlayerNum[channel]} คน"
        + (info.bBattleChannel.ElementAtOrDefault(channel) ? "   ต่อสู้" : "")
        + (info.bPKAllowChannel.ElementAtOrDefault(channel) ? "   PK" : "");
}
