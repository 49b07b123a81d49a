namespace VQ.Net;

/// <summary>Sizes and limits of the protocol.</summary>
public static class ProtoConst
{
    public const int MAX_NAME_LENGTH = 16; // name fields have one byte more, for the terminator
    public const int MAX_CHARACTER_NUM = 4;
    public const int MAX_CHANNEL_NUM = 20;
    public const int MAX_CHARTARGETPOSBUF_SIZE = 15; // waypoints
    public const int MAX_DIRECTION_INDEX = 32;
    public const int MAX_TARGETLISTBUFFER_LENGTH = 8192; // bytes
    public const int MAX_ADDABLEINFO_SIZE = 16384; // bytes

    public const int eSingleSpecialState_Max = 4;
    public const int eAvatar_Max = 25;
    public const int eSkinItem_Max = 7;
    public const int eAGK_Max = 4; // groups of abilities

    // Where an item lies: one number for all places of the hero.
    public const int TP_INVENTORY_START = 0;
    public const int TP_WEAR_START = 80;
    public const int TP_PYOGUK_START = 90; // warehouse
    public const int TP_SHOPITEM_START = 240; // mall items
    public const int TP_SHOPINVEN_START = 390; // mall inventory
    public const int TP_PETINVEN_START = 470;
    public const int TP_PETWEAR_START = 530;
    public const int TP_TITANWEAR_START = 533;
    public const int TP_TITANSHOPITEM_START = 540;
    public const int TP_MUGONG1_START = 600; // martial arts
    public const int TP_MUGONG2_START = 625;
    public const int TP_JINBUB_START = 650; // formation skills
    public const int TP_TITANMUGONG_START = 655;
    public const int TP_QUICK_START = 700;
    public const int TP_ABILITY_START = 740;
    public const int TP_WEAR2_START = 950; // second set of equipment
    public const int TP_MAX = 960;

    public const int SLOT_INVENTORY_NUM = 80;
    public const int SLOT_WEAR_NUM = 10;
    public const int SLOT_WEAR2_NUM = 3;
    public const int SLOT_PYOGUK_NUM = 150;
    public const int SLOT_SHOPINVEN_NUM = 40;
    public const int TABCELL_SHOPINVEN_PLUS_NUM = 40; // the mall inventory's second page
    public const int SLOT_PETWEAR_NUM = 3;
    public const int SLOT_TITANWEAR_NUM = 7;
    public const int SLOT_TITANSHOPITEM_NUM = 4;
    public const int SLOT_MUGONGTOTAL_NUM = 80;
}
