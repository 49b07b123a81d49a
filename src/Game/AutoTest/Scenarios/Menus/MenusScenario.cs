using System.Collections;
using VQ.Actors;
using VQ.Game.Flow;
using VQ.Game.Hud;
using VQ.Game.Legacy;
using VQ.Net;
using VQ.World;

namespace VQ.Game.AutoTests;

/// <summary>The right bar and its windows, the context menus, the options and the exit dialog, all by real input.</summary>
[Plays("menus", Limit = 300)]
internal sealed class MenusScenario : ItemScenario
{
    private const uint Other = 31_000;
    private const string OtherName = "Traveller1";
    private const int Right = 1; // mouse button
    private const int FirstBox = 53289, OptionTicket = 55640, PotionAt = 0;

    // Two windows as AllWindows names them, and the one that lies in front once both are open, by the name of its place.
    private static readonly (string Open, string Opens, string InFront)[] openings =
    [
        ("OptionsDialog", "character sheet", "character"),
        ("OptionsDialog", "mall", "mall"),
        ("OptionsDialog", "book of skills", "skills legacy"),
        ("character sheet", "OptionsDialog", "OPTIONDLG"),
        ("HeroRankingDialog", "JournalWindow", "QuestTotal"),
        ("GuildMainWindow", "SellStallWindow", "STREETSTALL"),
        ("mall", "LuckyDrawDialog", "LuckerDlg"),
        ("LuckyDrawDialog", "book of skills", "skills legacy"),
        ("forge", "GuildMainWindow", "Guild"),
        ("recipes", "character sheet", "character"),
        ("character sheet", "revival", "revive"),
        ("revival", "OptionsDialog", "revive"),
        ("revival", "ExitDialog", "EXITDLG"),
        ("ExitDialog", "revival", "EXITDLG"),
        ("coin market", "ExitDialog", "EXITDLG"),
        ("system page PartyCreate", "ExitDialog", "EXITDLG"),
        ("coin market", "revival", "revive"),
    ];

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        yield return WalkByKeys();
        yield return LookAround();
        Mock($"crowd 1 {Game.MapNum}");
        yield return Wait(() => Sync.Find(Other)?.Player is { Loaded: true }, 20, "another player");
        yield return Warp(Sync.HeroPositionCm.X - 300, Sync.HeroPositionCm.Z);
        yield return UseTheBar();
        yield return LookAtAPlayer();
        yield return UseItemMenus();
        yield return ReadTheRanking();
        yield return ClaimVipBox();
        yield return ChangeOptions();
        yield return PressEscape();
        yield return UseKeysBesideWindows();
        yield return OpenWindowsOverEachOther();
        yield return OpenInPairs();
        yield return WriteLetter();

