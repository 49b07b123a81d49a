/*
 * Turns the arena state in Hud.Feed into boxes and a coin strip, and clicks and keys into .moba
 * commands. Tick drives it: it takes a waiting popup out of the feed, redraws the strip when its
 * values differ from those shown, then reads the keys. Most questions and the shop use the shared
 * ArenaMenu, while the invitation goes through GameMessages. Accepting that and rejoining both end
 * in Enter, which notes the map to return to.
 */
using VQ.Game.Systems;
using static VQ.Game.Hud.ArenaMenu;

namespace VQ.Game.Hud;

/// <summary>
/// The HUD in the arena: the server's questions, the coins with their shop, and the keys that buy. The match is the server's.
/// </summary>
internal sealed class ArenaPanel(HudUxel hud) : HudPanel(hud)
{
    private const int Order = 9, WaresShown = 3, NameField = 6;

    /// <summary>
    /// The prefix selects shop rows by the start of their first field: "atk" finds "atk1" and
    /// "atk2".
    /// </summary>
    private static readonly (string Name, string Prefix)[] categories =
        [("โจมตี", "atk"), ("เวท", "mag"), ("เกราะ", "def"), ("ต้านเวท", "mdf"), ("คริ", "cri"), ("ฟื้นฟู", "reg"), ("รองเท้า", "spd")];

    private static readonly string[] classes = ["นักรบ", "นักฆ่า", "จอมยุทธ์", "หมอ"];

    private static readonly (Key Key, string Command)[] keys =
    [
        (Key.Alpha1, "buy atk1"), (Key.Alpha2, "buy mag1"), (Key.Alpha3, "buy def1"), (Key.Alpha4, "buy mdf1"), (Key.Alpha5, "buy cri1"),
        (Key.Alpha6, "buy reg1"), (Key.Alpha7, "buy spd1"), (Key.Alpha8, "buy atk2"), (Key.Alpha9, "class"),
        (Key.F1, "class 1"), (Key.F2, "class 2"), (Key.F3, "class 3"), (Key.F4, "class 4"),
    ];

    private RectNode? mobaCoin;
    /// <summary>
    /// What the strip was last drawn from, so that Tick rebuilds it only after a change.
    /// </summary>
    private (int Coins, int Rejoin, bool Shop) shown;

    private ArenaMenu Menu => Hud.ArenaMenu;

    /// <summary>
    /// The pattern "and" binds tighter than "or": 26, 80 to 89 and 120 to 129.
    /// </summary>
    public static bool IsMobaMap(int map) => map is 26 or >= 80 and <= 89 or >= 120 and <= 129;

    /// <summary>In the arena, digits and page keys buy while Ctrl is held. The war for the fort is fought on one of its maps.</summary>
    public static bool KeysBuy =>
        Game is { World: { } hero, FortWar.WarStart: false } && IsMobaMap(hero.MapNum) && (Input.Held(Key.LeftControl) || Input.Held(Key.RightControl));

    /// <summary>
    /// Only clears the strip and resets shown. If there is something to show, the next Tick sees a
    /// difference and draws it.
    /// </summary>
    public override void Build() => ShowCoins(default);

    public override void Hide() => ShowCoins(default);

    public override void Tick()
    {
        if (Game?.World is not { } hero)
        {
            // A popup that comes while there is no hero stays in the feed, since this returns
            // before it is taken.
            Menu.Hide();
            Hide();
            return;
        }
        if (Hud.Feed.MobaPopup is { Length: > 0 } popup)
        {
            // Cleared first, so that a popup is handled once, even if ShowPopup has no case for
            // it.
            Hud.Feed.MobaPopup = "";
            ShowPopup(popup);
        }
        var wanted = (Hud.Feed.MobaCoin, Hud.Feed.MobaRejoinMap, Hud.Feed.MobaShowCoin);
        if (wanted != shown) ShowCoins(wanted);
        if (KeysBuy && GameSystems.I is { OwnQuestion: false }) MobaKeys();
    }

    public void OpenMobaShop()
    {
        // Asked for while the player still picks a category, because the wares are read only in
        // the next box.
        if (Hud.Feed.MobaShop.Count == 0) DotCommands.ActSay(".moba shopui");
        Menu.MobaBox("ร้านค้า (เลือกหมวด)", [.. categories.Select((category, c) => new Choice(category.Name, () => OpenMobaShopTier(c)))]);
    }

