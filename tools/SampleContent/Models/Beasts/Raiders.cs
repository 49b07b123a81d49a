/*
 * Dresses three human enemies, a bandit, an archer and a clay soldier, as Appearance values made
 * of physique, face, clothes and gear. Hat, weapon and back pieces are functions that take a Prop
 * and add their shapes to it; Mask, Pelt and Quiver are the ones made here. Clay also has a Glaze,
 * which recolours its surface as burnt earth.
 */
using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>Enemies who look like people.</summary>
internal static class Raiders
{
    /// <summary>
    /// These must stay above the appearances: static fields are set in the order of the text, and a
    /// colour declared further down would still be empty when used.
    /// </summary>
    private static readonly SKColor moss = new(0xFF4A5240), hide = new(0xFF6A4E38), soot = new(0xFF2B2830), sand = new(0xFFB98A62);

    /// <summary>A cloth over nose and mouth.</summary>
    private static void Mask(Prop t)
    {
        Hoop At(float y, float wide, float deep) => new(new(0, y, -0.012f), wide, deep);
        t.Put(new Loft(18, 4, At(1.658f, 0.064f, 0.08f), At(1.645f, 0.068f, 0.092f), At(1.6f, 0.062f, 0.08f), At(1.545f, 0.07f, 0.075f))
            .Of(_ => default),
            Prop.Dyed(Palette.Cinnabar.Darker(0.3f)));
    }

    public static readonly Appearance Bandit = new(Physique.Man with { Tall = 1.78f, Shoulder = 0.185f }, FaceLook.Stern,
        new(new(moss) { Hem = soot })
        {
            Hem = 0.66f,
            Slit = 0.12f,
            Sash = new(Palette.Cinnabar.Darker(0.25f)),
            Lapel = new(hide),
            Trousers = new(soot.Lighter(0.1f)),
            Cuff = new(hide)
        })
    {
        // The lambda looks up the hairstyle when it is called, whereas Archer reads its own from
        // the list as soon as the field is set.
        Hair = h => Hairstyles.Men[4](h),
        Ribbons = Palette.Cinnabar.Darker(0.3f),
        Hat = Mask,
        Shoes = (Shoes.Boots, hide.Darker(0.4f)),
        Right = Sabres.Iron,
        OnBack = Pelt,
    };

    public static readonly Appearance Archer = new(Physique.Man with { Tall = 1.74f }, FaceLook.Stern,
        new(new(hide) { Hem = soot })
        {
            Hem = 0.7f,
            Slit = 0.12f,
            Sash = new(soot),
            Lapel = new(moss),
            Trousers = new(moss.Darker(0.3f)),
            Cuff = new(soot.Lighter(0.1f)),
        })
    {
        Hair = Hairstyles.Men[3],
        Hat = t => { Hats.Straw(t); Mask(t); },
        Shoes = (Shoes.Wrapped, hide.Darker(0.4f)),
        Left = t => Bows.Hunting(t.Turned(Matrix4x4.CreateRotationX(-MathF.PI / 2))),
        OnBack = Quiver,
    };

    /// <summary>A soldier of burnt clay, from an ancient tomb.</summary>
    public static readonly Appearance Clay = new(Physique.Man with { Tall = 1.86f, Shoulder = 0.19f, Girth = 1.08f }, FaceLook.Moustached,
        new(new(sand))
        {
            Armour = new(sand) { Pattern = Cloth.Plates, PatternColor = soot },
            Hem = 0.5f,
            Slit = 0.04f,
            Sash = new(sand.Darker(0.3f)),
            Lapel = new(sand.Darker(0.2f)),
            Cuff = new(sand)
        })
    {
        Hair = h => h.Cap().Knot(new(0.03f, 1.82f, 0.02f), 0.034f),
        HairColor = soot,
        Shoes = (Shoes.Boots, sand),
        Right = Spears.Guard,
        Glaze = static (color, s) =>
        {
            // Only brightness survives from the incoming colour. A brightness of 0.5 lands at 0.6
            // between dark and light clay, and black still gets 0.15, so nothing turns fully
            // black.
            var light = (color.X + color.Y + color.Z) / 3;
            var worn = Noise.Layers(s.Place.X * 14 + s.Place.Z * 9, s.Place.Y * 12, 51, 4);
            var crack = Math.Abs(Noise.Layers(s.Place.X * 9 + s.Place.Z * 9, s.Place.Y * 9, 52, 3) - 0.5f);
            // Worn places then turn up to half grey, and thin cracks are darkened to 0.7.
            var burnt = Vector3.Lerp(new(0.2f, 0.12f, 0.1f), new(0.84f, 0.58f, 0.42f), Math.Clamp(0.15f + light * 0.9f, 0, 1));
            return Vector3.Lerp(burnt, new(0.62f, 0.58f, 0.54f), 0.5f * Wash.SmoothStep(0.55f, 0.75f, worn)) * (crack < 0.005f ? 0.7f : 1);
        },
    };

    private static void Pelt(Prop t) =>
        t.Clay(0.014f, 420, (in SurfacePoint s) => Beast.Hair(s, new(0xFF5E5048), new(0xFF8A7A68), new(0xFF5E5048), 0), c =>
        {
            // Five strands step outwards from x 0.05 to 0.17 and forward over the shoulder, each a
            // little lower than the last. They are given for one side only.
            for (var i = 0; i < 5; i++)
                c.Limb(new(0.05f + i * 0.03f, 1.53f - 0.012f * i, 0.05f - 0.02f * i),
                    new(0.075f + i * 0.036f, 1.46f - 0.014f * i, 0.09f - 0.034f * i), 0.042f, 0.012f);
            // Covers the spine, where the strands leave the middle open.
            c.Limb(new(0, 1.53f, 0.08f), new(0, 1.4f, 0.125f), 0.05f, 0.02f);
        });

    private static void Quiver(Prop t)
    {
        // The quiver hangs slantwise across the back, its mouth behind the left shoulder.
        Vector3 foot = new(-0.1f, 1.12f, 0.14f), mouth = new(0.1f, 1.5f, 0.16f);
        t.Bar(mouth, foot, 0.045f, Prop.Wood(hide), 10);
        for (var i = 0; i < 5; i++)
        {
            // Scatters the five arrows without chance, so that each build is alike: i = 3 gives
            // (0.016, 0.01, -0.012).
            var aside = new Vector3(0.016f * (i - 2), 0.01f * (i % 2), 0.012f * (i % 3 - 1));
            // Shafts stand out by a fifth of the quiver's length, about 9 cm, and the feathers
            // reach slightly past their ends.
            t.Bar(mouth + aside + (mouth - foot) * 0.2f, mouth + aside, 0.004f, Prop.Wood(sand), 4)
                .Tuft(mouth + aside + (mouth - foot) * 0.22f, mouth + aside + (mouth - foot) * 0.06f, 0.012f, Palette.Parchment);
        }
    }
}
