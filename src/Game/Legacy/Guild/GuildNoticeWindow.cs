/*
 * Edits the guild's notice: Begin copies the current text, the field changes that copy, and
 * Confirm sends it.
 */
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Changes the notice that every member reads on entering a map.</summary>
internal sealed class GuildNoticeWindow(LegacyKit kit) : GuildWindow(kit, "GuildNotice")
{
    private string notice = "";

    public void Begin()
    {
        // Working on a copy means that Hide, by cancelling or closing, leaves the guild's notice
        // untouched.
        notice = Guild.Notice;
        Show();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Framed(layout, Hide);
        Statics(layout, win);
        var field = Paragraph(layout, win, "GNotice_TEXTREA", notice, TextLength, text => notice = text);
        // Line breaks are replaced with '\0' as they are typed, so Enter adds no line.
        field?.Filter = (_, _, c) => c is '\r' or '\n' ? '\0' : c;
        Btn(layout, win, "GNotice_SENDOKBTN", Confirm);
        Btn(layout, win, "GNotice_CANCELBTN", Hide);
        return win;
    }

    private void Confirm()
    {
        Guild.Charter.SetGuildNotice(notice);
        Hide();
    }
}
