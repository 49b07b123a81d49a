/*
 * Draws the guild's main window: the roster, and next to it a page of facts or the page of
 * functions. Begin fills the member list and shows the window on the facts page; Turn, Sort and
 * Pick change state and redraw. Build reads functionPage to choose between DrawFacts and
 * GuildFunctions.Draw, then adds the roster. The selection itself lives in the session, where the
 * functions and their windows read it too.
 */
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>The roster, and beside it either what the guild is or what the hero may do in it.</summary>
internal sealed class GuildMainWindow : GuildWindow
{
    public const string Name = "Guild";

    private static readonly string[] values = ["GD_NAME", "GD_LEVEL", "GD_MASTER", "GD_MEMBERNUM", "GD_LOCATION", "GD_UNIONNAME"];
    /// <summary>
    /// A caption's id is that of its value with an S added: GD_NAME gives GD_NAMES.
    /// </summary>
    private static readonly string[] captions = [.. values.Select(id => id + "S")];
    private static readonly string[] infoStatics = [.. values, .. captions];
    private static readonly int[] columns = [2, -150, -190];
    private static readonly Color offline = Color.Bytes(172, 182, 199);

    private bool functionPage;

    public GuildMainWindow(LegacyKit kit) : base(kit, Name) => Functions = new(kit);

    public MemberList List { get; } = new();

    public GuildFunctions Functions { get; }

    public void Begin()
    {
        functionPage = false;
        // Filled before Show, so that the first drawing already has the members.
        List.Fill(LegacyKit.Game?.Guild.SortedMembers() ?? []);
        if (Show()) Kit.ToFront();
    }

    public void Turn(bool toFunctions)
    {
        functionPage = toFunctions;
        Redraw();
    }

    public void Close()
    {
        // Functions must hear of it, or a pending question would remain after its window is gone.
        Hide();
        Functions.OnMainClosed();
    }

    /// <summary>The hero has left the guild.</summary>
    public void CloseAll()
    {
        // Close withdraws the question, which Functions.CloseAll leaves alone. Emptying the list
        // last keeps members of the former guild from showing at a later drawing.
        Close();
        Functions.CloseAll();
        List.Fill([]);
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Framed(layout, Close);
        // Values and captions are both skipped on either page, because DrawFacts draws them itself
        // when its page is up.
        Statics(layout, win, skip: infoStatics);
        Tab(layout, win, "GD_MEMBERINFOPUSHUPBTN", !functionPage, () => Turn(false));
        Tab(layout, win, "GD_GUILFUNCPUSHUPBTN", functionPage, () => Turn(true));
        Btn(layout, win, "GD_RELATIONBTN", LegacyGuildWar.OpenRelation);
        Btn(layout, win, "GD_POSITION", () => Sort(List.SortByRank));
        Btn(layout, win, "GD_RANK", () => Sort(List.SortByLevel));
        if (functionPage) Functions.Draw(layout, win);
        else DrawFacts(layout, win);
        DrawRoster(layout, win);
        return win;
    }

    private static void DrawFacts(LegacyLayout layout, RectNode win)
    {
        // The document may switch these off, since the other page has none of them.
        foreach (var caption in layout.Children(0, "STATIC"))
        {
            // Statics that are not captions were dealt with in Build, and a caption without a text
            // is not drawn.
            if (!captions.Contains(layout.Get(caption, "ID")) || layout.Get(caption, "TEXT") == null) continue;
            layout.Basic(win, caption);
            layout.StaticText(win, caption);
        }
        ProperName(layout, win, "GD_NAME", Guild.Name);
        Value(layout, win, "GD_LEVEL", $"{Guild.Level}");
        ProperName(layout, win, "GD_MASTER", Guild.MasterName);
        Value(layout, win, "GD_MEMBERNUM", $"{Guild.MemberCount}");
        // Location 0 leaves the field blank instead of looking up a map name.
        Value(layout, win, "GD_LOCATION", Guild.Location == 0 ? "" : GameTables.MapName(Guild.Location));
        ProperName(layout, win, "GD_UNIONNAME", Client.Union.UnionName);
    }

    private void DrawRoster(LegacyLayout layout, RectNode win)
    {
        // rows and colors run parallel to members, so a clicked row number can index members
        // directly. Sorting or filtering one of them alone would select the wrong person.
        var members = List.Members(Guild);
        var rows = members.ConvertAll(member => $"{member.Name}\t{LegacyGuild.RankName(member.Rank)}\t{member.Level}");
        var colors = members.ConvertAll(member => member.Online ? Color.White : offline);
        // -1 when the selected member is not listed; then no row is highlighted. Otherwise the
        // highlight replaces the online or offline colour.
        var selected = members.FindIndex(member => member.Id == Guild.SelectedMember);
        if (selected >= 0) colors[selected] = Chosen;
        Kit.ListBox(layout, win, "GD_MEMBERLIST", rows, Redraw, colors, selected, row => Pick(members[row]),
            rowsEnd: RowsEnd(layout, "GD_MEMBERLIST"), columns: columns, names: true);
    }

    private void Pick(GuildMember member)
    {
        // The selection changes first, then the windows and the question for the former member are
        // closed, and the redraw moves the highlight.
        Guild.SelectedMember = member.Id;
        Functions.OnMemberPicked();
        Redraw();
    }

    private void Sort(Action<GuildSession> sort)
    {
        sort(Guild);
        Redraw();
    }
}
