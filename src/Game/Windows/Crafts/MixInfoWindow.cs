/*
 * Shows, for one item, whether it can be forged, its recipes and the items it goes into, with a
 * button that takes a carried one to the forge. Open reuses a single static window while its root
 * is alive, and Close only deactivates it. Nothing is updated in place: Build destroys the panel
 * and draws a new one, and Tick calls it when the root's refresh reports a change or the signature
 * of the last drawing no longer matches. Tapping an item in the list leads through Go, which keeps
 * the item left behind for the back button.
 */
using VQ.Game.Flow;
using VQ.Net;
using static VQ.Game.Windows.CraftWidgets;

namespace VQ.Game.Windows;

/// <summary>Tells what an item can be forged into, and what it is a material for. It sends nothing.</summary>
public sealed class MixInfoWindow
{
    private const float Width = 760, Height = 600, Margin = 16, Inner = MixInfoList.Width;

    private static readonly Color line = Color.Bytes(130, 105, 63, 190), onlyMaterial = Color.Bytes(255, 214, 120);

    private static MixInfoWindow? open;
    /// <summary>
    /// Outlives the window and also serves the static queries below, which need no window to be
    /// open.
    /// </summary>
    private static RecipeBook? book;

    private readonly Ui.Root root = Ui.CreateRoot("Mix info", LegacyKit.WindowOrder);
    private readonly Stack<int> history = [];
    private RectNode? win;
    private ScrollView? scroll;
    /// <summary>
    /// The item that was asked for, and the one that the last Build drew. Build compares them to
    /// tell a redraw from a change of item.
    /// </summary>
    private int item, shown;
    private (int Kind, uint Db)? piece; // the one that the window was opened for
    private (int Items, bool Loaded) seen;

    private MixInfoWindow()
    {
        root.Gameplay = true;
        root.Go.Add<UiTicker>().Tick = Tick;
    }

    public static bool IsOpen => open?.root.Go is { Alive: true, Active: true };

    public static int ShownItem => IsOpen ? open!.item : 0;

    // The sizes of the two lists when they were last drawn, and the number of hidden recipes.
    public static int TestRecipes { get; private set; }
    public static int TestUsedIn { get; private set; }
    public static int TestHiddenRows => Book.HiddenRows;

    private static RecipeBook Book => book ??= new();

    private static GameClient? Game => LegacyKit.Game;

    /// <param name="pos">Where the piece lies whose recipes the player wants; -1 for none in particular.</param>
    public static void Open(int itemIdx, int pos = -1)
    {
        if (itemIdx <= 0) return;
        // The pattern fails both for null and for a window whose root was destroyed, so either
        // case gets a new window.
        if (open is not { root.Go.Alive: true }) open = new();
        // The Recipes getter stops loading by itself once a load has begun, so asking here gives a
        // table that failed to load another try at each opening.
        Book.Load();
        open.root.Go.Active = true;
        open.root.Canvas.ToFront();
        open.root.Refresh();
        open.history.Clear();
        // Kept only when the position really holds this item. Otherwise piece is null and ForgePos
        // falls back to the first one in the bag.
        open.piece = Game?.Items.At(pos) is { } own && own.InfoIdx == itemIdx ? (itemIdx, own.Id) : null;
        open.Show(itemIdx);
    }

    public static void Close()
    {
        if (IsOpen) open!.root.Go.Active = false;
    }

    /// <summary>Loads the recipes ahead. An item's tooltip that got their count later would move its buttons under the pointer.</summary>
    public static void Prepare() => Book.Load();

    /// <summary>-1 while the tables are still loading.</summary>
    public static int RecipeCount(int idx) => Book.Recipes?.Count(recipe => recipe.Base == idx) ?? -1;

    /// <summary>Whether other items are forged with this one.</summary>
    public static bool IsMaterial(int idx) => Book.Recipes?.Any(recipe => recipe.HasMaterial(idx)) ?? false;

    /// <param name="firstPos">-1 when the bag holds none.</param>
    public static long InBag(GameClient game, int idx, out int firstPos)
    {
        // Counts pieces, not positions: two matching positions with 30 and 12 pieces give 42, and
        // firstPos is the lower of them.
        firstPos = -1;
        long count = 0;
        for (var pos = ItemTable.InventoryStart; pos < ItemTable.InventoryEnd; pos++)
        {
            if (game.Items.At(pos) is not { } held || held.InfoIdx != idx) continue;
            if (firstPos < 0) firstPos = pos;
            count += ItemRules.Pieces(held);
        }
        return count;
    }

    /// <summary>
    /// The second value turns true when the recipe tables arrive, which makes Tick replace the
    /// loading text without any input.
    /// </summary>
    private static (int, bool) Signature(GameClient game) => (game.Items.Version, Book.Recipes != null);

    /// <summary>
    /// The null test must come first, because both counts are also 0 while the tables are missing.
    /// A recipe outweighs uses: 2 recipes and 3 uses give the forgeable verdict with the count 2.
    /// </summary>
    private static (string Text, Color Color) Verdict(int recipes, int uses) =>
        Book.Recipes == null ? (LoadingRecipes, Ui.TextDim)
        : recipes > 0 ? ($"✓ {CraftWidgets.RecipeCount(recipes)}", MixInfoList.Good)
        : uses == 0 ? ("✕ หลอมไม่ได้", MixInfoList.Bad)
        : ("✕ หลอมเองไม่ได้ (เป็นวัตถุดิบ)", onlyMaterial);

