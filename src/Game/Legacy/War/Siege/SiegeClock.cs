using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>The hours and minutes that the siege has left, and who holds the castle.</summary>
internal sealed class SiegeClock(LegacyKit kit) : WarPanel(kit, "SWCount")
{
    private LocalizedLabel? time;

    protected override int ShownNumber => (int)(Client.Siege.FightTime / 60_000);

    protected override RectNode Draw(LegacyLayout layout)
    {
        var win = AtRightEdge(layout);
        Statics(layout, win, skip: ["SW_TIME", "SWTIME_MUNPA"]);
        time = Value(layout, win, "SW_TIME", "");
        Holder(layout, win, "SWTIME_MUNPA", Client.Siege.MunpaName);
        return win;
    }

    // The minute that has begun counts, and doesn't carry into the hours.
    protected override void Write() => time?.Text = $"{ShownNumber / 60:00}:{ShownNumber % 60 + 1:00}";
}
