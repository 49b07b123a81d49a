/*
 * Lets the player pick one guild from a list and then confirm a step against it: offering peace,
 * surrendering, or removing an ally. Begin fixes the mode and fills the rows, and Build draws
 * texts, list and buttons from Mode, rows and Selected. A click on a row goes through Pick, which
 * stores the index and redraws. The confirm button leads to Remove or EndWar, which look the index
 * up again in the session and put a question before the request is sent.
 */
using VQ.Net;
using static VQ.Game.Legacy.LegacyGuildWar;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Chooses a guild: an enemy to offer peace or to surrender to, or an ally to remove from the union.</summary>
internal sealed class GuildChoiceWindow : GuildWindow
{
    public const string Name = "GFWarInfo";

    private const int AskPeace = 831, AskSurrender = 825, AskRemoval = 1116, NoEnemies = 851, NoAllies = 852;

    /// <summary>
    /// Statics skips these, because Build fills the title and the message by mode.
    /// </summary>
    private static readonly string[] notFixed = ["GFW_INFO_TITLE", "GFW_INFO_MSG", "GFW_INFO_STATIC_0", "GFW_INFO_STATIC_1",
        "GFW_INFO_STATIC_2"];

    // By mode.
    private static readonly (int Title, int Message, int Explanation, string Button)[] looks =
    [
        (836, 829, 830, "GFW_INFO_SUGGEST_OKBTN"),
        (837, 822, 824, "GFW_INFO_SURREND_OKBTN"),
        (1117, 1118, 1119, "GFW_GDU_REMOVE_OKBTN"),
    ];

    /// <summary>
    /// Build reads question.Open to decide what to disable, so the window is redrawn through this
    /// callback.
    /// </summary>
    private readonly OpenQuestion question;
    private List<string> rows = [];

    public GuildChoiceWindow(LegacyKit kit) : base(kit, Name) => question = new(Redraw);

    public InfoMode Mode { get; private set; } = InfoMode.Union;

    /// <summary>Outlasts closing, and a change of mode.</summary>
    public int Selected { get; private set; } = -1;

    public int RowCount => rows.Count;

    public void Begin(InfoMode mode)
    {
        // A question asked under the former mode would otherwise stay answerable beside the new
        // list.
        question.Withdraw();
        Mode = mode;
        rows = mode == InfoMode.Union ? LegacyKit.Game?.Union.OtherGuildNames() ?? [] : EnemyRows();
        Show();
    }

    public void EnemiesChanged()
    {
        // Allies keep the rows of the opening, which is why Remove compares names before it asks.
        if (Mode != InfoMode.Union) rows = EnemyRows();
        Redraw();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        // Mode is the index into looks, so the enum and the table must keep the same order:
        // Surrend is 1 and gives title 837 with GFW_INFO_SURREND_OKBTN.
        var look = looks[(int)Mode];
        var win = Framed(layout, Hide);
        Statics(layout, win, skip: notFixed);
        foreach (var group in layout.Children(0, "GROUP")) layout.Basic(win, group);
        Value(layout, win, "GFW_INFO_TITLE", ItemDb.Msg(look.Title));
        Value(layout, win, "GFW_INFO_MSG", ItemDb.Msg(look.Message));
        Area(layout, win, "GFW_INFO_TEXT", ItemDb.Msg(look.Explanation));
        var none = ItemDb.Msg(Mode == InfoMode.Union ? NoAllies : NoEnemies);
        Names(layout, win, "GFW_INFO_LIST", rows, none, selected: Selected, pick: Pick);
        Btn(layout, win, look.Button, Mode == InfoMode.Union ? Remove : EndWar);
        Btn(layout, win, "GFW_INFO_CANCELBTN", Hide);
        Disabled(win, question.Open && Mode != InfoMode.Union);
        return win;
    }

    private static List<string> EnemyRows() => [.. LegacyKit.Game?.FieldWar.Enemies.Select(Row) ?? []];

    private static string Row(GuildSummary enemy) => enemy.Money == 0 ? enemy.Name : $"{enemy.Name}    ({GameText.Num(enemy.Money)})";

    private void Pick(int row)
    {
        Selected = row;
        Redraw();
    }

    private void Remove()
    {
        // The rows are those of the opening; the union may have changed since.
        var name = Client.Union.NameFromListIdx(Selected);
        // If index 0 now yields B while rows[0] still reads A, the player is told to choose again
        // instead of being asked about a guild they did not click.
        if (name == null || name != rows.ElementAtOrDefault(Selected)) GuildText.Chat(GuildText.ChooseGuild);
        else question.Ask(GuildText.Format(AskRemoval, name), () => Client.Union.RemoveSyn());
    }

    private void EndWar()
    {
        var war = Client.FieldWar;
        // The pattern also covers an index with no enemy behind it, such as the initial -1 if the
        // lookup gives null.
        if (war.FromListIdx(Selected) is not { } enemy) GuildText.Chat(GuildText.ChooseGuild);
        else if (Mode == InfoMode.Suggest) question.Ask(GuildText.Format(AskPeace, enemy.Name), () => war.SuggestSyn());
        else question.Ask(GuildText.Format(AskSurrender, enemy.Name), () => war.SurrendSyn());
    }
}
