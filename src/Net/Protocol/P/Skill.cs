/*
 * Numbers the skill messages from 0 to 18: starting and operating a skill, its skill objects, and
 * its results.
 */
namespace VQ.Net;

// Category SKILL (22).
public static partial class P
{
    public const int MP_SKILL_START_SYN = 0;
    public const int MP_SKILL_START_ACK = 1;
    public const int MP_SKILL_START_NACK = 2;
    public const int MP_SKILL_SKILLOBJECT_ADD = 3;
    public const int MP_SKILL_SKILLOBJECT_REMOVE = 4;
    /// <summary>
    /// From here to 10 the names speak of an object and a skill object's area, while 3 and 4 add
    /// and remove the skill object itself.
    /// </summary>
    public const int MP_SKILL_ADDOBJECT_TO_SKILLOBJECTAREA_SYN = 5;
    public const int MP_SKILL_ADDOBJECT_TO_SKILLOBJECTAREA_ACK = 6;
    public const int MP_SKILL_ADDOBJECT_TO_SKILLOBJECTAREA_NACK = 7;
    public const int MP_SKILL_REMOVEOBJECT_FROM_SKILLOBJECTAREA_SYN = 8;
    public const int MP_SKILL_REMOVEOBJECT_FROM_SKILLOBJECTAREA_ACK = 9;
    public const int MP_SKILL_REMOVEOBJECT_FROM_SKILLOBJECTAREA_NACK = 10;
    public const int MP_SKILL_SKILL_SINGLE_RESULT = 11;
    public const int MP_SKILL_STARTEFFECT = 12;
    public const int MP_SKILL_OPERATE_SYN = 13;
    public const int MP_SKILL_OPERATE_ACK = 14;
    public const int MP_SKILL_OPERATE_NACK = 15;
    public const int MP_SKILL_DELAY_DAMAGED_TARGETLIST = 16;
    public const int MP_SKILL_DELAY_NOTIFY = 17;
    /// <summary>
    /// Has no _SYN or _ACK beside it, but its ending still makes it a refusal by name.
    /// </summary>
    public const int MP_SKILL_JOB_NACK = 18;
}
