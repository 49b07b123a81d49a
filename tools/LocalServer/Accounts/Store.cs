namespace VQ.LocalServer;

/// <summary>An account's warehouse and mall storage, which all its characters share.</summary>
public sealed class Store
{
    public byte Pages { get; set; } = 2;
    public uint Money { get; set; }
    public List<Item> Items { get; init; } = [];
}
