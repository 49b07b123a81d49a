/*
 * Checks player killing through real clients: the mode that allows it, looting, the bounty a
 * victim offers and the hunter who earns it. The first test follows one murder from the refused
 * blow to the hunter's loot, and each step uses the money, bounty or rights left by the step
 * before. The second looks at who may strike whom among guild mates, allies and hunters.
 * StartServer and Settle prepare the first test, while WarFixture provides the server and guilds
 * of the second.
 */
using System.Numerics;
using System.Text.Json;
using VQ.Data;

namespace VQ.LocalServer.Tests;

/// <summary>Killing, looting and bounties through the clients' real sessions.</summary>
public class PkTests
{
    private const ushort Slash = 1, Potion = 8000, Field = 19;
    private const uint Purse = 100_000, Prize = 20_000;
    private static readonly Vector2 start = new(5_000, 5_000);

    [Fact]
    public async Task A_killer_loots_the_victim_whose_bounty_a_third_player_collects()
    {
        await using var server = StartServer();
        var killer = Settle(server, "RedViper");
        var victim = Settle(server, "Annika");
        var hunter = Settle(server, "Carlos");
        server.EndArrivals();
        var refusals = 0;
        killer.SkillRefused += _ => refusals++;
        killer.UseSkill(Slash, victim.HeroId, 0);
        // The mode isn't on yet. Waiting for this refusal makes sure that the blow further down is
        // the first to land.
        server.Until(() => refusals == 1, "the refusal of a blow among the peaceful");

        killer.Pk.SendMsgPkOn(dead: false, vimuing: false, hidden: false);
        // Seen from the hunter's client, so the mode has reached the others and not only the
        // killer.
        server.Until(() => hunter.World!.CharacterOf(killer.HeroId)?.bPKMode == true, "the mode");
        killer.UseSkill(Slash, victim.HeroId, 0);
        server.Until(() => killer.Pk.Looting && victim.Pk.Looted && victim.Wanted.MurdererId == killer.HeroId, "the loot and the offer");
        Assert.Equal(PkDesk.FameForMurder, server.Invoke(world => world.Roster.Find(killer.HeroId)!.Character.BadFame));

        killer.Pk.SelectCell(victim.HeroId, 1, 0);
        // The money cell moves 3,000, which is 3% of the purse of 100,000, from victim to killer.
        server.Until(() => killer.World!.Money == Purse + 3_000 && victim.World!.Money == Purse - 3_000, "the looted money");
        killer.Pk.Send(P.MP_PK_LOOTING_SELECT_SYN, new MSG_DWORD2 { dwData1 = victim.HeroId, dwData2 = 6 }); // one find too many
        killer.Pk.CloseLootingDialog(victim.HeroId, msgToServer: true);
        server.Until(() => !victim.Pk.Looted, "the end of the looting");
        server.Arrange(victim, hero =>
        {
            hero.GainExp(20);
            hero.LoseExp(5); // as when a looter takes experience
        });
        server.Until(() => victim.LiveMisc.Events.Any(e => e.Msg == 134 && e.Args is [5L]), "the loss to be said");

        victim.Wanted.RegistKillerSyn(Prize);
        // The cancel comes after the offer and must not take it back.
        victim.Wanted.RegistCancel();
        victim.Wanted.Send(P.MP_WANTED_REGIST_SYN, new MSG_DWORD2 { dwData1 = hunter.HeroId, dwData2 = Prize }); // on an innocent
        server.Until(() => killer.Wanted.HeroWantedIdx != 0 && victim.Wanted.Waiting == WantedSession.Wait.Done, "the case");
        // 100,000 less 3,000 looted and 20,000 offered leaves 77,000. The offer on the innocent
        // hunter has cost nothing.
        Assert.Equal(Purse - 3_000 - Prize, victim.World!.Money);

        // Part of the name is enough and case doesn't matter: "vip" finds RedViper.
        hunter.Wanted.SearchSyn("vip", 1);
        server.Until(() => hunter.Wanted.Rows is [{ Name: "RedViper", Prize: Prize }], "the list");
        hunter.Wanted.BuyWantedRightSyn(hunter.Wanted.Rows[0].WantedIdx);
        server.Until(() => hunter.Wanted.IsChrIdInList(killer.HeroId), "the right");
        var kept = server.Invoke(world => JsonSerializer.Serialize(BountyBook.Of(world)));
        // The book must survive being written and read as JSON with its hunters, or a bought right
        // would be lost.
        Assert.True(JsonSerializer.Deserialize<BountyBook>(kept)!.Against(killer.HeroId)!.IsHuntedBy(hunter.HeroId));

        // The hunter never turns the killing mode on; the right he bought lets him strike.
        hunter.UseSkill(Slash, killer.HeroId, 0);
        server.Until(() => hunter.Wanted.List.Count == 0 && killer.Wanted.HeroWantedIdx == 0 && !killer.Pk.HeroPk, "the end of the hunt");
        // The right cost him the charge and the kill brings the whole prize.
        Assert.Equal(Purse - WantedSession.Charge + Prize, hunter.World!.Money);

        server.Until(() => hunter.Pk.Looting, "the hunter's loot");
        // The id of the first potion stack in the bag, noted before the looting. The checks below
        // follow that id, so the very same item has to change hands instead of a new one being
        // made.
        var stack = killer.Items.All.Where(item => item.InfoIdx == Potion).MinBy(item => item.Position)!.Id;
        hunter.Pk.SelectCell(killer.HeroId, 0, 0);
        server.Until(() => hunter.Pk.LootDialogs[killer.HeroId].End && killer.Pk.Events.Any(e => e.Msg == PkMessageIds.ItemLost),
            "the item");
        Assert.Equal(Potion, hunter.Pk.LootDialogs[killer.HeroId].CellItem[0]);
        Assert.Null(killer.Items.Find(stack));
        Assert.NotNull(hunter.Items.Find(stack));
    }

