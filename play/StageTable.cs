/*
 * Keeps the runs that the client can play unattended, and picks the one that the command line asks
 * for. Program.cs passes the lower-cased name after "-vqauto" to Find, which narrows Rows by
 * scenario and family, then by the option words given, and the chosen Run goes to TestStage.Play.
 * ChildRun starts a process with the words of a row's Name and passes its family in the
 * environment, so those two must lead Find back to the same row. Unstaged compares the known
 * scenarios and families with Rows, and Find uses it to refuse a known one that nobody has staged.
 * StartOptions.Arguments must be set before Find is called.
 */
using VQ.Engine;
using VQ.Game.AutoTests;

namespace VQ.Play;

/// <summary>Every run that the client plays by itself, and how it is staged.</summary>
internal static class StageTable
{
    /// <summary>Scenarios whose names begin with this are a developer's experiments: they need no row.</summary>
    private const string Scratch = "scratch";

    /// <summary>Warnings that are correct when a server names things that don't exist.</summary>
    private static readonly string[] aboutNonsense =
    [
        "[VQ] missing ", "[VQ] agent: ", "(placeholder kept)", "is not in CastleGateList", "is not in itemlist", "has no base ",
        "is not in the content manifest", "(file not found)", "default part kept", "[VQ] player motion ", "[VQ] titan model ",
        "[VQ] weapon attach node ", "hero model did not load", "NPC speech map=", "no desk takes",
    ];

    /// <summary>What the client logs about an NPC that never answers.</summary>
    private static readonly string[] unheard = ["NPC speech map="];

