/*
 * Builds one list of GameWindow rows, each with a way to open a window, to test whether it is open
 * and to close it, so that a run can treat all of them alike. List joins the HUD's windows, the
 * system and activity pages, the hero's windows and dialogs, the game master's tool and the legacy
 * dialogs. Many rows share one test and one close action, so a run should close each window before
 * it opens the next. The rows act on the live HUD and systems, which must exist before List is
 * called.
 */
using VQ.Game.Capture;
using VQ.Game.Hud;
using VQ.Game.Legacy;
using VQ.Game.Systems;
using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>
/// Every window that can open in the world, for runs that go through all of them. Those that normally need a server
/// message or an item are opened without it. The hero must have an item in the bag. The coin pool stays open only near
/// the coin exchanger, and another player's sheet only with a player in sight.
/// </summary>
internal static class AllWindows
{
    /// <summary>
    /// Sample map numbers for the "towns" row, whose choice handler does nothing.
    /// </summary>
    private const int Field = 19, Town = 17;

    private static GameSystems Sys => GameSystems.I!;

    private static HudUxel Hud => HudUxel.Live!;

    private static ItemUiUxel Items => Sys.ItemUi;

    private static SkillUiUxel Book => Sys.SkillUi;

    /// <summary>
    /// Looked up anew at each use, because closing destroys the node. The row destroys it directly,
    /// past the form's own Close, which does nothing while a picture is taken or a report is sent.
    /// </summary>
    private static Node? BugReport => Hud.Layer.Find(BugReportForm.NodeName);

    /// <summary>
    /// Takes the first item whose position belongs to the inventory table, so worn or stored items
    /// don't count. First throws when the bag is empty.
    /// </summary>
    internal static ITEMBASE AnyItem => Sys.Items!.All.First(item => ItemTable.Of(item.Position) == ItemTable.Inventory);

    /// <summary>The names of the windows that are on the screen now, without the screens before the world.</summary>
    public static IEnumerable<string> Shown =>
        WindowMover.All.Where(mover => mover is { Hud: false, Running: true, Editable: true }).Select(mover => mover.Id);

    /// <summary>
    /// The spreads run every query here, so the rows are fixed at this moment. A row given as a
    /// method, like Hud.OpenMenu, stays bound to the HUD of this moment, while one given as a
    /// lambda reads Hud at each call. Make a new list after the HUD or the systems have been
    /// replaced.
    /// </summary>
    public static List<GameWindow> List() =>
        [.. OfHud(), .. SystemPages(), .. ActivityPages(), .. OfHero(), GmTool(), .. LegacyWindows.List()];

    /// <summary>
    /// The rows pass sample texts, and null or empty handlers where a choice would normally act, so
    /// they show a layout without a deal behind it. The revival row has no close method of its own:
    /// it closes by setting the choices to None.
    /// </summary>
    private static GameWindow[] OfHud() =>
    [
        new("menu", Hud.OpenMenu, () => Hud.Menu.IsMenu, Hud.CloseMenu),
        new("hunt page", Hud.Hunt.Page.Open, () => Hud.Hunt.Page.IsOpen, Hud.Hunt.Page.Close),
        new("coin market", Hud.OpenNftMarket, () => Hud.NftMarketOpen, Hud.CloseNftMarket),
        new("coin pool", Hud.OpenPoolSwap, () => Hud.PoolSwapOpen, Hud.ClosePoolSwap),
        new("arena box", () => Hud.ArenaMenu.MobaBox(Txt.Yes, new ArenaMenu.Choice(Txt.No)), () => HudUxel.MobaMenuTitle != "",
            Hud.ArenaMenu.Hide),
        new("bug report", () => BugReportForm.Open(Hud.Layer), () => BugReport != null, () => BugReport?.Destroy()),
        new("revival", () => Hud.SetRevive(RevivePanel.Choices), () => Hud.ReviveShown, () => Hud.SetRevive(RevivePanel.None)),
        new("pet bag", OpenPetBag, () => Hud.PetInventoryOpen, Hud.CloseSystems),
        new("layout editor", UiLayoutEdit.Begin, () => UiLayoutEdit.Live != null, UiLayoutEdit.End),
        HudDialog("settings", Hud.OpenSettings),
        HudDialog("graphics settings", () => Hud.OpenMediaSettings(sound: false)),
        HudDialog("sound settings", () => Hud.OpenMediaSettings(sound: true)),
        HudDialog("travel map", Hud.ShowLargeMap),
        HudDialog("question", () => Hud.ShowConfirm(Txt.ShopNoAnswer, Txt.Yes, Txt.No, null, null)),
        HudDialog("loot", () => Hud.ShowMonsterLoot(Txt.NpcTitle, kind: 1)),
        HudDialog("towns", () => Hud.TownScroll([Town, Field], _ => { })),
        HudDialog("channels", () => Hud.PortalChannels(new() { Count = 2 }, Txt.NpcTitle, 0, _ => { }, null)),
    ];

    // The page of the map is the travel map.
    private static IEnumerable<GameWindow> SystemPages() =>
        from page in Enum.GetValues<HudUxel.SystemPage>()
        where page != HudUxel.SystemPage.Map
        select new GameWindow($"system page {page}", () => Hud.OpenSystem(page), () => Hud.Systems.IsOpen, Hud.CloseSystems);

