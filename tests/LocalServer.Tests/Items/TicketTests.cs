/*
 * Tries out mall goods and tickets one after another against a server of its own for each test, as
 * xUnit makes a new instance per test. The usual step is to get an item with Get, send a request
 * through the session and pass the result to AssertGranted or AssertRefused, which wait for the
 * answer and compare both sides. A login replaces the session, so items and skills found before it
 * must be looked up again. Some tests set state directly on the server and log in to make the
 * client learn it.
 */
namespace VQ.LocalServer.Tests;

/// <summary>Each good is used through the real session; after each, <see cref="TestPlayer"/> compares the bags of both sides.</summary>
public sealed class TicketTests : IAsyncLifetime
{
    private readonly TestServer server = SampleTables.StartServer();
    private readonly TestPlayer player;

    /// <summary>
    /// Field initializers run before the constructor body, so the server is up when the player
    /// enters.
    /// </summary>
    public TicketTests() => player = new(server, "Spender");

    private ItemSession Items => player.Items;
    private SEND_HERO_TOTALINFO Record => player.World.Hero!;

    public Task InitializeAsync() => Task.CompletedTask;

    public async Task DisposeAsync() => await server.DisposeAsync();

    [Fact]
    public async Task Name_title_look_costume_and_skin_are_seen_by_others_and_outlast_a_restart()
    {
        var witness = new TestPlayer(server, "Witness");
        // The name differs from the other player's only in case and still counts as taken. The
        // refusal must leave the ticket in the bag, as the next line finds it there.
        player.AssertRefused(Items.ChangeName(player.Get(55352), "witness"));
        player.AssertGranted(Items.ChangeName(player.Find(55352), "Renamed"));
        player.AssertGranted(Items.ChangeName(player.Get(52004), "Tiger"));
        var look = new AppearanceRequest { Gender = 0, Face = 7, Hair = 6, Height = 1.1f, Width = 1 };
        player.AssertRefused(Items.ChangeLook(player.Get(55355), look)); // that ticket leaves the body alone
        player.AssertGranted(Items.ChangeLook(player.Get(55354), look));
        player.AssertGranted(Items.ToggleAvatar(player.Get(53369)));
        player.AssertRefused(Items.SelectSkin(player.Get(55701), 265, 2)); // from level 5
        player.AssertGranted(Items.SelectSkin(player.Find(55701), 265, 1));
        player.AssertGranted(Items.ChangeAppearanceSlot(3, Items.At(4)));

        var expected = ("Renamed", "Tiger", 7, 1.1f, 53369, 23000, 15000);
        // The witness's own snapshot is answered after the changes were sent out, so they have
        // arrived when its view is read.
        witness.Settle();
        var seen = witness.World.Find(player.World.HeroId)!.Character!;
        Assert.Equal(expected, Looks(seen.BaseObjectInfo, seen.TotalInfo, seen.ShopItemOption));
        await server.Restart();
        player.LogInAgain();
        Assert.Equal(expected, Looks(Record.BaseObjectInfo, Record.ChrTotalInfo, Record.ShopItemOption));

        // Picks the same seven values, in the order of the expected tuple, from what the witness
        // sees and from the player's own record after the login.
        static (string, string, int, float, int, int, int) Looks(BASEOBJECT_INFO who, CHARACTER_TOTALINFO c, SHOPITEMOPTION shop) =>
            (who.ObjectName, c.CustomizingName, c.FaceType, c.Height, shop.Avatar[6], shop.wSkinItem[4], shop.wSkinItem[3]);
    }

