namespace VQ.LocalServer;

/// <summary>An account's place in the storehouse, and its mall storage.</summary>
public sealed class Store
{
    public byte Pages { get; set; } = 2;
    public uint Money { get; set; }
    public List<Item> Items { get; init; } = [];
}
