/*
 * Numbers the journal messages from 0 to 6: fetching the list is a triple, and the others are
 * single messages.
 */
namespace VQ.Net;

// Category JOURNAL (53).
public static partial class P
{
    public const int MP_JOURNAL_GETLIST_SYN = 0;
    public const int MP_JOURNAL_GETLIST_ACK = 1;
    public const int MP_JOURNAL_GETLIST_NACK = 2;
    public const int MP_JOURNAL_ADD = 3;
    public const int MP_JOURNAL_UPDATE = 4;
    public const int MP_JOURNAL_DELETE = 5;
    public const int MP_JOURNAL_LEVELUP = 6;
}
