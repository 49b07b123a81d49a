/*
 * Copies the state of the game, session and world into the model that the skill windows draw. Fill
 * sets the plain values, then fills the book, the visible quick cells, the spirit gauge and the
 * buffs. Views are kept from call to call and replaced only when their content changes, so their
 * cached texts can be used again. That is why each step must also reset what no longer holds.
 */
using VQ.Game.Sync;
using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>Fills the model of the skill windows. Values that have not changed allocate no memory.</summary>
internal readonly struct SkillModelBuilder(GameSystems hub, GameClient game, WorldSession session, WorldSync world)
{
    private const int MasteredMessage = 480;

    public SkillWindowModel Fill(SkillWindowModel m)
    {
        var skills = game.Skills;
        m.TakeCharacter(session);
        m.MobileCombatVisible = hub.Hud.MobileCombatVisible;
        m.InTitan = world.HeroInTitan;
        m.ManualRest = world.ManualRest;
        // Without a hero this and the war mode are both false, because null equals neither true
        // nor false.
        m.WalkMode = session.Hero?.SendMoveInfo.MoveMode == true;
        m.WarMode = session.Hero?.ChrTotalInfo.bPeace == false;
        m.SelectedLightfoot = world.SelectedLightfoot;
        m.CastingSkillId = world.CastingSkillId;
        m.TrainingPending = skills.TrainingPending;
        m.TrainingNotice = skills.TrainingNotice;
        m.UsablePage1 = SkillRules.UsablePage1(skills.ExtraMugongSlot);
        m.UsablePage2 = SkillRules.UsablePage2(skills.ExtraMugongSlot);
        m.Busy = skills.MugongBusy;
        m.QuickPage = hub.Skills.Quick.Page;

        FillBook(m);
        // The page gives the first slot and the remainder wraps past the last slot back to 0. If
        // the model has more views than a page has cells, the extra ones show the start of the
        // next page.
        for (var i = 0; i < m.Quick.Length; i++) FillCell(ref m.Quick[i], (m.QuickPage * QuickPos.Cells + i) % QuickPos.Slots);
        hub.Skills.Spirit.FillGauge(m);
        hub.Skills.Buffs.Fill(m, game, world);
        return m;
    }

    // Whole seconds, rounded up even from a whole number.
    private static void WriteCoolText(ref string text, float seconds)
    {
        if (seconds > 0) CachedText.Write(ref text, $"{(int)seconds + 1}");
        else text = "";
    }

    private void FillBook(SkillWindowModel m)
    {
        // Drops views whose place is now empty or holds another skill; an empty place gives null,
        // which differs from any index. This must come first, since the loop below sets SkillIdx
        // only on views it creates and would reuse an old one under the wrong skill.
        foreach (var (pos, view) in m.Slots)
            if (game.Skills.At(pos)?.wIconIdx != view.SkillIdx) m.Slots.Remove(pos);
        // The loop can only switch these on, so they start from false each time.
        m.HasJinbub = m.HasTitan = false;
        foreach (var art in game.Skills.All)
        {
            if (!m.Slots.TryGetValue(art.Position, out var view))
                m.Slots[art.Position] = view = new() { Pos = art.Position, SkillIdx = art.wIconIdx };
            FillSlot(view, art);
            m.HasJinbub |= MugongTable.RangeOf(art.Position) == 1;
            m.HasTitan |= MugongTable.RangeOf(art.Position) == 2;
        }
    }

    private void FillSlot(SkillSlotView view, MUGONGBASE art)
    {
        view.Sung = art.Sung;
        view.Name = SkillDb.Name(art.wIconIdx);
        // A skill without a table row still shows its name and level; the rest of the view stays
        // as it was.
        if (SkillDb.Get(art.wIconIdx) is not { } skill) return;
        view.Low = skill.LowImage;
        view.High = skill.HighImage;
        view.Unusable = SkillUnusable(skill, quick: false);
        view.Cooldown = world.CooldownFraction(skill.Index);
        WriteCoolText(ref view.CoolText, world.CooldownLeftSeconds(skill.Index));
        if (art.Sung >= MugongTable.MaxSung)
        {
            view.Exp01 = 1;
            view.ExpText = SkillTooltip.Msg(MasteredMessage);
        }
        else if (art.Sung > 0)
        {
            var need = skill.NeedExp[art.Sung];
            var percent = SkillTooltip.Percent(art.ExpPoint, need);
            // A need below 1 gives an empty bar instead of a division by zero. 250 points of 1000
            // give 0.25, and a surplus stops at 1.
            view.Exp01 = need < 1 ? 0 : Math.Min(1, (float)art.ExpPoint / need);
            if (GameSystems.CheatEnable) CachedText.Write(ref view.ExpText, $"{percent:0.00}%[{art.ExpPoint}/{need}]");
            else CachedText.Write(ref view.ExpText, $"{percent:0.00}%");
        }
        else
        {
            // At level 0 no progress is shown, and a text left from before is cleared.
            view.Exp01 = 0;
            view.ExpText = "";
        }
    }

    /// <summary>
    /// Passed by reference because the view in the model's array may be replaced by a new one.
    /// </summary>
    private void FillCell(ref QuickCellView view, int slot)
    {
        var cell = game.Skills.Cell(slot);
        // The order matters: the last arm takes every kind that is neither item nor skill as an
        // ability, and puts its number in the field for skills.
        var (kind, skillIdx, itemIdx) = cell switch
        {
            null => (QuickCellView.Empty, 0, 0),
            { Kind: QuickPos.Item, SrcIdx: var item } => (QuickCellView.Item, 0, (int)item),
            { Kind: QuickPos.Mugong, SrcIdx: var skill } => (QuickCellView.Skill, (int)skill, 0),
            { SrcIdx: var ability } => (QuickCellView.Ability, ability - QuickPos.FirstAbility, 0),
        };
        // A new view keeps the images, count and cooldown of the former content from showing on
        // the new one. With the same content the old view stays, and so do its texts.
        if ((view.Kind, view.SkillIdx, view.ItemIdx) != (kind, skillIdx, itemIdx))
            view = new() { Kind = kind, SkillIdx = skillIdx, ItemIdx = itemIdx };
        view.Slot = slot;
        if (kind == QuickCellView.Item) FillItem(view, itemIdx);
        else if (kind == QuickCellView.Skill) FillSkill(view, skillIdx);
    }

    private void FillItem(QuickCellView view, int itemIdx)
    {
        view.Cooldown = hub.Bag.Cooldowns.Fraction(itemIdx);
        WriteCoolText(ref view.CoolText, hub.Bag.Cooldowns.SecondsLeft(itemIdx));
        // Only stackable items show a number.
        if (!ItemRules.IsStackable(itemIdx)) return;
        long count = 0;
        // Counts all pieces of this item in the inventory, not just the stack that was put on the
        // bar: stacks of 20 and 5 show 25.
        foreach (var item in game.Items.All)
            if (item.InfoIdx == itemIdx && item.Position < ItemTable.InventoryEnd) count += ItemRules.Pieces(item);
        CachedText.Write(ref view.Count, $"{count}");
    }

    private void FillSkill(QuickCellView view, int skillIdx)
    {
        if (SkillDb.Get(skillIdx) is not { } skill) return;
        view.Low = skill.LowImage;
        view.High = skill.HighImage;
        view.Unusable = SkillUnusable(skill, quick: true);
        view.Cooldown = world.CooldownFraction(skillIdx);
        WriteCoolText(ref view.CoolText, world.CooldownLeftSeconds(skillIdx));
    }

    /// <summary>
    /// Outside the titan each titan skill is unusable. Inside it, an ordinary skill is unusable
    /// anywhere on the quick bar, but in the book only if its kind is 1 or 2. Level and weapon are
    /// checked in either case.
    /// </summary>
    private bool SkillUnusable(SkillInfo skill, bool quick)
    {
        var wrongBody = world.HeroInTitan ? !skill.IsTitanSkill && (quick || skill.Kind is 1 or 2) : skill.IsTitanSkill;
        return session.Level < skill.RestrictLevel || wrongBody || !skill.FitsWeapon(world.HeroWeaponType);
    }
}
