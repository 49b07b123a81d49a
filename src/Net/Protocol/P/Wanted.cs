/*
 * Numbers the wanted messages from 0 to 34. Six requests have both answers in the next two
 * numbers; the other messages lie between those runs, and several name their receiver at the end,
 * such as _TO_MAP or _TO_AGENT.
 */
namespace VQ.Net;

// Category WANTED (52).
public static partial class P
{
    public const int MP_WANTED_INFO_BY_USERLOGIN = 0;
    public const int MP_WANTED_ORDERLIST_SYN = 1;
    public const int MP_WANTED_ORDERLIST_ACK = 2;
    public const int MP_WANTED_ORDERLIST_NACK = 3;
    public const int MP_WANTED_REGIST_SYN = 4;
    public const int MP_WANTED_REGIST_ACK = 5;
    public const int MP_WANTED_REGIST_NACK = 6;
    public const int MP_WANTED_NOTIFY_REGIST_TO_MAP = 7;
    public const int MP_WANTED_NOTIFY_DELETE_TO_MAP = 8;
    public const int MP_WANTED_BUYRIGHT_SYN = 9;
    public const int MP_WANTED_BUYRIGHT_ACK = 10;
    public const int MP_WANTED_BUYRIGHT_NACK = 11;
    public const int MP_WANTED_GIVEUPRIGHT_SYN = 12;
    public const int MP_WANTED_GIVEUPRIGHT_ACK = 13;
    public const int MP_WANTED_GIVEUPRIGHT_NACK = 14;
    /// <summary>
    /// The NOTCOMPLETE messages are scattered over 15, 16 and 24 to 26, so each has to be compared
    /// by its own constant.
    /// </summary>
    public const int MP_WANTED_NOTCOMPLETE = 15;
    public const int MP_WANTED_NOTIFY_NOTCOMPLETE_TO_MAP = 16;
    public const int MP_WANTED_MYLIST_SYN = 17;
    public const int MP_WANTED_MYLIST_ACK = 18;
    public const int MP_WANTED_MYLIST_NACK = 19;
    public const int MP_WANTED_KILLEDBYPLAYER = 20;
    public const int MP_WANTED_COMPLETE = 21;
    public const int MP_WANTED_BUY_TO_MAP = 22;
    public const int MP_WANTED_DELETE_BY_DELETECHR = 23;
    public const int MP_WANTED_NOTCOMPLETE_TO_AGENT = 24;
    public const int MP_WANTED_NOTCOMPLETE_BY_DELCHR = 25;
    public const int MP_WANTED_NOTCOMPLETE_BY_DELCHR_TO_CL = 26;
    /// <summary>
    /// Not one of the answers to REGIST, which are 5 and 6.
    /// </summary>
    public const int MP_WANTED_REGIST_CANCEL = 27;
    public const int MP_WANTED_LET_KNOW_REGIST = 28;
    public const int MP_WANTED_DESTROYED_TO_CLIENT = 29;
    public const int MP_WANTED_DESTROYED_TO_MAP = 30;
    /// <summary>
    /// The map's message about a right given up, far from the request and its answers at 12 to 14.
    /// </summary>
    public const int MP_WANTED_GIVEUPRIGHT_TO_MAP = 31;
    public const int MP_WANTED_SEARCH_SYN = 32;
    public const int MP_WANTED_SEARCH_ACK = 33;
    public const int MP_WANTED_SEARCH_NACK = 34;
}
