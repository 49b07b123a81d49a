/*
 * Fills numbered message templates: Format first passes each argument through Resolve, which swaps
 * marker objects for the names they stand for and leaves other values alone, and Chat prints the
 * result.
 */
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>The guilds' numbered messages, filled in.</summary>
internal static class GuildText
{
    public const int NoGuild = 35, NotMaster = 726, LevelTooLow = 723, ChooseMember = 714, ChooseGuild = 847;
    public const int AlreadyInGuild = 28, OtherHasGuild = 38;

    private const int FirstPlusTimeName = 1382;

    public static string Format(int msg, params object[] args) => GameText.Format(msg, Array.ConvertAll(args, Resolve));

    public static void Chat(int msg, params object[] args) => GameMessages.Line(Format(msg, args), keep: true);

    /// <summary>
    /// Message 1382 belongs to kind 0, and later kinds follow by number; without a running game the
    /// value filled in is 0.
    /// </summary>
    public static string PlusTimeName(int kind) =>
        kind is >= 0 and < GuildPoints.Kinds ? Format(FirstPlusTimeName + kind, LegacyKit.Game?.Guild.PlusTimeAddData(kind) ?? 0) : "";

    private static object Resolve(object arg) => arg switch
    {
        MapNameArg map => GameTables.MapName(map.Map),
        RankNameArg rank => rank.Msg > 0 ? ItemDb.Msg(rank.Msg) : "",
        GuildTournamentSession.MsgArg other => ItemDb.Msg(other.Msg),
        PlusTimeName plus => PlusTimeName(plus.Kind),
        _ => arg,
    };
}
