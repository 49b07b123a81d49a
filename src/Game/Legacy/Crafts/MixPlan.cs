using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>What the chosen recipe would take from the bag, whether the mix may go ahead, and the lines that tell both.</summary>
internal sealed class MixPlan
{
    public const int CannotMix = 202; // numbered message

    public static readonly Color Warning = new(1, 0.92f, 0.016f);

    private const int MaterialLine = 228, CostLine = 229, MaterialsHeading = 2540; // numbered messages

    private static readonly Color missing = new(1, 0.45f, 0.4f), refusal = new(1, 0.6f, 0.5f), notice = new(1, 0.85f, 0.45f);

    private readonly GameClient game;
    private bool hindered;

    /// <param name="stoneDb">Database index of the protection stone; 0 for none.</param>
    public MixPlan(GameClient game, ITEMBASE? basis, MixRecipe? recipe, uint stoneDb)
    {
        this.game = game;
        if (basis == null)
            Hinder(Db.Get(MixRecipe.Table) != null ? "เลือกไอเทมที่จะหลอมจากกระเป๋า" : CraftWidgets.LoadingRecipes, Color.White);
        else if (recipe == null) Hinder(ItemDb.Msg(CannotMix), refusal);
        else Plan(basis, recipe, stoneDb);

        if (game.Dungeon.InTrainingBattle) Hinder("สนามฝึกนี้ไม่อนุญาตให้หลอมไอเทม", Warning);
        if (game.Craft.Notice != "") Lines.Add((game.Craft.Notice, notice));
    }

    public List<(string Text, Color Color)> Lines { get; } = [];

    public List<CraftSession.Ingredient> Materials { get; } = [];

    /// <summary>Null unless one was chosen and it fits.</summary>
    public ITEMBASE? Stone { get; private set; }

    /// <summary>The chosen protection stone has been used up, or given away: the mix would go without it.</summary>
    public bool StoneGone { get; private set; }

    public bool Possible => !hindered && !game.Items.Busy;

    private void Plan(ITEMBASE basis, MixRecipe recipe, uint stoneDb)
    {
        var pieces = ItemRules.Pieces(basis); // a stack is mixed as a whole
        var cost = pieces * recipe.Cost;
        Lines.Add((ItemDb.Msg(CostLine, GameText.Num(cost)), Color.White));
        Lines.Add((ItemDb.Msg(MaterialsHeading), Color.White));
        HashSet<uint> used = [basis.Id];
        foreach (var (material, count) in recipe.Materials)
        {
            var need = pieces * count;
            var text = ItemDb.Msg(MaterialLine, GameText.ItemName(material), need);
            if (Gather(material, need, used)) Lines.Add((text, Color.White));
            else Hinder(text, missing);
        }
        if (stoneDb != 0)
        {
            Stone = FittingStone(stoneDb, recipe.Result);
            StoneGone = game.Items.Find(stoneDb) == null;
            if (StoneGone) Lines.Add(("หินป้องกันหมดแล้ว การหลอมครั้งต่อไปไม่มีการป้องกัน", Warning));
            else if (Stone == null) Hinder("หินป้องกันใช้กับผลลัพธ์นี้ไม่ได้", Warning);
        }
        if (game.World?.Money < cost) Hinder("เงินไม่พอ", missing);
    }

    /// <returns>Whether the bag holds enough.</returns>
    private bool Gather(int material, long need, HashSet<uint> used)
    {
        var owned = game.Items.All.Where(item => !used.Contains(item.Id) && !game.Items.IsPledged(item));
        if (BagMaterials.Take(owned, material, need) is not { } found)
        {
            // A recipe may name a material twice: what is there counts for the first line.
            used.UnionWith(owned.Where(item => item.InfoIdx == material).Select(item => item.Id));
            return false;
        }
        used.UnionWith(found.Select(part => part.Item.Id));
        var stacks = ItemRules.IsStackable(material);
        Materials.AddRange(found.Select(part => new CraftSession.Ingredient(part.Item, stacks ? part.Pieces : 0)));
        return true;
    }

    private ITEMBASE? FittingStone(uint stoneDb, int result) =>
        game.Items.Find(stoneDb) is { } stone && ItemDb.Get(stone.InfoIdx) is { } info && ItemDb.Get(result) is { } made
        && CraftSession.StoneFits(stone, info.GenGol, info.MinChub, made.LimitLevel, mix: true) ? stone : null;

    private void Hinder(string text, Color color)
    {
        Lines.Add((text, color));
        hindered = true;
    }
}
