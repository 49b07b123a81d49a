/*
 * Adds a mall item's effects to the hero's shop options, or takes the same amounts off again.
 * Apply is the way in: it changes Decisive for every kind, then the item's kind picks at most one
 * further group of effects. Both directions run the same code, with Sign turning the amounts
 * around, so a new effect must be multiplied by Sign too. The writes go straight into the options
 * object that the caller passed.
 */
using VQ.Net;

namespace VQ.Data;

/// <summary>What a mall item does to the hero's shop options. Such items keep their effects in the columns of gear.</summary>
/// <param name="add">True when the item's time begins, false when it is over.</param>
public readonly struct ShopItemEffect(SHOPITEMOPTION options, ItemInfo item, bool add)
{
    private const int Premium = 257;

    private int Sign => add ? 1 : -1;

    public void Apply()
    {
        options.Decisive = U16(options.Decisive + Sign * item.NaeRyukRecover);
        switch (item.Kind)
        {
            case Premium:
                Change(ref options.AddExp, item.GenGol);
                Change(ref options.AddItemDrop, item.MinChub);
                break;
            case ItemKind.ShopCharm or ItemKind.ShopFlgName:
                ApplyCharm();
                break;
            // An incantation that fails the test matches no case and changes Decisive alone. For
            // one that passes, LimitJob is the number of levels, not a stage.
            case ItemKind.ShopIncantation when FreesLevels:
                options.EquipLevelFree = (byte)(options.EquipLevelFree + Sign * item.LimitJob);
                break;
        }
    }

    // Tickets for a new name or a chase use the same column for something else.
    private bool FreesLevels => item is { GenGol: 0, Life: 0, CheRyuk: 0 } && !(add && item.Idx is 55352 or 55353 or 57504 or 57505);

    private void ApplyCharm()
    {
        Change(ref options.Gengol, item.GenGol);
        Change(ref options.Minchub, item.MinChub);
        Change(ref options.Cheryuk, item.CheRyuk);
        Change(ref options.Simmek, item.SimMek);
        Change(ref options.NeagongDamage, item.Life);
        Change(ref options.WoigongDamage, item.Shield);
        Change(ref options.AddSung, item.NaeRyuk);
        Change(ref options.ComboDamage, item.LimitJob);
        Change(ref options.Critical, item.LimitGender);
        Change(ref options.StunByCri, item.LimitLevel);
        Change(ref options.RegistPhys, item.LimitGenGol);
        Change(ref options.RegistAttr, item.LimitMinChub);
        Change(ref options.NeaRyukSpend, item.LimitCheRyuk);
        // Unlike in Change, a negative amount counts here: -50 lowers Life when added and raises
        // it when taken off. The sum stops at 0 and has no cap of its own.
        if (item.PlusMugongIdx != 0) options.Life = Math.Max(0, options.Life + Sign * item.PlusMugongIdx);
        if (item.PlusValue != 0) options.Shield = Math.Max(0, options.Shield + Sign * item.PlusValue);
        options.bKyungGong = (byte)(options.bKyungGong + Sign * item.RangeMin);
        options.KyungGongSpeed = (byte)(options.KyungGongSpeed + Sign * item.RangeMax);
        options.ReinforceAmp = (byte)(options.ReinforceAmp + Sign * item.Critical);
        options.AddItemDrop = U16(options.AddItemDrop + Sign * item.PhyDef);
    }

    /// <summary>
    /// Amounts of 0 or less are skipped. The type of the option's field picks the overload, and
    /// with it the upper limit.
    /// </summary>
    private void Change(ref ushort option, int by)
    {
        if (by > 0) option = U16(option + Sign * by);
    }

    private void Change(ref sbyte option, int by)
    {
        // 120 raised by 20 stops at 127, the most an sbyte holds.
        if (by > 0) option = (sbyte)Math.Clamp(option + Sign * by, 0, sbyte.MaxValue);
    }

    /// <summary>
    /// Clamped before the cast, which could wrap: 3 less 5 would become 65534 instead of 0.
    /// </summary>
    private static ushort U16(int v) => (ushort)Math.Clamp(v, 0, ushort.MaxValue);
}
