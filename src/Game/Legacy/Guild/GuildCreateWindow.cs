/*
 * Serves two purposes with one window: founding a guild, or rewriting the introduction of the one
 * the hero is in. Begin decides which by the hero's guild number and resets the fields, Build
 * picks captions and locks the name accordingly, and Confirm validates and sends.
 */
using VQ.Game.Systems;
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Founds a guild, or changes the introduction of the hero's.</summary>
internal sealed class GuildCreateWindow(LegacyKit kit) : GuildWindow(kit, "GuildCreate")
{
    private const int IntroLength = GuildWire.Intro - 1, IntroTooLong = 32;
    private const int EditCaption = 270, EditButton = 335, FoundCaption = 510, FoundButton = 513; // the document's texts

    private string name = "", intro = "";
    private bool editing;

    public override bool HoldsDeal => true;

    /// <summary>
    /// All is true for an empty string, so emptiness has to be caught before, as Confirm does. The
    /// second range is the Thai block, letters as well as signs and digits.
    /// </summary>
    public static bool UsableName(string name) =>
        name.All(c => char.IsAsciiLetterOrDigit(c) || c is >= '\u0E01' and <= '\u0E5B')
        && !ItemDb.ChatFiltered(name) && !ItemDb.GmWordInName(name);

    public void Begin()
    {
        // With no game the pattern fails and the window opens for founding.
        editing = LegacyKit.Game is { Guild.HeroGuild: not 0 };
        name = editing ? Guild.Name : "";
        intro = "";
        Show();
    }

    public void Close() => CloseDeal();

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Framed(layout, Close);
        Statics(layout, win, skip: ["CR_CAP", "GD_CLOCATION"]);
        var caption = layout.Point(layout.Control("CR_CAP"));
        LegacyLayout.Label(win, layout.Text(editing ? EditCaption : FoundCaption), caption.X + 3, caption.Y + 9, 220, 18, Color.White);
        Value(layout, win, "GD_CLOCATION", GameTables.MapName(Client.World?.MapNum ?? 0));
        Edit(layout, win, "GD_CNAME", name, NameLength, text => name = text, readOnly: editing);
        Paragraph(layout, win, "GD_CINTROTEXT", intro, IntroLength, text => intro = text);
        Btn(layout, win, "GD_CCREATEOKBTN", Confirm)?.Label?.Text = layout.Text(editing ? EditButton : FoundButton);
        return win;
    }

    private void Confirm()
    {
        // Read at the press and not taken from editing, so the request follows the guild number as
        // it is now.
        var founding = Guild.HeroGuild == 0;
        if (founding && name == "")
        {
            GameMessages.Line(Txt.TypeNameFirst, keep: true);
            return;
        }
        // Line breaks go before the length is measured: "ab\r\ncd" counts as 4 and not 6. A text
        // still too long leaves the window open, as does a CreateGuildSyn that returns false.
        var line = intro.Replace("\r", "").Replace("\n", "");
        if (line.Length > IntroLength) GuildText.Chat(IntroTooLong);
        else if (!founding)
        {
            Guild.Charter.UpdateIntro(line);
            Close();
        }
        else if (Guild.Membership.CreateGuildSyn(name, line, UsableName(name))) Close();
    }
}
