using System.Numerics;

namespace VQ.LocalServer;

// What a monster does next: it strolls about its home, hunts heroes, runs from them, and finds its way back.
public sealed partial class Monster
{
    private const float Leash = 3_000, Stroll = 350, Flight = 1_000; // cm
    private const long Patience = 12_000, Rest = 5_000; // ms: without striking, until it gives up; without being hurt, until it heals
    private const float MissChance = 0.08f;
    private const int Sides = 8; // from which a hero can be attacked

    private Hero? prey;
    private bool frightened;
    private long nextStroll, nextStep, nextBlow, givesUp, hurt;

    public override void Tick(long now)
    {
        base.Tick(now);
        if (Dead) LieDead(now);
        else if (!kind.Rooted) Decide(now);
    }

    private void Decide(long now)
    {
        if (prey == null && gait == Gait.Walk && kind.Sight > 0) SetTarget(Place!.Nearest(Walk.At(now), kind.Sight, now), now);
        if (prey != null) Hunt(prey, now);
        else if (Walk.IsOver(now)) Dawdle(now);
    }

    /// <summary>Reacts to being hurt: it attacks or flees.</summary>
    private void ReactToHit(Fighter from, long now)
    {
        hurt = now;
        if (kind.Rooted) return;
        if (kind.Flee == 0 || frightened || life > kind.Life / 3)
        {
            if (prey == null) SetTarget(from as Hero, now);
            return;
        }
        frightened = true;
        prey = null;
        var here = Walk.At(now);
        Go(here + Flight * Towards(from.Walk.At(now), here), Gait.Flee, now);
    }

    private void SetTarget(Hero? hero, long now)
    {
        prey = hero;
        givesUp = now + Patience;
    }

    private void Hunt(Hero hero, long now)
    {
        var (here, there) = (Walk.At(now), hero.Walk.At(now));
        var within = Radius + kind.Reach + hero.Radius;
        if (hero.Dead || hero.Place != Place || hero.IsIgnoredByMonsters || now > givesUp || Vector2.Distance(here, home) > Leash)
        {
            prey = null;
        }
        else if (Vector2.Distance(here, there) <= within)
        {
            if (now >= nextBlow) Strike(hero, now);
        }
        else if (now >= nextStep && Vector2.Distance(Walk.End, there) > within)
        {
            nextStep = now + 300;
            Go(Beside(there, Towards(there, here) * within * 0.7f), Gait.Run, now);
        }
    }

    private void Strike(Hero hero, long now)
    {
        Walk = Walk.Standing(Walk.At(now)); // so do the clients, when they see the blow
        nextBlow = now + Random.Shared.Next(1_500, 2_000);
        givesUp = now + Patience;
        // Odd and even ones look different.
        var skillUse = new SkillUse(this, (ushort)Random.Shared.Next(1, 3), level: 1) { Aim = new(hero.Id) };
        if (damage is { } exactly) skillUse.AddDamage(hero, (uint)exactly);
        else if (hero.World.Chance.Hits(MissChance + hero.Dodging)) skillUse.AddMiss(hero);
        else skillUse.AddHit(hero, hero.World.Chance.Between(kind.AttackMin, kind.AttackMax) * (1 - Bonus(SkillCode.LessAttack)));
        skillUse.Apply(now);
    }

    private void Dawdle(long now)
    {
        if (Vector2.Distance(Walk.End, home) > Stroll)
        {
            if (!Go(home, Gait.Run, now)) Move(home); // something stands in its way
        }
        else if (gait != Gait.Walk || life < kind.Life)
        {
            if (now - hurt < Rest) return; // it may have found no way to flee
            Change(Gait.Walk);
            Heal();
        }
        else if (now >= nextStroll)
        {
            if (nextStroll > 0) Go(home + Turn(new(Random.Shared.NextSingle() * Stroll, 0), Random.Shared.NextSingle()), Gait.Walk, now);
            nextStroll = now + Random.Shared.Next(4_000, 12_000);
        }
    }

    private void ForgetAttackers()
    {
        prey = null;
        frightened = false;
        wounds.Clear();
    }

    /// <summary>A position near the hero where no other being is or goes.</summary>
    /// <param name="offset">From the hero to the nearest such place.</param>
    private Vector2 Beside(Vector2 hero, Vector2 offset)
    {
        for (var i = 0; i < Sides; i++)
        {
            var step = i % 2 == 0 ? i / 2 : -(i + 1) / 2; // the nearest sides first
            var spot = hero + Turn(offset, (float)step / Sides);
            if (Place!.IsFree(spot, Radius, this)) return spot;
        }
        return hero + offset;
    }

    private static Vector2 Towards(Vector2 from, Vector2 to) => from == to ? Vector2.UnitX : Vector2.Normalize(to - from);

    /// <param name="turns">Angle in full turns.</param>
    private static Vector2 Turn(Vector2 offset, float turns) => Vector2.Transform(offset, Matrix3x2.CreateRotation(turns * MathF.Tau));
}
