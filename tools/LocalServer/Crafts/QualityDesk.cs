/*
 * Spends one NFT stone to put the market's mark into the third entry of a piece of equipment.
 * Stamp checks stone and gear, builds the changed item and commits it together with the stone; if
 * it returns false, the handler sends the refusal.
 */
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>An NFT stone marks equipment for the coin market and rerolls its quality, unless that is the best.</summary>
public sealed class QualityDesk(World world)
{
    private const int Best = 4, Extras = 4;

    public void Open(Routes<Hero> routes)
    {
        routes.On<QualityRequest>(MP.ITEMEXT, P.MP_ITEMEXT_QUALITYCHANGE_SYN, (hero, request) =>
        {
            if (!Stamp(hero, request)) hero.Reply(MP.ITEMEXT, P.MP_ITEMEXT_QUALITYCHANGE_NACK);
        });
        // This server has no plain quality stones.
        routes.OnPacket(MP.ITEMEXT, P.MP_ITEMEXT_QUALITY_SYN,
            (hero, _) => hero.Reply(MP.ITEMEXT, P.MP_ITEMEXT_QUALITY_NACK));
    }

    private bool Stamp(Hero hero, QualityRequest request)
    {
        if (hero.MallItem(request.StonePos, request.StoneIdx) is not { Sealed: false } stone || !CraftSession.IsNftStone(stone.Kind))
            return false;
        if (hero.Workpiece(request.TargetPos, request.TargetIdx) is not { } gear || hero.KindOf(gear) is not { IsEquip: true })
            return false;

        // Gear of the best quality keeps its first two entries. Other gear, or gear with fewer
        // than two entries, gets a new quality and first entry, and its second is set to 0.
        var stamped = gear is { Quality: Best, Entries: [var extra, var awakening, ..] }
            ? gear with { Entries = [extra, awakening, CraftSession.NftMark] }
            : gear with { Quality = world.Chance.Between(1, Best), Entries = [world.Chance.Between(1, Extras), 0, CraftSession.NftMark] };
        if (!hero.Items.Exchange().Spend(stone.Position).Replace(stamped).Commit()) return false;
        // Pieces was read before the stone was spent, hence the minus 1.
        var answer = new QualityAnswer { dwObjectID = hero.Id, Item = stamped.ToWire(), StonesLeft = stone.Pieces - 1 };
        hero.Send(MP.ITEMEXT, P.MP_ITEMEXT_QUALITYCHANGE_ACK, answer);
        return true;
    }
}
