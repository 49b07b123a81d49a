/*
 * Keeps three rankings, each replaced as a whole when its message arrives, and a flag that new
 * ones are ready. Receive picks the Ranking that reads the body, then calls Touch so that the
 * windows look again.
 */
namespace VQ.Net;

/// <summary>The rankings of heroes, guilds and dungeon runs.</summary>
internal sealed class TopLists(LiveMiscSession live)
{
    public Ranking Heroes { get; } = new();
    public Ranking Guilds { get; } = new();
    public Ranking Dungeons { get; } = new();
    /// <summary>The server has new rankings.</summary>
    public bool Flicker { get; set; }

    public bool Receive(Packet p)
    {
        switch (p.Protocol)
        {
            case P.MP_CHAR_HEROTOPLIST_ACK: Heroes.Read(p.AfterObject()); break;
            case P.MP_CHAR_MUNPTOPLIST_ACK: Guilds.Read(p.AfterObject()); break;
            case P.MP_CHAR_DUNGEONTOPLIST_ACK: Dungeons.Read(p.AfterObject()); break;
            case P.MP_CHAR_TIMER_ACK: Flicker = true; break;
            default: return false;
        }
        live.Touch();
        return true;
    }

    internal sealed class Ranking
    {
        /// <summary>
        /// A row is three numbers, two names of 17 bytes and four numbers: 12 + 34 + 16 = 62 bytes.
        /// </summary>
        private const int MaxRows = 100, RowSize = 62;

        public List<LiveMiscSession.Top> Rows { get; } = [];
        public string Time { get; private set; } = "";
        public int Arrived { get; private set; }

        public void Read(ByteReader r)
        {
            var count = Math.Min((int)r.U16(), MaxRows);
            // Read and dropped, to bring the reader to the time text.
            r.U16();
            Time = r.Str(64);
            Rows.Clear();
            while (Rows.Count < count && r.Remaining >= RowSize)
                Rows.Add(new(r.I32(), r.I32(), r.I32(), r.Str(17), r.Str(17), r.I32(), r.I32(), r.U32(), r.U32()));
            // Counts an empty list too, so a reader can tell it from no answer.
            Arrived++;
        }
    }
}
