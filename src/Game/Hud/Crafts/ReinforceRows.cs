/*
 * Builds the rows for one target: first a button for each protection stone that fits, then one for
 * each usable gem in the bag. The stones come first because the one that AddStones returns goes
 * into the question and the request of every gem. A click on a stone only changes the shared
 * choice and redraws, while a click on a gem checks type and weight and then asks before anything
 * is sent.
 */
using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>The protection stones and the gems that the hero has for a piece of equipment.</summary>
internal static class ReinforceRows
{
    private const int NoEquipment = 220, IsJewel = 222, WrongGem = 680, TooHeavy = 1203, EventWeapon = 1455; // numbered messages
    private const string StoneUsedUp = "หินป้องกันที่เลือกหมดแล้ว การตีบวกครั้งต่อไปไม่มีการป้องกัน";

    /// <param name="explains">Whether to say why an item that is no equipment gets no rows.</param>
    public static void Draw(CraftRows list, ITEMBASE target, bool explains)
    {
        if (ItemDb.Get(target.InfoIdx) is not { } info) return;
        if (Reinforcing.IsEventWeapon(info)) list.Line(ItemDb.Msg(EventWeapon));
        else if (Reinforcing.IsEquipment(info.Kind)) AddGems(list, target, info, AddStones(list, info));
        else if (explains) list.Line(ItemDb.Msg(info.Kind == Reinforcing.ItemKindJewel ? IsJewel : NoEquipment));
    }

    /// <returns>The chosen one, if it fits. A line says so when it doesn't.</returns>
    private static ITEMBASE? AddStones(CraftRows list, ItemInfo target)
    {
        ITEMBASE? chosen = null;
        // Looks through all the hero's items, whereas gems are taken from the bag only.
        foreach (var stone in list.Game.Items.All.OrderBy(item => item.Position))
        {
            if (ItemDb.Get(stone.InfoIdx) is not { } info) continue;
            if (!CraftSession.StoneFits(stone, info.GenGol, info.MinChub, target.LimitLevel, mix: false)) continue;
            var on = stone.Id == list.Stone;
            if (on) chosen = stone;
            var pieces = ItemRules.Pieces(stone);
            var count = pieces > 1 ? $" × {pieces}" : "";
            // A click on the stone already chosen passes 0, which clears the choice.
            list.Button($"{(on ? "✓" : "+")} ใช้ {GameText.ItemName(stone.InfoIdx)}{count} (กันตีบวกแตก)",
                () => list.PickStone(on ? 0 : stone.Id));
        }
        // The choice outlives a drawing, so it can name a stone that is gone or doesn't fit this
        // target. The player has to learn that before spending gems without protection.
        if (chosen == null && list.Stone != 0) list.Line(WhyUnprotected(list));
        return chosen;
    }

    private static string WhyUnprotected(CraftRows list)
    {
        if (list.Game.Items.Find(list.Stone) is not { } stone || ItemDb.Get(stone.InfoIdx) is not { } info) return StoneUsedUp;
        var name = GameText.ItemName(stone.InfoIdx);
        return GameText.Sentence($"{name} ใช้ได้กับไอเทมเลเวล {info.GenGol} ถึง {info.MinChub} เท่านั้น ไอเทมนี้จึงไม่มีการป้องกัน");
    }

    // A gem's whole stack is spent.
    private static void AddGems(CraftRows list, ITEMBASE target, ItemInfo info, ITEMBASE? stone)
    {
        var rare = target.RareIdx != 0;
        // A rare target falls back to the common gem table when the rare one can't be had; Gem is
        // still told that the target is rare.
        var table = Db.Rows(rare && Db.Get(Reinforcing.RareGems) != null ? Reinforcing.RareGems : Reinforcing.Gems);
        foreach (var stack in list.Bag)
        {
            // The target is skipped so that it can't be offered as its own material.
            if (stack == target || Reinforcing.Gem(table, stack.InfoIdx, rare) is not { } gem) continue;
            var action = $"ตีบวกด้วย {list.NameOf(stack)}";
            var question = stone != null ? GameText.Sentence($"{action} โดยใช้ {GameText.ItemName(stone.InfoIdx)} ป้องกัน?")
                : list.Stone != 0 ? GameText.Sentence($"{action} โดยไม่มีหินป้องกัน?")
                : $"{action}?";
            var pieces = (uint)ItemRules.Pieces(stack);
            // The whole stack counts, not one gem: if the limit were 100, 6 gems of weight 20
            // would be 20 over. The row stays clickable, and the click tells the excess.
            var excess = pieces * gem.Weight - Reinforcing.ReinforceGravityMax;
            list.Button(action, () =>
            {
                if (!Reinforcing.ReinforceGemFits(info.Kind, gem.Type)) list.Refuse(ItemDb.Msg(WrongGem));
                else if (excess > 0) list.Refuse(ItemDb.Msg(TooHeavy, excess));
                else list.Confirm(question, () => list.Game.Craft.Recipe(target, [new(stack, pieces)], 0, 0, stone));
            });
        }
    }
}
