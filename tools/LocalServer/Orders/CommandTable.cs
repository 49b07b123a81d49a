namespace VQ.LocalServer;

/// <summary>Things that a hero can ask for by name in a line of chat. Each desk registers its own.</summary>
public sealed class CommandTable
{
    private readonly Dictionary<string, Action<Hero, CommandArguments>> commands = new(StringComparer.OrdinalIgnoreCase);

    public void On(string name, Action<Hero, CommandArguments> carryOut) => commands.Add(name, carryOut);

    /// <param name="line">The name, then its words.</param>
    /// <returns>False when the name is unknown.</returns>
    public bool Run(Hero hero, string line)
    {
        var parts = line.Split(' ', 2);
        if (!commands.TryGetValue(parts[0], out var carryOut)) return false;
        try
        {
            carryOut(hero, new(parts.Length > 1 ? parts[1] : ""));
        }
        catch (InvalidArgumentsException)
        {
            hero.Signal($"this needs other words: {line}");
        }
        return true;
    }
}
