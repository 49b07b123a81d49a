using VQ.Net;

namespace VQ.Game.Sync;

// Who is on the map.
public sealed partial class WorldSync
{
    public const uint StaticNpcIdStart = 0xA0000000;

    private readonly Dictionary<uint, NetActor> actors = [];

    /// <summary>The same, in the order in which they came.</summary>
    private readonly List<NetActor> list = [];

    /// <summary>The map's own people.</summary>
    private readonly List<NetActor> statics = [];

    public int ActorCount => actors.Count;

    public IReadOnlyCollection<NetActor> MapActors => actors.Values;

    public IReadOnlyList<NetActor> MapStaticActors => statics;

    /// <summary>Whoever the server shows under this number; not the map's own people.</summary>
    public NetActor? Find(uint id) => actors.GetValueOrDefault(id);

    /// <summary>A game master hides or shows somebody, or all NPCs of one number.</summary>
    private void HandleGmVisibility(bool npc, uint id, bool show)
    {
        if (!Ready || session == null) return;
        if (!npc && id == session.HeroId)
        {
            if (HeroAvatar != null) HeroAvatar.Node.Active = show;
            return;
        }
        foreach (var a in list)
        {
            var meant = npc ? a.Kind == WorldObjectKind.Npc && a.UniqueIdx == id : a.Kind == WorldObjectKind.Player && a.Id == id;
            if (!meant || a.Actor == null) continue;
            a.Actor.Node.Active = show;
            if (!show && a == selected) Select(null);
        }
    }

    public void CheatHeroVisible(bool show) => HandleGmVisibility(npc: false, session?.HeroId ?? 0, show);
}
