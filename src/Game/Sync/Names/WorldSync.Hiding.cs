namespace VQ.Game;

// Who isn't drawn, because the player wants it so or because there are too many.
public sealed partial class WorldSync
{
    private readonly HashSet<ActorBase> optionHidden = [];

    public bool HiddenByOption(NetActor a) => a.Actor != null && optionHidden.Contains(a.Actor);

    private void ApplyOptionHiding() { }
}
