/*
 * Runs the colour question that a report puts to a suspect. Report opens a check and sends the
 * picture; Judge compares answers, and EndOverdue, on the world's tick, ends checks whose time is
 * up. Each check ends through End, which spares the suspect from new reports for a while; failing
 * or running out of time also leads to a mute and a row in the list of the caught. Settings and
 * that list are in the account book's sections, while open checks and spared times last only as
 * long as this object.
 */
using System.Globalization;
using System.Runtime.CompilerServices;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>A player reports another as playing automatically. Suspects who fail the question are listed, and muted for a while.</summary>
public sealed class ReportDesk(World world)
{
    private const uint CannotAsk = 1, BeingAsked = 2, JustAnswered = 3; // refusals
    private const long Minute = 60_000; // ms

    // By the suspect's id. They survive a logout, so that the question can't be avoided by leaving.
    private readonly Dictionary<uint, Check> checks = [];
    /// <summary>
    /// By the suspect's id: world time in ms before which a new report is refused.
    /// </summary>
    private readonly Dictionary<uint, long> sparedUntil = [];
    /// <summary>
    /// Players who have had the list. Keys are held weakly, so an entry doesn't keep a player in
    /// memory; the value has no meaning.
    /// </summary>
    private readonly ConditionalWeakTable<Player, object> hasList = [];

    private AutoNotes Notes => world.Book.Sections.Of<AutoNotes>();

    public void Open(Routes<Hero> routes)
    {
        routes.On<MSG_DWORD2>(MP.AUTONOTE, P.MP_AUTONOTE_ASKTOAUTO_SYN, (hero, request) => Report(hero, request.dwData1));
        routes.On<MSG_DWORD4>(MP.AUTONOTE, P.MP_AUTONOTE_ANSWER_SYN, Judge);
        // Eight bytes: the number of the setting, then its value.
        world.GameMasters.OnBody(P.MP_CHEAT_AUTONOTE_SETTING_SYN, 8, (_, word) => Set(word.U32(), word.U32()));
        world.Events.Entered += Welcome;
        world.Events.Ticked += EndOverdue;
        world.Orders.On("reported", (hero, _) => Report(world.StandIns.Bring(30_090, "Watchful", hero).Hero!, hero.Id));
    }

    private static void Tell(Hero? hero, int protocol, uint value = 0) =>
        hero?.Reply(MP.AUTONOTE, protocol, value);

    private static void Write(ByteWriter body, Caught row)
    {
        body.Str(row.Name, AutoNoteSession.NameSize);
        body.Str(row.When.ToString("yyyy-MM-dd HH:mm:ss", CultureInfo.InvariantCulture), AutoNoteSession.DateSize);
    }

    private void Report(Hero reporter, uint id)
    {
        // The suspect must be a hero in the reporter's place and in the reporter's sight, and the
        // system must be on.
        if (reporter.Place!.Find(id) is not Hero suspect || !reporter.InSight.Contains(suspect) || !Notes.On) Refuse(CannotAsk);
        else if (checks.ContainsKey(id)) Refuse(BeingAsked);
        else if (sparedUntil.GetValueOrDefault(id) > world.Now) Refuse(JustAnswered);
        else
        {
            // With chance off the answer is always 3, 2, 1, 0.
            uint[] colors = [.. Enumerable.Range(0, ColorQuestion.Colors).Select(i => (uint)(world.Chance.Between(0, 3) + 6 - i) % 4)];
            // Time and tries are copied into the check, so a changed setting applies to later
            // checks only. With 120 seconds the deadline is 120,000 ms from now.
            checks[id] = new(reporter.Id, new(colors), world.Now + 1_000L * Notes.ReplySeconds, Notes.Tries);
            Tell(reporter, P.MP_AUTONOTE_ASKTOAUTO_ACK);
            Ask(suspect, checks[id]);
        }

        void Refuse(uint why) => Tell(reporter, P.MP_AUTONOTE_ASKTOAUTO_NACK, why);
    }

    /// <summary>
    /// Sends the whole seconds that remain, not the full time, since Welcome asks again after a new
    /// login. The picture is drawn anew each time, with the same colours.
    /// </summary>
    private void Ask(Hero suspect, Check check) => suspect.Send(MP.AUTONOTE, P.MP_AUTONOTE_ASKTOAUTO_IMAGE, new RawBody(body =>
    {
        body.U32(suspect.Id);
        body.U32((uint)Math.Max(0, (check.Deadline - world.Now) / 1_000));
        body.Bytes(check.Question.Draw());
    }));

