/*
 * Compares counters of the current connection with the values remembered from the last tick, and
 * lets a difference drive a window: a login event starts or ends the play-time window, a note's
 * receipt goes to the note writer, and a changed close count cancels the SOS call. When the
 * connection changes, Begin has to set the remembered values before they are compared. The
 * player's own actions and the hero's death come in through static methods, which create the kit
 * if need be.
 */
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>Three small windows that follow counters of the sessions: the play-time event, the guild note and the guild's SOS.</summary>
public sealed class LegacyMisc4 : LegacyKit
{
    /// <summary>The item that writes a note to the whole guild.</summary>
    public const int NoteItem = 50510;

    private const int EventBegun = 2662;
    private const int Running = 0, Over = 1, RunningRed = 2; // states of a login event

    private static LegacyMisc4? i;

    private readonly EventTimeDialog playTime;
    private readonly GuildNoteWriter note;
    private readonly SosDialog sos;
    private GameClient? connection;
    private int eventsSeen, noteAcks, sosCloses;
    private bool eventAnnounced;

    public LegacyMisc4() : base("Legacy misc 4 windows", WindowOrder)
    {
        playTime = new EventTimeDialog(this);
        note = new GuildNoteWriter(this);
        sos = new SosDialog(this);
    }

    public static LegacyMisc4? I => i is { Alive: true } ? i : null;

    public static bool EventOpen => I is { playTime.Open: true };

    public static bool NoteOpen => I is { note.Open: true };

    public static bool SosOpen => I is { sos.Open: true };

    /// <summary>The window is open, or the player is asked whether to call the guild.</summary>
    public static bool SosAsks => I is { sos.Asks: true };

    public static LegacyMisc4 Get() => GetOrCreate(ref i);

    public static void Attach() => Get();

    public static void ShowNote(ITEMBASE? item) => Get().note.Write(item);

    public static void ToggleSos()
    {
        // Closes through Cancel and not Hide, because Cancel also tells the guild session that no
        // call will come.
        if (SosOpen) Get().sos.Cancel();
        else Get().sos.Show();
    }

    public static void OnHeroDied(uint attacker, bool byPlayer)
    {
        // Counts only a death by another player, and only if the hero has a guild to call.
        // SosDialog then chooses between a question and an immediate cancellation.
        if (byPlayer && Game is { World.Hero: not null, Guild.HeroGuild: not 0 } game && attacker != game.HeroId)
            Get().sos.Offer(game, attacker);
    }

    public static void TestNote() => Get().note.Show();

    public static void TestSos() => Get().sos.Show();

    public static void TestEvent()
    {
        if (Game?.LiveMisc is { LoginEventArrived: > 0 } live) Get().OnLoginEvent(live);
        else Get().playTime.Begin(new PlayTime(Left: 3725, Total: 7200, Item: 55640, Count: 5, "00:00 - 23:59", Red: false));
    }

    public static void TestCloseAll() => I?.HideAll();

    protected override void Tick()
    {
        if (!InWorld())
        {
            HideAll();
            return;
        }
        playTime.Tick();

        // The texts may be missing until the world is shown.
        if (GameSystems.I is not { Visible: true, Game: { } game }) return;
        if (game != connection) Begin(game);
        if (game.LiveMisc.LoginEventArrived != eventsSeen) OnLoginEvent(game.LiveMisc);
        if (game.Guild.NoteAcks != noteAcks) note.OnSent();
        if (game.Guild.SosCloses != sosCloses) sos.Cancel();
        // Taken over only after the comparisons above, which would otherwise never find a
        // difference.
        noteAcks = game.Guild.NoteAcks;
        sosCloses = game.Guild.SosCloses;
    }

    // A new connection has new counters.
    private void Begin(GameClient game)
    {
        connection = game;
        // Zero and not the present count, so that a login event that arrived before this tick is
        // still shown. The two counts below start at their present values, so that earlier
        // receipts and closings aren't acted on.
        eventsSeen = 0;
        noteAcks = game.Guild.NoteAcks;
        sosCloses = game.Guild.SosCloses;
    }

    private void OnLoginEvent(LiveMiscSession live)
    {
        // Noted before the switch, so that an event with an unknown state is passed over once and
        // not looked at again at every tick.
        eventsSeen = live.LoginEventArrived;
        switch (live.LoginEventParse)
        {
            case Running or RunningRed:
                // Said once in the life of this kit: each known state sets the flag, Over
                // included, and Begin doesn't clear it.
                if (!eventAnnounced) GameMessages.Line(ItemDb.Msg(EventBegun));
                playTime.Begin(new PlayTime(live.LoginEventTime, live.LoginEventTotal, (int)live.LoginEventItem, live.LoginEventQty,
                    live.LoginEventText, Red: live.LoginEventParse == RunningRed));
                break;
            case Over:
                playTime.Hide();
                break;
            default:
                // Leaves the flag as it is, so an unknown state doesn't use up the announcement of
                // a later event.
                return;
        }
        eventAnnounced = true;
    }
}
