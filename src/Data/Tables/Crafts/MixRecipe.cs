namespace VQ.Data;

/// <summary>One way to forge an item into another. Cost and counts are for one piece of the base.</summary>
/// <param name="Chance">In hundredths of a percent.</param>
public sealed record MixRecipe(int Base, int Result, int Cost, int Chance, (int Item, int Count)[] Materials)
{
    public const string Table = "ItemMixList";
    public const int Certain = 10_000;

    private const int FirstMaterial = 9, MaterialCells = 3;

    public static MixRecipe From(TableRow row)
    {
        var slots = Math.Clamp(row.Int(8), 0, row.Length / MaterialCells);
        var materials =
            from slot in Enumerable.Range(0, slots)
            let cell = FirstMaterial + MaterialCells * slot
            where row.Int(cell) != 0
            select (row.Int(cell), row.Int(cell + 2));
        return new(row.Int(0), row.Int(3), row.Int(6), row.Int(7), [.. materials]);
    }

    /// <summary>The recipes of one base, hidden ones too. A request names a recipe by its place in this list.</summary>
    public static List<MixRecipe> Of(TableRows rows, int item)
    {
        var recipes = new List<MixRecipe>();
        foreach (var row in rows)
            if (row.Int(0) == item) recipes.Add(From(row));
        return recipes;
    }

    /// <summary>Whether an item is one of the materials, but not the base itself.</summary>
    public bool HasMaterial(int item) => Base != item && Materials.Any(material => material.Item == item);
}
