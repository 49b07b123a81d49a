namespace VQ.Net;

/// <summary>Something everybody should hear: a boss appeared, a player found a rare item.</summary>
public sealed class MSG_CHAT_WORD2 : MSGBASE
{
    public byte Flag; // what happened
    public string Msg = ""; // the chat line to withdraw
    public string Name1 = ""; // whom it is about
    public string Name2 = "";
    public ushort MapNum, MapNum2;
    public string ItemName = "";
    public string ItemName1 = "";
    public string MonsterName = "";
    public float x, y;
    public ushort ChannelNum, KillTime;
    public uint dwData; // an item's index, or on and off
    public ushort Stage, AttackerStage;
    public uint GuildIdx1, GuildIdx2;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U8(ref Flag);
        f.Str(ref Msg, 128);
        f.Str(ref Name1, 17);
        f.Str(ref Name2, 17);
        f.U16(ref MapNum);
        f.U16(ref MapNum2);
        f.Str(ref ItemName, 33);
        f.Str(ref ItemName1, 33);
        f.Str(ref MonsterName, 61);
        f.F32(ref x);
        f.F32(ref y);
        f.U16(ref ChannelNum);
        f.U16(ref KillTime);
        f.U32(ref dwData);
        f.U16(ref Stage);
        f.U16(ref AttackerStage);
        f.U32(ref GuildIdx1);
        f.U32(ref GuildIdx2);
    }
}
