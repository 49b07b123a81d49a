/*
 * Leads the player through changing a skill's option with a book: a list of skills, a list of
 * books, a yes-or-no question, then the request. Each step runs as the callback of the one before,
 * and the game goes on while a dialog is open. PickSkill and Confirm therefore check again that
 * the chosen things are still in place. SkillOptionChangeOpen covers only the first list.
 */
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>At the trainer, an option book rewrites the option of a mastered skill: first which skill, then which book.</summary>
public sealed class SkillOptionChange(GameSystems hub)
{
    private const int KindSkillOptionItem = 1040;
    private const int AnyChangeKind = 3;
    // messages
    private const int NoSkill = 1336, WrongBook = 1335, NeedsStage = 888, NeedsSecondStage = 1354, OtherFamily = 1313, NoBetter = 1314;

    /// <summary>The list of skills is offered.</summary>
    public bool SkillOptionChangeOpen { get; private set; }

    /// <summary>The message that says why this book doesn't fit; 0 when it does.</summary>
    public static int SkillOptionRefusal(MUGONGBASE art, SkillInfo skill, ITEMBASE book, int level, int stage)
    {
        // The checks run from the book to the hero to the skill, and the first that fails gives
        // the message.
        if (ItemDb.Get(book.InfoIdx) is not { } item || level < item.LimitLevel) return WrongBook;
        // The pattern also fails if the book has no option data or fewer than three values.
        if (SkillDb.OptionMeta(SkillDb.OptionIndexOfBook(book.InfoIdx)) is not [var changeKind, var family, var grade, ..])
            return WrongBook;
        // Grade 2 needs bit 64 or 128 in the stage: 64, 65 and 128 pass, 1 does not. Grade 3 takes
        // just 65 and 129, so 64 is enough for grade 2 but not for grade 3.
        if (grade == 2 && (stage & 0xC0) == 0) return NeedsStage;
        if (grade == 3 && stage is not (65 or 129)) return NeedsSecondStage;
        if (changeKind != AnyChangeKind && changeKind != skill.ChangeKind) return WrongBook;
        // A skill without an option, or whose option has no usable data, takes any book that has
        // come this far.
        if (art.OptionIndex == 0 || SkillDb.OptionMeta(art.OptionIndex) is not [_, var ownFamily, var ownGrade, ..]) return 0;
        // Within one family only a higher grade is accepted: a grade 2 book replaces grade 1, but
        // not another grade 2.
        return ownFamily != family ? OtherFamily : ownGrade >= grade ? NoBetter : 0;
    }

    public void OpenSkillOptionChange()
    {
        if (hub.Game is not { World.Hero: not null } game) return;
        // Skills that aren't mastered are listed too; PickSkill refuses them. The list is a copy,
        // so the chosen number still points to the same skill if the book changes meanwhile.
        var arts = game.Skills.All.Where(art => SkillDb.Get(art.wIconIdx) != null).ToList();
        if (arts.Count == 0)
        {
            hub.SystemLine(ItemDb.Msg(NoSkill));
            return;
        }
        SkillOptionChangeOpen = true;
        hub.ItemUi.ChooseItemOption("เปลี่ยนตัวเลือกวิชา", arts.ConvertAll(Describe), chosen => PickSkill(arts[chosen]));
    }

    /// <summary>Notices when the player has closed the list without a choice.</summary>
    internal void FollowList() => SkillOptionChangeOpen &= hub.ItemUi.ConfirmOpen;

    internal void OnChanged(int message)
    {
        hub.SystemLine(ItemDb.Msg(message));
        hub.Skills.Invalidate();
    }

    private static string Describe(MUGONGBASE art) =>
        $"{SkillDb.Name(art.wIconIdx)} · {art.Sung}{(art.OptionIndex != 0 ? $" · [{art.OptionIndex}]" : "")}";

    /// <summary>
    /// The skill may have been moved or forgotten while a dialog was open.
    /// </summary>
    private bool StillThere(MUGONGBASE art) => hub.Game?.Skills.At(art.Position) == art;

    private void PickSkill(MUGONGBASE art)
    {
        SkillOptionChangeOpen = false;
        if (!StillThere(art)) return;
        // A change kind of 0 rules a skill out even when it is mastered.
        if (SkillDb.Get(art.wIconIdx) is { ChangeKind: not 0 } skill && art.Sung >= MugongTable.MaxSung) PickSkillOptionItem(art, skill);
        else hub.SystemLine(ItemDb.Msg(NoSkill));
    }

    private void PickSkillOptionItem(MUGONGBASE art, SkillInfo skill)
    {
        var books = hub.Game!.Items.All.Where(IsOptionBook).ToList();
        if (books.Count == 0) hub.SystemLine("ไม่มีไอเทมเปลี่ยนตัวเลือกวิชาในกระเป๋า");
        else hub.ItemUi.ChooseItemOption(skill.Name, books.ConvertAll(book => ItemDb.Name(book.InfoIdx)),
            chosen => Confirm(art, skill, books[chosen]));
    }

    /// <summary>
    /// The book must lie in the inventory itself and lead to an option.
    /// </summary>
    private static bool IsOptionBook(ITEMBASE item) => ItemTable.Of(item.Position) == ItemTable.Inventory
        && ItemDb.Get(item.InfoIdx)?.Kind == KindSkillOptionItem && SkillDb.OptionIndexOfBook(item.InfoIdx) != 0;

    /// <summary>
    /// Whether the book suits the skill is tested only here, so the list may offer books that are
    /// then refused with a message.
    /// </summary>
    private void Confirm(MUGONGBASE art, SkillInfo skill, ITEMBASE book)
    {
        if (!StillThere(art) || hub.Game is not { World.Hero: { } hero } game || game.Items.At(book.Position) != book) return;
        var refusal = SkillOptionRefusal(art, skill, book, game.World.Level, hero.ChrTotalInfo.Stage);
        if (refusal != 0) hub.SystemLine(ItemDb.Msg(refusal));
        else hub.AskYesNo($"{skill.Name} + {ItemDb.Name(book.InfoIdx)}?", Change);

        void Change()
        {
            // The hub may have become blocked while the question was open, so this is asked again
            // before anything is sent.
            if (!hub.Blocked()) hub.Bag.Counters.CountUse(game.Skills.ChangeOption(art, book));
        }
    }
}
