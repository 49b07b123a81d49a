/*
 * Numbers the NPC messages from 0 to 12: four requests, each followed by its _ACK and _NACK, and
 * then a single DIE_ACK.
 */
namespace VQ.Net;

// Category NPC (37).
public static partial class P
{
    public const int MP_NPC_SPEECH_SYN = 0;
    public const int MP_NPC_SPEECH_ACK = 1;
    public const int MP_NPC_SPEECH_NACK = 2;
    public const int MP_NPC_CLOSEBOMUL_SYN = 3;
    public const int MP_NPC_CLOSEBOMUL_ACK = 4;
    public const int MP_NPC_CLOSEBOMUL_NACK = 5;
    public const int MP_NPC_OPENBOMUL_SYN = 6;
    public const int MP_NPC_OPENBOMUL_ACK = 7;
    public const int MP_NPC_OPENBOMUL_NACK = 8;
    public const int MP_NPC_DOJOB_SYN = 9;
    public const int MP_NPC_DOJOB_ACK = 10;
    public const int MP_NPC_DOJOB_NACK = 11;
    /// <summary>
    /// Stands alone: no _SYN or _NACK goes with it.
    /// </summary>
    public const int MP_NPC_DIE_ACK = 12;
}
