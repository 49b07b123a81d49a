namespace VQ.Net;

/// <summary>The hero may enter an instance dungeon.</summary>
public sealed class MSG_INSDG_ENTRANCE : MSGBASE
{
    public INSDG_RANK_STATE RankState = new();
    public uint dwData; // the dungeon's map

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.Record(RankState);
        f.U32(ref dwData);
    }
}

/// <summary>Enters the dungeon.</summary>
public sealed class MSG_INSDG_ENTER : MSGBASE
{
    public INSDG_RANK_STATE RankState = new(); // as the entrance answer had it
    public uint dwData1; // the map the hero is on
    public uint dwData2; // the dungeon's map
    public uint dwData3, dwData4;
    public uint dwMapMovePoint; // between the two maps

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.Record(RankState);
        f.U32(ref dwData1);
        f.U32(ref dwData2);
        f.U32(ref dwData3);
        f.U32(ref dwData4);
        f.U32(ref dwMapMovePoint);
    }
}

/// <summary>A time and a number of kills, for the ranking.</summary>
public sealed class INSDG_RANK_STATE : WireRecord
{
    public uint dwRankTime, dwMonsterKillNum;

    protected override void Fields(WireFields f)
    {
        f.U32(ref dwRankTime);
        f.U32(ref dwMonsterKillNum);
    }
}

/// <summary>How far the dungeon is done.</summary>
public sealed class MSG_INSDUNGEON_INFO : MSGBASE
{
    public uint dwChannel, dwPartyIDX, dwMunpaIDX, dwProgressTime, dwRequitalTime, dwCurMissionIDX, dwMissionCount;
    public int bMissionSuccess;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref dwChannel);
        f.U32(ref dwPartyIDX);
        f.U32(ref dwMunpaIDX);
        f.U32(ref dwProgressTime);
        f.U32(ref dwRequitalTime);
        f.U32(ref dwCurMissionIDX);
        f.U32(ref dwMissionCount);
        f.I32(ref bMissionSuccess);
    }
}
