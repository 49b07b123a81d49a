/*
 * Checks that no wait for an answer locks the player out. Rows holds, for each named wait of the
 * client, an action that starts it and the server answers that end it; Names takes the names from
 * the client itself, so a new wait without a row fails. The theory runs each name through silence,
 * late answers, double answers and answers to other requests. Time passes through the test clock
 * Now and Client.Poll in PassMinute. One client serves a whole run, so rows must cope with the
 * state that others leave behind.
 */
using Xunit;
using static VQ.Net.MP;
using static VQ.Net.P;

namespace VQ.Net.Tests;

/// <summary>
/// Every answer that the client waits for. The server may keep silent, answer late or twice, or refuse something else: a minute
/// later the player can do the same thing again, and everything else.
/// </summary>
public sealed class PendingRequestTests : ItemTest
{
    private const uint Friend = 6001;
    private const int LongestWork = 75_000; // an engraving takes a minute by itself

    /// <summary>
    /// Direction and Coins repeat what the two pool rows ask for (Buy, 9), so the answer fits the
    /// request.
    /// </summary>
    private static readonly PoolAnswer quote = new() { Direction = PoolSwapSession.Buy, Coins = 9, Silver = 4 };

    private readonly Dictionary<string, Row> rows;
    /// <summary>
    /// Keeps messages already taken from the client, because an Echo may need a request again after
    /// Next has handed it out.
    /// </summary>
    private readonly List<Packet> sent = [];

    public PendingRequestTests()
    {
        // Trades, duels and applications name this player, so it is put into the world before any
        // row runs.
        Tell(USERCONN, MP_USERCONN_CHARACTER_ADD, new SEND_CHARACTER_TOTALINFO { BaseObjectInfo = new() { dwObjectID = Friend } });
        Client.World!.LevelUpPoint = 9;
        // The wait for item answers has to end within the time that PassMinute lets go by.
        Items.AnswerTimeoutMs = 10_000;
        rows = Rows();
    }

    /// <param name="Ask">Prepares the state that the request needs, and sends it.</param>
    /// <param name="Answers">Server messages, each of which ends the wait.</param>
    private sealed record Row(Action Ask, params Action[] Answers);

    /// <summary>
    /// Theory data is static, so a throwaway client is asked for its waits and just the names are
    /// passed on; the actions need the test's own client and are looked up by name in rows.
    /// </summary>
    public static TheoryData<string> Names =>
        [.. new GameClient(new FakeLookups()).PendingRequests.All.Select(wait => wait.Name).Except(Elsewhere)];

    // What ends with the connection, which the game client's own tests cut.
    private static string[] Elsewhere => ["the next state"];

    /// <summary>
    /// Runs three parts. First silence: the wait runs out, the answers come late, and each request
    /// of the table must still be possible. Then each answer must end the wait, and may come twice.
    /// Last, answers to other requests arrive while this one is pending.
    /// </summary>
    [Theory]
    [MemberData(nameof(Names))]
    public void Every_wait_for_an_answer_ends(string name)
    {
        Assert.True(rows.ContainsKey(name), "the table has no row for " + name);
        var (ask, answers) = rows[name];

        Ask(name);
        PassMinute();
        foreach (var late in answers) late();
        // This also makes the client send each row's request once, which the echoes in the last
        // part depend on: Sent throws if it finds no request to repeat.
        foreach (var other in rows.Keys) Ask(other);
        PassMinute();

        foreach (var answer in answers)
        {
            Ask(name);
            answer();
            // Checked before the clock moves, so it is the answer and not a timeout that has ended
            // the wait.
            Assert.False(Wait(name).Waiting, "the answer ends it");
            answer();
        }
        PassMinute();

        Ask(name);
        // One answer per other row is given, the last. This wait may end or go on; what counts is
        // that time then clears it and the request can be made again.
        foreach (var (other, row) in rows)
            if (other != name) row.Answers.LastOrDefault()?.Invoke();
        PassMinute();
        Ask(name);
    }

