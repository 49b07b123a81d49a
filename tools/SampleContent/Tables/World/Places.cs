using System.Numerics;

namespace VQ.SampleContent;

/// <summary>
/// Where things are, in cm from a map's south-west corner. Every map is a square of <see cref="MapSide"/>, but for the small test grounds.
/// Maps keep the ground free and level around these places; people, portals and monsters are put on them.
/// </summary>
public static class Places
{
    public const float MapSide = 51_200;

    public const int Town = 17, Field = 19, Cave = 60, Village = 1, Arena = 120;
    public const int TigerValley = 59, TigerDen = 72, LakeShore = 18, FishKingGrotto = 75;
    public const int Survival = 42, EventCourt = 143, TrainingYard = 144;
    public const int WillowTown = 12, BambooTown = 6, PineTown = 7;
    public const int Castle = 20, Tournament = 28, Fort = 26, GuildWar = 30; // on the last two, clients let everybody strike everybody
    /// <summary>For tests of the map loader: plain ground, and the same with compressed tiles.</summary>
    public const int TestGround = 90, TestGroundPacked = 91;
    /// <summary>Only names in the tables: they have no ground, and no way leads to the first.</summary>
    public const int Crossroads = 6, PinePass = 67, ReedMarsh = 13;

    /// <summary>The upper town: where new characters arrive, and where everybody they need stands around them.</summary>
    public static readonly Vector2 UpperSquare = new(17_800, 35_400);
    /// <summary>Where fists are trained.</summary>
    public static readonly Vector2 PracticeYard = new(20_100, 39_000);
    /// <summary>Free meadows in the upper town: beside the road down to the market, and between yard and pond.</summary>
    public static readonly Vector2 RoadMeadow = new(15_600, 24_000), PondShore = new(24_600, 39_700);
    /// <summary>The market square in the lower town, with the festival.</summary>
    public static readonly Vector2 MarketSquare = new(9_200, 7_900);
    /// <summary>The gate between both, with the way out to the field.</summary>
    public static readonly Vector2 TownGate = new(10_350, 20_300);

    /// <summary>The lower town's outer gate, with the way to the village in the snow.</summary>
    public static readonly Vector2 SouthGate = new(9_200, 3_500);

    public static readonly Vector2 VillageSquare = new(25_600, 25_600);
    public static readonly Vector2 VillageRoad = new(25_600, 20_800);
    public static readonly Vector2 VillageGate = new(25_600, 29_300);
    public static readonly Vector2 ArenaArrival = new(9_700, 9_700), ArenaExit = new(8_000, 10_300);

    public static readonly Vector2 FieldArrival = new(30_000, 10_100), FieldGate = new(30_000, 8_400), CaveMouth = new(44_000, 41_000);
    public static readonly Vector2 CaveArrival = new(6_000, 6_000), CaveExit = new(6_000, 5_000);

    /// <summary>Where the field's ways to the two bosses begin, and where they come out.</summary>
    public static readonly Vector2 TigerTrail = new(42_700, 30_800), LakeTrail = new(30_200, 21_300);
    public static readonly Vector2 ValleyGate = new(13_500, 33_800), ShoreGate = new(5_550, 3_800);
    /// <summary>Where those stand who lead on to a boss.</summary>
    public static readonly Vector2 HuntersCamp = new(13_560, 37_050), FishersShore = new(5_140, 5_850);
    /// <summary>Both rooms of the bosses are laid out alike.</summary>
    public static readonly Vector2 RoomArrival = new(25_600, 23_900), RoomExit = new(25_600, 22_600), RoomBoss = new(25_600, 26_200);

    /// <summary>The middle of the survival arena, of the event's court and of the training yard.</summary>
    public static readonly Vector2 GroundMiddle = new(25_600, 25_600);
    public static readonly Vector2 SurvivalGate = new(24_500, 24_600), SurvivalExit = new(25_600, 23_500);

    /// <summary>Where the road to the small towns leaves the village, and where it enters and leaves each of them.</summary>
    public static readonly Vector2 TownsRoad = new(26_700, 24_600), RoadSouth = new(25_600, 23_400), RoadNorth = new(25_600, 27_800);
}
