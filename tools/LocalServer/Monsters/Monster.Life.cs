using VQ.Net;

namespace VQ.LocalServer;

// Death and respawn: the body lies there, disappears, and the monster respawns at its home.
public sealed partial class Monster
{
    private const long Lies = 5_000, StaysAway = 15_000, BossStaysAway = 120_000; // ms after its death

    private readonly Dictionary<Hero, uint> wounds = []; // damage by hero: each earns a share of the experience
    private uint life = kind.Life, shield = kind.Shield;
    private long died;
    private bool away;

    /// <summary>It does not respawn.</summary>
    public bool NeverRespawns { get; set; }

    public override int Level => kind.Level;
    public override uint Life => life;
    public override uint Shield => shield;
    public override bool IsInvisible => away;

    public override void TakeDamage(TargetEntry blow, Fighter from, long now)
    {
        if (Dead) return;
        var damage = Math.Min(blow.RealDamage, life);
        life -= damage;
        if (blow.ShieldDamage > 0) TellShield(shield - blow.ShieldDamage);
        if (from is Hero hero) wounds[hero] = wounds.GetValueOrDefault(hero) + damage;
        if (Dead) Die(from, now);
        else ReactToHit(from, now);
    }

    private void Die(Fighter killer, long now)
    {
        died = now;
        Walk = Walk.Standing(Walk.At(now));
        RemoveSkills();
        TellWitnesses(MP.USERCONN, P.MP_USERCONN_MONSTER_DIE, new MSG_DWORD2 { dwData1 = killer.Id, dwData2 = id });
        var winners = wounds.Where(wound => wound.Key.Place == Place && !wound.Key.Dead).OrderByDescending(wound => wound.Value).ToArray();
        ForgetAttackers();
        foreach (var side in winners.GroupBy(wound => (object?)wound.Key.Party() ?? wound.Key)) // one gain for each, not one a striker
            KillRewards.ShareExp(side.First().Key, kind.Exp * side.Sum(wound => (long)wound.Value) / kind.Life);
        if (winners.Length > 0) Place!.World.Events.OnKilled(winners[0].Key, this);
        Place!.World.Events.OnMonsterDied(this);
    }

    private void LieDead(long now)
    {
        if (now - died < Lies) return;
        away = NeverRespawns || now - died < (kind.Boss ? BossStaysAway : StaysAway);
        if (away) return;
        life = kind.Life;
        shield = kind.Shield;
        gait = Gait.Walk;
        Walk = Walk.Standing(home);
        Since = now;
    }

    public void Heal()
    {
        ForgetAttackers();
        if (life == kind.Life) return;
        life = kind.Life;
        TellWitnesses(MP.BOSSMONSTER, P.MP_FIELD_LIFE_NOTIFY, new MSG_DWORD3 { dwData1 = life, dwData2 = (uint)kind.Number, dwData3 = id });
        if (shield < kind.Shield) TellShield(kind.Shield);
    }

    // Clients calculate a monster's life from the blows they see, but not its shield.
    private void TellShield(uint now)
    {
        shield = now;
        TellWitnesses(MP.BOSSMONSTER, P.MP_FIELD_SHIELD_NOTIFY,
            new MSG_DWORD3 { dwData1 = shield, dwData2 = (uint)kind.Number, dwData3 = id });
    }
}
