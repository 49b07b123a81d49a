using System.Collections;

namespace VQ.Game.AutoTests;

/// <summary>
/// A player walks and trades while programs on the same computer flood the server, and notices no more than slower answers.
/// </summary>
internal sealed class BesideFloodScenario : DealScenario
{
    private const string Window = "world systems", Sheet = Window + "/exchange";
    private const int Sword = 11010, LeastRequests = 2_000;

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();

        Step("programs flood the server");
        var address = Boot.ArgValue("-vqserver")!.Split(':');
        var flood = ServerFlood.Begin(address[0], int.Parse(address[1]));
        yield return Wait(() => flood is { IsServed: true, Answered: > 0, Guesses: > 0, Refused: > 0 }, 60, "the flood");

        Step("a walk beside the flood");
        var disconnects = Flow.Disconnects;
        var start = Sync.HeroPositionCm;
        Check(Sync.MoveHeroTo(start + new Vector3(700, 0, 150)), "the walk was not accepted");
        yield return Wait(() => Sync.HeroMoving, 5, "the first step");
        yield return Wait(() => !Sync.HeroMoving, 15, "the arrival");
        Sync.ProbeServerPosition();
        yield return Wait(() => Sync.LastServerPositionErrorCm >= 0, 5, "the server's position");
        Check(Sync.LastServerPositionErrorCm < 100, $"the server has the hero {Sync.LastServerPositionErrorCm:0} cm away");

        Step("a trade beside the flood");
        var money = Money;
        Mock("stallclose"); // the veteran of this run has visited the partner's stall
        Mock("tradeinvite");
        yield return Answer(Txt.Yes);
        yield return Wait(() => Find(Sheet) != null, 5, "the sheet");
        Mock($"tradeitem {Sword}");
        yield return Wait(() => Game.Trade.Theirs.Count == 1, 5, "the partner's sword");
        yield return Write(Sheet + "/XCI_EB_MYMONEY", "5000");
        yield return Click(Sheet + "/XCI_BTN_INPUTMONEY");
        yield return Wait(() => Game.Trade.OwnMoney == 5000, 5, "the own money on the table");
        yield return Click(Sheet + "/XCI_BTN_LOCK");
        yield return Wait(() => Game.Trade.CanCommit, 5, "both locks");
        yield return Click(Sheet + "/XCI_BTN_EXCHANGE");
        yield return ClickCaption(Window, "ยืนยัน");
        yield return Wait(() => Find(Window) == null, 5, "the end of the trade");
        Check((Money, ItemCount(Sword)) == (money - 5000, 1), "the trade has gone wrong");
        yield return Shot("beside_flood");

        Step("nothing of the flood is lost, and nobody is cut off");
        yield return Wait(() => flood.Answered >= LeastRequests, 60, "the flood's own answers");
        Check(flood.IsServed && Flow.Disconnects == disconnects, "somebody was cut off");
        Metric("flood_requests_answered", flood.Answered);
        Metric("flood_passwords_refused", flood.Guesses);
        Metric("flood_connections_refused", flood.Refused);
        flood.Node.Destroy();
        yield return LeaveToSelect();
        yield return Logout();
    }
}
