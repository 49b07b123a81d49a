using VQ.Net;

namespace VQ.Game.Windows;

/// <summary>The four tabs of the book: two pages of skills, the formations, and the titan's skills.</summary>
internal static class SkillTabs
{
    public const int Count = 4, PageCells = 25;
    private const int First = 0, Second = 1, Formations = 2, Titan = 3;
    private const int FormationCells = 5, FewestCells = 5;

    /// <summary>The position of a tab's first cell.</summary>
    public static int Start(int tab) => tab == Titan ? ProtoConst.TP_TITANMUGONG_START : ProtoConst.TP_MUGONG1_START + PageCells * tab;

    /// <summary>How many cells a tab has, locked ones included.</summary>
    public static int CellCount(int tab) => tab == Formations ? FormationCells : PageCells;

    /// <summary>How many of them the hero can use.</summary>
    public static int UsableCellCount(SkillWindowModel model, int tab) => tab switch
    {
        First => Math.Clamp(model.UsablePage1, FewestCells, PageCells),
        Second => Math.Clamp(model.UsablePage2, 0, PageCells),
        _ => CellCount(tab),
    };

    public static bool IsAvailable(SkillWindowModel model, int tab) => tab switch
    {
        First => true,
        Second => model.UsablePage2 > 0,
        Formations => model.HasJinbub,
        _ => model.HasTitan,
    };

    public static string Name(int tab) => tab switch
    {
        Formations => Txt.SkillTabJinbub,
        Titan => Txt.SkillTabTitan,
        _ => GameLanguage.Fill(Txt.SkillTabPage, tab + 1),
    };
}
