/*
 * Counts down to the return of a dead hero's choices: StartRev2 arms it, and ProcessRev2, called
 * from KeyBindings.Tick, reports and finishes it.
 */
namespace VQ.Game.Systems;

/// <summary>A dead hero who has lost the panel of choices gets it back after five seconds.</summary>
internal sealed class ReviveCountdown(GameSystems hub)
{
    private const int Seconds = 5, Choices = 2;
    private const int SecondsLeft = 2416, NotWhileHunting = 2583; // messages

    /// <summary>
    /// Below 0 it rests.
    /// </summary>
    private int count = -1;
    private double next;

    private bool Needed => hub.WorldView is { HeroDead: true } && hub.GameHud is not { ReviveShown: true };

    public void StartRev2()
    {
        if (hub.WorldView is { HeroDead: true } && hub.AutoHunt.Hunting) hub.Refuse(ItemDb.Msg(NotWhileHunting));
        if (!Needed || hub.AutoHunt.Hunting) return;
        count = Seconds;
        next = Clock.Unscaled;
    }

    public void ProcessRev2()
    {
        if (!Needed) count = -1;
        if (count < 0 || Clock.Unscaled < next) return;
        // Counts from the due time, not the clock: started at 100, lines come at 100 to 104, the
        // panel at 105.
        next++;
        if (count > 0) hub.SystemLine(ItemDb.Msg(SecondsLeft, count));
        else hub.Hud.SetRevive(Choices);
        count--;
    }
}
