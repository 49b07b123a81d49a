/*
 * Read picks the message number and its arguments by protocol and, for most matches, by the stage
 * of the tournament. The helpers take the fields from the reader in wire order, so the order of
 * the reads must not change. Message 0 means an announcement that was understood but has nothing
 * to show, while null means that the protocol isn't one.
 */
using static VQ.Net.GuildTournamentSession;

namespace VQ.Net;

/// <summary>Turns the tournament's announcements into numbered messages.</summary>
internal static class TournamentNews
{
    private const uint Minute = 60_000;

    /// <param name="Msg">0 for no line.</param>
    public sealed record Line(int Msg, params object[] Args);

    /// <returns>Null for a message that is no announcement.</returns>
    public static Line? Read(int protocol, ByteReader r) => protocol switch
    {
        P.MP_GTOURNAMENT_BATTLE_ENTER => new(975),
        P.MP_GTOURNAMENT_WIN => new(970),
        P.MP_GTOURNAMENT_LOSE => new(971),
        P.MP_GTOURNAMENT_NOTIFY_WINLOSE => Outcome(r),
        P.MP_GTOURNAMENT_BATTLE_NOTIFY => Coming(r.U32(), r.U32() / Minute, r.U32()),
        P.MP_GTOURNAMENT_STARTBATTLE => OfStage(r.U32(), r.U32(), 984),
        P.MP_GTOURNAMENT_ENDBATTLE => Ended(r.U32(), r.U32()),
        P.MP_GTOURNAMENT_EVENT_START_RESULT => EventResult(r),
        _ => null,
    };

    /// <summary>
    /// The division drops the rest: 90,000 ms gives 1 minute, and anything under 60,000 gives 0 and
    /// no line.
    /// </summary>
    private static Line Coming(uint stage, uint minutes, uint number) => minutes == 0 ? new(0) : OfStage(stage, number, 982, minutes);

    /// <summary>
    /// The end of the whole tournament has its own message with the number alone; other stages give
    /// 986 for a round or 987 for a match between two places.
    /// </summary>
    private static Line Ended(uint stage, uint number) => stage == FightEnd ? new(990, number) : OfStage(stage, number, 986);

    /// <param name="msg">Number of the message for a round. The next number is the message for a match between two places.</param>
    private static Line OfStage(uint stage, uint number, int msg, params object[] more) => stage switch
    {
        <= Fight4 => new(msg, [number, Ranking[stage], .. more]),
        Fight3_4 => new(msg + 1, [number, 3, 4, .. more]),
        Fight1_2 => new(msg + 1, [number, 1, 2, .. more]),
        _ => new(0),
    };

    private static Line Outcome(ByteReader r)
    {
        // All fields are read before the stage is looked at, because it comes near the end.
        int number = r.U16();
        r.Skip(sizeof(uint));
        var guild = r.Str(GuildWire.Name);
        var won = r.U8() == 1;
        var stage = r.U32();
        var bye = r.Bool();
        // The result is itself a message, nested as an argument. A bye goes before the won flag.
        var result = new MsgArg(bye ? 979 : won ? 980 : 981);
        return stage switch
        {
            <= Fight4 => new(977, guild, number, Ranking[stage], result),
            Fight3_4 => new(994, guild, number, bye || won ? 3 : 4),
            Fight1_2 => new(bye || won ? 992 : 993, guild, number),
            FightEvent => new(1459, guild, result),
            _ => new(0),
        };
    }

    /// <summary>
    /// Four bytes precede the result code; a code that isn't listed gives no line.
    /// </summary>
    private static Line EventResult(ByteReader r)
    {
        r.Skip(sizeof(uint));
        return new(r.U32() switch
        {
            EventStart => 1463,
            EventNoGuild => 1460,
            EventCreateFailed => 1461,
            EventMaxOver => 1462,
            EventAlreadyJoined => 961,
            _ => 0,
        });
    }
}
