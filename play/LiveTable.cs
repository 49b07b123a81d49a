/*
 * Declares, as plain data, what a run of each family has to leave in its log. Live makes the basic
 * Run from a family's name and its patterns, and a with expression adds what some rows need
 * besides: orders for the setup, forbidden text, a preparation, a driver or withheld resources.
 * The patterns are regular expressions tied to the exact wording of the log, so whoever rewords a
 * logged message must change its row as well. Where only the presence of something matters, Some
 * stands in for the number: "rows=10" matches, "rows=0" doesn't.
 */
using VQ.Game.AutoTests;
using VQ.UiKit;
using static VQ.Actors.PlayerMotions;

namespace VQ.Play;

/// <summary>
/// The rows of the live check, one for each family. Most families end well whether or not a window opens or an answer
/// comes, so a row says what its log must show: the family's first step, and then the lines that prove it.
/// </summary>
internal static class LiveTable
{
    /// <summary>A number above 0.</summary>
    private const string Some = @"[1-9]\d*";

    /// <summary>
    /// Two rows use this list: the one with the empty family spreads it in front of its further
    /// patterns, and "guild" passes the array itself as its whole expectation. It has to stay above
    /// Rows, because static fields are initialized in the order they are written; below it,
    /// guildWindow would still be null when Rows is built, and the spread would throw. A pattern
    /// added here binds both rows, so it must be something that the guild family logs when it is
    /// played by itself.
    /// </summary>
    private static readonly string[] guildWindow =
    [
        ": guild: main bar icon", $"guild window open=True members={Some} rows={Some}", "shot guild_functions",
        "after second toggle=False",
    ];