    private static void AddVerdict(RectNode panel, (string Text, Color Color) verdict)
    {
        var box = Ui.Img(panel, "verdict", Color.Lerp(Color.Black, verdict.Color, 0.22f), roundedSprite: true).Rt;
        Ui.Box(box, 460, 66, 280, 36);
        Text(box, verdict.Text, 8, 0, 264, 36, 17, verdict.Color, TextAlign.MiddleCenter);
    }

    /// <param name="forgePos">Where the item lies, when it can be forged; else -1.</param>
    private static void AddFooter(RectNode panel, int forgePos)
    {
        const float Top = 538, Tall = 48, CloseWidth = 200;
        Patch(panel, "divider", line, Margin, 530, Inner, 1);
        // Takes the whole width at first, and is moved right only to make room for the forge
        // button. That one ends at 16 + 518 = 534, and this one then starts at 760 - 16 - 200 =
        // 544.
        var close = Ui.SecondaryButton(panel, Txt.Close, Close, 20).At(Margin, Top, Inner, Tall);
        if (forgePos < 0) return;
        close.At(Width - Margin - CloseWidth, Top, CloseWidth, Tall);
        Ui.PrimaryButton(panel, "ไปหน้าหลอม", Forge, 20).At(Margin, Top, 518, Tall);

        // The position was captured when the footer was drawn. A new item table version makes Tick
        // rebuild the window, which renews it.
        void Forge()
        {
            Close();
            GameFlow.I?.Systems?.Bag.OnItemMix(forgePos);
        }
    }

    /// <summary>Position of the item that the button to the forge takes along; -1 for none.</summary>
    private int ForgePos(GameClient game, int firstPos)
    {
        // The piece counts only while its own item is shown; after a step to another item the
        // first one in the bag is taken.
        if (piece is not { } own || own.Kind != item) return firstPos;
        // Looked up by its id, since it may have moved after the window opened. If it is gone or
        // lies at InventoryEnd or beyond, the result is -1 and the forge button is left out, even
        // if the bag holds another of the same item.
        return game.Items.Find(own.Db) is { Position: < ItemTable.InventoryEnd } held ? held.Position : -1;
    }

    private void Tick()
    {
        if (Game is not { World: not null } game || WindowMover.TryTakeEscape(root.Rt)) Close();
        else if (root.Refresh() || Signature(game) != seen) Build();
    }

    private void Go(int next)
    {
        // Going to the item already shown is ignored, or the back button would lead to the same
        // page. Going back calls Show directly, so it pushes nothing.
        if (next < 1 || next == item) return;
        history.Push(item);
        Show(next);
    }

    private void Show(int itemIdx)
    {
        item = itemIdx;
        Build();
    }

    private void Build()
    {
        // Must be read before the old panel is destroyed. A redraw of the same item keeps its
        // scroll position, say 120 after a change in the bag, while another item starts at 0.
        var top = shown == item ? scroll?.Top ?? 0 : 0;
        LegacyKit.Destroy(ref win);
        scroll = null;
        shown = item;
        if (Game is not { } game) return;
        seen = Signature(game);
        var recipes = Book.From(item);
        var uses = Book.ResultsWith(item);
        TestRecipes = recipes.Count;
        TestUsedIn = uses.Count;

        win = CentredPanel(root, "mix info", Width, Height, largestScale: 1);
        WindowMover.Window(win, "mix info", 40);
        Ui.ArtBox(win, "landscape", "landscape", 6, 444, Width - 12, 88); // above the footer
        Text(win, "รายละเอียดการหลอม", 60, 6, 640, 36, 23, Ui.Gold, TextAlign.MiddleCenter);
        Ui.SecondaryButton(win, "×", Close, 22).At(712, 8, 36, 34);
        if (history.Count > 0) Ui.SecondaryButton(win, "‹ ย้อนกลับ", () => Show(history.Pop()), 16).At(12, 8, 116, 34);

        MixInfoList.Cell(win, item, 20, 52, 64, tapped: null);
        Text(win, GameText.ItemName(item), 98, 52, 354, 34, 22, Ui.TextMain);
        var carried = GameText.Num(InBag(game, item, out var firstPos));
        Text(win, GameLanguage.Fill("ในกระเป๋า {0} ชิ้น", carried), 98, 86, 354, 26, 15, Ui.TextDim);
        AddVerdict(win, Verdict(recipes.Count, uses.Count));
        Patch(win, "divider", line, Margin, 126, Inner, 1);

        scroll = Ui.ScrollArea(win, "list", new Rect(Margin, 134, Inner, 390), step: 24);
        var list = new MixInfoList(scroll.Content!, game, Go);
        list.AddRecipes(recipes, ItemRules.IsStackable(item));
        // Left out while the tables are missing, since an empty list would then look like an
        // answer.
        if (Book.Recipes != null) list.AddUses(uses);
        scroll.SetHeight(list.Height);
        scroll.Top = top;
        AddFooter(win, recipes.Count > 0 ? ForgePos(game, firstPos) : -1);
    }
}
