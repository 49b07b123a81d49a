using System.Collections;

namespace VQ.Game.AutoTests;

/// <summary>A scenario in which the hero deals with the server's scripted player, by real clicks.</summary>
internal abstract class DealScenario : ItemScenario
{
    protected const uint Peer = 30_002;

    protected static uint Coins => Game.World!.GoldMoney;

    protected IEnumerator Amount(int n)
    {
        yield return Wait(() => ItemUi.CountOpen, 5, "the question for a number");
        yield return Hand.Type($"{n}");
        yield return Hand.Press(Key.Return);
        yield return Pause(0.25f);
    }
}
