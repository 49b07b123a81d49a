using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>Opens and closes the travelling merchant's shop when the server says so. Its goods, too, come from the server.</summary>
public sealed class TravellingMerchant(GameSystems hub) : Feature(hub)
{
    /// <summary>The numbered message for a hero without a ticket, and what stands in for it.</summary>
    public static string NoTicket => GameText.Msg(1639, Txt.ShopBuyFailed);

    public static List<DealGood> Goods(BobusangSession merchant) =>
        merchant.Items.ConvertAll(good => new DealGood { Pos = good.Pos, ItemIdx = good.ItemIdx, Count = good.ItemCount });

    protected internal override void Tick(GameClient game, WorldSync world)
    {
        while (game.Bobusang.Events.TryDequeue(out var e))
        {
            switch (e.Kind)
            {
                case BobusangSession.EventKind.Chat:
                    Hub.SystemLine(ItemDb.Msg(e.Msg));
                    break;
                case BobusangSession.EventKind.ShowDealer:
                    Hub.Shop.OnDealerOpened(BobusangSession.NpcUniqueIdx);
                    break;
                case BobusangSession.EventKind.ItemCount when Hub.Shop.AtMerchant:
                    Hub.Shop.Restock(Goods(game.Bobusang));
                    break;
                case BobusangSession.EventKind.CloseDealer when Hub.Shop.AtMerchant && !world.HeroDead:
                    Hub.Shop.OnShopClose();
                    break;
                case BobusangSession.EventKind.EndDeal when world.InDeal:
                    Hub.Deals.End();
                    break;
            }
        }
    }
}
