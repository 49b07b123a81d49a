namespace VQ.LocalServer;

/// <summary>An account's place in the storehouse.</summary>
public sealed class Store
{
    public byte Pages { get; set; } = 2;
    public uint Money { get; set; }
    public List<Character.Item> Items { get; init; } = [];
}
