/*
 * Holds the settings that Wing hands to its particle emitters: single dots for the joint and the
 * glints, and many soft puffs for the mist and the wake.
 */
namespace VQ.Game.Effects;

/// <summary>The glowing dots and the mist of the wings.</summary>
internal static class WingParticles
{
    public static readonly ParticleStyle Bloom = new() { Capacity = 1, Rate = 24, Lifetime = 1, Size = 0.38f };

    public static readonly ParticleStyle Glint = new() { Capacity = 1, Rate = 24, Lifetime = 2, Size = 0.19f };

    public static readonly ParticleStyle JointMist = new()
    {
        Capacity = 20,
        Rate = 3,
        Lifetime = 1.1f,
        Size = 0.31f,
        Speed = 0.17f,
        Sphere = 0.09f,
        Drift = new Vector3(0, 0.21f, 0),
    };

    /// <summary>
    /// WorldSpace keeps emitted puffs from following the bone that carries the emitter, so a moving
    /// feather leaves them behind.
    /// </summary>
    public static readonly ParticleStyle Wake = new()
    {
        Capacity = 18,
        Rate = 8,
        Lifetime = new FloatRange(0.85f, 1.55f),
        Size = new FloatRange(0.17f, 0.33f),
        Turn = new FloatRange(0, MathF.Tau),
        WorldSpace = true,
        Speed = 0.1f,
        Sphere = 0.04f,
        Drift = new Vector3(0, 0.25f, 0),
        Growth = new FloatRange(0.5f, 2.1f),
        Colors = [WakeKey(0, alpha: 0), WakeKey(0.18f, alpha: 0.93f), WakeKey(1, alpha: 0)],
    };

    /// <summary>
    /// The tint follows from the key's time, white at 0 and violet at 1; at 0.18 red has dropped
    /// from 1 to 0.95.
    /// </summary>
    private static ColorKey WakeKey(float at, float alpha) =>
        new(at, Color.Lerp(Color.White, new Color(0.72f, 0.48f, 0.95f), at).WithAlpha(alpha));
}
