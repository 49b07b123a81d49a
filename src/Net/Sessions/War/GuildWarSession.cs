/*
 * Follows the war of the guilds from the server's messages and offers the hero the way to its map.
 * Receive checks the length and either stores numbers and queues an event, or turns rankings and
 * refusals into chat lines through Say. A note with code 1 stores the map and channel that
 * MoveToWar uses later, once the player agrees; most other notes withdraw the offer. ReadGuilds
 * serves both the table of guilds and the guild ranking, which have the same layout.
 */
namespace VQ.Net;

/// <summary>The war of all guilds on a separate map: its announcements, its table of kills and its rankings.</summary>
public sealed class GuildWarSession(GameClient game) : QueueSession<GuildWarSession.Event>(game, MP.GUILDWAR)
{
    public const int MP_GUILDWAR_NOTE_USER = 51, MP_GUILDWAR_GUILDWARINFO = 52, MP_GUILDWAR_CPLAYERWARINFO = 53;
    public const int MP_GUILDWAR_PLAYERRANDLIST = 54, MP_GUILDWAR_GUILDRANDLIST = 55;
    public const int MP_GUILDWAR_MOVE_MAP_NACK = 58, MP_GUILDWAR_DAY_INFO_SYN = 59;
    public const int WarIng = 1, WarEnd = 2;
    public const int GTournament = 37, Sys = 23; // chat classes

    /// <summary>
    /// The sizes match the reads: TableHead is a state byte, a 16-bit count and a 32-bit time, 1 +
    /// 2 + 4 = 7. A guild's row has three 32-bit numbers and a name, a player's row one number and
    /// a name, which leaves 17 bytes for the name in both.
    /// </summary>
    private const int MostRows = 1024, GuildBytes = 29, PlayerBytes = 21, TableHead = 7;
    private const uint WarMove = 3; // kind of map change

    public enum Kind { Chat, DayInfo, MoveAsk, CloseWindow, GuildInfo, HeroInfo }

    public sealed record Event(Kind Kind, int Class, int Msg, object[] Args);

    public sealed record Guild(uint Idx, string Name, uint Kill, uint Die);

    public Dictionary<uint, Guild> Guilds { get; } = [];

    /// <summary>The seconds that were left at <see cref="LostTimeAt"/>.</summary>
    public uint LostTime { get; set; }
    /// <summary>
    /// A reading of VelmoClock. It must be set together with LostTime, since SecondsLeft counts
    /// from it.
    /// </summary>
    public float LostTimeAt { get; set; }
    public int GuildState { get; set; }
    public uint HeroKill { get; set; }
    public uint HeroDie { get; set; }
    public int HeroState { get; private set; }

    /// <summary>0 while none is offered.</summary>
    public int WarMap { get; private set; }
    /// <summary>
    /// Counted from 0, one less than the server announces.
    /// </summary>
    public int WarChannel { get; private set; }

    /// <summary>Who was last told of the day's war.</summary>
    public uint LoginHeroId { get; private set; }

    /// <summary>
    /// The passed time is cut to whole seconds: 600 left and 45.8 passed gives 555. The subtraction
    /// is done in long, so it can fall below zero and be held at 0 instead of wrapping.
    /// </summary>
    public uint SecondsLeft => (uint)Math.Max(0, LostTime - (long)(DungeonSession.VelmoClock() - LostTimeAt));

    public void Say(int cls, int msg, params object[] args) => Events.EnqueueDroppingOldest(new(Kind.Chat, cls, msg, args));

    /// <summary>
    /// Does nothing unless a note has offered a map.
    /// </summary>
    public void MoveToWar()
    {
        if (WarMap != 0) Game.ChangeMap(WarMap, 0, 0, WarMove, WarChannel);
    }

    /// <summary>
    /// Drops the table, the waiting events and the offer. LoginHeroId stays, so the same hero is
    /// not told of the day's war again.
    /// </summary>
    public void Reset()
    {
        Guilds.Clear();
        Events.Clear();
        WarMap = 0;
        Touch();
    }

