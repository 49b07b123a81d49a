namespace VQ.Net;

/// <summary>
/// Visual effects that the network layer asks for without knowing actors or scenes.
/// Message handlers push, the world mirror takes a few each frame. Main thread only.
/// </summary>
public static class FxQueue
{
    /// <summary>Maximum number of pending effects: none are taken while a map is loading.</summary>
    public const int Limit = 512;

    // An object carries at most one lasting effect for each of these keys.
    public const int KeyKyungGong = 1;
    public const int KeyState = 2;
    public const int KeyPk = 3;
    public const int KeyMussang1 = 4;
    public const int KeyMussang2 = 5;
    public const int KeyMussang3 = 6;
    public const int KeyTitanRecall = 7;
    public const int KeySetItem = 8;
    public const int KeyStun = 9;
    public const int KeyTactic = 10;

    public static readonly Queue<Req> Pending = new(Limit);

    /// <summary>Every request ever accepted, for the diagnostic line.</summary>
    public static int Requests;

    public enum Op : byte
    {
        Play = 0,
        PlayNamed = 1,
        Add = 2,
        AddNamed = 3,
        Remove = 4,
    }

    public struct Req
    {
        public Op Op;
        /// <summary>Server object id of the object that carries the effect.</summary>
        public uint Id;
        public int Num;
        /// <summary>Effect to use while the object rides a titan; 0 for none.</summary>
        public int TitanNum;
        public int Key;
        public string? Name;
        public string? TitanName;
    }

    public static void Push(Req r)
    {
        if (Pending.Count >= Limit) return;
        Pending.Enqueue(r);
        Requests++;
    }

    public static void Play(uint id, int num, int titanNum = 0) =>
        Push(new Req { Op = Op.Play, Id = id, Num = num, TitanNum = titanNum });

    public static void PlayNamed(uint id, string name) => PlayNamedTitan(id, name, null);

    public static void PlayNamedTitan(uint id, string name, string? titanName) =>
        Push(new Req { Op = Op.PlayNamed, Id = id, Name = name, TitanName = titanName });

    public static void Add(uint id, int key, int num, int titanNum = 0) =>
        Push(new Req { Op = Op.Add, Id = id, Key = key, Num = num, TitanNum = titanNum });

    public static void AddNamed(uint id, int key, string name, string? titanName) =>
        Push(new Req { Op = Op.AddNamed, Id = id, Key = key, Name = name, TitanName = titanName });

    public static void AddPk(uint id) => AddNamed(id, KeyPk, "maintain_pk_s.beff", "t_maintain_pk_s.beff");

    /// <summary>The invincibility glow, stronger with the character's stage.</summary>
    public static void AddMussang(uint id, int stage)
    {
        if (stage is 128 or 129) Add(id, KeyMussang3, 889);
        else if (stage is 64 or 65) Add(id, KeyMussang2, 888);
        else Add(id, KeyMussang1, 1035);
    }

    public static void RemoveMussang(uint id)
    {
        Remove(id, KeyMussang1);
        Remove(id, KeyMussang2);
        Remove(id, KeyMussang3);
    }

    public static void Remove(uint id, int key) => Push(new Req { Op = Op.Remove, Id = id, Key = key });

    public static void Clear() => Pending.Clear();
}
