namespace VQ.World;

/// <summary>Map files and game logic measure in centimetres, the scene in metres.</summary>
public static class Cm
{
    public const float ToMetres = 0.01f;

    public static Vector3 ToScene(Vector3 cm) => cm * ToMetres;

    public static Vector3 ToScene(V3 cm) => ToVector(cm) * ToMetres;

    public static Vector3 FromScene(Vector3 metres) => metres * 100;

    /// <summary>The same numbers, still in centimetres.</summary>
    public static V3 ToV3(Vector3 cm) => new(cm.X, cm.Y, cm.Z);

    /// <summary>The same numbers, still in centimetres.</summary>
    public static Vector3 ToVector(V3 cm) => new(cm.x, cm.y, cm.z);

    /// <summary>Opaque, whatever the fourth number says.</summary>
    public static Color Color(float[] rgba255) => VQ.Engine.Color.Bytes(Byte(rgba255[0]), Byte(rgba255[1]), Byte(rgba255[2]));

    public static byte Byte(float v) => v < 0 ? (byte)0 : v > 255 ? (byte)255 : (byte)(v + 0.5f);
}
