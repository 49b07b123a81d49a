namespace VQ.Game.Systems;

/// <summary>
/// Whatever items of the bag are put into by a click on their cell: a window of a <see cref="LegacyKit"/>, or one that
/// <see cref="BagTakers"/> names. There is no other way for such a click, so none can take items and be forgotten elsewhere.
/// </summary>
public interface IBagTaker
{
    /// <summary>It keeps an item by its cell, so the bag must stay as it is.</summary>
    bool HoldsItem { get; }

    /// <summary>A click on this cell goes to it. Never while it is closed.</summary>
    bool Takes(int pos);

    /// <summary>Takes the item in the cell, if there is one, or tells the player why not.</summary>
    void Take(int pos);
}
