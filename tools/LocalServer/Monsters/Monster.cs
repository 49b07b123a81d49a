using System.Numerics;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>One monster: what it is, and how it moves.</summary>
/// <param name="damage">Damage of each of its attacks; null uses the value of its kind.</param>
public sealed partial class Monster(uint id, MonsterKind kind, Vector2 home, int? damage) : Fighter
{
    private const float AnySpeed = 200; // cm/s; clients take it where the tables have none

    private Gait gait = Gait.Walk;

    public override uint Id => id;
    public MonsterKind Kind => kind;
    public override float Radius => kind.Radius;
    public override int Defence => (int)(kind.Defence * (1 - Bonus(SkillCode.LessDefence)));

    private float Speed
    {
        get
        {
            var speed = gait switch { Gait.Run => kind.Run, Gait.Flee => kind.Flee, _ => kind.Walk };
            return speed > 0 ? speed : AnySpeed;
        }
    }

    public override (int, IWireStruct) AppearanceMessage(long now, bool arriving)
    {
        var body = new SEND_MONSTER_TOTALINFO
        {
            BaseObjectInfo = { dwObjectID = id, ObjectState = Dead ? eObjectState.Die : eObjectState.None },
            TotalInfo = { Life = life, Shield = shield, MonsterKind = (ushort)kind.Number, MapNum = Place!.Map.Number },
            MoveInfo = { CurPos = Walk.At(now).ToWire(), KyungGongIdx = (ushort)gait },
            bLogin = arriving ? (byte)1 : (byte)0,
        };
        AddWay(body.AddableInfo, now);
        return (kind.Boss ? P.MP_USERCONN_BOSSMONSTER_ADD : P.MP_USERCONN_MONSTER_ADD, body);
    }

    private void Change(Gait pace)
    {
        if (gait == pace) return;
        gait = pace;
        TellWitnesses(MP.MOVE, P.MP_MOVE_MONSTERMOVE_NOTIFY, new MSG_WORD { dwObjectID = id, wData = (ushort)pace });
    }

    /// <summary>Moves the monster and its home to another position.</summary>
    public void Move(Vector2 to)
    {
        home = to;
        Walk = Walk.Standing(to);
        TellWitnesses(MP.MOVE, P.MP_MOVE_WARP, new MOVE_POS { dwObjectID = id, dwMoverID = id, cpos = to.ToWire() });
    }

    /// <summary>Goes there, or as far as the first obstacle.</summary>
    /// <returns>False when it can't go at all.</returns>
    private bool Go(Vector2 to, Gait pace, long now)
    {
        var from = Walk.At(now);
        to = Place!.Map.Obstacles.Reach(from, to);
        if (Vector2.Distance(from, to) < 1) return false;
        Change(pace); // first, so that the clients know its speed
        Walk = new([from, to], Speed, now);
        TellWitnesses(MP.MOVE, P.MP_MOVE_TARGET,
            new MOVE_TARGETPOS { dwObjectID = id, dwMoverID = id, spos = from.ToWire(), tpos = Walk.Ahead(now).ToWire() });
        return true;
    }
}
