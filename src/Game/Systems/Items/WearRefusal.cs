/*
 * Turns the result of the equip rules into a sentence for the player. Of asks ItemRules.CanEquip
 * and puts the text from RefusalText into a message with the item's name; ItemActivation shows
 * that as a notice and moves the item only on null.
 */
using VQ.Net;
using Refusal = VQ.Data.ItemRules.Refusal;

namespace VQ.Game.Systems;

/// <summary>Why the hero cannot wear an item, in words.</summary>
public static class WearRefusal
{
    /// <summary>Null when the hero can wear the item.</summary>
    public static string? Of(ITEMBASE item, ItemInfo? info, HeroFacts hero)
    {
        var refusal = ItemRules.CanEquip(info, hero);
        if (refusal != Refusal.None)
            return GameLanguage.Fill(Txt.WearRefused, GameText.ItemName(item.InfoIdx), RefusalText(refusal, info));
        // The seal is looked at last, so a sealed item that also needs a higher level reports the
        // level.
        return item.IsSealed ? Txt.ItemSealed : null;
    }

    /// <summary>
    /// Accepts a missing info: the limit is then null, and the gender text is the one for women, as
    /// only LimitGender 1 selects the other. Reasons not listed get the general text.
    /// </summary>
    public static string RefusalText(Refusal refusal, ItemInfo? i) => refusal switch
    {
        Refusal.Gender => GameText.Label(i?.LimitGender == 1 ? ItemTexts.ForMen : ItemTexts.ForWomen, Txt.WearGender),
        Refusal.Level => GameText.Fmt(ItemTexts.NeedsLevel, Txt.WearLevel, i?.LimitLevel),
        Refusal.GenGol => GameText.Fmt(ItemTexts.NeedsGenGol, Txt.WearStat, i?.LimitGenGol),
        Refusal.MinChub => GameText.Fmt(ItemTexts.NeedsMinChub, Txt.WearStat, i?.LimitMinChub),
        Refusal.SimMek => GameText.Fmt(ItemTexts.NeedsSimMek, Txt.WearStat, i?.LimitSimMek),
        Refusal.CheRyuk => GameText.Fmt(ItemTexts.NeedsCheRyuk, Txt.WearStat, i?.LimitCheRyuk),
        Refusal.Stage => Txt.WearStage,
        _ => Txt.WearNot,
    };
}
