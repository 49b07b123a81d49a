/*
 * Builds the minimap's atlas and its table of places in one pass, so that the two agree. Write
 * hands HudArtMaker a callback that draws each marker in its cell and appends a line to the shared
 * table, then stores the text. The callback must have run before the text is stored.
 */
using System.Text;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>The minimap's markers on their atlas, and the text that says where each one lies.</summary>
internal static class MapMarkers
{
    private const int Density = 4, Cell = 20, Columns = 4;

    private static readonly (string Name, int Size, Emblem Emblem)[] markers =
    [
        ("WEAPON", 13, Emblems.Swords), ("DRESS", 12, Emblems.Robe), ("DOCTOR", 12, Emblems.Gourd), ("BOOK", 12, Emblems.OpenBook),
        ("MUNPA", 12, Emblems.Banner), ("WAREHOUSE", 12, Emblems.Chest), ("CASTLEMANAGER", 12, Emblems.Tower),
            ("PYOGUK", 12, Emblems.Wheel),
        ("LOGIN", 12, Emblems.Star), ("MAPCHANGE", 14, Emblems.Gate), ("YEONMU", 5, Emblems.Bystander),
            ("PARTYMEMBER", 9, Emblems.Companion),
        ("SELF", 15, Emblems.Hero),
    ];

    public static void Write(SampleFiles files)
    {
        var table = new StringBuilder($"density {Density}\n");
        HudArtMaker.Add(files, "Hud/minimapIcons", Columns * Cell, Columns * Cell, (canvas, _) =>
        {
            // A marker that the atlas lacks is drawn with this corner.
            using var white = Drawing.Brush(SKColors.White);
            canvas.DrawRect(SKRect.Create(4, 4), white);
            foreach (var (i, (name, size, emblem)) in markers.Index())
            {
                // Cell 0 holds the white corner, so markers start at cell 1. WAREHOUSE, at index
                // 5, takes cell 6: row 1, column 2, place (42, 22). Its line reads "WAREHOUSE 168
                // 88 48 48", as the table counts four to a unit.
                var (row, column) = Math.DivRem(i + 1, Columns);
                var place = SKRectI.Create(column * Cell + 2, row * Cell + 2, size, size);
                emblem.Draw(canvas, SKRect.Inflate(place, -0.3f, -0.3f));
                table.Append($"{name} {place.Left * Density} {place.Top * Density} {size * Density} {size * Density}\n");
            }
        });
        files.AddResource("UiSkin/Hud/minimapIcons.txt", table.ToString());
    }
}
