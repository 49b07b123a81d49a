/*
 * Draws the forge's panel and passes the player's choices on to a mix request. Tick compares the
 * current Terms with those of the last drawing, and Build throws the old panel away and makes a
 * new one when they differ. Build lets MixChoice resolve the base and its recipes, then has
 * MixPlan work out materials, hindrances and lines, which the Add methods draw. The mix button
 * leads to Mix, which sends that same plan through the craft session.
 */
using VQ.Game.Effects;
using VQ.Game.Systems;
using VQ.Game.Windows;
using VQ.Net;
using static VQ.Game.Windows.CraftWidgets;

namespace VQ.Game.Legacy;

/// <summary>The forge's panel. It is redrawn whenever the choice, the bag or the craft changes.</summary>
internal sealed class MixView : IBagTaker
{
    private const float Width = 624, Height = 344, PcHeight = 768;
    private const float Column = 172, ListWidth = 422, LineHeight = 22;
    private const int RateText = 2538; // numbered message

    private static readonly Color divider = Color.Bytes(137, 113, 70, 200);
    private static readonly Color bonusOn = Color.Bytes(113, 231, 161), bonusOff = Color.Bytes(248, 193, 114);

    private readonly Ui.Root root = Ui.CreateRoot("Legacy mix", LegacyKit.WindowOrder);
    private readonly MixChoice choice = new();
    private RectNode? win;
    private ScrollView? materialScroll;
    /// <summary>
    /// The base and recipe of the last drawing, by which Build decides whether the list keeps its
    /// scroll position.
    /// </summary>
    private (uint Base, int Recipe) shown;
    /// <summary>
    /// Terms of the last drawing. Null equals no Terms, so setting it to null makes the next Tick
    /// redraw.
    /// </summary>
    private Terms? seen;

    /// <summary>All that the window shows depends on these.</summary>
    private readonly record struct Terms(int Items, int Craft, uint Money, bool Busy, bool Loaded);

    public MixView()
    {
        root.Gameplay = true;
        root.Go.Add<UiTicker>().Tick = Tick;
    }

    public bool Alive => root.Go.Alive;

    public bool Shown => Alive && root.Go.Active;

    public bool HoldsItem => choice.BaseDb != 0;

    public int ResultCells { get; private set; }

    public int Lines { get; private set; }

    private static GameClient? Game => LegacyKit.Game;

    public void Show(uint stoneDb)
    {
        root.Go.Active = true;
        root.Canvas.ToFront();
        root.Refresh();
        choice.StoneDb = stoneDb;
        Build();
    }

    /// <summary>
    /// Forgets base and stone, so that the next opening starts without them. The old panel stays
    /// under the inactive root until Build replaces it.
    /// </summary>
    public void Close()
    {
        choice.ClearBase();
        choice.StoneDb = 0;
        root.Go.Active = false;
    }

    public bool Takes(int pos) => Shown && ItemTable.Of(pos) == ItemTable.Inventory;

    public void Take(int pos) => SetBase(pos);

    // Redrawn in the next frame, as the cell is still handling a drop.
    public void SetBase(int pos)
    {
        if (Game is { } game) choice.SetBase(game, pos);
        seen = null;
    }

    public void ClearBase()
    {
        choice.ClearBase();
        Build();
    }

    /// <summary>
    /// An index outside the recipes does no harm: Build calls Resolve, which puts it back to 0, or
    /// to -1 if there are none.
    /// </summary>
    public void Pick(int recipe)
    {
        choice.Recipe = recipe;
        Build();
    }

    /// <summary>
    /// Compared by value. The last member turns true when the recipe table arrives, which replaces
    /// the loading line without any action by the player.
    /// </summary>
    private static Terms TermsNow(GameClient game) => new(
        game.Items.Version, game.Craft.Version, game.World?.Money ?? 0, game.Items.Busy, Db.Get(MixRecipe.Table) != null);

