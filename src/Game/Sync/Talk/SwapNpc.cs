using VQ.Actors;
using VQ.Game.Effects;

namespace VQ.Game.Sync;

/// <summary>The coin exchanger of the first town. The client adds this NPC itself, and the server isn't told of a talk.</summary>
internal sealed class SwapNpc(Visit visit)
{
    public const int Map = 17, Kind = 6, Unique = 9017;
    public const uint ObjectId = 0xA0004E31;
    public const float X = 9150, Z = 9750, RangeCm = 1200;
    public const string Name = "ผู้แลกเหรียญ VQ";

    private double nextCheck;
    private ActorBase? exchanger;
    private NpcRuneAura? seal;

    public bool HeroNear => visit.MapNum == Map && MapPoints.FlatDistance(visit.Hero.PositionCm, new Vector3(X, 0, Z)) <= RangeCm;

    /// <summary>Adds the exchanger after the map's own NPCs have loaded, and again when those were recreated.</summary>
    public void Step()
    {
        if (exchanger != null && seal is { Alive: true }) seal.Node.Active = exchanger.Shown;
        if (visit.MapNum != Map || Clock.Unscaled < nextCheck) return;
        nextCheck = Clock.Unscaled + 1;
        if (WorldActors.I is not { Npcs.Count: > 0 } people || people.Npcs.Exists(static npc => npc.ObjectId == ObjectId)) return;
        ThaiNames.Register(Name);
        exchanger = people.AddExtraNpc(Kind, Unique, ObjectId, Name, X, Z);
        if (exchanger != null) seal = NpcRuneAura.Attach(exchanger.Root, RuneHue.Violet);
        visit.Statics.StaticsChanged();
    }

    public void Talk() => visit.GameHud?.OpenPoolSwap();
}