    /// <summary>
    /// The order matters in two ways. Static fields are initialised from top to bottom, so the
    /// warning lists above must stay above: placed below, they would still be null while these rows
    /// are built. And among rows of one scenario, the first is the one that Find falls back on when
    /// no row's words are all given: plain "roam" gets the row with "-vqseed 2". Words in a row's
    /// name decide whether it is chosen, while those in Options play no part in the choice.
    /// </summary>
    public static readonly Run[] Rows =
    [
        // Before the world
        new("front"),
        new("pcfront"),
        new("login"),
        new("patch") { Prepare = StageActions.RenameWeapon },
        new("update") { Prepare = StageActions.RequireNewerApplication },

        // Maps and the link
        new("mapdl") { Options = "-vqmap 19", Prepare = StageActions.EmptyCache },
        new("mapdl -vqbreakcontent") { Options = "-vqmap 19", Prepare = StageActions.EmptyCache,
            ExpectedWarnings = ["content: ", "map load failed", "[VQ] missing texture "] },
        new("nomap") { ExpectedWarnings = ["map 55 is not in the content manifest"] },
        new("drop") { Driver = StageActions.ServerStops },
        new("reconnect"),
        new("festival"),
        new("roam -vqseed 2") { ExpectedWarnings = unheard },
        new("roam -vqseed 4 -vqtesttouchhud") { ExpectedWarnings = unheard },

        // A hostile server
        new("flood") { WithVeteran = true, Garbled = true, Prepare = StageActions.DrawOnlyPictures,
            ExpectedWarnings = [.. aboutNonsense, "closed after a message of 0 bytes", "clients cause too many log lines"] },
        new("droptown"),
        new("droptrade"),
        new("dropguild"),
        new("dropfield") { Prepare = StageActions.DrawOnlyPictures },
        new("secrets") { Options = "-vqnettrace -vqgm", Prepare = SecretSearch.Prepare, ExpectedLog = SecretSearch.Traced },

        // Fights
        new("world"),
        new("controls") { Options = "-vqtesttouchhud" },
        new("world -vqlanguage en") { QuirksMode = true },
        new("death") { Server = server => server with { MobDamage = 120 } },

        // HUD
        new("portal"),
        new("questions") { Partner = "askingfriend", ExpectedWarnings = ["timeout in state EnteringWorld"] },
        new("travelatlas"),
        new("guide"),
        new("guide -vqlanguage en") { Screen = (956, 1024) }, // the left half of a desktop
        new("uieditlocal") { ExpectedLog = ["screen 1600x900", "screen 1280x720"] },
        new("uieditphone") { Options = "-vqtesttouchhud", Prepare = HudSetUp.TouchScreen, ExpectedLog = ["changed joystick=120%"] },
        new("uieditphone -vqtestmobile") { Screen = (720, 1280), Prepare = HudSetUp.TouchScreen, ExpectedLog = ["changed joystick=120%"] },
        new("perf") { Timed = true },
        new("checkin"),
        new("capture") { Prepare = stage => stage.TakeReports() },

        // Reviews of the skin, the HUD and the windows
        new("uiskin"),
        new("uiskin -vqlanguage en"),
        new("uiskin -vqtestmobile") { Screen = (720, 1280) },
        new("pchud"),
        new("pcexit"),
        new("pcreportphoto") { Prepare = stage => stage.TakeReports() },
        new("reporthud") { Options = "-vqtesttouchhud", Prepare = stage => stage.TakeReports() },
        new("reportinput"),
        new("touchlayout") { Options = "-vqtesttouchhud", Screen = (720, 1280) },
        new("legacyfixes") { Withheld = ["LegacyUi/10"] },
        new("legacyfixes -vqphonefullscreen") { Options = "-vqtesttouchhud", Driver = TouchDriver.Play, Withheld = ["LegacyUi/10"] },
        new("walletview"),
        new("textroom") { WithVeteran = true },
        new("windowart"),
        new("windowinput"),
        new("windowpos"),

        // Chat
        new("chat") { QuirksMode = true, Prepare = stage => stage.Content.ForbidWord("!") }, // the sample lets its players shout
        new("honest") { Partner = "forger" },
        new("friends") { QuirksMode = true },
        new("gm") { Options = "-vqgm" },
        new("chatrecipient") { Prepare = stage => stage.ServeContent() },

        // Items
        new("items") { Withheld = ["LegacyUi/DivideBox"] }, // the split is played with the kit's number box
        new("itemresources"),
        new("inventoryui"),
        new("itemuse"),
        new("tickets") { Options = "-vqlanguage en" },
        new("scrolls"),
        new("paid") { QuirksMode = true },
        new("itemtools"),
        new("itemtools -vqtestmobile") { Screen = (720, 1280) },

        // Parties and duels
        new("partyicon"),
        new("partyapplicant"),
        new("partywar"),
        new("duelhost") { QuirksMode = true, Partner = "duelguest" },
        new("partypages"),
        new("partypages -vqlanguage en") { QuirksMode = true },

        // People and shops
        new("npc") { Prepare = stage => stage.Content.FillScripts(268), Withheld = ["LegacyUi/ItemShop"] },
        new("shop"),
        new("store"),
        new("killers"),
        new("killers -vqlanguage en") { QuirksMode = true },
        new("guildlife"),
        new("guildlife -vqlanguage en") { QuirksMode = true },
        new("guildhost") { Partner = "guildguest" },
        new("guildbonds"),
        new("guildbonds -vqlanguage en") { QuirksMode = true },
        new("siege"),
        new("siege -vqlanguage en"),
        new("wars"),
        new("wars -vqlanguage en") { QuirksMode = true },
        new("npcdialogs"),
        new("trade") { QuirksMode = true },
        new("dealhost") { QuirksMode = true, Partner = "dealguest" },
        new("stalls"),
        new("coins"),
        new("titans"),

        // Menus and live events
        new("menus"),
        new("liveevents"),
        new("reportbatch"),

        // Quests, dungeons and the special grounds
        new("stage") { Prepare = stage => stage.Content.CloseDungeons() },
        new("bossroom") { Prepare = stage => stage.Content.CloseDungeons() },
        new("dungeon") { Prepare = stage => stage.Content.CloseDungeons() },
        new("partygate") { Prepare = stage => stage.Content.CloseDungeons() },
        new("cave") { Options = "-vqlanguage en" },
        new("cavehost") { Partner = "caveguest" },
        new("grounds") { Options = "-vqlanguage en" },

        // Skills
        new("skillart"),
        new("retrain"),
        new("retrain -vqlanguage en") { QuirksMode = true },
        new("abilityslots") { Options = "-vqtesttouchhud", Driver = TouchDriver.Play },
        new("lightfoot") { Options = "-vqtesttouchhud", Driver = TouchDriver.Play, Withheld = ["LegacyUi/10"] },
        new("bookdesk") { Options = "-vqtesttouchhud", Driver = TouchDriver.Play, Withheld = ["LegacyUi/10"] },
        new("bookphone") { Options = "-vqtesttouchhud -vqtesthandheld", Driver = TouchDriver.Play, Withheld = ["LegacyUi/10"] },
        new("skills") { Timed = true, Prepare = _ => GameLoop.DrawInterval = 1 }, // drawing every frame would slow the gathering
        new("quick"),
        new("quick -vqtesttouchhud") { QuirksMode = true },

        // Crafts, and the abilities that lead to other features
        new("mixinfo"),
        new("craftchoice"),
        new("craftchoice -vqlanguage en"),
        new("mixwindow"),
        new("mixwindow -vqtesttouchhud") { Screen = (720, 1280) },
        new("craftgrades"),
        new("forgereactions"),
        new("abilityentry"),
        new("abilityroutes"),

        // The automatic hunt
        new("hunt"),
        new("hunt -vqtestmobile") { QuirksMode = true, Screen = (720, 1280) },
        new("botwindow") { Options = "-vqlegacybot" },
        new("botwindow -vqtesthandheld") { Options = "-vqlegacybot" },
        new("pets"),
        new("petstatus"),
        new("petgallery"),
        new("mallpets"),
        new("newmounts"),
        new("qilinmount"),
        new("dragonmount"),
        new("lionmount"),
        new("mountedcombat"),
        new("botbuttons") { Options = "-vqlegacybot" },
        new("huntfield") { Options = "-vqlegacybot" },

        // Before a release
        new("checkinrelease"),
        new("checkinrelease -vqfeedback"),
        new("checkinrelease -vqcommercehud"),
        new("checkinrelease -vqworldicons"),
        new("checkinrelease -vqworldicons -vqquickcolors"),
        new("checkinrelease -vqworldicons -vqreports197"),
        new("checkinrelease -vqreports200") { Driver = FieldRunner.Play },
        new("checkinrelease -vqreports200 -vqdeathmonitor") { Driver = FieldRunner.Play },

        .. LiveTable.Rows,
    ];

