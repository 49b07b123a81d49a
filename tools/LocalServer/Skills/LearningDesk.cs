/*
 * Handles a hero's skills: learning them from books, moving them within the skill book, forgetting
 * them, changing their option and raising their grade through use. Open ties the methods to item
 * use, client requests, the SkillUsed event and two test orders. The state is the hero's
 * Character.Skills list, where a skill is found by kind or by position; changes are made on a
 * copy, which Character.Keep then stores. Requests are answered with an ACK or a NACK, while
 * growth through use is announced by notifications.
 */
using VQ.Data;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Skills are learned from books, moved about the book and forgotten; outside villages they grow with every use.</summary>
public sealed class LearningDesk(World world)
{
    private const int FormationBook = 1038, TitanBook = 1041, OptionBook = 1040;
    /// <summary>
    /// The two are multiplied for one use of a skill: at the usual rate that is 10 * 10 = 100
    /// points.
    /// </summary>
    private const uint ExpForUse = 10, UsualRate = 10;
    private const string HowToUse = "ลากสกิลจากหน้าสกิล (S) ลงช่องด่วน แล้วใช้ได้จากช่องนั้น";

    public void Open(Routes<Hero> routes)
    {
        // Option books are left out because they are spent through ChangeOption, which needs to
        // know the skill they are meant for.
        world.Uses.On(kind => kind.IsBook && kind.Kind != OptionBook, Learn);
        routes.On<MSG_MUGONG_MOVE_SYN>(MP.MUGONG, P.MP_MUGONG_MOVE_SYN, Move);
        routes.On<MSG_MUGONG_REM_SYN>(MP.MUGONG, P.MP_MUGONG_REM_SYN, Forget);
        routes.On<MSG_WORD4>(MP.MUGONG, P.MP_MUGONG_OPTION_SYN, ChangeOption);
        world.Events.SkillUsed += Practise;
        world.Orders.On("teach", (hero, arguments) => Teach(hero, arguments.Int(0), (byte)arguments.Int(1, otherwise: 1)));
        world.Orders.On("skillexp", (hero, arguments) => hero.States.Of<Practice>().Rate = arguments.Number<uint>(0));
    }

    /// <summary>False when the hero knows the skill already, or has no room for it.</summary>
    public static bool Teach(Hero hero, int skill, byte level, int bookKind = 0)
    {
        // Nothing has changed yet when this returns false, so a caller can still refuse the book.
        // The book's kind decides which range of positions is searched; the default of 0 takes the
        // ordinary range.
        if (FreePosition(hero.Character, bookKind) is not { } position || hero.Character.Skills.Exists(known => known.Kind == skill))
            return false;
        var learned = new Character.Skill(hero.World.Book.NewId(), (ushort)skill, position, level);
        hero.Character.Skills.Add(learned);
        hero.Send(MP.MUGONG, P.MP_MUGONG_ADD_ACK, new MSG_MUGONG_ADD_ACK { dwObjectID = hero.Id, MugongBase = learned.ToWire() });
        return true;
    }

    /// <summary>Raises a skill that the hero knows to a higher grade.</summary>
    public static void Raise(Hero hero, int kind, byte level)
    {
        // A skill that is unknown, or already at this level or above, is left alone, so a repeated
        // call does not wipe experience gained since.
        if (hero.Character.Skills.Find(known => known.Kind == kind && known.Level < level) is not { } skill) return;
        skill = skill with { Level = level, Exp = 0 };
        hero.Character.Keep(skill);
        TellGrade(hero, skill);
    }

    /// <summary>
    /// Takes the lowest empty position of the range that belongs to the kind of book. The end of a
    /// range is exclusive, because it is where the next range starts; null means that the range is
    /// full.
    /// </summary>
    private static ushort? FreePosition(Character character, int bookKind)
    {
        var (start, end) = bookKind switch
        {
            FormationBook => (MugongTable.JinbubStart, MugongTable.TitanStart),
            TitanBook => (MugongTable.TitanStart, MugongTable.End),
            _ => (MugongTable.Start, MugongTable.UsableEnd(0)),
        };
        for (var position = start; position < end; position++)
            if (character.SkillAt(position) == null) return (ushort)position;
        return null;
    }

    private void Learn(ItemUse use)
    {
        var hero = use.Hero;
        var book = use.Kind;
        // An unknown skill or too low a level stops the condition below before Teach runs, so the
        // skill is added only when the book will also be accepted.
        var may = world.GameData.Skill(book.MugongNum) != null && hero.Level >= book.LimitLevel;
        // A skill whose book has a grade must first pass a trial on the training ground.
        if (may && Teach(hero, book.MugongNum, (byte)(book.ItemGrade > 0 ? 0 : 1), book.Kind))
        {
            use.Accept();
            // The count is 1 just after the first skill is learned, so heroes who know more are
            // not told. HasNoneOnBar goes along as the condition of the hint.
            if (hero.Character.Skills.Count == 1) world.Hints.Tell(hero, HowToUse, HasNoneOnBar);
        }
        else use.Refuse();
    }

