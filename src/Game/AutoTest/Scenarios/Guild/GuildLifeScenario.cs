/*
 * Takes a guild through its whole life by way of the clerk, the keeper and the guild window, from
 * a refused founding to its end. Every step builds on the last: the levels bought in Grow unlock
 * the warehouse, the guest from Invite gets a rank and wears the mark, and the notice written in
 * Govern is looked for in the chat later. Steps wait on the guild session or on a numbered
 * message, and they also wait for deals to end, since the next talk needs the hero free.
 */
using System.Collections;
using VQ.Game.Legacy;
using VQ.Game.Systems;
using VQ.Net;
using static VQ.Game.AutoTests.GuildHall;

namespace VQ.Game.AutoTests;

/// <summary>A guild is founded at the clerk, grows, gets a mark and uses its warehouse; at last it is disbanded.</summary>
[Plays("guildlife", Limit = 300)]
internal sealed class GuildLifeScenario : PeopleScenario
{
    private const string GuildName = "JadeHall", Motto = "Meet at the north gate at dusk";
    /// <summary>
    /// Keeper is the number of the link that opens the warehouse in the talk, not an NPC. Potion is
    /// an item id and Field a map number.
    /// </summary>
    private const int Potion = 8000, Keeper = 2, Field = 19;

    private GuildHall Hall => field ??= With<GuildHall>();

    protected override IEnumerator Play()
    {
        yield return EnterForNpc();
        yield return Found();
        yield return Grow();
        yield return Invite();
        yield return Govern();
        yield return RegisterMark();
        yield return UseWarehouse();
        yield return BuyPlusTime();
        yield return Disband();
    }

    private IEnumerator Found()
    {
        Step("refused at level 14, founded at 15");
        yield return Hand.Press(Key.G);
        yield return WaitForMessage(GuildText.NoGuild);
        Mock("leadership 5");
        // One level short of what the founding needs. The new login comes before the clerk is
        // asked, and message 41 is the refusal.
        Mock("level 14");
        // Grow reckons from this sum, so nothing in between may cost money.
        yield return SetMoney(2_000_000);
        yield return LogInAgain();
        yield return AskClerk(0);
        yield return WaitForMessage(41);
        yield return Shot("clerk", after: 0.3f);
        yield return ReachLevel(15);
        yield return AskClerk(0);
        yield return Write("GuildCreate", GuildName);
        yield return Write("GuildCreate", "Tea at dawn, swords at noon, and nobody is left behind.", field: 1);
        yield return Shot("create");
        yield return Click("GuildCreate/GD_CCREATEOKBTN");
        // The guild alone is not enough. The deal with the clerk must be over too, as Grow begins
        // with another talk.
        yield return Until(() => Guild is { Name: GuildName, HeroRank: GuildSession.Master } && !Sync.InDeal, "the guild");
    }

    private IEnumerator Grow()
    {
        Step("two levels are bought, without which there is no warehouse");
        yield return TalkToKeeper();
        // Tried at guild level 1 to see the refusal; UseWarehouse takes the same link after the
        // guild has reached level 3.
        ClickLink(NpcLinkType.Open, Keeper);
        yield return WaitForMessage(GuildText.LevelTooLow);
        Talk.OnNpcClose();
        yield return AskClerk(2, GuildPage);
        for (var level = 2; level <= 3; level++)
        {
            // Each purchase is awaited before the next click, so the button is never pressed twice
            // for the same level.
            yield return Click("GuildLevelUp/GD_LUOKBTN");
            yield return Until(() => Guild.Level == level, $"level {level}");
        }
        // The price is looked up by the level one starts from: 1 for the step to level 2, and 2
        // for the step to level 3. The sum must match exactly, so the founding itself has cost
        // nothing.
        Check(Money == 2_000_000 - Guild.Charter.LevelUpMoneyFor(1) - Guild.Charter.LevelUpMoneyFor(2), $"the levels left {Money}");
        yield return Shot("level", after: 0.2f);
        yield return Click("GuildLevelUp/CMI_CLOSEBTN");
    }

    private IEnumerator Invite()
    {
        Step("a player is invited; the headers sort");
        Mock("guildguest");
        // Selecting the guest also makes them the target of the invitation that follows.
        yield return Until(() => Sync.SelectById(Guest), "the guest");
        yield return Hall.OpenFunctions();
        yield return Click("Guild/GD_INVITEMEMBER");
        yield return Shot("functions");
        yield return Click("JoinOption/JO_MEMBERBTN");
        yield return Until(() => Game.World!.CharacterOf(Guest)!.GuildName == GuildName && Guild.MemberCount == 2, "the new member");
        Mock("guildmembers 40");
        // Forty are asked for but the list stops at 30 rows, which is the guild's limit at this
        // level.
        yield return Until(() => LegacyGuild.MemberRows == 30, "a full guild");
        yield return Click("Guild/GD_RANK");
        // The first click sorts one way and the second turns it round. The guest must then be in
        // row 0, and clicking that row shows who it is.
        yield return Click("Guild/GD_RANK");
        yield return Click("GD_MEMBERLIST/row 0");
        Check(Guild.SelectedMember == Guest, "the lowest level is not on top after the second sort");
    }

