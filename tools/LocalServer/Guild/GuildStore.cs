/*
 * Lets the exchange code work directly on a guild's items and money, ignoring which purse is asked
 * for.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>A guild's warehouse as one side of an exchange. It has one purse.</summary>
public sealed class GuildStore(World world, Guild guild) : Inventory(world)
{
    public static readonly Slots Cells = new(GuildSession.WarehouseStart, GuildSession.WarehouseEnd);

    public override IEnumerable<Item> All => guild.Items;

    public override long Balance(Purse purse) => guild.Money;

    public override long Limit(Purse purse) => Belongings.MostMoney;

    protected internal override void SetItems(IEnumerable<Item> items)
    {
        // The new items must not be a lazy view of guild.Items, which is emptied before they are
        // read.
        guild.Items.Clear();
        guild.Items.AddRange(items);
    }

    protected internal override void SetBalance(Purse purse, uint balance) => guild.Money = balance;
}
