/*
 * Turns a refused union request into the number of the line to show. Message looks at the refused
 * request together with the reason, and NamesDate then tells from the number whether that line has
 * a date.
 */
namespace VQ.Net;

/// <summary>Why the server refuses something about a union.</summary>
public enum UnionRefusal : uint
{
    /// <summary>
    /// The values count up from 0 in this order, up to 15 for NotValidMap, so a name put in between
    /// shifts those after it.
    /// </summary>
    NotValidName, NotInGuild, NotGuildMaster, NotLevel, NotUnionMaster, NotInUnion, AlreadyInUnion, Time,
    OtherNotInGuild, OtherNotInUnion, OtherNotGuildMaster, OtherAlreadyInUnion, OtherTime, IsFull, IsFieldWar, NotValidMap,
}

/// <summary>Which line a refusal gives. A reason that makes no sense for the request gives the general one.</summary>
internal static class UnionRefusals
{
    public const int NotEntitled = 1100;

    /// <summary>
    /// The first three reasons give the same line for every request. The others depend on it:
    /// IsFull gives 1130 for an invitation, but 1100 for a removal. NotUnionMaster has no arm and
    /// gives 1100 too.
    /// </summary>
    public static int Message(int protocol, UnionRefusal why) => (protocol, why) switch
    {
        (_, UnionRefusal.NotInGuild) => 1127,
        (_, UnionRefusal.NotGuildMaster) => 1128,
        (_, UnionRefusal.NotValidMap) => 1202,
        (not P.MP_GUILD_UNION_CREATE_NACK, UnionRefusal.NotInUnion) => 1103,
        (P.MP_GUILD_UNION_CREATE_NACK, UnionRefusal.NotValidName) => 1136,
        (P.MP_GUILD_UNION_CREATE_NACK, UnionRefusal.NotLevel) => 1101,
        (P.MP_GUILD_UNION_CREATE_NACK, UnionRefusal.AlreadyInUnion) => 1102,
        (P.MP_GUILD_UNION_CREATE_NACK, UnionRefusal.Time) => 1129,
        (P.MP_GUILD_UNION_INVITE_NACK or P.MP_GUILD_UNION_REMOVE_NACK, UnionRefusal.OtherNotInGuild) => 1131,
        (P.MP_GUILD_UNION_INVITE_NACK, UnionRefusal.OtherNotGuildMaster) => 1132,
        (P.MP_GUILD_UNION_INVITE_NACK, UnionRefusal.OtherAlreadyInUnion) => 1133,
        (P.MP_GUILD_UNION_INVITE_NACK, UnionRefusal.OtherTime) => 1134,
        (P.MP_GUILD_UNION_INVITE_NACK, UnionRefusal.IsFull) => 1130,
        (P.MP_GUILD_UNION_INVITE_NACK, UnionRefusal.IsFieldWar) => 1142,
        (P.MP_GUILD_UNION_REMOVE_NACK, UnionRefusal.OtherNotInUnion) => 1135,
        _ => NotEntitled,
    };

    /// <summary>
    /// These are the lines that Message gives for Time and OtherTime.
    /// </summary>
    public static bool NamesDate(int msg) => msg is 1129 or 1134;
}
