/*
 * Takes the field war, the guild war, the siege and the fort war through their stages, and checks
 * what each client is told and what the server keeps. Leaders come from WarFixture.Lead, the
 * herald gives the orders that open and close a war, and waits on events or session state stand
 * between the steps. Local helpers repeat a stage, such as a declaration or an engraving.
 * Reconnect and Buy are shared: one replaces a lost client, the other measures the tax in a real
 * purchase.
 */
using System.Numerics;
using VQ.Data;
using static VQ.LocalServer.Tests.WarFixture;
using static VQ.Net.SiegeWarSession;

namespace VQ.LocalServer.Tests;

/// <summary>Each kind of war from its declaration to the way home, with real clients on every side.</summary>
public class WarTests
{
    [Fact]
    public async Task A_field_war_spares_villages_and_ends_by_a_surrender_or_when_a_master_falls()
    {
        // A constant, because the pattern in Declare matches against it.
        const uint stake = 300_000;
        await using var fixture = new WarFixture();
        var jade = fixture.Lead("Annika", "JadeHall");
        var iron = fixture.Lead("Carlos", "IronFist");

        // A guild can't accept a war that wasn't declared.
        iron.FieldWar.Send(P.MP_GUILD_FIELDWAR_DECLARE_ACCEPT, new MSG_DWORD2 { dwData1 = jade.Guild.Id });
        Assert.False(fixture.Strike(iron, jade.HeroId)); // the answer shows that the server has read both
        Declare();
        // The war is on, but both stand in the village, where no blow counts and nobody shows as
        // an enemy.
        Assert.False(fixture.Strike(jade, iron.HeroId));
        Assert.False(jade.FieldWar.IsEnemy(iron.HeroId));
        // Picks the first war in the list as the one to surrender.
        jade.FieldWar.FromListIdx(0);
        jade.FieldWar.SurrendSyn();
        // The stake of the side that gives up goes to the other, and even the herald, who has no
        // part in the war, hears of it.
        fixture.Until(() => iron.World!.Money == GuildPlay.Purse + stake && Heard(jade, 928) && Heard(fixture.Herald, 928),
            "the surrender");
        // The last number counts the lost wars and the first the won ones.
        Assert.Equal(("0 - 0 - 1", "1 - 0 - 0"), (jade.FieldWar.Record, iron.FieldWar.Record));

        Declare();
        fixture.Server.Travel(jade, Field);
        fixture.Server.Travel(iron, Field);
        fixture.Until(() => jade.FieldWar.IsEnemy(iron.HeroId) && iron.FieldWar.IsEnemy(jade.HeroId), "the enemies to meet");
        Assert.True(fixture.StrikeDown(jade, iron));
        // Jade lost 300,000 by the surrender and wins the same back now, so both purses are full
        // again.
        fixture.Until(() => jade.World!.Money == GuildPlay.Purse && Heard(iron, 926), "the result");
        iron.Send(MP.CHAR_REVIVE, P.MP_CHAR_REVIVE_LOGINSPOT_SYN, new MSGBASE(iron.HeroId));
        fixture.Server.Arrive(Home, iron);
        // One war won and one lost, read only after rising at home.
        fixture.Until(() => iron.FieldWar.Record == "1 - 0 - 1", "the record at home");
        Assert.Equal((GuildPlay.Purse, 0), (iron.World!.Money, iron.FieldWar.Enemies.Count));

        // Declares the war and has it accepted. The old events are cleared first, or the second
        // declaration would be taken as arrived because of the first. Between the two requests
        // there must be no enemies yet: only the acceptance makes the war.
        void Declare()
        {
            iron.FieldWar.Events.Clear();
            jade.FieldWar.DeclareSyn("IronFist", $"{stake}", moneyChecked: true);
            fixture.Until(() => iron.FieldWar.Events.Any(e => e.Info is { Name: "JadeHall", Money: stake }), "the declaration");
            Assert.Empty(jade.FieldWar.Enemies);
            iron.FieldWar.DeclareAnswer(accept: true);
            fixture.Until(() => jade.FieldWar.IsEnemyGuild("IronFist") && iron.FieldWar.IsEnemyGuild("JadeHall"), "the war");
        }

        static bool Heard(GameClient game, int msg) => game.FieldWar.Events.Any(e => e.Msg == msg);
    }

