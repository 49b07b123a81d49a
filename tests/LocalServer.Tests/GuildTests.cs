/*
 * Plays guilds, their wars and their unions through real client sessions in a Town with one
 * village and one field. A test brings in its players with Settler or Lead, sends requests from
 * their clients and waits with Until for the outcome at either side. Arrange goes past the
 * sessions and changes a hero on the server, and Ask reads the server's records. The helpers at
 * the end wait for their own effects, except Arrange, so the tests can go on right after them.
 */
using System.Numerics;
using VQ.Data;
using static VQ.Net.GuildSession;

namespace VQ.LocalServer.Tests;

/// <summary>Guilds through the clients' real sessions.</summary>
public class GuildTests
{
    private const ushort Slash = 1, Potion = 8000, Village = 17, Field = 19;
    /// <summary>
    /// A master starts with the Purse, and the Stake is what a guild wagers in a field war: winning
    /// gives 1,300,000 and losing leaves 700,000.
    /// </summary>
    private const uint Purse = 1_000_000, Stake = 300_000;
    private static readonly Vector2 start = new(5_000, 5_000);

    [Fact]
    public async Task A_guild_with_its_ranks_mark_and_warehouse_outlasts_a_restart()
    {
        await using var town = NewTown();
        var (master, member) = (town.Settler("Annika").Game, town.Settler("Carlos").Game);
        // With leadership already granted, the low level is what remains to refuse the first
        // request. Raising the level is then the one change before the second.
        Arrange(town, master, hero => Abilities.Of(hero.Character).Set(GuildDesk.Leadership, 1));
        master.Guild.Membership.CreateGuildSyn("JadeHall", "", usable: true);
        town.Until(() => Said(master, 44), "the refusal of a beginner");
        Arrange(town, master, hero => hero.Reach(CreateLevel));
        master.Guild.Membership.CreateGuildSyn("JadeHall", "", usable: true);
        town.Until(() => master.Guild.Level == 1, "the guild");
        Invite(town, master, member);
        Arrange(town, master, hero => GuildGrowthDesk.SetLevel(hero.World, hero.Guild()!, 3));

        member.Guild.Offices.SendMarkUpdate(new byte[GuildWire.Mark]);
        town.Until(() => Said(member, 44), "the refusal of a member's mark");
        // Values repeat after 255 because of the cast to a byte. The rising pattern makes a lost
        // or misplaced byte visible when the mark is compared after the restart.
        byte[] pixels = [.. Enumerable.Range(0, GuildWire.Mark).Select(i => (byte)i)];
        master.Guild.Offices.SendMarkUpdate(pixels);
        // Rank and nickname are given to whoever is selected, as neither call takes a member.
        master.Guild.SelectedMember = member.HeroId;
        master.Guild.Offices.ChangeMemberRank(ViceMaster);
        master.Guild.Offices.GiveNickNameSyn("Second");
        town.Until(() => master.World!.CharacterOf(member.HeroId) is { NickName: "Second", MarkName: not 0 }, "the member's badge");
        var heard = new List<string>();
        member.Chat.Line += line => heard.Add(line.Line);
        master.Chat.Guild("welcome", master.Guild.Id);
        town.Until(() => heard.Contains("[Annika]: welcome"), "the guild's line");

        foreach (var game in (GameClient[])[master, member]) game.Guild.Warehouse.OpenWarehouse(0);
        town.Until(() => !master.Guild.Warehouse.StorageLocked && !member.Guild.Warehouse.StorageLocked, "the warehouse");
        var potions = master.World!.InventoryItems().First(item => item.wIconIdx == Potion);
        master.Guild.Warehouse.MoveItem(potions, 545);
        master.Guild.Warehouse.PutMoney(700, deposit: true, dealState: true);
        town.Until(() => member.Guild.Warehouse is { Balance: 700, Storage.Count: 1 }, "the other to see both arrive");
        // The warehouse holds 700, so 701 is refused and nothing is taken. The following 200 bring
        // it to the 500 that both the wait below and the check after the restart expect.
        member.Guild.Warehouse.PutMoney(701, deposit: false, dealState: true);
        member.Guild.Warehouse.PutMoney(200, deposit: false, dealState: true);
        member.Guild.Warehouse.MoveItem(member.Guild.Warehouse.Storage[545], 75);
        town.Until(() => master.Guild.Warehouse is { Balance: 500, Storage.Count: 0 } && member.Items.At(75) != null, "both to be taken");
        // Comparing the database index shows that the very same item has reached the member.
        Assert.Equal(potions.dwDBIdx, member.Items.At(75)!.dwDBIdx);

        await town.Restart();
        var again = town.Client();
        town.LogIn(again, "Carlos", "secret99");
        town.EnterWorld(again);
        var guild = again.Game.Guild;
        // The mark is waited for as well as the member count, because the checks below need it and
        // it may come later.
        town.Until(() => guild.MemberCount == 2 && guild.Mark(guild.Hero!.MarkName) != null, "the guild and its mark");
        // Carlos has kept his rank and nickname. The first member is the master, who hasn't
        // returned and so is offline.
        Assert.Equal(("JadeHall", ViceMaster, "Second", false),
            (guild.Name, guild.HeroRank, guild.Hero!.NickName, guild.Members[0].Online));
        Assert.Equal(pixels, guild.Mark(guild.Hero.MarkName));
        Assert.Equal(500u, town.Ask(world => GuildBook.Of(world).Find("JadeHall")!.Money));
    }

