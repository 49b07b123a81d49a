/*
 * Plays guild life through real client sessions against a server with one village and one field.
 * Each test sends requests from two or three clients and waits with Until for the answer at the
 * client concerned. Where play would take too long or can't reach a state, Arrange changes the
 * hero on the server directly, and Invoke reads the server's own records. The steps common to
 * these tests, such as Lead, Invite and Travel, come from GuildPlay.
 */
using System.Numerics;
using VQ.Data;
using static VQ.Net.GuildSession;

namespace VQ.LocalServer.Tests;

/// <summary>Guilds through the clients' real sessions.</summary>
public class GuildTests
{
    private const ushort Potion = 8000, Village = 17, Field = 19;
    private static readonly Vector2 start = new(5_000, 5_000);

    [Fact]
    public async Task A_guild_with_its_ranks_mark_and_warehouse_outlasts_a_restart()
    {
        await using var server = StartServer();
        var master = server.EnterNewPlayer("Annika").Game;
        var member = server.EnterNewPlayer("Carlos").Game;
        // Leadership is given before the first try, so that the level alone separates the refusal
        // from the success that follows.
        server.Arrange(master, hero => Abilities.Of(hero.Character).Set(GuildDesk.Leadership, 1));
        master.Guild.Membership.CreateGuildSyn("JadeHall", "", usable: true);
        server.Until(() => Said(master, 44), "the refusal of a beginner");
        server.Arrange(master, hero => hero.SetLevel(CreateLevel));
        master.Guild.Membership.CreateGuildSyn("JadeHall", "", usable: true);
        server.Until(() => master.Guild.Level == 1, "the guild");
        server.Invite(master, member);
        // The level is set on the server directly, without the growth that play would need.
        server.Arrange(master, hero => GuildGrowthDesk.SetLevel(hero.World, hero.Guild()!, 3));

        // An ordinary member may not change the mark. Message 44 is looked for among the member's
        // events, so the one that the master got earlier doesn't count.
        member.Guild.Offices.SendMarkUpdate(new byte[GuildWire.Mark]);
        server.Until(() => Said(member, 44), "the refusal of a member's mark");
        // The bytes count up from 0 and start again after 255, so a mark that is cut, shifted or
        // reordered would differ in the comparison after the restart.
        byte[] pixels = [.. Enumerable.Range(0, GuildWire.Mark).Select(i => (byte)i)];
        master.Guild.Offices.SendMarkUpdate(pixels);
        // The next two requests name no member. They act on the selected one, so the selection has
        // to come first.
        master.Guild.SelectedMember = member.HeroId;
        master.Guild.Offices.ChangeMemberRank(ViceMaster);
        master.Guild.Offices.GiveNickNameSyn("Second");
        // Looks at the member through the master's client, which proves that the nickname and the
        // mark were sent on to others.
        server.Until(() => master.World!.CharacterOf(member.HeroId) is { NickName: "Second", MarkName: not 0 }, "the member's badge");
        var heard = new List<string>();
        member.Chat.Line += line => heard.Add(line.Line);
        master.Chat.Guild("welcome", master.Guild.Id);
        server.Until(() => heard.Contains("[Annika]: welcome"), "the guild's line");

        // Both open the warehouse, because the test then follows each change at the other's
        // client.
        foreach (var game in (GameClient[])[master, member]) game.Guild.Warehouse.OpenWarehouse(0);
        server.Until(() => !master.Guild.Warehouse.StorageLocked && !member.Guild.Warehouse.StorageLocked, "the warehouse");
        var potions = master.World!.InventoryItems().First(item => item.InfoIdx == Potion);
        // 545 is the cell in the warehouse where the potions are found again below, and 75 is the
        // place in the member's bag to which they go.
        master.Guild.Warehouse.MoveItem(potions, 545);
        master.Guild.Warehouse.PutMoney(700, deposit: true, dealState: true);
        server.Until(() => member.Guild.Warehouse is { Balance: 700, Storage.Count: 1 }, "the other to see both arrive");
        // One more than the balance of 700 must be refused. The 200 then leave 500, a sum that
        // couldn't come about if the 701 had been paid out.
        member.Guild.Warehouse.PutMoney(701, deposit: false, dealState: true);
        member.Guild.Warehouse.PutMoney(200, deposit: false, dealState: true);
        member.Guild.Warehouse.MoveItem(member.Guild.Warehouse.Storage[545], 75);
        server.Until(() => master.Guild.Warehouse is { Balance: 500, Storage.Count: 0 } && member.Items.At(75) != null, "both to be taken");
        // The same id shows that the item itself has moved and that no new one was made in its
        // place.
        Assert.Equal(potions.Id, member.Items.At(75)!.Id);

        await server.Restart();
        // Carlos comes back with a new client, so what it knows of the guild has come from the
        // restarted server.
        var again = server.Client();
        server.LogIn(again, "Carlos", "secret99");
        server.EnterWorld(again);
        var guild = again.Game.Guild;
        server.Until(() => guild.MemberCount == 2 && guild.Mark(guild.Hero!.MarkName) != null, "the guild and its mark");
        // The last value is the master's presence: Annika hasn't logged in again, so the first
        // member is offline.
        Assert.Equal(("JadeHall", ViceMaster, "Second", false),
            (guild.Name, guild.HeroRank, guild.Hero!.NickName, guild.Members[0].Online));
        Assert.Equal(pixels, guild.Mark(guild.Hero.MarkName));
        // Asks the server's own book, since this client hasn't opened the warehouse after the
        // restart.
        Assert.Equal(500u, server.Invoke(world => GuildBook.Of(world).Find("JadeHall")!.Money));
    }

