using System.Numerics;
using static VQ.SampleContent.LightShapes;

namespace VQ.SampleContent;

/// <summary>How the lights of martial arts move around a figure that stands at the origin. Lengths in metres.</summary>
internal static class ArtShapes
{
    private const float Chest = 0.9f, Area = 2.6f;

    /// <summary>Cuts across the figure, one after the other, each at another slant.</summary>
    public static Action<Glow> Cuts(int count) => glow =>
    {
        const int Dots = 22;
        for (var cut = 0; cut < count; cut++)
        {
            var (sin, cos) = MathF.SinCos(0.8f + cut * MathF.PI / count);
            for (var i = 0; i < Dots; i++)
            {
                var along = 2f * i / (Dots - 1) - 1;
                var bow = 0.22f * (1 - along * along);
                var place = new Vector3(along * cos - bow * sin, Chest + 0.85f * (along * sin + bow * cos), 0);
                Once(glow, glow.Add(Glow.Soft, new(0.08f + 0.7f * bow)), 0.3f * cut / count + 0.12f * i / Dots, 0.6f,
                    t => (place, 1 - t * t * t));
            }
        }
    };

    /// <summary>A point of light, and rings that widen around it.</summary>
    public static Action<Glow> Pierce(int rings) => glow =>
    {
        Once(glow, glow.Add(Glow.Star, new(1.3f)), 0, 0.8f, t => (new(0, Chest, 0), 1 - t));
        for (var i = 0; i < rings; i++)
            Once(glow, glow.Add(Glow.Ring, new(0.9f)), 0.1f * i, 0.7f, t => (new(0, Chest, 0), 0.15f + Settled(t)));
    };

    /// <summary>Sparks that fly from the figure to all sides.</summary>
    public static void Burst(Glow glow)
    {
        const int Sparks = 26;
        Once(glow, glow.Add(Glow.Soft, new(1)), 0, 0.7f, t => (new(0, Chest, 0), 1 - t));
        for (var i = 0; i < Sparks; i++)
        {
            var up = 1 - 2 * (i + 0.5f) / Sparks;
            var way = 1.2f * Around(i * Golden, MathF.Sqrt(1 - up * up), up);
            Once(glow, glow.Add(Glow.Star, new(0.3f)), 0, 0.9f, t => (way * Settled(t) + new Vector3(0, Chest, 0), 1 - t * t));
        }
    }

    /// <summary>Blades of light that sweep once around the figure, at arm's height.</summary>
    public static Action<Glow> Whirl(int blades) => glow =>
    {
        const int Dots = 48;
        Once(glow, glow.Add(Glow.Ring, new(1.3f * Area), lies: true), 0.1f, 0.7f, t => (default, 0.3f + 0.7f * Settled(t)));
        for (var i = 0; i < Dots; i++)
        {
            var behind = i / blades / (float)(Dots / blades);
            var turn = MathF.Tau * (i % blades - 0.6f * behind) / blades;
            Once(glow, glow.Add(Glow.Soft, new(0.3f - 0.2f * behind)), 0, 0.85f,
                t => (Around(turn + MathF.Tau * Settled(t), Area * (0.45f + 0.35f * t), Chest), Swell(t)));
        }
    };

    /// <summary>Rings that run outward over the ground.</summary>
    public static void Waves(Glow glow)
    {
        for (var i = 0; i < 4; i++)
            Once(glow, glow.Add(Glow.Ring, new(1.3f * Area), lies: true), 0.13f * i, 0.55f, t => (new(0, 0.3f * t, 0), 0.1f + Settled(t)));
    }

    /// <summary>A funnel that widens upward.</summary>
    public static void Funnel(Glow glow)
    {
        const int Dots = 54;
        for (var i = 0; i < Dots; i++)
        {
            var turn = i * Golden;
            var high = i / (float)Dots;
            Once(glow, glow.Add(Glow.Soft, new(0.24f, 0.1f)), 0.25f * high, 0.7f,
                t => (Around(turn + 8 * t, 0.35f + 1.3f * high, 2.6f * high), Swell(t)));
        }
    }

    /// <summary>Streaks that fall from the sky, each with a flash where it lands.</summary>
    public static Action<Glow> Rain(int streaks, float radius) => glow =>
    {
        for (var i = 0; i < streaks; i++)
        {
            var turn = i * Golden;
            var far = radius * MathF.Sqrt((i + 0.5f) / streaks);
            var begin = 0.45f * Noise.Hash(i, 0, 21);
            Once(glow, glow.Add(Glow.Spark, new(0.25f, 0.7f)), begin, 0.3f, t => (Around(turn, far, 3.6f - 3.2f * t), 1));
            Once(glow, glow.Add(Glow.Star, new(0.34f)), begin + 0.28f, 0.25f, t => (Around(turn, far, 0.2f), 1 - t));
        }
    };

