using System.Collections;
using VQ.Game.Flow;
using VQ.Game.Legacy;

namespace VQ.Game.AutoTests;

/// <summary>The link drops in the field, and with all windows open that need no server.</summary>
[Plays("dropfield", Limit = 400)]
internal sealed class DropFieldScenario : DropWindowScenario
{
    private const int Field = 19;
    private const string GmTool = "game master's tool"; // the list makes one of its own, of which the client knows nothing

    private readonly Queue<(string Order, uint Id)> victims = new([("traveller", 30_401), ("banditwounded", 30_402)]);

    protected override string[] SetupOrders => ["level 40", "guild JadeHall 5"];

    protected override WindowCase[] Cases =>
    [
        new("all windows at once", OpenAll, Close: () => AllWindows.List().ForEach(window => window.Close())),
        new("the exit dialog", () => Opening(LegacyMacroWindows.ToggleExit, () => LegacyMacroWindows.ExitOpen)),
        new("a journey that is asked for", () => Opening(Hud.ShowLargeMap, () => Hud.LargeMapOpen), () => AskForMap(Field),
            () => Flow is { State: FlowState.InWorld, Systems.Visible: true } && Sync.MapNum == Field),
        new("the hunt", () => Opening(() => Sys.AutoHunt.ToggleHunt(), () => Sys.AutoHunt.Hunting), Close: Sys.AutoHunt.StopHunt),
        new("loot", Murder, PickLoot, Close: LegacyPk.TestCloseAll),
    ];

    private static IEnumerator OpenAll()
    {
        foreach (var window in AllWindows.List().Where(window => window.Name != GmTool)) window.Open();
        yield return null;
    }

    private static void PickLoot() => Hand.ClickObject(Need($"looting {Game.Pk.LootDialogs.Keys.Single()}/hit 3"));

    private IEnumerator Murder()
    {
        Mock("calm");
        var victim = victims.Dequeue();
        Mock(victim.Order);
        yield return Until(() => Sync.Find(victim.Id) != null, "the victim");
        if (!Game.Pk.Hero!.bPKMode)
        {
            LegacyPk.Toggle();
            yield return Answer(Txt.Yes);
            yield return Until(() => Game.Pk.Hero!.bPKMode, "the mode of killers");
        }
        Sync.AttackPlayer(Sync.Find(victim.Id));
        yield return Wait(() => Find($"looting {victim.Id}") != null, 30, "the loot");
    }
}
