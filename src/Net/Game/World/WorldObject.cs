namespace VQ.Net;

/// <summary>Kinds of objects, with the numbers that the servers use.</summary>
public enum WorldObjectKind
{
    Player = 0,
    Monster = 1,
    BossMonster = 2,
    Npc = 3,
    Pet = 4,
    MapObject = 5,
}

/// <summary>One object in sight, as the server last showed it.</summary>
public sealed class WorldObject
{
    public uint Id;
    public WorldObjectKind Kind;
    public string Name = "";
    /// <summary>Last known position; replaced, never changed in place.</summary>
    public COMPRESSEDPOS Position;
    /// <summary>Waypoints left of the current move; empty while it stands.</summary>
    public COMPRESSEDPOS[] Path = [];
    /// <summary>Walking rather than running.</summary>
    public bool WalkMode;
    public bool Dead;
    /// <summary>It has just entered the world, rather than come into sight.</summary>
    public bool JustCreated;

    // The record that added it: the one of its kind.
    public SEND_CHARACTER_TOTALINFO? Character;
    public SEND_MONSTER_TOTALINFO? Monster;
    public SEND_NPC_TOTALINFO? Npc;
    public SEND_PET_TOTALINFO? Pet;
    /// <summary>The whole message that added it, for readers that know more of its fields.</summary>
    public Packet? Raw;

    public WorldObject() => Position = new();

    public WorldObject(WorldObjectKind kind, BASEOBJECT_INFO info, SEND_MOVEINFO move, CAddableInfoList more, byte login, Packet raw)
    {
        Id = info.dwObjectID;
        Kind = kind;
        Name = info.ObjectName;
        Position = move.CurPos.Clone();
        if (more.Count > 0) Path = more.MovePath()?.pos ?? [];
        WalkMode = move.MoveMode;
        Dead = info.ObjectState == eObjectState.Die;
        JustCreated = login != 0;
        Raw = raw;
    }

    /// <summary>The index in the table of its kind of monster, NPC or pet; 0 for a player.</summary>
    public int KindIndex => Monster?.TotalInfo.MonsterKind ?? Npc?.TotalInfo.NpcKind ?? Pet?.TotalInfo.PetKind ?? 0;

    public bool IsMoving => Path is { Length: > 0 };
}
