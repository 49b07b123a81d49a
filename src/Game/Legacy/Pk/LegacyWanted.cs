/*
 * Connects the wanted session to two windows, the bailiff's list and the bounty offer. Tick
 * empties the session's event queue into Handle, which writes chat lines, passes new pages to the
 * list or starts an offer. It then redraws the list if the version has changed and lets the bounty
 * window open once its delay is over. Leaving the world closes both.
 */
using VQ.Game.Systems;
using VQ.Net;
using EventKind = VQ.Net.WantedSession.EventKind;

namespace VQ.Game.Legacy;

/// <summary>The bailiff's list of wanted players, and the window for putting a bounty on the hero's killer.</summary>
public sealed class LegacyWanted : LegacyKit
{
    private static LegacyWanted? i;

    private readonly WantedListDialog list;
    private readonly BountyDialog bounty;
    private int version = -1;

    public LegacyWanted() : base("Legacy wanted", WindowOrder)
    {
        list = new WantedListDialog(this);
        bounty = new BountyDialog(this);
    }

    public static LegacyWanted? I => i is { Alive: true } ? i : null;

    public static bool Available => LegacyLayout.Packaged("WantNpc") && LegacyLayout.Packaged("WantRegist");

    public static bool NpcOpen => I is { list.Open: true };

    /// <summary>Also while the window waits to be shown.</summary>
    public static bool RegistOpen => I is { bounty.Offered: true };

    public static LegacyWanted Get() => GetOrCreate(ref i);

    public static void Attach()
    {
        if (Available) Get();
    }

    /// <summary>The list opens when the session has it.</summary>
    /// <param name="data">Number of the link in the bailiff's talk.</param>
    public static bool NpcEntry(int data)
    {
        // Only link 0 is answered here. False tells the caller that nothing was done.
        if (data != 0 || !Available) return false;
        Get();
        // Only asks for page 1. The window opens later, when an NpcList event with Open set
        // reaches OnNewPage.
        Game?.Wanted.SortWantedListSyn(1);
        return true;
    }

    public static void TestOpenNpc(int mode)
    {
        if (!Available || Game is not { } game) return;
        game.Wanted.ShowWantMode((WantedSession.Mode)mode);
        Get().list.Show();
    }

    public static void TestOpenRegist()
    {
        if (Available) Get().bounty.Offer(atOnce: true);
    }

    public static void TestCloseAll() => I?.CloseAll();

    protected override void Tick()
    {
        if (!InWorld()) CloseAll();
        else if (Game?.Wanted is { } session) UpdateFrom(session);
    }

    private void CloseAll()
    {
        list.Hide();
        // Hide alone would leave a delayed offer pending, and it would still open later.
        bounty.Withdraw();
    }

    private void UpdateFrom(WantedSession session)
    {
        while (session.Events.TryDequeue(out var news)) Handle(news);
        // Events go first, so that a new page has already cleared the selected row when the list
        // is redrawn.
        if (version != session.Version) list.Redraw();
        version = session.Version;
        bounty.ShowIfDue();
    }

    private void Handle(WantedSession.Event news)
    {
        switch (news.Kind)
        {
            case EventKind.Chat: GameMessages.Line(GameText.Format(news.Msg, news.Args), keep: true); break;
            case EventKind.MoneyChat: GameMessages.Line(ChatClass.GetMoney, GameText.Format(news.Msg, news.Args)); break;
            case EventKind.NpcList: list.OnNewPage(news.Open); break;
            case EventKind.Regist: bounty.Offer(atOnce: false); break;
        }
    }
}
