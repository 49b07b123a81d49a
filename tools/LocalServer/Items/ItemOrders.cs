using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Test orders that fill purses and bags.</summary>
public sealed class ItemOrders(World world)
{
    private const ushort Filler = 11000; // doesn't stack
    private const uint Model = 30003; // the stand-in that wears a weapon
    private const int ModelLevel = 30;

    public void Open()
    {
        var orders = world.Orders;
        orders.On("setmoney", (hero, arguments) => Set(hero, Purse.Money, arguments.Number<uint>(0)));
        orders.On("setgold", (hero, arguments) => Set(hero, Purse.Gold, arguments.Number<uint>(0)));
        orders.On("loot", Loot);
        orders.On("mallitem", Loot);
        orders.On("fillbag", (hero, arguments) => Fill(hero, leave: arguments.Int(0)));
        orders.On("finegear", (hero, arguments) => hero.PickUp(Fine(arguments.Int(0))));
        orders.On("wear", (hero, arguments) => DressModel(hero, arguments.Int(0)));
    }

    /// <summary>
    /// Paying out the old balance and earning the new one leaves only the difference: from 500 to
    /// 800 is a gain of 300. If that gain ends above the purse's limit, the commit fails and the
    /// balance stays.
    /// </summary>
    private static void Set(Hero hero, Purse purse, uint money) =>
        hero.Items.Exchange().Pay(hero.Items.Balance(purse), purse).Earn(money, purse).Commit();

    private static void Loot(Hero hero, CommandArguments arguments) =>
        hero.PickUp(Item.New(arguments.Int(0), (uint)arguments.Int(1, otherwise: 1)));

    /// <param name="leave">Number of slots that stay free.</param>
    private static void Fill(Hero hero, int leave)
    {
        // Each piece of the filler takes one slot: with 80 slots, 30 of them used and 5 to leave,
        // 45 pieces are given. Zero or less gives nothing.
        var pieces = Slots.Bag.Count - hero.Items.In(Slots.Bag).Count() - leave;
        if (pieces > 0) hero.PickUp(Item.New(Filler, (uint)pieces));
    }

    // With every record that gear can have. Clients get the option and the sockets at their next entry.
    private Item Fine(int kind)
    {
        // An unknown kind throws before any item is made. Option and Rare can share one bonus
        // because its values are fixed once it is created.
        var bonus = ItemBonus.Draw(world.GameData.Item(kind) ?? throw new InvalidArgumentsException(), world.Chance);
        return Item.New(kind) with
        {
            Grade = 10,
            Quality = 4,
            Entries = [1, 1],
            Maker = Item.MadeByMonster,
            Smith = "Smith01",
            Option = bonus,
            Rare = bonus,
            Sockets = [ItemIds.FirstGem, Item.EmptySocket],
        };
    }

    private void DressModel(Hero hero, int weapon)
    {
        var standIn = world.StandIns.Bring(Model, "Swordsman01", hero);
        var model = standIn.Hero!;
        model.SetLevel(ModelLevel);
        // The move must name what lies in the weapon slot now, or 0 if it is empty, because
        // BagDesk refuses a mismatch. Receive supplies the slot that the new weapon starts from.
        standIn.SendRequest(MP.ITEM, P.MP_ITEM_MOVE_SYN, new MSG_ITEM_MOVE_SYN
        {
            FromPos = standIn.Receive(weapon).Position,
            wFromItemIdx = (ushort)weapon,
            ToPos = Slots.Weapon,
            wToItemIdx = model.Items.At(Slots.Weapon)?.Kind ?? 0,
        });
    }
}