    /// <summary>
    /// Pages that aren't enabled when the list is made get no row. The test only says that the
    /// activity panel is open, not which page it shows, so a panel left open would make the next
    /// row look open too.
    /// </summary>
    private static IEnumerable<GameWindow> ActivityPages() =>
        from page in Enum.GetValues<HudUxel.Activity>()
        where Hud.Activities.ActivityEnabled(page)
        select new GameWindow(
            $"activity page {page}", () => Hud.Activities.OpenAt(page), () => Hud.Activities.IsOpen, Hud.Activities.CloseActivities);

    /// <summary>
    /// The bag and the character sheet open through toggles, so their Open is right only while they
    /// are closed. The mall and the storehouse share the test SideOpen, and the two books share
    /// WindowOpen.
    /// </summary>
    private static GameWindow[] OfHero() =>
    [
        new("bag", Items.ToggleInventory, () => Items.InventoryOpen, Items.CloseWindows),
        new("character sheet", Items.ToggleEquipment, () => Items.EquipmentOpen, Items.CloseWindows),
        new("mall", Sys.Shop.OnOpenMall, () => Items.SideOpen, () => CloseDeal(Sys.Shop.OnShopClose)),
        new("storehouse", () => Sys.Store.ShowStore(list: false), () => Items.SideOpen, () => CloseDeal(Sys.Store.OnStoreClose)),
        new("book of skills", () => Book.OpenPage(abilities: false), () => Book.WindowOpen, Book.CloseWindow),
        new("book of abilities", () => Book.OpenPage(abilities: true), () => Book.WindowOpen, Book.CloseWindow),
        new("talk", () => Sys.Talk.ShowCustom(Txt.NpcTitle, [Txt.ShopNoAnswer], [Txt.Yes], [Sys.Talk.Close]), () => Sys.Talk.TalkOpen,
            Sys.Talk.Close),
        new("forge", () => LegacyMixWindow.Open(0), () => LegacyMixWindow.IsOpen, () => CloseDeal(LegacyMixWindow.Close)),
        new("recipes", () => MixInfoWindow.Open(AnyItem.InfoIdx), () => MixInfoWindow.IsOpen, MixInfoWindow.Close),
        ItemDialog("count box", () => Items.AskCount(Txt.ShopTitle, 10, 1, _ => { }, null)),
        ItemDialog("confirm box", () => Items.AskConfirm(Txt.ShopNoAnswer, Txt.Yes, Txt.No, null, null)),
        ItemDialog("shout", () => Items.AskShout(60, _ => true, Txt.ShopTitle, Txt.ShopTitle, Txt.Yes)),
        ItemDialog("choice", () => Items.ChooseItemOption(Txt.ShopTitle, [Txt.Yes, Txt.No], _ => { })),
        ItemDialog("appearance slots", Sys.Bag.Skins.OpenSlots),
        ItemDialog("redistribution", () => Items.DrawRedistribution(new(Book.Model, 10, 10, Tab: 0, Selected: 0, Pending: false)
        {
            ChangeTab = _ => { },
            Select = _ => { },
            ChangeGrade = _ => { },
        })),
        ItemDialog("look editor", () => new LookEditor(Sys, AnyItem, Sys.Game!.World!.Hero!.ChrTotalInfo).Draw()),
        ItemDialog("point allocation", () => new PointAllocationDialog(Sys, AnyItem).Draw()),
    ];

    private static GameWindow GmTool()
    {
        // Shared by the three actions below, and the only sign that the tool is open. Each call of
        // List makes its own variable, so the tool must be closed through the same row that opened
        // it.
        GmWindow? window = null;
        return new("game master's tool", () => window ??= new(Sys, grade: 1), () => window != null, () =>
        {
            // Forgetting the reference as well lets the next Open build a new tool; otherwise the
            // ??= would keep the destroyed one.
            window?.Destroy();
            window = null;
        });
    }

    private static void OpenPetBag()
    {
        // The page comes first, since the bag is laid out within the system pages; the row closes
        // it with CloseSystems for the same reason.
        Hud.OpenSystem(HudUxel.SystemPage.Pets);
        Hud.TestPetInventoryLayout(pages: 3);
    }

    /// <summary>
    /// All HUD dialogs share one flag and one close action, so the flag can't tell which of them is
    /// open.
    /// </summary>
    private static GameWindow HudDialog(string name, Action open) => new(name, open, () => Hud.DialogOpen, Hud.CloseDialog);

    /// <summary>
    /// The item dialogs show themselves through either of two flags, depending on their kind. A new
    /// row fits here only if its dialog raises one of them and goes away with CloseDialogs.
    /// </summary>
    private static GameWindow ItemDialog(string name, Action open) =>
        new(name, open, () => Items.CountOpen || Items.ConfirmOpen, Items.CloseDialogs);

    // The bag has opened beside it.
    private static void CloseDeal(Action close)
    {
        close();
        // Without this the bag would stay open after the deal, and a later toggle of the bag would
        // close it instead of opening it.
        Items.CloseWindows();
    }
}
