/*
 * Lets a guild's officers write a note to the whole union, which costs a note paper. Begin checks
 * the writer and remembers the paper, Send queues the note as unconfirmed and hides the window,
 * and OnDelivered uses up the paper and clears the text.
 */
using VQ.Game.Systems;
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>A note to everybody in the union. What was typed stays until the note has been delivered.</summary>
internal sealed class UnionNoteWindow(LegacyKit kit) : GuildWindow(kit, Name)
{
    public const string Name = "AllyNote";

    private const int NotAnOfficer = 1100, NoUnion = 1103, NoItem = 786;

    private readonly UnconfirmedNotes unconfirmed = new();
    private string text = "";
    private HeroIdentity writer;
    private ITEMBASE? paper;

    public void Begin(CHARACTER_TOTALINFO hero, ITEMBASE? item)
    {
        if (hero.MunpaID == 0) GuildText.Chat(GuildText.NoGuild);
        else if (hero.PositionInMunpa is not (GuildSession.ViceMaster or GuildSession.Master)) GuildText.Chat(NotAnOfficer);
        else if (hero.dwGuildUnionIdx == 0) GuildText.Chat(NoUnion);
        else if (item == null) GuildText.Chat(NoItem);
        else
        {
            var writing = HeroIdentity.Of(Guild.HeroId);
            // A draft and its waiting notes belong to one hero, so another hero starts with an
            // empty note.
            if (writing != writer) Forget();
            writer = writing;
            paper = item;
            Show();
        }
    }

    public void OnDelivered()
    {
        // Confirm runs whatever the text is, since it also uses up the delivered note's paper.
        // Only a draft equal to the delivered note is cleared.
        if (unconfirmed.Confirm(Client.Items) != text) return; // the player is already writing the next one
        text = "";
        Redraw();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Framed(layout, Hide);
        Statics(layout, win);
        Paragraph(layout, win, "AN_TEXTREA", text, TextLength, typed => text = typed);
        Btn(layout, win, "AN_SENDOKBTN", Send);
        Btn(layout, win, "AN_CANCELBTN", Hide);
        return win;
    }

    private void Send()
    {
        if (string.IsNullOrWhiteSpace(text))
        {
            GameMessages.Line(Txt.TypeTextFirst, keep: true);
            return;
        }
        // Queued only if the session took the note, and together with its paper, so a later Begin
        // can set a new paper without touching this one.
        if (Client.Union.NoteSyn(text)) unconfirmed.Add(text, paper, Client.Items);
        paper = null;
        Hide();
    }

    private void Forget()
    {
        text = "";
        unconfirmed.Clear();
    }
}
