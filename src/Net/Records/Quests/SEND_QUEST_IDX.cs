namespace VQ.Net;

/// <summary>A quest changed its state, or the hero talks to an NPC about one.</summary>
public sealed class SEND_QUEST_IDX : MSGBASE
{
    public ushort MainQuestIdx; // in a talk the NPC
    public ushort SubQuestIdx; // in a talk the quest
    public uint dwFlag; // in a talk the NPC's object id
    public uint dwData, dwTime;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U16(ref MainQuestIdx);
        f.U16(ref SubQuestIdx);
        f.U32(ref dwFlag);
        f.U32(ref dwData);
        f.U32(ref dwTime);
    }
}
