using System.Numerics;
using VQ.Net;

namespace VQ.LocalServer;

// A hero's life and mana: lost in fights and regenerated over time, faster while resting.
public sealed partial class Hero
{
    private const long Breath = 3_000, AfterBlow = 6_000; // ms between two gains, and before the first after a blow
    private const uint LifeShare = 100, ManaShare = 20, RestingShare = 10; // a gain is the maximum divided by this
    private const long BlowSeen = 350, ReadyToRise = 3_000; // ms after the last blow
    private const long LongestArrival = 60_000; // ms
    private const uint ShownShare = 10; // of the maximum, as a divisor: smaller gains are shown to others together

    private long nextLife, nextMana, fell, arrivesUntil;
    private bool fallSeen = character.Life == 0, mayRise; // a hero who enters a map dead has fallen before
    private Fighter? killer;
    private uint unshownGain;

    public override int Level => character.Level;
    public override uint Life => character.Life;
    public uint MaxLife => Powers.MaxLife;
    public uint Mana => character.Mana;
    public uint MaxMana => Powers.MaxMana;
    public override int Defence => CombatStats.Defence(this);

    public bool IsResting { get; set; }

    /// <summary>Until then, on the world's clock, no monster attacks the hero.</summary>
    public long IgnoredByMonstersUntil { get; set; }

    /// <summary>The hero has neither walked nor fought on this map: the player may still be looking at the loading screen.</summary>
    public bool IsArriving => World.Now < arrivesUntil;

    public bool IsIgnoredByMonsters => World.Now < IgnoredByMonstersUntil || IsArriving;

    /// <summary>In a duel: every blow leaves at least 1 life.</summary>
    public bool Sparring { get; set; }

    public override void TakeDamage(TargetEntry blow, Fighter from, long now)
    {
        if (Dead) return;
        character.Life -= Math.Min(blow.RealDamage, character.Life);
        nextLife = now + AfterBlow;
        if (!Dead) return;
        killer = from;
        fell = now;
        fallSeen = false;
        mayRise = false;
        unshownGain = 0;
        Walk = Walk.Standing(Walk.At(now));
        IsResting = false;
        RemoveSkills();
        World.Events.OnFell(this, from);
    }

    public override uint LimitDamage(uint damage) => Sparring && !Dead ? Math.Min(damage, Life - 1) : damage;

    public void BeginArrival() => arrivesUntil = World.Now + LongestArrival;

    public void EndArrival() => arrivesUntil = 0;

    /// <summary>Restarts the regeneration interval.</summary>
    public void DelayRegeneration() => nextLife = nextMana = World.Now + Breath;

    public override void Recover(uint life) => character.Life = Math.Min(character.Life + life, MaxLife);

    /// <param name="life">Life after the revival.</param>
    public void Revive(uint life, long now)
    {
        character.Life = Math.Clamp(life, 1, MaxLife);
        IgnoredByMonstersUntil = now + 5_000;
        nextLife = nextMana = now + Breath;
    }

    /// <summary>Rises on this map, for everybody to see.</summary>
    public void ReviveAt(Vector2 spot, uint life)
    {
        Revive(life, World.Now);
        Walk = Walk.Standing(spot);
        TellAll(MP.USERCONN, P.MP_USERCONN_CHARACTER_REVIVE, new MOVE_POS { dwObjectID = Id, dwMoverID = Id, cpos = spot.ToWire() });
        TellLife(); // the revival message doesn't contain the life
        var (protocol, appearance) = AppearanceMessage(World.Now, arriving: false);
        TellWitnesses(MP.USERCONN, protocol, appearance); // without it, other clients show a full life
    }

    /// <summary>Adds life and mana, up to their maximum, and tells the player.</summary>
    public void Restore(uint life, uint mana)
    {
        life = Math.Min(life, MaxLife - character.Life);
        mana = Math.Min(mana, MaxMana - character.Mana);
        character.Life += life;
        character.Mana += mana;
        if (life > 0)
        {
            Send(MP.CHAR, P.MP_CHAR_LIFE_ACK, new MSG_INT { dwObjectID = Id, nData = (int)life }); // a change, not the whole
            ShowGain(life);
        }
        if (mana > 0) TellMana();
    }

    /// <summary>Regeneration, sent as a skill's tick: clients update the life of other players only by that message.</summary>
    public MSG_SKILL_SINGLE_RESULT Healing(uint life) => new()
    {
        dwObjectID = Id,
        TargetList = CTargetList.Encode([new() { TargetID = Id, TargetFlag = TARGET_FLAG.HEALLIFE, HealLife = life }]),
    };

    private void ShowGain(uint life)
    {
        unshownGain += life;
        if (unshownGain < MaxLife / ShownShare && Life < MaxLife) return;
        TellWitnesses(MP.SKILL, P.MP_SKILL_SKILL_SINGLE_RESULT, Healing(unshownGain));
        unshownGain = 0;
    }

    public override void Tick(long now)
    {
        base.Tick(now);
        if (Dead)
        {
            LieDead(now);
            return;
        }
        if (now >= nextLife) RegainLife(now);
        if (now >= nextMana) RegainMana(now);
    }

    // The death is told after the last blow has been seen to land, and later the player may choose where to rise.
    private void LieDead(long now)
    {
        if (!fallSeen && now - fell >= BlowSeen)
        {
            fallSeen = true;
            TellAll(MP.USERCONN, P.MP_USERCONN_CHARACTER_DIE, new MSG_DWORD2 { dwData1 = killer?.Id ?? 0, dwData2 = Id });
        }
        if (!mayRise && now - fell >= ReadyToRise)
        {
            mayRise = true;
            Send(MP.USERCONN, P.MP_USERCONN_READY_TO_REVIVE, new MSGBASE(Id));
            World.Events.OnMayRise(this);
        }
    }

    private void RegainLife(long now)
    {
        nextLife = now + Breath;
        Restore(life: MaxLife / (IsResting ? RestingShare : LifeShare) + Powers.Regrowth, mana: 0);
        if (IsResting && Life == MaxLife) TellLife(); // an auto-hunt rests until its client shows full life
    }

    // Blows don't delay it, so that a fighting hero can use a skill every few seconds.
    private void RegainMana(long now)
    {
        nextMana = now + Breath;
        Restore(life: 0, mana: MaxMana / (IsResting ? RestingShare : ManaShare) + Powers.Regrowth);
    }

    /// <summary>Sends the current life, after changes that the client can't compute.</summary>
    public void TellLife() => Send(MP.CHAR, P.MP_CHAR_LIFESYNC_ACK, new MSG_DWORD2 { dwObjectID = Id, dwData1 = character.Life });

    private void TellMana() => Send(MP.CHAR, P.MP_CHAR_NAERYUK_ACK, new MSG_DWORD { dwObjectID = Id, dwData = character.Mana });
}
