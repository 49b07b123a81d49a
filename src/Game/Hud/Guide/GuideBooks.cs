using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>
/// The guide's three goals: a skill for the hero's weapon, one that gives a buff, and one that heals. Any book of a goal will do.
/// </summary>
internal readonly struct GuideBooks(GameClient game, int weapon)
{
    public const int Goals = 3;

    private static readonly int[][] weaponBooks =
    [
        [9000, 9001, 9002, 9003, 9004], [9100, 9101, 9102, 9103, 9104], [9200, 9201, 9202, 9204, 9210],
        [9300, 9301, 9302, 9303, 9304], [9400, 9401, 9402, 9403, 9410], [9500, 9501, 9502, 9503, 9504],
    ];

    private static readonly int[] innerBooks = [9600, 9601, 9700, 9701, 9900, 9901];
    private static readonly int[] buffBooks = [10000, 10001, 9602, 9702, 9902, 10002, 9802];
    private static readonly int[] healBooks = [9800, 9805];

    public static readonly int[] All = [.. weaponBooks.SelectMany(books => books), .. innerBooks, .. buffBooks, .. healBooks];

    /// <summary>For each goal, whether the hero has learned one of its books.</summary>
    public bool[] Reached => [Learned(0).Any(), Learned(1).Any(), Learned(2).Any()];

    /// <summary>The first goal that the hero hasn't reached; <see cref="Goals"/> when there is none.</summary>
    public int OpenGoal => Reached.TakeWhile(reached => reached).Count();

    public bool SkillOnBar => Learned(0).Concat(Learned(1)).Concat(Learned(2)).Any(art => art.QuickPosition != 0);

    /// <summary>A goal's books, without those that are missing from the item table.</summary>
    public IEnumerable<int> Of(int goal) =>
        (goal switch { 1 => buffBooks, 2 => healBooks, _ => weaponBooks.ElementAtOrDefault(weapon - 1) ?? innerBooks })
        .Where(book => ItemDb.Get(book) != null);

    /// <summary>The goal's books that the hero's level allows to read; if there are none, those that need the lowest level.</summary>
    public IEnumerable<int> Readable(int goal)
    {
        int[] books = [.. Of(goal)];
        var level = Math.Max(game.World!.Level, books.Select(LevelOf).DefaultIfEmpty().Min());
        return books.Where(book => LevelOf(book) <= level);
    }

    /// <summary>Those of them that lie in the bag.</summary>
    public IEnumerable<ITEMBASE> Held(int goal) =>
        Readable(goal).Join(game.Items.All.Where(item => item.Position < ItemTable.InventoryEnd), book => book, item => item.InfoIdx,
            (_, item) => item);

    private static int LevelOf(int book) => ItemDb.Get(book)!.LimitLevel;

    private IEnumerable<MUGONGBASE> Learned(int goal) =>
        Of(goal).Join(game.Skills.All, book => ItemDb.Get(book)!.MugongNum, art => art.wIconIdx, (_, art) => art);
}