    /// <summary>
    /// Either source is enough: a value other than 0 in the hero's option, or the active buff. A
    /// missing world or hero counts as no option.
    /// </summary>
    private static bool HasScroll(GameClient game) =>
        game.World?.Hero?.ShopItemOption.ItemMixSuccess is not (null or 0) || game.Items.BuffActive(ItemIds.MixBonus);

    private static void AddBonus(RectNode panel, float y, string name, bool on)
    {
        Text(panel, name, Column, y, 170, 24, 14, Ui.TextMain);
        Text(panel, on ? "เปิดใช้แล้ว" : "ยังไม่ได้ใช้", 348, y, 95, 24, 14, on ? bonusOn : bonusOff);
    }

    private static void AddRate(RectNode panel, MixRecipe? recipe)
    {
        Text(panel, "โอกาสสำเร็จพื้นฐาน", Column, 240, 214, 25, 15, Ui.TextMain);
        // Dividing by 100.0 keeps the fraction: a Chance of 7550 is passed to the message as 75.5.
        var text = recipe == null ? "—" : ItemDb.Msg(RateText, recipe.Chance / 100.0).Trim();
        var color = recipe == null ? Ui.Gold : recipe.Chance < MixRecipe.Certain ? MixPlan.Warning : Color.White;
        Text(panel, text, 395, 240, 194, 25, 17, color, TextAlign.MiddleRight);
    }

    private void Tick()
    {
        ItemDialog.KeepAboveBag(root);
        // Losing the world closes the forge before Escape is even asked for. Otherwise one Escape
        // press is taken here and closes it.
        if (Game is not { World: not null } game || WindowMover.TryTakeEscape(root.Rt)) Close();
        else if (root.Refresh() || TermsNow(game) != seen) Build();
    }

    private void Build()
    {
        // Read before the old panel is destroyed. A bag change with the same base and recipe keeps
        // the position; going from recipe 0 to 1 starts at the top.
        var top = shown == (choice.BaseDb, choice.Recipe) ? materialScroll?.Top ?? 0 : 0;
        LegacyKit.Destroy(ref win);
        materialScroll = null;
        if (Game is not { } game) return;
        seen = TermsNow(game);
        var (basis, recipes) = choice.Resolve(game.Items);
        // Stored after Resolve, which may clear a base that left the bag or turn recipe -1 into 0.
        // Stored earlier, the -1 would not match at the next redraw and the scroll position would
        // be lost.
        shown = (choice.BaseDb, choice.Recipe);
        var index = choice.Recipe;
        // Null for index -1, which MixPlan then reports as an item that cannot be mixed, or as no
        // base chosen.
        var recipe = recipes.ElementAtOrDefault(index);
        var plan = new MixPlan(game, basis, recipe, choice.StoneDb);

        win = CentredPanel(root, "mix window legacy", Width, Height, root.LayoutHeight / PcHeight);
        if (root.Portrait) win.Anchored = new Vector2(win.Anchored.X, -8); // above the bag's cells
        WindowMover.Window(win, "mix recipe", 34);
        Text(win, "หลอมไอเทม", 24, 4, 576, 32, 22, Ui.Gold, TextAlign.MiddleCenter);
        Ui.SecondaryButton(win, "×", Close, 20).At(584, 5, 32, 30);
        Patch(win, "divider", divider, 155, 42, 1, 288);
        Text(win, "ไอเทมที่ต้องการ", Column, 44, 330, 28, 18, Ui.Gold);
        AddBase(win, basis);
        AddResults(win, recipes, basis == null ? 1 : ItemRules.Pieces(basis));
        AddLines(win, plan, top);
        AddRate(win, recipe);
        AddBonus(win, 275, "คัมภีร์ยกระดับการหลอม", HasScroll(game));
        AddBonus(win, 302, "หินแห่งการหลอม", plan.Stone != null);
        // Made without a handler, because the plan decides below whether a click mixes at once or
        // asks first.
        var mix = Ui.PrimaryButton(win, "หลอม", null, 18).At(453, 279, 144, 44);
        mix.Rt.Name = "ITMD_MIXOKBTN";
        mix.Button.Interactable = plan.Possible;
        // The lambda holds the base, recipe, index and plan of this drawing, so the request
        // matches what the panel displays.
        var offer = Offer.Of(() => TermsNow(game), _ => Mix(game.Craft, basis, recipe, index, plan));
        if (plan.StoneGone) mix.Button.Clicked += () => GameSystems.I?.Question.Ask("หลอมโดยไม่มีหินป้องกัน?", offer.Accept);
        else offer.AcceptOnClick(mix.Button);
    }