    /// <summary>
    /// Follows one war from start to end: an acceptance without an offer, the declaration, a blow
    /// refused in the village, the meeting in the field and the fall of one master, which settles
    /// the stake and the records.
    /// </summary>
    [Fact]
    public async Task A_field_war_spares_villages_and_ends_when_a_master_falls()
    {
        await using var town = NewTown();
        var (jade, iron) = (Lead(town, "Annika", "JadeHall"), Lead(town, "Carlos", "IronFist"));
        var refusals = 0;
        jade.SkillRefused += _ => refusals++;

        // Nobody is drawn into a war that he wasn't offered.
        iron.FieldWar.Send(P.MP_GUILD_FIELDWAR_DECLARE_ACCEPT, new MSG_DWORD2 { dwData1 = jade.Guild.Id });
        jade.FieldWar.DeclareSyn("IronFist", $"{Stake}", moneyChecked: true);
        town.Until(() => iron.FieldWar.Events.Any(e => e.Info is { Name: "JadeHall", Money: Stake }), "the declaration");
        // The declaration has arrived but hasn't been answered. No enemy may be listed yet, which
        // also shows that the acceptance sent before it had no effect.
        Assert.Empty(jade.FieldWar.Enemies);
        iron.FieldWar.DeclareAnswer(accept: true);
        // The stake leaves the purse as the war begins: 1,000,000 less 300,000 is 700,000.
        town.Until(() => jade.FieldWar.IsEnemyGuild("IronFist") && iron.World!.Money == Purse - Stake, "the war");

        jade.UseSkill(Slash, iron.HeroId, 0);
        town.Until(() => refusals == 1, "the refusal of a blow in the village");
        // The guilds are at war, yet in a village the person doesn't count as an enemy.
        Assert.False(jade.FieldWar.IsEnemy(iron.HeroId));
        Travel(town, jade, Field);
        Travel(town, iron, Field);
        // Both clients must see an enemy in the other before the blow, which would otherwise come
        // too early.
        town.Until(() => jade.FieldWar.IsEnemy(iron.HeroId) && iron.FieldWar.IsEnemy(jade.HeroId), "the enemies to meet");
        // Hurt takes life but leaves a last bit of it, so the slash that follows is what fells the
        // master and decides the war.
        Arrange(town, iron, hero => hero.Hurt(uint.MaxValue));
        jade.UseSkill(Slash, iron.HeroId, 0);

        town.Until(() => jade.World!.Money == Purse + Stake && iron.FieldWar.Events.Any(e => e.Msg == 926), "the result");
        // The first number of a record counts the victory and the last one the defeat. One purse
        // is 300,000 above its start and the other as much below it, so a single stake has changed
        // hands.
        Assert.Equal(("1 - 0 - 0", "0 - 0 - 1", Purse - Stake), (jade.FieldWar.Record, iron.FieldWar.Record, iron.World!.Money));
        // The war is over for the loser too, with no enemy left in his list.
        Assert.Empty(iron.FieldWar.Enemies);
    }

    [Fact]
    public async Task A_guild_that_leaves_its_union_is_out_of_it_for_everybody()
    {
        await using var town = NewTown();
        var (jade, iron) = (Lead(town, "Annika", "JadeHall"), Lead(town, "Carlos", "IronFist"));
        jade.Union.CreateSyn("FivePeaks");
        // The invitation goes to a hero's id, so the wait includes the moment when the inviting
        // client knows that hero as a guild's member.
        town.Until(() => jade.Union.IsHeroUnionMaster && jade.World!.CharacterOf(iron.HeroId)?.MunpaID > 0, "the union");
        jade.Union.InviteSyn(iron.HeroId);
        town.Until(() => iron.Union.Events.Any(e => e.Kind == GuildUnionSession.EventKind.Invite), "the invitation");
        iron.Union.InviteAnswer(accept: true);
        town.Until(() => jade.Union.IsSameUnion(iron.HeroId) && iron.Union.OtherGuildNames() is ["JadeHall"], "the ally");
        var heard = new List<int>();
        jade.Chat.Line += line => heard.Add(line.Class);
        iron.Chat.Alliance("well met", iron.Union.UnionIdx);
        town.Until(() => heard.Contains(ChatClass.Alliance), "the union's line");

        iron.Union.Send(P.MP_GUILD_UNION_DESTROY_SYN, new MSG_DWORD { dwData = iron.Union.UnionIdx }); // not his to dissolve
        iron.Union.SecedeSyn();
        // Checks the parting from both ends, since each client keeps its own picture of the union.
        town.Until(() => iron.Union.UnionIdx == 0 && !jade.Union.IsSameUnion(iron.HeroId)
            && jade.Union.OtherGuildNames() is [], "the parting");
        // The union outlives the guild that left, and also the order to dissolve it, which came
        // from a guild that doesn't lead it.
        Assert.True(jade.Union.IsHeroUnionMaster);
    }

