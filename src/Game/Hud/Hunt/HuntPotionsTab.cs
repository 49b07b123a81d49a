namespace VQ.Game.Hud;

/// <summary>One potion rule at a time.</summary>
internal sealed class HuntPotionsTab() : HuntTab("ยา")
{
    private int row;

    public override void Enter() => row = 0;

    public override void Draw(HuntRows rows)
    {
        var rule = rows.Settings.potions[row];
        rows.Pager($"ยา{HuntControls.PotionNames[row]}", 199, row, rows.Settings.potions.Length, to => row = to);
        rows.RuleSwitch(rule);
        rows.RuleSlot(rule, rows.Hunt.HuntItemName(rule.slot));
        rows.RuleSeconds(rule);
        rows.RulePercent(rule);
    }
}
