/*
 * Builds the white horse as a Beast from the shared Steed parts. Make passes on callbacks:
 * Steed.Body and Head shape the clay, Dapples colours the coat, and Dress adds mane, tail, saddle
 * rest and harness on that body.
 */
using System.Numerics;
using SkiaSharp;
using static VQ.SampleContent.Beast;

namespace VQ.SampleContent;

/// <summary>The white dragon horse: dappled like snow, with a mane that turns to the blue of ice, in red harness.</summary>
internal static class Horse
{
    private static readonly Tack tack = new(Steed.Back, Steed.Seat, 1.42f, Palette.Cinnabar.Lighter(0.05f));
    private static readonly Vector3 muzzle = new(0, -0.27f, -0.32f);
    private static readonly SKColor snow = new(0xFFFAF8F4), shadow = new(0xFFB4BED6), ice = new(0xFF6F9CD8);

    public static Beast Make()
    {
        var skeleton = Steed.Build(neck: 0.4f, tail: 0.6f);
        return new(skeleton, Steed.Pace, (c, f) => Steed.Body(c, f, tack, legs: 0.066f, paw: 1.3f), Head,
            Steed.Coat(tack, new(0xFF3A2418), Palette.OldGold, Dapples))
        {
            Triangles = 6400,
            TextureSide = 1024,
            Collar = (figure, body) => Dress(figure, body, skeleton),
        };
    }

    private static void Head(Clay c, QuadrupedSkeleton f)
    {
        Steed.Head(c, f, muzzle, broad: 1);
        c.On(QuadrupedSkeleton.Jaw, Fur, 0.02f)
            .Limb(f.HeadAt + new Vector3(0, -0.11f, -0.08f), f.HeadAt + muzzle + new Vector3(0, -0.05f, 0.045f), 0.06f, 0.036f);
    }

    private static void Dress(Sculpture figure, Clay body, QuadrupedSkeleton f)
    {
        var hair = new Locks(figure, body, Locks.Strands(snow, ice));
        for (var i = 0; i < 9; i++)
        {
            // Nine roots run from 0.12 to exactly 1 along the crest; a tenth would pass its end.
            var root = Steed.Crest(f, 0.12f + 0.11f * i);
            var length = 0.8f + 0.25f * MathF.Sin(0.4f * i) + 0.12f * (i % 2);
            hair.Add(root with { X = 0.01f }, 0.062f, new(0.12f, 0.08f, 0.05f), new(0.15f, -0.12f * length, 0.06f),
                new Vector3(0.13f, -0.24f, 0.16f) * length);
            // The lock above leaves the middle and is therefore mirrored; this one has no sideways
            // step, so on a central crest it grows once, up and back between the two falls.
            hair.Add(root, 0.05f, new(0, 0.11f, 0.04f), new(0, 0.05f, 0.2f));
        }
        hair.Add(f.HeadAt + new Vector3(0.01f, 0.08f, 0), 0.036f, new(0.01f, 0.08f, -0.13f), new(0.025f, -0.07f, -0.22f));
        // Fixed places in the model's space, not taken from the skeleton: if the legs move, these
        // must too.
        foreach (var heel in (Vector3[])[new(0.155f, 0.22f, -0.48f), new(0.155f, 0.24f, 0.57f)])
            hair.Add(heel, 0.045f, new(0, -0.05f, 0.05f), new(0, -0.17f, 0.1f));

        // Ties whole tail locks to the first tail joint; otherwise each would follow whatever skin
        // lies at its root.
        var dock = JointWeights.Of(body.Rig.Find(Joints.Tail1));
        var tail = hair with { Flat = 0.85f, Follows = _ => dock };
        for (var i = 0; i < 5; i++)
            tail.Add(f.TailAt - new Vector3(0, 0.02f, 0.02f), 0.075f, new(0.01f * i, 0.18f - 0.04f * i, 0.42f - 0.04f * i),
                new(0.03f * (i % 3), -0.3f, 0.44f - 0.05f * i), new(0.06f * (i % 2), -0.32f - 0.09f * i, 0.84f - 0.07f * i));

        tack.AddRest(figure, body.Rig);
        new Harness(figure, body, tack.Cloth).Bridle(f.HeadAt, f.HeadAt + new Vector3(0.062f, -0.25f, -0.24f), tack.Hands).Trappings(tack);
    }

    private static Vector3 Dapples(in SurfacePoint s)
    {
        // Using the distance from the middle gives both flanks the same pattern.
        var dapple = Wash.SmoothStep(0.5f, 0.7f, Noise.At(s.Place.Z * 22, (s.Place.Y + Math.Abs(s.Place.X)) * 22, 9));
        // Dapples fade in behind z = 0 and are full at 0.5. The other two terms have their edges
        // reversed, so they grow as the value falls: legs darken from 0.6 down to 0.15, the nose
        // from -1.14 forward.
        var grey = 0.3f * dapple * Wash.SmoothStep(0, 0.5f, s.Place.Z) + 0.8f * Wash.SmoothStep(0.6f, 0.15f, s.Place.Y)
            + Wash.SmoothStep(-1.14f, -1.27f, s.Place.Z);
        return ColorMath.Lit(ColorMath.Mix(ColorMath.Of(snow), ColorMath.Of(shadow), grey), 0.15f + 0.85f * s.Shade);
    }
}