    /// <summary>
    /// Covers two requests that were valid when the client learned of the thing, but not when the
    /// server gets them: taking an item that is gone, and accepting an invitation from someone who
    /// has left.
    /// </summary>
    [Fact]
    public async Task A_request_that_comes_too_late_is_refused_with_a_reason()
    {
        const int cell = 545;
        await using var server = StartServer();
        var master = server.Lead("Annika", "JadeHall");
        var member = server.EnterNewPlayer("Carlos").Game;
        var guest = server.EnterNewPlayer("Wenjun").Game;
        var heard = new List<string>();
        member.SystemMessage += heard.Add;
        guest.SystemMessage += heard.Add;
        server.Invite(master, member);

        foreach (var game in (GameClient[])[master, member]) game.Guild.Warehouse.OpenWarehouse(0);
        server.Until(() => !master.Guild.Warehouse.StorageLocked && !member.Guild.Warehouse.StorageLocked, "the warehouse");
        master.Guild.Warehouse.MoveItem(master.World!.InventoryItems().First(item => item.InfoIdx == Potion), cell);
        server.Until(() => Array.TrueForAll([master, member], game => game.Guild.Warehouse.Storage.ContainsKey(cell)), "the potions");
        // Keeps the item as the member saw it. Once the master has taken it, the member's storage
        // no longer holds it, and the late request needs it as its argument.
        var potions = member.Guild.Warehouse.Storage[cell];
        master.Guild.Warehouse.MoveItem(master.Guild.Warehouse.Storage[cell], 75);
        server.Until(() => member.Guild.Warehouse.Storage.Count == 0, "the potions to be taken");
        member.Guild.Warehouse.MoveItem(potions, 75);
        // Remove gives true when the text was there and takes it out, so the wait checks the
        // message and uses it up in one step.
        server.Until(() => heard.Remove("มีคนหยิบของชิ้นนี้ไปก่อนแล้ว"), "the news that somebody was faster");

        // The shared Invite step would accept at once. Here the master has to leave between the
        // invitation and the answer.
        master.Guild.Invitation.AddMemberSyn(guest.HeroId);
        server.Until(() => guest.Guild.Invitation.InviteOpen, "the invitation");
        master.Close();
        // Closing the client isn't enough: the server must have noticed it, or the answer could
        // still find the master online. A hero missing from the roster counts as gone too.
        server.Until(() => server.Invoke(world => world.Roster.Find(master.HeroId)?.Online != true), "the master to be gone");
        guest.Guild.Invitation.AddMemberAccept();
        server.Until(() => heard.Remove("ผู้ที่เชิญคุณไม่อยู่ในเกมแล้ว"), "why the invitation has failed");
    }

    /// <summary>
    /// The same request is made twice, with 1 money in the guild and with none. The refused one
    /// must leave the registry and the applicant alone, and the granted one must clear the
    /// application.
    /// </summary>
    [Fact]
    public async Task Only_a_guild_that_is_disbanded_sends_its_applicants_away()
    {
        await using var server = StartServer();
        var master = server.Lead("Annika", "JadeHall");
        var applicant = server.EnterNewPlayer("Carlos").Game;
        master.Guild.Trainees.MunpaRegist();
        server.Until(() => Kept().Recruits, "the registry");
        applicant.Guild.Trainees.MunpaJoin(master.Guild.Id, "");
        server.Until(() => Kept().Applicants.Count == 1, "the application");

        server.Arrange(master, hero => hero.Guild()!.Money = 1); // it would be lost
        master.Guild.Membership.BreakUpGuildSyn("Farewell");
        server.Until(() => Said(master, 55), "the refusal");
        // Moves the clock and runs a tick, so that a farewell begun by mistake would have its
        // chance to show before the check.
        TestServer.Skip(1);
        await server.Local.Tick();
        Assert.Equal((true, 1), (Kept().Recruits, Kept().Applicants.Count));

        // Holds on to the guild itself, because its applicants are still counted after it has been
        // disbanded, when a search by name is no longer a sound way to it.
        var guild = Kept();
        server.Arrange(master, hero => hero.Guild()!.Money = 0);
        master.Guild.Membership.BreakUpGuildSyn("Farewell");
        server.Until(() => master.Guild.Id == 0, "the end");
        TestServer.Skip(1);
        server.Until(() => server.Invoke(_ => guild.Applicants.Count) == 0, "the farewell");

        Guild Kept() => server.Invoke(world => GuildBook.Of(world).Find("JadeHall")!);
    }

