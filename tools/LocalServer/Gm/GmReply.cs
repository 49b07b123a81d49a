namespace VQ.LocalServer;

/// <summary>Replies to a game master's requests that have no answer message. In English, like the console.</summary>
public static class GmReply
{
    public const string Unsupported = "[GM] This server has no such command";

    public static void Report(this Hero master, bool done) => master.Signal(done ? "[GM] Done" : "[GM] That can't be done");

    /// <summary>Finds a hero by name; an empty name is the game master. If none is in the world, says so and returns null.</summary>
    public static Hero? Named(this Hero master, string name)
    {
        if (name == "") return master;
        var entry = master.World.Roster.Find(name);
        if (entry?.Hero == null) master.Signal(entry == null ? "[GM] There is no such character" : "[GM] That character is offline");
        return entry?.Hero;
    }
}
