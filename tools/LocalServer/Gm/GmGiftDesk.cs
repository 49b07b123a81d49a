/*
 * Registers the requests by which a game master hands out money, points and items, to themselves,
 * to a named player, to their map or to the whole world. Gift wraps the requests that can have
 * several receivers: it finds them, runs a handler for each and reports the outcome. Conjure
 * creates items and Pay fills a purse, both through an Exchange that takes effect on Commit.
 * GrantToAccount goes by account name instead, and remembers batch names so that a repeated grant
 * isn't paid twice.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Lets game masters give money, points and items.</summary>
public sealed class GmGiftDesk(World world)
{
    private const int NameField = 17, AccountField = 24, BatchField = 64;
    private const int ByName = -1, Everybody = 0, OwnMap = 1; // whom a gift is for

    private enum Grant : byte { Done, NoSuchAccount, Repeated, Invalid }

    public void Open()
    {
        var gm = world.GameMasters;
        // Sets the money rather than adding to it: the whole balance is paid out and the amount
        // earned in one exchange. With 5000 in the purse, a request for 300 leaves 300.
        gm.On<MSG_DWORD>(P.MP_CHEAT_MONEY_SYN, (master, money) =>
            master.Report(master.Items.Exchange().Pay(master.Items.Balance(Purse.Money)).Earn(money.dwData).Commit()));
        gm.On<MSG_WORD2>(P.MP_CHEAT_ITEM_SYN, (master, request) => master.Report(Conjure(master, request.wData1, request.wData2)));
        gm.On<MSG_WORD>(P.MP_CHEAT_GETSHOPITEM, (master, request) => master.Report(Conjure(master, request.wData, 1)));
        Gift(P.MP_CHEAT_MONEY_EXT_SYN, 4, (hero, amount, _) => Pay(hero, amount, Purse.Money));
        Gift(P.MP_CHEAT_ADDITEM_EXT_SYN, 8, Conjure);
        Gift(P.MP_CHEAT_ADDABILTY_EXT_SYN, 4, (hero, amount, _) =>
        {
            AbilityDesk.Earn(hero, amount);
            return true;
        });
        gm.On<MSG_NAME_DWORD>(P.MP_CHEAT_GMGETMALL_SYN, (master, request) => PayNamed(master, request, Purse.Mall));
        gm.On<MSG_NAME_DWORD>(P.MP_CHEAT_GMGETGOLD_SYN, (master, request) => PayNamed(master, request, Purse.Gold));
        gm.OnBody(P.MP_CHEAT_GMGRANT_SYN, AccountField + BatchField + 6, GrantToAccount);
        gm.AddCommand("plat", "N", (master, arguments) => master.Report(Pay(master, arguments.Number<uint>(0), Purse.Platinum)));
    }

    /// <param name="length">Size of the numbers after the name, in bytes.</param>
    private void Gift(int protocol, int length, Func<Hero, uint, uint, bool> give) =>
        world.GameMasters.OnBody(protocol, 4 + NameField + length, (master, request) =>
        {
            // The fields must be read in this order: scope, name, then the numbers. Handlers
            // registered with a length of 4 use the first number and ignore the second.
            var heroes = Receivers(master, request.I32(), request.Str(NameField));
            var (first, second) = (request.U32(), request.U32());
            // Count runs give for each receiver, so one who can't take the gift, perhaps for lack
            // of room, doesn't stop the rest.
            var done = heroes.Count(hero => give(hero, first, second));
            if (heroes.Length == 1) master.Report(done == 1);
            else if (heroes.Length > 1) master.Signal($"[GM] Done for {done} of {heroes.Length} players");
        });

    /// <summary>
    /// When Named finds nobody, the ByName arm doesn't match and the result is empty. Gift then
    /// stays silent, as Named has already told the master why.
    /// </summary>
    private Hero[] Receivers(Hero master, int scope, string name) => scope switch
    {
        ByName when master.Named(name) is { } hero => [hero],
        Everybody => [.. world.Heroes],
        OwnMap => [.. world.Heroes.Where(hero => hero.Map == master.Map)],
        _ => [],
    };

    private bool Conjure(Hero hero, uint kind, uint count)
    {
        // The range is checked before the casts to int. A count of 0 or of more than one stack is
        // refused, not split.
        if (kind > ushort.MaxValue || count is 0 or > Exchange.MostInStack || world.GameData.Item((int)kind) is not { } info) return false;
        var item = Item.New((int)kind, count);
        // Equipment uses up the quality that the "qual" command stored for this hero; other items
        // leave it waiting.
        var exchange = hero.Items.Exchange().Give(info.IsEquip ? item with { Quality = GmTuningDesk.TakeNextQuality(hero) } : item);
        if (!exchange.Commit()) return false;
        // Comes after the commit, so the hero hears of items that are really there.
        hero.Receive(exchange);
        return true;
    }

    private static void PayNamed(Hero master, MSG_NAME_DWORD request, Purse purse)
    {
        if (master.Named(request.Name) is { } hero) master.Report(Pay(hero, request.dwData, purse));
    }

    private static bool Pay(Hero hero, uint amount, Purse purse) => hero.Items.Exchange().Earn(amount, purse).Commit();

    private void GrantToAccount(Hero master, ByteReader request)
    {
        string name = request.Str(AccountField), batch = request.Str(BatchField);
        var amount = request.U32();
        var currency = request.U8();
        var result = Credit(world.Book.Find(name), batch, amount, currency);
        master.Send(MP.CHEAT, P.MP_CHEAT_GMGRANT_ACK, new RawBody(w =>
        {
            w.U32(master.Id);
            w.Str(name, AccountField);
            w.Str(batch, BatchField);
            w.U32(amount);
            w.U8(currency);
            w.U8((byte)result);
        }));
    }

    // Purses are kept by character here: the one who is online gets the amount, or else the account's first.
    private Grant Credit(Account? account, string batch, uint amount, byte currency)
    {
        // The checks run in this order: an unknown account, then a batch already paid, then a bad
        // currency or an account without a character. Nothing is changed until they have passed.
        if (account == null) return Grant.NoSuchAccount;
        var batches = account.Sections.Of<GrantBatches>().Names;
        if (batches.Contains(batch)) return Grant.Repeated;
        Purse? purse = currency switch { 1 => Purse.Mall, 2 => Purse.Gold, 3 => Purse.Platinum, _ => null };
        if (purse == null || world.Roster.All.FirstOrDefault(one => one.Account == account) is not { } owner) return Grant.Invalid;
        // For an owner who is offline, belongings are built from the stored character, so the
        // grant doesn't need a hero in the world.
        var belongings = owner.Hero?.Items ?? new Belongings(world, account, owner.Character);
        if (!belongings.Exchange().Earn(amount, purse.Value).Commit()) return Grant.Invalid;
        // Noted after the commit, so a grant that failed can be sent again under the same batch
        // name.
        batches.Add(batch);
        return Grant.Done;
    }

    private sealed class GrantBatches
    {
        /// <summary>
        /// Kept with the account, so the same batch name can be granted once to each of several
        /// accounts.
        /// </summary>
        public HashSet<string> Names { get; init; } = [];
    }
}