    public bool Receive(Packet p)
    {
        // An empty ranking consists of its count alone.
        var shortest = p.Protocol == MP_GUILDWAR_PLAYERRANDLIST ? sizeof(ushort) : sizeof(uint);
        // Ensures the first number of a message can be read; cases that need more check it in
        // their own "when" and are otherwise reported as not handled.
        if (Game.World == null || p.Length < Framing.BaseSize + shortest) return false;
        var r = p.AfterObject();
        switch (p.Protocol)
        {
            case MP_GUILDWAR_NOTE_USER: OnNote(r); break;
            case MP_GUILDWAR_GUILDWARINFO when r.Remaining >= TableHead:
                ReadGuilds(r, out var state, out var lost, intoTable: true);
                GuildState = state;
                LostTime = lost;
                // Taken as the message is read, so that the countdown starts from the time just
                // received.
                LostTimeAt = DungeonSession.VelmoClock();
                Enqueue(new(Kind.GuildInfo, 0, 0, []));
                break;
            case MP_GUILDWAR_CPLAYERWARINFO when r.Remaining >= 3 * sizeof(uint):
                HeroKill = r.U32();
                HeroDie = r.U32();
                HeroState = r.I32();
                Enqueue(new(Kind.HeroInfo, 0, 0, []));
                break;
            case MP_GUILDWAR_PLAYERRANDLIST:
                // The place is not in the message but follows from the order of the rows, starting
                // at 1.
                for (int place = 1, count = Math.Min((int)r.U16(), MostRows); place <= count && r.Remaining >= PlayerBytes; place++)
                    Say(GTournament, 2623, r.Str(GuildWire.Name), r.U32(), place);
                break;
            case MP_GUILDWAR_GUILDRANDLIST:
                // The ranking only goes to the chat: the table, the state and the time stay as
                // they are. Index counts from 0, hence i + 1.
                foreach (var (i, guild) in ReadGuilds(r, out _, out _, intoTable: false).Index())
                    Say(GTournament, 2624, guild.Name, guild.Kill, i + 1);
                break;
            // C# evaluates arguments from left to right, so the code is read before the value.
            case MP_GUILDWAR_MOVE_MAP_NACK: OnRefused(r.U32(), r.U32()); break;
            case MP_GUILDWAR_DAY_INFO_SYN:
                // Told once for each change of hero: a repeat for the same HeroId is taken as
                // handled but queues nothing.
                if (LoginHeroId != HeroId) Events.EnqueueDroppingOldest(new(Kind.DayInfo, 0, 2630, [r.U32(), r.U32()]));
                LoginHeroId = HeroId;
                break;
            default: return false;
        }
        return true;
    }

    /// <param name="intoTable">Whether the guilds go into the table. A guild that is already there keeps its name.</param>
    public List<Guild> ReadGuilds(ByteReader r, out int state, out uint lost, bool intoTable)
    {
        state = r.U8();
        var count = Math.Min((int)r.U16(), MostRows);
        lost = r.U32();
        var read = new List<Guild>();
        // Ends at the announced count, at most 1024, or when less than a whole row remains.
        while (read.Count < count && r.Remaining >= GuildBytes)
        {
            var guild = new Guild(r.U32(), r.Str(GuildWire.Name), r.U32(), r.U32());
            read.Add(guild);
            if (!intoTable) continue;
            // Only the table's entry takes the name already known; the returned list keeps the
            // name as it was read.
            Guilds.TryAddBounded(guild.Idx, Guilds.TryGetValue(guild.Idx, out var known) ? guild with { Name = known.Name } : guild);
        }
        return read;
    }

    private void OnNote(ByteReader r)
    {
        var code = r.U32();
        switch (code)
        {
            // A cut-off offer is dropped here. Without this case it would reach default and
            // withdraw an offer that still stands.
            case 1 when r.Remaining < 2 * sizeof(uint): break;
            case 1:
                WarMap = r.I32();
                WarChannel = r.I32() - 1;
                Events.EnqueueDroppingOldest(new(Kind.MoveAsk, 0, 2618, []));
                break;
            case 2: Say(GTournament, 2619); break;
            // Seconds turned into minutes for the text: 300 gives 5, 900 gives 15 and 1800 gives
            // 30.
            case 300 or 900 or 1800: Say(GTournament, 2629, (int)code / 60); break;
            default:
                // With no map, MoveToWar does nothing, even if the player still agrees in a window
                // not yet closed.
                WarMap = 0;
                Events.EnqueueDroppingOldest(new(Kind.CloseWindow, 0, 0, []));
                break;
        }
    }

    private void OnRefused(uint code, uint value)
    {
        // Called for every code, also one without a line below, so that the game learns that the
        // map change is off.
        Game.MapChangeRefused();
        switch (code)
        {
            case 1: Say(Sys, 1103); break;
            case 2: Say(Sys, 2625, value); break;
            case 3: Say(Sys, 2626, value); break;
            case 4: Say(Sys, 2627); break;
            case 5: Say(Sys, 2628); break;
        }
    }
}
