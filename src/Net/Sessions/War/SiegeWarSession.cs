namespace VQ.Net;

/// <summary>The war for the castle, and its profit: the tax on what NPCs buy and sell.</summary>
public sealed class SiegeWarSession(GameClient game) : GameSession(game)
{
    /// <summary>Players held fast during the battle, by object id.</summary>
    public readonly HashSet<uint> Restrained = [];
    /// <summary>The hero is engraving the castle's seal.</summary>
    public bool HeroEngraveState;
    /// <summary>Per cent.</summary>
    public int TaxRate;
    /// <summary>The castle that belongs to a map; a castle gives itself.</summary>
    public Func<int, int>? SiegeMap;

    public uint TaxForBuy(uint money) => (uint)(money + Tax(money));
    public uint TaxForSell(uint money) => (uint)(money - Tax(money));

    private ulong Tax(uint money) => (ulong)money * (uint)TaxRate / 100;

    public void Reset()
    {
        Restrained.Clear();
        HeroEngraveState = false;
    }

    public bool Receive(Packet p) => false;
    public bool ReceiveBattleInfo(Packet p) => false;
}
