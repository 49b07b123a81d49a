using VQ.Game.Flow;

namespace VQ.Game.Systems;

/// <summary>Settings of one hero. The server is part of their names, since another one may give its hero the same number.</summary>
internal static class HeroSettings
{
    public static string Key(string name, uint hero) => $"{name}{hero}@{GameFlow.I?.Server?.Address}";

    /// <summary>
    /// Reads a setting. One that an earlier version has stored without the server goes to the first server that asks for it, but not to
    /// the world of another player of this machine.
    /// </summary>
    public static string Read(string name, uint hero)
    {
        var withoutServer = name + hero;
        var key = Key(name, hero);
        if (Settings.Text(withoutServer) is { Length: > 0 } old && GameFlow.I?.Server?.IsOfAnotherPlayer != true)
        {
            if (!Settings.Has(key)) Settings.Set(key, old);
            Settings.Delete(withoutServer);
        }
        return Settings.Text(key);
    }
}
