using VQ.Net;
using static VQ.Net.WantedSession;

namespace VQ.Game.Legacy;

/// <summary>The page buttons of the wanted list: a group of five, and the ways to the groups before and after it.</summary>
internal static class WantedPages
{
    /// <param name="prefix">Prefix of the buttons' ids.</param>
    public static void Draw(LegacyLayout layout, RectNode win, string prefix, WantedSession session, Action<int> ask)
    {
        var before = Math.Max(0, session.CurPage - 1) / PageUnit * PageUnit; // pages in earlier groups
        if (before > 0) LegacyKit.Btn(layout, win, prefix + "FRONTLISTBTN", () => ask(before - PageUnit + 1));
        for (var slot = 1; slot <= PageUnit && before + slot <= session.TotalPage; slot++)
        {
            var page = before + slot;
            if (LegacyKit.Btn(layout, win, $"{prefix}{slot}LISTBTN", () => ask(page)) is not { } button) continue;
            button.Pushed = page == session.CurPage;
            LegacyLayout.Label(button.Node, $"{page}", 0, 1, button.Rt.Width, button.Rt.Height, Color.White, LegacyAlign.Centre);
        }
        if (before + PageUnit < session.TotalPage) LegacyKit.Btn(layout, win, prefix + "BACKLISTBTN", () => ask(before + PageUnit + 1));
    }
}