    /// <summary>
    /// Killer and mate share a guild, the ally leads another one in the same union, and the hunter
    /// holds a right to the bounty. Blows are tried first where all start, then on the field with
    /// the killer's mode on.
    /// </summary>
    [Fact]
    public async Task A_killer_spares_guild_and_allies_and_a_warrant_is_good_in_a_village()
    {
        await using var fixture = new WarFixture();
        var killer = fixture.Lead("RedViper", "JadeHall");
        var ally = fixture.Lead("Annika", "IronFist");
        var mate = fixture.Server.EnterNewPlayer("Carlos").Game;
        var hunter = fixture.Herald;
        fixture.Server.Invite(killer, mate);
        // Union, bounty and hunter's right are entered straight into the books, as this test is
        // about blows and not about how these come to be.
        fixture.Server.Invoke(world =>
        {
            GuildBook.Of(world).Unions.Add(new() { Id = 99, Guilds = [killer.Guild.Id, ally.Guild.Id] });
            BountyBook.Of(world).Put(killer.HeroId, "RedViper", Prize);
            return BountyBook.Of(world).Against(killer.HeroId)!.Hunters[hunter.HeroId] = "";
        });
        fixture.Server.EndArrivals();
        // The right alone isn't enough here; after the warrant the same blow at the same place
        // succeeds.
        Assert.False(fixture.Strike(hunter, killer.HeroId));
        fixture.Proclaim(".warrant");
        fixture.Until(() => hunter.Items.IsShopItemUsed(WantedSession.Warrant), "the warrant");
        Assert.True(fixture.Strike(hunter, killer.HeroId));

        foreach (var game in (GameClient[])[killer, ally, mate, hunter]) fixture.Server.Travel(game, Field);
        fixture.Server.EndArrivals();
        killer.Pk.SendMsgPkOn(dead: false, vimuing: false, hidden: false);
        fixture.Until(() => killer.Pk.HeroPk, "the mode");
        // In the order mate, ally, hunter: only the last is open to the killer, even with the mode
        // on.
        Assert.Equal([false, false, true], ((GameClient[])[mate, ally, hunter]).Select(other => fixture.Strike(killer, other.HeroId)));
        // The protection works both ways: the mate can't strike the killer either, though his mode
        // is on and a bounty is set.
        Assert.False(fixture.Strike(mate, killer.HeroId));
    }

    /// <summary>
    /// Offers one map that isn't a village, one skill and two items. The skill asks for weapon kind
    /// 1, which the weapon has, and its fixed damage of 9,000 leaves nothing to chance, so the test
    /// can count on single blows.
    /// </summary>
    private static TestServer StartServer()
    {
        var slash = new SkillInfo { Index = Slash, Range = 400, WeaponKind = 1 };
        slash.SetArray(SkillCode.Attack, [.. Enumerable.Repeat(1f, SkillInfo.Levels)]);
        ItemInfo[] items =
            [new() { Idx = 11000, WeaponType = 1, MeleeMin = 9_000, MeleeMax = 9_000 }, new() { Idx = Potion, Kind = ItemKind.YoungYak }];
        return new(new()
        {
            Atlas = new([new(Field, false, start) { People = [new(77, 1, start, Job.HuntsKillers)] }], []),
            GameData = new([], [slash], items),
            TestRuns = true,
        });
    }

    /// <summary>
    /// Sets the purse to a known sum, since the money checks count from it, and waits until the
    /// client allows the killing mode. The name serves as the label of the wait, so a failure tells
    /// which player it was.
    /// </summary>
    private static GameClient Settle(TestServer server, string name)
    {
        var game = server.EnterNewPlayer(name).Game;
        game.Chat.Say($".mock setmoney {Purse}");
        server.Until(() => game.World!.Money == Purse && game.Pk.PkAllow, name);
        return game;
    }
}