    [Fact]
    public async Task A_guild_that_leaves_its_union_is_out_of_it_for_everybody()
    {
        await using var server = StartServer();
        var jade = server.Lead("Annika", "JadeHall");
        var iron = server.Lead("Carlos", "IronFist");
        jade.Union.CreateSyn("FivePeaks");
        // The second half waits until the one master sees the other as a member of a guild, before
        // inviting him by his hero's id.
        server.Until(() => jade.Union.IsHeroUnionMaster && jade.World!.CharacterOf(iron.HeroId)?.MunpaID > 0, "the union");
        jade.Union.InviteSyn(iron.HeroId);
        server.Until(() => iron.Union.Events.Any(e => e.Kind == GuildUnionSession.EventKind.Invite), "the invitation");
        iron.Union.InviteAnswer(accept: true);
        server.Until(() => jade.Union.IsSameUnion(iron.HeroId) && iron.Union.OtherGuildNames() is ["JadeHall"], "the ally");
        var heard = new List<int>();
        jade.Chat.Line += line => heard.Add(line.Class);
        iron.Chat.Alliance("well met", iron.Union.UnionIdx);
        server.Until(() => heard.Contains(ChatClass.Alliance), "the union's line");

        // Sent while the guild still belongs to the union, so that the missing right is what must
        // stop it. If it were obeyed, the union would be gone and the last check would fail.
        iron.Union.Send(P.MP_GUILD_UNION_DESTROY_SYN, new MSG_DWORD { dwData = iron.Union.UnionIdx }); // iron isn't its master
        iron.Union.SecedeSyn();
        // Both sides must have heard of the parting: one has no union any more, and the other
        // lists no further guild.
        server.Until(() => iron.Union.UnionIdx == 0 && !jade.Union.IsSameUnion(iron.HeroId)
            && jade.Union.OtherGuildNames() is [], "the parting");
        Assert.True(jade.Union.IsHeroUnionMaster);
    }

    [Fact]
    public async Task A_member_travels_to_one_who_has_fallen_and_called()
    {
        await using var server = StartServer();
        var fallen = server.Lead("Annika", "JadeHall");
        var helper = server.EnterNewPlayer("Carlos").Game;
        server.Invite(fallen, helper);
        server.Travel(fallen, Field);
        // The greatest possible damage fells the hero for certain. He is passed as his own
        // striker, so no second fighter is needed.
        server.Arrange(fallen, hero => hero.TakeDamage(new() { RealDamage = uint.MaxValue }, hero, hero.World.Now));
        fallen.Guild.SosSend(helper.HeroId, Village, 0, 0); // the server ignores this place and uses the hero's real one
        // The call was sent with the village, 17, yet it must arrive with the field, 19, where the
        // hero lies.
        server.Until(() => helper.Guild.Sos.TargetMap == Field, "the call");
        helper.Guild.SosAnswer(yes: true);
        // The helper may change maps after the server has granted it, so the journey waits for
        // this sign.
        server.Until(() => helper.Guild.Sos.Requested, "the leave to come");
        helper.ChangeMap(Field, 0, 0, state: 2);
        server.Until(() => helper is { State: GameState.InWorld, MapNum: Field }, "the helper's arrival");
    }

    private static TestServer StartServer()
    {
        // Creating a guild and using its warehouse are served by two different persons, and both
        // stand in the village where new players begin.
        Atlas.Person[] people = [new(76, 1, start, Job.KeepsGuilds), new(79, 2, start, Job.KeepsGoods)];
        ItemInfo[] items = [new() { Idx = 11000, WeaponType = 1, MeleeMin = 200, MeleeMax = 200 },
            new() { Idx = Potion, Kind = ItemKind.YoungYak }];
        return new(new()
        {
            Atlas = new([new(Village, true, start) { People = people }, new(Field, false, start)], []),
            GameData = new([], [], items),
            TestRuns = true,
        });
    }

    /// <summary>
    /// Searches the whole list of events, so an old message with the same number satisfies it too.
    /// Within a test, wait for a number once per client.
    /// </summary>
    private static bool Said(GameClient game, int msg) => game.Guild.Events.Any(e => e.Msg == msg);
}
