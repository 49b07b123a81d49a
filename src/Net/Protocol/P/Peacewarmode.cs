/*
 * The protocol number itself carries the mode: 0 peace, 1 war.
 */
namespace VQ.Net;

// Category PEACEWARMODE (15).
public static partial class P
{
    public const int MP_PEACEWARMODE_PEACE = 0;
    public const int MP_PEACEWARMODE_WAR = 1;
}
