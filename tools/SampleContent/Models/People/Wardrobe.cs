using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>All clothes and shoes of the heroes. Better clothes have a wider outline, and go from plain hemp to jade and silver.</summary>
internal static class Wardrobe
{
    private static readonly SKColor hemp = new(0xFFC9BFA8), cream = new(0xFFE6DCC4), sage = new(0xFF93B184), ochre = new(0xFFD09C48),
        bark = new(0xFF5E4030),
        deer = new(0xFF8A5C3A), jade = new(0xFF55AC8E), silver = new(0xFFDDE5F0), azure = new(0xFF4C7FC0), violet = new(0xFF7A52B0);

    private static readonly Cloth scales = new(silver.Lighter(0.3f)) { Pattern = Cloth.Scales, PatternColor = new(0xFF5F76A0) };

    /// <summary>In the order of their files. "foot00" is shown on heroes who wear no shoes.</summary>
    public static readonly (Shoes Kind, SKColor Color, SKColor? Rim)[] Shoes =
    [
        (SampleContent.Shoes.Wrapped, new(0xFFA88A5A), null),
        (SampleContent.Shoes.Wrapped, new(0xFFC9AE62), new(0xFF9A7E42)),
        (SampleContent.Shoes.Slippers, Palette.NightBlue.Lighter(0.12f), null),
        (SampleContent.Shoes.Boots, new(0xFF7A5034), new(0xFFD8C8A0)),
        (SampleContent.Shoes.Boots, new(0xFF3F8F74), Palette.Parchment),
        (SampleContent.Shoes.Boots, new(0xFFC8762E), Palette.Night.Lighter(0.1f)),
        (SampleContent.Shoes.Boots, Palette.Parchment, Palette.Gold),
    ];

    /// <summary>In the order of their files. "body00" is shown on heroes who wear no other clothes.</summary>
    public static Outfit[] For(bool woman) =>
    [
        new(new(hemp))
        {
            Sleeves = Sleeves.Straight,
            Hem = woman ? 0.62f : 0.72f,
            Sash = new(hemp.Darker(0.35f)),
            Lapel = new(hemp.Darker(0.15f)),
            Trousers = new(hemp.Darker(0.25f)),
        },
        // The two robes of new characters: hemp dyed with indigo from below, and a short one in light green.
        new(new(cream) { Hem = Palette.NightBlue, Pattern = Cloth.Dipped, PatternColor = azure.Mix(Palette.NightBlue, 0.45f) })
        {
            Sleeves = woman ? Sleeves.Wide : Sleeves.Bound,
            Hem = woman ? 0.14f : 0.42f,
            Slit = woman ? 0.03f : 0.05f,
            Cuff = new(Palette.NightBlue.Lighter(0.15f)),
            Lapel = new(Palette.NightBlue.Lighter(0.1f)),
            Trousers = new(Palette.NightBlue.Lighter(0.2f)),
        },
        new(new(sage) { Hem = sage.Darker(0.5f) })
        {
            Hem = woman ? 0.5f : 0.62f,
            Slit = 0.08f,
            Sash = new(deer),
            Lapel = new(cream),
            Trousers = new(hemp.Darker(0.3f)),
        },
        // Deerskin over red cloth, with broad shoulders.
        new(new(Palette.Cinnabar) { Hem = Palette.Night })
        {
            Armour = new(deer) { Pattern = Cloth.Plates },
            Shoulders = new(new(deer.Lighter(0.06f)) { Pattern = Cloth.Plates, Hem = Palette.Cinnabar.Darker(0.2f) }, 3,
                woman ? 0.1f : 0.12f, -0.1f),
            Tassets = new(deer) { Pattern = Cloth.Plates, Hem = Palette.Cinnabar.Darker(0.2f) },
            Hem = woman ? 0.42f : 0.52f,
            Slit = 0.1f,
            Sash = new(Palette.Night.Lighter(0.14f)),
            Lapel = new(Palette.Cinnabar.Darker(0.3f)),
            Trousers = new(Palette.Night.Lighter(0.2f)),
        },
        // The festival dress.
        new(new(new SKColor(0xFFB8302C)) { Hem = Palette.OldGold, Pattern = Cloth.Diamonds })
        {
            Sleeves = Sleeves.Wide,
            Hem = woman ? 0.14f : 0.26f,
            Slit = woman ? 0.03f : 0.05f,
            Sash = new(Palette.OldGold),
            Lapel = new(Palette.Parchment),
        },
        // The travel coat: short, with a cape.
        new(new(ochre) { Hem = bark })
        {
            Cape = new(bark.Lighter(0.12f)) { Hem = Palette.Cinnabar.Darker(0.1f) },
            Hem = woman ? 0.62f : 0.72f,
            Slit = 0.1f,
            Sash = new(Palette.Cinnabar),
            Lapel = new(cream),
            Trousers = new(bark.Darker(0.15f)),
            Cuff = new(bark),
        },
        // The robe of the wind school: jade silk with wide sleeves, and shoulders like white wings.
        new(new(jade) { Hem = Palette.Parchment, Pattern = Cloth.Waves, PatternColor = Palette.Parchment })
        {
            Sleeves = Sleeves.Wide,
            Shoulders = new(new(Palette.Parchment) { Hem = jade.Darker(0.35f) }, 1, woman ? 0.16f : 0.18f, 0.22f),
            Hem = woman ? 0.12f : 0.2f,
            Slit = 0.05f,
            Sash = new(Palette.Parchment),
            Lapel = new(Palette.Parchment),
            Shirt = jade.Darker(0.5f),
        },
        // The silver armour: scales edged with blue, shoulders like wings, and two long blue tails.
        new(new(silver) { Hem = Palette.NightBlue, Pattern = Cloth.Waves, PatternColor = azure.Darker(0.2f) })
        {
            Armour = scales,
            Shoulders = new(scales with { Hem = azure.Darker(0.35f) }, 2, woman ? 0.17f : 0.2f, 0.34f),
            Tassets = scales with { Hem = azure.Darker(0.35f) },
            Tails = new(azure.Mix(Palette.NightBlue, 0.3f)) { Hem = Palette.OldGold },
            Hem = woman ? 0.14f : 0.22f,
            Slit = 0.09f,
            Sash = new(azure.Mix(Palette.NightBlue, 0.3f)) { Hem = Palette.OldGold },
            Lapel = new(azure.Mix(Palette.NightBlue, 0.5f)) { Hem = Palette.OldGold },
            Trousers = new(Palette.NightBlue.Lighter(0.1f)),
            Cuff = new(Palette.OldGold.Darker(0.1f)) { Pattern = Cloth.Scales, PatternColor = bark },
        },
        // The heavenly robe: white, violet towards the ground, with a ribbon that floats behind it.
        new(new(Palette.Parchment) { Hem = Palette.OldGold, Line = violet, Pattern = Cloth.Dipped, PatternColor = violet.Lighter(0.3f) })
        {
            Sleeves = Sleeves.Wide,
            Ribbon = new(violet.Lighter(0.12f)) { Hem = Palette.OldGold },
            Hem = 0.1f,
            Flare = 1.25f,
            Slit = 0.02f,
            Sash = new(Palette.OldGold) { Hem = violet },
            Lapel = new(Palette.OldGold) { Hem = violet },
            Shirt = violet.Darker(0.2f),
        },
    ];
}