    public void OpenMobaShopTier(int category)
    {
        var (name, prefix) = categories[category];
        // In a row, the first field is the code to buy, the second the price, and the seventh, if
        // present, the name. Shorter rows than two fields are skipped. The box stays open after a
        // purchase, so that several can follow.
        Choice[] wares =
        [
            .. Hud.Feed.MobaShop.Where(row => row.Length >= 2 && row[0].StartsWith(prefix, StringComparison.Ordinal)).Take(WaresShown)
                .Select(row => Says($"{row.ElementAtOrDefault(NameField) ?? row[0]} {row[1]}G", ".moba buy " + row[0], keep: true)),
        ];
        if (wares.Length == 0) DotCommands.ActSay(".moba shopui");
        // The loading entry has no action, so a click just closes the box. The player has to open
        // the category again to see rows that have come since.
        Menu.MobaBox("สาย" + name, wares.Length > 0 ? wares : [new("กำลังโหลด... กดใหม่อีกครั้ง")]);
    }

    private void Enter(int map)
    {
        if (Game?.World is not { } hero) return;
        Hud.Feed.MobaReturnMap = hero.MapNum;
        GameSystems.I?.Activities.MobaMove(map);
    }

    private void Rejoin()
    {
        var map = Hud.Feed.MobaRejoinMap;
        if (!IsMobaMap(map)) return;
        // Zero removes the rejoin button at the next Tick, which is why the map is copied
        // beforehand.
        Hud.Feed.MobaRejoinMap = 0;
        Hud.Feed.Version++;
        Enter(map);
    }

    private void ShowPopup(string kind)
    {
        switch (kind)
        {
            // Without a valid arena map no box opens. Buttons count from 1, but the command
            // carries the map's own number.
            case "ch" when Hud.Feed.MobaChannels.Where(IsMobaMap).ToArray() is [_, ..] maps:
                Menu.MobaBox("เลือกสนาม MOBA Extra", [.. maps.Select((map, i) => Says($"MOBA Extra {i + 1}", $".moba opench {map}"))]);
                break;
            case "join" when IsMobaMap(Hud.Feed.MobaPopupMap):
                // Copied, because the feed may name another map by the time the player answers.
                var arena = Hud.Feed.MobaPopupMap;
                GameMessages.Call(this, "สนใจเข้าร่วมศึก MOBA ไหม? (กดใช่=วาปเข้าสนาม)", yes =>
                {
                    if (yes) Enter(arena);
                }, () => Game?.World?.MapNum != arena);
                break;
            case "class":
                Menu.MobaBox("เลือกสายอาชีพ", [.. classes.Select((name, i) => Says(name, $".moba class {i + 1}"))]);
                break;
            case "lobby":
                Menu.MobaBox("เลือกทีม / เริ่มแมตช์",
                    Says("เข้าทีม 1", ".moba team 1", keep: true),
                    Says("เข้าทีม 2", ".moba team 2", keep: true),
                    Says("เริ่มแมตช์!", ".moba start"));
                break;
        }
    }

    private void ShowCoins((int Coins, int Rejoin, bool Shop) state)
    {
        shown = state;
        mobaCoin?.Destroy();
        mobaCoin = null;
        // Coins alone don't bring up the strip; it needs the shop or a match to rejoin.
        if (!state.Shop && state.Rejoin <= 0) return;

        var belowShortcuts = Root.Portrait ? -360 : -296;
        mobaCoin = HudKit.Hang(Ui.Node(Layer, "moba coin"), HudKit.TopRight, -170, belowShortcuts, 300, 30);
        mobaCoin.Add<Canvas>().Order = Order;
        var box = Ui.Box(Ui.Img(mobaCoin, "box", Color.Bytes(90, 80, 45, 225), roundedSprite: true).Rt, 0, 0, 118, 26);
        HudKit.Text(box, $"เหรียญ: {state.Coins}", 16, Color.Bytes(255, 215, 0), TextAlign.MiddleCenter, new Rect(4, 0, 110, 26));
        if (state.Shop) HudKit.Tab(mobaCoin, "ร้านค้า", false, 14, new Rect(122, 0, 80, 26), OpenMobaShop);
        if (state.Rejoin > 0) HudKit.Tab(mobaCoin, "กลับแมตช์", false, 14, new Rect(206, 0, 94, 26), Rejoin);
    }

    private void MobaKeys()
    {
        foreach (var (key, command) in keys)
            if (Input.Down(key)) DotCommands.ActSay(".moba " + command);
        if (Input.Down(Key.Alpha0)) OpenMobaShop();
    }
}
