namespace VQ.Net;

/// <summary>Asks for a new name or title.</summary>
public sealed class NameRequest : MSGBASE
{
    public string Name = "";
    public uint Ticket; // the scroll's database index

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.Str(ref Name, 17);
        f.U32(ref Ticket);
    }
}

/// <summary>Asks for a new look; the same record tells the players around of it.</summary>
public sealed class AppearanceRequest : MSGBASE
{
    public const int Faces = 8, Hairs = 8;
    public const float MinScale = 0.9f, MaxScale = 1.1f;

    public uint Slot; // asking: where the scroll lies; telling: whose look it is
    public byte Gender, Face, Hair;
    public float Height, Width;

    public bool IsValid =>
        Gender < 2 && Face < Faces && Hair < Hairs && Height is >= MinScale and <= MaxScale && Width is >= MinScale and <= MaxScale;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref Slot);
        f.U8(ref Gender);
        f.U8(ref Face);
        f.U8(ref Hair);
        f.F32(ref Height);
        f.F32(ref Width);
    }
}

/// <summary>The first step of a curse removal: the server sets the gear aside, and answers with the same record.</summary>
public sealed class ReserveGear : MSGBASE
{
    public ITEMBASE Gear = new();

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.Record(Gear);
    }
}

/// <summary>The second step of a curse removal.</summary>
public sealed class CancelCurse : MSGBASE
{
    public uint GearIdx;
    public ushort GearPos, ScrollPos;

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32(ref GearIdx);
        f.U16(ref GearPos);
        f.U16(ref ScrollPos);
    }
}

/// <summary>Asks for these items to be shown in the skin slots.</summary>
public sealed class SkinSlots : MSGBASE
{
    public uint[] Items = new uint[ProtoConst.eSkinItem_Max];

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U32Array(ref Items, ProtoConst.eSkinItem_Max);
    }
}

/// <summary>What a player's skin slots hold from now on.</summary>
public sealed class SkinsChanged : MSGBASE
{
    public const int Length = 123;

    public ushort[] Items = new ushort[ProtoConst.eSkinItem_Max];

    protected override void Fields(WireFields f)
    {
        base.Fields(f);
        f.U16Array(ref Items, ProtoConst.eSkinItem_Max);
    }
}
