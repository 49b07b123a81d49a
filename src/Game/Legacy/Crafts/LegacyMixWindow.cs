using System.Collections;
using VQ.Game.Flow;
using VQ.Game.Systems;

namespace VQ.Game.Legacy;

/// <summary>The forge: turns an item of the bag into another, by a recipe.</summary>
public static class LegacyMixWindow
{
    private const string Document = "56";

    private static MixView? view;
    private static bool loading;

    /// <summary>The window is drawn by code, but belongs to the PC dialogs, and is there only where they are.</summary>
    public static bool Available => LegacyLayout.Load(Document) != null;

    public static bool IsOpen => view is { Shown: true };

    /// <summary>Null while it is closed.</summary>
    public static IBagTaker? Taker => IsOpen ? view : null;

    public static int TestResults => view?.ResultCells ?? 0;

    public static int TestLines => view?.Lines ?? 0;

    /// <param name="stoneDb">Database index of a protection stone; 0 for none.</param>
    public static bool Open(uint stoneDb)
    {
        if (!Available) return false;
        if (view is not { Alive: true }) view = new();
        if (!loading) GameFlow.I?.Start(LoadTables());
        view.Show(stoneDb);
        return true;
    }

    public static void Close()
    {
        if (IsOpen) view!.Close();
    }

    /// <summary>False also while the recipes are not loaded.</summary>
    public static bool HasRecipe(int itemIdx) => MixRecipe.Of(Db.Rows(MixRecipe.Table), itemIdx).Count > 0;

    public static void SelectBagBase(int pos)
    {
        if (!IsOpen) return;
        view!.ClearBase();
        view.SetBase(pos);
    }

    /// <summary>While the forge is open, an item of the bag that is activated becomes its base.</summary>
    public static bool TakeFromBag(int pos) => Taker is { } forge && BagTakers.Offer([forge], pos);

    /// <summary>Gives an item's cell the rim and the number of its grade.</summary>
    public static void CraftGrade(RectNode cell, uint grade, bool selected) => MixCells.CraftGrade(cell, grade, selected);

    public static void TestDropBase(int pos) => view?.SetBase(pos);

    public static void TestPickResult(int k) => view?.Pick(k);

    public static void TestClearBase() => view?.ClearBase();

    // One try for each opening.
    private static IEnumerator LoadTables()
    {
        loading = true;
        yield return UniqueRecipes.Load();
        yield return Db.Load(MixRecipe.Table);
        loading = false;
    }
}
