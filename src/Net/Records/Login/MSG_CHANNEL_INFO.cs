/*
 * Tells the state of a map's channels as parallel arrays: index i in each of them speaks of the
 * same channel. The arrays travel at full length, MAX_CHANNEL_NUM, however few channels exist, and
 * Count comes at the very end to say how many leading entries matter.
 */
namespace VQ.Net;

/// <summary>The channels of a map. Each array has a value for every channel; the first <see cref="Count"/> exist.</summary>
public sealed class MSG_CHANNEL_INFO : MSGBASE
{
    public ushort[] PlayerNum = new ushort[ProtoConst.MAX_CHANNEL_NUM];
    public float[] RegenRate = new float[ProtoConst.MAX_CHANNEL_NUM];
    public float[] DropRate = new float[ProtoConst.MAX_CHANNEL_NUM];
    public float[] ExpRate = new float[ProtoConst.MAX_CHANNEL_NUM];
    public float[] AbilityExpRate = new float[ProtoConst.MAX_CHANNEL_NUM];
    public float[] MoneyRate = new float[ProtoConst.MAX_CHANNEL_NUM];
    public bool[] bBattleChannel = new bool[ProtoConst.MAX_CHANNEL_NUM];
    public bool[] bPKAllowChannel = new bool[ProtoConst.MAX_CHANNEL_NUM];
    public ushort wMoveMapNum; // the map the channels belong to
    public uint dwChangeMapState, dwUniqueIDinAgent;
    public byte Count; // channels in use

    protected override void Fields(WireFields f)
    {
        // The header fields of MSGBASE come first on the wire, so this call has to stay ahead of
        // the rest.
        base.Fields(f);
        f.U16Array(ref PlayerNum, ProtoConst.MAX_CHANNEL_NUM);
        f.F32Array(ref RegenRate, ProtoConst.MAX_CHANNEL_NUM);
        f.F32Array(ref DropRate, ProtoConst.MAX_CHANNEL_NUM);
        f.F32Array(ref ExpRate, ProtoConst.MAX_CHANNEL_NUM);
        f.F32Array(ref AbilityExpRate, ProtoConst.MAX_CHANNEL_NUM);
        f.F32Array(ref MoneyRate, ProtoConst.MAX_CHANNEL_NUM);
        f.BoolArray(ref bBattleChannel, ProtoConst.MAX_CHANNEL_NUM);
        f.BoolArray(ref bPKAllowChannel, ProtoConst.MAX_CHANNEL_NUM);
        f.U16(ref wMoveMapNum);
        f.U32(ref dwChangeMapState);
        f.U32(ref dwUniqueIDinAgent);
        // Known only after the arrays have been read, so it can't shorten them; with a Count of 2,
        // entries 0 and 1 are in use.
        f.U8(ref Count);
    }
}