    private void Judge(Hero suspect, MSG_DWORD4 answer)
    {
        // An answer without an open check is ignored, such as one that comes after the time ran
        // out.
        if (!checks.TryGetValue(suspect.Id, out var check)) return;
        if (check.Question.IsAnsweredBy(answer))
        {
            End(suspect.Id);
            Tell(suspect, P.MP_AUTONOTE_ANSWER_ACK);
            // The reporter may have left by now; Tell then does nothing.
            Tell(world.Roster.Find(check.Reporter)?.Hero, P.MP_AUTONOTE_NOTAUTO);
        }
        else if (check.Tries > 1)
        {
            // With 3 tries, the first wrong answer leaves 2 and the second leaves 1; the third is
            // punished.
            checks[suspect.Id] = check with { Tries = check.Tries - 1 };
            Tell(suspect, P.MP_AUTONOTE_ANSWER_NACK, check.Tries - 1);
        }
        else Punish(suspect.Id, check, P.MP_AUTONOTE_ANSWER_FAIL);
    }

    private void EndOverdue(long now)
    {
        // Punish removes the entry during this loop. A Dictionary allows removal while it is
        // enumerated, but adding to checks here would throw.
        foreach (var (id, check) in checks)
            if (now >= check.Deadline) Punish(id, check, P.MP_AUTONOTE_ANSWER_TIMEOUT);
    }

    private void End(uint suspect)
    {
        checks.Remove(suspect);
        sparedUntil[suspect] = world.Now + Notes.SpareMinutes * Minute;
    }

    private void Punish(uint id, Check check, int why)
    {
        // Comes before the search of the roster, so that the check is gone even if the suspect
        // isn't there; otherwise EndOverdue would find it again at each tick.
        End(id);
        if (world.Roster.Find(id) is not { } suspect) return;
        var time = TimeSpan.FromMinutes(Notes.MuteMinutes);
        suspect.MuteAtLeast(time);
        Tell(suspect.Hero, why);
        // The client gets milliseconds: 60 minutes are 3,600,000. Set allows at most a day,
        // 86,400,000, which fits in a uint.
        Tell(suspect.Hero, P.MP_AUTONOTE_PUNISH, (uint)time.TotalMilliseconds);

        var row = new Caught(suspect.Character.Name, DateTime.Now);
        Notes.Caught.Add(row);
        // The oldest row goes first, so the list never outgrows MaxRows.
        if (Notes.Caught.Count > AutoNoteSession.MaxRows) Notes.Caught.RemoveAt(0);
        var reporter = world.Roster.Find(check.Reporter)?.Hero;
        Tell(reporter, P.MP_AUTONOTE_KILLAUTO);
        reporter?.Send(MP.AUTONOTE, P.MP_AUTONOTE_LIST_ADD, new RawBody(body =>
        {
            body.U32(reporter.Id);
            Write(body, row);
        }));
    }

    // A client adds the list to the rows that it has, so the list is sent once a connection.
    private void Welcome(Hero hero)
    {
        // A suspect who comes back gets the same question, with the deadline still running.
        if (checks.TryGetValue(hero.Id, out var check)) Ask(hero, check);
        // TryAdd has to come first: it marks the player even when the list is empty.
        if (!hasList.TryAdd(hero.Player, this) || Notes.Caught.Count == 0) return;
        hero.Send(MP.AUTONOTE, P.MP_AUTONOTE_LIST_ALL, new RawBody(body =>
        {
            body.U32(hero.Id);
            body.I32(Notes.Caught.Count);
            foreach (var row in Notes.Caught) Write(body, row);
        }));
    }

    /// <summary>
    /// Limits each value before storing it. At least one second and one try remain, and a number
    /// that isn't listed ends all spared times at once.
    /// </summary>
    private void Set(uint setting, uint value)
    {
        const uint ReplyTime = 1, Tries = 2, UseTime = 3, BlockTime = 4, System = 5, Day = 24 * 60;
        switch (setting)
        {
            case ReplyTime: Notes.ReplySeconds = Math.Clamp(value, 1, 3_600); break;
            case Tries: Notes.Tries = Math.Max(value, 1); break;
            case UseTime: Notes.SpareMinutes = Math.Min(value, Day); break;
            case BlockTime: Notes.MuteMinutes = Math.Min(value, Day); break;
            case System: Notes.On = value != 0; break;
            default: sparedUntil.Clear(); break;
        }
    }

    /// <param name="Deadline">On the world's clock.</param>
    private sealed record Check(uint Reporter, ColorQuestion Question, long Deadline, uint Tries);

    private sealed record Caught(string Name, DateTime When);

    private sealed class AutoNotes
    {
        public bool On { get; set; } = true;
        public uint ReplySeconds { get; set; } = 120;
        public uint Tries { get; set; } = 3;
        public uint SpareMinutes { get; set; } = 60;
        public uint MuteMinutes { get; set; } = 60;
        public List<Caught> Caught { get; init; } = [];
    }
}
