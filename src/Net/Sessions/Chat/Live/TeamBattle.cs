/*
 * Follows team fights: the list of fighters, the result, and the battle and side of each character
 * in sight. Member messages change the list, Join writes battle and team into the character's own
 * record, and End stores the result before it passes the packet on to the dungeon code. The
 * session lets battle messages through only while the hero exists, which Join relies on when it
 * reads the world.
 */
namespace VQ.Net;

/// <summary>Who fights on which side of a duel or tournament, and who has won.</summary>
internal sealed class TeamBattle(LiveMiscSession live, GameClient game)
{
    private const string StageEffect = "eff_bmu_side_s.beff";
    private static readonly string[] teamEffects = ["eff_bmu_A_s.beff", "eff_bmu_B_s.beff"];

    public List<LiveMiscSession.Member> Members { get; } = [];
    public int VictoryTeam { get; private set; } = -1;
    public bool Draw { get; private set; }
    /// <summary>
    /// Join sets it for the hero, and the session puts it back to 0 when the hero enters a world.
    /// </summary>
    public int HeroBattleKind { get; set; }

    public bool Receive(Packet p)
    {
        switch (p.Protocol)
        {
            case P.MP_BATTLE_TEAMMEMBER_ADD_NOTIFY: Add(p.AfterObject()); break;
            case P.MP_BATTLE_TEAMMEMBER_DELETE_NOTIFY: Remove(p.AfterObject().U32()); break;
            case P.MP_BATTLE_TEAMMEMBER_DIE_NOTIFY: live.Touch(); break;
            case P.MP_BATTLE_VICTORY_NOTIFY: End(p, p.AfterObject().I32(), draw: false); break;
            case P.MP_BATTLE_DRAW_NOTIFY: End(p, -1, draw: true); break;
            case P.MP_BATTLE_CHANGE_OBJECTBATTLE: Join(p.ObjectId, p.AfterObject()); break;
            case P.MP_BATTLE_VIMU_CREATESTAGE: live.Effect(p.ObjectId, StageEffect); break;
            default: return false;
        }
        return true;
    }

    private void Add(ByteReader r)
    {
        var member = new LiveMiscSession.Member(r.U32(), r.Str(17), r.U8());
        // Removing the id first lets a repeated notice replace the member instead of listing it
        // twice; Remove also calls Touch.
        Remove(member.Id);
        Members.TryAddBounded(member);
    }

    private void Remove(uint id)
    {
        Members.RemoveAll(member => member.Id == id);
        live.Touch();
    }

    private void End(Packet p, int winner, bool draw)
    {
        // A draw arrives here as winner -1, so Draw is what tells it from a fight without a
        // result.
        VictoryTeam = winner;
        Draw = draw;
        live.Touch();
        game.Dungeon.OnPartyBattle(p);
    }

    private void Join(uint id, ByteReader r)
    {
        if (!live.InSight(id)) return;
        var battle = r.U32();
        var team = r.U32();
        var kind = r.I32();
        // The pattern binds tighter than &&, so the team limit covers both kinds: team 0 gets the
        // A effect, 1 the B effect, and 2 or more none.
        if (kind is PartyBattleKind.Duel or PartyBattleKind.GuildTournament && team < teamEffects.Length)
        {
            live.Effect(id, teamEffects[team]);
            live.Info(id)?.bVisible = true;
        }
        var hero = id == live.HeroId;
        var fighter = hero ? game.World!.Hero!.BaseObjectInfo : game.World!.Find(id)?.Character?.BaseObjectInfo;
        fighter?.BattleID = battle;
        fighter?.BattleTeam = (byte)team;
        // Stored for each kind of battle, not just the two that show a team effect.
        if (hero) HeroBattleKind = kind;
        live.Touch();
    }
}
