using System.Net;
using VQ.Game.Flow;

namespace VQ.Game.Systems;

/// <summary>The ways into the coin market: its window, its web page, and the deposit of an item.</summary>
public sealed class NftMarketMenu(GameSystems hub) : ItemServicePart(hub)
{
    private const string DevelopersMarket = "http://127.0.0.1:8182", OwnGoodsPath = "/nft";

    private static bool ServerIsLocal => GameFlow.I?.Net?.Login.Ticket?.AgentHost is { } host
        && (host.Equals("localhost", StringComparison.OrdinalIgnoreCase)
            || IPAddress.TryParse(host, out var ip) && IPAddress.IsLoopback(ip));

    public void Open()
    {
        if (Blocked()) return;
        Menu("ตลาด NFT",
            ("ดูสเตตัสและซื้อในเกม", () => Hub.GameHud?.OpenNftMarket()),
            ("ตั้งราคาขาย · คลังของฉัน (เว็บ)", () => OpenPage(ServerIsLocal ? DevelopersMarket : WebLinks.MarketPage, OwnGoodsPath)),
            ("ฝากอุปกรณ์ NFT จากกระเป๋า", () => Hub.Crafts.Nft.ChooseNftEquipment(null)));
    }

    /// <param name="site">Null where the deployment has none.</param>
    public void OpenPage(string? site, string path = "")
    {
        if (site == null || !WebLinks.Open(site + path)) Notice("เปิดเว็บตลาดไม่ได้");
    }
}
