using VQ.Game.Flow;
using VQ.Game.Legacy;
using VQ.Game.Systems;

namespace VQ.Game.Hud;

/// <summary>The three buttons that lead to the coins: their market on the web, the top-up, and the market of items.</summary>
internal sealed class CoinShortcuts(HudUxel hud) : HudPanel(hud)
{
    /// <summary>How far the row of shortcuts comes in from the right edge, on the PC's screen.</summary>
    public const float PcReach = HudLayout.PcWidth - LeftmostPcX;

    private const float LeftmostPcX = 885;

    public override void Build()
    {
        // On a tall screen the target's frame stands where the row would go on.
        var tall = Root.Portrait;
        Add("ตลาด VQ", "vq market shortcut", OpenCoinMarket, new(tall ? -282 : -394, -165), pcX: 940);
        Add("เติม VQ", "vq topup shortcut", LegacyMacroWindows.ChoosePayment, tall ? new(-282, -229) : new(-461, -165), pcX: LeftmostPcX);
        if (HudLayout.HandheldPc) return; // its right bar has this one
        Add("ตลาด NFT", "nft market shortcut", () => GameSystems.I?.NftMenu.Open(), tall ? new(-282, -293) : new(-461, -229), pcX: LeftmostPcX,
            nft: true);
    }

    private static void OpenCoinMarket() => GameSystems.I?.NftMenu.OpenPage(WebLinks.MarketPage);

    private void Add(string caption, string name, Action click, Vector2 touchAt, float pcX, bool nft = false)
    {
        var button = Shortcuts.Plate(Hud, caption, name, touchAt, pcX, click, row: nft ? 1 : 0);
        button.Name = name;
        Shortcuts.HangPicture(Hud, HudLayout.Art(button, "zi rada", nft ? "UiSkin/Hud/nft-market" : "UiSkin/Hud/vq-coin"));
    }
}
