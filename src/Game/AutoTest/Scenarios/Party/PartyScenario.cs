using System.Collections;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>What the scenarios of parties and duels do alike.</summary>
internal abstract class PartyScenario : ItemScenario
{
    protected const uint ApplicantId = 30001, PeerId = 30002;
    protected const string Yes = "ใช่", No = "ไม่";

    protected static DungeonSession Party => Game.Dungeon;

    /// <summary>Clicks at once, and logs what lies on top and what takes the click.</summary>
    protected IEnumerator LoggedClick(Node node, string what, int times = 1)
    {
        Log($"{what} {Hand.FakeClick(node, times)}");
        yield return Hand.WhenDone;
    }

    protected IEnumerator LoggedClick(string path) => LoggedClick(Need(path), $"party click {path}");

    protected IEnumerator LoggedClickCaption(string path, string caption, string missing, string what)
    {
        var label = NodePath.LabelSaying(Find(path), caption);
        Check(label != null, missing);
        return LoggedClick(label.Node, what);
    }

    /// <summary>Opens the skill window on the training group that holds an ability.</summary>
    protected IEnumerator ShowAbility(int ability)
    {
        if (!Sys.SkillUi.WindowOpen) Sys.Skills.OnSkillWindowButton();
        yield return Pause(0.4f);
        foreach (var button in new[] { "MGI_SURYUNBTN", $"MGI_SURYUN_PUSHUP{ability / 100}" })
        {
            if (Find($"ability {ability}") != null || Find(button) is not { } node) continue;
            yield return LoggedClick(node, button);
            yield return Pause(0.3f);
        }
    }
}
