namespace VQ.Game.Systems;

/// <summary>
/// A window that takes an item of the bag when its cell is clicked. Windows of a <see cref="LegacyKit"/> are found automatically;
/// any other window must be listed in <see cref="BagTakers"/>.
/// </summary>
public interface IBagTaker
{
    /// <summary>Whether the window remembers an item by its cell, so that the bag must not be sorted now.</summary>
    bool HoldsItem { get; }

    /// <summary>A click on this cell goes to it. Never while it is closed.</summary>
    bool Takes(int pos);

    /// <summary>Takes the item in the cell, if there is one, or tells the player why not.</summary>
    void Take(int pos);
}
