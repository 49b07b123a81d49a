/*
 * Finds the first reason why a skill book can't be learned from, or null if there is none. The
 * checks run in a fixed order, from the skill itself through titan, job and free slot to level,
 * stats and stage, so a hero who fails several is told only the first.
 */
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>Whether the hero can learn the skill of a book.</summary>
public static class BookRules
{
    private const int FirstArtBook = 1025, LastArtBook = 1036, FormationBook = 1038, TitanBook = 1041, JobBook = 1042; // kinds of items
    private const int NotInTitan = 1653;

    /// <summary>Why the hero can't learn from the book now; null when they can.</summary>
    public static string? BookRefusal(ItemInfo book, GameClient game, HeroFacts hero)
    {
        var skills = game.Skills;
        if (SkillDb.Get(book.MugongNum) is not { } skill) return Txt.BookUnknown;
        // Looks for the changed form as well, so a skill that has turned into another still counts
        // as known.
        if ((skills.Find(skill.Index) ?? skills.Find(SkillDb.ChangedSkill(skill.Index))) is { } known)
            return GameLanguage.Fill(Txt.SkillKnown, SkillDb.Name(known.wIconIdx));
        if (book.Kind == TitanBook && game.Titan.Registered is not { bRiding: not 0 }) return GameText.Msg(NotInTitan, "ต้องอยู่บนไททัน");
        // Comparing with false makes an art without a SkillDb entry count as a job skill too,
        // which refuses the book.
        if (book.Kind == JobBook && skills.All.Any(art => SkillDb.Get(art.wIconIdx)?.IsJobSkill != false))
            return "เรียนทักษะอาชีพได้เพียงหนึ่งทักษะ";
        if (!HasRoom(book.Kind, skills)) return Txt.BookNoSlot;
        if (hero.Level < book.LimitLevel) return GameLanguage.Fill(Txt.BookLevel, book.LimitLevel);
        if (hero.GenGol < book.LimitGenGol || hero.MinChub < book.LimitMinChub) return Txt.BookStat;
        if (hero.CheRyuk < book.LimitCheRyuk || hero.SimMek < book.LimitSimMek) return Txt.BookStat;
        return ItemRules.StageAllows(book.LimitJob, hero.Stage) ? null : Txt.WearStage;
    }

    /// <summary>
    /// Each group of books has its own range of slots; other kinds aren't checked for room.
    /// </summary>
    private static bool HasRoom(int kind, SkillSession skills) => kind switch
    {
        >= FirstArtBook and <= LastArtBook or JobBook => HasRoom(skills, MugongTable.Start, MugongTable.UsableEnd(skills.ExtraMugongSlot)),
        FormationBook => HasRoom(skills, MugongTable.JinbubStart, MugongTable.TitanStart),
        TitanBook => HasRoom(skills, MugongTable.TitanStart, MugongTable.End),
        _ => true,
    };

    /// <summary>
    /// The end is exclusive: a range from 10 to 12 tests slots 10 and 11. An empty range has no
    /// room.
    /// </summary>
    private static bool HasRoom(SkillSession skills, int start, int end) =>
        Enumerable.Range(start, end - start).Any(pos => skills.At(pos) == null);
}
