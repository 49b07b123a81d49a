namespace VQ.LocalServer;

/// <summary>What a game master is told when his request has no answer of its own. In English, as the console is.</summary>
public static class GmReply
{
    public const string Unsupported = "[GM] This server has no such command";

    public static void Report(this Hero master, bool done) => master.Signal(done ? "[GM] Done" : "[GM] That can't be done");

    /// <summary>The hero of a name; an empty one is the master himself. Null, and he is told, when there is none in the world.</summary>
    public static Hero? Named(this Hero master, string name)
    {
        if (name == "") return master;
        var resident = master.World.Roster.Find(name);
        if (resident?.Hero == null) master.Signal(resident == null ? "[GM] There is no such character" : "[GM] That character is offline");
        return resident?.Hero;
    }
}
