/*
 * Turns drawing callbacks into PNG resources under UiSkin. Jobs pairs labels with the methods that
 * make the groups of pictures; those in this class call Add, which sizes the canvas, scales it to
 * units, runs the callback and files the result. OnMedallion and Part place an emblem within its
 * area. GuideArt files its pictures through Add too, so a change there reaches them as well.
 */
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>Draws the pictures of the HUD: the hero's frame, the minimap's ring, the dock and the menus' icons.</summary>
public sealed class HudArtMaker : IMaker
{
    // Pixels for a unit. A power of two, so that a screen of 720 or 1440 lines meets one of the picture's levels exactly.
    private const int Density = 4;
    private const int DockIcon = 37;

    // In the order of the dock's cells.
    private static readonly (string Name, Emblem Emblem)[] dock =
    [
        ("shop", Emblems.Shop), ("character", Emblems.Person), ("skill", Emblems.Sword), ("training", Emblems.OpenBook),
        ("bag", Emblems.Bag), ("menu", Emblems.Scroll), ("settings", Emblems.Gear),
    ];

    /// <summary>
    /// The names become file names, so renaming an entry moves its picture. One emblem may serve
    /// several entries: Emblems.Paw is "pet" here and "Paw" in the next list.
    /// </summary>
    private static readonly (string Name, Emblem Emblem)[] worldMenu =
    [
        ("map", Emblems.Map), ("journal", Emblems.Journal), ("party", Emblems.Party), ("friends", Emblems.Friends),
            ("mail", Emblems.Letter),
        ("guild", Emblems.Banner), ("pet", Emblems.Paw), ("exchange", Emblems.Exchange), ("stall", Emblems.Stall), ("pk", Emblems.Swords),
        ("vq-topup", Emblems.Ingot),
    ];

    private static readonly (string Name, Emblem Emblem)[] actionMenu =
    [
        ("Compass", Emblems.Compass), ("Bot", Emblems.Bot), ("Settings", Emblems.Gear), ("Paw", Emblems.Paw), ("Pulse", Emblems.Pulse),
        ("Person", Emblems.Person), ("Logout", Emblems.Door), ("Power", Emblems.Power), ("Play", Emblems.Play),
    ];

    public IReadOnlyList<string> Sources => ["Ui/Hud/", "Ui/Lacquer.cs", "Ui/Surfaces.cs"];

    /// <summary>
    /// The lambdas put off the drawing until a job is run; building the list draws nothing.
    /// </summary>
    public IEnumerable<Job> Jobs(SampleFiles files) =>
    [
        new("the hero's frame", () => HeroFrame(files)),
        new("the minimap's frame", () => MapFrame(files)),
        new("the minimap's markers", () => MapMarkers.Write(files)),
        new("the guide", () => GuideArt.Write(files)),
        new("the activities", () => Activities(files)),
        new("the dock", () => Dock(files)),
        new("the menus' icons", () => Menus(files)),
    ];

    /// <param name="width">In units, like the height and all that is drawn.</param>
    internal static void Add(SampleFiles files, string path, int width, int height, DialogDrawing draw)
    {
        // A picture of 37 units gets 148 pixels a side, and after the scale the callback still
        // draws from 0 to 37.
        var picture = Drawing.Draw(width * Density, height * Density, canvas =>
        {
            canvas.Scale(Density);
            draw(canvas, SKRect.Create(width, height));
        });
        files.AddResource($"UiSkin/{path}.png", Bleed.Into(picture).EncodePng());
    }

    private static void HeroFrame(SampleFiles files)
    {
        Gauge("hp", 185, 18, 5, new SKColor(0xFFCE3A34));
        Gauge("mp", 171, 16, 3, new SKColor(0xFF3A6ED6));
        Gauge("guard", 144, 16, 3, Palette.OldGold.Darker(0.12f));
        Add(files, "Hud/HeroPc/portrait-ring", 80, 80, (canvas, area) => HudPieces.Ring(canvas, area, 3.6f));
        Add(files, "Hud/HeroPc/portrait-ground", 36, 36, HudPieces.Dusk);
        Add(files, "Hud/HeroPc/level-badge", 25, 25, HudPieces.Medallion);

        // Makes two pictures for a gauge: a track in the gauge's own size, and a fill of 8 x 10
        // units in which only the colour varies.
        void Gauge(string name, int width, int height, int fillTop, SKColor color)
        {
            Add(files, $"Hud/HeroPc/{name}-track", width, height, (canvas, area) => HudPieces.Track(canvas, area, fillTop));
            Add(files, $"Hud/HeroPc/{name}-fill", 8, 10, (canvas, area) => HudPieces.Fill(canvas, area, color));
        }
    }