    private IEnumerator Govern()
    {
        Step("rank, nickname and notice");
        yield return Click("Guild/GD_GIVEMEMBERRANK");
        yield return Click("GuildRank/GDR_DRANKCOMBOBOX");
        yield return Shot("rank");
        yield return Click("GuildRank/combo option 0");
        yield return Click("GuildRank/GDR_DOKBTN");
        yield return Until(() => Guild.Find(Guest)!.Rank == GuildSession.ViceMaster, "the new rank");
        yield return Click("Guild/GD_GIVEMEMBERNICK");
        yield return Write("GuildNickName", "Wine Sword");
        yield return Shot("nickname");
        yield return Click("GuildNickName/GD_NREGISTOKBTN");
        // The name was typed as "Wine Sword". The blank must be gone by the time the guest wears
        // it in the world.
        yield return Until(() => Game.World!.CharacterOf(Guest)!.NickName == "WineSword", "the nickname, without its blank");
        yield return Click("Guild/GD_NOTICE");
        yield return Write("GuildNotice", Motto);
        yield return Shot("notice");
        yield return Click("GuildNotice/GNotice_SENDOKBTN");
        yield return Until(() => Guild.Notice == Motto, "the notice");
        yield return Click("Guild/GD_MEMBERINFOPUSHUPBTN");
        yield return Shot("members");
        yield return Hand.Press(Key.G);
    }

    private IEnumerator RegisterMark()
    {
        Step("a mark of the wrong size is refused, the right one is worn by every member");
        // A guild's mark must be 12 in size, so 13 brings message 709 and 12 brings 705.
        SaveBitmap(GuildMarkWindow.GuildFolder, "tall.bmp", 13);
        SaveBitmap(GuildMarkWindow.GuildFolder, "jade.bmp", 12);
        foreach (var (file, answer) in ((string, int)[])[("tall", 709), ("jade", 705)])
        {
            // The clerk is asked anew for each file, and only the accepted one gets a screenshot.
            yield return AskClerk(3, GuildPage);
            yield return Write("GuildMark", file);
            if (answer == 705) yield return Shot("mark");
            yield return Click("GuildMark/GDM_REGISTOKBTN");
            yield return WaitForMessage(answer);
        }
        // Waits for the guest's picture to be loaded by name, since the hero's own mark would not
        // show that other members wear it.
        yield return Until(() => LegacyGuild.MarkTexture(Game.World!.CharacterOf(Guest)!.MarkName) != null, "the guest's mark");
        yield return Shot("heads", after: 0.5f);
        yield return LogInAgain();
        yield return Until(() => Logged(39, GuildText.Format(1280, Motto)), "the notice in the chat");
        var home = Game.MapNum;
        var notice = new LogEntry(39, GuildText.Format(1280, Motto));
        // The login has already put the notice into the log, so its mere presence proves nothing
        // after the change of map. Only a count higher than this one does.
        var said = Sys.Lines.ChatLog.Count(line => line == notice);
        yield return ToMap(Field);
        yield return Until(() => Sys.Lines.ChatLog.Count(line => line == notice) > said, "the notice again on the next map");
        // Back to where the hero came from, because the warehouse is opened there next.
        yield return ToMap(home);
    }

