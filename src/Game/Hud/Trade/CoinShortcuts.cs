using VQ.Game.Flow;
using VQ.Game.Legacy;
using VQ.Game.Systems;

namespace VQ.Game.Hud;

/// <summary>The three buttons that lead to the coins: their market on the web, the top-up, and the market of items.</summary>
internal sealed class CoinShortcuts(HudUxel hud) : HudPanel(hud)
{
    private const int TextSize = 13;

    public override void Build()
    {
        var (right, left) = Root.Portrait ? (-282, -350) : (-394, -461);
        Add("ตลาด VQ", "vq market shortcut", OpenCoinMarket, new(right, -165), pcX: 940);
        Add("เติม VQ", "vq topup shortcut", LegacyMacroWindows.ChoosePayment, new(left, -165), pcX: 885);
        if (HudLayout.HandheldPc) return; // its right bar has this one
        Add("ตลาด NFT", "nft market shortcut", () => GameSystems.I?.NftMenu.Open(), new(left, -229), pcX: 885, nft: true);
    }

    private static void OpenCoinMarket() => GameSystems.I?.NftMenu.OpenPage(WebLinks.MarketPage);

    private void Add(string caption, string name, Action click, Vector2 offset, float pcX, bool nft = false)
    {
        var pc = HudLayout.WindowsHud;
        var button = pc ? Ui.BareButton(Layer, caption, Ui.TextMain, TextSize, click) : Ui.ClassicButton(Layer, caption, click, TextSize);
        HudKit.Hang(button.Rt, HudKit.TopRight, offset.X, offset.Y, 62, 60).Name = name;
        if (pc)
        {
            HudLayout.DesktopArt(button.Rt, "shortcut");
            HudLayout.MatchPc(button.Rt, Root, pcX, HudLayout.PortButtonsPcY + (nft ? 51 : 0), 50, 48);
        }
        Ui.Stretch(button.Text!.Rt, 1, 34, 1, 1);
        FitText.On(button.Text, TextSize, 9);
        var picture = HudLayout.Art(button.Rt, "zi rada", nft ? "UiSkin/Hud/nft-market" : "UiSkin/Hud/vq-coin");
        HudKit.Hang(picture.Rt, HudKit.TopCentre, 0, -2, 30, 30);
        WindowMover.Control(button.Rt, name);
    }
}
