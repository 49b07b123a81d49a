/*
 * Numbers the fort war messages from 0 to 49: the course of the war first, then the engraving,
 * then the two warehouses. Names ending in TO_MAP have their own numbers, separate from the
 * message they are named after. WAREHOUSE and SIEGEWAREHOUSE mirror each other in several blocks
 * but have separate numbers too.
 */
namespace VQ.Net;

// Category FORTWAR (77).
public static partial class P
{
    public const int MP_FORTWAR_INFO = 0;
    public const int MP_FORTWAR_START_BEFORE10MIN = 1;
    public const int MP_FORTWAR_START = 2;
    public const int MP_FORTWAR_ING = 3;
    public const int MP_FORTWAR_END = 4;
    /// <summary>
    /// The TO_MAP forms of 1 to 4 follow in the same order, each 4 higher: START is 2 and
    /// START_TO_MAP is 6.
    /// </summary>
    public const int MP_FORTWAR_START_BEFORE10MIN_TO_MAP = 5;
    public const int MP_FORTWAR_START_TO_MAP = 6;
    public const int MP_FORTWAR_ING_TO_MAP = 7;
    public const int MP_FORTWAR_END_TO_MAP = 8;
    public const int MP_FORTWAR_ENGRAVE_START_SYN = 9;
    public const int MP_FORTWAR_ENGRAVE_START_ACK = 10;
    public const int MP_FORTWAR_ENGRAVE_START_NACK = 11;
    public const int MP_FORTWAR_ENGRAVE_CANCEL_SYN = 12;
    public const int MP_FORTWAR_ENGRAVE_CANCEL_ACK = 13;
    public const int MP_FORTWAR_ENGRAVE_CANCEL_NACK = 14;
    public const int MP_FORTWAR_ENGRAVE_SUCESS = 15;
    public const int MP_FORTWAR_ENGRAVE_FAIL = 16;
    public const int MP_FORTWAR_WAREHOUSE_INFO_SYN = 17;
    public const int MP_FORTWAR_WAREHOUSE_INFO_ACK = 18;
    public const int MP_FORTWAR_WAREHOUSE_INFO_NACK = 19;
    public const int MP_FORTWAR_WAREHOUSE_LEAVE = 20;
    /// <summary>
    /// The siege warehouse's INFO and LEAVE numbers are the warehouse's plus 4, so 17 to 20 become
    /// 21 to 24.
    /// </summary>
    public const int MP_FORTWAR_SIEGEWAREHOUSE_INFO_SYN = 21;
    public const int MP_FORTWAR_SIEGEWAREHOUSE_INFO_ACK = 22;
    public const int MP_FORTWAR_SIEGEWAREHOUSE_INFO_NACK = 23;
    public const int MP_FORTWAR_SIEGEWAREHOUSE_LEAVE = 24;
    public const int MP_FORTWAR_WAREHOUSE_ITEM_MOVE_SYN = 25;
    public const int MP_FORTWAR_WAREHOUSE_ITEM_MOVE_ACK = 26;
    public const int MP_FORTWAR_WAREHOUSE_ITEM_MOVE_NACK = 27;
    /// <summary>
    /// Only a SYN exists under this name; 29 starts the siege warehouse's own triple. The forms
    /// without SYN are 36 and 37.
    /// </summary>
    public const int MP_FORTWAR_WAREHOUSE_ITEM_MOVE_TO_SIEGEHOUSE_SYN = 28;
    public const int MP_FORTWAR_SIEGEWAREHOUSE_ITEM_MOVE_SYN = 29;
    public const int MP_FORTWAR_SIEGEWAREHOUSE_ITEM_MOVE_ACK = 30;
    public const int MP_FORTWAR_SIEGEWAREHOUSE_ITEM_MOVE_NACK = 31;
    /// <summary>
    /// From 32 to 39 the messages come in pairs, the even number for the plain form and the next
    /// odd one for TO_MAP, such as 34 and 35.
    /// </summary>
    public const int MP_FORTWAR_WAREHOUSE_ITEM_INSERT = 32;
    public const int MP_FORTWAR_WAREHOUSE_ITEM_INSERT_TO_MAP = 33;
    public const int MP_FORTWAR_WAREHOUSE_ITEM_MOVE_TO_INVEN = 34;
    public const int MP_FORTWAR_WAREHOUSE_ITEM_MOVE_TO_INVEN_TO_MAP = 35;
    public const int MP_FORTWAR_WAREHOUSE_ITEM_MOVE_TO_SIEGEHOUSE = 36;
    public const int MP_FORTWAR_WAREHOUSE_ITEM_MOVE_TO_SIEGEHOUSE_TO_MAP = 37;
    public const int MP_FORTWAR_SIEGEWAREHOUSE_ITEM_MOVE_TO_INVEN = 38;
    public const int MP_FORTWAR_SIEGEWAREHOUSE_ITEM_MOVE_TO_INVEN_TO_MAP = 39;
    public const int MP_FORTWAR_WAREHOUSE_PUTOUT_MONEY_SYN = 40;
    public const int MP_FORTWAR_WAREHOUSE_PUTOUT_MONEY_ACK = 41;
    public const int MP_FORTWAR_WAREHOUSE_PUTOUT_MONEY_NACK = 42;
    /// <summary>
    /// Sits between the two PUTOUT_MONEY triples, so the siege warehouse's starts at 44.
    /// </summary>
    public const int MP_FORTWAR_WAREHOUSE_MONEY_TO_MAP = 43;
    public const int MP_FORTWAR_SIEGEWAREHOUSE_PUTOUT_MONEY_SYN = 44;
    public const int MP_FORTWAR_SIEGEWAREHOUSE_PUTOUT_MONEY_ACK = 45;
    public const int MP_FORTWAR_SIEGEWAREHOUSE_PUTOUT_MONEY_NACK = 46;
    public const int MP_FORTWAR_DROPITEM_TO_FORTWAREHOUSE = 47;
    public const int MP_FORTWAR_NEWRANDOM = 48;
    public const int MP_FORTWAR_CUSTOMPLAYERNICK = 49;
}
