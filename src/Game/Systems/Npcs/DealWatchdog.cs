using VQ.Game.Hud;
using VQ.Game.Legacy;
using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>Ends a deal that no window holds and no answer is awaited for, so that nobody stands stuck for good.</summary>
public sealed class DealWatchdog(GameSystems hub)
{
    private const double DealIdleSeconds = 12;

    private readonly List<Func<bool>> holders = [];
    private double? idleSince;

    public int Fired { get; private set; }

    /// <summary>A window that the hero deals through says so once. One that doesn't is closed under the player.</summary>
    public void HoldWhile(Func<bool> open) => holders.Add(open);

    internal void Tick(NpcSession npc, WorldSync world)
    {
        if (!world.InDeal || IsHeld(npc, world))
        {
            idleSince = null;
            return;
        }
        idleSince ??= Clock.Unscaled;
        if (Clock.Unscaled - idleSince < DealIdleSeconds) return;
        idleSince = null;
        Fired++;
        hub.Deals.End();
        hub.Talk.Notice(world.LastTalk is { } last ? $"{Txt.NpcNoAnswer} · {last.Name} ({world.MapNum}/{last.Unique})" : Txt.NpcNoAnswer);
    }

    private bool IsHeld(NpcSession npc, WorldSync world) =>
        hub.Talk.TalkOpen || hub.Shop.IsOpen || hub.Store.IsOpen || hub.Store.Waiting
        || world.NpcConfirmOpen || hub.Hud is HudUxel { ChoosingPortalChannel: true }
        || npc.SpeechPending || npc.DealerPending != 0 || npc.WarehousePending
        || LegacyItem2.HoldsDeal || LegacyNpcSmall.BailOpen || LegacyNpcSmall.CodeOpen || LegacyWanted.NpcOpen
        || holders.Exists(static open => open());
}
