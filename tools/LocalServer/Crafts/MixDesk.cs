/*
 * Handles the three steps of a mix: naming the base, releasing it, and the forging itself. Only
 * Mix changes anything: it checks the request against the recipe table and the bag, draws the
 * outcome through Verdict, puts cost, materials and base into one exchange and commits that with
 * the stone, if any. Mix itself sends the outcome, also when the forging fails; a Refusal stands
 * for a request that was not carried out, and the handler sends it.
 */
using VQ.Data;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Forges an item, or a whole stack, into another. A failure costs materials and money, a bad one the item too.</summary>
public sealed class MixDesk(World world)
{
    private const double BadFailures = 0.25; // of all failures without a stone
    private const double ScrollBonus = 0.1;

    /// <summary>
    /// The numbers go to the client as they are.
    /// </summary>
    private enum Refusal { None, TooPoor, MaterialsMissing = 22, NotQualified = 23, Changed = 256 }

    public void Open(Routes<Hero> routes)
    {
        routes.On<ItemMsg>(MP.ITEM, P.MP_ITEM_MIX_ADDITEM_SYN, (hero, request) =>
        {
            if (hero.Workpiece(request.Item.Position, request.Item.InfoIdx) is not { } basis) hero.Refuse(P.MP_ITEM_MIX_ADDITEM_NACK);
            else hero.Send(MP.ITEM, P.MP_ITEM_MIX_ADDITEM_ACK, new ItemMsg { dwObjectID = hero.Id, Item = basis.ToWire() });
        });
        // Nothing was reserved for the mix, which checks every item again.
        routes.On<MSG_WORD>(MP.ITEM, P.MP_ITEM_MIX_RELEASEITEM, (_, _) => { });
        routes.On<RecipeRequest>(MP.ITEM, P.MP_ITEM_MIX_SYN, (hero, request) =>
        {
            var refusal = Mix(hero, request);
            if (refusal == Refusal.None) return;
            hero.Send(MP.ITEM, P.MP_ITEM_MIX_MSG, new MSG_DWORD2 { dwObjectID = hero.Id, dwData1 = (uint)refusal });
        });
    }

    private static bool Covers(Hero hero, RecipeRequest request, MixRecipe recipe, Item basis)
    {
        // The amounts must match exactly; more is refused too. A recipe that lists 3 of a kind
        // needs 15 for a base of 5 pieces, which stacks of 10 and 5 cover.
        var needed = recipe.Materials.GroupBy(line => line.Item, (kind, all) => (kind, all.Sum(line => line.Count * basis.Pieces)));
        // A count of 0 is taken as one piece, here and when the materials are spent.
        var offered = request.Materials.GroupBy(material => (int)material.Idx,
            (kind, all) => (kind, all.Sum(one => Math.Max(1L, one.Count))));
        return needed.ToHashSet().SetEquals(offered)
            && request.Materials.All(material => hero.Workpiece(material.Pos, material.Idx) is { } item && item != basis);
    }

    private Refusal Mix(Hero hero, RecipeRequest request)
    {
        if (!hero.Knows(Workbench.MixAbility)) return Refusal.NotQualified;
        if (hero.Workpiece(request.TargetPos, request.TargetIdx) is not { Option: null } basis) return Refusal.Changed;
        var recipe = MixRecipe.Of(world.GameData.Rows(MixRecipe.Table), basis.Kind).ElementAtOrDefault(request.Index);
        if (recipe?.Result != request.Result || world.GameData.Item(request.Result) is not { IsShopItem: false } result)
            return Refusal.Changed;
        // The result takes the base's slot and its count.
        if (ItemRules.IsStackable(result) != basis.Count > 0) return Refusal.Changed;
        var stone = hero.ProtectionStone(request, result, mix: true);
        // A stone that was named but can't be used stops the mix, instead of leaving the player
        // unprotected.
        if (request.StoneIdx != 0 && stone == null) return Refusal.NotQualified;
        if (!Covers(hero, request, recipe, basis)) return Refusal.MaterialsMissing;

        var exchange = hero.Items.Exchange().Pay(recipe.Cost * basis.Pieces);
        foreach (var material in request.Materials) exchange.Spend(material.Pos, Math.Max(1, material.Count));
        // Drawn before the commit, because the outcome decides what happens to the base: a bad
        // failure takes it, a plain one puts it back unchanged, and a success changes its kind in
        // the same slot.
        var verdict = Verdict(hero, recipe, guarded: stone != null);
        if (verdict == P.MP_ITEM_MIX_BIGFAILED_ACK) exchange.Take(basis.Position);
        else exchange.Replace(verdict == P.MP_ITEM_MIX_SUCCESS_ACK ? basis with { Kind = request.Result, Quick = 0 } : basis);
        if (!hero.CommitWith(exchange, stone)) return exchange.Fault == ExchangeFault.TooPoor ? Refusal.TooPoor : Refusal.MaterialsMissing;

        hero.Send(MP.ITEM, verdict, new MixAnswer
        {
            dwObjectID = hero.Id,
            TargetIdx = basis.Kind,
            TargetPos = basis.Position,
            Result = request.Result,
            RareIdx = basis.ToWire().RareIdx,
            Materials = request.Materials,
        });
        return Refusal.None;
    }

    /// <returns>The protocol of the answer.</returns>
    private int Verdict(Hero hero, MixRecipe recipe, bool guarded)
    {
        var scroll = MallEffects.Kinds(hero.Character, world.GameData).Any(kind => kind.Idx == ItemIds.MixBonus);
        // With a Chance of half of Certain the risk is 0.5, or 0.4 with the scroll.
        if (!world.Chance.Hits(1 - (double)recipe.Chance / MixRecipe.Certain - (scroll ? ScrollBonus : 0)))
            return P.MP_ITEM_MIX_SUCCESS_ACK;
        // A stone doesn't make success likelier, it rules out the bad failure. Without one, a risk
        // of 0.5 splits into 0.125 bad and 0.375 plain.
        return !guarded && world.Chance.Hits(BadFailures) ? P.MP_ITEM_MIX_BIGFAILED_ACK : P.MP_ITEM_MIX_FAILED_ACK;
    }
}
