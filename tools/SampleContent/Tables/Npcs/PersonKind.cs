namespace VQ.SampleContent;

/// <summary>The kinds of people. Each has its model.</summary>
internal static class PersonKind
{
    // The minimap picks a trade's sign by these numbers.
    public const int Smith = 1, Weaver = 2, Healer = 4, Scholar = 5, Clerk = 8, Storekeeper = 10;

    // The client handles these kinds in a special way.
    public const int Changer = 6, RemembersPlaces = 30, PortalKeeper = 31, DungeonKeeper = 88;
    public const int CastleSeal = 16, FortSeal = 17;

    // The local server brings the pedlar by this number.
    public const int Pedlar = 47;

    // The client treats these like any other kind.
    public const int Chest = 60, Steward = 61;
    public const int Elder = 40, Guard = 41, Townsman = 42, Townswoman = 43, Child = 44, Teacher = 45, Official = 46;
}
