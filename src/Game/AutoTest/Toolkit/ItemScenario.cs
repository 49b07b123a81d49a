using System.Collections;
using VQ.Game.Systems;
using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>A scenario about what the hero owns.</summary>
internal abstract class ItemScenario : WorldScenario
{
    /// <summary>A bag position at which every test character has an item.</summary>
    protected const int FilledBagCell = 6;

    protected static ItemSession Items => Game.Items;

    protected static ItemServices Bag => Sys.Bag;

    protected static uint Money => Game.World!.Money;

    /// <summary>The last line that an item request has led to.</summary>
    protected static string? Notice => Sys.Lines.LastItemNotice;

    /// <summary>Waits until no item request is under way and something has come true.</summary>
    protected static IEnumerator ItemOp(Func<bool> done, string what) => Wait(() => !Items.Busy && done(), 6, what);

    /// <summary>Everything that the hero holds. Two equal states give the same text.</summary>
    protected static string ItemSnapshot() => Listing(item => $"{item.Position}:{item.InfoIdx}x{item.Durability}#{item.Id}");

    /// <summary>The same without the ids, as the server's snapshot has it.</summary>
    protected static string NpcItems() => Listing(item => $"{item.Position}:{item.InfoIdx}:{item.Durability}");

    protected static int ItemCount(int idx) => Items.All.Where(item => item.InfoIdx == idx).Sum(item => (int)ItemRules.Pieces(item));

    /// <summary>The first place of an item from one position up to another, which is left out; -1 for none.</summary>
    protected static int ItemPos(int idx, int from, int to) =>
        Enumerable.Range(from, to - from).FirstOrDefault(pos => Items.At(pos)?.InfoIdx == idx, -1);

    /// <summary>The first place of an item in any of the hero's tables; the run fails without one.</summary>
    protected static int PosOf(int idx) =>
        Items.All.Where(item => item.InfoIdx == idx).MinBy(item => item.Position)?.Position
        ?? throw new TestFailure($"the hero has no item {idx}");

    protected static bool Holds(int pos, int idx) => Items.At(pos)?.InfoIdx == idx;

    /// <summary>Size of the stack at a position; 0 if it is empty.</summary>
    protected static long Pieces(int pos) => Items.At(pos) is { } item ? ItemRules.Pieces(item) : 0;

    /// <summary>The cells on the screen that show an item position.</summary>
    protected static ItemCell[] ItemCells(int pos) => [.. NodePath.All<ItemCell>().Where(cell => cell.Pos == pos)];

    /// <summary>The first of them; the run fails without one.</summary>
    protected static Node BagCell(int pos) => ItemCells(pos).FirstOrDefault()?.Node ?? throw new TestFailure($"no cell for {pos}");

    /// <summary>Gets an item from the server, into the bag or the mall bag.</summary>
    protected static IEnumerator Obtain(int idx, int count = 1, bool mall = false)
    {
        var before = ItemCount(idx);
        Mock($"{(mall ? "mallitem" : "loot")} {idx} {count}");
        yield return ItemOp(() => ItemCount(idx) > before, $"item {idx}");
    }

    /// <summary>Answers the question for an amount.</summary>
    protected static void SubmitAmount(long amount) => ItemUi.SubmitAmount(amount);

    protected static IEnumerator SetMoney(uint money)
    {
        Mock($"setmoney {money}");
        yield return Wait(() => Money == money, 5, "test money");
    }

    /// <summary>Fails the run when two listings differ, and logs both.</summary>
    protected static void CheckSame((string Name, string Items) one, (string Name, string Items) other, string failure)
    {
        if (one.Items == other.Items) return;
        Log($"{one.Name,-6}: {one.Items}");
        Log($"{other.Name,-6}: {other.Items}");
        throw new TestFailure(failure);
    }

    /// <summary>Out to the login screen, and back into the world on a new connection.</summary>
    protected IEnumerator LogInAgain()
    {
        yield return ReenterWorld();
        yield return Wait(() => Flow.Systems is { Visible: true }, 15, "windows ready after the re-login");
    }

    /// <summary>The same without the wait for the windows.</summary>
    protected IEnumerator ReenterWorld(string characters = "character select after the second login")
    {
        yield return LeaveToSelect();
        yield return Logout();
        yield return Login(20, characters);
        yield return EnterWorld(shots: false);
    }

    private static string Listing(Func<ITEMBASE, string> token) => string.Join(' ', Items.All.Select(token).Order(StringComparer.Ordinal));
}
