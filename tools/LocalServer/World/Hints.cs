namespace VQ.LocalServer;

/// <summary>
/// Shows hints to a player one at a time while the hero walks. A hero who stands may be in a talk, or the player may still see the
/// loading screen. What a player hasn't read when they leave waits for their next visit, unless the server
/// ends before that.
/// </summary>
public sealed class Hints
{
    private const long Pause = 8_000; // ms

    private readonly Dictionary<Character, Reading> readings = [];
    private readonly bool silent;

    public Hints(World world)
    {
        silent = world.TestRuns; // they count the lines of the chat
        world.Events.LoggedOut += character =>
        {
            if (readings.GetValueOrDefault(character) is { Lines.Count: 0 }) readings.Remove(character);
        };
        world.Events.Ticked += now =>
        {
            foreach (var hero in world.Heroes)
            {
                if (!readings.TryGetValue(hero.Character, out var reading) || now < reading.Until || hero.Walk.IsOver(now)) continue;
                while (reading.Lines.TryDequeue(out var hint))
                {
                    if (hint.Holds?.Invoke(hero) == false) continue;
                    reading.Until = now + Pause;
                    hero.Signal(hint.Line);
                    break;
                }
            }
        };
    }

    /// <param name="holds">
    /// Whether the line is still true. It is asked just before the line is shown, perhaps minutes later and on another map; a line
    /// that isn't true any more is dropped.
    /// </param>
    public void Tell(Hero hero, string line, Predicate<Hero>? holds = null)
    {
        if (silent) return;
        if (!readings.TryGetValue(hero.Character, out var reading)) readings[hero.Character] = reading = new();
        if (!reading.Lines.Any(waiting => waiting.Line == line)) reading.Lines.Enqueue((line, holds));
    }

    private sealed class Reading
    {
        public Queue<(string Line, Predicate<Hero>? Holds)> Lines { get; } = new();
        public long Until { get; set; }
    }
}
