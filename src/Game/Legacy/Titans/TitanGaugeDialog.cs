using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>The fuel of the titan that the hero rides.</summary>
/// <param name="look">Opens or closes the titan's inventory.</param>
internal sealed class TitanGaugeDialog(LegacyKit kit, Action look) : TitanDialog(kit)
{
    private LegacyGauge? bar;
    private LocalizedLabel? text;

    protected override string Document => "Titan_guage";

    public void ShowWhileRiding(bool riding)
    {
        if (!riding) Hide();
        else if (!Open) Show();
    }

    public void ShowFuel()
    {
        var titan = Workshop?.Registered;
        long fuel = titan?.Fuel ?? 0, most = Workshop?.CurrentStats?.MaxFuel ?? 0;
        if (most == 0 && titan != null) most = Math.Max(0, TitanGrades.TitanGradeValue(titan, TitanColumn.Fuel));
        bar?.Set(most == 0 ? 0 : (float)fuel / most);
        text?.Text = $" : {fuel}/{most}";
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        // It stays during play: below the target's frame, and on an upright screen without taking the whole width.
        var place = layout.Point(0).Min;
        var win = Kit.Root.Portrait
            ? Kit.FrameOnRoot(layout, Document, null, new Vector2(8, 203), scale: 0.9f)
            : Kit.FrameAt(layout, Document, null, place with { Y = HudLayout.HandheldPc ? 183 : HudLayout.WindowsHud ? place.Y : 142 });
        win.Add<Canvas>().Order = LegacyKit.WindowOrder - 1; // a part of the HUD stays beneath every window
        Statics(layout, win, skip: ["TITAN_GUAGE_HPTEXT"]);
        bar = LegacyGauge.Of(layout, win, "TITAN_GUAGE_CHARLIFE", "TITAN_GUAGE_CHARLIFE");
        text = Value(layout, win, "TITAN_GUAGE_HPTEXT", "");
        Btn(layout, win, "TITAN_GUAGE_LOOKBTN", look);
        ShowFuel();
        return win;
    }

    protected override void OnHidden()
    {
        bar = null;
        text = null;
    }
}
