using System.Numerics;

namespace VQ.Engine;

/// <summary>A range of numbers. A single number converts to a range of that number only.</summary>
public readonly record struct FloatRange(float From, float To)
{
    public static implicit operator FloatRange(float value) => new(value, value);

    public float At(float share) => From + (To - From) * share;
}

/// <param name="At">Share of a particle's lifetime.</param>
public readonly record struct ColorKey(float At, Color Color);

/// <summary>
/// How an emitter's particles are born and what becomes of them. Metres, seconds and radians; ranges are drawn by chance.
/// </summary>
public sealed record ParticleStyle
{
    /// <summary>Maximum number of particles at a time.</summary>
    public required int Capacity { get; init; }

    /// <summary>Particles emitted per second.</summary>
    public required float Rate { get; init; }

    public required FloatRange Lifetime { get; init; }

    public required FloatRange Size { get; init; }

    public FloatRange Turn { get; init; }

    /// <summary>Particles keep their place in the world when the emitter moves.</summary>
    public bool WorldSpace { get; init; }

    /// <summary>The effect starts as if it had already run for one particle lifetime.</summary>
    public bool Prewarm { get; init; }

    /// <summary>They are born inside a box of this size around the node.</summary>
    public Vector3 Box { get; init; }

    /// <summary>Or inside a sphere of this radius.</summary>
    public float Sphere { get; init; }

    /// <summary>Initial speed: away from the centre for a sphere, otherwise along the node's z axis.</summary>
    public float Speed { get; init; }

    /// <summary>Added to every particle's own velocity.</summary>
    public Vector3 Drift { get; init; }

    /// <summary>The speed of a wind that differs from place to place.</summary>
    public float NoiseStrength { get; init; }

    /// <summary>How often that wind turns in a metre.</summary>
    public float NoiseFrequency { get; init; } = 1;

    /// <summary>Multiplies the size, from birth to death.</summary>
    public FloatRange Growth { get; init; } = 1;

    /// <summary>In the order of their times; white without any.</summary>
    public ColorKey[] Colors { get; init; } = [];

    internal Color ColorAt(float share)
    {
        if (Colors.Length == 0) return Color.White;
        var before = Colors[0];
        foreach (var key in Colors)
        {
            if (key.At > share)
                return key.At > before.At ? Color.Lerp(before.Color, key.Color, (share - before.At) / (key.At - before.At)) : key.Color;
            before = key;
        }
        return before.Color;
    }
}