    [Fact]
    public void Goods_with_a_time_work_until_it_is_over_also_across_a_login()
    {
        var life = player.World.MaxLife;
        // Read before the costume is put on, so that its end can't be earlier than a week from
        // here.
        var bought = DateTime.UtcNow;
        player.AssertGranted(Items.UseShopBuff(player.Get(55201, 2)));
        player.AssertGranted(Items.UseShopBuff(player.Get(55924)));
        player.AssertGranted(Items.ToggleAvatar(player.Get(53370)));
        TestServer.Skip(3600); // the computer has slept: none of that is time of play
        player.LogInAgain();
        Assert.Equal((life + 300, 20), (player.World.MaxLife, Record.ShopItemOption.AddExp));
        Assert.Equal([53370, 55201, 55924], Items.ShopStatus.Keys.Order());
        // The end is given in whole seconds: one at 12:00:00.7 reads as 12:00:00. The lower bound
        // is a second earlier for that reason.
        var end = new PackedDate(Items.ShopStatus[53370].Remaining);
        Assert.InRange(new DateTime(end.Year, end.Month, end.Day, end.Hour, end.Minute, end.Second),
            InAWeek(bought).AddSeconds(-1), InAWeek(DateTime.UtcNow));

        player.Order("malltime 0");
        server.Until(() => Items.ShopStatus.Count == 0, "the end of all three");
        player.Settle();
        player.AssertAgrees("the end");
        // The extra 300 life is gone again, and the costume is neither worn nor in the bag.
        Assert.Equal((life, false, false), (player.World.MaxLife, player.Has(53370), Items.WearingAvatar(53370)));

        // The clocks may have been changed by then, for summer or winter.
        static DateTime InAWeek(DateTime utc) => utc.AddDays(7).ToLocalTime();
    }

    [Fact]
    public void A_costume_is_sealed_again_once_it_is_taken_off()
    {
        // Get breaks the seal of a mall good, so the costume starts unsealed. The second toggle,
        // after the login, takes it off.
        player.AssertGranted(Items.ToggleAvatar(player.Get(53369)));
        player.LogInAgain();
        var costume = player.Find(53369);
        player.AssertGranted(Items.ToggleAvatar(costume));
        Assert.Equal(0, Items.SealCheck(costume, kind: 262, sellPrice: 4));
        Items.SealOpen(player.Get(55356));
        // SealSyn takes no arguments: the tool is set by SealOpen and the costume here, so both
        // must come first.
        Items.SealItem = costume;
        player.AssertGranted(Items.SealSyn());
        Assert.Equal((true, false), (costume.IsSealed, player.Has(55356)));
    }

    [Fact]
    public void Points_are_spent_reset_and_bought()
    {
        // Kept across the requests below, so the checks also show that the session updates this
        // record in place.
        var own = Record.HeroTotalInfo;
        player.Order("level 3");
        player.AssertGranted(Items.AllocatePoints(player.Get(55392, 2), [4, 0, 1, 0]));
        // Five of six points are spent, which leaves 1. wCheRyuk got four of them: it stands at 16
        // and returns to 12 with the reset, when all 6 are free again.
        Assert.Equal((13, 16, 1u, 420u), (own.wGenGol, own.wCheRyuk, player.World.LevelUpPoint, player.World.MaxLife));
        player.AssertGranted(Items.UseShopBuff(player.Get(55393)));
        Assert.Equal((12, 6u), (own.wCheRyuk, player.World.LevelUpPoint));

        player.AssertRefused(Items.RedeemGoldItem(player.Get(55703), 9_999));
        player.AssertGranted(Items.RedeemGoldItem(player.Find(55703), 10));
        player.AssertGranted(Items.UseShopBuff(player.Get(55311)));
        // Set on the server behind the client's back; the login makes it known before the ticket
        // turns 64 into 128.
        player.OnServer(hero => hero.Character.Stage = 64);
        player.LogInAgain();
        player.AssertGranted(Items.ChangeStage(player.Get(55360)));
        Assert.Equal((110u, 500u, 128), (player.World.GoldMoney, Record.ShopItemOption.SkillPoint, Record.ChrTotalInfo.Stage));
    }

