using System.Numerics;

namespace VQ.SampleContent;

/// <summary>How the lights of effects move around a figure that stands at the origin. Lengths in metres.</summary>
internal static class LightShapes
{
    public const float Golden = 2.399f; // radians: lights at its multiples never line up
    private const float Unseen = 0.01f, Figure = 1.9f;
    private const int KeyEvery = 3; // frames

    /// <param name="share">Elapsed share of the light's life, from 0 to 1.</param>
    public delegate (Vector3 Place, float Size) Way(float share);

    /// <summary>A beam out of a ring, with stars that wind up around it.</summary>
    public static void Pillar(Glow glow)
    {
        var beam = glow.Beam(Glow.Spark);
        foreach (var (share, wide, tall) in ((float, float, float)[])[(0, 0.3f, 0.2f), (0.15f, 2.6f, 2.6f), (0.6f, 2, 3.4f), (1, 0.1f, 4)])
        {
            var frame = (int)(share * glow.Motion.LastFrame);
            // It fades towards both ends, and its lower one stands on the ground: cut by it, the light would end in a line.
            glow.Motion.Scale(beam, frame, new(wide, 0.72f * tall, wide)).Move(beam, frame, new(0, 0.7f * tall, 0));
        }
        Once(glow, glow.Add(Glow.Ring, new(1), lies: true), 0, 1, t => (default, 0.2f + 1.3f * Settled(t)));
        for (var i = 0; i < 3; i++)
            Once(glow, glow.Add(Glow.Ring, new(0.8f), lies: true), 0.15f * i, 0.7f, t => (new(0, 2.6f * t * t, 0), 1 - 0.7f * t));
        Spiral(glow, Glow.Star, count: 18, size: 0.17f, radius: 0.7f, height: 2.8f);
    }

    /// <summary>Rings that sink onto the figure, as it comes or goes.</summary>
    public static void Rings(Glow glow)
    {
        for (var i = 0; i < 4; i++)
            Once(glow, glow.Add(Glow.Ring, new(0.7f), lies: true), 0.12f * i, 0.6f,
                t => (new(0, Figure * (1 - Settled(t)), 0), 0.5f + 0.8f * t));
        Spiral(glow, Glow.Spark, count: 12, size: 0.16f, radius: 0.5f, height: Figure);
    }

    /// <summary>A puff of mist in which an actor appears or disappears.</summary>
    public static void Breath(Glow glow)
    {
        const int Puffs = 14;
        for (var i = 0; i < Puffs; i++)
        {
            var turn = i * Golden;
            var high = Figure * (i + 0.5f) / Puffs;
            Once(glow, glow.Add(Glow.Soft, new(0.34f, 0.26f)), 0.02f * i, 0.6f,
                t => (Around(turn + t, 0.12f + 0.3f * Settled(t), high + 0.2f * t), Swell(t)));
        }
    }

    /// <summary>Soft lights that wind up the body.</summary>
    public static void Motes(Glow glow)
    {
        Once(glow, glow.Add(Glow.Ring, new(0.7f), lies: true), 0, 0.9f, t => (default, 0.4f + 0.7f * Settled(t)));
        Spiral(glow, Glow.Soft, count: 22, size: 0.13f, radius: 0.45f, height: Figure);
    }

    /// <summary>Glints that spring from the belt and fall.</summary>
    public static void Fountain(Glow glow)
    {
        for (var i = 0; i < 12; i++)
        {
            var turn = i * Golden;
            var far = 0.35f + 0.35f * Noise.Hash(i, 0, 9);
            Once(glow, glow.Add(Glow.Star, new(0.15f)), 0.025f * i, 0.7f,
                t => (Around(turn, 0.15f + far * t, 1 + 3.2f * t * (0.9f - t)), Swell(t)));
        }
    }

    /// <summary>A rocket, and its ball of stars above the head.</summary>
    public static void Firework(Glow glow)
    {
        const int Stars = 48;
        const float High = 2.7f, Burst = 0.18f;
        Once(glow, glow.Add(Glow.Spark, new(0.08f, 0.35f)), 0, Burst, t => (new(0, 1 + (High - 1) * t, 0), 1));
        Once(glow, glow.Add(Glow.Star, new(1.1f)), Burst, 0.25f, t => (new(0, High, 0), Swell(t)));
        for (var i = 0; i < Stars; i++)
        {
            var up = 1 - 2 * (i + 0.5f) / Stars;
            var way = 1.5f * Around(i * Golden, MathF.Sqrt(1 - up * up), up);
            Once(glow, glow.Add(Glow.Star, new(0.2f)), Burst, 1 - Burst,
                t => (way * Settled(t) + new Vector3(0, High - 1.1f * t * t, 0), 1 - 0.7f * t));
        }
    }