    /// <summary>
    /// Single throws when the client has no wait of that name or two of them, so a misspelt row
    /// shows up once it is asked.
    /// </summary>
    private PendingRequest Wait(string name) => Client.PendingRequests.All.Single(wait => wait.Name == name);

    /// <summary>
    /// Lets earlier waits and work run out, so that the request meets a client at rest. A request
    /// that the client declines to make leaves Waiting false and fails here.
    /// </summary>
    private void Ask(string name)
    {
        PassMinute();
        rows[name].Ask();
        Assert.True(Wait(name).Waiting, "the player could not ask for " + name);
    }

    private void PassMinute()
    {
        // The limit is read anew at each step, so a running engraving stretches it to 75 steps of
        // one second. Polling at each step lets timeouts come one after another, as they would in
        // play.
        for (var ms = 0; ms < (Client.FortWar.HeroEngraveState || Client.Siege.HeroEngraveState ? LongestWork : DecisionTimes.Longest); ms += 1000)
        {
            Now += 1000;
            Client.Poll();
        }
        // Comparing names instead of a count makes a failure tell which waits hang. Nor may a
        // silent server count as a failed connection.
        Assert.Empty(Client.PendingRequests.All.Where(wait => wait.Waiting).Select(wait => wait.Name));
        Assert.Empty(Failures);
    }

    /// <summary>
    /// Drains what the client has sent and reads the latest message of that kind. Last throws if
    /// there is none, so a request has to be made before its echo.
    /// </summary>
    private T Sent<T>(int category, int protocol) where T : IWireStruct, new()
    {
        while (Next() is { } p) sent.Add(p);
        return sent.Last(p => p.Is(category, protocol)).Read(new T());
    }

    /// <summary>An answer that repeats the request.</summary>
    private Action Echo<T>(int category, int request, int answer) where T : IWireStruct, new() =>
        () => Tell(category, answer, Sent<T>(category, request));

    private Action Say(int category, int protocol, IWireStruct? body = null) => () => Tell(category, protocol, body ?? new MSGBASE());

    private Action Code(int category, int protocol, uint code = 0) =>
        Say(category, protocol, new MSG_DWORD { dwObjectID = HeroId, dwData = code });

    /// <summary>
    /// With member false the hero is taken out of the guild, which the founding row needs after
    /// guild rows have run.
    /// </summary>
    private void JoinGuild(bool member = true)
    {
        Character.MunpaID = member ? 5u : 0;
        Character.PositionInMunpa = member ? GuildSession.Master : (byte)0;
    }

    private void InGuild(Action then)
    {
        JoinGuild();
        then();
    }

