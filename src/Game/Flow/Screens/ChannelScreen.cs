/*
 * Lists the channels in pages of eight, each with a button to enter it and an "i" that unfolds its
 * rates below the list. The only state is the page and the explained channel; Turn and Explain
 * change them and call Rebuild, so that Build lays everything out again from them. The player's
 * choice leaves through Events as the channel's Index, not as its position in the list.
 */
using System.Collections;
using System.Globalization;

namespace VQ.Game.Flow;

internal sealed class ChannelScreen(FrontUiUxel front, IReadOnlyList<ChannelRow>? channels) : FrontScreen(front, "channels")
{
    private const int PerPage = 8;
    private readonly IReadOnlyList<ChannelRow> channels = channels ?? [];
    private int page;
    private int explained = -1;    // the channel whose rates are shown

    /// <summary>
    /// Rounds up, so 9 channels give (9 + 7) / 8 = 2 pages. An empty list still counts as one page,
    /// which keeps the modulo in Turn from dividing by zero.
    /// </summary>
    private int Pages => Math.Max(1, (channels.Count + PerPage - 1) / PerPage);

    public override void Submit()
    {
        // Takes the first channel of the whole list, whichever page is shown.
        if (channels.Count > 0) Events?.OnChannelChosen(channels[0].Index);
    }

    public override void Back() => Events?.OnBack();

    protected override void Build()
    {
        AddLogo(CenterPanel(560, Txt.ChannelTitle, Portrait ? 60 : 0, AddChannels), 40, 230);
    }

    private void AddChannels(Ui.Column rows)
    {
        var last = Math.Min(channels.Count, (page + 1) * PerPage);
        // Stays null while the explained channel is on another page: its rates disappear on
        // turning away and come back with its page.
        ChannelRow? open = null;
        for (var i = page * PerPage; i < last; i++)
        {
            var channel = channels[i];
            if (channel.Index == explained) open = channel;
            var row = rows.Row(66, 12);
            var enter = Ui.ClassicButton(row, TextOf(channel), () => Events?.OnChannelChosen(channel.Index), 25);
            Ui.Box(enter.Rt, 0, 0, rows.InnerWidth - 74, 66);
            var explain = Ui.ClassicButton(row, "i", () => Explain(channel), 25, jade: channel.Index == explained);
            Ui.Box(explain.Rt, rows.InnerWidth - 66, 0, 66, 66);
        }
        if (open != null) AddRates(rows, open);
        if (Pages > 1) AddPages(rows.Row(54), rows.InnerWidth);
        rows.Space(6);
        rows.Add(Ui.SecondaryButton(Page, Txt.Back, Back, 26).Image, 58);
    }

    private void AddRates(Ui.Column rows, ChannelRow channel)
    {
        var label = rows.Add(Ui.Label(Page, RatesOf(channel), 19, Ui.Gold, wrap: true), 156, 8);
        label.LineSpacing = 0.9f;    // six lines
        // Until the texts are loaded, RatesOf yields only the loading notice, so the label is
        // filled a second time afterwards.
        if (!ItemDb.Ready) label.Start(LoadTexts());

        // Nothing else has needed the message texts before the first way into the world.
        IEnumerator LoadTexts()
        {
            yield return ItemDb.Ensure();
            label.Text = RatesOf(channel);
        }
    }

    private void AddPages(RectNode row, float width)
    {
        Ui.Box(Ui.SecondaryButton(row, "<", () => Turn(-1), 26).Rt, 0, 0, 120, 54);
        Ui.Box(Ui.Label(row, $"{page + 1} / {Pages}", 24, Ui.TextMain, TextAlign.MiddleCenter).Rt, 120, 0, width - 240, 54);
        Ui.Box(Ui.SecondaryButton(row, ">", () => Turn(1), 26).Rt, width - 120, 0, 120, 54);
    }

    private void Turn(int by)
    {
        // In C# the remainder of a negative number is negative, hence the added Pages: going back
        // from page 0 of 3 gives (0 - 1 + 3) % 3 = 2.
        page = (page + by + Pages) % Pages;
        Rebuild();
    }

    private void Explain(ChannelRow channel)
    {
        explained = explained == channel.Index ? -1 : channel.Index;
        Rebuild();
    }

    private static string TextOf(ChannelRow channel)
    {
        var text = GameLanguage.Fill(Txt.ChannelRow, channel.Index + 1, channel.Players);
        // The rate is named only when it is above zero and differs from the normal 1, such as "EXP
        // x1.5".
        if (channel.ExpRate > 0 && Math.Abs(channel.ExpRate - 1) > 0.01f)
            text += "   EXP x" + channel.ExpRate.ToString("0.#", CultureInfo.InvariantCulture);
        return channel.Pk ? text + Txt.ChannelPk : text;
    }

    private static string RatesOf(ChannelRow channel) => !ItemDb.Ready ? Txt.LoadingData : string.Join('\n',
        ItemDb.Msg(2609), ItemDb.Msg(2610, channel.ExpRate), ItemDb.Msg(2611, channel.AbilityExpRate),
        ItemDb.Msg(2612, channel.MoneyRate), ItemDb.Msg(2613, channel.RegenRate), ItemDb.Msg(2614, channel.DropRate));
}