    [Fact]
    public async Task A_guild_war_counts_kills_ranks_the_guilds_and_sends_everybody_home()
    {
        await using var fixture = new WarFixture();
        var jade = fixture.Lead("Annika", "JadeHall");
        var iron = fixture.Lead("Carlos", "IronFist");
        var client = fixture.Server.EnterNewPlayer("Dimitri");
        var mate = client.Game;
        fixture.Server.Invite(jade, mate);
        // These two go to the second channel while jade stays on the first, so that the end can
        // show whether each comes back to the channel he left.
        foreach (var game in (GameClient[])[iron, mate])
        {
            game.ChangeMap(Home, 0, 0, state: 1, channel: 1);
            fixture.Until(() => game is { State: GameState.InWorld, World.Channel: 1 }, "the second channel");
        }
        fixture.Proclaim(".guildwar soon");
        fixture.Until(() => Line(jade, 2629) is [5] && Line(jade, 2630) != null, "the warning");
        // The war has only been announced, so the way to its map is refused and the player stays
        // in the world.
        jade.ChangeMap(Plain, 0, 0, state: 3);
        fixture.Until(() => Line(jade, 2628) != null && jade.State == GameState.InWorld, "the refusal before the war");

        fixture.Proclaim(".guildwar start");
        GameClient[] all = [jade, iron, mate];
        fixture.Until(() => all.All(game => game.GuildWar.WarMap == Plain), "the offer");
        foreach (var game in all) game.GuildWar.MoveToWar();
        fixture.Server.Arrive(Plain, all);
        // The herald gets no offer, although he gave the order to start.
        Assert.Equal(0, fixture.Herald.GuildWar.WarMap);
        // Members of one guild can't strike each other, but the same blow at the other guild
        // counts.
        Assert.False(fixture.StrikeDown(jade, mate));
        Assert.True(fixture.StrikeDown(mate, iron));
        fixture.Until(() => mate.GuildWar.HeroKill == 1 && iron.GuildWar.HeroDie == 1, "the tally");
        // Iron's client knows both sides of the tally: a kill for JadeHall and a death for its own
        // guild.
        Assert.Equal((1u, 1u), (iron.GuildWar.Guilds[jade.Guild.Id].Kill, iron.GuildWar.Guilds[iron.Guild.Id].Die));

        // From here on only client.Game is the player; mate still points to the session that was
        // closed.
        client = Reconnect(fixture, client);
        fixture.Until(() => client.Game is { MapNum: Plain, GuildWar.HeroKill: 1 }, "the war again, after a lost link");
        // Line takes the first match, so what came before the fall has to go.
        iron.GuildWar.Events.Clear();
        iron.Send(MP.CHAR_REVIVE, P.MP_CHAR_REVIVE_LOGINSPOT_SYN, new MSGBASE(iron.HeroId));
        fixture.Server.Arrive(Home, iron);
        fixture.Until(() => Line(iron, 2618) != null, "the way back, for who has risen at home");
        // Rising leads back to the channel iron came from, not to the first one.
        Assert.Equal(1, iron.World!.Channel);
        iron.GuildWar.MoveToWar();
        fixture.Server.Arrive(Plain, iron);

        fixture.Proclaim(".guildwar end");
        fixture.Until(() => Line(iron, 2623) != null, "the rankings");
        // The single kill puts JadeHall first among the guilds and Dimitri first among the
        // players.
        Assert.Equal(["JadeHall", 1u, 1], Line(iron, 2624)!);
        Assert.Equal(["Dimitri", 1u, 1], Line(iron, 2623)!);
        fixture.ComeHome(jade, iron, client.Game);
        // Jade on channel 0, the other two on channel 1, as before the war.
        Assert.Equal([0, 1, 1], ((GameClient[])[jade, iron, client.Game]).Select(game => game.World!.Channel));

        static object[]? Line(GameClient game, int msg) => game.GuildWar.Events.FirstOrDefault(e => e.Msg == msg)?.Args;
    }

