using System.Collections;
using VQ.Game.Legacy;
using VQ.Net;
using static VQ.Game.AutoTests.GuildHall;

namespace VQ.Game.AutoTests;

/// <summary>The link drops in the windows of guilds and wars, while they wait for an answer.</summary>
[Plays("dropguild", Limit = 400)]
internal sealed class DropGuildScenario : DropWindowScenario
{
    private const int LevelUp = 2, GuildStore = 2; // services of the clerk and of the keeper

    protected override string[] SetupOrders =>
        ["level 40", "leadership 5", "setmoney 500000000", "guild JadeHall 2", "guildmembers 6", "gtourguilds", "siegeguilds"];

    protected override WindowCase[] Cases =>
    [
        new("the guild's level", AskForLevel, Press("GuildLevelUp/GD_LUOKBTN"),
            () => Guild.Level == 3),
        new("the guild's notice", WriteNotice, Press("GuildNotice/GNotice_SENDOKBTN"), () => Guild.Notice == "Dusk"),
        new("the guild's warehouse", TalkToKeeper, () => ClickLink(NpcLinkType.Open, GuildStore),
            () => Find("GuildWarehouse") != null && Find("GuildWarehouse/disabled") == null),
        new("a war that another guild declares", BeChallenged),
        new("the tournament", () => Opening(() => Game.GTour.AskRegistCount(), () => LegacyGuildTour.RegistOpen),
            () => Game.GTour.AskStanding(),
            () => Answered(MP.GTOURNAMENT, P.MP_GTOURNAMENT_STANDINGINFO_REGISTED, P.MP_GTOURNAMENT_STANDINGINFO_NACK),
            LegacyGuildTour.TestCloseAll),
        new("the siege", () => Opening(() => Game.Siege.AskGuildList(), () => LegacyWarSiege.InfoOpen),
            () => Game.Siege.AskTimeInfo(),
            () => Answered(MP.SIEGEWAR, P.MP_SIEGEWAR_TIMEINFO_ACK, P.MP_SIEGEWAR_TIMEINFO_NACK), LegacyWarSiege.TestCloseAll),
        new("an invitation to a party", () => Opening(() => Mock("partyinvite"), () => Find("party invitation") != null),
            Press("PartyInvite/PA_INVITEOK"), () => Game.Dungeon.PartyIdx != 0),
    ];

    // A wait also ends by itself, so it doesn't tell whether the server has answered.
    private static bool Answered(int category, params int[] answers) =>
        Array.Exists(answers, answer => Game.Stats.Get(category, answer) != null);

    private static IEnumerator AskForLevel()
    {
        yield return AskClerk(LevelUp, GuildPage);
        yield return Until(() => Find("GuildLevelUp") != null, "the window of levels");
    }

    private static IEnumerator BeChallenged()
    {
        Mock("guildlevel 5");
        Mock("rivalguild IronPeak 5");
        yield return Opening(() => Mock("rivalwar 100000"), () => Find("GFWarResult") != null);
    }

    private static Action Press(string button) => () => Hand.ClickObject(Need(button));

    private IEnumerator WriteNotice()
    {
        yield return With<GuildHall>().OpenFunctions();
        yield return Click("Guild/GD_NOTICE");
        yield return Write("GuildNotice", "Dusk");
    }
}
