using VQ.Net;

namespace VQ.Game;

// The world's messages that no session takes.
public sealed partial class WorldSync
{
    /// <summary>The hero is engraving a seal.</summary>
    public bool HeroEngraving => game != null && (game.FortWar.HeroEngraveState || game.Siege.HeroEngraveState);

    private bool HandleUnhandled(Packet p) => false;

    private void HandleGmVisibility(bool npc, uint id, bool show) { }

    /// <summary>Lets the hero sit or stand.</summary>
    private void RestPose(bool sit) { }

    /// <summary>Whether the hero may fight this player.</summary>
    public bool CanAttackPlayer(NetActor a) => false;
}
