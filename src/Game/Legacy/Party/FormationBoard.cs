/*
 * Describes the party's and the guild's formation boards as fixed tables of positions, formations
 * and limits. The helpers turn centres and edges into rectangles while the two boards are being
 * created. FormationPlan takes one board, makes as many member places as Slots has entries, steps
 * through Forms and compares the filled places with Least.
 */
namespace VQ.Game.Legacy;

/// <summary>Where things lie on the party's and on the guild's formation board, in a space of 1600 x 1000.</summary>
/// <param name="Least">Smallest number of members, including the hero.</param>
/// <param name="Bonuses">Place of the first line of bonuses.</param>
internal sealed record FormationBoard(
    string Sprite, IReadOnlyList<Formation> Forms, int Least, Rect[] Slots, Rect Picture, Rect Previous, Rect Next, Rect Name,
    float ConditionY, Rect Bonuses, int BonusesInLine, Rect Close, Rect Reset, Rect Use)
{
    public static readonly Rect Whole = new(0, 0, 1600, 1000), Solid = new(71, 52, 1458, 896);

    /// <summary>
    /// Six places. FormationPlan puts the hero in the first, so the order of the centres decides
    /// who stands where.
    /// </summary>
    public static readonly FormationBoard Party = new("( 372 0 0 1024 640 )", Formation.PartyForms, Formation.PartyLeast,
        Slots: Squares(80, [new(239, 273), new(536, 273), new(829, 273), new(239, 500), new(829, 500), new(536, 734)]),
        Picture: Square(1300, 320, 118), Previous: Square(1096, 341, 30), Next: Square(1494, 341, 30),
        Name: Between(1100, 1500, 468, 508), ConditionY: 545, Bonuses: new(1120, 585, 400, 42), BonusesInLine: 2,
        Close: Between(1495, 1560, 20, 110), Reset: Between(1097, 1490, 809, 909), Use: Between(1051, 1516, 699, 815));

    /// <summary>
    /// Fourteen places in rows of five, four and five; the middle row has none at its centre.
    /// Another centre here would give FormationPlan another member to place.
    /// </summary>
    public static readonly FormationBoard Guild = new("( 373 0 0 1024 640 )", Formation.All, Formation.GuildLeast,
        Slots: Squares(71,
        [
            new(190, 312), new(382, 312), new(574, 312), new(765, 312), new(954, 312),
            new(190, 517), new(382, 517), new(765, 517), new(954, 517),
            new(190, 722), new(382, 722), new(574, 722), new(765, 722), new(954, 722),
        ]),
        Picture: Square(1285, 376, 140), Previous: Square(1120, 389, 30), Next: Square(1447, 389, 30),
        Name: Between(1092, 1492, 512, 552), ConditionY: 560, Bonuses: new(1130, 600, 400, 32), BonusesInLine: 3,
        Close: Between(1471, 1560, 50, 120), Reset: Between(1151, 1447, 862, 952), Use: Between(1090, 1502, 752, 866));

    /// <summary>
    /// Compares identity, so a copy made using "with" wouldn't count as the guild's board.
    /// </summary>
    public bool OfGuild => ReferenceEquals(this, Guild);

    /// <summary>
    /// Takes half the side: centre (1096, 341) and half 30 give a corner at (1066, 311) and a side
    /// of 60.
    /// </summary>
    private static Rect Square(float x, float y, float half) => new(x - half, y - half, 2 * half, 2 * half);

    private static Rect[] Squares(float half, Vector2[] centres) => Array.ConvertAll(centres, at => Square(at.X, at.Y, half));

    /// <summary>
    /// Takes both horizontal edges first, unlike Rect: 1495, 1560, 20, 110 become position (1495,
    /// 20) and size 65 x 90.
    /// </summary>
    private static Rect Between(float left, float right, float top, float bottom) => new(left, top, right - left, bottom - top);
}
