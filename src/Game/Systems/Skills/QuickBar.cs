using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>What may go on the quick bar, and what pressing a cell does.</summary>
public sealed class QuickBar(GameSystems hub)
{
    private const int SkillUnpractised = 623, ItemUnfit = 352; // messages
    private const int NeverOnBar = 63084; // an item

    /// <summary>0 to 3.</summary>
    public int Page { get; private set; }

    // Both are counted for test runs.
    public int QuickUses { get; private set; }

    public int QuickAssigns { get; private set; }

    /// <summary>The position of the item that is selected in an open item window; -1 for none.</summary>
    internal int ChosenItem => hub.ItemUi.InventoryOpen || hub.ItemUi.EquipmentOpen ? hub.ItemUi.Selected : -1;

    private SkillSession Session => hub.Game!.Skills;

    private bool Blocked => hub.Skills.SkillBlocked();

    /// <param name="page">Wraps round at both ends.</param>
    public void TurnTo(int page)
    {
        Page = (page % QuickPos.Pages + QuickPos.Pages) % QuickPos.Pages;
        hub.Skills.Invalidate();
    }

    /// <summary>
    /// Puts the selected skill or item into the cell, for players who can't drag. If nothing is selected, empties the cell in edit mode,
    /// and uses it otherwise.
    /// </summary>
    public void Click(int slot)
    {
        if (Blocked) return;
        if (hub.SkillUi.Selected >= 0)
        {
            PutSkill(hub.SkillUi.Selected, slot);
            hub.SkillUi.Selected = -1;
        }
        else if (ChosenItem >= 0)
        {
            PutItem(ChosenItem, slot);
            hub.ItemUi.Selected = -1;
        }
        else if (hub.SkillUi.EditMode) Remove(slot);
        else UseQuick(slot);
    }

    public void UseQuick(int slot)
    {
        if (Blocked || Session.Cell(slot) is not { } cell) return;
        QuickUses++;
        if (cell.Kind == QuickPos.Ability) hub.Skills.Abilities.Use(cell.SrcIdx - QuickPos.FirstAbility);
        else if (cell.Kind == QuickPos.Item) hub.Bag.Queue.Use(cell.SrcPos);
        else hub.Skills.Cast(cell.SrcIdx, fromWindow: false);
    }

    public void Move(int from, int to)
    {
        if (!Blocked) Session.QuickMove(from, to);
    }

    public void Remove(int slot)
    {
        if (!Blocked) Session.QuickRemove(slot);
    }

    public void PutAbility(int id, int slot)
    {
        if (!Blocked && hub.Skills.Abilities.Usable(id) is { } ability) Put(slot, ability.QuickSourcePosition, QuickPos.FirstAbility + id);
    }

    public void PutSkill(int pos, int slot)
    {
        if (Blocked || Session.At(pos) is not { } art) return;
        if (art.Sung > 0) Put(slot, pos, art.wIconIdx);
        else hub.Skills.SkillNotice(GameText.Msg(SkillUnpractised, Txt.QuickNotAllowed));
    }

    public void PutItem(int pos, int slot)
    {
        if (Blocked || hub.Game!.Items.At(pos) is not { } item || ItemDb.Get(item.InfoIdx) is not { } info) return;
        var carried = ItemTable.Of(pos) is ItemTable.Inventory or ItemTable.Weared or ItemTable.ShopInven;
        if (carried && item.InfoIdx != NeverOnBar && !item.IsSealed && Fits(info)) Put(slot, pos, item.InfoIdx);
        else hub.Skills.SkillNotice(GameText.Msg(ItemUnfit, Txt.QuickNotAllowed));
    }

    private bool Fits(ItemInfo item)
    {
        var hero = hub.Bag.Window.Facts;
        if (item.IsBook) return BookRules.BookRefusal(item, hub.Game!, hero) == null;
        return (item.Kind & ItemKind.YoungYak) != 0
            || item.IsEquip && ItemRules.CanEquip(item, hero) == ItemRules.Refusal.None
            || ItemKind.OtherQuickItem(item.Kind);
    }

    private void Put(int slot, int pos, int idx)
    {
        if (Session.QuickAdd(slot, pos, idx)) QuickAssigns++;
    }
}
