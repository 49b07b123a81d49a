using VQ.Game.Systems;
using VQ.Net;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>Writes a note to every member of the guild. Its item is used up only when the server has taken the note.</summary>
internal sealed class GuildNoteWriter(LegacyKit kit) : ItemDialog(kit)
{
    private const int NoGuild = 35, NoItem = 786;
    private const int MostCharacters = 255;

    private readonly UnconfirmedNotes unconfirmed = new();
    private ITEMBASE? paper;
    private string text = "";
    private HeroIdentity writer;

    protected override string Document => "GuildNote";

    public void Write(ITEMBASE? item)
    {
        if (LegacyKit.Game is not { World.Hero: not null } game) return;
        if (game.Guild.HeroGuild == 0) Say(NoGuild);
        else if (item == null) Say(NoItem);
        else
        {
            var hero = HeroIdentity.Of(game.HeroId);
            if (hero != writer) Forget();
            writer = hero;
            if (!Show()) return;
            paper = item;
            Kit.ToFront(); // it may have been open behind the bag
        }
    }

    public void OnSent()
    {
        if (Items == null || unconfirmed.Confirm(Items) != text) return; // the player is already writing the next one
        text = "";
        Redraw();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Kit.FrameCentred(layout, Document, Hide);
        Statics(layout, win);
        Paragraph(layout, win, "GN_TEXTREA", text, MostCharacters, typed => text = typed);
        Btn(layout, win, "GN_SENDOKBTN", Send);
        Btn(layout, win, "GN_CANCELBTN", Hide);
        return win;
    }

    private void Send()
    {
        if (string.IsNullOrWhiteSpace(text))
        {
            GameMessages.Line(Txt.TypeTextFirst, keep: true);
            return;
        }
        if (LegacyKit.Game is { } game && game.Guild.NoteSyn(text)) unconfirmed.Add(text, paper, game.Items);
        Hide();
    }

    private void Forget()
    {
        text = "";
        unconfirmed.Clear();
    }
}
