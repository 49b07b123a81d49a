/*
 * Handles invitations to trade and the ways in which a trade ends without being settled. Invite
 * creates a PlayerTrade, which occupies both heroes from that moment; Accept starts it, while
 * Reject, Withdraw or the time limit releases them. A trade, started or not, also ends through
 * Watch when a hero dies or the two are too far apart, and through the Leaving event. In each of
 * these endings the trade is closed before the clients are told, so both heroes are free by the
 * time a message goes out.
 */
using System.Numerics;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Brings two heroes to a trade, and ends it when one of them cancels, dies or goes away.</summary>
public sealed class TradeDesk(World world)
{
    private const float Reach = 3_000; // cm
    private const long InvitationLasts = 30_000; // ms

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSG_DWORD>(MP.EXCHANGE, P.MP_EXCHANGE_APPLY_SYN, (hero, request) => Invite(hero, request.dwData));
        routes.On<MSGBASE>(MP.EXCHANGE, P.MP_EXCHANGE_ACCEPT_SYN, (hero, _) => Accept(hero));
        routes.On<MSGBASE>(MP.EXCHANGE, P.MP_EXCHANGE_REJECT_SYN, (hero, _) => Reject(hero));
        routes.On<MSGBASE>(MP.EXCHANGE, P.MP_EXCHANGE_WAITING_CANCEL_SYN, (hero, _) => Withdraw(hero));
        routes.On<MSGBASE>(MP.EXCHANGE, P.MP_EXCHANGE_CANCEL_SYN, (hero, _) => Cancel(hero));
        // Covers open invitations as well as started trades. A hero with a Journey is reported as
        // changing maps, any other as logging out.
        world.Events.Leaving += hero =>
            Dealings.Of(hero).Trade?.Cancel(hero, hero.Player.Journey != null ? ExchangeEnd.ChangedMap : ExchangeEnd.LoggedOut);
        world.Events.Ticked += Watch;
    }

    /// <summary>
    /// The order of the tests matters. An invited hero already counts as busy, so the
    /// counter-invitation must be caught before FreeToDeal refuses it. Obstacles on the sender's
    /// side or in the distance give APPLY_NACK; those on the asked hero's side give CANTAPPLY.
    /// </summary>
    private void Invite(Hero hero, uint id)
    {
        // Inviting a player who has invited the hero counts as accepting.
        if (InvitationTo(hero)?.Asker.Hero.Id == id)
        {
            Accept(hero);
        }
        else if (hero.Place!.Find(id) is not Hero asked || asked == hero || !hero.FreeToDeal() || !Near(hero, asked))
        {
            // The client takes this refusal for the end of any trade that it was in.
            Dealings.Of(hero).Trade?.Cancel(hero, ExchangeEnd.Cancelled);
            hero.Reply(MP.EXCHANGE, P.MP_EXCHANGE_APPLY_NACK);
        }
        else if (!asked.FreeToDeal() || PrivacyOptions.Of(asked).Refused.HasFlag(PrivacyFlags.Deals)
            || Dealings.Of(asked).Inviter.MustWait(hero, world.Now))
        {
            hero.Reply(MP.EXCHANGE, P.MP_EXCHANGE_CANTAPPLY);
        }
        else
        {
            // The constructor enters the trade with both heroes, so nobody else can invite either
            // of them while the answer is open.
            var trade = new PlayerTrade(hero, asked, world.Now + InvitationLasts);
            trade.Asker.Tell(P.MP_EXCHANGE_APPLY_ACK);
            trade.Asked.Tell(P.MP_EXCHANGE_APPLY, new MSG_DWORD { dwData = hero.Id });
        }
    }

    private static void Accept(Hero hero)
    {
        if (InvitationTo(hero) is { } trade)
        {
            trade.Asked.Tell(P.MP_EXCHANGE_ACCEPT_ACK);
            trade.Asker.Tell(P.MP_EXCHANGE_ACCEPT);
            trade.Start();
        }
        else if (Dealings.Of(hero).Trade == null)
        {
            // A hero who has a trade but no invitation to accept, such as one who accepts twice,
            // gets no reply.
            hero.Reply(MP.EXCHANGE, P.MP_EXCHANGE_ACCEPT_NACK);
        }
    }

    private static void Reject(Hero hero)
    {
        if (InvitationTo(hero) is not { } trade) return;
        // Closing a trade that hasn't started reports a refusal to the asked hero's Inviter, which
        // Invite consults through MustWait.
        trade.Close();
        trade.Asker.Tell(P.MP_EXCHANGE_REJECT);
    }

    private static void Withdraw(Hero hero)
    {
        var trade = Dealings.Of(hero).Trade;
        // The other side may have answered first: a started trade can't be withdrawn, and where no
        // trade is left the withdrawal is simply acknowledged.
        if (trade is { Started: true }) hero.Reply(MP.EXCHANGE, P.MP_EXCHANGE_WAITING_CANCEL_NACK);
        else if (trade != null) Lapse(trade);
        else hero.Reply(MP.EXCHANGE, P.MP_EXCHANGE_WAITING_CANCEL_ACK);
    }

    private static void Cancel(Hero hero)
    {
        // Where both cancel at once, the second has heard of the end already. An invitation that has come since stays.
        if (Dealings.Of(hero).Trade is not { Started: true } trade) return;
        // Uses Close rather than the trade's own Cancel, because the sender is due an ACK instead
        // of the CANCEL message.
        trade.Close();
        trade.OtherOffer(hero).Tell(P.MP_EXCHANGE_CANCEL, new MSG_BYTE { bData = (byte)ExchangeEnd.Cancelled });
        hero.Reply(MP.EXCHANGE, P.MP_EXCHANGE_CANCEL_ACK);
    }

    private void Watch(long now)
    {
        foreach (var hero in world.Heroes)
        {
            // Both partners come up in this loop. Once the first has ended the trade, the second
            // finds none, so it ends only once.
            if (Dealings.Of(hero).Trade is not { } trade) continue;
            if (hero.Dead) trade.Cancel(hero, ExchangeEnd.Died);
            else if (!Near(hero, trade.OtherOffer(hero).Hero)) trade.Cancel(hero, ExchangeEnd.TooFar);
            else if (!trade.Started && now >= trade.ExpiresAt) Lapse(trade);
        }
    }

    private static void Lapse(PlayerTrade trade)
    {
        trade.Close();
        trade.Asker.Tell(P.MP_EXCHANGE_WAITING_CANCEL_ACK);
        trade.Asked.Tell(P.MP_EXCHANGE_WAITING_CANCEL);
    }

    /// <summary>
    /// Null for the asker too, so nobody can accept or reject an invitation of their own.
    /// </summary>
    private static PlayerTrade? InvitationTo(Hero hero) =>
        Dealings.Of(hero).Trade is { Started: false } trade && trade.Asked.Hero == hero ? trade : null;

    /// <summary>
    /// Measured between the positions at this moment, and exactly 3,000 still counts as near.
    /// </summary>
    private bool Near(Hero one, Hero other) => Vector2.Distance(one.Walk.At(world.Now), other.Walk.At(world.Now)) <= Reach;
}
