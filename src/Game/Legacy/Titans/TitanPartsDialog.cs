/*
 * Turns one basic item, or a whole stack of some kinds, into a titan part that the player picks
 * from a grid. Take stores the basic item, Choose picks a recipe and writes its cost, and Ok
 * checks fee and materials before the progress window gets Make as its callback. Make sends the
 * request and sets the making flag, which blocks a further Ok. The workshop's steps then arrive in
 * OnCraftStep, which closes the dialog, resets the choice or shows the finished part. The basic
 * item and the result share one life: Release drops both.
 */
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Turns a basic item into one of the titan parts that it can become.</summary>
internal sealed class TitanPartsDialog : TitanBench
{
    private const int NoRecipe = 203, Ended = 206, Made = 207, MaterialLine = 228, FeeLine = 229, ChoosePart = 613; // messages
    private const int PotionKind = 512, MaterialKind = 4097; // of these a whole stack may be the basic item
    private const string Text = "TITAN_TITANPARTSMAKEMATERIALS";

    private ITEMBASE? basic, result;
    /// <summary>
    /// Index into Recipes; -1 means that nothing is chosen, and ElementAtOrDefault then gives a
    /// null Recipe.
    /// </summary>
    private int chosen = -1;
    private string description = "";
    private bool making; // the answer is awaited

    public TitanPartsDialog(LegacyKit kit) : base(kit) =>
        Progress = new(kit, Redraw, new("TitanPartsProgressBarDlg", "TITANPARTS_PROGRESSBAR", "TITANPARTS_PROGRESSBAR_GAGE"));

    public MixProgressDialog Progress { get; }

    public override bool HoldsItem => basic != null || result != null;

    protected override string Document => "60";

    private List<TitanRecipe> Recipes => basic == null ? [] : TitanRecipes.PartsMadeOf(basic.InfoIdx);

    private TitanRecipe? Recipe => Recipes.ElementAtOrDefault(chosen);

    public override void OnCraftStep(int step, object[] args)
    {
        switch (step)
        {
            case TitanWorkshop.CraftTpmClose:
                Close();
                break;
            // Unlocks Ok and drops the choice but keeps the basic item, so the player can pick
            // again.
            case TitanWorkshop.CraftTpmReset:
                making = false;
                chosen = -1;
                Redraw();
                break;
            case TitanWorkshop.CraftTpmResult when args is [int pos, int index]:
                // Must come before the result is stored, because Release clears that field too.
                Release(send: false);
                result = Items?.At(pos);
                Chat(Made, ItemDb.Name(index));
                break;
            default:
                base.OnCraftStep(step, args);
                break;
        }
    }

    /// <summary>
    /// With send set, the workshop is told of each held item before the fields are cleared.
    /// Choose(-1) then empties the description and redraws.
    /// </summary>
    public override void Release(bool send)
    {
        if (send && basic != null) Workshop?.TpmRelease(basic.Position);
        if (send && result != null) Workshop?.TpmRelease(result.Position);
        basic = result = null;
        making = false;
        Choose(-1);
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = FrameBesideBag(layout, Close);
        Statics(layout, win, skip: [Text]);
        var cells = IconCells(layout, "TITAN_TITANPARTSMAKEICONDLG");
        if (cells.Count > 0) DropCell(win, "tpm basic", cells[0], basic, Take);
        if (cells.Count > 1) Cell(win, "tpm result", cells[1], result?.InfoIdx ?? 0);
        if (layout.Control(Text) >= 0) Describe(win, layout.Point(layout.Control(Text)).Min);
        // With no basic item the recipe list is empty, so the lambda doesn't run and basic! can't
        // fail.
        var results = Recipes.ConvertAll(recipe => new ItemAmount(recipe.Result, ItemRules.Pieces(basic!)));
        Grid(layout, win, "TITAN_TITANPARTSMAKEICONGRIDDLG", results, chosen, Choose);
        Btn(layout, win, "TITAN_TITANPARTSMAKEOKBTN", Ok);
        Btn(layout, win, "TITAN_TITANPARTSMAKECANCELBTN", Close);
        Disabled(win, Progress.Open);
        Progress.Redraw(); // it must stay on top
        return win;
    }

