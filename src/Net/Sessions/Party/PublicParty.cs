namespace VQ.Net;

/// <summary>A party that looks for members, as the matching list shows it.</summary>
public sealed class PublicParty
{
    public uint Id, Master;
    public string Name = "", Theme = "";
    public ushort Min, Max; // levels
    public ushort Limit;
    public byte Distribution;
    public int Count;
    public bool IsPublic;
}
