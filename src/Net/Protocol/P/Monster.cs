/*
 * Numbers four monster notifications independently of the BOSS ones: LIFE is 0 here, 2 there.
 */
namespace VQ.Net;

// Category MONSTER (35).
public static partial class P
{
    public const int MP_MONSTER_LIFE_NOTIFY = 0;
    public const int MP_MONSTER_RESTSTART_NOTIFY = 1;
    public const int MP_MONSTER_RESTEND_NOTIFY = 2;
    public const int MP_MONSTER_RECALL_NOTIFY = 3;
}
