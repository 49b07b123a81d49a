/*
 * Computes the dots of a firework show from the time and the viewer's rotation alone, so any
 * second can be asked for in any order. DotsAt empties the buffer, draws the volleys under way and
 * then the finale, first as a rocket and a second later as the title. DrawVolley turns each
 * shell's age into a rocket or a burst. Everything ends in Dot, which appends to the shared
 * particles array and advances count.
 */
namespace VQ.World;

/// <summary>
/// The dots of the show at any moment of its minute: ten volleys of six shells, then a rocket that spells the title.
/// Nothing carries over from frame to frame. Metres from the middle of the plaza.
/// </summary>
internal sealed class FireworkShow
{
    public const int MostDots = 4096;

    /// <summary>
    /// At most four shells of a volley are open at once, which takes 4 * (76 * 8 + 1) = 2436 dots.
    /// Check against MostDots before raising Rays or Tail.
    /// </summary>
    private const int Volleys = 10, Rays = 76, Tail = 8, RocketDots = 14;
    /// <summary>
    /// VolleyLength must cover the last launch plus a shell's life, 3.65 + 3.5 = 7.15, or the last
    /// burst is cut off. It exceeds VolleyGap, so neighbouring volleys overlap.
    /// </summary>
    private const float VolleyGap = 6, LastVolley = 52.5f, VolleyLength = 7.2f, ShellLife = 3.5f, FinaleLaunch = 54.1f;    // seconds

    private static readonly Vector3 centre = new(0, 19, 0);
    /// <summary>
    /// Indexed by shell together with offsets, so both need the same length.
    /// </summary>
    private static readonly float[] launchTimes = [0, 0.55f, 1.45f, 2.15f, 3.05f, 3.65f];

    /// <summary>Where each shell bursts: sideways as the viewer sees it, and up.</summary>
    private static readonly Vector2[] offsets = [new(-6, 0), new(4, 2), new(-2, 4), new(7, 0), new(-7, 2), new(1, 3)];

    private static readonly Color[] palette =
    [
        new(1, 0.67f, 0.18f), new(1, 0.28f, 0.13f), new(1, 0.87f, 0.47f),
        new(1, 0.38f, 0.63f), new(0.32f, 0.86f, 1), new(1, 0.72f, 0.27f),
    ];

    private readonly Particle[] particles = new Particle[MostDots];
    private readonly Vector2[] letters = FireworkTitle.Dots();
    private int count;

    /// <param name="view">The viewer's rotation: the title and the spread of the bursts face the viewer.</param>
    public ReadOnlySpan<Particle> DotsAt(float second, Quaternion view)
    {
        count = 0;
        var right = Vector3.Transform(Vector3.UnitX, view);
        for (var volley = 0; volley < Volleys; volley++)
        {
            var elapsed = second - (volley == Volleys - 1 ? LastVolley : volley * VolleyGap);
            if (elapsed is >= 0 and < VolleyLength) DrawVolley(volley, elapsed, right);
        }
        var finale = second - FinaleLaunch;
        if (finale >= 1) DrawTitle(second, right, Vector3.Transform(Vector3.UnitY, view));
        else if (finale >= 0) Rocket(centre, finale);
        // A view of the reused array, valid until the next call overwrites it.
        return particles.AsSpan(0, count);
    }

    private void DrawVolley(int volley, float elapsed, Vector3 right)
    {
        // Odd volleys are mirrored and the width varies: 0.82, -0.94, 1.06, -1.18, then again from
        // the start.
        var spread = (0.82f + 0.12f * (volley % 4)) * (volley % 2 == 0 ? 1 : -1);
        for (var shell = 0; shell < launchTimes.Length; shell++)
        {
            var age = elapsed - launchTimes[shell];
            if (age is < 0 or > ShellLife) continue;
            var burst = centre + right * (spread * offsets[shell].X) + new Vector3(0, offsets[shell].Y + volley % 3, 0);
            if (age < 1) Rocket(burst, age);
            else Burst(burst, age, volley, shell);
        }
    }

