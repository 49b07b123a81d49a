/*
 * Shows the defending and the attacking guilds in two lists, read from the session whenever the
 * window is built.
 */
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Who will defend the castle, and who will attack it.</summary>
internal sealed class SiegeGuildsWindow(LegacyKit kit) : GuildWindow(kit, "SWInfo")
{
    private const string Defence = "SW_DEFENSE_LIST", Offence = "SW_OFFENSE_LIST", Nobody = "ยังไม่มีกิลด์ลงทะเบียน";

    public override bool HoldsDeal => true;

    public void Begin()
    {
        // Puts both lists back to their top on opening; a mere redraw doesn't pass here and so
        // leaves the scroll position alone.
        Kit.ResetListTop(Defence);
        Kit.ResetListTop(Offence);
        Show();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Framed(layout, CloseDeal);
        Statics(layout, win);
        Names(layout, win, Defence, Client.Siege.DefenceNames, Nobody);
        Names(layout, win, Offence, Client.Siege.AttackNames, Nobody);
        Btn(layout, win, "SW_INFOCLOSEBTN", CloseDeal);
        return win;
    }
}
