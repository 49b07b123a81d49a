namespace VQ.SampleContent;

/// <summary>What a worn thing's model takes the place of, or where it hangs.</summary>
internal enum BodyPart { None = -1, Hair, Face, Body, Hand, Foot, Weapon, Head, Helmet }

/// <param name="Number">Its place among <see cref="WornModels.Files"/>.</param>
internal sealed record WornModel(BodyPart Part, int Number);

/// <summary>
/// The models that worn things ask for, by number. The model lists of man and woman name these files in this order;
/// a bow, gauntlets and darts have a second file for the other hand, as the avatar wants them.
/// </summary>
public static class WornModels
{
    public static readonly string[] Files =
    [
        "SWORD01.MOD", "FIST01.MOD", "SABRE01.MOD", "SPEAR01.MOD", "BOW01.MOD", "DART01.MOD",
        "BODY01.MOD", "BODY02.MOD", "BODY03.MOD", "FOOT01.MOD", "FOOT02.MOD", "HAT01.MOD", "WING01.MOD", "HAT02.MOD",
        "WING02.MOD", "WING03.MOD", "BODY04.MOD",
    ];

    internal static readonly WornModel Robe = Of(BodyPart.Body, "BODY01");
    internal static readonly WornModel Robe2 = Of(BodyPart.Body, "BODY02");
    internal static readonly WornModel Armour = Of(BodyPart.Body, "BODY03");
    internal static readonly WornModel FestivalDress = Of(BodyPart.Body, "BODY04");
    internal static readonly WornModel Shoes = Of(BodyPart.Foot, "FOOT01"), Boots = Of(BodyPart.Foot, "FOOT02");
    internal static readonly WornModel Headband = Of(BodyPart.Head, "HAT01");
    internal static readonly WornModel StrawHat = Of(BodyPart.Head, "HAT02");
    internal static readonly WornModel Wings = Of(BodyPart.None, "WING01");
    internal static readonly WornModel PhoenixWings = Of(BodyPart.None, "WING02"), RavenWings = Of(BodyPart.None, "WING03");

    /// <param name="type">From 1 for swords to 6 for darts.</param>
    internal static WornModel Weapon(int type) => new(BodyPart.Weapon, type - 1);

    private static WornModel Of(BodyPart part, string file) => new(part, Array.IndexOf(Files, file + ".MOD"));
}
