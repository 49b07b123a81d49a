/*
 * Answers a request to dissolve one item with its materials or a refusal. Dissolve checks the
 * ability, the item and its row, then spends the item and gives the materials in one exchange;
 * whatever fails ends in the same refusal.
 */
using VQ.Data;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Takes an item apart into the materials that its row lists.</summary>
public sealed class DissolveDesk(World world)
{
    public void Open(Routes<Hero> routes) => routes.On<ItemMsg>(MP.ITEM, P.MP_ITEM_DISSOLUTION_SYN, (hero, request) =>
    {
        if (!Dissolve(hero, request.Item)) hero.Refuse(P.MP_ITEM_DISSOLUTION_NACK);
    });

    private bool Dissolve(Hero hero, ITEMBASE named)
    {
        if (!hero.Knows(Workbench.DissolveAbility) || hero.Workpiece(named.Position, named.InfoIdx) is not { } item) return false;
        if (hero.KindOf(item) is not { } kind || !Dissolving.Allows(item.ToWire(), kind)) return false;
        if (new Dissolving(world.GameData.Rows(Dissolving.Table), world.GameData.Item).BreakMaterials(item.Kind)
            is not { } materials) return false;

        // Only gathers the changes; the bag stays as it is until Commit.
        var exchange = hero.Items.Exchange().Spend(item.Position);
        foreach (var (material, amount) in materials) exchange.Give(material, (uint)amount);
        if (!exchange.Commit()) return false;
        hero.Send(MP.ITEM, P.MP_ITEM_DISSOLUTION_ACK, new ItemMsg { dwObjectID = hero.Id, Item = item.ToWire() });
        hero.Receive(exchange);
        return true;
    }
}
