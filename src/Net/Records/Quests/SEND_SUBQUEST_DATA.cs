/*
 * Carries the current quest steps in the same form as SEND_MAINQUEST_DATA, a 16-bit count and then
 * rows, but with the shorter QSUBASE as the row.
 */
namespace VQ.Net;

/// <summary>The steps of quests that the hero is at.</summary>
public sealed class SEND_SUBQUEST_DATA : MSGBASE
{
    private const int Max = 100;

    public QSUBASE[] QuestList = [];

    public int N => Wire.Count(QuestList, Max);

    public ushort wCount => (ushort)N;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.Array(ref QuestList, f.Fit(f.CountU16(N, Max), QSUBASE.Size), () => new QSUBASE());
    }
}

/// <summary>One step of a quest.</summary>
public sealed class QSUBASE : WireRecord
{
    /// <summary>
    /// Is 2 + 2 + 4 + 4, and Fit receives it as the row size, so a field added below must be added
    /// here too.
    /// </summary>
    public const int Size = 12;

    public ushort QuestIdx, SubQuestIdx;
    public uint state, time;

    protected override void Fields(WireFields f)
    {
        f.U16(ref QuestIdx);
        f.U16(ref SubQuestIdx);
        f.U32(ref state);
        f.U32(ref time);
    }
}