    /// <summary>
    /// A drop sets the base even when the cell is filled, while a click empties a filled cell or
    /// asks the bag for an item when it is empty.
    /// </summary>
    private void AddBase(RectNode panel, ITEMBASE? basis)
    {
        var cell = Patch(panel, "base item", CellFill, 23, 82, 110, 110, hit: true);
        var slot = cell.Add<LegacyDropSlot>();
        slot.Dropped = SetBase;
        slot.Clicked = basis != null ? ClearBase : () => GameSystems.I?.Bag.Takers.AskForItem();
        if (basis != null)
        {
            MixCells.Fill(cell, basis);
            StallCells.Tip(cell, root.Rt, () => StallTips.Of(basis));
        }
        else Ui.Stretch(Ui.Slot(cell, "empty").Rt);
        var name = basis != null ? ItemTitles.TradeItemTitle(Game!, basis) : "เลือกจากกระเป๋า";
        Ui.Box(Ui.Label(panel, name, 16, Ui.TextMain, TextAlign.UpperCenter, wrap: true).Rt, 10, 198, 138, 140);
    }

    private void AddResults(RectNode panel, List<MixRecipe> recipes, long pieces)
    {
        var count = ResultCells = recipes.Count;
        var chosen = choice.Recipe;
        if (count > 1)
        {
            // Adding count - 1 steps back without going negative: with 3 recipes, from 0 the
            // result is (0 + 2) % 3 = 2. The other arrow wraps from 2 to 0.
            Ui.SecondaryButton(panel, "‹", () => Pick((chosen + count - 1) % count), 20).At(516, 44, 38, 30);
            Ui.SecondaryButton(panel, "›", () => Pick((chosen + 1) % count), 20).At(558, 44, 38, 30);
        }
        foreach (var (k, recipe) in recipes.Index())
        {
            // All result cells lie at the same place and only the chosen one is active, so the
            // arrows appear to swap a single cell.
            var cell = Patch(panel, $"result {k}", Color.Clear, Column, 80, 44, 44, hit: true);
            cell.Add<Button>().Clicked += () => Pick(k);
            MixCells.Fill(cell, recipe.Result, grade: 0, count: 0, selected: k == chosen);
            cell.Active = k == chosen;
        }
        if (count > 0)
            Text(panel, GameText.ItemName(recipes[chosen].Result) + (pieces > 1 ? $" × {pieces}" : ""), 226, 80, 365, 44, 19, Ui.TextMain);
    }

    private void AddLines(RectNode panel, MixPlan plan, float top)
    {
        materialScroll = Ui.ScrollArea(panel, "material list", new Rect(174, 130, ListWidth, 104), step: 20);
        Lines = plan.Lines.Count;
        foreach (var (i, line) in plan.Lines.Index())
            LegacyLayout.Label(materialScroll.Content!, line.Text, 0, LineHeight * i, ListWidth, LineHeight, line.Color, size: 15);
        materialScroll.SetHeight(LineHeight * Lines);
        materialScroll.Top = top;
    }

    /// <summary>
    /// False only when there is nothing to mix. A request that could not be sent still returns
    /// true; its notice becomes a line of the plan in the Build that follows.
    /// </summary>
    private bool Mix(CraftSession craft, ITEMBASE? basis, MixRecipe? recipe, int index, MixPlan plan)
    {
        if (basis == null || recipe == null) return false;
        if (craft.Recipe(basis, plan.Materials, recipe.Result, index, plan.Stone)) ForgeScene.Open(basis.InfoIdx, craft);
        else craft.Notice = "ส่งคำขอหลอมไม่ได้";
        Build();
        return true;
    }
}
