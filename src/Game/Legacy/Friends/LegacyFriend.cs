/*
 * Owns the friend list and the window that adds a friend, and connects both with the network
 * session. Tick drives them: outside the world it hides the windows, otherwise UpdateFrom empties
 * the session's event queue and redraws the list if the session's version has changed. Opening the
 * list is a round trip, since Toggle sends a request and the window appears when an Open event is
 * handled. The static members work on one shared instance, which Get creates on demand.
 */
using VQ.Game.Systems;
using VQ.Net;
using EventKind = VQ.Net.FriendSession.EventKind;

namespace VQ.Game.Legacy;

/// <summary>The friend list, the window that adds a friend, and the friend commands of the chat.</summary>
public sealed class LegacyFriend : LegacyKit
{
    private const int OwnNameMsg = 676;

    private static LegacyFriend? i;

    private readonly FriendListDialog list;
    private readonly NameDialog add;
    private int version = -1;

    public LegacyFriend() : base("Legacy friend", WindowOrder)
    {
        // The add window must exist first, because the list takes it in its constructor and raises
        // it on each build.
        add = new NameDialog(this, "MiniFriend", "FRI_", centred: false, AddOk);
        list = new FriendListDialog(this, add);
    }

    /// <summary>
    /// An instance that is no longer alive counts as none, so the state queries below then give
    /// false or 0.
    /// </summary>
    public static LegacyFriend? I => i is { Alive: true } ? i : null;

    public static bool Available => LegacyLayout.Packaged("Friend") && LegacyLayout.Packaged("MiniFriend");

    /// <summary>Opens a note to a name. The note windows set it.</summary>
    public static Action<string>? WriteNote { get; set; }

    public static bool MainOpen => I is { list.Open: true };

    public static bool AddOpen => I is { add.Open: true };

    /// <summary>How many friends the page on show has.</summary>
    public static int Rows => I?.list.Friends.Count ?? 0;

    public static LegacyFriend Get() => GetOrCreate(ref i);

    public static void Attach()
    {
        if (Available) Get();
    }

    /// <summary>The list opens when the session has it.</summary>
    public static void Toggle()
    {
        if (Game?.World?.Hero == null || !Available) return;
        if (Get().list.Open) Get().list.Hide();
        else Game.Friend.FriendListSyn(1);
    }

    public static void OpenAddWith(string? name)
    {
        if (Available) Get().add.Show(name ?? "");
    }

    /// <param name="body">A line of chat without its "/".</param>
    /// <returns>False when it is no friend command.</returns>
    public static bool ChatCheat(string body)
    {
        var words = body.Split([' ', '\t'], StringSplitOptions.RemoveEmptyEntries);
        var command = words.FirstOrDefault()?.ToUpperInvariant();
        // "addfriend Bob" becomes ADDFRIEND with "Bob" and is sent; without a second word an empty
        // name is sent. LISTFRIEND returns true without sending anything, and other words, or an
        // empty line, return false.
        if (command is not ("ADDFRIEND" or "DELFRIEND")) return command == "LISTFRIEND";
        Game?.Friend.CheatSyn(add: command == "ADDFRIEND", words.ElementAtOrDefault(1) ?? "");
        return true;
    }

    public static void TestOpenLayout()
    {
        if (Available) Get().list.Begin();
    }

    public static void TestOpenAdd()
    {
        if (Available) Get().add.Toggle();
    }

    public static void TestCloseAll() => I?.HideAll();

    protected override void Tick()
    {
        if (!InWorld()) HideAll();
        else if (Game?.Friend is { } session) UpdateFrom(session);
    }

    private void UpdateFrom(FriendSession session)
    {
        while (session.Events.TryDequeue(out var news)) Handle(session, news);
        // The version is compared once after all events, so several changes between two ticks cost
        // one redraw here.
        if (version != session.Version) list.Redraw();
        version = session.Version;
    }

    private void Handle(FriendSession session, FriendSession.Event news)
    {
        switch (news.Kind)
        {
            case EventKind.Chat: GameMessages.Line(ChatClass.ToWhole, GameText.Format(news.Msg, news.Args)); break;
            case EventKind.SysChat: GameMessages.Line(GameText.Format(news.Msg, news.Args), keep: true); break;
            case EventKind.Invite:
                // The request is filed under this kit, not under the inviter, and carries a check
                // that holds while the session still has a RequestPlayerId.
                GameMessages.Request(this, GameText.Format(news.Msg, news.Args), session.AnswerInvite, () => session.RequestPlayerId != 0);
                break;
            case EventKind.ShowPage:
                list.SetFriendList(news.Page);
                break;
            case EventKind.Open:
                list.Begin();
                break;
        }
    }

    private void AddOk(string name)
    {
        if (Game is not { } game) return;
        // Both checks use the upper-cased first word: for a hero "Bob", typing " bob " gives "BOB"
        // and is refused. What is sent is the typed name, trimmed but in its own case. The window
        // closes only after sending, so a refused name can be corrected.
        if (FirstWord(name) == "") GameMessages.Line(Txt.TypeNameFirst, keep: true);
        else if (FirstWord(name) == FirstWord(game.World?.HeroName ?? "")) GuildText.Chat(OwnNameMsg);
        else
        {
            game.Friend.AddFriendSyn(name.Trim());
            add.Hide();
        }
    }

    /// <summary>
    /// Text that is empty or only blanks has no words and gives "", which AddOk treats as nothing
    /// typed.
    /// </summary>
    private static string FirstWord(string text) =>
        text.Split([' ', '\t', '\r', '\n'], StringSplitOptions.RemoveEmptyEntries).FirstOrDefault("").ToUpperInvariant();
}
