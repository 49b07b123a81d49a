using System.Collections;
using Family = System.Func<VQ.Game.AutoTests.Scenario, System.Collections.IEnumerator>;

namespace VQ.Game.AutoTests;

/// <summary>The families of the live check by their names.</summary>
internal static class LiveFamilies
{
    public static readonly Dictionary<string, Family> Named = new(StringComparer.Ordinal)
    {
        // Guilds and wars

        // Friends, quests and events

        // The world and what is drawn in it

        // Items and titans

        // The HUD and its menus
    };

    public static Family Choose(string name) => Named.GetValueOrDefault(name) ?? DefaultSequence;

    private static IEnumerator DefaultSequence(Scenario run)
    {
        yield return run.With<TrainingSheetChecks>().TrainingSheetLiveSteps();
        yield return run.With<PartyChecks>().PartyLiveSteps();
    }
}
