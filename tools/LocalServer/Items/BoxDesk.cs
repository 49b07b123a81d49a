using VQ.Data;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Opens boxes. A box's row lists what may be in it: item, count and weight, again and again.</summary>
public sealed class BoxDesk(World world)
{
    private const string Table = "ItemChangeList";

    public void Open() => world.Uses.On(kind => (kind.Kind & ItemKind.Change) != 0, OpenBox);

    private void OpenBox(ItemUse use)
    {
        var (hero, box, kind) = use;
        var tooYoung = kind.Kind == ItemKind.ChangeLock && hero.Level < kind.ItemType;
        if (tooYoung || world.GameData.Row(Table, box.Kind) is not { } row)
        {
            use.Refuse();
            return;
        }
        var prize = world.Chance.Pick([.. row.TruncatedInts(1, row.Length - 1).Chunk(3)], entry => entry[2]);
        HandOut(use, hero.Items.Exchange().Spend(box.Position).Give(prize[0], (uint)prize[1]));
    }

    /// <param name="exchange">Spends the box, and gives what is in it.</param>
    public static void HandOut(ItemUse use, Exchange exchange)
    {
        var hero = use.Hero;
        if (!exchange.Commit())
        {
            hero.Reply(MP.ITEM, P.MP_ITEM_CHANGEITEM_NACK);
            return;
        }
        // First the box goes: what was in it may take its slot.
        use.Acknowledge();
        var contents = exchange.Changed.Where(item => item.Kind != use.Item.Kind);
        hero.Send(MP.ITEM, P.MP_ITEM_USE_CHANGEITEM_ACK, ItemWire.Obtained(hero, contents));
    }
}