    /// <summary>Flakes that circle down from above the head.</summary>
    public static void Shower(Glow glow)
    {
        for (var i = 0; i < 36; i++)
        {
            var turn = i * Golden;
            var far = 0.3f + 0.7f * Noise.Hash(i, 0, 11);
            Once(glow, glow.Add(Glow.Soft, new(0.09f, 0.06f)), 0.01f * i, 0.64f,
                t => (Around(turn + 2 * t, far, 2.4f * (1 - t)), Swell(t)));
        }
    }

    /// <summary>A ring on the ground, from which flames rise. It loops.</summary>
    public static void Aura(Glow glow)
    {
        const int Flames = 20;
        Loop(glow, glow.Add(Glow.Ring, new(0.8f), lies: true), 0, t => (default, 1 + 0.12f * float.SinPi(t)));
        for (var i = 0; i < Flames; i++)
        {
            var turn = i * Golden;
            Loop(glow, glow.Add(Glow.Soft, new(0.07f, 0.2f)), i / (float)Flames, t => (Around(turn, 0.5f, Figure * t), float.SinPi(t)));
        }
    }

    /// <summary>Stars that circle above the head. It loops.</summary>
    public static void Halo(Glow glow)
    {
        const int Stars = 5;
        for (var i = 0; i < Stars; i++)
            Loop(glow, glow.Add(Glow.Star, new(0.17f)), i / (float)Stars,
                t => (Around(MathF.Tau * t, 0.3f, Figure + 0.04f * float.SinPi(4 * t)), 1));
    }

    /// <summary>Wisps around the ankles. It loops.</summary>
    public static void Wisps(Glow glow)
    {
        const int Count = 10;
        for (var i = 0; i < Count; i++)
        {
            var turn = i * Golden;
            Loop(glow, glow.Add(Glow.Soft, new(0.2f, 0.1f)), i / (float)Count,
                t => (Around(turn + 3 * t, 0.15f + 0.35f * t, 0.08f + 0.2f * t), float.SinPi(t)));
        }
    }

    private static void Spiral(Glow glow, int picture, int count, float size, float radius, float height)
    {
        for (var i = 0; i < count; i++)
        {
            var turn = i * Golden;
            Once(glow, glow.Add(picture, new Vector2(size)), 0.4f * i / count, 0.6f,
                t => (Around(turn + 3 * t, radius, height * t), Swell(t)));
        }
    }

    /// <param name="begin">Start as a share of the whole motion; the same applies to the length.</param>
    public static void Once(Glow glow, string light, float begin, float length, Way way)
    {
        var first = (int)(begin * glow.Motion.LastFrame);
        var last = Math.Min(glow.Motion.LastFrame, first + (int)(length * glow.Motion.LastFrame));
        for (var frame = first; frame < last; frame += KeyEvery) Key(glow, light, frame, way((frame - first) / (float)(last - first)));
        Key(glow, light, last - 1, way(1));
        Key(glow, light, last, way(1) with { Size = 0 });
        if (first > 0) Key(glow, light, first - 1, way(0) with { Size = 0 });
    }

    /// <param name="lead">Share of its life that is over at the first frame.</param>
    private static void Loop(Glow glow, string light, float lead, Way way)
    {
        var frames = glow.Motion.LastFrame + 1;
        for (var frame = 0; frame < frames; frame++) Key(glow, light, frame, way((lead + frame / (float)frames) % 1));
    }

    private static void Key(Glow glow, string light, int frame, (Vector3 Place, float Size) key) =>
        glow.Motion.Move(light, frame, key.Place).Scale(light, frame, new(MathF.Max(Unseen, key.Size)));

    public static Vector3 Around(float turn, float radius, float height) =>
        new(MathF.Cos(turn) * radius, height, MathF.Sin(turn) * radius);

    /// <summary>Ease-out curve from 0 to 1.</summary>
    public static float Settled(float share) => 1 - MathF.Pow(1 - share, 3);

    /// <summary>From nothing to 1 and back.</summary>
    public static float Swell(float share) => MathF.Sqrt(MathF.Max(0, float.SinPi(share)));
}
