/*
 * Numbers the tactic messages from 0 to 8: START and JOIN with their answers, then three alone.
 */
namespace VQ.Net;

// Category TACTIC (20).
public static partial class P
{
    public const int MP_TACTIC_START_SYN = 0;
    public const int MP_TACTIC_START_ACK = 1;
    public const int MP_TACTIC_START_NACK = 2;
    public const int MP_TACTIC_JOIN_SYN = 3;
    public const int MP_TACTIC_JOIN_ACK = 4;
    public const int MP_TACTIC_JOIN_NACK = 5;
    public const int MP_TACTIC_OBJECT_ADD = 6;
    /// <summary>
    /// Does not end in _NACK, so it is no refusal by name.
    /// </summary>
    public const int MP_TACTIC_FAIL = 7;
    public const int MP_TACTIC_EXECUTE = 8;
}