    /// <summary>Spikes that shoot out of the ground.</summary>
    public static void Spikes(Glow glow)
    {
        Once(glow, glow.Add(Glow.Ring, new(1.2f), lies: true), 0, 0.9f, t => (default, 0.4f + 0.6f * Settled(t)));
        for (var i = 0; i < 11; i++)
        {
            var turn = i * Golden;
            var far = 0.25f + 0.06f * i;
            Once(glow, glow.Add(Glow.Spark, new(0.4f, 1.1f)), 0.025f * i, 0.7f, t => (Around(turn, far, 0.7f * Swell(t)), Swell(t)));
        }
    }

    /// <summary>Tongues that leap up the figure.</summary>
    public static void Flames(Glow glow)
    {
        const int Tongues = 36;
        for (var i = 0; i < Tongues; i++)
        {
            var turn = i * Golden;
            Once(glow, glow.Add(Glow.Soft, new(0.2f, 0.36f)), 0.65f * i / Tongues, 0.35f,
                t => (Around(turn, 0.5f * (1 - t), 0.15f + 1.6f * t), Swell(t) * (1 - 0.5f * t)));
        }
    }

    /// <summary>A jagged line from the sky.</summary>
    public static void Lightning(Glow glow)
    {
        const int Dots = 48, PerBend = 6;
        for (var i = 0; i < Dots; i++)
        {
            var place = Vector3.Lerp(Bend(i / PerBend), Bend(i / PerBend + 1), i % PerBend / (float)PerBend);
            Once(glow, glow.Add(Glow.Soft, new(0.2f)), 0, 0.9f, t => (place, (1 - t * t) * (1 + 0.25f * float.CosPi(6 * t))));
        }
        Once(glow, glow.Add(Glow.Ring, new(1.3f), lies: true), 0, 0.8f, t => (default, Settled(t)));

        static Vector3 Bend(int n) => Around(n * Golden, n == 0 ? 0 : 0.28f, 0.45f * n);
    }

    /// <summary>Lights that are drawn in from all around.</summary>
    public static void Inward(Glow glow)
    {
        const int Dots = 30;
        for (var i = 0; i < Dots; i++)
        {
            var turn = i * Golden;
            var high = 2 * Noise.Hash(i, 0, 23);
            Once(glow, glow.Add(Glow.Soft, new(0.15f)), 0.4f * i / Dots, 0.55f,
                t => (Around(turn + t, 1.7f * (1 - t * t), float.Lerp(high, Chest, t)), Swell(t)));
        }
        Once(glow, glow.Add(Glow.Star, new(0.8f)), 0.5f, 0.5f, t => (new(0, Chest, 0), Swell(t)));
    }

    /// <summary>Stars that circle the body.</summary>
    public static Action<Glow> Orbit(int stars) => glow =>
    {
        const int Tail = 6;
        for (var i = 0; i < stars * Tail; i++)
        {
            var behind = i % Tail;
            var turn = MathF.Tau * (i / Tail) / stars - 0.16f * behind;
            Once(glow, glow.Add(behind == 0 ? Glow.Star : Glow.Soft, new(behind == 0 ? 0.36f : 0.17f - 0.02f * behind)), 0, 1,
                t => (Around(turn + 9 * t, 0.75f, Chest + 0.3f * MathF.Sin(turn + 9 * t)), Swell(t)));
        }
    };

    /// <summary>A bubble that closes around the figure.</summary>
    public static void Shell(Glow glow)
    {
        Once(glow, glow.Add(Glow.Ring, new(1.5f)), 0, 1, t => (new(0, 1, 0), 1.5f - 0.5f * Settled(t)));
        Once(glow, glow.Add(Glow.Ring, new(1.5f)), 0.15f, 0.85f, t => (new(0, 1, 0), 0.3f + 0.62f * Settled(t)));
        Once(glow, glow.Add(Glow.Ring, new(1), lies: true), 0, 1, t => (default, Settled(t)));
    }

    /// <summary>What flies from the hand to the target; the script moves it.</summary>
    public static void Missile(Glow glow)
    {
        Once(glow, glow.Add(Glow.Star, new(0.45f)), 0, 1, _ => (default, 1));
        Once(glow, glow.Add(Glow.Soft, new(0.25f)), 0, 1, _ => (default, 1));
    }
}
