using VQ.Net;

namespace VQ.LocalServer;

/// <summary>Tidies a bag: stacks are filled up, and everything lies in the order of the item list.</summary>
public sealed class TidyDesk(World world)
{
    private const ushort WaitSeconds = 10;

    public void Open(Routes<Hero> routes) => routes.On<MSGBASE>(MP.ITEMEXT, P.MP_ITEMEXT_TIDY_SYN, (hero, _) => Tidy(hero));

    private void Tidy(Hero hero)
    {
        var wait = hero.States.Of<TidyWait>();
        if (world.Now < wait.Until || !Sort(hero.Items).Commit())
        {
            var seconds = (uint)(Math.Max(0, wait.Until - world.Now) / 1000 + 1);
            hero.Reply(MP.ITEMEXT, P.MP_ITEMEXT_TIDY_NACK, seconds);
            return;
        }
        wait.Until = world.Now + WaitSeconds * 1000;
        hero.Send(MP.ITEMEXT, P.MP_ITEMEXT_TIDY_ACK, new RawBody(body =>
        {
            body.U32(hero.Id);
            foreach (var position in Slots.Bag.Positions) (hero.Items.At(position)?.ToWire() ?? new()).Write(body);
            body.U16(WaitSeconds);
        }));
    }

    private static Exchange Sort(Belongings belongings)
    {
        var exchange = belongings.Exchange();
        // A stack that is on the quick bar comes first of its kind: the others are merged into it.
        Item[] items = [.. belongings.In(Slots.Bag).OrderBy(item => item.Kind).ThenBy(item => item.Quick == 0)];
        foreach (var item in items) exchange.Take(item.Position);
        foreach (var item in items) exchange.Give(item, Slots.Bag);
        foreach (var position in Slots.Bag.Positions)
            if (exchange.At(position) is { } laid && belongings.WithId(laid.Id) is { } was)
                exchange.Replace(laid with { Quick = was.Quick });
        return exchange;
    }

    private sealed class TidyWait
    {
        public long Until { get; set; }
    }
}
