using VQ.Net;

namespace VQ.Data;

/// <summary>What a mall item does to the hero's shop options. Such items keep their effects in the columns of gear.</summary>
/// <param name="add">The item starts; else it ends.</param>
public readonly struct ShopItemEffect(SHOPITEMOPTION o, ItemInfo i, bool add)
{
    private const int Premium = 257;

    private int Sign => add ? 1 : -1;

    public void Apply()
    {
        o.Decisive = U16(o.Decisive + Sign * i.NaeRyukRecover);
        switch (i.Kind)
        {
            case Premium:
                Change(ref o.AddExp, i.GenGol);
                Change(ref o.AddItemDrop, i.MinChub);
                break;
            case ItemKind.ShopCharm or ItemKind.ShopFlgName:
                ApplyCharm();
                break;
            case ItemKind.ShopIncantation when FreesLevels:
                o.EquipLevelFree = (byte)(o.EquipLevelFree + Sign * i.LimitJob);
                break;
        }
    }

    // Tickets for a new name or a chase use the same column for something else.
    private bool FreesLevels => i is { GenGol: 0, Life: 0, CheRyuk: 0 } && !(add && i.Idx is 55352 or 55353 or 57504 or 57505);

    private void ApplyCharm()
    {
        Change(ref o.Gengol, i.GenGol);
        Change(ref o.Minchub, i.MinChub);
        Change(ref o.Cheryuk, i.CheRyuk);
        Change(ref o.Simmek, i.SimMek);
        Change(ref o.NeagongDamage, i.Life);
        Change(ref o.WoigongDamage, i.Shield);
        Change(ref o.AddSung, i.NaeRyuk);
        Change(ref o.ComboDamage, i.LimitJob);
        Change(ref o.Critical, i.LimitGender);
        Change(ref o.StunByCri, i.LimitLevel);
        Change(ref o.RegistPhys, i.LimitGenGol);
        Change(ref o.RegistAttr, i.LimitMinChub);
        Change(ref o.NeaRyukSpend, i.LimitCheRyuk);
        if (i.PlusMugongIdx != 0) o.Life = Math.Max(0, o.Life + Sign * i.PlusMugongIdx);
        if (i.PlusValue != 0) o.Shield = Math.Max(0, o.Shield + Sign * i.PlusValue);
        o.bKyungGong = (byte)(o.bKyungGong + Sign * i.RangeMin);
        o.KyungGongSpeed = (byte)(o.KyungGongSpeed + Sign * i.RangeMax);
        o.ReinforceAmp = (byte)(o.ReinforceAmp + Sign * i.Critical);
        o.AddItemDrop = U16(o.AddItemDrop + Sign * i.PhyDef);
    }

    private void Change(ref ushort option, int by)
    {
        if (by > 0) option = U16(option + Sign * by);
    }

    private void Change(ref sbyte option, int by)
    {
        if (by > 0) option = (sbyte)Math.Clamp(option + Sign * by, 0, sbyte.MaxValue);
    }

    private static ushort U16(int v) => (ushort)Math.Clamp(v, 0, ushort.MaxValue);
}
