namespace VQ.Data;

/// <summary>One good of the item mall or of an NPC dealer.</summary>
public sealed class DealGood
{
    /// <summary>The mall's page or the dealer's tab, from 0, and the place on it.</summary>
    public int Tab, Pos;
    public int ItemIdx;
    /// <summary>Pieces in stock, -1 for no limit.</summary>
    public int Count;
    public int Price;
    /// <summary>The currency, see <see cref="MallDb.CurrencyName"/>.</summary>
    public int BuyType;
    /// <summary>The good's number in the mall's catalogue, by which the server knows it.</summary>
    public int CatalogueKey;
}
