/*
 * Numbers the messages that switch PK on and off, and those of looting and destroying, from 0 to
 * 26.
 */
namespace VQ.Net;

// Category PK (41).
public static partial class P
{
    public const int MP_PK_PKON_SYN = 0;
    public const int MP_PK_PKON_ACK = 1;
    public const int MP_PK_PKON_NACK = 2;
    public const int MP_PK_PKOFF_SYN = 3;
    public const int MP_PK_PKOFF_ACK = 4;
    public const int MP_PK_PKOFF_NACK = 5;
    /// <summary>
    /// The looting numbers run from 6 to 21 and go on at 23, with DESTROY_ITEM between them at 22,
    /// so a plain range test does not match them exactly.
    /// </summary>
    public const int MP_PK_LOOTING_START = 6;
    public const int MP_PK_LOOTING_BEINGLOOTED = 7;
    public const int MP_PK_LOOTING_SELECT_SYN = 8;
    public const int MP_PK_LOOTING_SELECT_ACK = 9;
    public const int MP_PK_LOOTING_SELECT_NACK = 10;
    public const int MP_PK_LOOTING_ITEMLOOTING = 11;
    public const int MP_PK_LOOTING_ITEMLOOTED = 12;
    public const int MP_PK_LOOTING_ITEMLOOTED_UPDATE = 13;
    public const int MP_PK_LOOTING_ITEMLOOTED_UPDATEF_DIE = 14;
    public const int MP_PK_LOOTING_MOENYLOOTING = 15;
    public const int MP_PK_LOOTING_MOENYLOOTED = 16;
    public const int MP_PK_LOOTING_EXPLOOTING = 17;
    public const int MP_PK_LOOTING_EXPLOOTED = 18;
    /// <summary>
    /// This, NOINVENSPACE and LOOTING_ERROR do not end in _NACK, so the refusal rule by name passes
    /// them over.
    /// </summary>
    public const int MP_PK_LOOTING_NOLOOTING = 19;
    public const int MP_PK_LOOTING_NOINVENSPACE = 20;
    public const int MP_PK_LOOTING_ENDLOOTING = 21;
    public const int MP_PK_DESTROY_ITEM = 22;
    public const int MP_PK_LOOTING_ERROR = 23;
    public const int MP_PK_DESTROY_MUGONG = 24;
    public const int MP_PK_PKALLOW_CHANGED = 25;
    public const int MP_PK_DISAPPEAR = 26;
}
