/*
 * Shows how often the hero was reborn at three stages, beside the rules of each stage, which come
 * from a table that may not be loaded yet. Toggle opens the window and, if the table is absent,
 * starts LoadRules, which waits for it and then calls Redraw. Build therefore has two outcomes:
 * the counters alone, or the counters with limits, gear rules and rewards.
 */
using System.Collections;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>How often the hero was reborn at each of the three stages, and what each stage asks and gives.</summary>
internal sealed class RebornDialog(LegacyKit kit) : ItemDialog(kit)
{
    private const string Table = "RebornStat", Prefix = "JACK_REBORN_";
    private const int MostRebirths = 2452, MustUndress = 2453, MayStayDressed = 2454;
    private const float RewardSide = 32;

    private static readonly string[] stages = ["ONE", "TWO", "THREE"];

    protected override string Document => "JackRebornInfo";

    public void Toggle()
    {
        if (Open) Hide();
        else if (Show() && Db.Get(Table) == null) Kit.Root.Rt.Get<UiTicker>()!.Start(LoadRules());
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Kit.Frame(layout, "JACKREBORNINFO", Hide);
        StaticsAligned(layout, win);
        var hero = LegacyKit.Game?.World?.Hero?.ChrTotalInfo;
        Put("STAGE1", $"{hero?.TurnStageOne ?? 0}");
        Put("STAGE2", $"{hero?.TurnStageTwo ?? 0}");
        Put("STAGE3", $"{hero?.TurnStageThree ?? 0}");
        if (Db.Get(Table) == null) return win;

        Put("MAXTURN", ItemDb.Msg(MostRebirths, Rule("#REBIRTH_MAX")));
        foreach (var stage in stages)
        {
            // For "ONE" the key starts with "#STAGE_ONE_", so the reward is looked up as
            // "#STAGE_ONE_REWARD" and placed at the control "JACK_REBORN_ONEREWARDITEM".
            var key = $"#STAGE_{stage}_";
            Put(stage + "ATTRIBUTE", $"{Rule(key + "ATTRI")}");
            Put(stage + "LEVELSTART", $"{Rule(key + "LevelStart")} ~ {Rule(key + "LevelEnd")}");
            Put(stage + "MUSTNAKED", GearRule(Rule(key + "EQTAKEOFF")));
            Reward(win, layout.Point(layout.Control(Prefix + stage + "REWARDITEM")).Min, Rule(key + "REWARD"));
        }
        return win;

        void Put(string id, string text) => AlignedText(layout, win, layout.Control(Prefix + id), text);
    }

    private static string GearRule(int rule) => rule switch { 0 => ItemDb.Msg(MayStayDressed), 1 => ItemDb.Msg(MustUndress), _ => "" };

    /// <summary>
    /// The first row whose column 0 equals the key, ignoring case, gives its column 1. A missing
    /// key gives 0, which GearRule takes as MayStayDressed and for which Reward draws no icon.
    /// </summary>
    private static int Rule(string key)
    {
        foreach (var row in Db.Rows(Table))
            if (key.Equals(row[0], StringComparison.OrdinalIgnoreCase)) return row.Int(1);
        return 0;
    }

    private void Reward(Node win, Vector2 at, int item)
    {
        if (item > 0 && ItemDb.Get(item) != null) Ui.Box(IconCell(win, at, item), at.X, at.Y, RewardSide, RewardSide);
    }

    private IEnumerator LoadRules()
    {
        yield return Db.Load(Table);
        Redraw();
    }
}
