namespace VQ.Net;

/// <summary>A code that the player typed at an NPC.</summary>
public sealed class NpcCodeSyn : MSGBASE
{
    public string Name = ""; // the code
    public uint DBIdx;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.Str(ref Name, 17);
        f.U32(ref DBIdx);
    }
}