    [Fact]
    public async Task Besiegers_break_the_gate_and_the_one_who_engraves_takes_the_castle_and_its_tax()
    {
        await using var fixture = new WarFixture();
        var holder = fixture.Lead("Bjarne", "OldKeep");
        var helper = fixture.Lead("Helena", "GoodFriends");
        var jade = fixture.Lead("Annika", "JadeHall");
        var iron = fixture.Lead("Carlos", "IronFist");
        var watcher = fixture.Herald;
        var client = fixture.Server.EnterNewPlayer("Dimitri");
        fixture.Server.Invite(jade, client.Game);
        // Hands the castle to OldKeep directly in the server's book, so that there is a holder to
        // besiege.
        fixture.Server.Arrange(holder, hero => WarBook.Of(hero.World).Castle.Guild = hero.Guild()!.Id);
        holder.Siege.UpgradeGate(1);
        // Sent too early on purpose: registration opens only with the proclamation.
        jade.Siege.AttackRegist();
        fixture.Until(() => Heard(holder, 1179) && Heard(jade, 1036), "a stronger gate, and a refusal before the proclamation");

        Console(StateProclamation);
        jade.Siege.AttackRegist();
        iron.Siege.AttackRegist();
        helper.Siege.DefenceRegist();
        fixture.Until(() => Heard(jade, 1034) && Heard(iron, 1034) && Heard(helper, 1042), "the registrations");
        holder.Siege.AskProposals();
        // Only a guild that wants to defend needs the holder's consent; the attackers don't show
        // up here.
        fixture.Until(() => holder.Siege.Proposals is [{ Name: "GoodFriends" }], "the proposal");
        holder.Siege.AcceptGuild(helper.Guild.Id);
        holder.Siege.RegistTimeSyn("2030", "2", "28", "21", out _);
        holder.Siege.AskTimeInfo();
        holder.Siege.AskGuildList();
        fixture.Until(() => holder.Siege.DefenceNames is ["OldKeep", "GoodFriends"], "the lists");
        // Sorted, so that the test does not hang on the order in which the server lists them.
        Assert.Equal(["IronFist", "JadeHall"], holder.Siege.AttackNames.Order());
        Assert.Equal((2u, 28u), (SiegeTimes.TMonth(holder.Siege.SiegeTime), SiegeTimes.TDay(holder.Siege.SiegeTime)));

        Console(StateSiegeWar);
        GameClient[] all = [jade, iron, helper, watcher];
        // The leaders of the three guilds move in as fighters; the herald, last in the list, only
        // observes.
        foreach (var game in all[..3]) game.Siege.MoveIn(game == iron ? 1 : 0);
        watcher.Siege.Observe();
        // The gate shows the upgrade that was bought before the siege.
        fixture.Until(() => all.All(game => game.Siege is { TimeStarted: true, Gates: [{ Level: 1, Life: 4_000 }] }), "the battlefield");
        Assert.Equal([Attackers, Attackers, Defenders, Observers], all.Select(game => game.Siege.HeroTeam));
        client.Game.Siege.MoveIn(0);
        fixture.Until(() => client.Game.Siege.TimeStarted, "one more attacker");
        // The new client is not told to move in again: the server has to remember the side.
        client = Reconnect(fixture, client);
        fixture.Until(() => client.Game.Siege is { TimeStarted: true, HeroTeam: Attackers }, "his side again, after a lost link");

        Assert.False(fixture.StrikeDown(jade, watcher));
        // Both attack the castle, so they can't strike each other, though they are of different
        // guilds.
        Assert.False(fixture.StrikeDown(jade, iron));
        // All but jade ask for it, and only the attacker gets it; the defender and the observer
        // are refused, each with a message of its own.
        foreach (var game in all[1..]) game.Dungeon.RequestRestraint();
        fixture.Until(() => iron.Dungeon.Restraint && jade.Siege.Restrained.Contains(iron.HeroId), "the restraint of one attacker");
        fixture.Until(() => Heard(helper, 1050) && Heard(watcher, 1055), "its refusal to the others");
        // Restraint lifts the protection: the same blow between two attackers failed before.
        Assert.True(fixture.StrikeDown(jade, iron));
        // The same request made again ends it.
        iron.Dungeon.RequestRestraint();
        fixture.Until(() => !iron.Dungeon.Restraint && jade.Siege.Restrained.Count == 0, "its end");

        // Kept now, because the list of gates is empty once it has fallen.
        var gate = jade.Siege.Gates[0].Index;
        fixture.Put(jade, Seal);
        jade.Siege.EngraveSyn();
        // Jade stands at the seal, so it is the gate alone that forbids the engraving.
        fixture.Until(() => Heard(jade, 1015), "the refusal behind a gate that stands");
        foreach (var game in all) fixture.Put(game, new Vector2(25_600, 26_000));
        // A defender can't damage the gate.
        Assert.False(fixture.Strike(helper, gate));
        fixture.Server.Arrange(jade, hero => hero.SetLevel(60));
        // Strikes until a blow no longer counts, which is when the gate is gone.
        while (fixture.Strike(jade, gate)) { }
        fixture.Until(() => all.All(game => game.Siege.Gates.Count == 0), "the gate to fall");

        fixture.Put(jade, Seal);
        Engrave();
        // A cancelled engraving leaves the castle as it was; the one that counts starts from
        // nothing below.
        jade.Siege.EngraveCancelSyn();
        fixture.Until(() => !jade.Siege.Engraving && Heard(jade, 1013), "the cancel");
        Assert.True(fixture.StrikeDown(jade, helper));
        fixture.Put(jade, Seal);
        Engrave();
        // Five seconds before the time is up the castle must still belong to the old holder; the
        // next five bring the change.
        TestServer.Skip(EngraveTime - 5);
        Assert.Equal(holder.Guild.Id, fixture.Server.Invoke(world => WarBook.Of(world).Castle.Guild));
        TestServer.Skip(5);
        fixture.Until(() => all.All(game => game.Siege is { MunpaName: "JadeHall", TimeStarted: false }), "the castle to change hands");
        fixture.ComeHome(all);

        // The old holder asks first and is refused, so the rate of 4 can only be the new holder's.
        holder.Siege.Profit.ChangeTaxSyn(1);
        jade.Siege.Profit.ChangeTaxSyn(4);
        fixture.Until(() => Heard(holder, 1023) && helper.Siege.TaxRate == 4, "the new holder's tax");
        // The only taxed purchase in this test, so its tax is all the profit there is.
        var tax = Buy(fixture, helper, helper.Siege.TaxForBuy);
        await fixture.Server.Restart();
        var again = fixture.Server.Client();
        fixture.Server.LogIn(again, "Annika", "secret99");
        fixture.Server.EnterWorld(again);
        fixture.Until(() => again.Game.Siege.Profit is { TaxRate: 4, ProfitGuildName: "JadeHall" }, "the castle after a restart");
        // One more than the profit is refused, and then the exact sum is paid out; together they
        // show that the amount kept is the tax and nothing else.
        again.Game.Siege.Profit.GetMoneySyn(tax + 1);
        again.Game.Siege.Profit.GetMoneySyn(tax);
        fixture.Until(() => Heard(again.Game, 1028) && again.Game.World!.Money == GuildPlay.Purse + tax, "the profit");

        // Sets the state of the siege by a game master's message and waits until the three leaders
        // know it, as what they may ask for depends on it.
        void Console(uint state)
        {
            watcher.Send(MP.SIEGEWAR, P.MP_SIEGEWAR_CHEAT, GmBody.Of((int)state, 1, 24, 0));
            fixture.Until(() => ((GameClient[])[jade, iron, helper]).All(game => game.Siege.State == state), $"state {state}");
        }

        void Engrave()
        {
            jade.Siege.EngraveSyn();
            fixture.Until(() => jade.Siege.Engraving && Heard(helper, 1147), "the engraving");
        }

        static bool Heard(GameClient game, int msg) => game.Siege.Events.Any(e => e.Msg == msg);
    }

