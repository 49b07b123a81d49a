/*
 * Holds one page of guilds that seek trainees and the list of applicants to the hero's guild, both
 * filled from server answers. The constructor binds each message to its handler, and the handlers
 * push events after changing the state. A decision starts in MunhaAnswer and stays in deciding
 * until it is answered. Turning someone away takes one exchange. Accepting takes two: OnAccepted
 * sends a delete request for the same applicant, and its answer in OnApplicantDropped ends the
 * decision and takes them off the list.
 */
using static VQ.Net.GuildSession;

namespace VQ.Net;

/// <summary>The guilds that look for trainees, and the players who have applied to the hero's.</summary>
public sealed class TraineeRegistry : GuildPart
{
    public const int PageSize = 4, MaxApplicants = 50;
    private const int Century = 2000;

    private readonly TraineeGuild?[] slots = new TraineeGuild?[PageSize];
    private readonly List<Applicant> applicants = [];
    /// <summary>
    /// Lets OnApplicantDropped tell a repeated answer about someone already gone from an answer
    /// whose number it doesn't know.
    /// </summary>
    private readonly HashSet<uint> dropped = []; // numbers of former applicants
    private readonly PendingRequest<MSG_DWORD2> deciding; // the applicant's number, and their row

    internal TraineeRegistry(GuildSession guild, GameClient game) : base(guild, game)
    {
        deciding = new(game.PendingRequests, "the decision about an applicant");
        On(P.MP_GUILD_MUNPA_CATALOG_ACK, MSG_DWORD.Length, OnPage);
        Ignore(P.MP_GUILD_MUNPA_CATALOG_NACK);
        ShowLineOn(P.MP_GUILD_MUNPA_REGIST_ACK, 1483);
        ShowLineOn(P.MP_GUILD_MUNPA_REGIST_NACK, 1484);
        On(P.MP_GUILD_MUNPA_DELETE_ACK, () => Guild.Push(EventKind.MsgBox, 1485));
        ShowLineOn(P.MP_GUILD_MUNPA_DELETE_NACK, 1492);
        On(P.MP_GUILD_MUNPA_JOIN_ACK, OnApplied);
        On(P.MP_GUILD_MUNPA_JOIN_NACK, 134, OnApplicationRefused);

        On(P.MP_GUILD_MUNHA_CATALOG_ACK, MSG_DWORD.Length, OnApplicants);
        ShowLineOn(P.MP_GUILD_MUNHA_CATALOG_NACK, 1486);
        On(P.MP_GUILD_MUNPA_JOIN_MASTER_ALRAM, 134, OnNewApplicant);
        On(P.MP_GUILD_MUNHA_ACCEPT_ACK, MSG_DWORD2.Length, OnAccepted);
        // A refused acceptance only ends the wait. The applicant stays in the list and can be
        // decided on again.
        On(P.MP_GUILD_MUNHA_ACCEPT_NACK, () =>
        {
            deciding.Complete();
            Guild.Chat(1495);
        });
        On(P.MP_GUILD_MUNHA_DELETE_ACK, MSG_DWORD2.Length, OnApplicantDropped);
        On(P.MP_GUILD_MUNHA_DELETE_NACK, () => deciding.Complete());
        On(P.MP_GUILD_MUNHA_USERDELETE_MASTER_ALRAM, 126, OnApplicantWithdrew);
        On(P.MP_GUILD_MUNHA_OTHER_MASTER_ALRAM, 126, OnApplicantWithdrew);
    }

    /// <summary>The page that came last; null where it has no guild.</summary>
    public IReadOnlyList<TraineeGuild?> TraineeSlots => slots;
    public int TraineeIndex { get; private set; }
    public int TraineeMaxCount { get; private set; }
    public IReadOnlyList<Applicant> Applicants => applicants;

    /// <summary>Where an applicant stands in the list; -1 when they are not in it.</summary>
    public int RowOf(uint? index) => applicants.FindIndex(applicant => applicant.Index == index);

    /// <summary>A day later: the year since 2000, month, day, hour and minute.</summary>
    public static int[] StTimePlusDay(uint packed)
    {
        var date = new PackedDate(packed);
        // A month or day of 0 is raised to 1, because DateTime throws on 0.
        int month = Math.Max(1, date.Month), day = Math.Max(1, date.Day);
        // A date that doesn't exist is not rolled over, only its day is raised: 30 February 2024
        // gives 24, 2, 31. A real one rolls over properly: 31 December 2024, 10:30 gives 25, 1, 1,
        // 10, 30.
        if (month > 12 || day > DateTime.DaysInMonth(date.Year, month))
            return [date.Year - Century, date.Month, date.Day + 1, date.Hour, date.Minute];
        var next = new DateTime(date.Year, month, day, date.Hour % 24, date.Minute % 60, 0).AddDays(1);
        return [next.Year - Century, next.Month, next.Day, next.Hour, next.Minute];
    }

    public bool MunpaRegist() => Guild.Send(P.MP_GUILD_MUNPA_REGIST_SYN, new MSG_DWORD { dwData = Guild.HeroGuild });

    public bool MunpaDelete(string text) => Guild.Send(P.MP_GUILD_MUNPA_DELETE_SYN, new MunhaNote { Data = Guild.HeroGuild, Intro = text });

    public bool TraineeCatalog(int index) => Guild.Send(P.MP_GUILD_MUNPA_CATALOG_SYN, new MSG_WORD { wData = (ushort)index });

    public bool MunpaJoin(uint guild, string note) => Guild.Send(P.MP_GUILD_MUNPA_JOIN_SYN, new MunhaNote { Data = guild, Intro = note });

