using VQ.Game.Effects;
using VQ.Net;

namespace VQ.Game.Sync;

/// <summary>The hero's buffs, stuns and active special states.</summary>
internal sealed class HeroBuffs(Visit visit)
{
    /// <summary>Special states own their buffs as if they were skill objects.</summary>
    private const uint StateBuffObj = 0xFFFFFF00;
    private const int OutOfMana = 6, NotNow = 7;                // the server's codes

    private readonly List<Buff> buffs = [];
    private readonly List<BuffView> views = [];
    private double heroStunUntil;                               // game time

    public bool Stunned => Clock.Time < heroStunUntil;

    /// <summary>One for each icon, ordered by icon; of several buffs with one icon the latest counts. Each call refills the list.</summary>
    public List<BuffView> Views
    {
        get
        {
            views.Clear();
            foreach (var buff in buffs)
            {
                var left = buff.Duration > 0 ? (float)Math.Max(0, buff.Start + buff.Duration - Clock.Unscaled) : -1;
                var view = new BuffView(buff.Icon, buff.SkillIdx, left, buff.Duration);
                var at = 0;
                while (at < views.Count && views[at].Icon < buff.Icon) at++;
                if (at < views.Count && views[at].Icon == buff.Icon) views[at] = view;
                else views.Insert(at, view);
            }
            return views;
        }
    }

    public void Stun(double seconds) => heroStunUntil = Clock.Time + seconds;

    public bool Has(int icon)
    {
        foreach (var buff in buffs)
            if (buff.Icon == icon) return true;
        return false;
    }

    /// <param name="owner">The skill object with which it ends.</param>
    /// <param name="seconds">Only for display: the server ends the buff.</param>
    public void Add(int icon, int skillIdx, uint owner, float seconds)
    {
        buffs.TryAddBounded(new(icon, skillIdx, owner, Clock.Unscaled, seconds));
        visit.Sync.BuffsAdded++;
        visit.Sync.BuffVersion++;
    }

    public void RemoveOf(uint owner)
    {
        var before = buffs.Count;
        for (var i = before - 1; i >= 0; i--)
            if (buffs[i].Owner == owner) buffs.RemoveAt(i);
        if (buffs.Count == before) return;
        visit.Sync.BuffsEnded += before - buffs.Count;
        visit.Sync.BuffVersion++;
    }

    public void OnSpecialState(uint id, int state, bool on, bool forced, bool ack)
    {
        if (id != visit.Session.HeroId) return;
        var owner = StateBuffObj + (uint)state;
        RemoveOf(owner);
        if (on && SkillDb.State(state) is [var icon, _, _, _, var ms, ..]) Add(icon, 0, owner, Math.Max(0, ms) / 1000f);
        visit.Sync.BuffVersion++;
        var message = ack ? StateMessage(state, on, forced) : 0;
        if (message != 0) visit.Hud?.AddSystemMessage(ItemDb.Msg(message));
    }

    private static int StateMessage(int state, bool on, bool forced) => (state, on) switch
    {
        (SkillChecks.Hiding, true) => 1327,
        (SkillChecks.Hiding, false) => forced ? 1328 : 1331,
        (SkillChecks.Seeing, true) => 1337,
        (SkillChecks.Seeing, false) => 1334,
        (SkillChecks.Shown, true) => 1333,
        _ => 0,
    };

    public void OnSpecialStateRefused(int state, int code)
    {
        if (code == OutOfMana) visit.Casting.ShowRefusal(WorldSync.Msg(SkillChecks.NoMana, Txt.SkillNoMana), fading: true);
        else visit.Casting.ShowRefusal(code == NotNow ? ItemDb.Msg(state == SkillChecks.Hiding
            ? SkillChecks.CannotHide : SkillChecks.CannotSee) : "");
    }

    /// <summary>Shows the start effect of another player's skill.</summary>
    public void RemoteCastStart(uint caster, uint skill)
    {
        if (caster != visit.Session.HeroId && visit.Effects.ActorOf(caster) is { } actor)
            visit.Effects.PlayVisuals(SkillDb.Get((int)skill)?.EffectStart, FxCast.On(actor));
    }

    /// <param name="Owner">The skill object that it ends with.</param>
    /// <param name="Start">In unscaled time.</param>
    /// <param name="Duration">Seconds, 0 for no end.</param>
    private readonly record struct Buff(int Icon, int SkillIdx, uint Owner, double Start, float Duration);
}
