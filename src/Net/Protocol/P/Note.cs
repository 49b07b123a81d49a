/*
 * Numbers the messages about notes from 0 to 17. The same numbers recur in other categories, so a
 * protocol number tells its message only together with its category.
 */
namespace VQ.Net;

// Category NOTE (58).
public static partial class P
{
    public const int MP_NOTE_SENDNOTE_SYN = 0;
    public const int MP_NOTE_SENDNOTE_ACK = 1;
    public const int MP_NOTE_SENDNOTE_NACK = 2;
    /// <summary>
    /// Unlike the other five _SYN requests here, this one has no _ACK or _NACK of its own.
    /// </summary>
    public const int MP_NOTE_SENDNOTEID_SYN = 3;
    public const int MP_NOTE_RECEIVENOTE = 4;
    public const int MP_NOTE_DELNOTE_SYN = 5;
    public const int MP_NOTE_DELNOTE_ACK = 6;
    public const int MP_NOTE_DELNOTE_NACK = 7;
    public const int MP_NOTE_DELALLNOTE_SYN = 8;
    public const int MP_NOTE_DELALLNOTE_ACK = 9;
    public const int MP_NOTE_DELALLNOTE_NACK = 10;
    public const int MP_NOTE_NOTELIST_SYN = 11;
    public const int MP_NOTE_NOTELIST_ACK = 12;
    public const int MP_NOTE_NOTELIST_NACK = 13;
    public const int MP_NOTE_READNOTE_SYN = 14;
    public const int MP_NOTE_READNOTE_ACK = 15;
    public const int MP_NOTE_READNOTE_NACK = 16;
    public const int MP_NOTE_NEW_NOTE = 17;
}
