using VQ.Actors;
using VQ.Net;

namespace VQ.Game.Sync;

/// <summary>One object that the server shows, or one of the map's own NPCs, with the actor that displays it.</summary>
public sealed class NetActor
{
    /// <summary>The server's id; the ids of the map's own NPCs start at <see cref="WorldSync.StaticNpcIdStart"/>.</summary>
    public uint Id;
    public WorldObjectKind Kind;
    /// <summary>Null for the map's own NPCs.</summary>
    public WorldObject? Obj;
    public ActorBase? Actor;

    // The same actor by its type; null when it is of another type.
    public PlayerAvatar? Player;
    public MonsterActor? Monster;
    public NpcActor? Npc;

    /// <summary>Monsters only.</summary>
    public MonsterRow? Row;
    public string Name = "";
    public int Level;
    public int NpcKind;
    /// <summary>An NPC's number on its map, 0 for none.</summary>
    public int UniqueIdx;
    /// <summary>What a monster is doing: 2 runs, 3 flees, anything else walks.</summary>
    public int AiState;
    public int KindIndex;
    public long Life, MaxLife, Shield;
    public float RadiusCm = 35, HeightCm = 175;

    public bool Dead;
    /// <summary>The server has reported the death; the body falls after the last hits have been shown.</summary>
    public bool DieFlag;
    /// <summary>One of the map's own NPCs.</summary>
    public bool Static;
    public bool WalkMode;
    // Game time, in seconds.
    public double DieFlagTime, DiedTime;
    /// <summary>Hits that are still to land.</summary>
    public int PendingHits;

    public Vector3 Pos;
    public float Angle;
    /// <summary>Waypoints still ahead.</summary>
    public readonly List<Vector3> Path = [];
    public bool Moving;
    /// <summary>A mount that is being ridden: it is shown under its rider instead of at <see cref="Pos"/>.</summary>
    public bool IsRidden;
    public string Motion = "stand";
    /// <summary>Offset from <see cref="Pos"/> to where the actor is shown. It shrinks, so a small correction is seen as a slide.</summary>
    public Vector3 Slide;
    /// <summary>Game time at which the standing motion begins, unless the next part of the way arrives before; 0 for none.</summary>
    public double StandsAt;

    // The turn in progress, in degrees and seconds.
    public bool Rotating;
    public float RotStart, RotDelta, RotTime, RotDuration;

    public bool IsMonster => Kind is WorldObjectKind.Monster or WorldObjectKind.BossMonster;

    /// <summary>Neither dead nor dying.</summary>
    public bool Living => !Dead && !DieFlag;
}
