using VQ.Net;
using Refusal = VQ.Data.ItemRules.Refusal;

namespace VQ.Game.Systems;

/// <summary>Why the hero cannot wear an item, in words.</summary>
public static class WearRefusal
{
    private const string StatTooLow = "ค่าสถานะไม่ถึง {0}";

    /// <summary>Null when he can.</summary>
    public static string? Of(ITEMBASE item, ItemInfo? info, HeroFacts hero)
    {
        var refusal = ItemRules.CanEquip(info, hero);
        if (refusal != Refusal.None)
            return $"สวมใส่ [{GameText.ItemName(item.wIconIdx)}] ไม่ได้: {RefusalText(refusal, info)}";
        return item.IsSealed ? "ไอเทมยังถูกผนึกอยู่ สวมใส่ไม่ได้" : null;
    }

    public static string RefusalText(Refusal refusal, ItemInfo? i) => refusal switch
    {
        Refusal.Gender => GameText.Label(i?.LimitGender == 1 ? ItemTexts.ForMen : ItemTexts.ForWomen, "เพศไม่ตรงกับไอเทม"),
        Refusal.Level => GameText.Fmt(ItemTexts.NeedsLevel, "ต้องมีเลเวล {0} ขึ้นไป", i?.LimitLevel),
        Refusal.GenGol => GameText.Fmt(ItemTexts.NeedsGenGol, StatTooLow, i?.LimitGenGol),
        Refusal.MinChub => GameText.Fmt(ItemTexts.NeedsMinChub, StatTooLow, i?.LimitMinChub),
        Refusal.SimMek => GameText.Fmt(ItemTexts.NeedsSimMek, StatTooLow, i?.LimitSimMek),
        Refusal.CheRyuk => GameText.Fmt(ItemTexts.NeedsCheRyuk, StatTooLow, i?.LimitCheRyuk),
        Refusal.Stage => "ขั้นของตัวละครไม่ตรงกับไอเทม",
        _ => "ไอเทมนี้สวมใส่ไม่ได้",
    };
}
