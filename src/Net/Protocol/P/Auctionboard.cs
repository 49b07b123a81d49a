/*
 * Numbers the auction board messages from 0 to 18. Six operations take three numbers each in the
 * order SYN, ACK, NACK, and one message without an answer closes the list. The values stay below
 * 256, so Wire returns them unchanged.
 */
namespace VQ.Net;

// Category AUCTIONBOARD (10).
public static partial class P
{
    public const int MP_AUCTIONBOARD_OPEN_SYN = 0;
    public const int MP_AUCTIONBOARD_OPEN_ACK = 1;
    public const int MP_AUCTIONBOARD_OPEN_NACK = 2;
    public const int MP_AUCTIONBOARD_LIST_SYN = 3;
    public const int MP_AUCTIONBOARD_LIST_ACK = 4;
    public const int MP_AUCTIONBOARD_LIST_NACK = 5;
    public const int MP_AUCTIONBOARD_CONTENTS_SYN = 6;
    public const int MP_AUCTIONBOARD_CONTENTS_ACK = 7;
    public const int MP_AUCTIONBOARD_CONTENTS_NACK = 8;
    public const int MP_AUCTIONBOARD_WRITE_SYN = 9;
    public const int MP_AUCTIONBOARD_WRITE_ACK = 10;
    public const int MP_AUCTIONBOARD_WRITE_NACK = 11;
    public const int MP_AUCTIONBOARD_DELETE_SYN = 12;
    public const int MP_AUCTIONBOARD_DELETE_ACK = 13;
    public const int MP_AUCTIONBOARD_DELETE_NACK = 14;
    public const int MP_AUCTIONBOARD_BID_SYN = 15;
    public const int MP_AUCTIONBOARD_BID_ACK = 16;
    public const int MP_AUCTIONBOARD_BID_NACK = 17;
    /// <summary>
    /// Stands alone after the last triple, 15 to 17; there is no SYN, ACK or NACK form of it here.
    /// </summary>
    public const int MP_AUCTIONBOARD_CLOSECONTENTS = 18;
}
