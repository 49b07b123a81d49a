/*
 * Models two gates that differ only in name and in the colour of their leaves, in metres, with the
 * ground at y 0. Gate adds the parts to one prop and ends with Roof. The leaf, knockers and foot
 * block are given at positive x only and count on the mirroring, while the pillars are placed on
 * both sides. Studded, Beam and Tiles colour each point by its position, so their measures must
 * follow the geometry.
 */
using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>A castle's gates: two studded leaves between pillars, under a tiled roof. Each is mirrored from one half.</summary>
internal sealed class GateMaker : IMaker
{
    public const string Wooden = "gate01", Iron = "gate02";

    private const float Half = 3.2f, High = 4.8f, Pillar = Half + 0.3f; // m
    private const float Eave = Pillar + 1.1f, Ridge = High + 1.75f;
    private const float StudsApart = 0.52f;

    public IReadOnlyList<string> Sources => ["Models/", "War/"];

    public IEnumerable<Job> Jobs(SampleFiles files) =>
    [
        new("the wooden gate", () => Gate(Wooden, Palette.Pillar).Save(files, $"siege/{Wooden}")),
        new("the iron gate", () => Gate(Iron, Palette.NightBlue.Mix(Palette.Stone, 0.35f)).Save(files, $"siege/{Iron}")),
    ];

    private static Sculpture Gate(string name, SKColor leaves) => WarThings.Standing($"{name}.png", side: 1024, shadow: 0, gate =>
    {
        // Given as centre and half sizes: the leaf runs from x 0.02 to 3.22, which leaves 4 cm
        // between the two.
        gate.Clay(0.06f, 300, Studded(leaves), c => c.Box(new(Half / 2 + 0.02f, High / 2, 0), Half / 2, High / 2, 0.2f, 0.04f));
        Knockers(gate);
        gate.Clay(0.06f, 300, Prop.Wood(Palette.Stone), c => c.Box(new(Pillar, 0.4f, 0), 0.5f, 0.4f, 0.6f, 0.08f));
        foreach (var side in (float[])[-Pillar, Pillar])
            gate.Bar(new(side, High + 0.6f, 0), new(side, 0.7f, 0), 0.36f, Prop.Wood(Palette.Pillar), sides: 12);
        gate.Clay(0.06f, 200, Beam, c => c.Box(new(0, High + 0.4f, 0), Pillar + 0.6f, 0.42f, 0.42f, 0.05f));
        Roof(gate);
    });

    private static void Knockers(Prop gate) => gate.Clay(0.025f, 900, Prop.Steel(Palette.Gold), clay =>
    {
        const int Links = 12;
        foreach (var z in (float[])[-0.24f, 0.24f])
        {
            // Link 0 is the top of the ring at y 2.07, just under the ball's centre, so the ring
            // hangs from it. Link 12 falls on link 0 again and closes the ring.
            Vector3 Link(int i) => new(0.5f + 0.22f * float.SinPi(2f * i / Links), 1.85f + 0.22f * float.CosPi(2f * i / Links), 1.3f * z);
            clay.Ball(new(0.5f, 2.1f, z), 0.24f, 0.24f, 0.1f);
            for (var i = 0; i < Links; i++) clay.Limb(Link(i), Link(i + 1), 0.04f, 0.04f);
        }
    });

    private static void Roof(Prop gate)
    {
        const float Pitch = 0.55f; // radians
        gate.Clay(0.06f, 700, Tiles, clay =>
        {
            foreach (var side in (float[])[-1, 1])
            {
                // The sign makes each slab fall outwards. At this pitch its inner edge comes to
                // about y 6.55, the height of Ridge, and 3 cm past the middle, so the slabs just
                // meet; another pitch needs other offsets.
                var slope = Quaternion.CreateFromAxisAngle(Vector3.UnitX, side * Pitch);
                clay.Box(new(0, Ridge - 0.5f, side * 0.78f), Eave, 0.1f, 0.95f, 0.05f, slope);
            }
        });
        gate.Clay(0.05f, 400, Prop.Wood(Palette.RoofTile.Darker(0.25f)), clay => clay
            .Limb(new(0, Ridge + 0.05f, 0), new(Eave - 0.4f, Ridge + 0.08f, 0), 0.16f, 0.16f)
            .Limb(new(Eave - 0.4f, Ridge + 0.08f, 0), new(Eave + 0.25f, Ridge + 0.6f, 0), 0.18f, 0.06f));
    }

    /// <summary>Planks, with rows of brass studs and a dark band at the foot.</summary>
    private static Paint Studded(SKColor color) => (in SurfacePoint s) =>
    {
        // A cell is 0.52 m wide and runs from -0.5 to 0.5, with its stud at 0. The absolute x
        // keeps the remainder positive on the left leaf too.
        var cell = new Vector2(Math.Abs(s.Place.X) / StudsApart % 1 - 0.5f, s.Place.Y / StudsApart % 1 - 0.5f);
        var grain = 0.8f + 0.35f * Noise.Layers(s.Place.X * 14, s.Place.Y * 0.8f, 4, 3);
        var tone = ColorMath.Of(color) * grain * (1 - 0.45f * Wash.SmoothStep(0.45f, 0.5f, Math.Abs(cell.X)));
        if (s.Place.Y < StudsApart) return ColorMath.Lit(tone * 0.45f, s.Shade);
        // The edges go from high to low, so the weight is 1 at the stud and 0 away from it. The
        // offset lets the shadow hang 2.6 cm lower than the stud.
        var shadow = Wash.SmoothStep(0.2f, 0.12f, (cell + new Vector2(0, 0.05f)).Length());
        var brass = ColorMath.Of(Palette.OldGold) * (0.85f + 2.5f * cell.Y);
        return ColorMath.Lit(ColorMath.Mix(tone * (1 - 0.5f * shadow), brass, Wash.SmoothStep(0.15f, 0.12f, cell.Length())), s.Shade);
    };

    private static Vector3 Beam(in SurfacePoint s)
    {
        var edge = Wash.SmoothStep(0.26f, 0.29f, Math.Abs(s.Place.Y - High - 0.4f));
        return ColorMath.Lit(ColorMath.Mix(ColorMath.Of(Palette.RoofTile), ColorMath.Of(Palette.OldGold), edge), s.Shade);
    }

    private static Vector3 Tiles(in SurfacePoint s)
    {
        var rib = Math.Abs(float.SinPi(s.Place.X / 0.3f));
        // Rises from 0 to 1 over each 0.32 m away from the ridge; the jump back to 0 draws the
        // edge between two rows of tiles.
        var course = Math.Abs(s.Place.Z) / 0.32f % 1;
        return ColorMath.Lit(ColorMath.Of(Palette.RoofTile) * (0.65f + 0.6f * rib + 0.2f * course), s.Shade);
    }
}
