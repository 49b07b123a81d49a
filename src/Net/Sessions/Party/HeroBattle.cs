/*
 * Follows the battle that the hero stands in. OnInfo sets its kind and state, and Receive then
 * reads the start, victory, draw and destroy messages according to that kind, because the same
 * protocol serves duels, training grounds and guild tournaments. Duels also feed the overlay
 * through Show and keep DuelNegotiation in step, while the other two are passed on to Game.Suryun
 * and Game.GTour.
 */
namespace VQ.Net;

/// <summary>The battle that the hero stands in: its kind, how far it has come, and what a duel's overlay shows of it.</summary>
internal sealed class HeroBattle(DungeonSession session, DuelNegotiation duel) : DungeonFeature(session)
{
    private const int InfoLength = 120, DuelBytes = 12, GroundBytes = 37, Nobody = -1;

    private int team = Nobody; // the hero's, in a duel

    public byte Kind { get; private set; }
    public byte State { get; private set; }
    public bool Restraint { get; private set; }

    public int VimuState { get; private set; } = BattlePhase.None;
    public float VimuStateAt { get; private set; }
    public int VimuResult { get; private set; }

    public void Clear()
    {
        Kind = PartyBattleKind.None;
        Restraint = false;
        VimuState = BattlePhase.None; // no notice ends a duel that the hero has left
    }

    /// <summary>
    /// Stamps the time on the clock of VelmoClock, in seconds, so the overlay can tell how long the
    /// state has been shown.
    /// </summary>
    public void Show(int state, int result)
    {
        VimuState = state;
        VimuResult = result;
        VimuStateAt = DungeonSession.VelmoClock();
    }

    public bool RequestRestraint() => Kind == PartyBattleKind.Siege && Send(MP.SIEGEWAR, P.MP_SIEGEWAR_RESTRAINT_SYN, new MSGBASE());

    public bool OnRestraint(Packet p)
    {
        // The range check and the comparison below rely on the numeric order of these protocols.
        // Up to NACK they answer the hero's own request; the later ones name a player, and count
        // only if that is the hero.
        if (p.Protocol is < P.MP_SIEGEWAR_RESTRAINT_ACK or > P.MP_SIEGEWAR_RESTRAINT_OFF) return false;
        if (!Exactly(p, MSG_DWORD.Length)) return true;
        if (p.Protocol <= P.MP_SIEGEWAR_RESTRAINT_NACK) Restraint = p.Protocol == P.MP_SIEGEWAR_RESTRAINT_ACK;
        else if (Game.World != null && p.AfterObject().U32() == HeroId) Restraint = p.Protocol == P.MP_SIEGEWAR_RESTRAINT_ON;
        return true;
    }

    public void OnInfo(Packet p)
    {
        if (!AtLeast(p, InfoLength)) return;
        var r = p.AfterObject();
        r.Skip(1 + 4);
        // Kept before Kind is overwritten, to notice below that a duel has given way to another
        // kind of battle.
        var wasDuel = Kind == PartyBattleKind.Duel;
        Kind = r.U8();
        State = r.U8();
        if (Kind == PartyBattleKind.Duel && r.Remaining >= DuelBytes)
        {
            r.Skip(4);
            uint first = r.U32(), second = r.U32();
            // The position in the message is the team number: with ids 5 and 9 and hero 9, team is
            // 1 and the opponent is 5.
            team = first == HeroId ? 0 : second == HeroId ? 1 : Nobody;
            if (team != Nobody) duel.BattleBegins(team == 0 ? second : first);
            Show(State, 0);
        }
        if (Kind == PartyBattleKind.TrainingGround && r.Remaining >= GroundBytes)
        {
            // Skips 34 bytes; the 2 and 1 read next make up the 37 of GroundBytes. Arguments are
            // evaluated from left to right, so their order must follow the message.
            r.Skip(6 * 4 + 5 * 2);
            Game.Suryun.GroundCreated(skill: r.U16(), sung: r.U8(), State);
        }
        if (wasDuel && Kind != PartyBattleKind.Duel) duel.End();
        if (Kind != PartyBattleKind.Siege) Restraint = false;
    }

    public bool Receive(Packet p)
    {
        switch (Kind, p.Protocol)
        {
            case (PartyBattleKind.Duel, P.MP_BATTLE_START_NOTIFY):
                State = BattlePhase.Fight;
                Show(State, VimuResult);
                break;
            case (PartyBattleKind.Duel, P.MP_BATTLE_VICTORY_NOTIFY or P.MP_BATTLE_DRAW_NOTIFY):
                State = BattlePhase.Ended;
                Show(State, DuelResult(p));
                break;
            case (PartyBattleKind.Duel, P.MP_BATTLE_DESTROY_NOTIFY or P.MP_BATTLE_RESULT):
                // Only the destroy notice takes the overlay away; after a result it stays. Kind
                // remains Duel until the next info or Clear.
                if (p.Protocol == P.MP_BATTLE_DESTROY_NOTIFY) VimuState = BattlePhase.None;
                State = BattlePhase.Ended;
                duel.End();
                break;
            case (PartyBattleKind.TrainingGround, P.MP_BATTLE_START_NOTIFY):
                State = BattlePhase.Fight;
                Game.Suryun.GroundFight();
                break;
            case (PartyBattleKind.TrainingGround, P.MP_BATTLE_VICTORY_NOTIFY or P.MP_BATTLE_DRAW_NOTIFY):
                State = BattlePhase.Ended;
                Game.Suryun.GroundResult(Winner(p));
                break;
            case (PartyBattleKind.GuildTournament, P.MP_BATTLE_START_NOTIFY):
                State = BattlePhase.Fight;
                Game.GTour.BattleStarted();
                break;
            case (PartyBattleKind.GuildTournament, P.MP_BATTLE_DESTROY_NOTIFY):
                State = BattlePhase.Ended;
                Game.GTour.EndBattle();
                break;
            default: return false;
        }
        return true;
    }

    /// <summary>
    /// The winning team's number, or Nobody for a draw or a message too short to hold one.
    /// </summary>
    private static int Winner(Packet p) =>
        p is { Protocol: P.MP_BATTLE_VICTORY_NOTIFY, Length: >= MSG_DWORD.Length } ? p.AfterObject().I32() : Nobody;

    private int DuelResult(Packet p)
    {
        if (p.Protocol == P.MP_BATTLE_DRAW_NOTIFY) return DuelTitle.Draw;
        // Must come before the comparison with Winner: both use Nobody for unknown, and a short
        // message would otherwise count as won.
        if (team == Nobody) return DuelTitle.Over;
        if (Winner(p) == team) return DuelTitle.Won;
        var r = p.AfterObject();
        r.Skip(4);
        // A victory message may carry a second number, the losing team. For team 1, the numbers 0
        // and 1 give Lost; without the second number the result is Over.
        return p.Length >= TwoNumbersLength && r.I32() == team ? DuelTitle.Lost : DuelTitle.Over;
    }
}
