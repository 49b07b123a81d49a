namespace VQ.LocalServer;

/// <summary>What a player has said openly of late. Only that can he take back, and only from those who heard it.</summary>
public sealed class OpenWords
{
    private const int Most = 50;

    private readonly List<(string Text, uint[] Listeners)> lines = [];

    public static OpenWords Of(Hero hero) => hero.Player.States.Of<OpenWords>();

    public void Add(string text, IEnumerable<Hero> listeners)
    {
        lines.Add((text, [.. listeners.Select(hero => hero.Id)]));
        if (lines.Count > Most) lines.RemoveAt(0);
    }

    /// <returns>Who has heard the newest of these lines: nobody when he hasn't said it.</returns>
    public uint[] TakeBack(string text)
    {
        int at = lines.FindLastIndex(line => line.Text == text);
        if (at < 0) return [];
        var listeners = lines[at].Listeners;
        lines.RemoveAt(at);
        return listeners;
    }
}