        Step("a new login opens nothing by itself, and keeps the box claimed");
        yield return LogInAgain();
        yield return Pause(0.5f);
        Check(!LegacyCharMenu.EquipOpen && !LegacyCharMenu.AmuletOpen, "a window of the last connection has opened");
        Check(Game.LiveMisc.VipValue[0] == (int)VipBox.Claimed, "the claimed box is offered again");
        yield return Hand.Press(Key.Escape);
        yield return Hand.Click(Need("EXITDLG/EXT_BTN_SELECTCHAR"));
        yield return Wait(() => Flow.State != FlowState.InWorld && !Sys.Visible, 30, "the way back to the characters");
    }

    private IEnumerator LookAround()
    {
        Step("the mouse turns the view the same way with the right button and while it is locked");
        var camera = Sync.Current!.Scene.Cam!;
        var byButton = default(Vector2);
        yield return Hand.Press(Key.Return);
        yield return Hand.Type("hel");
        yield return Turn(locked: false, turned => byButton = turned);
        Check(byButton is { X: < 0, Y: < 0 }, $"the right button turns the view by {byButton}");

        Step("and leaves the keyboard in the chat");
        yield return Hand.Type("p me");
        Check(Sys.ChatUi.InputText == "help me", $"the chat line holds \"{Sys.ChatUi.InputText}\"");
        yield return Hand.Press(Key.Escape);
        yield return Hand.Press(Key.Tab);
        yield return Wait(() => Window.PointerLocked, 2, "the mouse to be locked");
        yield return Turn(locked: true, turned => Check(turned == byButton, $"the locked mouse turns the view by {turned}, not {byButton}"));
        yield return Hand.Press(Key.Tab);
        camera.ResetToDefault();

        IEnumerator Turn(bool locked, Action<Vector2> done)
        {
            var way = new Vector2(30, 20); // to the right and up
            var open = Screen.Middle + new Vector2(0, 0.2f * Screen.Height);
            var before = new Vector2(camera.AngleY, camera.AngleX);
            Input.FeedMouse(open);
            if (!locked) Input.FeedButton(1, true);
            yield return null;
            yield return null;
            Input.FeedMouse(open + way, way);
            yield return null;
            yield return null;
            if (!locked) Input.FeedButton(1, false);
            yield return null;
            var turned = new Vector2(camera.AngleY, camera.AngleX) - before;
            done(new(MathF.Round(MathF.IEEERemainder(turned.X, 360)), MathF.Round(turned.Y)));
        }
    }

    private IEnumerator WalkByKeys()
    {
        Step("with the mouse locked a click goes to the middle of the screen, and a window frees the mouse");
        yield return Hand.Press(Key.Tab);
        yield return Wait(() => Window.PointerLocked, 2, "the mouse to be locked");
        yield return Hand.Click(Need("icon bar/icon 7"));
        yield return Wait(() => Sync.HeroMoving, 2, "a way to the middle");
        yield return Hand.Press(Key.I);
        yield return Wait(() => !Window.PointerLocked, 2, "the mouse for the bag");
        yield return CloseWithEscape(() => ItemUi.InventoryOpen);
        yield return Wait(() => Window.PointerLocked, 2, "the mouse to be locked again");
        yield return Hand.Press(Key.Tab);
        Check(!Window.PointerLocked, "the mouse is still locked");
    }

    private IEnumerator UseTheBar()
    {
        Step("the bar folds, and its wings icon does what F8 does");
        yield return Hand.Click(Need("icon bar/icon 7"));
        Check(!PlayerAvatar.DockDebug, "the wings are still on");
        yield return Hand.Press(Key.F8);
        Check(PlayerAvatar.DockDebug, "F8 has not brought the wings back");
        yield return Hand.Click(Need("icon bar/arrow hit"));
        Check(Find("icon bar/icon 7") == null, "the bar has not folded");
        yield return Hand.Click(Need("icon bar/arrow hit"));

        Step("a double click on a shortcut or icon opens its window, and doesn't close it again");
        yield return Hand.Click(WindowMover.Find($"menu shortcut {Dock.Bag}")!.ScreenRect.Center, times: 2);
        yield return CloseWithEscape(() => ItemUi.InventoryOpen);
        yield return Hand.Click(Need("icon bar/icon 15"), times: 2);
        yield return CloseWithEscape(() => LegacyRight.VipOpen);
    }

    private IEnumerator LookAtAPlayer()
    {
        Step("a right click on a player: gear, figures, amulets, a whisper, following");
        yield return ChooseOnPlayer(1);
        yield return Wait(() => Find("OtherCharacterEquip/item 81") != null, 5, "the other player's weapon");
        yield return Hand.Hover(Need("OtherCharacterEquip/item 81"));
        Check(Find("item tooltip") != null, "the other player's weapon has no tooltip");
        yield return Shot("equipment", after: 0.3f);
        yield return CloseWithEscape(() => LegacyCharMenu.EquipOpen);
        yield return ChooseOnPlayer(2);
        yield return CloseWithEscape(() => LegacyCharMenu.InfoOpen);
        yield return ChooseOnPlayer(12);
        yield return CloseWithEscape(() => LegacyCharMenu.AmuletOpen);
        yield return ChooseOnPlayer(12);
        Check(!LegacyCharMenu.AmuletOpen && Notice == ItemDb.Msg(1950), "a second look at the amulets was not refused");
        yield return ChooseOnPlayer(11);
        Check(Window.Clipboard == OtherName, "the name was not copied");
        yield return ChooseOnPlayer(9);
        yield return Pause(0.1f);
        yield return CloseWithEscape(() => Sys.ChatUi.Typing);
        yield return ChooseOnPlayer(10);
        Check(Sync.FollowPlayer == Other, "the hero doesn't follow the other player");
        Sync.FollowPlayer = 0;
    }

    private IEnumerator UseItemMenus()
    {
        Step("a right click on an item: the auto-delete list, deleting, and the selection's menu");
        yield return Hand.Press(Key.I);
        yield return Hand.Click(Need($"cell {PotionAt}"), button: Right);
        yield return CloseWithEscape(() => LegacyCharMenu.MenuOpen);
        Check(ItemUi.InventoryOpen, "Escape for the menu has closed the bag");
        yield return Hand.Click(Need($"cell {PotionAt}"), button: Right);
        yield return Shot("item_menu", after: 0.2f);
        yield return Choose("รายการลบอัตโนมัติ");
        ItemUi.CloseDialogs();
        yield return Hand.Click(Need($"cell {PotionAt}"), button: Right);
        yield return Choose(ItemDb.Msg(2654));
        yield return Hand.Click(Need($"cell {PotionAt}"), button: Right);
        Check(LegacyCharMenu.Entries.SequenceEqual([ItemDb.Msg(632)]), "away from a shop the selection can only be deleted");
        yield return Choose(ItemDb.Msg(632));
        yield return Answer(Txt.No);
        yield return Hand.Click(Need($"cell {PotionAt}"), button: Right);
        yield return Choose(ItemDb.Msg(2564));
        yield return Answer(Txt.Yes);
        yield return ItemOp(() => Items.At(PotionAt) == null, "the deleted item to go");
        yield return CloseWithEscape(() => ItemUi.InventoryOpen);
    }

    private IEnumerator ReadTheRanking()
    {
        Step("the ranking holds everybody, and a name opens its menu");
        Mock("level 9");
        yield return Wait(() => Game.LiveMisc.HeroTop is [{ Data2: 9 }, { Name1: OtherName }], 10, "a ranking of both, the hero first");
        yield return Hand.Click(Need("icon bar/icon 12"));
        yield return Hand.Click(Need($"RankingDlg/name {CharName}"));
        Check(!LegacyCharMenu.MenuOpen, "the hero's own name has a menu");
        yield return Hand.Click(Need($"RankingDlg/name {OtherName}"));
        Check(LegacyCharMenu.MenuOpen && LegacyCharMenu.Entries.Count == 4, "the name has no menu");
        yield return Shot("ranking", after: 0.2f);
        yield return CloseWithEscape(() => LegacyCharMenu.MenuOpen);
        yield return CloseWithEscape(() => LegacyRight.HeroRankOpen);
    }

    private IEnumerator ClaimVipBox()
    {
        Step("a VIP box is claimed once, and gives all that it lists");
        Mock("topup 400");
        yield return Wait(() => Game.LiveMisc.VipLevel == 1, 5, "the VIP level");
        yield return Hand.Click(Need("icon bar/icon 15"));
        yield return Pause(0.3f);
        yield return Hand.Click(Need("VipWin/vip claim"));
        yield return Wait(() => ItemCount(FirstBox) == 1 && NodePath.LabelSaying(Find("VipWin"), "รับแล้ว") != null, 5,
            "the box in the bag, and the button to say so");
        yield return Shot("vip", after: 0.2f);
        yield return CloseWithEscape(() => LegacyRight.VipOpen);
        var tickets = ItemCount(OptionTicket);
        Bag.Activate(ItemPos(FirstBox, 0, 80), use: true);
        yield return ItemOp(() => ItemCount(FirstBox) == 0 && ItemCount(OptionTicket) == tickets + 100, "what is in the box");
    }

    private IEnumerator ChangeOptions()
    {
        Step("the music is dragged down: Cancel changes nothing, OK stores it");
        var before = Volumes.Volume(Volumes.Music);
        yield return SilenceMusic("OTI_BTN_CANCEL");
        Check(!LegacyOption.Open && Volumes.Volume(Volumes.Music) == before, "Cancel has changed the volume");
        yield return SilenceMusic("OTI_BTN_OK");
        Check(LegacyOption.Open && GameOptions.Load().BgmVolume == 0, "OK has not stored the volume");

        Step("the player's own field of view begins with the map's, and what the game settings store stays");
        yield return Hand.Click(Need("OPTIONDLG/OTI_SHEETBTN3"));
        var seen = WorldScene.I!.Cam!.FovDegrees;
        yield return Hand.Click(Need("OTI_SHEET3/OTI_CB_GAMMA"));
        Hud.OpenSettings();
        yield return ClickCaption("HUD/hud/options", "กราฟิก");
        yield return ClickCaption("HUD/hud/options", "ซ่อนผู้เล่นอื่น (เหลือแต่ชื่อ)     ปิด");
        Hud.CloseDialog();
        yield return Shot("options", after: 0.2f);
        yield return Hand.Click(Need("OPTIONDLG/OTI_BTN_OK"));
        Check(GameOptions.Load() is { Gamma: true, HidePlayers: true }, "one of the two windows has undone the other");
        Check(MathF.Abs(WorldScene.I.Cam.FovDegrees - seen) < 1, $"from {seen} to {WorldScene.I.Cam.FovDegrees} degrees");
        yield return CloseWithEscape(() => LegacyOption.Open);
    }

    private IEnumerator PressEscape()
    {
        Step("rebirth, the exit dialog, a refused exit and a refused payment");
        yield return Hand.Press(Key.B);
        yield return Wait(() => Find("JACKREBORNINFO/icon 53125") != null, 5, "the rules of rebirth");
        yield return Shot("rebirth", after: 0.4f);
        yield return CloseWithEscape(() => LegacyMacroWindows.RebornOpen);

        var hero = Game.World!.Hero!.ChrTotalInfo;
        hero.bPKMode = true;
        yield return Hand.Press(Key.Escape);
        yield return Hand.Click(Need("EXITDLG/EXT_BTN_SELECTCHAR"));
        Check(!Flow.ExitRequested && Notice == ItemDb.Msg(552), "leaving in PK mode was not refused");
        hero.bPKMode = false;

        yield return Hand.Press(Key.Escape);
        yield return Hand.Click(Need("EXITDLG/EXT_BTN_TOPUP"), times: 2);
        Check(Notice == ItemDb.Msg(552), "the second click has chosen how to pay");
        yield return Hand.WhenHeard(Hand.ScreenOf(Need("VQ top-up")));
        yield return ClickCaption("VQ top-up", "โอนผ่านธนาคาร");
        Check(LegacyMacroWindows.ExitOpen && WebLinks.LastUrl == "", "a page has opened though no address is set");
        yield return Hand.Press(Key.Escape);
        Check(!LegacyMacroWindows.ExitOpen, "Escape has not closed the payment");

        Step("the choice of payment lies in front of the coin market, and Escape closes it first");
        Hud.OpenNftMarket();
        yield return Hand.Click(WindowMover.Find($"menu shortcut {Dock.TopUp}")!.ScreenRect.Center);
        yield return null;
        yield return CheckReached("VQ top-up", "the coin market hides the choice of payment");
        yield return Hand.Press(Key.Escape);
        Check(!LegacyMacroWindows.ExitOpen && Hud.NftMarketOpen, "Escape must close the choice of payment, and leave the coin market");
        Hud.CloseNftMarket();

        Step("a double click leads back to the exit dialog only, and Escape closes that in front of a party's form");
        Hud.OpenSystem(HudUxel.SystemPage.PartyCreate);
        LegacyMacroWindows.ChoosePayment();
        yield return null;
        var back = Hand.ScreenOf(NodePath.LabelSaying(Need("VQ top-up"), Txt.Back)!.Node);
        yield return Hand.Click(back + new Vector2(0, 9), times: 2); // the button that quits will lie there
        Check(Find("EXITDLG") != null && !ItemUi.ConfirmOpen, "the second click has asked to quit");
        yield return Hand.Press(Key.Escape);
        Check(!LegacyMacroWindows.ExitOpen && Hud.MenuOpen, "Escape must close the exit dialog, and leave the form");
        Hud.CloseSystems();

        Step("a hero who dies leaves a question in front of the exit dialog");
        LegacyMacroWindows.ToggleExit();
        Hud.ShowConfirm("?", Txt.Yes, Txt.No, null, null);
        Hud.SetRevive(RevivePanel.Choices);
        yield return Pause(0.5f);
        yield return CheckReached("HUD/hud/dialog/panel", "the exit dialog hides the question");
        Hud.SetRevive(RevivePanel.None);
        Hud.CloseDialog();
        LegacyMacroWindows.TestCloseAll();
    }

    private IEnumerator UseKeysBesideWindows()
    {
        Step("Alt + Enter switches the screen once, and Escape ends the layout editor that lies over an open window");
        var full = Window.FullScreen;
        yield return Hand.Press(Key.LeftAlt, Key.Return);
        Check(Window.FullScreen != full, "the screen has not switched");
        yield return Hand.Press(Key.LeftAlt, Key.Return);
        Check(Window.FullScreen == full && !Sys.ChatUi.InputOpen, "the screen has not switched back, or the chat has opened");

        yield return Hand.Press(Key.H);
        UiLayoutEdit.Begin();
        yield return Hand.Press(Key.Escape);
        Check(UiLayoutEdit.Live == null && Hud.HuntWindowOpen, "Escape must end the editor, and nothing else");
        yield return Hand.Press(Key.H);
        Check(!Hud.HuntWindowOpen, "the hunt's settings stay open");

        Step("Escape answers the player's own question first, and then folds up a half-written chat line");
        yield return Hand.Press(Key.Return);
        yield return Hand.Type("half");
        yield return Hand.Click(new Vector2(Screen.Width * 0.5f, Screen.Height * 0.4f)); // the ground takes the keyboard from it
        Sys.AskYesNo("?", null);
        yield return CloseWithEscape(() => ItemUi.ConfirmOpen);
        yield return CloseWithEscape(() => Sys.ChatUi.InputOpen);
    }

    private IEnumerator OpenWindowsOverEachOther()
    {
        Step("what is opened lies in front, and Escape closes it first");
        yield return Hand.Press(Key.C);
        yield return Hand.Press(Key.F);
        yield return Wait(() => LegacyFriend.MainOpen, 5, "the friends");
        yield return CheckInFront("Friend");
        yield return Hand.Click(Need("Friend/FRI_ADDFRIENDBTN"), times: 2);
        yield return Pause(0.3f);
        Check(LegacyFriend.AddOpen, "a double click has closed the window again that it had opened");
        Check(UiEvents.Typing != null, "the second click has taken the keyboard from the name");
        LegacyKit.CloseAllAutoClose();
        yield return CloseWithEscape(() => ItemUi.EquipmentOpen);

        LegacyNote.OpenWrite("");
        yield return Hand.Click(Need("icon bar/icon 101"));
        yield return CheckInFront("GDTENTRY");
        yield return Hand.Click(Need("icon bar/icon 102"));
        yield return CheckInFront("LuckerDlg");
        yield return CloseWithEscape(() => LegacyNote.MiniOpen);

        yield return Hand.Press(Key.Q);
        yield return Hand.Press(Key.S);
        yield return CheckInFront("skills legacy");
        Sys.NftMenu.Open();
        yield return CloseWithEscape(() => ItemUi.ConfirmOpen);
        yield return CloseWithEscape(() => Sys.SkillUi.WindowOpen);
        yield return CloseWithEscape(() => LegacyQuestTotal.IsOpen);

        Step("a click between two cells of the quick bar is no click on the ground");
        var bar = WindowMover.Find("quick bar")!.ScreenRect;
        for (var x = 1; x < 100; x++)
            Check(Hand.TopAt(new(bar.X + bar.Width * x / 100, bar.Center.Y)) != null, $"the quick bar has a hole at {x} %");
    }

    private IEnumerator OpenInPairs()
    {
        Step("the same in pairs; only the choice where to revive stays above what is opened later, except for the exit dialog");
        var windows = AllWindows.List();
        foreach (var (open, opens, inFront) in openings)
        {
            GameWindow[] pair = [Named(open), Named(opens)];
            foreach (var window in pair)
            {
                window.Open();
                yield return Pause(0.2f); // what opens by itself ignores clicks for a moment
            }
            yield return CheckInFront(inFront);
            foreach (var window in pair) window.Close();
            yield return null;
        }

        Step("an offer of the server and a context menu leave the windows in their order");
        foreach (var (covered, brief) in new[] { ("HeroRankingDialog", "TourPopups"), ("OtherEquipDialog", "ContextMenu") })
        {
            GameWindow[] three = [Named(covered), Named("character sheet"), Named(brief)];
            foreach (var window in three)
            {
                window.Open();
                yield return Pause(0.2f);
            }
            three[^1].Close();
            yield return CheckInFront("character");
            foreach (var window in three) window.Close();
        }

        GameWindow Named(string name) => windows.First(window => window.Name.StartsWith(name, StringComparison.Ordinal));
    }

    private IEnumerator WriteLetter()
    {
        Step("Enter in a letter leaves the keyboard in it");
        LegacyNote.OpenWrite("");
        yield return Pause(0.5f);
        foreach (var part in new[] { OtherName, "one ", "two" })
        {
            yield return Hand.Type(part);
            yield return Hand.Press(Key.Return);
            yield return Hand.Press(Key.Return);
        }
        var fields = new List<TextField>();
        Need("MiniNote").All(fields);
        Check(fields is [{ Text: OtherName }, { Text: "one two", HasFocus: true }], "Enter has taken the keyboard from the letter");
        Check(!Sys.ChatUi.InputOpen, "Enter in the letter has opened the chat");
        LegacyNote.TestCloseAll();

        Step("a page of letters that comes after the list was closed doesn't open it again");
        LegacyNote.Toggle();
        yield return Wait(() => LegacyNote.MainOpen, 5, "the letters");
        var page = Game.Note.Rows;
        LegacyNote.TestTab(NoteSession.PresentMode);
        LegacyNote.TestCloseAll();
        yield return Wait(() => Game.Note.Rows != page, 5, "the page");
        yield return null;
        Check(!LegacyNote.MainOpen, "the list is open again");
    }

    private static IEnumerator CheckInFront(string id)
    {
        yield return Pause(0.3f);
        var window = WindowMover.Find(id)!;
        yield return Hand.WhenHeard(window.ScreenRect.Center);
        var top = Hand.TopAt(window.ScreenRect.Center);
        Check(UiEvents.IsAbove(window.Panel, top), $"{id} lies behind {top?.Path}");
    }

    private IEnumerator Choose(string entry) => ClickCaption("RCMDlg", entry);

    /// <param name="entry">Counted from 1.</param>
    private IEnumerator ChooseOnPlayer(int entry)
    {
        var chest = Sync.Find(Other)!.Actor!.Root.WorldPosition + Vector3.UnitY;
        yield return Hand.Click(Hand.ScreenOf(chest), button: Right);
        yield return Wait(() => Find("RCMDlg") != null, 2, "the player's menu");
        Sync.OnClearTarget(); // an attack or the hunt may change the selection: the menu must still act on this player
        yield return Hand.Click(Need($"RCMDlg/RCM_BTN_MENU{entry:00}"));
    }

    private IEnumerator CloseWithEscape(Func<bool> open)
    {
        Check(open(), "the window has not opened");
        yield return Hand.Press(Key.Escape);
        Check(!open(), $"Escape has left the window open, with {WindowMover.Front?.Panel.Path ?? "none"} in front");
        Check(!LegacyMacroWindows.ExitOpen, "Escape has also opened the exit dialog");
    }

    private IEnumerator SilenceMusic(string thenPress)
    {
        yield return Hand.Press(Key.O);
        yield return Hand.Click(Need("OPTIONDLG/OTI_SHEETBTN4"));
        var knob = Hand.ScreenOf(Need("OTI_GB_BGMSOUND/knob"));
        yield return Hand.Drag(knob, knob - new Vector2(300, 0));
        yield return Hand.Click(Need($"OPTIONDLG/{thenPress}"));
    }
}
