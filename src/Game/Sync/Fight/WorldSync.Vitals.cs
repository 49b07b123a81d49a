/*
 * Compares the session's level, experience and mana with the values kept from the previous call,
 * and floats the differences above the hero's head. HandleHeroChanged does this, stores the new
 * values, then lets PushVitals copy the current state to the HUD. HeadPosition finds the point
 * above an actor by id.
 */
using VQ.World;

namespace VQ.Game.Sync;

// How the hero fares: his values on the HUD, and what he gains and spends above his head.
public sealed partial class WorldSync
{
    private const float HeroHead = 1.9f, AboveHead = 0.1f;      // metres
    private const double SpendingTime = 1.5;                    // seconds in which a skill's mana may still be taken
    private const int LastPlainBlow = 99;

    /// <summary>
    /// -1 means that nothing has been seen yet, so the first update floats no gain or loss.
    /// </summary>
    private long lastExp = -1, lastMana = -1;
    private int lastLevel = -1;

    public long LastManaSpent { get; private set; }

    public int ManaSpentShown { get; private set; }

    /// <summary>Above somebody's head, in metres; the hero's for none.</summary>
    public Vector3 HeadOf(NetActor? a) => a == null
        ? (HeroAvatar?.Root.WorldPosition ?? Cm.ToScene(HeroPositionCm)) + new Vector3(0, HeroHead, 0)
        : (a.Actor?.Root.WorldPosition ?? Cm.ToScene(a.Pos)) + new Vector3(0, HeightOf(a) * Cm.ToMetres + AboveHead, 0);

    /// <returns>False for somebody who can't be seen.</returns>
    public bool HeadPosition(uint id, out Vector3 metres)
    {
        metres = default;
        if (!Ready || session == null || scene == null) return false;
        var a = Find(id);
        if (id != session.HeroId && a is not { Actor.Node.ActiveInTree: true }) return false;
        metres = HeadOf(id == session.HeroId ? null : a);
        return true;
    }

    public void PushVitals()
    {
        if (hud == null || session is not { } s) return;
        hud.SetVitals(s.Life, s.MaxLife, s.Mana, s.MaxMana, s.Exp, s.MaxExp > 0 ? s.MaxExp : GameTables.MaxExp(s.Level));
        hud.SetShield(s.Shield, s.MaxShield);
    }

    private void HandleHeroChanged()
    {
        if (!Ready || session is not { } s) return;
        // On a change of level no experience gain is floated, but the new total is still stored,
        // so the next gain counts from it.
        if (s.Level != lastLevel) ShowLevel(s.Level);
        else if (lastExp >= 0 && s.Exp > lastExp) Float(null, string.Format(Txt.ExpGain, s.Exp - lastExp), FloatKind.Exp);
        lastExp = s.Exp;

        // With skill 120 sent 1 second ago, a drop from 500 to 460 floats 40; after 1.5 seconds,
        // or for skills up to 99, the drop is only stored.
        if (lastMana > s.Mana && Clock.Time - skillSentTime < SpendingTime && castSkillIdx > LastPlainBlow)
        {
            LastManaSpent = lastMana - s.Mana;
            ManaSpentShown++;
            Float(null, string.Format(Txt.ManaSpent, LastManaSpent), FloatKind.Mana);
        }
        lastMana = s.Mana;
        PushVitals();
    }

    private void ShowLevel(int level)
    {
        // A first or lower level reaches the HUD without a message.
        if (lastLevel >= 0 && level > lastLevel)
        {
            var text = string.Format(Txt.LevelUp, level);
            Say(text);
            Float(null, text, FloatKind.Info);
        }
        lastLevel = level;
        hud?.SetHero(session!.HeroName, level);
    }
}
