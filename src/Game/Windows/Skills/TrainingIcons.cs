namespace VQ.Game.Windows;

/// <summary>The abilities' icons: the cells of one packaged picture, counted in rows from its upper left corner.</summary>
internal static class TrainingIcons
{
    private const int Columns = 10, Rows = 9;

    private static readonly Sprite?[] sprites = new Sprite?[Columns * Rows];

    /// <summary>Null without the picture, and for a number beyond it.</summary>
    public static Sprite? Get(int icon)
    {
        if (icon < 0 || icon >= sprites.Length || Resources.Texture("UiSkin/Hud/abilityIcons") is not { } atlas) return null;
        if (sprites[icon] is { } known && known.Texture == atlas) return known;
        var size = new Vector2((float)atlas.Width / Columns, (float)atlas.Height / Rows);
        var (row, column) = Math.DivRem(icon, Columns);
        return sprites[icon] = new Sprite(atlas, new Rect(size.X * column, size.Y * (Rows - 1 - row), size.X, size.Y), new Vector2(0.5f));
    }
}
