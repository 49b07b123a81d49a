/*
 * Builds the qilin on the shared horse body from Steed. Make hands Body and Head to the Beast as
 * callbacks that shape the clay, and Dress as its Collar, which adds antlers, flames, tail, saddle
 * rest and harness to the figure. One static Tack serves sculpting, coat and harness, so the
 * saddle's shape and colours agree. Antlers and Ruff take their sizes as arguments and keep no
 * state.
 */
using System.Numerics;
using SkiaSharp;
using static VQ.SampleContent.Beast;

namespace VQ.SampleContent;

/// <summary>The qilin: a stag's antlers, scales of jade with gold rims, and mane, heels and tail of golden flame.</summary>
internal static class Qilin
{
    /// <summary>
    /// Head and Ruff must get the same width, since both place things by Steed.EyeAt: with
    /// different values the brows would drift off the eyes.
    /// </summary>
    private const float Broad = 1.2f;

    private static readonly Tack tack = new(Steed.Back, Steed.Seat, 1.5f, Palette.Cinnabar);
    /// <summary>
    /// Relative to the head's joint. Steed.Head adds HeadAt to its own copy, so the jaw below must
    /// add it again.
    /// </summary>
    private static readonly Vector3 muzzle = new(0, -0.15f, -0.33f);
    private static readonly SKColor amber = new(0xFFE89A2C), straw = new(0xFFFFF2B4);

    public static Beast Make()
    {
        // The skeleton is captured for Dress, because Collar passes only the figure and the body.
        var skeleton = Steed.Build(neck: 0.4f, tail: 0.9f);
        var scales = Steed.Scales(new(0xFF24705E), new(0xFF4FB494), Palette.Gold, new(0xFFF0E2B0));
        return new(skeleton, Steed.Pace, Body, Head, Steed.Coat(tack, Palette.Gold, Palette.OldGold, scales))
        {
            Triangles = 6400,
            TextureSide = 1024,
            Collar = (figure, body) => Dress(figure, body, skeleton),
        };
    }

    /// <summary>Branching antlers that sweep back.</summary>
    public static void Antlers(Sculpture figure, Clay body, Vector3 head, float back)
    {
        var root = head + new Vector3(0.045f, 0.06f, -0.05f);
        // Every point of the antlers gets the head joint's weights, so they turn stiffly with the
        // head and don't bend with the neck.
        var onHead = JointWeights.Of(body.Rig.Find(Joints.Head));
        new Locks(figure, body, Locks.Strands(Palette.OldGold, Ivory.Lighter(0.4f))) { Horny = true, Follows = _ => onHead }
            .Add(root, 0.034f, new(0.04f, 0.2f, 0.02f), new(0.17f, 0.22f, back), new(0.15f, 0.44f, back))
            .Add(root + new Vector3(0.035f, 0.11f, 0.04f), 0.021f, new(0, 0.07f, -0.08f), new(0.01f, 0.17f, -0.07f))
            .Add(root + new Vector3(0.1f, 0.21f, back * 0.5f), 0.018f, new(0, 0.08f, -0.04f), new(-0.02f, 0.17f, -0.02f));
    }

    /// <summary>Brows, cheeks, beard and mane.</summary>
    public static void Ruff(Locks flames, QuadrupedSkeleton f, float broad, float size)
    {
        var h = f.HeadAt;
        flames.Add(Steed.EyeAt(f, broad) + new Vector3(-0.02f, 0.03f, -0.03f), 0.024f, new(0.05f, 0.02f, 0.05f), new(0.07f, 0.1f, 0.12f));
        for (var i = 0; i < 3; i++)
            flames.Add(h + new Vector3(0.085f * broad, -0.02f - 0.055f * i, -0.01f), 0.048f * size,
                new Vector3(0.09f, -0.04f - 0.02f * i, 0.09f) * size, new Vector3(0.13f, 0.1f - 0.09f * i, 0.24f) * size);
        flames.Add(h + new Vector3(0, -0.17f, -0.2f), 0.04f, new(0, -0.12f, -0.04f), new(0, -0.24f, 0.08f));
        // The shares of the crest run from 0.37 to 0.37 + 0.105 * 6 = 1, the poll, while tall
        // grows from 0.45 to 0.93 of size: the mane is lowest near the withers and highest behind
        // the head.
        for (var i = 0; i < 7; i++)
        {
            var root = Steed.Crest(f, 0.37f + 0.105f * i);
            var tall = size * (0.45f + 0.08f * i);
            flames.Add(root, 0.07f, new Vector3(0, 0.17f, 0.02f) * tall, new Vector3(0, 0.1f, 0.2f) * tall,
                new Vector3(0, 0.28f, 0.26f) * tall);
            // Every second tuft also gets a lock that hangs out to the side; its root is moved to
            // X = 0.02, off the middle line.
            if (i % 2 == 1)
                flames.Add(root with { X = 0.02f }, 0.058f, new(0.14f, 0.02f, 0.04f), new(0.13f, -0.1f, 0.16f), new(0.2f, -0.03f, 0.27f));
        }
    }

    private static void Body(Clay c, QuadrupedSkeleton f)
    {
        Steed.Body(c, f, tack, legs: 0.07f, paw: 1.3f);
        // A short stump only; it reaches past the tuft's root in Dress (0.28 against 0.22), so the
        // flames grow out of solid clay.
        c.On(Joints.Tail1, Tail, 0.04f).Limb(f.TailAt - new Vector3(0, 0.04f, 0.04f), f.TailAt + new Vector3(0, -0.02f, 0.28f), 0.06f,
            0.04f);
    }

    private static void Head(Clay c, QuadrupedSkeleton f)
    {
        Steed.Head(c, f, muzzle, Broad);
        c.On(QuadrupedSkeleton.Jaw, Fur, 0.012f)
            .Limb(f.HeadAt + new Vector3(0, -0.12f, -0.08f), f.HeadAt + muzzle + new Vector3(0, -0.075f, 0.03f), 0.062f, 0.04f);
    }

    private static void Dress(Sculpture figure, Clay body, QuadrupedSkeleton f)
    {
        var flames = new Locks(figure, body, Locks.Strands(amber, straw));
        Antlers(figure, body, f.HeadAt, back: 0.2f);
        Ruff(flames, f, Broad, size: 1);
        Steed.LegFlames(flames);
        var tail = (flames with { Flat = 0.8f }).OnTail(f);
        var tuft = f.TailAt + new Vector3(0, -0.02f, 0.22f);
        // The locks fan upward and shorten: the last point goes from (0, 0.06, 0.66) at i = 0 to
        // (0, 0.54, 0.34) at i = 4. Odd ones swing sideways, even ones stay in the middle.
        for (var i = 0; i < 5; i++)
            tail.Add(tuft, 0.08f, new(0.04f * (i % 2), -0.14f + 0.06f * i, 0.36f - 0.03f * i),
                new(0.1f * (i % 2), 0.02f + 0.09f * i, 0.34f - 0.06f * i),
                new(0.12f * (i % 2), 0.06f + 0.12f * i, 0.66f - 0.08f * i));

        tack.AddRest(figure, body.Rig);
        new Harness(figure, body, tack.Cloth).Bridle(f.HeadAt, f.HeadAt + new Vector3(0.075f, -0.17f, -0.23f), tack.Hands).Trappings(tack);
    }
}
