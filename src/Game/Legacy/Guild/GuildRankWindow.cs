/*
 * Lets the master choose a rank for the selected member from a combo box. Begin resets the choice,
 * Build picks the list that fits the guild's level, and Confirm translates the chosen row into a
 * rank.
 */
using static VQ.Net.GuildSession;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Gives the selected member another rank. Only a guild of the highest level has seniors.</summary>
internal sealed class GuildRankWindow(LegacyKit kit) : GuildWindow(kit, "GuildRank")
{
    private const int WhoseRank = 718;

    private readonly LegacyCombo ranks = new();

    public void Begin()
    {
        ranks.Reset();
        Show();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        // Chooses both the button and the combo, and goes along to Confirm, so the row is read
        // against the list that was drawn.
        var highest = Guild.Level == MaxLevel;
        var win = Framed(layout, Hide);
        Statics(layout, win);
        Area(layout, win, "GDR_MEMBERNAME", GuildText.Format(WhoseRank, Guild.MemberName(Guild.SelectedMember)));
        Btn(layout, win, highest ? "GDR_OKBTN" : "GDR_DOKBTN", () => Confirm(highest));
        ranks.Draw(layout, win, highest ? "GDR_RANKCOMBOBOX" : "GDR_DRANKCOMBOBOX", Redraw);
        return win;
    }

    private void Confirm(bool highest)
    {
        Hide();
        // Row 1 is Senior at the highest level but MemberRank below it, where the list has no
        // seniors. Any other row but 0 also gives MemberRank.
        Guild.Offices.ChangeMemberRank(ranks.Selected switch { 0 => ViceMaster, 1 when highest => Senior, _ => MemberRank });
    }
}
