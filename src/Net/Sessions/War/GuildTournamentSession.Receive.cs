/*
 * Turns the server's tournament messages into session state and events for the windows. Receive
 * ends the pending wait, checks the length, then offers the message to OnRegistration and, if that
 * declines, to OnBattle, whose last resort is TournamentNews. The handlers share one reader, so
 * the order of reads is the order of the fields in the message. Lists are capped by count and by
 * the bytes that remain.
 */
namespace VQ.Net;

// What the server says of the tournament.
public sealed partial class GuildTournamentSession
{
    /// <summary>
    /// The sizes follow from the reads below. For ScoreBytes, OnJoined takes two names, five 32-bit
    /// numbers and one byte: 55 - 21 leaves 34, or 17 for each name. BattleBytes agrees: 1 + 4 + 2
    /// * 17 = 39.
    /// </summary>
    private const int StandingBytes = 412, BattleBytes = 39, ScoreBytes = 55, MostBattles = 16, Watching = 2;

    public bool Receive(Packet p)
    {
        if (!CanReceive(p)) return false;
        // Done before the length check, so even a message that is then rejected ends the wait for
        // an answer.
        CompletePending();
        var r = p.AfterObject();
        // OnBattle runs only if OnRegistration returned false, which it does without reading, so
        // the reader still stands at the start.
        if (r.Remaining < Least(p.Protocol) || !(OnRegistration(p.Protocol, r) || OnBattle(p.Protocol, r))) return false;
        Touch();
        return true;
    }

    // Bytes without which a message would overwrite what is known with zeros.
    private static int Least(int protocol) => protocol switch
    {
        P.MP_GTOURNAMENT_REGISTCOUNT or P.MP_GTOURNAMENT_REGIST_ACK or P.MP_GTOURNAMENT_MOVETOBATTLEMAP_ACK
            or P.MP_GTOURNAMENT_EVENT_START_ACK or P.MP_GTOURNAMENT_RETURNTOMAP or P.MP_GTOURNAMENT_FLAGCHANGE => 4,
        P.MP_GTOURNAMENT_STANDINGINFO_REGISTED => 6,
        >= P.MP_GTOURNAMENT_TEAMMEMBER_ADD and <= P.MP_GTOURNAMENT_TEAMMEMBER_DIE => 8,
        P.MP_GTOURNAMENT_BATTLEJOIN_ACK => ScoreBytes,
        _ => 0,
    };

    private bool OnRegistration(int protocol, ByteReader r)
    {
        switch (protocol)
        {
            case P.MP_GTOURNAMENT_REGISTCOUNT: OnCount(r.U32()); break;
            case P.MP_GTOURNAMENT_REGIST_ACK:
                Push(EventKind.EndDeal);
                Push(EventKind.RegistClose);
                RegistCount = r.U32();
                Chat(972, r.U32());
                break;
            case P.MP_GTOURNAMENT_REGIST_NACK: OnRegistRefused(r.U32()); break;
            case P.MP_GTOURNAMENT_REGISTCANCEL_ACK:
                Push(EventKind.Box, 966);
                Push(EventKind.EndDeal);
                Push(EventKind.CancelClose);
                Chat(973, r.U32());
                break;
            case P.MP_GTOURNAMENT_REGISTCANCEL_NACK:
                // Only this code has a box of its own; with another one the deal ends and the
                // window closes without a word.
                if (r.U32() == ErrNotRegistCancelDay) Push(EventKind.Box, 965);
                Push(EventKind.EndDeal);
                Push(EventKind.CancelClose);
                break;
            case P.MP_GTOURNAMENT_STANDINGINFO_ACK or P.MP_GTOURNAMENT_STANDINGINFO_REGISTED:
                // STANDINGINFO_REGISTED starts a new table and sets the stage. The plain answer
                // writes its rows over the present table and leaves CurTournament as it is.
                OnStandings(r, anew: protocol == P.MP_GTOURNAMENT_STANDINGINFO_REGISTED);
                break;
            case P.MP_GTOURNAMENT_STANDINGINFO_NACK:
                Push(EventKind.EndDeal);
                Chat(996);
                break;
            case P.MP_GTOURNAMENT_BATTLEINFO_ACK: OnBattles(r); break;
            default: return false;
        }
        return true;
    }