    [Fact]
    public void An_ability_and_a_skills_option_are_undone()
    {
        // Raises the ability to 2 and gives the first skill an option without any request, so the
        // client needs the login that follows.
        player.OnServer(hero =>
        {
            Abilities.Of(hero.Character).Set(100, 2);
            return hero.Character.Skills[0] = hero.Character.Skills[0] with { Option = 1 };
        });
        player.LogInAgain();
        var skills = player.Game.Skills;
        var gameData = SampleTables.ReadGameData();
        // Undoing an ability at 2 gives back the price of both steps.
        var refund = AbilityDesk.Cost(gameData, 100, 1) + AbilityDesk.Cost(gameData, 100, 2);
        player.AssertGranted(Items.ResetTraining(player.Get(55391, 2), 100, refund));
        // The ability is already undone, so the second ticket has nothing to work on and is
        // refused.
        player.AssertRefused(Items.ResetTraining(player.Find(55391), 100, refund));
        player.AssertGranted(Items.ResetSkillOption(player.Get(55387), skills.At(600)!));
        player.LogInAgain();
        Assert.Equal((refund, 0), (player.Game.Skills.AbilityExp, player.Game.Skills.At(600)!.OptionIndex));
    }

    [Fact]
    public void Gear_is_punched_inlaid_locked_and_remade()
    {
        var sabre = Items.At(4)!;
        player.AssertGranted(Items.ApplyStone(player.Get(51000, 2), sabre));
        player.AssertGranted(Items.ApplyStone(player.Get(51003), sabre, [player.Get(51004), null, null, null, null]));
        player.AssertGranted(Items.TransformGear(player.Get(55640), sabre));
        player.AssertGranted(Items.ApplyStone(player.Get(51500), sabre));
        // Counts as granted because no refusal is reported; that the sabre is still there shows
        // after the login, when slot 4 is read again.
        player.AssertGranted(Items.Discard(4)); // locked: it stays
        player.AssertRefused(Items.Use(player.Find(51000).Position)); // no work has been done that this tool pays for
        player.Get(11000, order: "finegear");
        player.LogInAgain();
        Assert.Equal([51004u, 0, 0, 0, 0], Items.SocketValues(Items.At(4)));
        Assert.True(Items.RareOf(Items.At(4))!.PhyAttack > 0);
        // Two of 51000 were got, one was used and the refused use took none, so 1 is left.
        Assert.Equal((1u, false, false), (player.Find(51000).Durability, player.Has(51004), player.Has(51500)));

        player.AssertGranted(Items.ApplyStone(player.Get(51501), Items.At(4)));
        player.AssertGranted(Items.ResetGearOption(player.Get(55364), Items.All.First(item => item.Grade30 == 10)));
        player.AssertGranted(Items.TransformGear(player.Get(55389), player.Get(35500)));
        var jade = player.Get(50402, 3);
        var old = player.Get(35500);
        // No refusal is counted here either, but nothing may be taken: the next request uses the
        // same gear and jade, and its 10 ores must leave 2 of the stack in slot 21.
        player.AssertGranted(Items.UniqueMixSyn(old, [new(50070, 21, 9), new(50402, jade.Position, 3)])); // one ore too few
        player.AssertGranted(Items.UniqueMixSyn(old, [new(50070, 21, 10), new(50402, jade.Position, 3)]));
        Assert.Equal((true, true, 2u, 0), (player.Has(35501), player.Has(35502), Items.At(21)!.Durability, Items.At(4)!.ItemStatic));
    }

