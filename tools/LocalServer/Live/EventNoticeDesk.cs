/*
 * Keeps one notice in the account book's sections and sends it to heroes. Posting, by a game
 * master's message or an order, overwrites the notice and shows it to every hero in the world; the
 * Entered event shows it to those who come later. Withdrawing clears the title, which alone
 * decides whether there is a notice.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Shows a game master's notice to all players until a game master removes it.</summary>
public sealed class EventNoticeDesk(World world)
{
    private const int TitleSize = 32, TextSize = 128, EventFlags = 19;

    private EventNotice Notice => world.Book.Sections.Of<EventNotice>();

    public void Open()
    {
        // The body is the title in 32 bytes and then the text in 128, so the two reads must stay
        // in this order.
        world.GameMasters.OnBody(P.MP_CHEAT_EVENTNOTIFY_ON, TitleSize + TextSize,
            (_, word) => Post(word.Str(TitleSize), word.Str(TextSize)));
        world.GameMasters.OnBody(P.MP_CHEAT_EVENTNOTIFY_OFF, 0, (_, _) => Withdraw());
        world.Orders.On("eventnotice", (_, arguments) => Post(arguments.Text(0), arguments.Rest(1)));
        world.Orders.On("eventover", (_, _) => Withdraw());
        world.Events.Entered += Show;
    }

    private void Post(string title, string text)
    {
        Notice.Title = title;
        Notice.Text = text;
        foreach (var hero in world.Heroes) Show(hero);
    }

    private void Withdraw()
    {
        Notice.Title = null;
        foreach (var hero in world.Heroes) hero.Reply(MP.CHEAT, P.MP_CHEAT_EVENTNOTIFY_OFF);
    }

    private void Show(Hero hero)
    {
        // Entered calls this for each arriving hero, with or without a notice.
        if (Notice.Title == null) return;
        hero.Send(MP.CHEAT, P.MP_CHEAT_EVENTNOTIFY_ON, new RawBody(body =>
        {
            body.U32(hero.Id);
            body.Str(Notice.Title, TitleSize);
            body.Str(Notice.Text, TextSize);
            body.Zero(EventFlags);
        }));
    }

    private sealed class EventNotice
    {
        /// <summary>Null while there is none.</summary>
        public string? Title { get; set; }
        public string Text { get; set; } = "";
    }
}
