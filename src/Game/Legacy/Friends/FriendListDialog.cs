/*
 * Draws one page of the session's friends and acts on those the player has ticked. Friends are
 * read from the session whenever they are needed, while the dialog keeps the page number and the
 * ticked ids. Ticking, deleting and changing the page update that state first and then call
 * Redraw, so Build always draws from current values. Without a session the page is simply empty.
 */
using VQ.Game.Systems;
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>One page of friends, each with a check mark.</summary>
internal sealed class FriendListDialog(LegacyKit kit, NameDialog add) : LegacyWindow(kit)
{
    private static readonly Color onlineColor = Color.Bytes(157, 215, 206), offlineColor = Color.Bytes(180, 180, 180);

    private readonly HashSet<uint> check = []; // ids, as the rows move up when a friend is gone
    private int shownPage = 1;

    public List<FriendSession.Friend> Friends => Session?.Page(shownPage, out _) ?? [];

    protected override string Document => "Friend";

    private static FriendSession? Session => LegacyKit.Game?.Friend;

    /// <summary>
    /// Ids are matched against the page on show, so a ticked friend who is no longer on it is left
    /// out. The result follows the order of the page, not of the ticking.
    /// </summary>
    private FriendSession.Friend[] Checked => [.. Friends.Where(friend => check.Contains(friend.Id))];

    public void Begin()
    {
        Session?.DialogActive = true;
        Show();
        Kit.ToFront();
    }

    /// <summary>
    /// Page is called here for its page count alone. With 2 pages left, a request for page 3
    /// becomes 2; if 3 was on show, the marks are cleared too. A redraw of the same page keeps
    /// them.
    /// </summary>
    public void SetFriendList(int page)
    {
        var pages = 1;
        Session?.Page(1, out pages);
        page = Math.Clamp(page, 1, Math.Min(pages, FriendSession.MaxPage)); // the last friend of a page may be gone
        if (page != shownPage) check.Clear();
        shownPage = page;
        Session?.SelectedPage = page; // it is shown again when a friend comes or goes
        Redraw();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Kit.Frame(layout, "Friend", Hide);
        Statics(layout, win);
        var pages = 1;
        DrawRows(layout, win, Session?.Page(shownPage, out pages) ?? []);
        foreach (var page in Enumerable.Range(1, Math.Min(pages, FriendSession.MaxPage)))
            Btn(layout, win, $"FRI_PAGE{page}BTN", () => SetFriendList(page));
        // The button is made without a click first, because the guard needs the button's own Rt.
        if (Btn(layout, win, "FRI_ADDFRIENDBTN", null) is { } another) another.Click = ClickGuard.After(another.Rt, add.Toggle);
        if (Btn(layout, win, "FRI_DELFRIENDBTN", null) is { } delete) delete.Click = ClickGuard.After(delete.Rt, DeleteChecked);
        Btn(layout, win, "FRI_SENDNOTEBTN", () => WithFirstChecked(WriteTo));
        Btn(layout, win, "FRI_SENDWHISPERBTN", () => WithFirstChecked(WhisperTo));
        // This window is built again at each redraw, so an open add window is raised above it
        // here.
        add.Frame?.ToFront();
        return win;
    }

    protected override void OnHidden()
    {
        Session?.DialogActive = false;
        check.Clear();
    }

    private void DrawRows(LegacyLayout layout, RectNode win, List<FriendSession.Friend> friends)
    {
        var rows = new RowList(layout, win, "FRI_FRIENDLISTLCTL", headed: false);
        foreach (var row in Enumerable.Range(0, FriendSession.PerPage))
        {
            // Past the last friend this gives null, and the row gets neither click, name nor check
            // box. Rows count from 0 but the box ids from 1: row 0 uses "FRI_FRIENDLISTCHK1".
            var friend = friends.ElementAtOrDefault(row);
            rows.Row(row, friend == null ? null : () => WriteTo(friend.Name));
            if (friend == null) continue;
            rows.Cell(row, friend.Name, friend.LoggedIn ? onlineColor : offlineColor);
            CheckBox(layout, win, layout.Control($"FRI_FRIENDLISTCHK{row + 1}"), check.Contains(friend.Id), () => Flip(friend.Id));
        }
        if (Session is not { List.Count: > 0 }) rows.SayEmpty("ยังไม่มีเพื่อน");
    }

    private void Flip(uint friend)
    {
        // Remove returns false when the id was not ticked, and only then is it added.
        if (!check.Remove(friend)) check.Add(friend);
        Redraw();
    }

    private void DeleteChecked()
    {
        // The array is taken once, before any request is sent, so its length stays fixed for the
        // "last" flag. Three friends send false, false, true; none ticked gives the message and
        // skips the loop.
        var friends = Checked;
        if (friends.Length == 0) GameMessages.Line(Txt.ChooseRowFirst, keep: true);
        for (var i = 0; i < friends.Length; i++) Session?.DelFriendSynById(friends[i].Id, last: i == friends.Length - 1);
        check.Clear();
        Redraw();
    }

    private void WithFirstChecked(Action<string> act)
    {
        // Only the first ticked friend counts. If that one has no name, the message appears even
        // when others are ticked.
        if (Checked is [{ Name.Length: > 0 } friend, ..]) act(friend.Name);
        else GameMessages.Line(Txt.ChooseRowFirst, keep: true);
    }

    private static void WriteTo(string name) => LegacyFriend.WriteNote?.Invoke(name);

    private static void WhisperTo(string name) => GameSystems.I?.ChatUi.SetInput($"/{name} ", open: true);
}
