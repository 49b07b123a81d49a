/*
 * Drains the event queues of the live-notice session and of the report-check session, and turns
 * each event into a window call, a chat line, a message box or a change in the world view. Events
 * are taken out only once the world is shown, so they stay queued until then. The windows share
 * this kit, and those that run by time are ticked before that gate. The fields map and away
 * remember what the last ticks saw: a new map closes the instance panel, and a return to the world
 * brings back a notice or a question that still runs.
 */
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>
/// The only reader of the server's live notices and of its report checks: it passes each one on to its own window, the chat,
/// a message box or the world.
/// </summary>
public sealed class LegacyLiveMisc : LegacyKit
{
    private const uint UsualAnswerTime = 120; // seconds

    private static LegacyLiveMisc? i;

    private readonly GmNoticeDialog notice;
    private readonly AnswerDialog answer;
    private readonly AutoNoteDialog reports;
    private readonly InstancePanel instance;
    private int map = -1;
    private bool away; // the hero has left the world, or changes maps

    public LegacyLiveMisc() : base("Legacy live misc", WindowOrder)
    {
        notice = new GmNoticeDialog(this);
        reports = new AutoNoteDialog(this);
        instance = new InstancePanel(this);
        answer = new AnswerDialog(this);
    }

    public static LegacyLiveMisc I => Get();

    public static bool Available => LegacyLayout.Packaged(GmNoticeDialog.Name);

    public static bool NotifyOpen => i is { Alive: true, notice.Open: true };

    public static bool AnswerOpen => i is { Alive: true, answer.Open: true };

    public static bool NoteOpen => i is { Alive: true, reports.Open: true };

    public static bool FubenOpen => i is { Alive: true, instance.Open: true };

    public static LegacyLiveMisc Get() => GetOrCreate(ref i);

    public static void Attach() => Get();

    public static void ToggleAutoNote()
    {
        if (NoteOpen) I.reports.Hide();
        else I.reports.Show();
    }

    public static void CheatOpenAutoNote()
    {
        I.reports.Show();
        I.answer.ShowFor(UsualAnswerTime);
    }

    public static void TestNotify(string title, string text) => I.notice.Tell(title, text);

    public static void TestAnswerLayout() => I.answer.Ask(UsualAnswerTime, null);

    public static void TestFubenLayout() => I.instance.Show();

    public static void TestCloseAll() => I.HideAll();

    protected override void Tick()
    {
        if (!InWorld())
        {
            HideAll();
            away = true;
            return;
        }
        notice.Tick();
        answer.Tick();
        instance.Tick();

        // The notices wait while a map loads: until then, the texts may be missing and the chat is hidden.
        if (GameSystems.I is not { Visible: true, Game: { State: GameState.InWorld, World.Hero: not null } game } hub) return;
        var live = game.LiveMisc;
        // Comes before the queue is read, so that a Fuben event that is waiting for the new map
        // opens the panel again in this same tick.
        if (map != game.World.MapNum) instance.Hide();
        map = game.World.MapNum;
        // ShowNotice clears NotifyChanged. If it stayed set, Tell would restart the fade at every
        // tick and the notice would never become opaque.
        if (live is { NotifyChanged: true, NotifyOn: true }) ShowNotice(live);
        while (live.Events.TryDequeue(out var e)) Handle(hub, live, e);
        while (game.AutoNote.Events.TryDequeue(out var e)) Handle(game.AutoNote, e);
        // Comes after the queues, so that BringBack finds a window that an event has just opened
        // and leaves it alone.
        if (away) BringBack(game);
        away = false;
    }

    // Only the server ends these two, and it doesn't open them again on the next map.
    private void BringBack(GameClient game)
    {
        if (game.LiveMisc.NotifyOn && !notice.Open) ShowNotice(game.LiveMisc);
        // Passes the seconds that remain and not the full ReplySeconds that OpenAnswer uses, so a
        // change of map gives no extra time: with 40 seconds left, the question comes back with
        // 40.
        if (game.AutoNote.SecondsLeft is > 0 and var left && !answer.Open) answer.Ask(left, game.AutoNote.Image);
    }

    private void Handle(GameSystems hub, LiveMiscSession live, LiveMiscSession.Event e)
    {
        switch (e.Kind)
        {
            // A negative Msg means that the event carries its own text. From 0 up, it is the
            // number of a message that Args fill in.
            case LiveMiscSession.Kind.Chat: GameMessages.Line(e.Class, e.Msg < 0 ? e.Text : GameText.Format(e.Msg, e.Args)); break;
            case LiveMiscSession.Kind.Box or LiveMiscSession.Kind.OtherLogin: GameMessages.News(ItemDb.Msg(e.Msg)); break;
            case LiveMiscSession.Kind.CloseNpc:
                hub.Talk.Close();
                hub.Game?.Npc.EndDeal();
                break;
            case LiveMiscSession.Kind.Effect: hub.WorldView?.PlayObjectEffect(e.Id, e.Text); break;
            case LiveMiscSession.Kind.Visible: hub.WorldView?.SetPlayerVisible(e.Id, e.On); break;
            case LiveMiscSession.Kind.NotifyOn: ShowNotice(live); break;
            case LiveMiscSession.Kind.NotifyOff: notice.Hide(); break;
            case LiveMiscSession.Kind.Fuben: instance.Show(); break;
        }
    }

    private void Handle(AutoNoteSession check, AutoNoteSession.Event e)
    {
        switch (e.Kind)
        {
            case AutoNoteSession.Kind.Chat: GameMessages.Line(GameText.Format(e.Msg, e.Args)); break;
            case AutoNoteSession.Kind.OpenAnswer: answer.Ask(check.ReplySeconds, check.Image); break;
            case AutoNoteSession.Kind.Retry: answer.Retry(); break;
            case AutoNoteSession.Kind.CloseAnswer: answer.Hide(); break;
            case AutoNoteSession.Kind.List: reports.Redraw(); break;
        }
    }

    private void ShowNotice(LiveMiscSession live)
    {
        // Cleared here and not in Tick, so that a notice shown by an event or by BringBack isn't
        // shown a second time for the same change.
        live.NotifyChanged = false;
        notice.Tell(live.NotifyTitle, live.NotifyContext);
    }
}
