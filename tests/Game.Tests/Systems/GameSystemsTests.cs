/*
 * Compares, by reflection, the concrete LegacyKit subclasses of the game's assembly with the
 * classes whose methods stand in GameSystems.LegacyWindows, so that a kit left out of that list
 * fails by name.
 */
using VQ.Game.Legacy;

namespace VQ.Game.Tests.Systems;

public sealed class GameSystemsTests
{
    // Nothing but the player, or another kit, opens these.
    private static readonly Type[] openedByHand =
    [
        typeof(LegacyBot), typeof(LegacyMacroWindows), typeof(LegacyNpcSmall), typeof(LegacyOption), typeof(LegacySkillPointNotify),
        typeof(LegacySuryunGround),
    ];

    [Fact]
    public void Every_kit_hears_the_server_before_somebody_opens_it()
    {
        var kits = typeof(GameSystems).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(LegacyKit)) && !type.IsAbstract);
        // DeclaringType is the class that holds the method, so an entry counts for a kit when it
        // points at a method written in that kit itself.
        var attached = GameSystems.LegacyWindows.Select(attach => attach.Method.DeclaringType);
        var deaf = kits.Except(attached).Except(openedByHand).Select(kit => kit!.Name);
        Assert.True(!deaf.Any(), $"GameSystems.LegacyWindows doesn't attach {string.Join(", ", deaf)}");
    }
}