    /// <summary>
    /// Patterns are as strict as their proof requires. "regist=0*[1-9A-F]" skips leading zeros, so
    /// 00A1 matches and 0000 doesn't; "([3-9]|\d\d) of" refuses 2 and takes 3 or 12; a closing $
    /// keeps "weather=2" from matching 20. In "fx", \1 demands that the last effect be the one just
    /// named, and Repeat asks for that pattern 14 times. Literal brackets and bars need a
    /// backslash, hence the verbatim strings, and in interpolated strings a brace meant for the
    /// expression would have to be doubled.
    /// </summary>
    public static readonly Run[] Rows =
    [
        Live("") with
        {
            ExpectedLog =
            [
                .. guildWindow, "406 kind select open=True",
                "sell stall title=.* chat343=True", "413 with stall open: search open=False confirm box=True", "sell closed chat344=True",
                "buy stall title=.* chat343=True", "buy registration open=True", "buy closed chat344=True",
                "413 search open=True", $"search all: found={Some}",
                $"training group 1: {Some}", $"training group 2: {Some}", $"training group 3: {Some}", $"training group 4: {Some}",
                "chat 68 created line=True", "chat 66 disbanded line=True",
            ],
            ForbiddenLog = ["missing"],
        },

        // Guilds and wars
        Live("guild", guildWindow) with { ForbiddenLog = ["missing", ": stall: "] },
        Live("union", ": union: state", $@"union idx={Some} name=RiverPact .* guilds=\w.* master=True", "relation open=True",
            $"info open=True mode=Union rows={Some}") with { ForbiddenLog = ["missing"] },
        Live("fieldwar", ": fieldwar: state", $@"fieldwar enemies={Some} \[IronPeak", $"info mode=Suggest rows={Some}")
            with { ForbiddenLog = ["missing"] },
        Live("gtour", ": gtour: state", @"regist open=True count=\d+ pending=False", $"standing open=True guilds={Some} .* pending=False",
            $"battle list open=True battles={Some} .* pending=False", "minimap back=True")
            with { SetupOrders = ["guildregistry 12", "gtourguilds", "gtour start"] },
        Live("siege", ": siege: state", $"taxGuild={Some}", $"info open=True defence={Some} attack={Some} pending=False",
            "starttime open=True regist=0*[1-9A-F].* siege=0*[1-9A-F].* pending=False", $"protect open=True guilds={Some} pending=False",
            $@"profit open=True tax=\d+ money={Some} pending=False", "shot siege_profit") with { SetupOrders = ["siege open"] },
        Live("fort", ": fort: state", $"siege ware open=True items={Some}", $"fort ware open=True items={Some}")
            with { SetupOrders = ["gamemaster 1"] }, // other players see them only after talking to a keeper
        Live("survival", ": survival: state", $"ready: counter open=True seconds={Some}", "counts down=True", "fight: title=True",
            "minimap back=True"),
        Live("pk", ": pk: state", "loot windows=1", $"wantnpc open=True mode=Npc rows={Some}"),

        // Friends, quests and events
        Live("friend", ": friend: F ->", "friend window open=True friends=11 ", "shot friend_page2", "add window open=True",
            "after cancel=False", "after second F=False", "after third F=True"),
        Live("note", ": note: N ->", $"note window open=True rows={Some}", $"present tab mode=1 rows={Some}", "mini note open=True",
            "after cancel=False", "hook set=True", "after second N=False"),
        Live("marry", ": marry: state", "marry window open=True", "second link open=False", "chat1849=True", "chat1826=True"),
        Live("shitu", ": shitu: state", "shitu window open=True", "chat2086=True window open=True", "second link open=False"),
        Live("suryun", ": suryun: MPRegist", $"training skill pos={Some} linked={Some} open=True"),
        Live("suryun2", ": suryun2: the training ground", $"mission skill={Some}", "mission=True notice=False",
            "after 5 s mission=False notice=True", @"fight .* time=\d\d:\d\d percent=40", "after reset guage=False"),
        Live("quest", ": quest: QuestTotal sheet 0", $"sheet 0 open=True rows={Some}", $"sheet 1 open=True rows={Some}",
            $"sheet 2 open=True rows={Some} .* listed=True", $"sheet 3 open=True rows={Some}"),
        Live("activity", ": activity: check-in pop-up", @"checkin=\d.* popupOpen=True", $"feed: .* treasure={Some}")
            with { SetupOrders = ["checkin 9"] },
        Live("moba", ": moba: status", @"moba lines: \[MOBA\]", @": MOBA Extra 1 \| MOBA Extra 2 \| MOBA Extra 3", $"shopItems={Some}"),
        Live("bobusang", ": bobusang: ticket", @"ticketPos=\d+ merchantInSight=1 ")
            with { SetupOrders = ["merchant 600", "warp 17500 35400"] },
        Live("jackpot", ": jackpot: MP_", "jackpot total=100000 strip=True", "drawn after count-up=100000$"),
        Live("autonote", ": autonote: LIST_ALL", $"autonote rows={Some}", "answer open=True", "dialog open=True"),
        Live("misc", ": misc: weather", "misc weather=2 kyunggong=0 jackpot=90000$") with { SetupOrders = ["weather 2", "jackpot 1"] },
        Live("misc2", ": misc2: the game-in values", $"notifyOn=True title='Lanterns' vipTotal=300 .* heroTop={Some}", "notify open=True",
            "fuben open=True") with { SetupOrders = ["topup 300", "eventnotice Lanterns Double experience at the market until midnight."] },
        Live("misc3", ": misc3: what the live server", $"server time64={Some}", "guild war window=True button=True",
            "after the button: window=False", "fade showing=True"),
        Live("misc4", ": misc4: login event", $"login event arrived={Some} .* open=True", $"guild members={Some} sos open=True",
            "selection=True", "delete box=True") with { SetupOrders = ["playtime 1500"] },

        // The world and what is drawn in it
        Live("wings", "wings: a winged player", $"winged player in sight=.+ item {Some}", "shot wings_player",
            $"hero wings shown=True item=62250 animated dresses={Some} dresses={Some}", "shot wings_front", "shot wings_03",
            "real look: shown=False item=0"),
        Live("weather", "map=19 ", "weather: state", "weather=2$", "weather 1 model=snow$", "weather 2 model=login_flower01$",
            "weather back=2 model=login_flower01$") with { SetupOrders = ["settle 19", "weather 2"] },
        Live("anim", "anim: ungijosik", $"rest motion={UngijosikIng}$", $"rest hit motion={UngijosikDamage}$", $"rest end motion={PeaceStand}$",
            $"stall motion={StreetStallIng}$", $"stall end motion={PeaceStand}$", $"stalls nearby={Some}"),
        Live("fx",
        [
            "fx: numbered", .. Enumerable.Repeat(@"effect (\d+) played=1 last=\1 ", 14), "mussang 4: ", "pk 3: ", "set 8: ",
            "shot duel_draw", "marker model=True", "dock=False", "dock=True$", "shot fx_wings_player_off", @"effects played=\d+ missing=0 ",
        ]),
        Live("assets", "assets: castle gates", "gate 1000 .* life 50000/.* loaded=True failed= blocked=True",
            "gate 1001 .* loaded=True failed= blocked=True", "hit applied=True life=37655$", "dead=True life=0", "gates=1 has1000=False",
            "all gates gone=True", @"PetSpeechList 4=\S.* 919=\S", @"pet speech on .*master \d+\) last=\S", "picker open=True",
            $"chat faces shown={Some} input faces={Some}", $"title faces={Some} tip faces={Some}",
            $"buy title faces={Some} tip faces={Some}", "monster_stun_e.beff played=2 missing=0"),
        Live("nametag", "nametag: the lines", $"nametag hero .* shitu={Some}/'.+' guild={Some} mark={Some} union={Some}",
            $"nametag (?!hero).* nick='[^']+' custom='[^']+' marry='[^']+' .* guild={Some}", "shot nametag_world"),
        Live("names", "names: as the options", "names default: 2 of", $"names monster hover {Some}: 3 of", $"names npc hover {Some}: 3 of",
            $"names job npc hover {Some}: 3 of", @"names shift: ([3-9]|\d\d) of", "shot names_flg1_outline") with
        {
            Prepare = _ => NameOptions.Others = false, // or Shift would have no name to add
            SetupOrders = ["gather 3 250"],
        },
        Live("misc5", "misc5: exit", "before weapon hidden=False", "exit weapon hidden=True", "war mode weapon hidden=False",
            @"quick \d tip: .+ \| ", @"titan item pos=\d+ tip: .+ \| ", "event phase=2 guage=True",
            "after clear guage=False minimap hidden=False"),
        Live("fix1", "fix1: the enemy rule", $"players in view={Some}", "cannotMove=True cannotAct=True move=False",
            "after: cannotMove=False", "SafeLocked=True", "confirm box=False", "invites=1 ", "exchange question shown=True",
            $"at 12={Some} listOpen=True", "selected=True life=180000/", "gates=0 "),

        // Items and titans
        Live("titan", "titan: state", $"titans={Some} registered={Some} .* titanList=True", "recall window open=True", "gauge open=True",
            "titan inventory open=True", "repair open=True repair mode=True", "register open=True", "mix open=True", "upgrade open=True",
            "parts make open=True", "break open=True", "dissolution open=True tables=True/True/True/True"),
        Live("titanride", "titanride: riders", $"hero in titan=True .* titan renders={Some}", $"zurivuv renders={Some} parts={Some}",
            "hero in titan=False", "ungijosik weapon hidden=True", "stood up weapon hidden=False", "stall weapon hidden=True",
            "stall end weapon hidden=False"),
        Live("item", "item: state", $"bag={Some}", "divide open=True", "seal open=True", "shot item_unlock_layout"),
        Live("item2", "item2: state", "item2 luckyIcon=True", "lucker open=True", @"dk open=True equip=\d", "xq open=True",
            "shop open=True", "unique open=True", "chase open=True", "see open=True", "item2 done"),
        Live("itemlink", @"bag item pos=\d+ wear=\d", ": itemlink: the item menu", "menu open=True", "menu open=True",
            $@" link=({Some}) db=\1$",
            $"select ack=True window=True item={Some}"),

        // The HUD and its menus
        Live("rbtn", "rbtn: the player menu on ", "rbtn menu open=True", "rbtn info open=True",
            $"rbtn equip answered=True items={Some} open=True", $"rbtn mall answered=True items={Some} open=True"),
        Live("iconbar", "iconbar: the bar beside", $"sheet=True heroTop={Some} munpTop={Some}", "attack mode=False", "dock=False",
            "attack mode=True dock=True", "hero rank open=True", "guild rank open=True", "vip open=True", "mtx open=True",
            "tour popup=True", "bracket open=True"),
        Live("keys", "keys: Escape with nothing open", "exit box open=True", "2nd Escape=False", "reborn open=True", "options open=True",
            "big map open=True", "minimap shown=False", "mall open=True", "follow view=True", "keyboard mode=True fade='.+'",
            "keyboard mode=False") with
        {
            Driver = HudSetUp.CloseAutomaticWindow,
            Withheld = ["LegacyUi/21"], // O then opens the HUD's own settings, whose state is logged; "options" shows the other
        },
        Live("options", "options: O -> ", "option window open=True"),
        Live("uiedit", "uiedit: default layout", "screen 1600x900", "screen 1280x720") with { ForbiddenLog = ["missing"] },
        Live("bugs1", "bugs1: the icon bar", "on100=100 on50=50"),
        Live("fix2", "fix2: HeroStats", $"tooltip {Some} lines={Some}", $"tooltip {Some} lines={Some}", $"tooltip 55387 lines={Some}",
            $"icon 140 tip lines={Some}", $"icon 48 tip lines={Some}", $"item buff tip lines={Some}", "menu=True", "shown=True")
            with { Driver = HudSetUp.ListJunk },
        Live("sweep", "sweep: Skillpointop", @"\] open=True", "locked=True menu=True"),
        Live("gm", "console on, local", "cheat=True", @"last line: \[GM\] .* \(\d+, \d+\)", @"\[ CUR\]  1 Channel BOBUSANG", @"\[NEXT\]",
            $"YueLing, {Some}, 1, ", "note=True answer=True", $"monster={Some}")
                with { SetupOrders = ["gamemaster 1", "merchant 600", "party"] },
    ];

    /// <summary>
    /// Fixes the scenario, so that rows differ by family and expectations alone until a with
    /// expression makes a changed copy. Since shows is a params array, patterns can be listed one
    /// by one or passed as a ready array, which then becomes ExpectedLog without being copied. A
    /// call without patterns gives an empty ExpectedLog, not null; the row with the empty family
    /// starts that way and sets its list in the with expression.
    /// </summary>
    private static Run Live(string family, params string[] shows) => new(LiveCheck.Scenario) { Family = family, ExpectedLog = shows };
}
