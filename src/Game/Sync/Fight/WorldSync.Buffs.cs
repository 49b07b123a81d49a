using VQ.Game.Effects;
using VQ.Net;

namespace VQ.Game.Sync;

// What lasts on the hero: the marks of skills, and the special states that he has switched on.
public sealed partial class WorldSync
{
    /// <summary>Special states own their marks as if they were skill objects.</summary>
    private const uint StateBuffObj = 0xFFFFFF00;
    private const int OutOfMana = 6, NotNow = 7;                // the server's codes

    private readonly List<Buff> buffs = [];
    private double heroStunUntil;                               // game time

    /// <summary>Grows with every change of the marks.</summary>
    public int BuffVersion { get; private set; }

    public int BuffsAdded { get; private set; }

    public int BuffsEnded { get; private set; }

    public bool HeroStunned => Clock.Time < heroStunUntil;

    /// <summary>He keeps a stall.</summary>
    public bool HeroTradeState => session != null && game?.Stall.Nearby.ContainsKey(session.HeroId) == true;

    /// <summary>One for each icon, in their order; of several marks with one icon the latest counts.</summary>
    public List<BuffView> BuffViews
    {
        get
        {
            var views = new SortedDictionary<int, BuffView>();
            foreach (var buff in buffs)
            {
                var left = buff.Duration > 0 ? (float)Math.Max(0, buff.Start + buff.Duration - Clock.Unscaled) : -1;
                views[buff.Icon] = new(buff.Icon, buff.SkillIdx, left, buff.Duration);
            }
            return [.. views.Values];
        }
    }

    public bool HasBuffIcon(int icon)
    {
        foreach (var buff in buffs)
            if (buff.Icon == icon) return true;
        return false;
    }

    /// <param name="owner">The skill object with which it ends.</param>
    /// <param name="seconds">For the player's eye only: it is the server that ends it.</param>
    private void AddBuff(int icon, int skillIdx, uint owner, float seconds)
    {
        buffs.Add(new(icon, skillIdx, owner, Clock.Unscaled, seconds));
        BuffsAdded++;
        BuffVersion++;
    }

    private void RemoveBuffsOf(uint owner)
    {
        var before = buffs.Count;
        for (var i = before - 1; i >= 0; i--)
            if (buffs[i].Owner == owner) buffs.RemoveAt(i);
        if (buffs.Count == before) return;
        BuffsEnded += before - buffs.Count;
        BuffVersion++;
    }

    /// <summary>Forgets casts, rests, running skills, marks and hits.</summary>
    private void ResetSkillState()
    {
        (comboNum, inSkill, awaitingAnswer, nextQueued, approaching, castSkillIdx) = (0, false, false, false, false, 0);
        (skillSentTime, delayUntil, rangePenalty, heroStunUntil) = (double.MinValue, 0, 0, 0);
        CancelSkillIntent();
        (preCastSkill, preCastTarget) = (null, null);
        skillCool.Clear();
        skillObjs.Clear();
        hits.Clear();
        buffs.Clear();
        BuffVersion++;
    }

    private void HandleSpecialState(uint id, int state, bool on, bool forced, bool ack)
    {
        if (!Ready || id != session!.HeroId) return;
        var owner = StateBuffObj + (uint)state;
        RemoveBuffsOf(owner);
        if (on && SkillDb.State(state) is [var icon, _, _, _, var ms, ..]) AddBuff(icon, 0, owner, Math.Max(0, ms) / 1000f);
        if (ack && StateMessage(state, on, forced) is > 0 and var message && ItemDb.Msg(message) is { Length: > 0 } text) hud?.AddSystemMessage(text);
    }

    private static int StateMessage(int state, bool on, bool forced) => (state, on) switch
    {
        (Hiding, true) => 1327,
        (Hiding, false) => forced ? 1328 : 1331,
        (Seeing, true) => 1337,
        (Seeing, false) => 1334,
        (Shown, true) => 1333,
        _ => 0,
    };

    private void HandleSpecialStateRefused(int state, int code)
    {
        if (!Ready) return;
        LastSkillRefusal = code switch
        {
            OutOfMana => Msg(NoMana, Txt.SkillNoMana),
            NotNow => ItemDb.Msg(state == Hiding ? CannotHide : CannotSee),
            _ => "",
        };
        if (code == OutOfMana) LegacyFade.Add(LastSkillRefusal);
        else if (LastSkillRefusal != "") hud?.AddSystemMessage(LastSkillRefusal);
    }

    /// <summary>Another player gathers himself for a skill.</summary>
    private void RemoteCastStart(uint caster, uint skill)
    {
        if (Ready && caster != session!.HeroId && EffectActor(caster) is { } actor) PlayVisuals(SkillDb.Get((int)skill)?.EffectStart, FxCast.On(actor));
    }

    /// <param name="Owner">The skill object that it ends with.</param>
    /// <param name="Start">In unscaled time.</param>
    /// <param name="Duration">Seconds, 0 for no end.</param>
    private readonly record struct Buff(int Icon, int SkillIdx, uint Owner, double Start, float Duration);
}
