/*
 * Keeps the guild's points and, for each kind of plus time, the entry bought last, its end and
 * whether it runs. Entries of the offer list count from 1 and kinds from 0; Offer and PlusTimeKind
 * translate between them. Buying only sends a request: points and plus times change when the
 * server's own messages arrive, or when Take overwrites everything from a full guild description.
 */
using static VQ.Net.GuildSession;

namespace VQ.Net;

/// <summary>A bonus that a guild can buy for a while.</summary>
/// <param name="Price">Price in guild points.</param>
public readonly record struct PlusTimeOffer(int Index, int Kind, int Minutes, int Price, int Bonus);

/// <summary>The guild's points, and the plus times that are bought with them.</summary>
public sealed class GuildPoints : GuildPart
{
    public const int Kinds = GuildTotalInfo.PlusTimeKinds;

    /// <summary>Why points were added.</summary>
    public const uint ForHunting = 1, ForStudent = 2, ForPresence = 3;

    private readonly int[] plusTimeIdx = new int[Kinds];
    private readonly uint[] plusTimeEnd = new uint[Kinds];
    /// <summary>
    /// Kept apart from plusTimeIdx, because an entry's number remains there after its plus time has
    /// ended.
    /// </summary>
    private readonly bool[] running = new bool[Kinds];
    /// <summary>
    /// Pending from a sent purchase until OnPointsUsed or Load, so that a second one cannot go out
    /// in between.
    /// </summary>
    private readonly PendingRequest<MSG_DWORDBYTE> purchase;

    internal GuildPoints(GuildSession guild, GameClient game) : base(guild, game)
    {
        purchase = new(game.PendingRequests, "a bonus for the guild");
        Ignore(P.MP_GUILD_GET_HUNTEDMONSTER_TOTALCOUNT_NACK);
        On(P.MP_GUILD_GET_HUNTEDMONSTER_TOTALCOUNT_ACK, 121, body => TellHunted(body.U32()));
        On(P.MP_GUILD_POINT, MSG_DWORD.Length, OnPoints);
        Guild.AddHandler(P.MP_GUILD_POINT_ADD, 125, OnPointsAdded);
        Guild.AddHandler(P.MP_GUILD_POINT_USEINFO, 125, OnPointsUsed);
        On(P.MP_GUILD_PLUSTIME_ADD, MSG_DWORD2.Length, OnPlusTimeBegun);
        On(P.MP_GUILD_PLUSTIME_END, MSG_DWORD.Length, OnPlusTimeOver);
    }

    public IReadOnlyList<PlusTimeOffer> PlusTimeList => Game.Lookups.Guilds.PlusTimeList;

    public int Point { get; private set; }
    public int HuntedTotal { get; private set; }

    /// <summary>For each kind, the entry that was bought last.</summary>
    public IReadOnlyList<int> PlusTimeIdx => plusTimeIdx;

    /// <summary>For each kind, when it ends, as the server gives it.</summary>
    public IReadOnlyList<uint> PlusTimeEnd => plusTimeEnd;

    /// <summary>
    /// With three entries, 1 gives the first and 3 the last, while 0 and 4 give null.
    /// </summary>
    public PlusTimeOffer? Offer(int listIdx) => listIdx >= 1 && listIdx <= PlusTimeList.Count ? PlusTimeList[listIdx - 1] : null;

    /// <summary>-1 for an entry that the list lacks.</summary>
    public int PlusTimeKind(int listIdx) => Offer(listIdx)?.Kind ?? -1;

    /// <summary>
    /// The range check comes first because PlusTimeKind may hand in -1, which would fail as an
    /// array index.
    /// </summary>
    public bool IsUsingPlusTime(int kind) => IsKind(kind) && running[kind];

    /// <summary>
    /// A kind that was never bought holds entry 0, for which Offer gives null, so the bonus is 0.
    /// </summary>
    public int PlusTimeAddData(int kind) => IsKind(kind) ? Offer(plusTimeIdx[kind])?.Bonus ?? 0 : 0;

