namespace VQ.LocalServer;

/// <summary>
/// The lines that a player said in public recently. Only these can be recalled, and only from the players who received them.
/// </summary>
public sealed class RecentMessages
{
    private const int Most = 50;

    private readonly List<(string Text, uint[] Listeners)> lines = [];

    public static RecentMessages Of(Hero hero) => hero.Player.States.Of<RecentMessages>();

    public void Add(string text, IEnumerable<Hero> listeners)
    {
        lines.Add((text, [.. listeners.Select(hero => hero.Id)]));
        if (lines.Count > Most) lines.RemoveAt(0);
    }

    /// <returns>Ids of the players who received the newest line with this text; empty if there is none.</returns>
    public uint[] TakeBack(string text)
    {
        var at = lines.FindLastIndex(line => line.Text == text);
        if (at < 0) return [];
        var listeners = lines[at].Listeners;
        lines.RemoveAt(at);
        return listeners;
    }
}
