using System.Collections;
using VQ.Game.Flow;

namespace VQ.Game.Windows;

/// <summary>The recipes that players can look up: all but the hidden ones. Its tables are loaded when it is first asked.</summary>
internal sealed class RecipeBook
{
    private const string HiddenTable = "MixHidden";

    private List<MixRecipe>? shown;
    private bool asked, loading;

    /// <summary>-1 until the tables are there.</summary>
    public int HiddenRows { get; private set; } = -1;

    /// <summary>Null while a table is missing.</summary>
    public IReadOnlyList<MixRecipe>? Recipes
    {
        get
        {
            if (!asked) Load();
            return shown ??= Read();
        }
    }

    /// <summary>Tries once to load the missing tables. Does nothing while that is already running.</summary>
    public void Load()
    {
        if (loading || GameFlow.I is not { } flow) return;
        asked = loading = true;
        flow.Start(LoadTables());
    }

    public List<MixRecipe> From(int item) => [.. Recipes?.Where(recipe => recipe.Base == item) ?? []];

    /// <summary>What other items become with this one as a material.</summary>
    public List<int> ResultsWith(int item) =>
    [
        .. (Recipes ?? []).Where(recipe => recipe.HasMaterial(item)).Select(recipe => recipe.Result).Distinct(),
    ];

    private IEnumerator LoadTables()
    {
        yield return Db.Preload([HiddenTable, MixRecipe.Table]);
        loading = false;
    }

    private List<MixRecipe>? Read()
    {
        if (Db.Get(MixRecipe.Table) is not { } mixes || Db.Get(HiddenTable) is not { } entries) return null;
        var all = new List<MixRecipe>();
        foreach (var row in mixes.Rows) all.Add(MixRecipe.From(row));
        // An entry names the row and both of its items, so that it hides nothing else after the list has changed.
        var hidden = new HashSet<int>();
        foreach (var entry in entries.Rows)
            if (all.ElementAtOrDefault(entry.Int(0)) is { } recipe && recipe.Base == entry.Int(1) && recipe.Result == entry.Int(2))
                hidden.Add(entry.Int(0));
        HiddenRows = hidden.Count;
        return [.. all.Where((_, row) => !hidden.Contains(row))];
    }
}
