/*
 * Connects the family names of the live check to the steps they run. LiveCheck uses the keys of
 * Named to validate the requested name and to list the families. LiveCheckScenario passes the
 * validated name to Choose, calls the function it gets with itself as the scenario, and yields the
 * resulting steps. A name without an entry leads to DefaultSequence, which runs four checks in a
 * row.
 */
using System.Collections;
using Family = System.Func<VQ.Game.AutoTests.Scenario, System.Collections.IEnumerator>;

namespace VQ.Game.AutoTests;

/// <summary>The families of the live check by their names.</summary>
internal static class LiveFamilies
{
    /// <summary>
    /// Each value is a lambda, so building the table starts no checks; With and the steps method
    /// are called once a family is chosen and invoked. Keys compare ordinally: "guild" matches and
    /// "Guild" does not. Keys must be unique, because with this initializer a repeated key silently
    /// replaces the earlier entry instead of throwing. A new family needs just a line here, since
    /// LiveCheck reads its names from the same table.
    /// </summary>
    public static readonly Dictionary<string, Family> Named = new(StringComparer.Ordinal)
    {
        // Guilds and wars
        ["guild"] = run => run.With<GuildChecks>().GuildLiveSteps(),
        ["union"] = run => run.With<GuildBondChecks>().UnionLiveSteps(),
        ["fieldwar"] = run => run.With<GuildBondChecks>().FieldWarLiveSteps(),
        ["gtour"] = run => run.With<TournamentChecks>().GTourLiveSteps(),
        ["siege"] = run => run.With<SiegeChecks>().SiegeLiveSteps(),
        ["fort"] = run => run.With<FortChecks>().FortLiveSteps(),
        ["survival"] = run => run.With<GroundChecks>().SurvivalLiveSteps(),
        ["pk"] = run => run.With<PkChecks>().PkLiveSteps(),

        // Friends, quests and events
        ["friend"] = run => run.With<FriendChecks>().FriendLiveSteps(),
        ["note"] = run => run.With<FriendChecks>().NoteLiveSteps(),
        ["marry"] = run => run.With<MarriageChecks>().MarryLiveSteps(),
        ["shitu"] = run => run.With<MarriageChecks>().ShiTuLiveSteps(),
        ["suryun"] = run => run.With<GroundChecks>().SuryunLiveSteps(),
        ["suryun2"] = run => run.With<GroundChecks>().Suryun2LiveSteps(),
        ["quest"] = run => run.With<JournalChecks>().QuestLiveSteps(),
        ["activity"] = run => run.With<ActivityChecks>().ActivityLiveSteps(),
        ["moba"] = run => run.With<ArenaChecks>().MobaLiveSteps(),
        ["bobusang"] = run => run.With<EntryNewsChecks>().BobusangLiveSteps(),
        ["jackpot"] = run => run.With<EntryNewsChecks>().JackpotLiveSteps(),
        ["autonote"] = run => run.With<EntryNewsChecks>().AutoNoteLiveSteps(),
        ["misc"] = run => run.With<EntryNewsChecks>().MiscLiveSteps(),
        ["misc2"] = run => run.With<EntryNewsChecks>().Misc2LiveSteps(),
        ["misc3"] = run => run.With<SmallWindowChecks>().Misc3LiveSteps(),
        ["misc4"] = run => run.With<SmallWindowChecks>().Misc4LiveSteps(),

        // The world and what is drawn in it
        ["wings"] = run => run.With<LookChecks>().WingsLiveSteps(),
        ["weather"] = run => run.With<LookChecks>().WeatherLiveSteps(),
        ["anim"] = run => run.With<LookChecks>().AnimLiveSteps(),
        ["fx"] = run => run.With<EffectChecks>().FxLiveSteps(),
        ["assets"] = run => run.With<AssetChecks>().AssetsLiveSteps(),
        ["nametag"] = run => run.With<NameChecks>().NameTagLiveSteps(),
        ["names"] = run => run.With<NameChecks>().NamesLiveSteps(),
        ["misc5"] = run => run.With<RareDisplayChecks>().Misc5LiveSteps(),
        ["fix1"] = run => run.With<RuleChecks>().Fix1LiveSteps(),

        // Items and titans
        ["titan"] = run => run.With<TitanChecks>().TitanLiveSteps(),
        ["titanride"] = run => run.With<TitanRideChecks>().TitanRideLiveSteps(),
        ["item"] = run => run.With<ItemDialogChecks>().ItemLiveSteps(),
        ["item2"] = run => run.With<ItemDialogChecks>().Item2LiveSteps(),
        ["itemlink"] = run => run.With<ItemLinkChecks>().ItemLinkLiveSteps(),

        // The HUD and its menus
        ["rbtn"] = run => run.With<PlayerMenuChecks>().RbtnLiveSteps(),
        ["iconbar"] = run => run.With<IconBarChecks>().IconBarLiveSteps(),
        ["keys"] = run => run.With<KeyChecks>().KeysLiveSteps(),
        ["options"] = run => run.With<KeyChecks>().OptionsLiveSteps(),
        ["uiedit"] = run => run.With<LayoutEditChecks>().UiEditLiveSteps(),
        ["bugs1"] = run => run.With<HudRuleChecks>().Bugs1LiveSteps(),
        ["fix2"] = run => run.With<HeroStateChecks>().Fix2LiveSteps(),
        ["sweep"] = run => run.With<SweepChecks>().SweepLiveSteps(),
        ["gm"] = run => run.With<GameMasterChecks>().GmLiveSteps(),
    };

    /// <summary>
    /// GetValueOrDefault yields null for a missing key, and the ?? turns that into DefaultSequence.
    /// So "siege" gives the siege steps, and "stall", which has no entry, gives the default. The
    /// result is a function that has not started yet; the caller must invoke it with the scenario
    /// and yield what it returns.
    /// </summary>
    public static Family Choose(string name) => Named.GetValueOrDefault(name) ?? DefaultSequence;

    /// <summary>
    /// The stall, training sheet and party checks have no name in the table and are reached through
    /// this sequence, while the guild steps can also be run alone.
    /// </summary>
    private static IEnumerator DefaultSequence(Scenario run)
    {
        // Each line hands over a whole sequence and resumes when that has finished, so the checks
        // don't overlap. All four share the one time limit of LiveCheckScenario with the login
        // before them.
        yield return run.With<GuildChecks>().GuildLiveSteps();
        yield return run.With<StallChecks>().StallLiveSteps();
        yield return run.With<TrainingSheetChecks>().TrainingSheetLiveSteps();
        yield return run.With<PartyChecks>().PartyLiveSteps();
    }
}