    /// <summary>
    /// Keys must equal the client's wait names. An Ask runs several times and in between other
    /// rows, so it restores what it needs each time: items, party, guild or trade. Where the server
    /// begins the matter, as with being looted or an engraving, Ask is itself a server message. The
    /// last answer of a row is also the one played against other requests.
    /// </summary>
    private Dictionary<string, Row> Rows() => new()
    {
        // At the characters
        ["a character's creation"] = new(() => AtCharacters(() => Client.CreateCharacter("Crane", 0, 0, 0, 0, 0, 0)),
            Say(USERCONN, MP_USERCONN_CHARACTER_MAKE_NACK)),
        ["a character's deletion"] = new(() => AtCharacters(() => Client.DeleteCharacter(HeroId)),
            Say(USERCONN, MP_USERCONN_CHARACTER_REMOVE_ACK), Code(USERCONN, MP_USERCONN_CHARACTER_REMOVE_NACK)),

        // NPCs and ways
        ["an NPC's time for a talk"] = new(() => Client.Npc.Speak(1, 74),
            Say(NPC, MP_NPC_SPEECH_ACK, new MSG_DWORD2 { dwData1 = 1, dwData2 = 74 }), Code(NPC, MP_NPC_SPEECH_NACK)),
        ["a dealer's goods"] = new(() => Client.Npc.OpenDealer(74),
            Say(ITEM, MP_ITEM_DEALER_ACK, new MSG_WORD { wData = 74 }), Say(ITEM, MP_ITEM_DEALER_NACK)),
        ["the warehouse's contents"] = new(() =>
        {
            Client.Npc.Load();
            Client.Npc.RequestWarehouse(79);
        }, Say(ITEM, MP_ITEM_PYOGUK_ITEM_INFO_ACK, new SEND_PYOGUK_ITEM_INFO())),
        ["less bad fame for gold"] = new(() => Client.Npc.PayBailInGold(2),
            Code(CHAR, MP_CHAR_BADFAME_GOLD_ACK), Say(CHAR, MP_CHAR_BADFAME_GOLD_NACK)),
        ["another map"] = new(() => Client.ChangeMap(6, 0, 0, 0), Say(USERCONN, MP_USERCONN_CHANGEMAP_NACK)),
        ["the channels of another map"] = new(() => Client.AskMapChannels(6, 0),
            Say(USERCONN, MP_USERCONN_CHANGEMAP_CHANNELINFO_ACK, new MSG_CHANNEL_INFO()), Say(USERCONN, MP_USERCONN_CHANGEMAP_CHANNELINFO_NACK)),
        ["the travelling merchant"] = new(() => Client.Bobusang.AddGuest(300),
            Say(BOBUSANG, MP_BOBUSANG_ALL_DEALITEMINFO_TO_GUEST), Say(BOBUSANG, MP_BOBUSANG_ADD_GUEST_NACK)),
        ["another stage"] = new(() => Client.Dungeon.ChangeStage(1), () => Tell(CHAR, MP_CHAR_CHANGESTAGE_NACK, 121, HeroId)),
        ["the way into a dungeon"] = new(() => Client.Dungeon.RequestEntrance(1, 0, 0, 60), Code(INSDUNGEON, MP_INSDUNGEON_ENTRANCE_NACK)),
        ["the use of a boss's pass"] = new(() => Client.Dungeon.UsePass(Own(0, DungeonSession.PassTiger)),
            () => Tell(ITEMEXT, MP_ITEMEXT_NJQUEST_ACK, 211, HeroId), Say(ITEMEXT, MP_ITEMEXT_NJQUEST_NACK)),
        ["the way to the training ground"] = new(() => Client.Suryun.Go(101), Code(SURYUN, MP_SURYUN_GOSURYUNMAP_NACK)),

        // The bag
        ["a change of the bag"] = new(() =>
        {
            // An acknowledged move may have emptied slot 0, so a sword is put there for each
            // request.
            Own(0, Sword);
            Items.Move(0, 1);
        }, Echo<MSG_ITEM_MOVE_SYN>(ITEM, MP_ITEM_MOVE_SYN, MP_ITEM_MOVE_ACK), Say(ITEM, MP_ITEM_MOVE_NACK), Code(ITEM, MP_ITEM_ERROR_NACK)),
        ["the use of an item"] = new(() =>
        {
            Own(0, Potion, 5);
            Items.Use(0);
        }, Echo<MSG_ITEM_USE_SYN>(ITEM, MP_ITEM_USE_SYN, MP_ITEM_USE_ACK), Code(ITEM, MP_ITEM_USE_NACK), Code(ITEM, MP_ITEM_USE_CHANGEITEM_NACK)),
        ["the result of a craft"] = new(() => Client.Craft.Dissolve(Own(0, Sword)),
            Say(ITEM, MP_ITEM_DISSOLUTION_ACK), Say(ITEM, MP_ITEM_DISSOLUTION_NACK)),
        ["a tool's work on an item"] = new(() => Items.ApplyStone(Own(0, ItemIds.LockStone), Own(1, Sword)),
            () => Tell(ITEM, MP_ITEM_LOCKEX_NACK, 125, HeroId, 0u, 1u, (uint)ItemIds.LockStone, 0u)),
        ["the bag's new order"] = new(() => Items.TidySyn(), () => Tell(ITEMEXT, MP_ITEMEXT_TIDY_ACK, 6991, HeroId), Code(ITEMEXT, MP_ITEMEXT_TIDY_NACK)),
        ["the use of a ticket"] = new(() => Items.ChangeName(Own(MallBag, 55352), "Crane"), Code(ITEM, MP_ITEM_SHOPITEM_NCHANGE_NACK)),
        ["the opening of a seal"] = new(() =>
        {
            // The item is marked as sealed so that there is something to open. Both answers name
            // it by its slot, MallBag.
            var item = Own(MallBag, 55101);
            item.ItemParam |= ITEMBASE.SealedBit;
            Items.UnsealShopItem(item);
        }, Code(ITEM, MP_ITEM_SHOPITEM_UNSEAL_ACK, MallBag), Code(ITEM, MP_ITEM_SHOPITEM_UNSEAL_NACK, MallBag)),
        ["the sealing of an item"] = new(() =>
        {
            // The order matters: the scroll opens the sealing, the item in the next slot is
            // chosen, and SealSyn sends the request for it.
            Items.SealOpen(Own(MallBag, ItemIds.SealScroll));
            Items.SealItem = Own(MallBag + 1, 55101);
            Items.SealSyn();
        }, Say(ITEM, MP_ITEM_SHOPITEM_SEAL_ACK), Say(ITEM, MP_ITEM_SHOPITEM_SEAL_NACK)),
        ["the stored places"] = new(() => Items.RequestTravelPoints(_ => { }),
            Say(ITEM, MP_ITEM_SHOPITEM_MPINFO, new TravelPointList { Show = true })),
        ["a point scroll"] = new(() => Items.AllocatePoints(Own(MallBag, ItemIds.PointScroll), [1, 0, 0, 0]),
            Code(ITEM, MP_ITEM_ADDPOINT_ACK), Code(ITEM, MP_ITEM_ADDPOINT_NACK)),
        ["a stage scroll"] = new(() =>
        {
            Character.Stage = 64;
            Items.ChangeStage(Own(MallBag, ItemIds.StageScroll));
        }, Code(ITEM, MP_ITEM_SHOPITEM_JOBCHANGE_ACK), Code(ITEM, MP_ITEM_SHOPITEM_JOBCHANGE_NACK)),
        ["an option's removal"] = new(() =>
        {
            // The sword in slot 0 refers to option 7, so that option is entered before its removal
            // is asked for.
            Items.Options[7] = new() { dwOptionIdx = 7 };
            Items.ResetGearOption(Own(MallBag, ItemIds.OptionResetScroll), Own(0, Sword, 7));
        }, Code(ITEM, MP_ITEM_SHOPITEM_REINFORCERESET_ACK), Code(ITEM, MP_ITEM_SHOPITEM_REINFORCERESET_NACK)),
        ["gold for an item"] = new(() => Items.RedeemGoldItem(Own(MallBag, 55101), 5),
            Echo<MSG_DWORD3>(ITEM, MP_ITEM_GOLDITEMUSE_SYN, MP_ITEM_GOLDITEMUSE_ACK),
            Echo<MSG_DWORD3>(ITEM, MP_ITEM_GOLDITEMUSE_SYN, MP_ITEM_GOLDITEMUSE_NACK)),
        ["another skin"] = new(() => Items.SelectSkin(Own(MallBag, 55701), 265, 1),
            () => Tell(ITEMEXT, MP_ITEMEXT_SKINITEM_SELECT_NACK, 121, HeroId)),
        ["the mall's storage"] = new(() => Items.ShopStorageSyn(), () => Tell(ITEM, MP_ITEM_SHOPITEM_INFO_ACK, 115, HeroId)),
        ["a pet's improvement"] = new(() =>
        {
            // The pet is tied to the item in slot 0 by its dwDBIdx, and Improve names the pet by
            // that number, so AddOwned comes first. The stone lies in slot 1.
            var pet = new PET_TOTALINFO { PetMasterUserID = HeroId, PetSummonItemDBIdx = Own(0, 16400).dwDBIdx, PetGrade = 1 };
            Client.Pets.AddOwned(pet);
            Client.Pets.Improve(pet.PetSummonItemDBIdx, 1, Own(1, ItemIds.FirstRevivalStone).dwDBIdx);
        }, Say(PET, MP_PET_REVIVAL_ACK, new MSGBASE(HeroId)), Say(PET, MP_PET_REVIVAL_NACK, new MSGBASE(HeroId))),

        // Skills
        ["a change of the quick bar"] = new(() =>
        {
            Own(0, Potion, 5);
            Client.Skills.QuickAdd(3, 0, Potion);
        }, Echo<MSG_QUICK_ADD_SYN>(QUICK, MP_QUICK_ADD_SYN, MP_QUICK_ADD_ACK), Say(QUICK, MP_QUICK_ADD_NACK, new MSG_QUICK_ERROR())),
        ["an art's new place"] = new(() =>
        {
            Learn();
            Client.Skills.MoveMugong(600, 601);
        }, Echo<MSG_MUGONG_MOVE_SYN>(MUGONG, MP_MUGONG_MOVE_SYN, MP_MUGONG_MOVE_ACK), Say(MUGONG, MP_MUGONG_MOVE_NACK)),
        ["an art's removal"] = new(() =>
        {
            // An acknowledged removal takes the art away, so it is learned again for each request.
            Learn();
            Client.Skills.RemoveMugong(600);
        }, Echo<MSG_MUGONG_REM_SYN>(MUGONG, MP_MUGONG_REM_SYN, MP_MUGONG_REM_ACK), Say(MUGONG, MP_MUGONG_REM_NACK)),
        ["an ability's training"] = new(() => Client.Skills.TrainAbility(105, 0),
            Say(CHAR, MP_CHAR_ABILITY_UPGRADE_ACK, new MSG_WORD { wData = 105 }), Say(CHAR, MP_CHAR_ABILITY_UPGRADE_NACK, new MSG_WORD { wData = 105 })),
        ["the outbreak of rage"] = new(Client.Skills.AskMussang,
            Say(CHAR, MP_CHAR_MUSSANG_ACK, new MSG_DWORD { dwObjectID = HeroId }), Say(CHAR, MP_CHAR_MUSSANG_NACK)),
        ["a change of the killing mode"] = new(() => Client.Pk.SendMsgPkOn(dead: false, vimuing: false, hidden: false),
            Code(PK, MP_PK_PKON_ACK, HeroId), Say(PK, MP_PK_PKON_NACK, new MSG_BYTE())),

        // With other players
        ["the end of being looted"] = new(() => Tell(PK, MP_PK_LOOTING_BEINGLOOTED, new MSG_DWORD { dwData = Friend }),
            Code(PK, MP_PK_LOOTING_ENDLOOTING, HeroId)),
        ["a party's founding"] = new(() =>
        {
            Client.Dungeon.ResetParty();
            Client.Dungeon.CreateParty(50, isPublic: true);
        }, Say(PARTY, MP_PARTY_CREATE_NACK, new MSG_BYTE())),
        ["a party's answer to an application"] = new(() =>
        {
            Client.Dungeon.ResetParty();
            var party = new PublicParty { Id = 3, Master = Friend, Max = 99, Limit = 7, IsPublic = true };
            Client.Dungeon.Matching.Add(party);
            Client.Dungeon.ApplyTo(party, out _);
        }, Say(PARTY, MP_PARTY_REQUEST_REFUSAL_ACK), Code(PARTY, MP_PARTY_ERROR)),
        ["the answer to a party's challenge"] = new(() => Tell(PARTYWAR, MP_PARTYWAR_SUGGEST_WAIT, new MSGBASE()),
            Say(PARTYWAR, MP_PARTYWAR_SUGGEST_DENY), Code(PARTYWAR, MP_PARTYWAR_NACK)),
        ["the next step to a duel"] = new(() =>
        {
            // The row for the killing mode may have switched it on; the duel is asked for with it
            // off.
            Character.bPKMode = false;
            Client.Dungeon.ApplyDuel(Friend);
        }, Code(BATTLE, MP_BATTLE_VIMU_END, HeroId), Say(BATTLE, MP_BATTLE_VIMU_APPLY_NACK)),
        ["the answer to an invitation to trade"] = new(Invite,
            Say(EXCHANGE, MP_EXCHANGE_REJECT), Say(EXCHANGE, MP_EXCHANGE_APPLY_NACK)),
        ["the end of an invitation to trade"] = new(() =>
        {
            // The invitation has to be out before it can be withdrawn, and the withdrawal is then
            // awaited in its own right.
            Invite();
            Client.Trade.Cancel();
        }, Say(EXCHANGE, MP_EXCHANGE_WAITING_CANCEL_NACK), Say(EXCHANGE, MP_EXCHANGE_WAITING_CANCEL_ACK)),
        ["a step of a trade"] = new(() => AtTable(() => Client.Trade.OfferMoney(5)),
            Code(EXCHANGE, MP_EXCHANGE_INPUTMONEY_ACK), Say(EXCHANGE, MP_EXCHANGE_INPUTMONEY_NACK)),
        ["a trade's lock"] = new(() => AtTable(() => Client.Trade.ToggleLock()),
            Say(EXCHANGE, MP_EXCHANGE_LOCK_ACK), Say(EXCHANGE, MP_EXCHANGE_LOCK_NACK)),
        ["the own stall's opening"] = new(() => Client.Stall.Open(StallSession.KindSell, "Swords"),
            Say(STREETSTALL, MP_STREETSTALL_OPEN_ACK, new StallTitle { Kind = StallSession.KindSell }), Say(STREETSTALL, MP_STREETSTALL_OPEN_NACK)),
        ["the end at a stall"] = new(() => AtOwnStall(() => Client.Stall.CloseStall()), Say(STREETSTALL, MP_STREETSTALL_CLOSE_ACK)),
        ["a change or a deal at a stall"] = new(() => AtOwnStall(() => Client.Stall.RegisterSell(Own(0, Sword))),
            () => Tell(STREETSTALL, MP_STREETSTALL_FAKEREGISTITEM_ACK, 205, HeroId), Say(STREETSTALL, MP_STREETSTALL_FAKEREGISTITEM_NACK)),
        ["a search over the stalls"] = new(() => Client.Stall.Find(0, StallSession.KindSell),
            () => Tell(STREETSTALL, MP_STREETSTALL_FINDITEM_ACK, 111, HeroId), Code(STREETSTALL, MP_STREETSTALL_FINDITEM_NACK)),
        ["the coin market's list"] = new(() => Client.NftMarket.Refresh(), Say(ITEMEXT, NftMarketSession.ListAck, new MarketPage())),
        ["a purchase at the coin market"] = new(() => Client.NftMarket.Buy(new() { Id = 7, Price = 4 }),
            Say(ITEMEXT, NftMarketSession.BuyAck, new MarketPurchase { ListingId = 7, Result = NftMarketSession.Declined })),
        ["the coin pool's quote"] = new(() => Client.Pool.RequestQuote(PoolSwapSession.Buy, 9), Say(EXCHANGE, PoolSwapSession.QuoteAck, quote)),
        ["a swap with the coin pool"] = new(() =>
        {
            // A swap acts on a quote, so one is asked for and answered first; that leaves the
            // trade as the open wait.
            Client.Pool.RequestQuote(PoolSwapSession.Buy, 9);
            Tell(EXCHANGE, PoolSwapSession.QuoteAck, quote);
            Client.Pool.Trade();
        }, Say(EXCHANGE, PoolSwapSession.TradeAck, new PoolAnswer())),

        // Guilds and wars
        ["a guild's founding"] = new(() =>
        {
            JoinGuild(member: false);
            Client.Guild.Membership.CreateGuildSyn("Jade", "", usable: true);
        }, Say(GUILD, MP_GUILD_CREATE_NACK)),
        ["a bonus for the guild"] = new(() => InGuild(() => Client.Guild.Points.UseGuildPointSyn(1)), Say(GUILD, MP_GUILD_POINT_USEINFO, new MSG_DWORD4())),
        ["the guild's next level"] = new(() => InGuild(() => Client.Guild.Charter.LevelUpSyn(leadership: 50, uint.MaxValue, stage: 1)),
            Say(GUILD, MP_GUILD_LEVELUP_ACK, new MSG_BYTE { bData = 2 }), Say(GUILD, MP_GUILD_LEVELUP_NACK)),
        ["a spin of the lucky wheel"] = new(() => Items.LuckerSyn(), Say(ITEM, MP_ITEM_LUCKER_NACK, new MSG_DWORD { dwData = 2 }),
            Say(ITEM, MP_ITEM_LUCKER_ACK, new MSG_DWORD { dwData = 5 })),
        ["the decision about an applicant"] = new(() => InGuild(() =>
        {
            // The applicant has to be on the list before index 0 can be decided, and the first
            // answer names the same player, Friend.
            Tell(GUILD, MP_GUILD_MUNPA_JOIN_MASTER_ALRAM, new MSG_NAME_DWORD2 { Name = "Wen", dwData1 = Friend });
            Client.Guild.Trainees.MunhaAnswer(0, accept: false);
        }), Say(GUILD, MP_GUILD_MUNHA_DELETE_ACK, new MSG_DWORD2 { dwData1 = Friend }), Say(GUILD, MP_GUILD_MUNHA_ACCEPT_NACK, new MSGBASE())),
        ["the guild's new home"] = new(() => InGuild(() =>
        {
            Client.Guild.Charter.CheckChangeLocation(GuildCharter.FirstHomeEntry, Map, 0);
            Client.Guild.Charter.SendChangeLocation();
        }), Say(GUILD, MP_GUILD_CHANGE_LOCATION_NACK, new MSG_BYTE())),
        ["the warehouse's next page"] = new(() => Client.Npc.BuyWarehousePage(),
            Say(PYOGUK, MP_PYOGUK_BUY_ACK, new MSG_BYTE { bData = 2 }), Say(PYOGUK, MP_PYOGUK_BUY_NACK)),
        ["the guild's warehouse"] = new(() => InGuild(() => Client.Guild.Warehouse.OpenWarehouse(0)), Say(ITEM, MP_ITEM_GUILD_WAREHOUSE_INFO_NACK)),
        ["a move to or from the guild's warehouse"] = new(() => InGuild(() => Client.Guild.Warehouse.MoveItem(Own(0, Sword), GuildSession.WarehouseStart)),
            Echo<MSG_ITEM_MOVE_SYN>(ITEM, MP_ITEM_GUILD_MOVE_SYN, MP_ITEM_GUILD_MOVE_ACK), Say(ITEM, MP_ITEM_GUILD_MOVE_NACK), Say(ITEM, MP_ITEM_MOVE_NACK)),
        ["a service of the siege or the castle"] = new(() => Client.Siege.AskGuildList(), Say(SIEGEWAR, MP_SIEGEWAR_GUILDLIST_ACK), Say(SIEGEWAR, MP_SIEGEWAR_GUILDLIST_NACK)),
        ["the end of an engraving in a castle"] = new(() => Tell(SIEGEWAR, MP_SIEGEWAR_ENGRAVE_ACK, new MSG_DWORD2 { dwData1 = 0, dwData2 = HeroId }),
            () => Tell(SIEGEWAR, MP_SIEGEWAR_CHANGESTATE, new MSG_DWORD { dwData = SiegeWarSession.StateEndSiegeWar }), Say(SIEGEWAR, MP_SIEGEWAR_ENGRAVE_NACK)),
        ["a service of the guild tournament"] = new(() => Client.GTour.AskBattles(), Say(GTOURNAMENT, MP_GTOURNAMENT_BATTLEINFO_ACK)),
        ["a fort's seal or warehouse"] = new(() => Client.FortWar.AskSiegeWare(), Say(FORTWAR, MP_FORTWAR_SIEGEWAREHOUSE_INFO_NACK)),
        ["the way into a fort's war"] = new(() =>
        {
            // JoinSyn takes no arguments, so the start of the war has to tell map and channel
            // first.
            Tell(FORTWAR, MP_FORTWAR_START, new FortWarStart { Map = 26, Channel = 1 });
            Client.FortWar.JoinSyn();
        }, () =>
        {
            // Two refusals in a row make up one answer; the wait is checked after both, not
            // between them.
            for (var channel = 0; channel < 2; channel++) Tell(MOVE, MP_MOVE_RECONN_NACK, new MSG_DWORD());
        }),
        ["an item from the fort's warehouse"] = new(() => Client.FortWar.Warehouse.MoveToInventory(
            new() { Position = FortWarehouse.WareStart }, 0, toEmpty: true, toInventory: true), Code(FORTWAR, MP_FORTWAR_SIEGEWAREHOUSE_ITEM_MOVE_NACK)),
        ["the end of an engraving in a fort"] = new(() => Tell(FORTWAR, MP_FORTWAR_ENGRAVE_START_ACK, 117, HeroId, HeroId, 30u),
            () => Tell(FORTWAR, MP_FORTWAR_END, 111, HeroId), Code(FORTWAR, MP_FORTWAR_ENGRAVE_FAIL, HeroId)),
    };

