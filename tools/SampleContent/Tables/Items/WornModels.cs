namespace VQ.SampleContent;

/// <summary>The part of the body that a worn model replaces, or on which it hangs.</summary>
internal enum BodyPart { None = -1, Hair, Face, Body, Hand, Foot, Weapon, Head, Helmet }

/// <param name="Number">Its place among <see cref="WornModels.Files"/>.</param>
internal sealed record WornModel(BodyPart Part, int Number);

/// <summary>
/// The models of worn items, by number. The model lists of man and woman name these files in this order;
/// a bow, gauntlets and darts have a second file for the other hand, as the avatar wants them.
/// </summary>
public static class WornModels
{
    private static readonly string[] weapons = ["SWORD", "FIST", "SABRE", "SPEAR", "BOW", "DART"];

    public static readonly string[] Files =
    [
        "SWORD01.MOD", "FIST01.MOD", "SABRE01.MOD", "SPEAR01.MOD", "BOW01.MOD", "DART01.MOD",
        "BODY01.MOD", "BODY02.MOD", "BODY03.MOD", "FOOT01.MOD", "FOOT02.MOD", "HAT01.MOD", "WING01.MOD", "HAT02.MOD",
        "WING02.MOD", "WING03.MOD", "BODY04.MOD",
        "BODY05.MOD", "BODY06.MOD", "BODY07.MOD", "BODY08.MOD", "FOOT03.MOD", "FOOT04.MOD", "FOOT05.MOD", "FOOT06.MOD", "HAT03.MOD", "HAT04.MOD",
        .. from step in Enumerable.Range(2, 4) from kind in weapons select $"{kind}{step:00}.MOD",
        "SWORD06.MOD",
    ];

    internal static readonly WornModel DippedRobe = Of(BodyPart.Body, "BODY01"), LeafRobe = Of(BodyPart.Body, "BODY02"),
        Deerskin = Of(BodyPart.Body, "BODY03"), FestivalDress = Of(BodyPart.Body, "BODY04"), TravelCoat = Of(BodyPart.Body, "BODY05"),
        WindRobe = Of(BodyPart.Body, "BODY06"), SilverArmour = Of(BodyPart.Body, "BODY07"), HeavenlyRobe = Of(BodyPart.Body, "BODY08");
    internal static readonly WornModel StrawShoes = Of(BodyPart.Foot, "FOOT01"), Slippers = Of(BodyPart.Foot, "FOOT02"),
        TravelBoots = Of(BodyPart.Foot, "FOOT03"), WindBoots = Of(BodyPart.Foot, "FOOT04"), TigerBoots = Of(BodyPart.Foot, "FOOT05"),
        HeavenlyBoots = Of(BodyPart.Foot, "FOOT06");
    internal static readonly WornModel Headband = Of(BodyPart.Head, "HAT01"), StrawHat = Of(BodyPart.Head, "HAT02"),
        WindCap = Of(BodyPart.Head, "HAT03"), Diadem = Of(BodyPart.Head, "HAT04");
    internal static readonly WornModel Wings = Of(BodyPart.None, "WING01"), PhoenixWings = Of(BodyPart.None, "WING02"),
        RavenWings = Of(BodyPart.None, "WING03");
    internal static readonly WornModel SevenStars = Of(BodyPart.Weapon, "SWORD06");

    /// <param name="type">From 1 for swords to 6 for darts.</param>
    /// <param name="step">From 0 for the plainest to 4.</param>
    internal static WornModel Weapon(int type, int step) => Of(BodyPart.Weapon, $"{weapons[type - 1]}{step + 1:00}");

    private static WornModel Of(BodyPart part, string file)
    {
        var number = Array.IndexOf(Files, file + ".MOD");
        return number >= 0 ? new(part, number) : throw new ArgumentException($"{file}.MOD is not among the models that can be worn.");
    }
}
