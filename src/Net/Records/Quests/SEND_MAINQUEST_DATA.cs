/*
 * Carries the hero's quests as a 16-bit count followed by packed rows. QMBASE lays out one row,
 * and its Size must agree with its Fields.
 */
namespace VQ.Net;

/// <summary>The hero's quests.</summary>
public sealed class SEND_MAINQUEST_DATA : MSGBASE
{
    private const int Max = 100;

    public QMBASE[] QuestList = [];

    public int N => Wire.Count(QuestList, Max);

    public ushort wCount => (ushort)N;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        // The inner calls run first, so the count is handled before any row. Three quests give a
        // count of 3 and 3 * 19 = 57 bytes of rows.
        f.Array(ref QuestList, f.Fit(f.CountU16(N, Max), QMBASE.Size), () => new QMBASE());
    }
}

/// <summary>One quest.</summary>
public sealed class QMBASE : WireRecord
{
    /// <summary>
    /// The sum of the widths below: 2 + 4 + 4 + 4 + 1 + 4. Change it together with Fields.
    /// </summary>
    public const int Size = 19;

    public ushort QuestIdx; // 0 marks an empty entry
    public uint state;
    public uint EndParam; // not 0 when completed
    public uint Time;
    public byte CheckType;
    public uint CheckTime;

    protected override void Fields(WireFields f)
    {
        f.U16(ref QuestIdx);
        f.U32(ref state);
        f.U32(ref EndParam);
        f.U32(ref Time);
        f.U8(ref CheckType);
        f.U32(ref CheckTime);
    }
}