    private IEnumerator UseWarehouse()
    {
        Step("an item and money go into the warehouse and out again");
        var before = ItemCount(Potion);
        yield return TalkToKeeper();
        ClickLink(NpcLinkType.Open, Keeper);
        yield return Until(() => Guild.Warehouse is { IsOpen: true, StorageLocked: false }, "the warehouse");
        yield return Pause(0.4f);
        yield return Hand.Drag(BagCell(0), Need("GuildWarehouse/cell 3"));
        // The key is the cell plus 540: cell 3 is 543 and cell 8 is 548. The bag's first cell must
        // be empty as well, so the potions were moved and not copied.
        yield return Until(() => Guild.Warehouse.Storage.ContainsKey(543) && Items.At(0) == null, "the potions in cell 3");
        yield return Pause(0.2f);
        yield return Hand.Drag(Need("GuildWarehouse/cell 3"), Need("GuildWarehouse/cell 8"));
        yield return Until(() => Guild.Warehouse.Storage.Keys.SequenceEqual([548]), "the potions in cell 8");
        yield return MoveMoney("GDW_PUTINMONEYBTN", 12_345, left: 12_345);
        yield return Hand.Hover(Need("GuildWarehouse/cell 8"));
        yield return Shot("warehouse", after: 0.2f);
        yield return Click("GuildWarehouse/cell 8", button: 1);
        yield return Until(() => Guild.Warehouse.Storage.Count == 0 && ItemCount(Potion) == before, "the potions back, by right click");
        yield return Click("GuildWarehouse/GDW_WAREHOUSE2BTN");
        yield return Pause(0.4f);
        yield return Hand.Click(BagCell(0), times: 2);
        // The second tab goes on where the first ends: 570 is 540 plus 30, which is cell 0 of this
        // tab.
        yield return Until(() => Guild.Warehouse.Storage.ContainsKey(570), "the potions on the second tab, by double click");
        yield return Pause(0.2f);
        yield return DragThroughNews(Need("GuildWarehouse/cell 0"), BagCell(1));
        yield return Until(() => Guild.Warehouse.Storage.Count == 0 && ItemCount(Potion) == before, "the potions back, by dragging");
        yield return MoveMoney("GDW_PUTOUTMONEYBTN", 12_345, left: 0);
        yield return Click("GuildWarehouse/CMI_CLOSEBTN");
        ItemUi.ToggleInventory();
        // Closing the warehouse has to end the deal, or the hero would still be bound when the
        // next step begins.
        Check(!Sync.InDeal, "the deal outlived the warehouse");
    }

    /// <summary>A member logs in while an item is in the hand.</summary>
    private static IEnumerator DragThroughNews(Node from, Node to)
    {
        // The mouse is fed by hand here, a frame at a time, because something must happen between
        // press and release. The target's place is worked out first, so a redraw during the drag
        // cannot shift it.
        var target = Hand.ScreenOf(to);
        Input.FeedMouse(Hand.ScreenOf(from));
        Input.FeedButton(0, true);
        yield return null;
        Input.FeedMouse(target);
        yield return null;
        // Stands in for the news of a login. The refresh reaches the windows while the button is
        // still down, and the item must stay in the hand until it is dropped.
        Guild.Push(GuildSession.EventKind.Refresh);
        yield return Pause(0.2f);
        Input.FeedButton(0, false);
        yield return null;
    }

    private IEnumerator MoveMoney(string button, int amount, int left)
    {
        // Serves both directions, as only the button differs. The last argument is the balance the
        // warehouse must show afterwards, not the hero's own money.
        yield return Click("GuildWarehouse/" + button);
        SubmitAmount(amount);
        yield return Until(() => Guild.Warehouse.Balance == left, $"a balance of {left}");
        yield return Pause(0.1f);
    }

    private IEnumerator BuyPlusTime()
    {
        Step("a plus time is bought, and shows among the buffs");
        Mock("guildpoints 2500");
        yield return Hall.OpenFunctions();
        yield return Click("Guild/GD_PLUSTIME");
        yield return Click("GD_PLUSTIMELIST/row 0");
        yield return Click("GuildPlusTime/GD_PLUSTIMESTART");
        // The points must fall from 2,500 to 1,500, so the first row costs 1,000. The icon is
        // awaited too, because the mouse is moved onto it next.
        yield return Until(() => Guild.IsUsingPlusTime(0) && Guild.Point == 1_500 && Find("status icons/status 0") != null, "its icon");
        yield return Hand.Hover(Need("status icons/status 0"));
        yield return Shot("plus", after: 0.4f);
        yield return Hand.Press(Key.Escape);
    }

    private IEnumerator Disband()
    {
        Step("the question holds the deal for as long as it is open; no ends it, yes ends the guild");
        yield return AskClerk(1, GuildPage);
        // Long enough for the watchdog to have ended an ordinary deal. With the question open,
        // both the deal and the box must still be there.
        yield return Pause(13);
        Check(Sync.InDeal && ItemUi.ConfirmOpen, "the watchdog ended the question");
        yield return Answer(Txt.No);
        // A no ends only the deal: the hero is free again but still has his guild, which the
        // second request needs.
        yield return Until(() => !Sync.InDeal && Guild.HeroGuild != 0, "the end of the deal");
        yield return AskClerk(1, GuildPage);
        yield return Answer(Txt.Yes);
        yield return WaitForMessage(56);
        // The plus time belonged to the guild, so its icon, seen in BuyPlusTime, must vanish along
        // with the membership.
        yield return Until(() => Guild.HeroGuild == 0 && Find("status icons/status 0") == null, "a hero without a guild and its buff");
    }
}
