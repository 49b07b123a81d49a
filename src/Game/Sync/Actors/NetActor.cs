using VQ.Actors;
using VQ.Net;

namespace VQ.Game.Sync;

/// <summary>One thing that the server shows, or one of the map's own people, with the actor that stands for it.</summary>
public sealed class NetActor
{
    /// <summary>The server's number for it; the map's own people count from <see cref="WorldSync.StaticNpcIdStart"/>.</summary>
    public uint Id;
    public WorldObjectKind Kind;
    /// <summary>None for people of the map.</summary>
    public WorldObject? Obj;
    public ActorBase? Actor;

    // The actor again, when it is of that sort.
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
    /// <summary>What a monster is about: 2 runs, 3 flees, anything else walks.</summary>
    public int AiState;
    public int KindIndex;
    public long Life, MaxLife, Shield;
    public float RadiusCm = 35, HeightCm = 175;

    public bool Dead;
    /// <summary>The server has told its death; it still stands until its last hits have landed.</summary>
    public bool DieFlag;
    /// <summary>One of the map's own people.</summary>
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
    /// <summary>A horse in whose saddle its master sits: it is seen under them, wherever its own way has led it.</summary>
    public bool Carries;
    public string Motion = "stand";
    /// <summary>From <see cref="Pos"/> to where he is still seen: a short way is slid, not jumped.</summary>
    public Vector3 Slide;
    /// <summary>Until then, in game time, he may be about to go on.</summary>
    public double RestsAt;

    // A turn that takes its time.
    public bool Rotating;
    public float RotStart, RotDelta, RotTime, RotDuration;

    public bool IsMonster => Kind is WorldObjectKind.Monster or WorldObjectKind.BossMonster;

    /// <summary>Neither dead nor dying.</summary>
    public bool Living => !Dead && !DieFlag;
}
