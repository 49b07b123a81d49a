/*
 * Numbers the messages of the auction category from 0 to 20 without a gap, in seven runs of three.
 * In each run the SYN is a multiple of 3, with its ACK one above and its NACK two above. Other
 * categories reuse these numbers, so a value identifies a message only together with category 17.
 */
namespace VQ.Net;

// Category AUCTION (17).
public static partial class P
{
    public const int MP_AUCTION_SUCCESS_SYN = 0;
    public const int MP_AUCTION_SUCCESS_ACK = 1;
    public const int MP_AUCTION_SUCCESS_NACK = 2;
    public const int MP_AUCTION_SEARCH_SYN = 3;
    public const int MP_AUCTION_SEARCH_ACK = 4;
    public const int MP_AUCTION_SEARCH_NACK = 5;
    public const int MP_AUCTION_SORT_SYN = 6;
    public const int MP_AUCTION_SORT_ACK = 7;
    public const int MP_AUCTION_SORT_NACK = 8;
    /// <summary>
    /// Fourth run: 3 * 3 = 9 for the SYN, then 10 and 11.
    /// </summary>
    public const int MP_AUCTION_REGISTER_OK_SYN = 9;
    public const int MP_AUCTION_REGISTER_OK_ACK = 10;
    public const int MP_AUCTION_REGISTER_OK_NACK = 11;
    public const int MP_AUCTION_REGISTSER_CANCEL_SYN = 12;
    public const int MP_AUCTION_REGISTSER_CANCEL_ACK = 13;
    public const int MP_AUCTION_REGISTSER_CANCEL_NACK = 14;
    public const int MP_AUCTION_JOIN_OK_SYN = 15;
    public const int MP_AUCTION_JOIN_OK_ACK = 16;
    public const int MP_AUCTION_JOIN_OK_NACK = 17;
    public const int MP_AUCTION_CANCEL_SYN = 18;
    public const int MP_AUCTION_CANCEL_ACK = 19;
    public const int MP_AUCTION_CANCEL_NACK = 20;
}
