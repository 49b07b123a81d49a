using System.Collections;

namespace VQ.Game.AutoTests;

/// <summary>The live check of the layout editor, with a new account.</summary>
[Plays("uieditlocal", Limit = 200)]
internal sealed class LayoutEditScenario : WorldScenario
{
    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        yield return With<LayoutEditChecks>().UiEditLiveSteps();
    }
}
