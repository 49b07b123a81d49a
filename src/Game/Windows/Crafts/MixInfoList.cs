/*
 * Draws recipes and uses of an item into one scrolling content node, from top to bottom. Height is
 * the running position: each piece is placed at it and then moves it on, so the order of the calls
 * is the order on the screen. Height only grows, so a list that is filled again needs a new
 * instance. Tapped cells report their item through go.
 */
using System.Globalization;
using VQ.Net;
using static VQ.Game.Windows.CraftWidgets;

namespace VQ.Game.Windows;

/// <summary>The recipe window's list. Each section goes below the one before.</summary>
/// <param name="go">Shows the item of a cell that was tapped.</param>
internal sealed class MixInfoList(RectNode content, GameClient game, Action<int> go)
{
    public const float Width = 728;

    public static readonly Color Good = Color.Bytes(143, 240, 168), Bad = Color.Bytes(255, 122, 106);

    private const string ForOne = "คิดต่อ 1 ชิ้น แต่หน้าหลอมใช้ทั้งกอง";
    /// <summary>
    /// 60 uses make five full rows of 12, and 12 cells at a pitch of 60 take 720 of the 728 units
    /// of width.
    /// </summary>
    private const int UsedCap = 60, CellsInRow = 12, MaterialsDrawn = 4;
    private const float CellPitch = 60;

    private static readonly Color cellRim = Color.Bytes(138, 112, 56), rowFill = Color.Bytes(17, 28, 43);
    private static readonly Color risky = Color.Bytes(255, 225, 74);

    /// <summary>
    /// Where the next section starts, and after the last one the height that the content needs.
    /// </summary>
    public float Height { get; private set; }

    public static void Cell(Node parent, int idx, float x, float y, float size, Action<int>? tapped)
    {
        // The patch takes hits only if there is something to call, so a cell without an action
        // gets no button either.
        var rim = Patch(parent, $"item {idx}", cellRim, x, y, size, size, hit: tapped != null);
        Ui.Stretch(Ui.Img(rim, "fill", CellFill).Rt, 2, 2, 2, 2);
        Ui.Stretch(ItemPicture.Of(rim, "icon", idx).Rt, 3, 3, 3, 3);
        if (tapped != null) rim.Add<Button>().Clicked += () => tapped(idx);
    }

    /// <param name="stacks">The item is stackable. Recipes name the cost of one piece, but the forge takes the whole stack.</param>
    public void AddRecipes(List<MixRecipe> recipes, bool stacks)
    {
        if (recipes.Count == 0) return;
        // Leaves Height alone, because the note shares its line with the heading that follows.
        if (stacks) Text(content, ForOne, 300, Height, Width - 308, 30, 15, Ui.TextDim, TextAlign.MiddleRight);
        AddHeading("หลอมแล้วได้");
        foreach (var recipe in recipes) AddRecipe(recipe);
        Height += 6;
    }

    public void AddUses(List<int> results)
    {
        AddHeading("ไอเทมนี้ใช้เป็นวัตถุดิบของ");
        // An empty list still gets its heading and a line that says so, unlike AddRecipes, which
        // draws nothing.
        if (results.Count == 0)
        {
            Text(content, "— ไม่มี —", 8, Height, 300, 28, 15, Ui.TextDim);
            Height += 32;
            return;
        }
        foreach (var row in results.Take(UsedCap).Chunk(CellsInRow))
        {
            for (var i = 0; i < row.Length; i++) Cell(content, row[i], CellPitch * i, Height, 52, go);
            Height += CellPitch;
        }
        // With 130 results, 60 are drawn and the hint names the other 70.
        if (results.Count > UsedCap) AddHint($"และอีก {results.Count - UsedCap} สูตร", 14);
        AddHint("แตะรูปเพื่อดูสูตรของไอเทมนั้น", 13);
    }

    private void AddHeading(string text)
    {
        Text(content, text, 4, Height, 400, 30, 18, Ui.Gold);
        Height += 32;
    }

    private void AddHint(string text, int size)
    {
        Text(content, text, 4, Height, 400, 24, size, Ui.TextDim);
        Height += 26;
    }

    private void AddRecipe(MixRecipe recipe)
    {
        var row = Patch(content, "recipe", rowFill, 0, Height, Width, 68);
        // 68 for the row and 6 for the gap. What follows is placed inside the row and no longer
        // depends on Height.
        Height += 74;
        Cell(row, recipe.Result, 8, 8, 52, go);
        Text(row, GameText.ItemName(recipe.Result), 70, 6, 270, 30, 18, Ui.TextMain);
        // Chance is in hundredths of a percent: 2550 gives 25.5. The invariant culture keeps the
        // point as the decimal sign.
        var percent = (recipe.Chance / 100.0).ToString("0.##", CultureInfo.InvariantCulture);
        Text(row, $"โอกาสสำเร็จ {percent}%", 70, 36, 146, 24, 14, recipe.Chance >= MixRecipe.Certain ? Ui.Gold : risky);
        Text(row, $"ค่าหลอม {GameText.Num(recipe.Cost)} ตำลึง", 222, 36, 150, 24, 14, Ui.TextDim);

        var complete = true;
        foreach (var (slot, (item, need)) in recipe.Materials.Index())
        {
            var have = MixInfoWindow.InBag(game, item, out _);
            // Stands before the test for drawn slots, so a lack of the fifth material still marks
            // the recipe as incomplete. A recipe without materials counts as complete.
            complete &= have >= need;
            if (slot >= MaterialsDrawn) continue;
            // Slots start at 380, 442, 504 and 566; the last cell ends at 606, just before the
            // status text at 612. More than four would run into it.
            var x = 380 + 62 * slot;
            Cell(row, item, x, 4, 40, go);
            Text(row, $"{GameText.Num(have)}/{GameText.Num(need)}", x - 12, 45, 64, 20, 13, have < need
                ? Bad : Good, TextAlign.MiddleCenter);
        }
        Text(row, complete ? "วัตถุดิบครบ" : "ขาดวัตถุดิบ", 612, 0, 106, 68, 15, complete ? Good : Bad, TextAlign.MiddleRight);
    }
}
