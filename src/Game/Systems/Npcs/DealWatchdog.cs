using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>
/// Ends an NPC interaction that nothing on the screen belongs to any more. An interaction lasts while its talk, window or question
/// is visible. Once none of them is, the hero is free at once, unless the NPC still has to answer; then it is given some time.
/// </summary>
public sealed class DealWatchdog(GameSystems hub)
{
    private const double AnswerSeconds = 12;
    private const double ChangeSeconds = 0.25; // from one window to the next

    private readonly List<Func<bool>> holders = [];
    private double? unseenSince, idleSince;
    private bool awaitingAnswer;

    /// <summary>How many times an NPC has not answered in time.</summary>
    public int Fired { get; private set; }

    /// <summary>
    /// Registers something that keeps the deal open while it is shown. A <see cref="LegacyWindow"/> needs no registration.
    /// </summary>
    public void HoldWhile(Func<bool> shown) => holders.Add(shown);

    /// <summary>Called when the talk has led to something that is not shown yet: a window, a question, or the server's answer.</summary>
    public void AwaitAnswer()
    {
        awaitingAnswer = true;
        unseenSince = null;
    }

    internal void Tick(GameClient game, WorldSync world)
    {
        if (!world.InDeal)
        {
            awaitingAnswer = true; // the next deal begins with an answer to wait for
            unseenSince = idleSince = null;
            return;
        }
        var seen = IsSeen(world);
        if (seen || hub.ItemUi.ConfirmOpen) // a question may belong to the deal or not
        {
            awaitingAnswer &= !seen;
            unseenSince = idleSince = null;
            return;
        }
        unseenSince ??= Clock.Unscaled;
        if (!awaitingAnswer && !game.PendingRequests.DealAnswerPending)
        {
            idleSince ??= Clock.Unscaled;
            if (Clock.Unscaled - idleSince >= ChangeSeconds) game.Npc.EndDeal();
            return;
        }
        idleSince = null;
        if (Clock.Unscaled - unseenSince >= AnswerSeconds) GiveUp(world);
    }

    private bool IsSeen(WorldSync world) =>
        hub.Talk.TalkOpen || hub.Shop.IsOpen || hub.Store.IsOpen || world.NpcConfirmOpen
        || hub.GameHud is { ChoosingPortalChannel: true }
        || LegacyKit.OpenWindows().Any(static window => window.HoldsDeal) || holders.Exists(static shown => shown());

    /// <summary>Ends a deal whose NPC doesn't answer, and tells the player.</summary>
    internal void GiveUp(WorldSync world)
    {
        if (!world.InDeal) return;
        Fired++;
        hub.Deals.End();
        hub.Talk.Notice(world.LastTalk is { } last ? $"{Txt.NpcNoAnswer} · {last.Name} ({world.MapNum}/{last.Unique})" : Txt.NpcNoAnswer);
    }
}
