using VQ.Actors;

namespace VQ.Game.Sync;

/// <summary>The hero's basic attacks follow each other in a combo, with a pause when it ends.</summary>
internal sealed class BasicAttackCombo(Visit visit)
{
    private const int End = ComboRules.MaxComboNum, Outside = ComboRules.SkillComboNum;

    private int weapon;
    private double pauseUntil;      // game time

    /// <summary>The step that was struck last, 0 for none.</summary>
    public int Step { get; private set; }

    public bool Paused => Clock.Time < pauseUntil;

    /// <summary>Without input from the player, the hero attacks twice and then pauses.</summary>
    public bool PauseDue => Step >= 2;

    public void OnStruck(SkillRow blow) => Step = blow.ComboNum;

    public void Break() => Step = 0;

    public void Pause(double seconds)
    {
        Break();
        pauseUntil = Clock.Time + seconds;
    }

    /// <summary>The next step, or the first one again; null when this weapon has none.</summary>
    public SkillRow? Next()
    {
        var held = visit.Hero.Weapon;
        var first = ComboRules.ComboMin(held);
        if (first == 0 || held == WeaponType.Event) return null;
        var level = visit.Session.Level;
        if (held != weapon || Step is End or Outside || Step >= 2 * level) Break();
        weapon = held;
        if (visit.Titans.HeroInTitan) first += ComboRules.TitanBlows;
        if (GameTables.Skill(first + Step) is { } next && level >= next.RestrictLevel && next.ComboNum == Step + 1) return next;
        if (Step == 0) return null;
        Break();
        return GameTables.Skill(first) is { ComboNum: 1 } begin ? begin : null;
    }
}
