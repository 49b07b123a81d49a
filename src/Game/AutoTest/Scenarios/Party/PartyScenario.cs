using System.Collections;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>What the scenarios of parties and duels do alike.</summary>
internal abstract class PartyScenario : ItemScenario
{
    protected const uint ApplicantId = 30001, PeerId = 30002;
    protected const string Yes = "ใช่", No = "ไม่";

    protected static DungeonSession Party => Game.Dungeon;

    protected static IEnumerator Until(Func<bool> done, string what) => Wait(done, 5, what);

    /// <summary>The first label in or below a node that says this.</summary>
    protected static Label? Caption(Node? within, Func<string, bool> says)
    {
        List<Label> labels = [];
        within?.All(labels);
        return labels.Find(label => says(label.Text));
    }

    protected IEnumerator Click(Node node, string what, int times = 1)
    {
        Log($"{what} {Hand.FakeClick(Hand.ScreenOf(node), times)}");
        yield return Hand.Done;
    }

    protected IEnumerator Click(string path) => Click(Need(path), $"party click {path}");

    protected IEnumerator ClickCaption(string path, string caption, string missing, string what)
    {
        var label = Caption(Find(path), text => text == caption || text == GameLanguage.Translate(caption));
        Check(label != null, missing);
        return Click(label.Node, what);
    }

    /// <summary>Opens the skill window on the training group that holds an ability.</summary>
    protected IEnumerator ShowAbility(int ability)
    {
        if (!Sys.SkillUi.WindowOpen) Sys.Skills.OnSkillWindowButton();
        yield return Pause(0.4f);
        foreach (var button in new[] { "MGI_SURYUNBTN", $"MGI_SURYUN_PUSHUP{ability / 100}" })
        {
            if (Find($"ability {ability}") != null || Find(button) is not { } node) continue;
            yield return Click(node, button);
            yield return Pause(0.3f);
        }
    }
}