    private bool OnBattle(int protocol, ByteReader r)
    {
        switch (protocol)
        {
            case P.MP_GTOURNAMENT_MOVETOBATTLEMAP_ACK or P.MP_GTOURNAMENT_EVENT_START_ACK:
                // 0 takes the hero in as a fighter, another number as an observer of that battle.
                // It mirrors the requests: AskEnter sends 0, ObserverSyn the battle's id.
                var battle = r.U32();
                Push(EventKind.EndDeal);
                Push(EventKind.Moving);
                Push(EventKind.MoveBox, 989);
                Game.EnterGuildTournament(observer: battle != 0, HeroGuild, battle);
                break;
            case P.MP_GTOURNAMENT_MOVETOBATTLEMAP_NACK:
                Chat(r.U32() switch { ErrNoGuildInfo => 968, ErrNotEnterTime => 976, _ => 967 });
                Push(EventKind.EndDeal);
                break;
            case P.MP_GTOURNAMENT_BATTLEJOIN_ACK: OnJoined(r); break;
            case P.MP_GTOURNAMENT_RETURNTOMAP:
                Started = false; // who leaves before the end hears of none
                Push(EventKind.MiniMapOn);
                Push(EventKind.Moving);
                Game.LeaveGuildTournament(r.I32());
                break;
            // Relies on the protocol numbers from ADD to DIE being contiguous; Least uses the same
            // range.
            case >= P.MP_GTOURNAMENT_TEAMMEMBER_ADD and <= P.MP_GTOURNAMENT_TEAMMEMBER_DIE:
                var side = r.U32();
                // The number is the side's new score, not a difference. A side other than 0 or 1
                // is ignored, though ScoreChanged is still pushed.
                if (side < Score.Length) Score[side] = r.U32();
                Push(EventKind.ScoreChanged);
                break;
            case P.MP_GTOURNAMENT_FLAGCHANGE:
                Flag = r.U32();
                Enqueue(new(EventKind.Flag, 0, [], Data: Flag));
                break;
            case P.MP_GTOURNAMENT_WINNER_GIFT:
                var value = r.U32();
                // The second number picks the text and the first fills it: 7 followed by 20 gives
                // "done! 7". Numbers other than 20 and 10 add no line.
                if (r.U32() switch { 20 => $"done! {value}", 10 => "yiha!", _ => null } is { } text)
                    Enqueue(new(EventKind.ChatGTText, 0, [], text));
                break;
            case P.MP_GTOURNAMENT_EVENT_GIFT or P.MP_GTOURNAMENT_CHEAT: break;
            default:
                // Null from Read means that the message is unknown here too, so Receive returns
                // false. A line with message 0 is handled silently.
                if (TournamentNews.Read(protocol, r) is not { } line) return false;
                if (line.Msg != 0) ChatGT(line.Msg, line.Args);
                break;
        }
        return true;
    }

    private void OnCount(uint count)
    {
        // 999 is a mark and not a count, so RegistCount keeps its value and the registration
        // window is not asked to open.
        if (count == NoRegistration)
        {
            Push(EventKind.EndDeal);
            Push(EventKind.Box, 962);
            return;
        }
        RegistCount = count;
        Push(EventKind.Regist);
    }

    /// <summary>
    /// The server's code picks a box or a chat line. A code not listed shows nothing, but the deal
    /// still ends and the window still closes.
    /// </summary>
    private void OnRegistRefused(uint code)
    {
        switch (code)
        {
            case ErrNotRegistDay: Push(EventKind.Box, 962); break;
            case ErrMaxGuildOver: Push(EventKind.Box, 963); break;
            case ErrAlreadyRegist: Push(EventKind.Box, 961, Game.Guild.Name); break;
            case ErrAlreadyCancel: Push(EventKind.Box, 988, Game.Guild.Name); break;
            case ErrUnderMember: Chat(952, LimitMember); break;
            case ErrUnderLevel: Chat(951, LimitLevel); break;
            case ErrNoGuildMaster: Chat(950); break;
        }
        Push(EventKind.EndDeal);
        Push(EventKind.RegistClose);
    }

    private void OnStandings(ByteReader r, bool anew)
    {
        // Two single bytes, then four skipped: the 6 bytes that Least demands for a new table.
        int count = Math.Min((int)r.U8(), MaxGuilds), stage = r.U8();
        r.Skip(sizeof(uint));
        if (anew)
        {
            ResetStandings();
            CurTournament = stage;
        }
        for (; count > 0 && r.Remaining >= StandingBytes; count--)
        {
            var guild = r.U32();
            // The picture lies between the guild's number and its name, so both are read before
            // the record is built. It must be read even for a guild without a mark, or the later
            // fields would shift.
            var picture = r.Bytes(GuildWire.Mark);
            var standing = new Standing(guild, r.Str(NameSize), r.U32(), r.U8(), r.U8(), r.U8());
            if (standing.Mark != 0) Game.Guild.Offices.KeepMark(standing.Mark, picture);
            AddGuildInfo(standing);
        }
        Push(EventKind.Standing);
    }

    private void OnBattles(ByteReader r)
    {
        var count = Math.Min((int)r.U8(), MostBattles);
        PlayOff = r.Bool();
        Battles.Clear();
        for (; count > 0 && r.Remaining >= BattleBytes; count--)
        {
            var battle = new Battle(r.U8(), r.U32(), r.Str(NameSize), r.Str(NameSize));
            // A battle that lacks either guild's name is left out, but its bytes have been
            // consumed and it has used up one of the count.
            if (battle is { Guild1: not "", Guild2: not "" }) Battles.Add(battle);
        }
        Push(EventKind.Battles);
        Push(EventKind.EndDeal);
    }

    private void OnJoined(ByteReader r)
    {
        // Two loops, because both names come before both scores in the message.
        for (var side = 0; side < 2; side++) ScoreNames[side] = r.Str(NameSize);
        for (var side = 0; side < 2; side++) Score[side] = r.U32();
        FightTime = r.U32();
        EntranceTime = r.U32();
        // Only sets the flag: a state other than 4 leaves Started as it was. Started in turn
        // decides which of the two times Tick runs down.
        if (r.U32() == StateProcess) Started = true;
        OutButton = r.U8() == Watching;
        Push(EventKind.Score);
    }
}
