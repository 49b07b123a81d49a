/*
 * Presents the character's items and purses and the account's shared storage as one inventory.
 * Reading joins the two item lists, and writing divides them again by slot position. An Exchange
 * checks its sums against Balance and Limit, writes through SetItems and SetBalance, and then
 * calls OnCommitted, which reports gear and money to clients.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>All that a character can reach: its own bags and gear, and its account's storehouse and mall storage.</summary>
/// <param name="hero">The hero who is notified when money or gear changes; null if the character is on no map.</param>
public sealed class Belongings(World world, Account account, Character character, Hero? hero = null) : Inventory(world)
{
    /// <summary>
    /// Lies below the largest uint, 4,294,967,295, so a balance within this limit survives the cast
    /// that SetBalance needs.
    /// </summary>
    public const uint MostMoney = 4_200_000_000;

    public override IEnumerable<Item> All => character.Items.Concat(account.Store.Items);

    /// <summary>The pages of the storehouse that the account has bought.</summary>
    public Slots StorePages =>
        Slots.Store with { End = Math.Min(Slots.Store.End, Slots.Store.Start + account.Store.Pages * Slots.StorePage) };

    public override long Balance(Purse purse) => purse switch
    {
        Purse.Mall => character.MallMoney,
        Purse.Gold => character.Gold,
        Purse.Platinum => character.Platinum,
        Purse.Store => account.Store.Money,
        _ => character.Money,
    };

    /// <summary>
    /// The storehouse limit comes from the row of the last page bought: with 3 pages, the row at
    /// index 2.
    /// </summary>
    public override long Limit(Purse purse) =>
        purse == Purse.Store ? World.GameData.StorePages.ElementAtOrDefault(account.Store.Pages - 1).MostMoney : MostMoney;

    /// <summary>
    /// Replaces everything. Both lists are emptied before the items are read, so the argument must
    /// not be a lazy query over All.
    /// </summary>
    protected internal override void SetItems(IEnumerable<Item> items)
    {
        character.Items.Clear();
        account.Store.Items.Clear();
        foreach (var item in items)
        {
            var shared = Slots.Store.Has(item.Position) || Slots.MallStorage.Has(item.Position);
            (shared ? account.Store.Items : character.Items).Add(item);
        }
    }

    /// <summary>
    /// Takes the new balance, not the change. A purse without a case of its own counts as Money, as
    /// in Balance.
    /// </summary>
    protected internal override void SetBalance(Purse purse, uint balance)
    {
        switch (purse)
        {
            case Purse.Mall: character.MallMoney = balance; break;
            case Purse.Gold: character.Gold = balance; break;
            case Purse.Platinum: character.Platinum = balance; break;
            case Purse.Store: account.Store.Money = balance; break;
            default: character.Money = balance; break;
        }
    }

    protected internal override void OnCommitted(Exchange exchange)
    {
        if (hero?.Place == null) return;
        if (exchange.ChangesGear) ShowGear(hero);
        // Only the messages are left out; the sums are already booked by now.
        if (exchange.Notice == MoneyNotice.None) return;
        foreach (var (purse, change) in exchange.Sums)
            if (change != 0) Tell(hero, purse, change, exchange);
    }

    private static void ShowGear(Hero hero)
    {
        hero.RecalculatePowers();
        var worn = new APPEARANCE_INFO
        {
            dwObjectID = hero.Id,
            PlayerID = hero.Id,
            WearedItem = CharacterRecords.Looks(hero).WearedItemIdx,
        };
        hero.TellWitnesses(MP.ITEM, P.MP_ITEM_APPEARANCE_CHANGE, worn);
    }

    private void Tell(Hero hero, Purse purse, long change, Exchange exchange)
    {
        // Runs after the commit, so the balance is the new one. Spending 200 of 500 sends 300 as
        // the total for Money, but 200 for mall money, gold or platinum, with 300 in dwRealMoney.
        // The Store purse has no case and sends nothing here.
        uint balance = (uint)Balance(purse), amount = (uint)Math.Abs(change);
        switch (purse)
        {
            case Purse.Money: Send(P.MP_ITEM_MONEY, balance, (byte)exchange.Notice); break;
            case Purse.Mall:
                Send(P.MP_ITEM_MALL_MONEY, amount, change < 0 ? MoneyChangeReason.Mall.Spent : MoneyChangeReason.Mall.Added); break;
            case Purse.Gold:
                Send(P.MP_ITEM_GOLD_MONEY, amount, change < 0 ? MoneyChangeReason.Gold.Spent : MoneyChangeReason.Gold.Balance); break;
            case Purse.Platinum: Send(P.MP_ITEM_PLATINUM_MONEY, amount, 0); break;
        }

        void Send(int protocol, uint sum, byte flag) => hero.Send(MP.ITEM, protocol, new MSG_MONEY
        {
            dwObjectID = hero.Id,
            dwTotalMoney = sum,
            bFlag = flag,
            ItemIdx = exchange.Bought,
            dwRealMoney = balance,
        });
    }
}
