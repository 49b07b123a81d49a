/*
 * Draws a few fixed pictures at 96 pixels a side and stores them as resources, all within one job.
 * Lone icons go through IconMaker.Single; the stamp and the strip of worn gear have other
 * proportions, so they call IconMaker.Draw on canvases of their own. The strip takes its drawings
 * from ItemPictures, one square cell for each entry of the worn list, in that order.
 */
using SkiaSharp;
using static VQ.SampleContent.IconPen;

namespace VQ.SampleContent;

/// <summary>The pictures of the item window that ship with the application.</summary>
public sealed class ItemArtMaker : IMaker
{
    private const int Side = 96;

    // What the empty cells of worn gear show, in the client's order.
    private static readonly int[] worn =
    [
        (int)ItemIcon.Hat + 1, (int)ItemIcon.Robe, (int)ItemIcon.Cape, (int)ItemIcon.Belt, (int)ItemIcon.Armlet, (int)ItemIcon.Shoes + 1,
        (int)ItemIcon.Necklace, (int)ItemIcon.Ring + 1, (int)ItemIcon.Ring + 1, (int)ItemIcon.Earring, (int)ItemIcon.Earring,
        (int)ItemIcon.Bracelet, (int)ItemIcon.Sword + 1,
    ];

    public IReadOnlyList<string> Sources => ["Ui/Icons/"];

    public IEnumerable<Job> Jobs(SampleFiles files) =>
    [
        new("item art", () =>
        {
            files.AddResource("TreasureFragment.png", IconMaker.Single(Side, PaperIcons.Fragment).EncodePng());
            files.AddResource("PetSlotScroll.png", IconMaker.Single(Side, PaperIcons.PetScroll).EncodePng());
            files.AddResource("UiSkin/Hud/vq-coin.png", IconMaker.Single(Side, MallCoin).EncodePng());
            files.AddResource("UiSkin/Hud/nft-stamp.png", Bleed.Into(Drawing.Draw(Side, Side / 2, Stamp)).EncodePng());
            files.AddResource("UiSkin/WindowArt/equipment.png",
                Bleed.Into(Drawing.Draw(Side * worn.Length, Side, Silhouettes)).EncodePng());
        }),
    ];

    internal static void MallCoin(IconPen p)
    {
        p.Solid(Oval(50, 50, 46, 46), MaterialColors.Gold);
        p.Solid(Oval(50, 50, 34, 34), MaterialColors.Jade.Darker(0.25f));
        p.Even("M50 56L40 31H25L44 75H50", MaterialColors.Gold.Lighter(0.3f));
    }

    /// <summary>
    /// The area is square though the picture is only half as high, so just the grid's upper half, y
    /// from 0 to 50, can be seen. The plate ends at 47.
    /// </summary>
    private static void Stamp(SKCanvas canvas) => IconMaker.Draw(canvas, SKRect.Create(Side, Side), p =>
    {
        p.Solid(Slab(3, 3, 94, 44, 8), MaterialColors.Violet.Darker(0.35f));
        p.Line("M15 37V13L32 37V13M44 37V13H59M44 25H56M68 13H87M77.5 13V37", 5.5f, MaterialColors.Gold.Lighter(0.4f));
    });

    private static void Silhouettes(SKCanvas canvas)
    {
        using var faint = Drawing.Brush(SKColors.White.Fade(0.32f));
        // The silhouettes are drawn at full strength into a layer, which is then laid down faintly
        // as a whole. Fading each solid instead would let overlapping parts show through as darker
        // or lighter spots.
        canvas.SaveLayer(faint);
        foreach (var (i, icon) in worn.Index())
            IconMaker.Draw(canvas, SKRect.Create(i * Side, 0, Side, Side), pen => ItemPictures.Draw(pen, icon), Palette.Mist);
        canvas.Restore();
    }
}
