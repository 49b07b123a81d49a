namespace VQ.World;

/// <summary>Which way someone faces, in degrees from 0 to 360: 0 is toward -z on the map, 90 toward +x, 180 toward +z.</summary>
public static class GameAngle
{
    public static float FromDirection(float dx, float dz) => Wrap(MathF.Atan2(dz, dx) * 57.29578f + 90);

    public static Vector3 ToDirection(float angleDeg)
    {
        var (sin, cos) = MathF.SinCos(angleDeg * 0.017453292f);
        return new Vector3(sin, 0, -cos);
    }

    /// <summary>The yaw of something that was modelled facing +z.</summary>
    public static float ForwardYaw(float angleDeg) => 180 - angleDeg;

    /// <summary>The yaw of a model package, which faces -z.</summary>
    public static float ModelYaw(float angleDeg) => -angleDeg;

    public static float Wrap(float degrees) => degrees - MathF.Floor(degrees / 360) * 360;

    /// <summary>The shorter way round, from above -180 up to 180.</summary>
    public static float Turn(float from, float to)
    {
        var turn = Wrap(to - from);
        return turn > 180 ? turn - 360 : turn;
    }
}