    [Fact]
    public async Task A_member_travels_to_one_who_has_fallen_and_called_him()
    {
        await using var town = NewTown();
        var (fallen, helper) = (Lead(town, "Annika", "JadeHall"), town.Settler("Carlos").Game);
        Invite(town, fallen, helper);
        Travel(town, fallen, Field);
        // Damage of the largest number kills whatever life the hero has, and naming him as the
        // source spares the test an opponent.
        Arrange(town, fallen, hero => hero.Suffer(new() { RealDamage = uint.MaxValue }, hero, hero.World.Now));
        fallen.Guild.SosSend(helper.HeroId, Village, 0, 0); // the server knows better where he lies
        // The map that arrives is the field, although the call named the village.
        town.Until(() => helper.Guild.Sos.TargetMap == Field, "the call");
        helper.Guild.SosAnswer(yes: true);
        // The order matters: first the answer, then the server's leave, and then the change of map
        // with state 2, where an ordinary journey uses 1.
        town.Until(() => helper.Guild.Sos.Requested, "the leave to come");
        helper.ChangeMap(Field, 0, 0, state: 2);
        town.Until(() => helper is { State: GameState.InWorld, MapNum: Field }, "the helper's arrival");
    }

    private static Town NewTown()
    {
        // The slash has the weapon kind 1, the same number as the WeaponType of item 11000. Its
        // attack factor is 1 at each level, and the weapon's least and greatest damage are both
        // 200, so neither adds a spread to the blow.
        var slash = new SkillInfo { Index = Slash, Range = 400, WeaponKind = 1 };
        slash.SetArray(SkillCode.Attack, [.. Enumerable.Repeat(1f, SkillInfo.Levels)]);
        Atlas.Person[] people = [new(76, 1, start, Job.KeepsGuilds), new(79, 2, start, Job.KeepsGoods)];
        ItemInfo[] items = [new() { Idx = 11000, WeaponType = 1, MeleeMin = 200, MeleeMax = 200 },
            new() { Idx = Potion, Kind = ItemKind.YoungYak }];
        return new(new()
        {
            Atlas = new([new(Village, true, start) { People = people }, new(Field, false, start)], []),
            Lore = new([], [slash], items),
            TestRuns = true,
        });
    }

    /// <summary>The master of a guild of the highest level that is fit for war.</summary>
    private static GameClient Lead(Town town, string name, string guild)
    {
        var game = town.Settler(name).Game;
        foreach (string order in (string[])[$"guild {guild} 5", "guildmembers 4", $"setmoney {Purse}"]) game.Chat.Say(".mock " + order);
        // The guild has 5 members once the 4 added ones join the master. The purse is set by the
        // last order, so its sum shows that all three are done.
        town.Until(() => game.Guild.MemberCount == 5 && game.World!.Money == Purse, guild);
        return game;
    }

    private static void Invite(Town town, GameClient master, GameClient guest)
    {
        master.Guild.AddMemberSyn(guest.HeroId);
        town.Until(() => guest.Guild.Invitation.InviteOpen, "the invitation");
        guest.Guild.Invitation.AddMemberAccept();
        // Waits for both sides: the guest must know his rank, and the master must find him in the
        // guild's list.
        town.Until(() => guest.Guild.HeroRank == MemberRank && master.Guild.Find(guest.HeroId) != null, "the new member");
    }

    private static void Travel(Town town, GameClient game, int map)
    {
        game.ChangeMap(map, 0, 0, state: 1);
        town.Until(() => game.State == GameState.InWorld && game.MapNum == map, $"map {map}");
    }

    /// <summary>
    /// Any event in the list will do, even an old one, so a second wait for the same number at the
    /// same client would end at once.
    /// </summary>
    private static bool Said(GameClient game, int msg) => game.Guild.Events.Any(e => e.Msg == msg);

    /// <summary>
    /// The change works on the hero in the server's roster, who must be there. Ask wants an answer,
    /// hence the true that nobody reads.
    /// </summary>
    private static void Arrange(Town town, GameClient game, Action<Hero> change) => town.Ask(world =>
    {
        change(world.Roster.Find(game.HeroId)!.Hero!);
        return true;
    });
}
