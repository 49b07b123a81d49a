namespace VQ.Actors;

/// <summary>How items look on those who wear them.</summary>
public static class ItemLooks
{
    private static readonly RowsByNumber items = new("itemlist");

    /// <param name="Part3DType">Where its model goes; -1 for none.</param>
    /// <param name="ModelNum">Number of its model file.</param>
    public readonly record struct Look(int WeaponType, int Part3DType, int ModelNum);

    public static bool TryGet(int itemIdx, out Look look)
    {
        var found = items.Find(itemIdx);
        look = found is { } row ? new(row.Int(8), row.Int(31), row.Int(32)) : default;
        return found != null;
    }
}
