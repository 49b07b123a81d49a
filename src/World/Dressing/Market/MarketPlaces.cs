namespace VQ.World;

/// <summary>Where the holiday market stands on the festival town's map: x and z in metres. Heights come from the ground.</summary>
public static class MarketPlaces
{
    public const float BoothYaw = 0;

    public static readonly Vector2[] TrainingMarket =
        [new(41.4f, 101.7f), new(45.9f, 101.7f), new(56.3f, 101.7f), new(60.8f, 101.7f), new(65.3f, 101.7f), new(69.8f, 101.7f)];

    public static readonly Vector2 SleighPosition = new(90, 72.5f);
    public static readonly Vector2 SantaSpot = new(93.65f, 72.9f), SnowmanSpot = new(95.8f, 73.5f);
    public static readonly Vector2 StagSpot = new(86.4f, 72.3f), CalfSpot = new(84.7f, 72.1f);
    public static readonly Vector2[] PlazaSnowmen = [new(85.8f, 74.9f), new(98.1f, 75.4f), new(96.8f, 84.6f)];

    /// <summary>The middle of the plaza.</summary>
    public static readonly Vector2 GreatTree = new(92, 79);

    /// <summary>The tree's meshes lie around this place; its node moves them to where it stands.</summary>
    public static readonly Vector2 TreeModelledAt = new(78, 90);

    public static readonly (Vector2 Place, float Scale)[] MarketTrees = [(new(38.1f, 100.8f), 0.25f), (new(73.6f, 101.1f), 0.3f)];

    /// <summary>Rows of a left, a middle and a right post.</summary>
    public static readonly Vector2[][] CanopyPosts =
    [
        [new(59, 63), new(78, 63), new(107, 63)],
        [new(57, 70), new(79, 70), new(105, 70)],
        [new(57, 88), new(80, 88), new(103, 88)],
        [new(55, 98), new(81, 98), new(102, 98)],
        [new(67, 115), new(82, 115), new(101, 115)],
    ];
}