    public bool UseGuildPointSyn(int listIdx)
    {
        if (listIdx is < 1 or > Kinds || Guild.HeroGuild == 0 || Guild.HeroRank < Senior) return false;
        if (IsUsingPlusTime(PlusTimeKind(listIdx))) return Refuse(1365);
        // The price is compared but not deducted; Point changes only when the server reports a new
        // total.
        if (Point < (Offer(listIdx)?.Price ?? 0)) return Refuse(1364);
        var request = new MSG_DWORDBYTE { dwData = (uint)listIdx };
        // Waiting is tested before Send, so nothing is sent while an earlier purchase is
        // unanswered.
        if (purchase.Waiting || !Guild.Send(P.MP_GUILD_POINTUSE_SYN, request)) return false;
        purchase.Begin(request, PendingRequests.AnswerMs);
        return true;
    }

    internal void Load()
    {
        Take(new());
        purchase.Complete();
    }

    /// <summary>
    /// Replaces the whole state, so an empty GuildTotalInfo serves to clear it.
    /// </summary>
    internal void Take(GuildTotalInfo info)
    {
        Point = info.Point;
        HuntedTotal = info.HuntedTotal;
        for (var kind = 0; kind < Kinds; kind++)
        {
            plusTimeIdx[kind] = info.PlusTimeIdx[kind];
            // Entries count from 1, so 0 means that nothing runs. The end is then set to 0 as
            // well, whatever the message says.
            running[kind] = plusTimeIdx[kind] != 0;
            plusTimeEnd[kind] = running[kind] ? info.PlusTimeEnd[kind] : 0;
        }
    }

    private static bool IsKind(int kind) => kind is >= 0 and < Kinds;

    private void TellHunted(uint count) => Guild.Chat(1372, Guild.Name, LiveMiscSession.Comma(count));

    private void OnPoints(ByteReader body)
    {
        // This is the new total, not a difference to add.
        Point = body.I32();
        Guild.Push(EventKind.PointChanged);
    }

    // Only a notice: the points themselves follow in a separate message.
    private void OnPointsAdded(Packet p)
    {
        var news = p.Read(new MSG_DWORD4());
        var value = news.dwData4;
        switch (news.dwData3)
        {
            case ForHunting: TellHunted(value); break;
            case ForStudent: Guild.Chat(1373, Guild.MemberName(value)); break;
            case ForPresence: Guild.Chat(1374, value); break;
        }
        Guild.Chat(1375, news.dwData1);
    }

    private void OnPointsUsed(Packet p)
    {
        var answer = p.Read(new MSG_DWORD4());
        if (answer.dwData2 == 0) Guild.Chat(1366, new PlusTimeName(PlusTimeKind((int)answer.dwData3)));
        // Runs whether or not the purchase succeeded; otherwise a refusal would keep blocking the
        // next one.
        purchase.Complete();
    }

    private void OnPlusTimeBegun(ByteReader body)
    {
        int listIdx = body.I32(), kind = PlusTimeKind(listIdx);
        // An entry that the list lacks gives kind -1 and leaves the arrays alone, but the event is
        // still pushed.
        if (IsKind(kind))
        {
            running[kind] = true;
            plusTimeIdx[kind] = listIdx;
            plusTimeEnd[kind] = (uint)body.I64();
        }
        Guild.Push(EventKind.PointChanged);
    }

    private void OnPlusTimeOver(ByteReader body)
    {
        var kind = PlusTimeKind(body.I32());
        Guild.Chat(1367, new PlusTimeName(kind));
        if (IsKind(kind))
        {
            // Only the running state and the end are cleared; PlusTimeIdx goes on naming the entry
            // bought last.
            running[kind] = false;
            plusTimeEnd[kind] = 0;
        }
        Guild.Push(EventKind.PointChanged);
    }
}
