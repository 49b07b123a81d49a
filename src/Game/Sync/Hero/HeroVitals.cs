using VQ.World;

namespace VQ.Game.Sync;

/// <summary>The hero's values on the HUD, and the gains and costs that are shown above the hero's head.</summary>
internal sealed class HeroVitals(Visit visit)
{
    private const float HeroHead = 1.9f, AboveHead = 0.1f;      // metres
    private const double SpendingTime = 1.5;                    // seconds in which a skill's mana may still be taken
    private const int LastPlainBlow = 99;

    private long lastExp = -1, lastMana = -1;
    private int lastLevel = -1, lifeSyncs;

    /// <summary>Position above an actor's head, in metres; above the hero's for null.</summary>
    public Vector3 HeadOf(NetActor? a)
    {
        var actor = a == null ? visit.Hero.Avatar : a.Actor;
        var feet = actor?.Root.WorldPosition ?? Cm.ToScene(a?.Pos ?? visit.Hero.PositionCm);
        var height = a == null ? HeroHead : Selection.HeightOf(a) * Cm.ToMetres + AboveHead;
        return feet + new Vector3(0, height + (actor?.SeatHeightM ?? 0), 0);
    }

    /// <returns>False when the actor isn't visible.</returns>
    public bool HeadPosition(uint id, out Vector3 metres)
    {
        metres = default;
        var a = visit.Actors.Find(id);
        if (id != visit.Session.HeroId && a is not { Actor.Node.ActiveInHierarchy: true }) return false;
        metres = HeadOf(id == visit.Session.HeroId ? null : a);
        return true;
    }

    /// <summary>Shows the current values; later gains and losses are counted from them.</summary>
    public void ShowFirst()
    {
        lastExp = visit.Session.Exp;
        lastLevel = visit.Session.Level;
        lastMana = visit.Session.Mana;
        lifeSyncs = visit.Game.LifeSyncs;
        visit.Hud?.SetHero(visit.Session.HeroName, visit.Session.Level);
        ShowOnHud();
    }

    public void ShowOnHud()
    {
        if (visit.Hud == null) return;
        var s = visit.Session;
        visit.Hud.SetVitals(s.Life, s.MaxLife, s.Mana, s.MaxMana, s.Exp, s.MaxExp > 0 ? s.MaxExp : GameTables.MaxExp(s.Level));
        visit.Hud.SetShield(s.Shield, s.MaxShield);
    }

    public void OnHeroChanged()
    {
        var s = visit.Session;
        if (lifeSyncs != visit.Game.LifeSyncs) visit.Hits.OnLifeReported();
        lifeSyncs = visit.Game.LifeSyncs;
        if (s.Level != lastLevel) ShowLevel(s.Level);
        else if (lastExp >= 0 && s.Exp > lastExp) visit.Hits.Float(null, GameLanguage.Fill(Txt.ExpGain, s.Exp - lastExp), FloatKind.Exp);
        lastExp = s.Exp;

        if (lastMana > s.Mana && Clock.Time - visit.Combat.Request.SentTime < SpendingTime && visit.Combat.Request.SkillIdx > LastPlainBlow)
        {
            visit.Sync.LastManaSpent = lastMana - s.Mana;
            visit.Sync.ManaSpentShown++;
            visit.Hits.Float(null, GameLanguage.Fill(Txt.ManaSpent, visit.Sync.LastManaSpent), FloatKind.Mana);
        }
        lastMana = s.Mana;
        ShowOnHud();
    }

    private void ShowLevel(int level)
    {
        if (lastLevel >= 0 && level > lastLevel)
        {
            var text = GameLanguage.Fill(Txt.LevelUp, level);
            visit.Say(text);
            visit.Hits.Float(null, text, FloatKind.Info);
        }
        lastLevel = level;
        visit.Hud?.SetHero(visit.Session.HeroName, level);
    }
}
