namespace VQ.Engine;

/// <summary>Haze over the whole scene, growing evenly from one distance to another.</summary>
public static class Fog
{
    public static bool Enabled { get; set; }

    public static Color Color { get; set; } = Color.Bytes(128, 128, 128);

    /// <summary>Metres from the camera at which it begins.</summary>
    public static float Start { get; set; }

    /// <summary>Metres from the camera at which nothing else is seen.</summary>
    public static float End { get; set; } = 300;
}