    public bool MunhaCatalog() => Guild.Send(P.MP_GUILD_MUNHA_CATALOG_SYN, new MSG_DWORD { dwData = Guild.HeroGuild });

    /// <summary>Takes an applicant into the guild, or turns them away. There is one decision at a time.</summary>
    public bool MunhaAnswer(int row, bool accept)
    {
        // The row comes from the caller and the list can shrink in between, so it is checked
        // against the current count.
        if (deciding.Waiting || row < 0 || row >= applicants.Count) return false;
        // Both number and row are kept in the pending request, since OnApplicantDropped may have
        // to recognise the answer by either.
        var request = new MSG_DWORD2 { dwData1 = applicants[row].Index, dwData2 = row };
        if (!Guild.Send(accept ? P.MP_GUILD_MUNHA_ACCEPT_SYN : P.MP_GUILD_MUNHA_DELETE_SYN, request)) return false;
        deciding.Begin(request, PendingRequests.AnswerMs);
        return true;
    }

    internal void Load()
    {
        Array.Clear(slots);
        applicants.Clear();
        dropped.Clear();
    }

    /// <summary>An applicant is a member now, whichever officer has accepted them.</summary>
    internal void Joined(string name)
    {
        // Only the name is known here, so the match is by name. The event is pushed only if
        // someone was removed.
        if (applicants.RemoveAll(applicant => applicant.Name == name) > 0) Guild.Push(EventKind.MunhaChanged);
    }

    private void OnPage(ByteReader body)
    {
        int index = body.U16(), count = body.U16();
        // A count of 0 leaves the page that is held as it was and asks for the window to be
        // closed.
        if (count == 0)
        {
            Guild.Chat(1642);
            Guild.Push(EventKind.TraineeClose);
            return;
        }
        TraineeIndex = index;
        TraineeMaxCount = count;
        // All the slots are rewritten, so nothing of the former page remains. A body with two
        // records fills slots 0 and 1 and sets 2 and 3 to null.
        for (var i = 0; i < PageSize; i++) slots[i] = body.Remaining >= TraineeGuild.Size ? body.Record<TraineeGuild>() : null;
        Guild.Push(EventKind.TraineePage);
    }

    private void OnApplied()
    {
        Guild.Chat(1467);
        Guild.Push(EventKind.MsgBox, 1467);
    }

    private void OnApplicationRefused(ByteReader body)
    {
        switch (body.U32())
        {
            case 1: Guild.Chat(1466); break;
            case 2: Guild.Chat(28); break;
            case 3: Guild.Chat(1386); break;
            case 4:
                // Only this reason carries more data: the packed time first, then a name, so the
                // time must be read before the name. StTimePlusDay counts years from 2000, hence
                // the Century added back. Other reasons than 1 to 4 show nothing.
                var from = StTimePlusDay(body.U32());
                Guild.Chat(1468, body.Str(GuildWire.Name), Century + from[0], from[1], from[2], from[3], from[4]);
                break;
        }
    }

    private void OnApplicants(ByteReader body)
    {
        applicants.Clear();
        // The list is bounded by the stated count, by MaxApplicants and by the whole records in
        // the body: a count of 60 with 12 records gives 12.
        var count = Math.Min(body.U32(), MaxApplicants);
        while (applicants.Count < count && body.Remaining >= Applicant.Size) applicants.Add(body.Record<Applicant>());
        Guild.Push(EventKind.MunhaChanged);
    }

    private void OnNewApplicant(ByteReader body)
    {
        // Initialisers run in written order, so the name is read before the number, as they lie in
        // the message.
        var applicant = new Applicant { Name = body.Str(GuildWire.Name), Index = body.U32() };
        // A full list or a known number only prevents the adding. The event and the chat line come
        // all the same.
        if (applicants.Count < MaxApplicants && !applicants.Exists(other => other.Index == applicant.Index)) applicants.Add(applicant);
        Guild.Push(EventKind.MunhaChanged);
        Guild.Chat(1469, applicant.Name);
    }

    // The server keeps an accepted applicant in its list until it is told to drop them.
    private void OnAccepted(ByteReader body) =>
        Guild.Send(P.MP_GUILD_MUNHA_DELETE_SYN, new MSG_DWORD2 { dwData1 = body.U32(), dwData2 = body.I64() });

    // The rows may have moved since the decision. They count only if the server's number is not an applicant's.
    private void OnApplicantDropped(ByteReader body)
    {
        var index = body.U32();
        var row = body.I64();
        // The number is tried first, because it stays right when rows shift.
        var decided = deciding.CompleteMatching(request => request.dwData1 == index);
        // An unknown number falls back to the row. If applicant 7 in row 2 was decided on and the
        // answer says 900 and row 2, the pending request gives 7. A number in dropped is excluded,
        // or a repeated answer would remove whoever stands in that row now.
        if (decided == null && RowOf(index) < 0 && !dropped.Contains(index))
        {
            decided = deciding.CompleteMatching(request => request.dwData2 == row);
            // With no matching decision the row is looked up in the current list; 0 stands for
            // nobody found.
            index = decided?.dwData1 ?? (row >= 0 && row < applicants.Count ? applicants[(int)row].Index : 0);
        }
        applicants.RemoveAll(applicant => applicant.Index == index);
        if (index != 0) dropped.TryAddBounded(index);
        Guild.Push(EventKind.MunhaChanged);
    }

    private void OnApplicantWithdrew(ByteReader body)
    {
        // Nothing is removed here. The whole list is asked for again, and OnApplicants replaces
        // it.
        MunhaCatalog();
        Guild.Chat(1490, body.Str(GuildWire.Name));
    }
}
