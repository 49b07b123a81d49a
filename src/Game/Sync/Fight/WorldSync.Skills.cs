namespace VQ.Game;

// Whether a skill may be used, how long it rests, and what lasts on the hero. So far only where others meet it.
public sealed partial class WorldSync
{
    private double heroStunUntil;       // game time

    public bool HeroStunned => Clock.Time < heroStunUntil;

    /// <summary>He keeps a stall or is about to close a trade.</summary>
    public bool HeroTradeState => false;

    public bool HasBuffIcon(int icon) => false;

    /// <summary>Forgets casts, cooldowns, skill objects, buffs and hits.</summary>
    private void ResetSkillState()
    {
        (comboNum, inSkill, awaitingAnswer, nextQueued, approaching) = (0, false, false, false, false);
        CancelSkillIntent();
        (preCastSkill, preCastTarget, heroStunUntil) = (null, null, 0);
    }

    private void DrawTouchSkillArea() { }

    private void HandleSkillEnded(uint id) { }

    private void RemoteCastStart(uint caster, uint skill) { }
}
