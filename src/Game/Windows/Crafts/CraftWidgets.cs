/*
 * Builds the small pieces that crafting windows are put together from: fitted text, coloured
 * patches and a panel scaled to the screen. Positions and sizes are in the parent's units, and
 * nothing is kept between calls.
 */
namespace VQ.Game.Windows;

/// <summary>Widgets that the forge and the recipe window share.</summary>
internal static class CraftWidgets
{
    public const string LoadingRecipes = "กำลังโหลดสูตรจากตารางเกม";

    public static readonly Color CellFill = Color.Bytes(20, 31, 44);

    public static string RecipeCount(int recipes) => GameLanguage.Fill("หลอมได้ {0} สูตร", recipes);

    /// <summary>One line, which shrinks to fit its box.</summary>
    public static LocalizedLabel Text(
        Node parent, string text, float x, float y, float w, float h, int size, Color color, TextAlign align = TextAlign.MiddleLeft)
    {
        var label = Ui.Label(parent, text, size, color, align);
        Ui.Box(label.Rt, x, y, w, h);
        // The text may shrink to two thirds, rounded down: 18 goes to 12, 13 to 8.
        FitText.On(label, size, size * 2 / 3);
        return label;
    }

    public static RectNode Patch(Node parent, string name, Color color, float x, float y, float w, float h, bool hit = false) =>
        Ui.Box(Ui.Img(parent, name, color, raycast: hit).Rt, x, y, w, h);

    public static RectNode CentredPanel(Ui.Root root, string name, float width, float height, float largestScale)
    {
        // Keeps at least 8 units free on each side. A panel of 1000 x 800 on a root of 1280 x 720
        // gets min(1.264, 0.88) = 0.88, if largestScale allows it.
        var scale = Math.Min(largestScale, Math.Min((root.Width - 16) / width, (root.Height - 16) / height));
        var panel = Ui.ClassicPanel(root.Rt, name).Rt;
        // The offset comes from the scaled size, here (200, 8), while the box keeps its unscaled
        // size and the scale is set afterwards.
        Ui.Box(panel, (root.Width - width * scale) / 2, (root.Height - height * scale) / 2, width, height);
        panel.Scale = new Vector3(scale);
        return panel;
    }
}