    /// <summary>The row of a scenario that fits the start-up options best.</summary>
    public static Run Find(string scenario)
    {
        // The family counts for the live check only. For another scenario it is the empty string,
        // which is also what a row has when it sets none, so a family left in the environment or
        // the options can't hide the rows of an ordinary scenario.
        var family = scenario == LiveCheck.Scenario ? LiveCheck.Family : "";
        // Names are compared exactly, case included, so the caller has to lower them first.
        // Several rows can remain that differ only in their further words: "checkinrelease" leaves
        // eight. They keep the order of the table, which the fallback below relies on.
        var rows = Rows.Where(row => row.Scenario == scenario && row.Family == family).ToArray();
        // Of the rows whose words are all given, the one with the most words wins. With
        // "checkinrelease -vqworldicons -vqquickcolors", the rows with 0, 1 and 2 further words
        // fit, and the last is taken. A row without further words fits whatever is given, so it
        // serves when nothing more special does. On a tie the earlier row holds. When none fits,
        // MaxBy gives null and the search goes on.
        if (rows.Where(row => Given(row.Variant)).MaxBy(row => row.Variant.Length) is { } fitting) return fitting;
        // A partner is staged by the run that has started it, and an unknown name is for the client to refuse.
        var unstaged = new Run(scenario) { Family = family };
        // Three cases pass here. A scenario whose rows all ask for words that weren't given gets
        // its first row. A partner such as "forger" has no row of its own, but Unstaged leaves it
        // out because the row of "honest" names it, so it gets a bare run with the default screen
        // and no driver. The same bare run goes to names that begin with the scratch prefix and to
        // names that ScenarioTable doesn't know.
        if (!Unstaged().Contains(unstaged.Title)) return rows.FirstOrDefault() ?? unstaged;
        // Reached only for a scenario or family that the client knows and no row covers, so a new
        // one can't be played with defaults by oversight. Program.cs catches the exception, shows
        // it in a window and ends with 1.
        throw new InvalidDataException(NoRow([unstaged.Title]));
    }

    /// <summary>Scenarios, and families of the live check, that no row plays.</summary>
    public static string[] Unstaged() =>
    [
        .. ScenarioTable.Names.Where(name =>
            !name.StartsWith(Scratch, StringComparison.Ordinal) && !Rows.Any(row => row.Scenario == name || row.Partner == name)),
        .. LiveCheck.Families.Except(Rows.Select(row => row.Family)).Select(family => $"{LiveCheck.Scenario}:{family}"),
    ];

    /// <summary>
    /// Takes several names so that one message can list them all: "a" and "b" become "stages a, b:
    /// add one." An empty array would still give a sentence, only without names, so check that
    /// something is missing before calling it.
    /// </summary>
    public static string NoRow(string[] scenarios) => $"No row of play/StageTable.cs stages {string.Join(", ", scenarios)}: add one.";

    /// <summary>
    /// Each word is looked up by itself among the raw arguments, ignoring case; order and
    /// neighbours don't count. For "roam -vqseed 4 -vqtesttouchhud", the three words "-vqseed", "4"
    /// and "-vqtesttouchhud" must all be there. For an empty array the answer is true, which is
    /// what lets a row without further words fit every command line.
    /// </summary>
    private static bool Given(string[] words) => words.All(word => StartOptions.Arguments.Contains(word, StringComparer.OrdinalIgnoreCase));
}
