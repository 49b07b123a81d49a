namespace VQ.Net;

/// <summary>A facing travels as one of 32 steps.</summary>
public static class DirIndex
{
    private const float Step = 360f / ProtoConst.MAX_DIRECTION_INDEX;

    public static byte FromDegrees(float angleDeg)
    {
        var a = angleDeg % 360;
        if (a < 0) a += 360;
        return (byte)((int)(a / Step) % ProtoConst.MAX_DIRECTION_INDEX); // a tiny negative angle comes to 360
    }

    public static float ToDegrees(byte dir) => dir * Step;
}
