namespace VQ.Net;

/// <summary>Where a chased player was found.</summary>
public sealed class ChaseInfo
{
    public const int Size = 29;

    public uint CharacterIdx;
    public string Name = "";
    public int X, Z; // cm on the map
    public int Map, EventMap;

    public static ChaseInfo Read(ByteReader r) =>
        new() { CharacterIdx = r.U32(), Name = r.Str(17), X = r.U16(), Z = r.U16(), Map = r.U16(), EventMap = r.U16() };
}