    private static void MapFrame(SampleFiles files)
    {
        Add(files, "Hud/Desktop/map-ring", 134, 134, (canvas, area) => HudPieces.Ring(canvas, area, 4));
        Add(files, "Hud/Desktop/map-title", 160, 24, HudPieces.Title);
        Add(files, "Hud/Desktop/coordinates", 76, 20, (canvas, area) => HudPieces.Plate(canvas, area, 3));
        Add(files, "Hud/Desktop/map-expand", 28, 28, OnMedallion(Emblems.Expand, 0.58f));
        Add(files, "Hud/Desktop/map-journal", 28, 28, OnMedallion(Emblems.Journal, 0.6f));
        Add(files, "Hud/Desktop/map-pin", 28, 28, OnMedallion(Emblems.Pin, 0.6f));
        Add(files, "Hud/Desktop/quest", 350, 84, (canvas, area) => Surfaces.Window(canvas, area, 1));
        Add(files, "Hud/Desktop/shortcut", 50, 48, (canvas, area) => HudPieces.Plate(canvas, area, 4));
    }

    private static void Activities(SampleFiles files)
    {
        Add(files, "Hud/activity-chest", 30, 30, OnMedallion(Emblems.Chest, 0.66f));
        Add(files, "Hud/jigsaw", JigsawArt.Width, JigsawArt.Height, JigsawArt.Draw);
    }

    private static void Dock(SampleFiles files)
    {
        // Skips the first entry, the shop, which is drawn at its own size below. It must therefore
        // stay first in the list.
        foreach (var (name, emblem) in dock.Skip(1)) Add(files, $"Hud/Desktop/icon-{name}", DockIcon, DockIcon, OnMedallion(emblem, 0.68f));
        Add(files, "Hud/Desktop/skill-dock", 480, 101, HudPieces.SkillDock);
        Add(files, "Hud/Desktop/icon-ground", DockIcon, DockIcon, HudPieces.Medallion);
        // The mall's picture is shown a fifth larger: its medallion stays as large as the others, and its roof stands out of it.
        Add(files, "Hud/Desktop/icon-shop", 44, 44, (canvas, area) =>
        {
            // 44 / 1.2 = 36.7 units, nearly the 37 of the other icons.
            HudPieces.Medallion(canvas, Part(area, 1 / 1.2f));
            // Replacing Location keeps the size, 0.68 * 44 = 29.9. Centred, it would start at
            // about 7 on both axes; 4.5 raises it by 2.5.
            Emblems.Shop.Draw(canvas, Part(area, 0.68f) with { Location = new(7, 4.5f) });
        });
        Add(files, "Hud/menu", 3 * 40, 2 * 40, (canvas, _) =>
        {
            // Cells of 40 units with a margin of 1, three to a row: i = 4 starts at (41, 41). The
            // seventh entry, settings, stays out.
            for (var i = 0; i < 6; i++) OnMedallion(dock[i].Emblem, 0.68f)(canvas, SKRect.Create(i % 3 * 40 + 1, i / 3 * 40 + 1, 38, 38));
        });
    }

    private static void Menus(SampleFiles files)
    {
        Add(files, "Hud/nft-market", 32, 32, Emblems.Stall.Draw);
        // No medallion here: the emblem stands alone and takes 36 of the 50 units.
        foreach (var (name, emblem) in worldMenu)
            Add(files, $"WorldMenu/{name}", 50, 50, (canvas, area) => emblem.Draw(canvas, Part(area, 0.72f)));
        foreach (var (name, emblem) in actionMenu)
            Add(files, $"ActionMenu/{name}", 25, 25, (canvas, area) => emblem.Draw(canvas, Part(area, 0.9f)));
    }

    /// <summary>
    /// Returns a callback for Add. The medallion is drawn first so that the emblem lies on it.
    /// </summary>
    private static DialogDrawing OnMedallion(Emblem emblem, float share) => (canvas, area) =>
    {
        HudPieces.Medallion(canvas, area);
        emblem.Draw(canvas, Part(area, share));
    };

    /// <summary>
    /// Shrinks the area about its middle, since a share below 1 makes the inflation negative. For
    /// 0.68 of 37 units, 37 * -0.32 / 2 = -5.92 takes 5.92 off each side and 25.16 remain.
    /// </summary>
    private static SKRect Part(SKRect area, float share) =>
        SKRect.Inflate(area, area.Width * (share - 1) / 2, area.Height * (share - 1) / 2);
}
