using System.Numerics;

namespace VQ.SampleContent;

/// <summary>Round floors of cut stone in three tones, drawn around their middle.</summary>
internal sealed class Inlay(GroundPainter painter, int metres)
{
    /// <summary>Metres until the next one would begin.</summary>
    public const int Width = 16;

    private static readonly Vector3 pale = new(0.72f, 0.70f, 0.66f), slate = new(0.44f, 0.46f, 0.49f), red = new(0.58f, 0.39f, 0.34f),
        mortar = new(0.30f, 0.31f, 0.31f);

    public Vector3 Color(GroundKind kind, float x, float y)
    {
        var at = new Vector2(x > metres / 2f ? x - metres : x, y > metres / 2f ? y - metres : y);
        var away = at.Length();
        var (stone, joint) = kind == GroundKind.Lotus ? Lotus(at, away) : Signs(at, away);
        var worn = 0.86f + 0.28f * painter.Rough(x, y, 3, 95, 4);
        return Vector3.Lerp(mortar, stone * worn, 0.25f + 0.75f * Wash.SmoothStep(0.008f, 0.03f, joint));
    }

    // The stone at a place, and the metres to its nearest joint.
    private static (Vector3 Stone, float Joint) Lotus(Vector2 at, float away)
    {
        if (away < 0.7f) return Band(at, away, 0, 0.7f, 1, pale);
        if (away < 3.3f) return Petals(at, away, 0.7f, 3.3f, 8, 0, red, slate);
        if (away < 3.8f) return Band(at, away, 3.3f, 3.8f, 24, pale);
        if (away < 5.5f) return Petals(at, away, 3.8f, 5.5f, 16, 0.5f, pale, slate);
        return Rim(at, away, 5.5f);
    }

    private static (Vector3, float) Signs(Vector2 at, float away)
    {
        const float Heart = 2.6f;
        if (away < Heart) return Halves(at, away, Heart);
        if (away < 3.1f) return Band(at, away, Heart, 3.1f, 20, pale);
        if (away > 5.2f) return Rim(at, away, 5.2f);
        // Three bars for each sign, whole or broken; each sign is another one.
        var (number, off) = Sector(at, 8, 0);
        float along = away * MathF.Sin(off), out_ = away * MathF.Cos(off) - 3.45f;
        var bar = (int)MathF.Floor(out_ / 0.55f);
        var inBar = out_ - bar * 0.55f;
        var broken = (number >> Math.Clamp(bar, 0, 2) & 1) == 1;
        var edge = MathF.Min(MathF.Min(inBar, 0.36f - inBar), 0.95f - MathF.Abs(along));
        if (broken) edge = MathF.Min(edge, MathF.Abs(along) - 0.13f);
        if (bar is < 0 or > 2) edge = -1;
        return edge > 0 ? (pale, edge) : (slate * Tone(at, away, 16, 4), MathF.Max(-edge, 0.01f));
    }

    // Light and dark in one circle, a drop of the other in each. They lie side by side: who arrives between them hides neither drop.
    private static (Vector3, float) Halves(Vector2 at, float away, float radius)
    {
        var half = radius / 2;
        float left = Vector2.Distance(at, new(-half, 0)), right = Vector2.Distance(at, new(half, 0));
        var near = at.Y > 0;
        var light = near ? left < half : right >= half;
        var joint = MathF.Min(MathF.Abs((near ? left : right) - half), radius - away);
        var drop = MathF.Min(left, right);
        if (drop < half * 0.3f) light = !light;
        return (light ? pale : red, MathF.Min(joint, MathF.Abs(drop - half * 0.3f)));
    }

    // Pointed petals on a ground of another stone.
    private static (Vector3, float) Petals(
        Vector2 at, float away, float from, float to, int count, float shift, Vector3 petal, Vector3 ground)
    {
        var (number, off) = Sector(at, count, shift);
        var share = (away - from) / (to - from);
        var wide = MathF.PI / count * 0.92f * MathF.Pow(MathF.Sin(MathF.PI * Math.Clamp(0.22f + 0.78f * share, 0, 1)), 0.7f);
        var edge = (wide - MathF.Abs(off)) * away;
        var rim = MathF.Min(away - from, to - away);
        if (edge < 0) return (ground * Tone(at, away, count, 1), MathF.Min(-edge, rim));
        // A pale vein runs up its middle.
        var vein = Wash.SmoothStep(0.10f, 0.05f, MathF.Abs(off) * away) * Wash.SmoothStep(0.85f, 0.6f, share);
        return (Vector3.Lerp(petal * (0.94f + 0.06f * (number % 2)), pale, 0.45f * vein), MathF.Min(edge, rim));
    }

    private static (Vector3, float) Rim(Vector2 at, float away, float from) =>
        away < from + 0.45f ? Band(at, away, from, from + 0.45f, 40, red)
        : away < from + 0.8f ? Band(at, away, from + 0.45f, from + 0.8f, 28, pale)
        : Band(at, away, from + 0.8f, from + 2.4f, 32, slate);

    private static (Vector3, float) Band(Vector2 at, float away, float from, float to, int stones, Vector3 color)
    {
        var (_, off) = Sector(at, stones, 0);
        var side = stones == 1 ? 1 : (MathF.PI / stones - MathF.Abs(off)) * away;
        return (color * Tone(at, away, stones, 2), MathF.Min(side, MathF.Min(from == 0 ? 1 : away - from, to - away)));
    }

    private static float Tone(Vector2 at, float away, int stones, int seed) =>
        0.9f + 0.18f * Noise.Hash(Sector(at, stones, 0).Number, (int)(away * 1.3f), 96 + seed);

    /// <summary>Which of so many equal parts of the circle a place lies in, and the angle from its middle.</summary>
    private static (int Number, float Off) Sector(Vector2 at, int count, float shift)
    {
        var turn = (MathF.Atan2(at.X, at.Y) / MathF.Tau + 1) * count + shift;
        var number = (int)MathF.Round(turn);
        return (number % count, (turn - number) / count * MathF.Tau);
    }
}
