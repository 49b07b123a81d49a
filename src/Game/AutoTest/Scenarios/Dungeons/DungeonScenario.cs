using System.Collections;

namespace VQ.Game.AutoTests;

/// <summary>Reads the tables of a world whose dungeons are closed: the ways out and into the boss rooms must still be there.</summary>
[Plays("dungeon", Limit = 300)]
[Plays("partygate", Limit = 300)]
internal sealed class DungeonScenario : Scenario
{
    private static readonly int[] closed = [1251, 1252], open = [1255, 215, 221];

    protected override IEnumerator Play()
    {
        yield return DungeonDb.Ensure();
        yield return GameTables.Ensure();
        Check(DungeonDb.EntranceCount == 0 && !closed.Any(Exists) && open.All(Exists),
            "Dungeon entry, exit or ordinary boss-room route mismatch");
        Step("Dungeon entries are closed; exits and ordinary boss rooms are retained");

        static bool Exists(int portal) => GameTables.Portal(portal) != null;
    }
}