    [Fact]
    public async Task A_war_calls_again_on_each_map_until_it_is_over()
    {
        await using var fixture = new WarFixture();
        var jade = fixture.Lead("Annika", "JadeHall");
        fixture.Proclaim(".guildwar start");
        fixture.Proclaim(".fortwar start");
        fixture.Until(() => Called(jade), "the first call");
        // Cleared so that only a call made after the journey can satisfy the next wait.
        jade.GuildWar.Events.Clear();
        jade.FortWar.Events.Clear();
        fixture.Server.Travel(jade, FortTown);
        fixture.Until(() => Called(jade), "the call on the next map");

        fixture.Proclaim(".guildwar end");
        fixture.Proclaim(".fortwar end");
        fixture.Until(() => (jade.GuildWar.WarMap, jade.FortWar.MoveMapNum) == (0, 0), "the calls to end with the wars");

        // True only when both wars have called, so neither can stand in for the other.
        static bool Called(GameClient game) => game.GuildWar.Events.Any(e => e.Kind == GuildWarSession.Kind.MoveAsk)
            && game.FortWar.Events.Any(e => e.Kind == FortWarSession.EventKind.JoinBox);
    }

    [Fact]
    public async Task A_fort_goes_to_the_guild_that_engraved_last_with_its_spoils_and_its_tax()
    {
        // The seconds from the start of an engraving to its success.
        const int engraving = 30;
        await using var fixture = new WarFixture();
        var jade = fixture.Lead("Annika", "JadeHall");
        var iron = fixture.Lead("Carlos", "IronFist");
        GameClient[] both = [jade, iron];
        fixture.Proclaim(".fortwar soon");
        fixture.Proclaim(".fortwar masked");
        fixture.Until(() => both.All(game => Heard(game, 1747) && game.FortWar.MoveMapNum == Fort), "the offer");
        foreach (var game in both) game.FortWar.JoinSyn();
        fixture.Until(() => both.All(game => game.FortWar is { WarStart: true, PlayerName: not null }), "the seals");

        // Started while both are in the fort, to see below that no call to it reaches them there.
        fixture.Proclaim(".guildwar start");
        Engrave(iron, 0);
        TestServer.Skip(engraving);
        fixture.Until(() => jade.FortWar.MasterName == "IronFist", "the first holder");
        Assert.Equal(0, jade.GuildWar.WarMap); // there is no way from one war to another
        // This one is broken off by a fall, so IronFist keeps the fort until jade tries again at
        // another seal.
        Engrave(jade, 1);
        Assert.True(fixture.StrikeDown(iron, jade));
        fixture.Until(() => !jade.FortWar.HeroEngraveState, "the engraving to fail");
        jade.Send(MP.CHAR_REVIVE, P.MP_CHAR_REVIVE_PRESENTSPOT_SYN, new MSGBASE(jade.HeroId));
        fixture.Until(() => fixture.Server.Invoke(world => !world.FindHero(jade.HeroId)!.Dead), "his rising");
        Engrave(jade, 2);
        TestServer.Skip(engraving);
        // Seen from the side that has lost it: iron's client now names jade's guild as the holder.
        fixture.Until(() => iron.FortWar.GuildIdx == jade.Guild.Id, "the second holder");
        fixture.Proclaim(".fortwar end");
        fixture.Until(() => both.All(game => Heard(game, 1751) && !game.FortWar.WarStart), "the end");
        fixture.ComeHome(both);
        // The call held back during the fort war comes once they are home.
        fixture.Until(() => both.All(game => game.GuildWar.WarMap == Plain), "the call to the other war");

        // Both ask, but only the guild that holds the fort sees its one item; iron is refused.
        foreach (var game in both) game.FortWar.AskFortWare(FortWarSession.FortWare1);
        var store = jade.FortWar.Warehouse;
        fixture.Until(() => Heard(iron, 1754) && store.Ware.Count == 1, "the warehouse");
        store.MoveToInventory(store.Ware.Values.Single(), 75, toEmpty: true, toInventory: true);
        // The move only goes through after this confirmation.
        store.ItemMoveAnswer(yes: true);
        fixture.Until(() => jade.Items.At(75) != null && store.Ware.Count == 0, "the spoils");
        fixture.Server.Travel(iron, FortTown);
        fixture.Until(() => iron.FortWar.TaxRate == WarBook.FortTax, "the fort's tax");
        // Iron's purchase is the first taxed one, so the fort's money is exactly the tax in it.
        Assert.Equal(Buy(fixture, iron, iron.FortWar.TaxForBuy), fixture.Server.Invoke(world => WarBook.Of(world).Fort.Money));

        // The player must stand at the seal and pick it before the engraving can start. The seal's
        // X and Z are the two coordinates on the ground.
        void Engrave(GameClient game, int index)
        {
            var seal = game.FortWar.Symbols[index]!;
            fixture.Put(game, new(seal.X, seal.Z));
            game.FortWar.PickSymbol(seal.Unique, seal.Id);
            game.FortWar.EngraveStartSyn();
            fixture.Until(() => game.FortWar.HeroEngraveState, "the engraving");
        }

        static bool Heard(GameClient game, int msg) => game.FortWar.Events.Any(e => e.Msg == msg);
    }

