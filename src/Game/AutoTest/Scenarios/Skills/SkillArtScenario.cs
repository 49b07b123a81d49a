using System.Collections;

namespace VQ.Game.AutoTests;

/// <summary>Both pages of the skill window, to be looked at.</summary>
[Plays("skillart")]
internal sealed class SkillArtScenario : SkillBookScenario
{
    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        yield return CaptureSkillTabs();
    }
}
