using VQ.Net;

namespace VQ.Game;

// Death and revival. So far only the places where the rest of the world meets them.
public sealed partial class WorldSync
{
    private bool reviveReady;

    public bool HeroDead { get; private set; }

    public void OnRevive(int where) { }

    /// <summary>The hero dies.</summary>
    private void HeroDie() { }

    private void HandleDied(uint dead, uint attacker) { }

    /// <summary>Somebody plays his death.</summary>
    private void DoDie(NetActor a) { }

    /// <summary>After a death on a boss's map: how long the hero may stay.</summary>
    private void CountBossSeconds() { }

    /// <summary>The server lets the hero choose where to live again.</summary>
    private void ReadyToRevive() { }

    private void OnRevived(MOVE_POS place) { }

    private void OnReviveRefused(int code) { }

    /// <summary>Ends all dealings with NPCs.</summary>
    private void NpcDrop() => CloseNpcConfirm();
}
