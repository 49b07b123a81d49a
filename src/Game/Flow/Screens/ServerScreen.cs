/*
 * Lists servers as buttons, with the preselected one highlighted, and reports the choice to Events
 * as an index into the list. A null list is treated as an empty one, which shows a message
 * instead.
 */
namespace VQ.Game.Flow;

internal sealed class ServerScreen(FrontUiUxel front, IReadOnlyList<ServerEntry>? servers, int selected) : FrontScreen(front, "servers")
{
    private const int Shown = 8;
    private readonly IReadOnlyList<ServerEntry> servers = servers ?? [];

    public override void Submit()
    {
        // Clamped because the preselected index may lie outside the list: with three servers, 5
        // becomes 2 and -1 becomes 0.
        if (servers.Count > 0) Events?.OnServerChosen(Math.Clamp(selected, 0, servers.Count - 1));
    }

    public override void Back() => Events?.OnBack();

    protected override void Build()
    {
        AddLogo(CenterPanel(560, Txt.ServerTitle, Portrait ? 60 : 0, AddServers), 40, 230);
    }

    private void AddServers(Ui.Column rows)
    {
        if (servers.Count == 0) rows.Add(Ui.Label(Page, Txt.ServerNone, 24, Ui.Bad, TextAlign.MiddleCenter, wrap: true), 70);
        for (var i = 0; i < Math.Min(servers.Count, Shown); i++)
        {
            // The click handler needs its own copy, since the loop variable has moved on by the
            // time of a click.
            var index = i;
            rows.Add(Ui.ClassicButton(Page, servers[i].Name, () => Events?.OnServerChosen(index), 26, jade: i == selected).Image, 72, 12);
        }
        rows.Space(6);
        rows.Add(Ui.SecondaryButton(Page, Txt.Back, Back, 26).Image, 58);
    }
}