    protected override void Take(TitanWorkshop workshop, ITEMBASE item, ItemInfo? info)
    {
        if (Progress.Open || TellRefusal(!InBag(item) ? NotFromBag : Fits(item, info) ? 0 : Unfit)) return;
        // Release resets the making flag, so it is saved here and put back below. Otherwise
        // swapping the item during a pending request would unlock Ok.
        var awaited = making;
        workshop.TpmAddItem(item);
        Release(send: true);
        making = awaited;
        basic = item;
        // Set after Release, which empties the description through Choose(-1).
        description = ItemDb.Msg(ChoosePart);
    }

    protected override void Close()
    {
        // Without this guard a second call would repeat the closing message in the chat.
        if (!Open) return;
        base.Close();
        Chat(Ended);
    }

    protected override void OnHidden()
    {
        base.OnHidden();
        Progress.Hide();
    }

    /// <summary>
    /// The item must lead to at least one recipe. A stack of 5 passes if it is of the potion or
    /// material kind; an item of another kind must be a single piece.
    /// </summary>
    private static bool Fits(ITEMBASE item, ItemInfo? info) =>
        !OptionItem(item, info) && TitanRecipes.PartsMadeOf(item.InfoIdx).Count > 0
        && (info?.Kind is PotionKind or MaterialKind || ItemRules.Pieces(item) == 1);

    /// <summary>
    /// The recipe's fee is per piece: a fee of 1000 for a stack of 5 comes to 5000.
    /// </summary>
    private static long Fee(TitanRecipe recipe, ITEMBASE basic) => recipe.Fee * ItemRules.Pieces(basic);

    /// <summary>
    /// Material counts stay per piece and get a multiplier, while the fee line shows the total. For
    /// 3 pieces, each material line and the result's name end in " × 3"; for one piece the suffix
    /// is empty.
    /// </summary>
    private static string MaterialsDesc(TitanRecipe recipe, ITEMBASE basic)
    {
        var pieces = ItemRules.Pieces(basic);
        var times = pieces > 1 ? $" × {pieces}" : "";
        var materials = recipe.Items.Select(need => ItemDb.Msg(MaterialLine, ItemDb.Name(need.Item), need.Count) + times);
        return string.Join('\n', [ItemDb.Name(recipe.Result) + times, "", .. materials,
            ItemDb.Msg(FeeLine, GameText.Num(Fee(recipe, basic)))]);
    }

    private void Describe(Node win, Vector2 at)
    {
        // The message texts mark a line break with ^n.
        var label = LegacyLayout.Label(win, description.Replace("^n", "\n"), at.X, at.Y, 170, 140, Color.White);
        label.Align = TextAlign.UpperLeft;
        label.Wraps = true;
    }

    private void Choose(int number)
    {
        chosen = number;
        description = Recipe is { } recipe ? MaterialsDesc(recipe, basic!) : "";
        Redraw();
    }

    private void Ok()
    {
        // One request at a time: nothing happens while an answer is pending.
        if (making || Items is not { } items) return;
        if (basic == null) Chat(SlotEmpty);
        else if (Recipe is not { } recipe) Chat(NoRecipe);
        else if (!CanAfford(Fee(recipe, basic))) Chat(TooPoor);
        else if (TitanMaterials.ForPart(items.All, recipe, basic) == null) Chat(NoMaterials);
        else Progress.Start(Make);
    }

    /// <summary>
    /// Runs from the progress window, so item, recipe and materials are looked up again: they may
    /// have changed since Ok. The flag is set if TpmSyn returns true, so a request that wasn't sent
    /// leaves Ok usable.
    /// </summary>
    private void Make()
    {
        if (basic == null || Recipe is not { } recipe || Items is not { } items) return;
        if (TitanMaterials.ForPart(items.All, recipe, basic) is not { } materials) Chat(NoMaterials);
        else making = Workshop?.TpmSyn(basic, (ushort)recipe.Result, (ushort)chosen, materials) == true;
    }
}
