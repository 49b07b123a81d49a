namespace VQ.Net;

/// <summary>A date and time of the server.</summary>
public sealed class SYSTEMTIME : WireRecord
{
    public ushort wYear, wMonth, wDayOfWeek, wDay, wHour, wMinute, wSecond, wMilliseconds;

    protected override void Fields(WireFields f)
    {
        f.U16(ref wYear);
        f.U16(ref wMonth);
        f.U16(ref wDayOfWeek);
        f.U16(ref wDay);
        f.U16(ref wHour);
        f.U16(ref wMinute);
        f.U16(ref wSecond);
        f.U16(ref wMilliseconds);
    }
}

/// <summary>A direction on the ground.</summary>
public sealed class VECTOR2 : WireRecord
{
    public float x, y;

    protected override void Fields(WireFields f)
    {
        f.F32(ref x);
        f.F32(ref y);
    }
}

/// <summary>A point or direction in space.</summary>
public sealed class VECTOR3 : WireRecord
{
    public float x, y, z;

    protected override void Fields(WireFields f)
    {
        f.F32(ref x);
        f.F32(ref y);
        f.F32(ref z);
    }
}
