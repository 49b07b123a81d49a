/*
 * Serves the guild warehouse: showing a tab, moving items and moving money. Each request first
 * passes Reach, which checks rank, guild level, town, keeper and that the hero is alive. Moves
 * then open one exchange on the guild's side and one on the hero's, and commit both together, so
 * that nothing is lost or doubled between them. Show marks the hero as a visitor, and visitors are
 * told of what others change until they leave.
 */
using VQ.Data;
using VQ.Net;
using static VQ.Net.GuildSession;

namespace VQ.LocalServer;

/// <summary>The guild's warehouse, at a keeper in its home town. Members who have it open see each other's changes.</summary>
public sealed class GuildStoreDesk(World world)
{
    private const int NeededLevel = 3;
    private const string StudentsOnlyGive = "ศิษย์ฝากของในคลังกิลด์ได้ แต่นำออกไม่ได้";
    private const string TakenBefore = "มีคนหยิบของชิ้นนี้ไปก่อนแล้ว"; // the client has no message for it

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSG_BYTE>(MP.ITEM, P.MP_ITEM_GUILD_WAREHOUSE_INFO_SYN, (hero, request) => Show(hero, request.bData));
        routes.On<MSG_BYTE>(MP.ITEM, P.MP_ITEM_GUILD_WAREHOUSE_LEAVE, (hero, _) => hero.States.Of<Visit>().Open = false);
        routes.On<MSG_ITEM_MOVE_SYN>(MP.ITEM, P.MP_ITEM_GUILD_MOVE_SYN, (hero, request) => Serve(hero, request, P.MP_ITEM_GUILD_MOVE_ACK));
        // Moves that start in a warehouse cell can also come as ordinary item moves; they get the
        // same treatment but the ordinary answer.
        routes.Divert<MSG_ITEM_MOVE_SYN>(MP.ITEM, P.MP_ITEM_MOVE_SYN, (_, request) => GuildStore.Cells.Has(request.FromPos),
            (hero, request) => Serve(hero, request, P.MP_ITEM_MOVE_ACK));
        routes.On<MSG_DWORD>(MP.GUILD, P.MP_GUILD_PUTIN_MONEY_SYN, (hero, request) => MoveMoney(hero, request.dwData, deposit: true));
        routes.On<MSG_DWORD>(MP.GUILD, P.MP_GUILD_PUTOUT_MONEY_SYN, (hero, request) => MoveMoney(hero, request.dwData, deposit: false));
    }

    /// <summary>Students may look and give, but take nothing.</summary>
    private static Guild? Reach(Hero hero, bool toTake = false) =>
        hero.GuildAs(toTake ? MemberRank : Student) is { Level: >= NeededLevel } guild
        && guild.Home == hero.Map.Number && !hero.Dead && hero.IsServedBy(Job.KeepsGoods) ? guild : null;

    private static Guild? ReachOrTell(Hero hero, bool toTake)
    {
        var guild = Reach(hero, toTake);
        // If the hero passes with a student's rank, only the rank was lacking, and the message
        // fits. Other failures stay without it.
        if (guild == null && Reach(hero) != null) hero.Signal(StudentsOnlyGive);
        return guild;
    }

    private static void Show(Hero hero, byte tab)
    {
        // Tab 0 starts at WarehouseStart and tab 1 WarehouseCells later; a tab that would reach
        // past WarehouseEnd is refused below.
        var cells = new Slots(WarehouseStart + tab * WarehouseCells, WarehouseStart + (tab + 1) * WarehouseCells);
        if (Reach(hero) is not { } guild || cells.End > WarehouseEnd)
        {
            hero.Reply(MP.ITEM, P.MP_ITEM_GUILD_WAREHOUSE_INFO_NACK);
            return;
        }
        hero.States.Of<Visit>().Open = true;
        ITEMBASE[] items = [.. guild.Items.Where(item => cells.Has(item.Position)).Select(ItemWire.ToWire)];
        hero.Send(MP.ITEM, P.MP_ITEM_GUILD_WAREHOUSE_INFO_ACK, new GuildWarehouseTab { Items = items, Balance = guild.Money, Tab = tab });
    }

    private void Serve(Hero hero, MSG_ITEM_MOVE_SYN request, int done)
    {
        // The request is sent back as the answer, so it must carry the hero's own id and not what
        // the client wrote.
        request.dwObjectID = hero.Id;
        hero.Send(MP.ITEM, Move(hero, request) ? done : P.MP_ITEM_GUILD_MOVE_NACK, request);
    }

    private bool Move(Hero hero, MSG_ITEM_MOVE_SYN request)
    {
        bool fromStore = GuildStore.Cells.Has(request.FromPos), toStore = GuildStore.Cells.Has(request.ToPos);
        // Only a move out of the warehouse counts as taking, so students may also rearrange what
        // lies inside.
        if (ReachOrTell(hero, toTake: !toStore) is not { } guild) return false;
        // One end must be the warehouse: goods come from it, or go into it from the bag or from
        // what the hero wears.
        if (!fromStore && !(toStore && (Slots.Bag.Has(request.FromPos) || Slots.Worn.Has(request.FromPos)))) return false;
        if (!toStore && !Slots.Bag.Has(request.ToPos)) return false;

        var store = new GuildStore(world, guild);
        // Position and index must both match, so a client with an outdated view can't move another
        // item that has since come to that cell.
        if ((fromStore ? store : (Inventory)hero.Items).At(request.FromPos, request.wFromItemIdx) is not { } item)
        {
            if (fromStore) hero.Signal(TakenBefore);
            return false;
        }
        if (!MayBeShared(item)) return false;
        // A move inside the warehouse takes and puts on the shared side alone, and the hero's side
        // is committed without changes.
        var shared = store.Exchange();
        var own = hero.Items.Exchange();
        (fromStore ? shared : own).Take(request.FromPos);
        (toStore ? shared : own).Put(item with { Quick = 0 }, request.ToPos);
        if (!Exchange.Commit(shared, own)) return false;

        // The hero is left out because Serve answers them. The deletion shows the item as it was,
        // the addition as it lies after the commit, at its new position.
        foreach (var other in Visitors(guild).Where(visitor => visitor != hero))
        {
            if (fromStore) other.Send(MP.ITEM, P.MP_ITEM_DELETEFROM_GUILDWARE_NOTIFY, Notice(item, padding: 0));
            if (toStore) other.Send(MP.ITEM, P.MP_ITEM_ADDTO_GUILDWARE_NOTIFY, Notice(store.At(request.ToPos)!, padding: sizeof(long)));
        }
        return true;
    }

    private static RawBody Notice(Item item, int padding) => new(w =>
    {
        // The item starts at byte 4 in a deletion, and at byte 12 in an addition, which has 8
        // bytes more before it.
        w.Zero(sizeof(uint) + padding);
        item.ToWire().Write(w);
    });

    private bool MayBeShared(Item item) =>
        !item.Locked && world.GameData.Item(item.Kind) is { IsTitanItem: false } kind
        && Slots.BagFor(kind) == Slots.Bag && (kind.Kind & ItemKind.Quest) == 0;

    private void MoveMoney(Hero hero, uint amount, bool deposit)
    {
        if (ReachOrTell(hero, toTake: !deposit) is not { } guild) return;
        var shared = new GuildStore(world, guild).Exchange();
        var own = hero.Items.Exchange();
        (deposit ? own : shared).Pay(amount);
        (deposit ? shared : own).Earn(amount);
        if (!Exchange.Commit(shared, own)) return;
        // The union adds a hero who isn't marked as a visitor, without telling one who is twice.
        // Others get 0 in place of the hero's own money.
        foreach (var visitor in Visitors(guild).Union([hero]))
        {
            var sums = new MSG_DWORD3 { dwData1 = hero.Id, dwData2 = visitor == hero ? hero.Character.Money : 0, dwData3 = guild.Money };
            visitor.Send(MP.GUILD, deposit ? P.MP_GUILD_PUTIN_MONEY_ACK : P.MP_GUILD_PUTOUT_MONEY_ACK, sums);
        }
    }

    private IEnumerable<Hero> Visitors(Guild guild) => world.HeroesOf(guild).Where(hero => hero.States.Of<Visit>().Open);

    private sealed class Visit
    {
        public bool Open { get; set; }
    }
}
