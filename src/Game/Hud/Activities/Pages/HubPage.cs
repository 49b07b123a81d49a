/*
 * Lists the enabled activities as buttons in the order of the array, followed by two fixed
 * entries, and draws them whatever note it is given.
 */
using VQ.Game.Flow;
using VQ.Net;
using Activity = VQ.Game.Hud.HudUxel.Activity;

namespace VQ.Game.Hud;

/// <summary>Leads to the other pages.</summary>
internal sealed class HubPage(ActivityWindow window) : ActivityPage(window)
{
    private static readonly Activity[] listed =
    [
        Activity.CheckIn, Activity.Collection, Activity.Online, Activity.Bounty, Activity.Tower, Activity.Treasure, Activity.EventRank,
        Activity.BattlePass,
    ];

    public override void DrawWith(string note) => Draw();

    protected override void Draw()
    {
        var slot = 0;
        foreach (var page in listed.Where(page => Window.ActivityEnabled(page) && (page != Activity.BattlePass || Feed.BpOn)))
            Add(ActivityWindow.NameOf(page), () => Window.OpenActivity(page));
        var site = Deployment.Current.SiteAddress;
        Add("คู่มือเกม", When(site != "", () => WebLinks.Open(site)));
        Add("ตลาดกลาง · ปิดบริการ", null);

        // Places buttons in two columns: slot 3 goes right in the second row, at y 134. Only Add
        // advances slot, so a page filtered out leaves no gap.
        void Add(string title, Action? action)
        {
            Button(title, Left + slot % 2 * 282, 70 + slot / 2 * 64, 270, 56, action);
            slot++;
        }
    }
}
