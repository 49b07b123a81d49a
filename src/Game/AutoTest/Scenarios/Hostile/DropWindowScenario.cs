using System.Collections;
using VQ.Game.Legacy;

namespace VQ.Game.AutoTests;

/// <summary>
/// The link drops with one kind of window open after another. Each time the client comes back by itself, nothing stays
/// covered, held or locked, and the same window serves again.
/// </summary>
internal abstract class DropWindowScenario : PeopleScenario
{
    private const int SpareCell = 19, MovedCell = 3; // of the bag
    private const float Patience = 30; // s; some answers are a new map

    /// <summary>Orders that make the hero fit for the trials.</summary>
    protected abstract string[] SetupOrders { get; }

    protected abstract WindowCase[] Cases { get; }

    private HeroFreedomCheck FreedomCheck => field ??= With<HeroFreedomCheck>();

    protected sealed override IEnumerator Play()
    {
        yield return ToLogin(shots: false);
        FaultyTransport.Install();
        yield return EnterForNpc();
        foreach (var order in SetupOrders) Mock(order);
        yield return MockSnapshot();
        yield return DropAndResume();
        foreach (var trial in Cases)
        {
            Step(trial.Name);
            yield return Drop(trial);
            yield return ProveFree(trial.Name);
            yield return UseAgain(trial);
        }
    }

    /// <summary>Does something, and waits for what it opens.</summary>
    protected static IEnumerator Opening(Action open, Func<bool> isOpen)
    {
        open();
        yield return Wait(isOpen, Patience, "the window");
    }

    private static string? OverLogin() => NodePath.All<Graphic>()
        .FirstOrDefault(drawn => drawn is { Running: true, Rt.Canvas.Root: { Running: true, Node.Name: not "Front UI" } })?.Node.Path;

    private IEnumerator Drop(WindowCase trial)
    {
        yield return trial.Open();
        yield return Pause(0.1f);
        var told = Flow.MessagesShown;
        FaultyTransport.Newest.GoDead();
        if (trial.Ask != null)
        {
            trial.Ask();
            yield return Until(() => FaultyTransport.Newest.Lost > 0, "the request that gets no answer");
        }
        yield return DropAndResume(meanwhile: () => Check(OverLogin() == null, $"{OverLogin()} stays over the login screen"));
        Check(Flow.MessagesShown == told, $"the way back was not silent: {Flow.LastMessage}");
    }

    private IEnumerator ProveFree(string after)
    {
        yield return Pause(0.2f);
        var held = new (bool Is, string What)[]
        {
            (Sync.Modal || UiEvents.Typing != null, "the keyboard"),
            (Sync.HeroCannotMove || Sync.HeroCannotAct || Sync.InDeal || Sync.TalkBusy, "the hero"),
            (Items.Busy || Game.Craft.Busy || Sys.Trade.Busy || Items.All.Any(Sys.LinkLocked), "the bag"),
            (ItemUi.ConfirmOpen || ItemUi.CountOpen || Sys.Question.ConfirmOpen || Sync.NpcConfirmOpen || Hud.DialogOpen, "a question"),
            (ItemUi.SideOpen || Talk.TalkOpen || LegacyStall.StallOpen || LegacyPk.LootWindows > 0, "a deal"),
            (Sys.Incoming.Open, "somebody else's question"),
            (Sys.AutoHunt.Hunting, "the hunt"),
        };
        foreach (var (isHeld, what) in held) Check(!isHeld, $"{what} is still held after {after}");
        yield return MoveItem();
        yield return FreedomCheck.CloseAll();
        yield return FreedomCheck.Walk();
    }

    private static IEnumerator MoveItem()
    {
        var (from, to) = Items.At(MovedCell) != null ? (MovedCell, SpareCell) : (SpareCell, MovedCell);
        var item = Items.At(from)!.Id;
        Bag.OnItemMove(from, to, split: false);
        yield return ItemOp(() => Items.At(to)?.Id == item, "the bag to move an item");
    }

    private IEnumerator UseAgain(WindowCase trial)
    {
        yield return trial.Open();
        trial.Ask?.Invoke();
        if (trial.Answered != null) yield return Wait(trial.Answered, Patience, "the answer to the request, asked again");
        trial.Close?.Invoke();
        ItemUi.CloseDialogs();
        yield return FreedomCheck.CloseAll();
        yield return Until(() => !Sync.HeroCannotMove, "the hero to be free again");
    }

    /// <param name="Open">Finishes when the window is open.</param>
    /// <param name="Ask">Sends a request from the window; the connection drops while it is pending.</param>
    /// <param name="Answered">Whether the request has been answered when it is sent again after the reconnection.</param>
    /// <param name="Close">Closes what Escape leaves open.</param>
    protected sealed record WindowCase(
        string Name, Func<IEnumerator> Open, Action? Ask = null, Func<bool>? Answered = null, Action? Close = null);
}
