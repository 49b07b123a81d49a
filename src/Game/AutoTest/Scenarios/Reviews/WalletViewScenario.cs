using System.Collections;

namespace VQ.Game.AutoTests;

/// <summary>The money in HUD, bag and mall shows no balance of platinum.</summary>
[Plays("walletview", Limit = 120)]
internal sealed class WalletViewScenario : WorldScenario
{
    private const string Platinum = "พลาตินั่ม";

    protected override IEnumerator Play()
    {
        CharName = TestAccount.Numbered("MixQA");
        yield return EnterForSystems();
        yield return WaitForItemIcons();
        Step("look at the money");
        yield return Shot("hud", after: 1);
        ItemUi.ToggleInventory();
        yield return Shot("bag", after: 0.8f);
        ItemUi.CloseWindows();
        Sys.Shop.OnOpenMall();
        yield return Shot("mall", after: 1.5f);
        Check(NodePath.All<Label>().All(label => !label.Running || label.Text != Platinum), "a platinum label is on screen");
        Pass("no platinum balance shown");
    }
}
