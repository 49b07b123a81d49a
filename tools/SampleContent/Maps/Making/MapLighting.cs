using System.Numerics;

namespace VQ.SampleContent;

/// <summary>Lighting of a map at one time of day: light from above, from below and from one side.</summary>
internal sealed record MapLighting(Vector3 Sky, Vector3 Ground, Vector3 Glow, Vector3 GlowFrom, Vector3 Moon, Vector3 MoonFrom)
{
    /// <summary>After sunset: blue from above, a last glow in the east of the town's sky, the moon over its north.</summary>
    public static readonly MapLighting Dusk = new(
        Sky: new(0.47f, 0.51f, 0.67f), Ground: new(0.27f, 0.26f, 0.35f),
        Glow: new(0.42f, 0.22f, 0.12f), GlowFrom: Vector3.Normalize(new(0.8f, 0.25f, 0.6f)),
        Moon: new(0.10f, 0.13f, 0.20f), MoonFrom: Vector3.Normalize(new(-0.42f, 0.6f, 0.84f)));

    /// <summary>The sun is about to go down behind the mountains in the west.</summary>
    public static readonly MapLighting Sunset = new(
        Sky: new(0.60f, 0.61f, 0.70f), Ground: new(0.35f, 0.33f, 0.39f),
        Glow: new(0.56f, 0.36f, 0.19f), GlowFrom: Vector3.Normalize(new(-0.9f, 0.42f, 0.35f)),
        Moon: default, MoonFrom: Vector3.UnitY);

    /// <summary>White light from above and a little from the north-west, for a map that the client shades itself.</summary>
    public static readonly MapLighting Plain = new(
        Sky: new(0.8f), Ground: new(0.45f), Glow: default, GlowFrom: Vector3.UnitY,
        Moon: new(0.3f), MoonFrom: Vector3.Normalize(new(-0.42f, 0.6f, 0.84f)));

    public Vector3 Light(Vector3 normal) =>
        Vector3.Lerp(Ground, Sky, 0.5f + 0.5f * normal.Y)
        + Glow * MathF.Max(0, Vector3.Dot(normal, GlowFrom))
        + Moon * MathF.Max(0, Vector3.Dot(normal, MoonFrom));

    /// <summary>Limits the brightness near a fire, so that surfaces keep their colour.</summary>
    public static Vector3 Soften(Vector3 light)
    {
        const float Most = 0.2f;
        var over = MathF.Max(light.X, MathF.Max(light.Y, light.Z)) - 1;
        return over <= 0 ? light : light * ((1 + Most * (1 - MathF.Exp(-over / Most))) / (1 + over));
    }
}