    private void Burst(Vector3 at, float age, int volley, int shell)
    {
        // The flash shrinks to nothing within a quarter of a second after the burst.
        var flash = 1 - 4 * (age - 1);
        if (flash > 0) Dot(at, palette[0], 1.8f * flash, flash);
        var fade = Math.Clamp((ShellLife - age) * 1.25f, 0, 1);
        // Packed once with empty alpha bits, so that the loop below can merge in each tail step's
        // alpha with a plain OR.
        var main = palette[(shell + volley) % palette.Length].WithAlpha(0).Packed;
        var accent = palette[(shell + volley + 1) % palette.Length].WithAlpha(0).Packed;
        Span<Vector3> velocities = stackalloc Vector3[Rays];
        for (var ray = 0; ray < Rays; ray++) velocities[ray] = Direction(ray, 0.7f * volley + shell) * (4.5f + 2.3f * (0.618f * ray % 1));
        // A tail is its ray a little earlier in time. Sparks slow down in the air, and fall.
        for (var k = 0; k < Tail; k++)
        {
            // At age 1.1 the times are 0.1, 0.055 and 0.01, then negative: the tail has three dots
            // so far. Later k are earlier still, hence the break.
            var time = age - 1 - 0.045f * k;
            if (time < 0) break;
            // The distance factor for a speed that decays as exp(-0.7 * time); it levels off
            // towards 1.43.
            var flown = (1 - MathF.Exp(-0.7f * time)) / 0.7f;
            var middle = at - new Vector3(0, 0.92f * time * time, 0);
            var alpha = Color.Clear.WithAlpha((1 - (float)k / Tail) * fade).Packed;
            for (var ray = 0; ray < Rays; ray++)
                Dot(new Particle(middle + velocities[ray] * flown, (ray % 5 == 0 ? accent : main) | alpha, 0.46f - 0.03f * k));
        }
    }

    // A spiral by the golden angle covers the sphere evenly.
    private static Vector3 Direction(int ray, float turn)
    {
        // Runs from 0.987 down to -0.987, staying clear of the poles, so the square root is never
        // of a negative number.
        var y = 1 - (2f * ray + 1) / Rays;
        var ring = MathF.Sqrt(1 - y * y);
        var (sin, cos) = MathF.SinCos(turn + 2.399963f * ray);
        return new Vector3(cos * ring, y, sin * ring);
    }

    private void DrawTitle(float second, Vector3 right, Vector3 up)
    {
        var opened = Math.Clamp((second - FinaleLaunch - 1) / 1.2f, 0, 1);
        var rest = 1 - opened;
        var fade = Math.Clamp((float)RererFireworks.Duration - second, 0, 1);
        var middle = centre + up * (1.1f * MathF.Sin(MathF.PI * opened));
        var color = Color.Lerp(palette[2], Color.White, 0.45f);
        for (var n = 0; n < letters.Length; n++)
        {
            var offset = right * letters[n].X + up * letters[n].Y;
            // Eases out: halfway through the opening, the letters are already at 0.75 of their
            // full spread.
            var place = middle + offset * (1 - rest * rest);
            Dot(place, color, 0.52f, fade * (0.83f + 0.17f * MathF.Sin(8 * second + 2.4f * n)));
            if (opened < 1) Dot(place - offset * (0.12f * rest), palette[0], 0.25f, 0.7f * fade);
        }
    }

    private void Rocket(Vector3 end, float age)
    {
        var start = new Vector3(0.6f * end.X, 1, 0.6f * end.Z);
        // Each following dot lags 0.009 seconds, and the clamp holds it at the start until its
        // time comes.
        for (var n = 0; n < RocketDots; n++)
            Dot(Vector3.Lerp(start, end, Math.Clamp(age - 0.009f * n, 0, 1)), palette[0], 0.34f - 0.015f * n, 1 - n / 15f);
    }

    private void Dot(Vector3 position, Color color, float size, float opacity) =>
        Dot(new Particle(position, color.WithAlpha(opacity).Packed, size));

    private void Dot(in Particle dot)
    {
        // Dots beyond the buffer's end are dropped silently, so what is drawn last, such as the
        // title, would go missing first.
        if (count < MostDots) particles[count++] = dot;
    }
}
