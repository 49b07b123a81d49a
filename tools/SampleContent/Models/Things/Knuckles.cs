using System.Numerics;

namespace VQ.SampleContent;

/// <summary>What is worn on the fists, from the plainest on.</summary>
/// <param name="out">1 for the left hand, -1 for the right one: where its back is.</param>
internal sealed class Knuckles(int @out)
{
    public Action<Prop>[] All =>
    [
        // Strips of hemp.
        t => Glove(t, Prop.Dyed(Metals.Hemp), null, 0.035f),
        // Hide, with studs of iron.
        t =>
        {
            Glove(t, Prop.Wood(new(0xFF7A4A2E)), Prop.Steel(Metals.Iron), 0.05f);
            Cuff(t, Prop.Wood(new(0xFF5A3628)), 0.05f, 0.042f);
        },
        // A tiger's paw with three claws.
        t =>
        {
            Glove(t, Striped, Prop.Steel(Metals.Iron), 0.055f);
            Cuff(t, Striped, 0.055f, 0.046f);
            Claws(t, Prop.Steel(Metals.Steel), 3, 0.16f, 0.011f);
        },
        // Blocks of black stone, set in gold.
        t =>
        {
            Glove(t, Prop.Wood(Metals.Black.Lighter(0.1f)), null, 0.06f);
            Cuff(t, Prop.Steel(Palette.OldGold), 0.05f, 0.048f);
            t.Clay(0.011f, 150, Prop.Wood(Metals.Black.Lighter(0.16f)),
                c => c.Box(new(@out * 0.012f, -0.045f, 0), 0.046f, 0.036f, 0.062f, 0.014f).Box(new(@out * 0.055f, 0.02f, 0), 0.02f,
                    0.038f, 0.048f, 0.01f), symmetric: false)
                .Bar(new(@out * 0.012f, -0.008f, -0.068f), new(@out * 0.012f, -0.008f, 0.068f), 0.012f, Prop.Steel(Palette.Gold), 5);
        },
        // Violet, with long blades over the knuckles and two golden horns at the wrist.
        t =>
        {
            Glove(t, Prop.Steel(Metals.Violet.Darker(0.25f)), Prop.Steel(Palette.Gold), 0.06f);
            Cuff(t, Prop.Steel(Metals.Violet.Darker(0.35f)), 0.06f, 0.052f);
            Claws(t, Metals.Blade(Metals.Violet.Lighter(0.25f), Metals.Snow), 3, 0.3f, 0.017f);
            t.Horn(Prop.Steel(Palette.Gold), new(0.012f, 0.035f), new(@out * 0.05f, 0.08f, 0), new(@out * 0.09f, 0.17f, 0.02f),
                new(@out * 0.14f, 0.3f, 0.05f))
                .Horn(Prop.Steel(Palette.Gold), new(0.01f, 0.026f), new(@out * 0.05f, 0.05f, 0), new(@out * 0.1f, 0.1f, 0.01f),
                    new(@out * 0.15f, 0.18f, 0.03f))
                .Glow(new(@out * 0.03f, 0.12f, 0), new(@out * 0.03f, -0.42f, 0), 0.14f, Metals.Violet.Darker(0.4f));
        },
    ];

    private void Glove(Prop t, Paint cover, Paint? studs, float thick)
    {
        t.Clay(0.012f, 130, cover, c => c.Box(new(@out * 0.012f, -0.006f, 0), 0.03f + (thick - 0.035f) * 0.4f, 0.047f, 0.048f, 0.014f),
            symmetric: false);
        if (studs == null) return;
        for (var i = -1.5f; i < 2; i++)
            t.Horn(studs, new(0.013f, 0.011f), new(@out * 0.012f, -0.04f, i * 0.024f), new(@out * 0.012f, -0.056f, i * 0.024f),
                new(@out * 0.012f, -0.07f, i * 0.024f));
    }

    /// <summary>It ends at the wrist: it turns with the hand, not with the arm.</summary>
    private void Cuff(Prop t, Paint paint, float length, float wide) =>
        t.Loft(10, 2, paint, Around(0.04f, wide * 0.78f), Around(0.04f + length * 0.5f, wide), Around(0.04f + length, wide * 1.12f));

    private void Claws(Prop t, Paint paint, int count, float length, float wide)
    {
        for (var i = 0; i < count; i++)
        {
            var z = (i - (count - 1) / 2f) * 0.036f;
            t.Horn(paint, new(wide * 0.5f, wide), new(@out * 0.03f, -0.03f, z), new(@out * 0.045f, -0.03f - length * 0.5f, z * 1.25f),
                new(@out * 0.015f, -0.03f - length, z * 1.35f));
        }
    }

    private Hoop Around(float y, float wide) => new(new(@out * 0.002f, y, 0), wide, wide);

    private static Vector3 Striped(in SurfacePoint s) =>
        Prop.Dyed(MathF.Sin(s.Place.Y * 170 + 2 * MathF.Sin(s.Place.Z * 70)) > 0.45f ? Metals.Black : Metals.Flame.Mix(Metals.Hemp,
            0.15f))(s);
}
