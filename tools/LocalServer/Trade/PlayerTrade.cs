using VQ.Net;

namespace VQ.LocalServer;

/// <summary>A trade between two heroes, from the invitation on. Nothing changes hands before <see cref="Settle"/>.</summary>
public sealed class PlayerTrade
{
    public PlayerTrade(Hero asker, Hero asked, long lapses)
    {
        Asker = new(asker);
        Asked = new(asked);
        ExpiresAt = lapses;
        Dealings.Of(asker).Trade = Dealings.Of(asked).Trade = this;
    }

    public Offer Asker { get; }
    public Offer Asked { get; }

    /// <summary>When the invitation is withdrawn, on the world's clock.</summary>
    public long ExpiresAt { get; }

    public bool Started { get; private set; }

    public Offer OfferOf(Hero hero) => hero == Asker.Hero ? Asker : Asked;

    public Offer OtherOffer(Hero hero) => hero == Asker.Hero ? Asked : Asker;

    public void Start()
    {
        Started = true;
        foreach (var offer in (Offer[])[Asker, Asked]) Dealings.Of(offer.Hero).Inviter.OnAccepted();
        Asker.Tell(P.MP_EXCHANGE_START);
        Asked.Tell(P.MP_EXCHANGE_START);
    }

    /// <summary>Takes back both locks and both confirmations. Clients count on being told.</summary>
    public void Unlock(Hero by)
    {
        Asker.Unlock();
        Asked.Unlock();
        OfferOf(by).Tell(P.MP_EXCHANGE_UNLOCK_ACK);
        OtherOffer(by).Tell(P.MP_EXCHANGE_UNLOCK);
    }

    /// <summary>An offer has changed, so both sides have to lock and confirm again.</summary>
    public void ResetLocks(Hero by)
    {
        Asker.Coins = Asked.Coins = null;
        if (Asker.Locked || Asked.Locked) Unlock(by);
    }

    /// <summary>Both offers change hands, or neither does. The trade is over in any case.</summary>
    public void Settle()
    {
        var (first, second) = (Asker.Hero.SilentExchange(), Asked.Hero.SilentExchange());
        var given = Asker.TakeOut(first);
        var got = Asked.TakeOut(second);
        foreach (var item in got) first.Give(item);
        foreach (var item in given) second.Give(item);
        if (!Exchange.Commit(first.Earn(Asked.Money), second.Earn(Asker.Money)))
        {
            var (failed, fault) = first.Fault != ExchangeFault.None ? (Asker, first.Fault) : (Asked, second.Fault);
            Cancel(failed.Hero, fault switch
            {
                ExchangeFault.NoRoom => ExchangeEnd.BagFull,
                ExchangeFault.PurseFull => ExchangeEnd.PurseFull,
                _ => ExchangeEnd.Unsaid,
            });
            return;
        }
        Close();
        Asker.TellSettled(first);
        Asked.TellSettled(second);
    }

    /// <param name="by">The hero whom the reason is about; it is sent to the other one.</param>
    public void Cancel(Hero by, ExchangeEnd reason)
    {
        Close();
        OfferOf(by).Tell(P.MP_EXCHANGE_CANCEL);
        OtherOffer(by).Tell(P.MP_EXCHANGE_CANCEL, new MSG_BYTE { bData = (byte)reason });
    }

    /// <summary>Releases both heroes and their items, without a message.</summary>
    public void Close()
    {
        if (!Started) Dealings.Of(Asked.Hero).Inviter.OnRefused(Asker.Hero, Asker.Hero.World.Now);
        foreach (var offer in (Offer[])[Asker, Asked])
        {
            offer.Hero.Items.Pledged.ExceptWith(offer.Items.Select(item => item.Id));
            Dealings.Of(offer.Hero).Trade = null;
        }
    }
}
