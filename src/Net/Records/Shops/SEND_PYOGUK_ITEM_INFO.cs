/*
 * Carries the warehouse as a run of plain fields with a packed list at the end. The counts travel
 * ahead of AddableInfo, and three of them tell the option methods how many records of their kind
 * to ask ReadAddable for, so they must agree with what the list holds.
 */
namespace VQ.Net;

/// <summary>Everything in the hero's warehouse.</summary>
public sealed class SEND_PYOGUK_ITEM_INFO : MSGBASE
{
    public const int Cells = ProtoConst.SLOT_PYOGUK_NUM;

    /// <summary>The whole message without the addable list.</summary>
    public const int FixedSize = 13025;

    public uint money;
    public ITEMBASE[] PyogukItem = ITEM_TOTALINFO.NewItems(Cells);
    public ushort wOptionCount; // how many records the addable list holds of each kind
    public ushort wRareOptionCount, wStoneOptionCount, wPetInfoCount, wTitanItemCount, wTitanEquipItemCount;
    public CAddableInfoList AddableInfo = new();

    public List<ITEM_OPTION_INFO> ItemOptions() =>
        AddableInfo.ReadAddable(AddableInfoKind.ItemOption, wOptionCount, () => new ITEM_OPTION_INFO());

    public List<ITEM_RARE_OPTION_INFO> ItemRareOptions() =>
        AddableInfo.ReadAddable(AddableInfoKind.ItemRareOption, wRareOptionCount, () => new ITEM_RARE_OPTION_INFO());

    public List<ITEM_STONE_OPTION_INFO> ItemStoneOptions() =>
        AddableInfo.ReadAddable(AddableInfoKind.ItemStoneOption, wStoneOptionCount, () => new ITEM_STONE_OPTION_INFO());

    protected override void Fields(WireFields f)
    {
        // The order of these calls is the wire layout. FixedSize is a literal, so it has to be
        // changed by hand along with Cells or the fields before AddableInfo.
        base.Fields(f);
        f.U32(ref money);
        f.Array(ref PyogukItem, Cells, ITEM_TOTALINFO.NewItem);
        f.U16(ref wOptionCount);
        f.U16(ref wRareOptionCount);
        f.U16(ref wStoneOptionCount);
        f.U16(ref wPetInfoCount);
        f.U16(ref wTitanItemCount);
        f.U16(ref wTitanEquipItemCount);
        f.Record(AddableInfo);
    }
}
