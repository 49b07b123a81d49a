/*
 * Holds the hero's items as seven arrays of fixed length and passes them through Fields in one set
 * order. Fields sends no count or slot number of its own, so an item's place follows from the slot
 * constants and that order alone. NewItems fills the arrays at construction, and Fields hands the
 * wire code the same factory, NewItem.
 */
namespace VQ.Net;

/// <summary>Everything the hero carries: 187 slots, empty ones included.</summary>
public sealed class ITEM_TOTALINFO : WireRecord
{
    /// <summary>
    /// Sizes both the starting array and its length in Fields, so the two stay equal.
    /// </summary>
    private const int MallSlots = ProtoConst.SLOT_SHOPINVEN_NUM + ProtoConst.TABCELL_SHOPINVEN_PLUS_NUM;

    public ITEMBASE[] Inventory = NewItems(ProtoConst.SLOT_INVENTORY_NUM);
    public ITEMBASE[] WearedItem = NewItems(ProtoConst.SLOT_WEAR_NUM); // by eWearedItem
    public ITEMBASE[] Weared2Item = NewItems(ProtoConst.SLOT_WEAR2_NUM); // by eWeared2
    public ITEMBASE[] ShopInventory = NewItems(MallSlots); // the mall inventory
    public ITEMBASE[] PetWearedItem = NewItems(ProtoConst.SLOT_PETWEAR_NUM);
    public ITEMBASE[] TitanWearedItem = NewItems(ProtoConst.SLOT_TITANWEAR_NUM);
    public ITEMBASE[] TitanShopItem = NewItems(ProtoConst.SLOT_TITANSHOPITEM_NUM);

    public static ITEMBASE NewItem() => new();

    /// <summary>
    /// Calls the factory for the slots, since a bare new array would hold only nulls.
    /// </summary>
    public static ITEMBASE[] NewItems(int n) => Wire.NewArray(n, NewItem);

    protected override void Fields(WireFields f)
    {
        f.Array(ref Inventory, ProtoConst.SLOT_INVENTORY_NUM, NewItem);
        f.Array(ref WearedItem, ProtoConst.SLOT_WEAR_NUM, NewItem);
        f.Array(ref Weared2Item, ProtoConst.SLOT_WEAR2_NUM, NewItem);
        f.Array(ref ShopInventory, MallSlots, NewItem);
        f.Array(ref PetWearedItem, ProtoConst.SLOT_PETWEAR_NUM, NewItem);
        f.Array(ref TitanWearedItem, ProtoConst.SLOT_TITANWEAR_NUM, NewItem);
        f.Array(ref TitanShopItem, ProtoConst.SLOT_TITANSHOPITEM_NUM, NewItem);
    }
}
