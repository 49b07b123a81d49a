using SkiaSharp;

namespace VQ.SampleContent;

internal enum Sleeves { Bound, Straight, Wide }

/// <summary>What a person wears below the neck. Heights are measured as for a man of 1.80 m.</summary>
internal sealed record Outfit(Cloth Robe)
{
    public Cloth Trousers { get; init; } = new(new SKColor(0xFF55525F));
    public Cloth Sash { get; init; } = new(Palette.Cinnabar);

    /// <summary>The bands of the collar, and what shows under them.</summary>
    public Cloth Lapel { get; init; } = new(Palette.Night.Mix(Palette.NightBlue, 0.5f));
    public SKColor Shirt { get; init; } = Palette.Parchment.Darker(0.12f);

    public Sleeves Sleeves { get; init; }
    /// <summary>No sleeves at all, only the cuffs.</summary>
    public bool BareArms { get; init; }
    public Cloth Cuff { get; init; } = new(new SKColor(0xFF5B4033));

    /// <summary>Where the skirt of the robe ends.</summary>
    public float Hem { get; init; } = 0.42f;
    /// <summary>How wide it is there, as a share of the usual.</summary>
    public float Flare { get; init; } = 1;
    /// <summary>How much of it is open in front, as a share of the whole.</summary>
    public float Slit { get; init; } = 0.05f;

    /// <summary>Plates over chest and waist, and over the shoulders unless they have separate plates.</summary>
    public Cloth? Armour { get; init; }
    public Shoulders? Shoulders { get; init; }
    /// <summary>Plates that hang over the hips.</summary>
    public Cloth? Tassets { get; init; }
    /// <summary>A short cape around the shoulders.</summary>
    public Cloth? Cape { get; init; }
    /// <summary>Two long strips down the back.</summary>
    public Cloth? Tails { get; init; }
    /// <summary>A ribbon that floats behind head and shoulders.</summary>
    public Cloth? Ribbon { get; init; }
}