    /// <summary>
    /// Drops the link and comes back with a new client. It logs in as Dimitri whatever it is given,
    /// so it suits only his client, and the caller must go on with the returned one.
    /// </summary>
    private static VqClient Reconnect(WarFixture fixture, VqClient client)
    {
        client.Close();
        client = fixture.Server.Client();
        fixture.Server.LogIn(client, "Dimitri", "secret99");
        fixture.Server.EnterWorld(client);
        return client;
    }

    /// <summary>Buys the healer's most expensive item, which must cost what the client has calculated. Returns the tax in it.</summary>
    private static uint Buy(WarFixture fixture, GameClient game, Func<uint, uint> taxed)
    {
        var item = fixture.Server.Invoke(world => world.GameData.Wares.Goods.Where(good => good.Dealer == SampleTables.Healer)
            .Select(good => world.GameData.Item(good.Item)!).MaxBy(kind => kind.BuyPrice)!);
        // The money is read before the purchase, as the wait below compares with it.
        uint money = game.World!.Money, price = (uint)ShopRules.ListedPrice(item, true);
        // The purchase proves nothing about the tax unless the tax adds something to the price.
        Assert.True(taxed(price) > price);
        Assert.True(game.Items.Buy(SampleTables.Healer, item.Idx, 1));
        // The full taxed price has to leave the purse. With a price of 1,000 and a taxed price of
        // 1,040, the money falls by 1,040 and the method returns 40.
        fixture.Until(() => game.World.Money == money - taxed(price), "the taxed price");
        return taxed(price) - price;
    }
}
