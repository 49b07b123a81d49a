using System.Collections;

namespace VQ.Game.AutoTests;

/// <summary>Both pages of the skill window, to be looked at.</summary>
[Plays("skillart")]
internal sealed class SkillArtScenario : WorldScenario
{
    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        yield return With<SkillPages>().CaptureSkillTabs();
    }
}
