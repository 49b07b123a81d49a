namespace VQ.Net;

/// <summary>What the server tells of a guild, at the head of its information and in the lists of field wars.</summary>
public sealed class GuildSummary : WireRecord
{
    public const int Size = 206;

    public uint Idx, MasterIdx, UnionIdx;
    public string MasterName = "", Name = "", Notice = "";
    public ushort MapNum; // its home
    public byte Level;
    public uint Money; // in a field war: the stake

    protected override void Fields(WireFields f)
    {
        ushort unused = 0;
        f.U32(ref Idx);
        f.U32(ref MasterIdx);
        f.Str(ref MasterName, GuildWire.Name);
        f.Str(ref Name, GuildWire.Name);
        f.Str(ref Notice, GuildWire.Notice);
        f.U32(ref UnionIdx);
        f.U16(ref MapNum);
        f.U8(ref Level);
        f.U32(ref Money);
        f.U16(ref unused);
    }
}

public sealed class GuildMemberInfo : WireRecord
{
    public const int Size = 28;

    public uint Id;
    public string Name = "";
    public ushort Level;
    public byte Rank;
    public int Online;

    protected override void Fields(WireFields f)
    {
        f.U32(ref Id);
        f.Str(ref Name, GuildWire.Name);
        f.U16(ref Level);
        f.U8(ref Rank);
        f.I32(ref Online);
    }
}

/// <summary>The hero's guild with its points, its plus times and its roster.</summary>
public sealed class GuildTotalInfo : MSGBASE
{
    public const int LeastLength = 371, PlusTimeKinds = 4;
    private const int MostMembers = 200;

    public GuildSummary Guild = new();
    public readonly int[] PlusTimeIdx = new int[PlusTimeKinds];
    public readonly uint[] PlusTimeEnd = new uint[PlusTimeKinds];
    public int Point, HuntedTotal;
    public GuildMemberInfo[] Members = [];

    protected override void Fields(WireFields f)
    {
        uint unused = 0;
        base.Fields(f);
        f.Record(Guild);
        f.I32(ref Point);
        f.U32(ref unused);
        f.I32(ref HuntedTotal);
        f.U32(ref unused);
        f.U32(ref unused);
        for (var kind = 0; kind < PlusTimeKinds; kind++)
        {
            f.I32(ref PlusTimeIdx[kind]);
            f.U32(ref PlusTimeEnd[kind]);
        }
        var count = Members.Length;
        f.I32(ref count);
        f.Array(ref Members, f.Fit(Math.Clamp(count, 0, MostMembers), GuildMemberInfo.Size), () => new());
    }
}

/// <summary>A guild that looks for trainees.</summary>
public sealed class TraineeGuild : WireRecord
{
    public const int Size = 90;

    public int GuildIdx, Count, Mark;
    public string GuildName = "", Intro = "";

    protected override void Fields(WireFields f)
    {
        f.I32(ref GuildIdx);
        f.I32(ref Count);
        f.I32(ref Mark);
        f.Str(ref GuildName, GuildWire.Name);
        f.Str(ref Intro, GuildWire.Intro);
    }
}

/// <summary>A player who has applied to the hero's guild.</summary>
public sealed class Applicant : WireRecord
{
    public const int Size = 21;

    public uint Index;
    public string Name = "";

    protected override void Fields(WireFields f)
    {
        f.U32(ref Index);
        f.Str(ref Name, GuildWire.Name);
    }
}

/// <summary>One of a union's guilds.</summary>
public sealed class UnionGuild : WireRecord
{
    public const int Size = 21;

    public uint Idx; // 0 for an empty slot
    public string Name = "";

    protected override void Fields(WireFields f)
    {
        f.U32(ref Idx);
        f.Str(ref Name, GuildWire.Name);
    }
}

/// <summary>A union and its guilds, that of its master first.</summary>
public sealed class UnionInfo : MSGBASE
{
    public const int MaxGuilds = 7;

    public uint Union, Mark;
    public string Name = "";
    public UnionGuild[] Guilds = [];

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref Union);
        f.Str(ref Name, GuildWire.Name);
        f.U32(ref Mark);
        var count = Guilds.Length;
        f.I32(ref count);
        f.Array(ref Guilds, f.Fit(Math.Clamp(count, 0, MaxGuilds), UnionGuild.Size), () => new());
    }
}

/// <summary>The other side of one or more field wars.</summary>
public sealed class FieldWarGuilds : MSGBASE
{
    private const uint MostGuilds = 100;

    public uint Count; // as announced
    public GuildSummary[] Guilds = [];

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref Count);
        f.Array(ref Guilds, f.Fit((int)Math.Min(Count, MostGuilds), GuildSummary.Size), () => new());
    }
}

/// <summary>One tab of the guild warehouse.</summary>
public sealed class GuildWarehouseTab : MSGBASE
{
    public const int Length = 2700, Cells = 30;

    public ITEMBASE[] Items = [];
    public uint Balance;
    public byte Tab;

    protected override void Fields(WireFields f)
    {
        byte[] unused = [];
        base.Fields(f);
        f.Array(ref Items, Cells, () => new());
        f.U32(ref Balance);
        f.Bytes(ref unused, 6);
        f.U8(ref Tab);
    }
}
