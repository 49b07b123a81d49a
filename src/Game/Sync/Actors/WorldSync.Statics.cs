namespace VQ.Game;

// The map's own people. So far only the places where the rest of the world meets them.
public sealed partial class WorldSync
{
    private void RefreshStatics() { }

    /// <summary>Takes away those whom somebody from the server replaces.</summary>
    private void RemoveStaticTwin(NetActor serverNpc) { }
}
