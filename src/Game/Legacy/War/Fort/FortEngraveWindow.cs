namespace VQ.Game.Legacy;

/// <summary>The time for which the hero must still engrave a fort's seal.</summary>
internal sealed class FortEngraveWindow(LegacyKit kit) : WarPanel(kit, "FortWarEngraveDlg")
{
    private EngraveGauge? gauge;

    protected override int ShownNumber => Client.FortWar.Remaining(Client.FortWar.EngraveEndsMs);

    protected override RectNode Draw(LegacyLayout layout)
    {
        var win = Kit.FrameBelowHero(layout, Document);
        gauge = new(layout, win, "FW");
        return win;
    }

    protected override void Write() => gauge!.Set(ShownNumber / Math.Max(1, Client.FortWar.EngraveBasic), ShownNumber);
}
