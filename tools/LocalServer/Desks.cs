using VQ.Net;

namespace VQ.LocalServer;

/// <summary>
/// Every desk that serves heroes. A desk is one feature: its <c>Open</c> names the requests, orders, commands and
/// events that it answers. It never awaits between its check and its change, so nothing can come between the two.
/// </summary>
public static class Desks
{
    public static void Open(World world, Routes<Hero> routes)
    {
        // Being in the world
        new MoveDesk(world).Open(routes);
        new PostureDesk().Open(routes);
        new TravelDesk(world).Open(routes);
        new ExitDesk(world).Open(routes);
        new TestDesk(world).Open();

        // Fighting
        new SkillDesk(world).Open(routes);
        new ReviveDesk(world).Open(routes);
        new SpiritDesk(world).Open(routes);
        PointDesk.Open(routes);
        new LearningDesk(world).Open(routes);
        new AbilityDesk(world).Open(routes);
        QuickDesk.Open(routes);
        HuntDesk.Open(world);

        // Everybody in the survival arena is an enemy, also members of one party, so its attack rule is asked first.
        new SurvivalDesk(world).Open(routes);

        // Parties, duels and party wars. Their attack rules are asked before those of later desks.
        PartyDesks.Open(world, routes);

        // Quests, dungeons and the special grounds
        new AdviceDesk(world).Open();
        new JournalDesk(world).Open(routes);
        new StageDesk(world).Open(routes);
        new BossRoomDesk(world).Open(routes);
        new LetterDesk(world).Open();
        new DungeonDesk(world).Open(routes);
        new TrainingDesk(world).Open(routes);
        new EventDesk(world).Open(routes);

        // Items
        world.Uses.Open(routes);
        new BagDesk(world.GameData).Open(routes);
        new TidyDesk(world).Open(routes);
        new PotionDesk(world).Open();
        new VipDesk(world).Open(routes); // its boxes before the ordinary ones
        new BoxDesk(world).Open();
        new LootDesk(world).Open();
        new StoneDesk(world).Open(routes);
        new UniqueMixDesk(world).Open(routes);
        new MixDesk(world).Open(routes);
        new ReinforceDesk(world).Open(routes);
        new DissolveDesk(world).Open(routes);
        new QualityDesk(world).Open(routes);
        new LuckyDrawDesk(world).Open(routes);
        new CodeDesk(world).Open(routes);
        new BailDesk(world).Open(routes);
        new ItemOrders(world).Open();
        new TicketOrders(world).Open();

        // Mall goods and tickets
        new MallUseDesk(world).Open(routes);
        new MallClock(world).Open(routes);
        new MallStorageDesk(world).Open(routes);
        new SealDesk(world).Open(routes);
        new CostumeDesk(world).Open(routes);
        new SkinDesk(world).Open(routes);
        ShoutDesk.Open(routes);
        new ChaseDesk(world).Open(routes);
        new RevivalDesk(world).Open(routes);
        new TravelPointDesk(world).Open(routes);
        ScrollTravel.Open(world);
        new LookTicketDesk(world).Open(routes);
        new GearTicketDesk(world).Open(routes);
        new SkillTicketDesk(world).Open(routes);
        GrowthTicketDesk.Open(routes);

        // Pets
        new SummonDesk(world).Open(routes);
        new PetDesk(world).Open(routes);
        new PetGrowthDesk(world).Open(routes);

        // Game masters
        new GmTravelDesk(world).Open();
        new GmPoliceDesk(world).Open();
        new GmGrowthDesk(world).Open();
        new GmGiftDesk(world).Open();
        new GmTuningDesk(world).Open();
        new GmWorldDesk(world).Open();
        new EventMonsterDesk(world).Open();

        // Trade between players, stalls and coins
        new TradeDesk(world).Open(routes);
        OfferDesk.Open(routes);
        new StallDesk(world).Open(routes);
        ShelfDesk.Open(routes);
        SaleDesk.Open(routes);
        new StallSearchDesk(world).Open(routes);
        PoolDesk.Open(routes);
        new MarketDesk(world).Open(routes);
        new TradeOrders(world).Open();
        new StallOrders(world).Open();

        // Talking
        new ChatDesk(world).Open(routes);
        new ChatOrders(world).Open();
        new ItemLinkDesk(world).Open(routes);
        new MeetingDesk(world).Open();
        new FriendDesk(world).Open(routes);
        new NoteDesk(world).Open(routes);
        new MarriageDesk(world).Open(routes);
        new DiscipleDesk(world).Open(routes);
        new FriendOrders(world).Open();

        // Rankings and live events
        new InspectionDesk(world).Open(routes);
        new RankingDesk(world).Open(routes);
        new JackpotDesk(world).Open();
        new ReportDesk(world).Open(routes);
        new EventNoticeDesk(world).Open();
        new PlayTimeDesk(world).Open();
        new ActivityDesk(world).Open();

        // Titans
        var rides = new TitanRideDesk(world);
        rides.Open();
        new TitanOrders(world, rides).Open();
        TitanDissolutionDesk.Open(routes);

        // Guilds
        var trainees = new TraineeDesk(world);
        trainees.Open(routes);
        new GuildDesk(world, trainees).Open(routes);
        new GuildOfficeDesk(world).Open(routes);
        new GuildGrowthDesk(world).Open(routes);
        new GuildPointDesk(world).Open(routes);
        new GuildStoreDesk(world).Open(routes);
        new GuildSosDesk(world).Open(routes);
        new UnionDesk(world).Open(routes);
        new FieldWarDesk(world).Open(routes);
        new GuildOrders(world).Open();

        // The people of the maps
        new SpeechDesk(world).Open(routes);
        var merchant = new MerchantDesk(world);
        merchant.Open(routes);
        new ShopDesk(world, merchant).Open(routes);
        new StoreDesk(world).Open(routes);

        // Wars. They take some speeches and map changes from the desks above.
        Wars.Open(world, routes);

        // Player killing. It is judged after every contest and war.
        new PkDesk(world).Open(routes);

        // No safe, and no workshop for titans
        routes.Ignore(MP.ITEM,
            P.MP_ITEM_SAFE_CHECK_SYN, P.MP_ITEM_SAFE_CHANGE_SYN, P.MP_ITEM_SAFE_LOCK_SYN,
            P.MP_ITEM_TITANMIX_SYN, P.MP_ITEM_TITANUPGRADE_SYN, P.MP_ITEM_TITANBREAK_SYN, P.MP_ITEM_TPM_SYN, P.MP_ITEM_TITAN_REGISTER_SYN,
            P.MP_ITEM_TITAN_EQUIP_REPAIR_SYN, P.MP_ITEM_TITAN_EQUIP_REPAIR_TOTAL_SYN);
    }
}
