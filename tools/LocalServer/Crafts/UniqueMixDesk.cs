using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Makes a better unique item of one and its materials. A recipe's row ends with what it becomes.</summary>
public sealed class UniqueMixDesk(World world)
{
    private const string Table = "UniqueItemMixList";

    public void Open(Routes<Hero> routes)
    {
        routes.On<ItemMsg>(MP.ITEMEXT, P.MP_ITEMEXT_UNIQUEITEM_MIX_ADDITEM_SYN, (hero, request) =>
        {
            var may = hero.Items.InBag(request.Item.Position, request.Item.InfoIdx) is { } basis
                && world.GameData.Row(Table, basis.Kind) != null;
            var answer = may ? P.MP_ITEMEXT_UNIQUEITEM_MIX_ADDITEM_ACK : P.MP_ITEMEXT_UNIQUEITEM_MIX_ADDITEM_NACK;
            hero.Reply(MP.ITEMEXT, answer);
        });
        // Nothing was reserved for the mix, which checks every item again.
        routes.On<MSGBASE>(MP.ITEMEXT, P.MP_ITEMEXT_UNIQUEITEM_MIX_RELEASE, (_, _) => { });
        routes.On<UniqueMix>(MP.ITEMEXT, P.MP_ITEMEXT_UNIQUEITEM_MIX_SYN, (hero, request) =>
        {
            // Clients don't read the mix's own refusal; this one frees the item in their dialog.
            if (!Mix(hero, request)) hero.Reply(MP.ITEMEXT, P.MP_ITEMEXT_UNIQUEITEM_MIX_ADDITEM_NACK);
        });
    }

    private bool Mix(Hero hero, UniqueMix request)
    {
        if (hero.Items.InBag(request.BasicPos, request.BasicIdx) is not { } basis
            || world.GameData.Row(Table, basis.Kind) is not { } recipe)
            return false;
        var lines = recipe.Int(1);
        var needed = recipe.TruncatedInts(2, 2 * lines).Chunk(2).Select(line => (line[0], (long)line[1])).ToHashSet();
        var offered = request.Materials.GroupBy(material => material.Idx, (kind, all) => (kind, all.Sum(material => material.Dur)));
        Item?[] materials = [.. request.Materials.Select(material => hero.Items.InBag(material.Pos, material.Idx))];
        if (!needed.SetEquals(offered) || materials.Contains(null) || world.GameData.Item(recipe.Int(2 + 2 * lines)) is not { } result)
            return false;

        var exchange = hero.Items.Exchange().Replace(basis with { Kind = (ushort)result.Idx });
        foreach (var material in request.Materials) exchange.Spend(material.Pos, material.Dur);
        if (!exchange.Commit()) return false;
        foreach (var gone in materials.Prepend(basis))
            hero.Send(MP.ITEMEXT, P.MP_ITEMEXT_UNIQUEITEM_MIX_DELETEITEM, ItemWire.Removed(hero, gone!));
        // What is left of a stack comes back with the result.
        hero.Send(MP.ITEMEXT, P.MP_ITEMEXT_UNIQUEITEM_MIX_ACK, ItemWire.Obtained(hero, exchange.Changed));
        return true;
    }
}
