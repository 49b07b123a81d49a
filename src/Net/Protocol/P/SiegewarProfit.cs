/*
 * Numbers the messages about siegewar profit from 0 to 11: three requests with their answers, and
 * three messages that stand alone at 0, 7 and 11.
 */
namespace VQ.Net;

// Category SIEGEWAR_PROFIT (64).
public static partial class P
{
    public const int MP_SIEGEWAR_PROFIT_INFO = 0;
    public const int MP_SIEGEWAR_PROFIT_INFO_SYN = 1;
    public const int MP_SIEGEWAR_PROFIT_INFO_ACK = 2;
    public const int MP_SIEGEWAR_PROFIT_INFO_NACK = 3;
    public const int MP_SIEGEWAR_PROFIT_CHANGE_TEXRATE_SYN = 4;
    public const int MP_SIEGEWAR_PROFIT_CHANGE_TEXRATE_ACK = 5;
    public const int MP_SIEGEWAR_PROFIT_CHANGE_TEXRATE_NACK = 6;
    /// <summary>
    /// Lies between two runs of requests and answers, which is why GETMONEY starts at 8 and not at
    /// 7.
    /// </summary>
    public const int MP_SIEGEWAR_PROFIT_CHANGE_TEXRATE_NOTIFY_TO_MAP = 7;
    public const int MP_SIEGEWAR_PROFIT_GETMONEY_SYN = 8;
    public const int MP_SIEGEWAR_PROFIT_GETMONEY_ACK = 9;
    public const int MP_SIEGEWAR_PROFIT_GETMONEY_NACK = 10;
    public const int MP_SIEGEWAR_PROFIT_CHANGE_GUILD_NOTIFY_TO_MAP = 11;
}