    private static bool HasNoneOnBar(Hero hero) => hero.Character.Skills.TrueForAll(skill => skill.Quick == 0);

    private static void Move(Hero hero, MSG_MUGONG_MOVE_SYN request)
    {
        var character = hero.Character;
        // A skill must stay within its range. Range 0 has a further limit, UsableEnd(0), the same
        // one that FreePosition uses for ordinary books; higher ranges are not limited here.
        var range = MugongTable.RangeOf(request.ToPos);
        var usable = range > 0 || request.ToPos < MugongTable.UsableEnd(0);
        if (character.SkillAt(request.FromPos) is not { } moved || range != MugongTable.RangeOf(request.FromPos) || !usable)
        {
            hero.Send(MP.MUGONG, P.MP_MUGONG_MOVE_NACK, request);
            return;
        }
        // A skill at the target takes the place that the moved one leaves, so two skills never end
        // up sharing a position. With skills at 3 and 7, moving 3 to 7 puts the other at 3.
        if (character.SkillAt(request.ToPos) is { } other) character.Keep(other with { Position = request.FromPos });
        character.Keep(moved with { Position = request.ToPos });
        hero.Send(MP.MUGONG, P.MP_MUGONG_MOVE_ACK, request);
    }

    private static void Forget(Hero hero, MSG_MUGONG_REM_SYN request)
    {
        // Position and kind must both match, so a request based on an outdated view of the book
        // does not remove whatever sits there now.
        var known = hero.Character.Skills.RemoveAll(skill => skill.Position == request.TargetPos && skill.Kind == request.wMugongIdx) > 0;
        hero.Send(MP.MUGONG, known ? P.MP_MUGONG_REM_ACK : P.MP_MUGONG_REM_NACK, request);
    }

    // The request names the skill and its place, then the book and its place.
    private void ChangeOption(Hero hero, MSG_WORD4 request)
    {
        // The conditions run from left to right and the spending comes last, so the book is used
        // up only once the skill, its grade, the option and the book's place in the bag have been
        // checked.
        if (hero.Character.SkillAt(request.wData2) is { Level: MugongTable.MaxSung } skill
            && skill.Kind == request.wData1
            && world.GameData.Skill(skill.Kind) is { ChangeKind: not 0 }
            && OptionOf(request.wData3) is { } option
            && Slots.Bag.Has(request.wData4)
            && hero.Items.At(request.wData4, request.wData3) != null
            && hero.Items.Exchange().Spend(request.wData4).Commit())
        {
            hero.Character.Keep(skill with { Option = option });
            hero.Send(MP.MUGONG, P.MP_MUGONG_OPTION_ACK, request);
        }
        else hero.Send(MP.MUGONG, P.MP_MUGONG_OPTION_NACK, request);
    }

    private ushort? OptionOf(int book)
    {
        // Column 4 holds the book and column 0 the option it gives. The first matching row wins;
        // null makes the request fail.
        foreach (var row in world.GameData.Rows("SkillOptionList"))
            if (row.Int(4) == book) return (ushort)row.Int(0);
        return null;
    }

    private static void Practise(Hero hero, SkillInfo used)
    {
        // Skills at the highest grade stop here, which also keeps skill.Level below MaxSung where
        // it indexes NeedExp.
        if (hero.Map.Village || hero.Character.Skills.Find(known => known.Kind == used.Index) is not { Level: < MugongTable.MaxSung } skill)
            return;
        var exp = skill.Exp + ExpForUse * hero.States.Of<Practice>().Rate;
        var need = (uint)used.NeedExp[skill.Level];
        // A need of 0 means that use cannot raise this grade, though the experience still adds up.
        // Otherwise one use raises at most one grade and the rest is carried over: with 80 points,
        // a gain of 100 and a need of 150, the skill rises and keeps 30.
        var rises = need > 0 && exp >= need;
        skill = rises ? skill with { Level = (byte)(skill.Level + 1), Exp = exp - need } : skill with { Exp = exp };
        hero.Character.Keep(skill);
        hero.Send(MP.MUGONG, P.MP_MUGONG_EXPPOINT_NOTIFY,
            new MSG_MUGONGEXP { dwObjectID = hero.Id, ExpPoint = skill.Exp, absPos = skill.Position });
        if (rises) TellGrade(hero, skill);
    }

    private static void TellGrade(Hero hero, Character.Skill skill)
    {
        // The hero's own client gets the position and new level; the second message carries just
        // the hero's id.
        hero.Send(MP.MUGONG, P.MP_MUGONG_SUNG_NOTIFY,
            new MSG_WORD3 { dwObjectID = hero.Id, wData1 = skill.Position, wData2 = skill.Level });
        hero.TellAll(MP.MUGONG, P.MP_MUGONG_SUNG_LEVELUP, new MSGBASE(hero.Id));
    }

    /// <summary>
    /// Kept per hero in States, so the order "skillexp" changes the rate for the hero who gives it.
    /// A rate of 0 stops growth.
    /// </summary>
    private sealed class Practice
    {
        public uint Rate { get; set; } = UsualRate;
    }
}
