namespace VQ.Game;

// Talking to people. So far only the places where the rest of the world meets it.
public sealed partial class WorldSync
{
    /// <summary>Whom the hero is going to talk to.</summary>
    private NetActor? talkTarget;
    private bool talkWalking;

    /// <summary>A window of an NPC's business is open.</summary>
    public bool InDeal => false;

    /// <summary>The player has hidden the hero by an art.</summary>
    public bool HeroHidden => session?.Hero?.BaseObjectInfo.SingleSpecialState is [_, true, ..];

    /// <summary>A numbered text of the game, or what stands in for one that is missing.</summary>
    public static string Msg(int number, string fallback) => ItemDb.Msg(number) is { Length: > 0 } text ? text : fallback;

    public void StartTalk(NetActor? a) { }

    public void CloseNpcConfirm() { }

    private void TalkProcess() { }

    /// <summary>The player whom the hero follows, 0 for none.</summary>
    public uint FollowPlayer { get; set; }

    private void FollowProcess() { }
}
