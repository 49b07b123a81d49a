/*
 * Shows how far the engraving has come and the seconds left. The owner adds the frame's time
 * through Advance, and Write turns the sum into the gauge's share and number.
 */
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>The minute in which the hero engraves the castle's seal.</summary>
internal sealed class SiegeEngraveWindow(LegacyKit kit) : WarPanel(kit, "Engrave")
{
    private const uint Length = SiegeWarSession.EngraveTime * 1000; // ms

    private uint passed;
    private EngraveGauge? gauge;

    protected override int ShownNumber => (int)(passed / 1000);

    public override void Begin()
    {
        passed = 0;
        base.Begin();
    }

    public void Advance(uint ms) => passed = Math.Min(Length, passed + ms);

    protected override RectNode Draw(LegacyLayout layout)
    {
        var win = Kit.FrameBelowHero(layout, Document);
        gauge = new(layout, win, "SW");
        LegacyKit.Btn(layout, win, "SW_ENGRAVECANCEL", () => Client.Siege.EngraveCancelSyn());
        return win;
    }

    /// <summary>
    /// The started second is already taken off: with an EngraveTime of 60, 2,500 ms passed show 60
    /// - 1 - 2 = 57. At the full length the sum would be -1, so it is held at 0.
    /// </summary>
    protected override void Write() => gauge!.Set((float)passed / Length, Math.Max(0, SiegeWarSession.EngraveTime - 1 - ShownNumber));
}
