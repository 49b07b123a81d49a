/*
 * Keeps track of which quick bar cells a hero's items, skills and abilities occupy. The bar itself
 * is not stored: each thing has a 16-bit word with a cell per page, and a request edits the words
 * of the things involved. The handlers build such an edit with With or Without and pass it to
 * Change, which finds the thing and stores its new word. On turns the resulting true or false into
 * the answer.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Keeps the quick bar: each item, skill and ability carries the cells that it sits in.</summary>
public static class QuickDesk
{
    public static void Open(Routes<Hero> routes)
    {
        On<MSG_QUICK_ADD_SYN>(routes, P.MP_QUICK_ADD_SYN, Add);
        On<MSG_QUICK_MOVE_SYN>(routes, P.MP_QUICK_MOVE_SYN, Move);
        On<MSG_QUICK_REM_SYN>(routes, P.MP_QUICK_REM_SYN, (hero, m) => Change(hero, m.SrcPos, m.SrcItemIdx, Without(m.QuickPos)));
        On<MSG_QUICK_SET_SYN>(routes, P.MP_QUICK_SET_SYN, (hero, m) => IsWord(m.QuickPos)
            && Change(hero, m.SrcPos, m.SrcItemIdx, _ => m.QuickPos));
    }

    /// <summary>The hero's skills, and the items on the quick bar, as test runs compare them with the client's.</summary>
    public static string Snapshot(Character character) => string.Join(' ', character.Skills
        .Select(skill => $"S{skill.Position}:{skill.Kind}:{skill.Level}:{skill.Exp}:{skill.Quick:X4}")
        .Concat(character.Items.Where(item => item.Quick != 0).Select(item => $"I{item.Position}:{item.Kind}:{item.Quick:X4}"))
        .Order(StringComparer.Ordinal));

    // A granted request comes back as it is, under the next protocol; its refusal has the one after that.
    private static void On<T>(Routes<Hero> routes, int protocol, Func<Hero, T, bool> change) where T : MSGBASE, new() =>
        routes.On<T>(MP.QUICK, protocol, (hero, request) =>
        {
            if (change(hero, request)) hero.Send(MP.QUICK, protocol + 1, request);
            else hero.Send(MP.QUICK, protocol + 2, new MSG_QUICK_ERROR { dwObjectID = hero.Id, ECode = 1 });
        });

    private static bool Add(Hero hero, MSG_QUICK_ADD_SYN m)
    {
        // The new thing must take the cell before the old one is touched, so a refused request
        // leaves the bar as it was. Whether the old one could be found does not affect the answer.
        if (!QuickPos.IsSlot(m.QuickPos) || !Change(hero, m.SrcPos, m.SrcItemIdx, With(m.QuickPos))) return false;
        if (m.OldSrcItemIdx != 0) Change(hero, m.OldSrcPos, m.OldSrcItemIdx, Without(m.QuickPos));
        return true;
    }

    private static bool Move(Hero hero, MSG_QUICK_MOVE_SYN m)
    {
        if (!QuickPos.IsSlot(m.FromQuickPos) || !QuickPos.IsSlot(m.ToQuickPos)) return false;
        // The old cell is cleared before the new one is put. A word has one cell per page, so in
        // the reverse order a move within a page would erase the cell just written.
        if (!Change(hero, m.FromSrcPos, m.wFromSrcItemIdx, Without(m.FromQuickPos))) return false;
        Change(hero, m.FromSrcPos, m.wFromSrcItemIdx, With(m.ToQuickPos));
        // Whatever was in the target cell goes to the cell left free, or off that page when
        // DeleteToSrcQuickPos is set. An empty target is no error: Change returns false and the
        // move is still granted.
        if (Change(hero, m.ToSrcPos, m.wToSrcItemIdx, Without(m.ToQuickPos)) && !m.DeleteToSrcQuickPos)
            Change(hero, m.ToSrcPos, m.wToSrcItemIdx, With(m.FromQuickPos));
        return true;
    }

    private static Func<ushort, ushort> With(int slot) => quick => QuickPos.Put(quick, slot);

    /// <summary>
    /// Clears the whole page's cell in the word; it does not compare that cell with the slot.
    /// </summary>
    private static Func<ushort, ushort> Without(int slot) => quick => QuickPos.Delete(quick, QuickPos.PageOf(slot));

    /// <summary>
    /// The set request supplies a whole word instead of one slot, so the cell of every page is
    /// checked against the upper limit, which is itself allowed.
    /// </summary>
    private static bool IsWord(ushort quick) =>
        Enumerable.Range(0, QuickPos.Pages).All(page => QuickPos.Cell(quick, page) <= QuickPos.Cells);

    /// <returns>False when the hero has no such thing there.</returns>
    private static bool Change(Hero hero, int position, int index, Func<ushort, ushort> change)
    {
        // Items are tried first, then skills, then abilities. Items and skills must match both
        // position and index; abilities have no position and are found by the index less
        // FirstAbility. A level above 0 shows that the hero has the ability, and one without a
        // word yet starts from 0.
        var abilities = Abilities.Of(hero.Character);
        var id = index - QuickPos.FirstAbility;
        if (hero.Items.At(position, index) is { } item)
            return hero.Items.Exchange().Replace(item with { Quick = change(item.Quick) }).Commit();
        if (hero.Character.SkillAt(position) is { } skill && skill.Kind == index)
            hero.Character.Keep(skill with { Quick = change(skill.Quick) });
        else if (abilities.Level(id) > 0) abilities.Quick[id] = change(abilities.Quick.GetValueOrDefault(id));
        else return false;
        return true;
    }
}
