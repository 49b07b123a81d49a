using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>
/// Something that costs the player money, an item, points or their place, on the terms that they have read. Accepting it sends exactly
/// these terms, and only while they still hold; otherwise it tells the player so and sends nothing.
/// </summary>
/// <remarks>
/// Make one whenever a button or a question is drawn, so that it is what the player reads. A question takes <see cref="Accept"/> as its
/// yes. A button without a question is handed to <see cref="AcceptOnClick"/>. The session refuses the same request while it awaits the
/// answer.
/// </remarks>
public sealed class Offer
{
    private const string Changed = "ข้อเสนอเปลี่ยนไปแล้ว จึงไม่ได้ส่งคำขอ กรุณาตรวจอีกครั้ง";
    private const string NotNow = "ยังทำไม่ได้ในขณะนี้ กรุณารอสักครู่แล้วลองใหม่";

    private readonly Func<bool> holds, send;

    private Offer(Func<bool> holds, Func<bool> send)
    {
        this.holds = holds;
        this.send = send;
    }

    /// <param name="terms">
    /// All that the player reads, as it is now: price, level, page, person, and each item as a <see cref="Piece"/>. It is read at once
    /// and compared when the offer is accepted, so it must be a tuple, a record or a plain value.
    /// </param>
    /// <param name="send">Sends the request for these terms. False when nothing was sent and the player hasn't been told why.</param>
    public static Offer Of<T>(Func<T> terms, Func<T, bool> send) => Of(terms(), terms, send);

    /// <summary>The same for a window that changes in place, and knows what it shows.</summary>
    public static Offer Of<T>(T shown, Func<T> now, Func<T, bool> send) =>
        new(() => EqualityComparer<T>.Default.Equals(now(), shown), () => send(shown));

    /// <summary>An item as a term: it still lies in its place, and is all that its title says. Null once it isn't there.</summary>
    public static (uint Db, string Title)? Piece(GameClient game, ITEMBASE item) =>
        game.Items.Held(item) is { } held ? (held.Id, ItemTitles.TradeItemTitle(game, held)) : null;

    /// <summary>Sends the request, or tells the player why not.</summary>
    public void Accept()
    {
        if (!holds()) GameMessages.Line(Changed);
        else if (!send()) GameMessages.Line(NotNow);
    }

    /// <summary>A click on the button accepts the offer. Its place then takes no click for a moment: the next offer may lie there.</summary>
    public void AcceptOnClick(Button? button) => button?.Clicked += ClickGuard.After(button.Rt, Accept);

    /// <inheritdoc cref="AcceptOnClick(Button?)"/>
    public void AcceptOnClick(LegacyButton? button) => button?.Click = ClickGuard.After(button.Rt, Accept);
}