    [Fact]
    public void A_travel_point_is_kept_and_a_scroll_leads_back_to_it()
    {
        // The upper 16 bits hold x and the lower 16 hold z, so this is read back below as wx 5,300
        // and wz 5,100.
        const uint Point = 5_300u << 16 | 5_100;
        player.AssertGranted(Items.SaveTravelPoint(player.Get(55601, 2), "Well", 17, 5_000u << 16 | 5_000));
        player.AssertGranted(Items.SaveTravelPoint(player.Find(55601), "Gate", 17, Point));
        player.Game.ChangeMap(SampleTables.Field, 0, 0, state: 1);
        server.Until(() => player.OnServer(hero => hero?.Map.Number) == SampleTables.Field, "the field");
        player.LogInAgain();

        List<TravelPoint> points = [];
        // AssertGranted waits for the answer, so the list has been filled when the next line uses
        // it.
        player.AssertGranted(Items.RequestTravelPoints(list => points = list));
        player.AssertGranted(Items.EditTravelPoint(points[0], null));
        // Still index 1, since the list was fetched before the first point was removed. Single
        // then proves that one page is left.
        player.AssertGranted(Items.EditTravelPoint(points[1], "South gate"));
        Assert.Equal("South gate", player.OnServer(hero => hero.Character.Sections.Of<TravelBook>().Pages.Single().Name));

        player.Game.ChangeMap(17, 55302, player.Get(55302).Position, state: 1, itemPoint: Point);
        server.Until(() => player.World.Position is { wx: 5_300, wz: 5_100 }, "the way back");
        Assert.Equal((false, false), (player.Has(55302), player.Has(55601)));
    }

    [Fact]
    public void Goods_reach_other_players()
    {
        var other = new TestPlayer(server, "Fallen");
        var heard = new List<string>();
        other.Game.Chat.Megaphone += (text, _) => heard.Add(text);
        // Answers every offer at once, so the test needs no step of its own for the other player.
        other.Items.RevivalOffered += (sender, _) => other.Items.AnswerRevival(sender, accept: true, ready: true);
        Items.RevivalRefused += why => heard.Add($"refused {why}");

        player.AssertGranted(Items.SendItemShout(player.Get(55628), "hello"));
        player.AssertGranted(Items.UseShopBuff(player.Get(55353)));
        player.AssertGranted(Items.ChaseSyn("fallen", 55353));
        Assert.Equal(("Fallen", 17, false), (Items.Chase!.Name, Items.Chase.Map, player.Has(55353)));

        // The other player is still alive, so this offer ends in "refused 1" and the item stays
        // for the next one.
        player.AssertGranted(Items.OfferRevival(player.Get(55310), other.World.HeroId));
        other.OnServer(hero => hero.Character.Life = 0);
        // The revival also depends on the other client's answer, which Settle doesn't wait for;
        // the test therefore waits for its effects.
        Assert.True(Items.OfferRevival(player.Find(55310), other.World.HeroId));
        server.Until(() => !player.Has(55310) && other.OnServer(hero => !hero.Dead), "the revival");
        Assert.Equal(["[Spender]: hello", "refused 1"], heard);
    }

    [Fact]
    public void The_first_spin_is_free_a_code_counts_once_and_bail_is_checked()
    {
        Assert.True(Items.LuckerFreeSpin);
        player.AssertGranted(Items.LuckerSyn());
        player.AssertGranted(Items.LuckerSyn());
        Assert.Equal((0, 10u, 98u), (Items.LuckerGrid, player.Find(8001).Durability, player.World.GoldMoney));

        // AssertGranted shows only that no refusal was counted. What the codes gave is seen in the
        // stack in slot 22.
        foreach (var code in (string[])["nanju", "NANJU", "other"])
            player.AssertGranted(player.Game.Send(MP.ITEM, P.MP_ITEM_NPCCODE_SYN, new NpcCodeSyn { Name = code }));
        Assert.Equal(8u, Items.At(22)!.Durability);

        player.Order("badfame 20");
        (int Protocol, uint Points)[] payments =
            [(P.MP_CHAR_BADFAME_SYN, 8), (P.MP_CHAR_BADFAME_SYN, 7), (P.MP_CHAR_BADFAME_GOLD_SYN, 14), (P.MP_CHAR_BADFAME_GOLD_SYN, 10)];
        foreach (var (protocol, points) in payments)
            player.AssertGranted(player.Game.Send(MP.CHAR, protocol, new MSG_DWORD { dwData = points }));
        // Of 20 points, 7 and 10 are paid off, which leaves 3; the attempts with 8 and 14 change
        // nothing. The 10 cost 20 gold, from 98 to 78.
        Assert.Equal((3u, 7_777u, 78u), (Record.ChrTotalInfo.BadFame, player.World.Money, player.World.GoldMoney));
    }
}
