/*
 * Maps each item or pet word to one message, or to a warning when a pet command cannot be carried
 * out.
 */
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>The console's commands for items and pets.</summary>
internal static class ItemCheats
{
    private const int FirstMallItem = 55000;
    /// <summary>
    /// The first number of an ITEMLIMIT message tells how its last one is meant: as 1 or 0 for on
    /// or off, or as a count.
    /// </summary>
    private const int LimitSwitch = 1, LimitCount = 2;

    /// <summary>
    /// The order of the arms matters. The check for a summoned pet stands before the pet commands,
    /// so these can rely on one, and the unguarded PETST and PETFR arms catch the arguments that
    /// the guarded ones refuse. GETSHOPITEM with a number below 55000 gives false without a
    /// warning.
    /// </summary>
    public static bool Run(CheatCall c) => c.Word switch
    {
        "ITEM" => c.SendWords(P.MP_CHEAT_ITEM_SYN, c.Arg(1), 1),
        "ITEMS" => c.SendWords(P.MP_CHEAT_ITEM_SYN, c.Arg(1), c.Arg(2)),
        "GETSHOPITEM" when c.Arg(1) >= FirstMallItem => c.SendWord(P.MP_CHEAT_GETSHOPITEM, c.Arg(1)),
        "ITEMLIMITON" => c.SendNumbers(P.MP_CHEAT_ITEMLIMIT_SYN, LimitSwitch, c.Arg(1), 1),
        "ITEMLIMITOFF" => c.SendNumbers(P.MP_CHEAT_ITEMLIMIT_SYN, LimitSwitch, c.Arg(1), 0),
        "ITEMLIMITCOUNT" => c.SendNumbers(P.MP_CHEAT_ITEMLIMIT_SYN, LimitCount, c.Arg(1), c.Arg(2)),
        "PSK" or "PETST" or "PETFR" when !c.Game.Pets.PetSummoned => c.Warn("Warning : No Summoned Pet, Cheat denied"),
        "PSK" => c.Send(P.MP_CHEAT_PET_SKILLREADY_SYN),
        "PETST" when c.Up(1) is "MAX" or "MIN" => c.Send(P.MP_CHEAT_PET_STAMINA, GmBody.Of(w => w.Bool(c.Up(1) == "MAX"))),
        "PETST" => c.Warn("Warning : Incorrect Arg.. , Cheat denied"),
        "PETFR" when c.Arg(1) is >= 0 and <= 100 => c.SendNumbers(P.MP_CHEAT_PET_FRIENDSHIP_SYN, c.Arg(1) * PetSession.FriendshipPerPoint),
        "PETFR" => c.Warn("Warning : Value Limit is 0 to 100"),
        "TFULL" => c.SendNumbers(P.MP_CHEAT_TITAN_FUEL_SPELL_MAX_SYN, 0),
        _ => false,
    };
}
