/*
 * Turns the item session's events into notices, chat lines and redraws, and keeps counters and
 * last error codes. Bind connects the handlers; from then on the session drives everything.
 * Refusals the session has already reported, as OriginalSaid tells, are recorded but usually not
 * announced again.
 */
using VQ.Game.Flow;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>Tells the player how the server has answered requests about items and money.</summary>
public sealed class ItemResults(GameSystems hub) : ItemServicePart(hub)
{
    private const int NoAnswer = -1, TooFarFromKeeper = 2; // why a move fails
    private const int UseFailed = 1, UsedTooSoon = 19; // why a use does
    private const int BestQuality = 4;

    /// <summary>
    /// The starting value means that no refusal has come yet; -1 would not do, as it is a real code
    /// here.
    /// </summary>
    public int LastItemError { get; private set; } = int.MinValue;

    public int LastUseError { get; private set; } = int.MinValue;

    public int ItemErrors { get; private set; }

    public int ItemsUsed { get; private set; }

    public int ItemsObtained { get; private set; }

    /// <summary>
    /// Call it once for each session: a second call would subscribe again, doubling notices and
    /// counts.
    /// </summary>
    public void Bind(ItemSession items)
    {
        items.Refused += OnItemRefused;
        items.UseRefused += OnUseRefused;
        items.Used += (_, _) => ItemsUsed++;
        items.Obtained += OnObtained;
        items.MoneyChanged += OnMoneyChanged;
        items.MoneyFull += () => Notice(ItemTexts.PurseFull, Txt.MoneyFull);
        items.EquipmentConfirmed += OnEquipmentConfirmed;
        items.HeroWearChanged += _ => OnAppearance(items.HeroId);
        items.AppearanceChanged += OnAppearance;
        items.StageChanged += OnStageChanged;
    }

    private void OnItemRefused(ItemOp op, int code)
    {
        // The session counts this refusal as reported, but has no message for it.
        if (op == ItemOp.Move && code == TooFarFromKeeper && Hub.Store.IsOpen) Notice(Txt.StoreRefused);
        else if (!Items.OriginalSaid) Notice(RefusalOf(op, code));
        // Recorded whether or not a notice was shown.
        LastItemError = code;
        ItemErrors++;
        Bag.Window.Invalidate();
    }

    /// <summary>
    /// The order matters: a discard that got no answer matches the first case, not the discard
    /// message.
    /// </summary>
    private static string RefusalOf(ItemOp op, int code) => (op, code) switch
    {
        (_, NoAnswer) => Txt.ItemNoAnswer,
        (ItemOp.Discard, _) => GameText.Fmt(ItemTexts.DiscardFailed, Txt.DiscardFailed, code),
        _ => GameLanguage.Fill(Txt.ItemRefused, code),
    };

    private void OnUseRefused(int code)
    {
        // Stored before the early return, so it is also set when the session has spoken.
        LastUseError = code;
        if (Items.OriginalSaid) return;
        var general = $"ใช้ไอเทมไม่สำเร็จ (รหัส {code})";
        if (code is UseFailed or UsedTooSoon) Notice(code == UseFailed ? ItemTexts.UseFailed : ItemTexts.TooSoon, general);
        else Notice(general);
    }

    private void OnObtained(ITEMBASE item, bool rare)
    {
        var gear = ItemDb.Get(item.InfoIdx) is { IsEquip: true };
        // Gear has five consecutive messages, one for each quality from 0 to 4. Clamping keeps the
        // number among them: quality 7 uses ObtainedGear + 4.
        var message = gear ? ItemTexts.ObtainedGear + Math.Clamp(item.ItemQuality, 0, BestQuality) : ItemTexts.Obtained;
        Hub.AddLine(ChatClass.GetItem, GameText.Fmt(message, Txt.ItemGot, NameOf(item.InfoIdx)));
        ItemsObtained++;
    }

    private void OnMoneyChanged(long old, long now, int flag)
    {
        // The growth test applies to both reasons: from 500 to 800 reports 300, while an unchanged
        // sum reports nothing. Reasons other than these and Lost add no line.
        if (flag is MoneyChangeReason.Gained or MoneyChangeReason.Looted && now > old)
            Hub.AddLine(ChatClass.GetMoney, GameText.Fmt(ItemTexts.MoneyGained, Txt.MoneyGot, GameText.Num(now - old)));
        else if (flag == MoneyChangeReason.Lost)
            Hub.AddLine(ChatClass.GetMoney, GameText.Fmt(ItemTexts.MoneyLost, Txt.MoneyLost, GameText.Num(old - now)));
    }

    private void OnEquipmentConfirmed(int itemIdx, bool worn)
    {
        Bag.Window.Invalidate();
        Notice((worn ? "สวมใส่สำเร็จ " : "ถอดแล้ว ") + NameOf(itemIdx));
    }

    private void OnAppearance(uint playerId)
    {
        // Another player's change redraws only that player. The hero's also redraws the bag
        // window.
        if (playerId != Items.HeroId)
        {
            World?.RefreshPlayerLook(playerId);
            return;
        }
        World?.RefreshHeroLook();
        Bag.Window.Invalidate();
    }

    // The new stage holds from the next entry on.
    private void OnStageChanged() =>
        Menu(GameText.Msg(ItemTexts.StageChanged, "เปลี่ยนขั้นสำเร็จ"), (Txt.BackToSelect, () => GameFlow.I?.StartExit(false, false)));
}
