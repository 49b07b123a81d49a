/*
 * Lays out ten buttons in two columns, each with one of two ways out. Some open a page through
 * hud.OpenSystem; the others go through Leave, which closes this window and then starts something
 * outside it. It overrides Draw instead of DrawRows, so the index has neither the list nor its
 * back button.
 */
using VQ.Game.Legacy;
using VQ.Game.Systems;
using VQ.Net;
using Page = VQ.Game.Hud.HudUxel.SystemPage;

namespace VQ.Game.Hud;

/// <summary>The first page of the systems window: a button for each system.</summary>
internal sealed class IndexPage(HudUxel hud) : SystemsPage("วอร์เควล", MenuSymbol.Shape.Compass)
{
    public override void Draw(SystemsWindow window, RectNode panel, GameClient game) => DrawSystemIndex(panel, HudUxel.HeroPkMode);

    public void DrawSystemIndex(RectNode panel, bool pkOn)
    {
        var count = 0;
        Entry("แผนที่ใหญ่", "map", () => hud.OpenSystem(HudUxel.SystemPage.Map));
        Entry("สมุดภารกิจ", "journal", OpenJournal);
        Entry("ปาร์ตี้", "party", () => Leave(() => GameSystems.I?.Skills.OnAbilityUse(PartyCommands.PartyAbility)));
        Entry("เพื่อน", "friends", () => Leave(LegacyFriend.Toggle));
        Entry("จดหมาย", "mail", () => Leave(LegacyNote.Toggle));
        Entry("กิลด์", "guild", () => Leave(LegacyGuild.ToggleMain));
        Entry("สัตว์เลี้ยง", "pet", () => hud.OpenSystem(Page.Pets));
        Entry("แลกเปลี่ยน", "exchange", () => hud.OpenSystem(Page.Exchange));
        Entry("ร้านแผงลอย", "stall", () => hud.OpenSystem(Page.Stall));
        // The caption is fixed when drawn, but the click closes the window, so the next opening
        // reads the mode anew.
        Entry(pkOn ? "โหมด PK (เปิด)" : "โหมด PK", "pk", () => Leave(LegacyPk.Toggle));

        void Entry(string caption, string icon, Action open)
        {
            var click = ClickGuard.After(panel, open, closes: true); // a double click must reach nothing in the page that opens
            // The fifth entry has count 4, which gives row 2, column 0 and thus the corner (20,
            // 234).
            var (row, column) = Math.DivRem(count++, 2);
            var button = HudKit.Tab(panel, caption, false, 22, new Rect(20 + 293 * column, 70 + 82 * row, 282, 68), click);
            if (!HudLayout.NativeWindowsHud) return;
            Ui.Box(HudLayout.WorldIcon(button.Rt, icon).Rt, 8, 1, 66, 66);
            button.AlignLeft(82, 8);
        }
    }

    private void OpenJournal()
    {
        // Tested at the click, not when the button is drawn.
        if (LegacyQuestTotal.Available) Leave(LegacyQuestTotal.Toggle);
        else hud.OpenSystem(Page.Journal);
    }

    /// <summary>
    /// Closing also calls the page's own Leave() without arguments, before the other system opens.
    /// </summary>
    private void Leave(Action openOther)
    {
        hud.Systems.Close();
        openOther();
    }
}
