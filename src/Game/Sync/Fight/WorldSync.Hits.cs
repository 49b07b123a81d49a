using VQ.Net;

namespace VQ.Game;

// What the server's skill objects do to whom. So far only the hero's own values reach the HUD.
public sealed partial class WorldSync
{
    private long lastExp = -1, lastMana = -1;
    private int lastLevel = -1;

    /// <summary>Above somebody's head, in metres; the hero's for none.</summary>
    public Vector3 HeadOf(NetActor? a) => a == null
        ? (HeroAvatar?.Root.WorldPosition ?? VQ.World.Cm.ToScene(HeroPositionCm)) + new Vector3(0, 1.9f, 0)
        : (a.Actor?.Root.WorldPosition ?? VQ.World.Cm.ToScene(a.Pos)) + new Vector3(0, HeightOf(a) * 0.01f + 0.1f, 0);

    public void PushVitals()
    {
        if (hud == null || session is not { } s) return;
        hud.SetVitals(s.Life, s.MaxLife, s.Mana, s.MaxMana, s.Exp, s.MaxExp > 0 ? s.MaxExp : GameTables.MaxExp(s.Level));
        hud.SetShield(s.Shield, s.MaxShield);
    }

    private void HandleHeroChanged()
    {
        if (Ready) PushVitals();
    }

    private void HandleSkillStarted(MSG_SKILLOBJECT_ADD msg, List<TargetEntry> targets) { }

    private void HandleSkillTick(MSG_SKILL_SINGLE_RESULT msg, List<TargetEntry> targets) { }

    private void ApplyDueHits(double now) { }
}
