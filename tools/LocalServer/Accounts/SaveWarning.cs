namespace VQ.LocalServer;

/// <summary>Tells every player while the accounts can't be saved, and once when they are saved again.</summary>
internal sealed class SaveWarning(World world)
{
    private const long Interval = 3 * 60_000; // ms between two warnings
    private const string Fails = "เซิร์ฟเวอร์บันทึกเกมไม่ได้ ดิสก์อาจเต็ม สิ่งที่ทำจากนี้อาจหายไป";
    private const string Works = "เซิร์ฟเวอร์บันทึกเกมได้แล้ว ทุกอย่างถูกเก็บไว้ครบ";

    private long? nextWarning; // null while saving works

    public void OnSaved(bool whole)
    {
        if (whole && nextWarning != null)
        {
            nextWarning = null;
            world.Announce(Works);
        }
        else if (!whole && world.Now >= (nextWarning ?? 0))
        {
            nextWarning = world.Now + Interval;
            world.Announce(Fails);
        }
    }
}