    /// <summary>
    /// Creating and deleting belong to the character selection, so the state is switched for the
    /// request alone. It goes back to InWorld at once because other rows need the world, and the
    /// wait has to stay open across the switch.
    /// </summary>
    private void AtCharacters(Action then)
    {
        Client.Settle(GameState.CharacterSelect);
        then();
        Client.Settle(GameState.InWorld);
    }

    private void Invite()
    {
        // A trade left open by AtTable is ended first, so that the invitation starts from outside
        // a trade.
        if (Client.Trade.State == ExchangeSession.Phase.Trading) Client.Trade.Leave();
        Client.Trade.Apply(Friend);
    }

    private void AtTable(Action then)
    {
        // Starts a trade if none is running. The money is set anew each time so that the 5 offered
        // are covered.
        if (Client.Trade.State != ExchangeSession.Phase.Trading) Tell(EXCHANGE, MP_EXCHANGE_START, new MSGBASE());
        Client.World!.Money = 100;
        then();
    }

    private void AtOwnStall(Action then)
    {
        // An own stall still open from an earlier request is used again instead of being set up
        // twice.
        if (!Client.Stall.Mine) Client.Stall.TestLocalOwn(StallSession.KindSell, "Swords");
        then();
    }

    /// <summary>
    /// Puts an art at position 600, the place that the rows for moving and removing name.
    /// </summary>
    private void Learn() => Tell(MUGONG, MP_MUGONG_ADD_ACK, new MSG_MUGONG_ADD_ACK
    {
        MugongBase = new() { dwDBIdx = 1, wIconIdx = 101, Position = 600, Sung = 1 },
    });
}
