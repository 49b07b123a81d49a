using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>The time that the war for a fort has left, and who holds the fort.</summary>
internal sealed class FortClock(LegacyKit kit) : WarPanel(kit, "FortWarTimeDlg")
{
    private LocalizedLabel? time;

    protected override int ShownNumber => Client.FortWar.Remaining(Client.FortWar.WarEndsMs);

    protected override RectNode Draw(LegacyLayout layout)
    {
        var win = AtRightEdge(layout);
        Statics(layout, win, skip: ["FW_TIME", "FW_TIME_CHARACTER"]);
        time = Value(layout, win, "FW_TIME", "");
        Holder(layout, win, "FW_TIME_CHARACTER", Client.FortWar.TimeName);
        return win;
    }

    protected override void Write() => time?.Text = GameText.Clock(ShownNumber);
}
