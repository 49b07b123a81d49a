namespace VQ.LocalServer;

/// <summary>What a game master is told when his request has no answer of its own.</summary>
public static class GmReply
{
    public const string Unsupported = "[GM] เซิร์ฟเวอร์นี้ไม่มีคำสั่งนี้";

    public static void Report(this Hero master, bool done) => master.Signal(done ? "[GM] ดำเนินการแล้ว" : "[GM] ดำเนินการไม่สำเร็จ");

    /// <summary>The hero of a name; an empty one is the master himself. Null, and he is told, when there is none in the world.</summary>
    public static Hero? Named(this Hero master, string name)
    {
        if (name == "") return master;
        var resident = master.World.Roster.Find(name);
        if (resident?.Hero == null) master.Signal(resident == null ? "[GM] ไม่พบตัวละครนี้" : "[GM] ตัวละครนี้ไม่ได้เข้าเกม");
        return resident?.Hero;
    }
}
