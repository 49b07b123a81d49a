using System.Globalization;
using VQ.Game.Sync;
using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>Puts together what the skill windows show at this moment.</summary>
internal readonly struct SkillModelBuilder(GameSystems hub, GameClient game, WorldSession session, WorldSync world)
{
    private const int MasteredMessage = 480;

    /// <summary>Whole seconds, rounded up even from a whole number; empty for none.</summary>
    public static string CoolText(float seconds) => seconds > 0 ? $"{(int)seconds + 1}" : "";

    public SkillWindowModel Build()
    {
        var skills = game.Skills;
        var m = SkillWindowModel.Of(session);
        m.MobileCombatVisible = hub.Hud.MobileCombatVisible;
        m.InTitan = world.HeroInTitan;
        m.ManualRest = world.ManualRest;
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

        foreach (var art in skills.All)
        {
            m.Slots[art.Position] = SlotOf(art);
            m.HasJinbub |= MugongTable.RangeOf(art.Position) == 1;
            m.HasTitan |= MugongTable.RangeOf(art.Position) == 2;
        }
        for (var i = 0; i < m.Quick.Length; i++) Fill(m.Quick[i], (m.QuickPage * QuickPos.Cells + i) % QuickPos.Slots);
        hub.Skills.Spirit.FillGauge(m);
        hub.Skills.Buffs.Fill(m.Buffs, game, world);
        return m;
    }

    private SkillSlotView SlotOf(MUGONGBASE art)
    {
        var view = new SkillSlotView { Pos = art.Position, SkillIdx = art.wIconIdx, Sung = art.Sung, Name = SkillDb.Name(art.wIconIdx) };
        if (SkillDb.Get(art.wIconIdx) is not { } skill) return view;
        view.Low = skill.LowImage;
        view.High = skill.HighImage;
        view.Unusable = SkillUnusable(skill, quick: false);
        view.Cooldown = world.CooldownFraction(skill.Index);
        view.CoolText = CoolText(world.CooldownLeftSeconds(skill.Index));
        if (art.Sung >= MugongTable.MaxSung)
        {
            view.Exp01 = 1;
            view.ExpText = SkillTooltip.Msg(MasteredMessage);
        }
        else if (art.Sung > 0)
        {
            var need = skill.NeedExp[art.Sung];
            view.Exp01 = need < 1 ? 0 : Math.Min(1, (float)art.ExpPoint / need);
            view.ExpText = SkillTooltip.Percent(art.ExpPoint, need).ToString("0.00", CultureInfo.InvariantCulture) + "%";
            if (GameSystems.CheatEnable) view.ExpText += $"[{art.ExpPoint}/{need}]";
        }
        return view;
    }

    private void Fill(QuickCellView view, int slot)
    {
        view.Slot = slot;
        if (game.Skills.Cell(slot) is not { } cell) return;
        if (cell.Kind == QuickPos.Item) FillItem(view, cell.SrcIdx);
        else if (cell.Kind == QuickPos.Mugong) FillSkill(view, cell.SrcIdx);
        else
        {
            view.Kind = QuickCellView.Ability;
            view.SkillIdx = cell.SrcIdx - QuickPos.FirstAbility;
        }
    }

    private void FillItem(QuickCellView view, int itemIdx)
    {
        view.Kind = QuickCellView.Item;
        view.ItemIdx = itemIdx;
        view.Cooldown = hub.Bag.Cooldowns.Fraction(itemIdx);
        view.CoolText = CoolText(hub.Bag.Cooldowns.SecondsLeft(itemIdx));
        if (!ItemRules.IsStackable(itemIdx)) return;
        long count = 0;
        foreach (var item in game.Items.All)
            if (item.wIconIdx == itemIdx && item.Position < ItemTable.InventoryEnd) count += item.Durability;
        view.Count = $"{count}";
    }

    private void FillSkill(QuickCellView view, int skillIdx)
    {
        view.Kind = QuickCellView.Skill;
        view.SkillIdx = skillIdx;
        if (SkillDb.Get(skillIdx) is not { } skill) return;
        view.Low = skill.LowImage;
        view.High = skill.HighImage;
        view.Unusable = SkillUnusable(skill, quick: true);
        view.Cooldown = world.CooldownFraction(skillIdx);
        view.CoolText = CoolText(world.CooldownLeftSeconds(skillIdx));
    }

    private bool SkillUnusable(SkillInfo skill, bool quick)
    {
        var wrongBody = world.HeroInTitan ? !skill.IsTitanSkill && (quick || skill.Kind is 1 or 2) : skill.IsTitanSkill;
        return session.Level < skill.RestrictLevel || wrongBody || !skill.FitsWeapon(world.HeroWeaponType);
    }
}
