/*
 * Runs the looting that follows a PK kill. Begin lays out hidden cells and marks the victim as
 * looted, and Pick opens one cell at a time and passes item, money or experience to the looter.
 * End closes every loot that matches a condition, clears the mark and tells both players. It is
 * called when the looter stops, when either leaves, and from the tick when time is up, the victim
 * is no longer dead or the looter has died.
 */
using System.Numerics;
using VQ.Net;
using static VQ.Net.PkSession;

namespace VQ.LocalServer;

/// <summary>After a PK kill the killer opens hidden cells for the victim's belongings. Until it ends the victim can't revive.</summary>
public sealed class PkLootDesk(World world)
{
    private const long Lasts = LootDelay + LootLimit + 1_000; // ms; the looter's client ends it before
    private const float Leeway = 100; // cm
    private const uint MoneyPercent = 3, ExpPercent = 2, ErrRefused = 1;

    /// <summary>
    /// Repeated over all cells, so cell 7 gets the entry at 7 % 5 = 2, experience. Two cells of
    /// each five hold nothing.
    /// </summary>
    private static readonly int[] rowOfCells = [LikItem, LikMoney, LikExp, LikNone, LikNone];

    private readonly List<Loot> loots = [];

    public static bool IsLooted(Hero hero) => hero.States.Of<Body>().Looted;

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSG_DWORD2>(MP.PK, P.MP_PK_LOOTING_SELECT_SYN, (hero, request) => Pick(hero, request.dwData1, request.dwData2));
        // Matches only loots of the sender, so nobody can end another's.
        routes.On<MSG_DWORD>(MP.PK, P.MP_PK_LOOTING_ENDLOOTING, (hero, request) =>
            End(loot => loot.Looter == hero && loot.Victim.Id == request.dwData));
        world.Events.Leaving += hero => End(loot => loot.Looter == hero || loot.Victim == hero);
        world.Events.Ticked += now =>
        {
            if (loots.Count > 0) End(loot => now >= loot.Until || !loot.Victim.Dead || loot.Looter.Dead);
        };
    }

    public void Begin(Hero looter, Hero victim)
    {
        // A victim has one loot at a time. The old one must end before the mark is set below,
        // since End clears it.
        End(loot => loot.Victim == victim);
        int?[] cells = [.. Enumerable.Range(0, LootItemNum).Select(cell => rowOfCells[cell % rowOfCells.Length])];
        // Test runs keep the cells in their fixed order, so that a test knows what each holds.
        if (!world.TestRuns) Random.Shared.Shuffle(cells);
        loots.Add(new(looter, victim, cells, world.Now + Lasts));
        victim.States.Of<Body>().Looted = true;
        Tell(looter, P.MP_PK_LOOTING_START, victim.Id);
        Tell(victim, P.MP_PK_LOOTING_BEINGLOOTED, looter.Id);
    }

    /// <summary>
    /// The receiver's own id goes in front of the values, hence one more in the count.
    /// </summary>
    private static void Tell(Hero hero, int protocol, params uint[] values) =>
        hero.Send(MP.PK, protocol, new RawBody(w => w.U32Array([hero.Id, .. values], values.Length + 1)));

    private void End(Predicate<Loot> which)
    {
        // FindAll returns a new list, so entries can be removed during the loop.
        foreach (var loot in loots.FindAll(which))
        {
            loots.Remove(loot);
            loot.Victim.States.Of<Body>().Looted = false;
            Tell(loot.Looter, P.MP_PK_LOOTING_ENDLOOTING, loot.Victim.Id);
            Tell(loot.Victim, P.MP_PK_LOOTING_ENDLOOTING, loot.Victim.Id);
        }
    }

    /// <summary>
    /// The cell arrives as a uint and is widened to long, so a huge number fails the range check
    /// instead of turning negative.
    /// </summary>
    private void Pick(Hero looter, uint victim, long cell)
    {
        var loot = loots.Find(one => one.Looter == looter && one.Victim.Id == victim);
        // The range is checked before the cell is read. An opened cell is null and is refused like
        // one out of range.
        if (loot is not { Picks: > 0, Finds: > 0 } || cell is < 0 or >= LootItemNum || loot.Cells[cell] is not { } kind)
        {
            Tell(looter, P.MP_PK_LOOTING_ERROR, victim, ErrRefused);
            return;
        }
        // Checked before the cell is opened, so being too far away costs no pick.
        if (Vector2.Distance(looter.Walk.At(world.Now), loot.Victim.Walk.At(world.Now)) > LootDistance + Leeway)
        {
            Tell(looter, P.MP_PK_LOOTING_ERROR, victim, ErrOverDistance);
            return;
        }
        // From here the cell and the pick are spent, even if the bag is full or nothing is found.
        loot.Cells[cell] = null;
        loot.Picks--;
        // TakeItem counts on the free cell that is made sure of here.
        if (kind == LikItem && looter.Items.Exchange().FirstFree(Slots.Bag) == null)
        {
            Tell(looter, P.MP_PK_LOOTING_NOINVENSPACE, victim);
            return;
        }
        var found = kind switch
        {
            LikItem => TakeItem(looter, loot.Victim, (ushort)cell),
            LikMoney => TakeMoney(looter, loot.Victim, (uint)cell),
            LikExp => TakeExp(looter, loot.Victim, (uint)cell),
            _ => false,
        };
        // Only a success uses up a find. When the last is gone, remaining picks are refused.
        if (found) loot.Finds--;
        else Tell(looter, P.MP_PK_LOOTING_NOLOOTING, victim, (uint)cell);
    }

    // Only items that the victim could trade.
    private bool TakeItem(Hero looter, Hero victim, ushort cell)
    {
        Item[] loose = [.. victim.Items.In(Slots.Bag).Where(item => victim.Tradable(item.Position, item.Id) != null)];
        if (loose.Length == 0) return false;
        // The whole stack is taken, not one piece.
        var item = world.Chance.Pick(loose);
        var loss = victim.Items.Exchange().Spend(item.Position, item.Pieces);
        var gain = looter.Items.Exchange();
        var free = gain.FirstFree(Slots.Bag)!.Value;
        // Both sides are committed in one call, and the players are told only if it succeeds.
        if (!Exchange.Commit(loss, gain.Put(item with { Quick = 0 }, free))) return false;

        // Reads the item back from its new cell, so that the looter's client gets its new
        // position.
        var answer = new LootedItem { dwObjectID = looter.Id, Item = gain.At(free)!.ToWire(), Cell = cell, DiePlayer = victim.Id };
        answer.AddableInfo.AddRecords([item]);
        looter.Send(MP.PK, P.MP_PK_LOOTING_ITEMLOOTING, answer);
        victim.Send(MP.PK, P.MP_PK_LOOTING_ITEMLOOTED, new MSG_WORD { dwObjectID = victim.Id, wData = item.Position });
        return true;
    }

    private static bool TakeMoney(Hero looter, Hero victim, uint cell)
    {
        // Widened to long so that the product can't overflow. The division rounds down: 33 gives 0
        // and counts as nothing found, 34 gives 1.
        var amount = (uint)((long)victim.Character.Money * MoneyPercent / 100);
        if (amount == 0 || !Exchange.Commit(victim.Items.Exchange().Pay(amount), looter.Items.Exchange().Earn(amount))) return false;
        Tell(looter, P.MP_PK_LOOTING_MOENYLOOTING, victim.Id, cell, amount);
        Tell(victim, P.MP_PK_LOOTING_MOENYLOOTED, looter.Id, cell, amount);
        return true;
    }

    private static bool TakeExp(Hero looter, Hero victim, uint cell)
    {
        // Rounds down too: 49 gives 0, 50 gives 1. Beyond a uint the amount is capped, since the
        // messages carry no more.
        var amount = (uint)Math.Min(uint.MaxValue, victim.Character.Exp * ExpPercent / 100);
        if (amount == 0) return false;
        victim.LoseExp(amount);
        looter.GainExp(amount);
        Tell(looter, P.MP_PK_LOOTING_EXPLOOTING, victim.Id, cell, amount);
        Tell(victim, P.MP_PK_LOOTING_EXPLOOTED, looter.Id, cell, amount);
        return true;
    }

    /// <param name="Cells">Kind of the item in each cell; null once the cell is opened.</param>
    private sealed record Loot(Hero Looter, Hero Victim, int?[] Cells, long Until)
    {
        /// <summary>
        /// Picks and finds are fixed when the loot begins, from the looter's bad fame at that
        /// moment.
        /// </summary>
        public int Picks { get; set; } = LootingChance(Looter.Character.BadFame);
        public int Finds { get; set; } = LootingItemNum(Looter.Character.BadFame);
    }

    private sealed class Body
    {
        public bool Looted { get; set; }
    }
}
