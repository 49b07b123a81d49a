using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>The learned skills: using, moving and forgetting them, and what the player is told when they grow.</summary>
public sealed class SkillBook(GameSystems hub)
{
    private const int ForgetQuestion = 1761, ForgetAgain = 1762, Risen = 182, Mastered = 183;

    private Action? pendingSkillConfirm;

    public bool SkillConfirmOpen => pendingSkillConfirm != null;

    public int SkillActivations { get; private set; }

    public int SkillsLearned { get; private set; }

    public int SungUps { get; private set; }

    private SkillSession Session => hub.Game!.Skills;

    public void Activate(int pos)
    {
        if (hub.Skills.SkillBlocked() || Session.At(pos) is not { } art) return;
        SkillActivations++;
        hub.Skills.Cast(art.wIconIdx, fromWindow: true);
    }

    public void Move(int from, int to)
    {
        if (from == to || hub.Skills.SkillBlocked() || Session.MugongBusy || Session.At(from) == null) return;
        if (MugongTable.RangeOf(from) == MugongTable.RangeOf(to) && Usable(to)) Session.MoveMugong(from, to);
        else hub.Skills.SkillNotice(Txt.SkillMoveRefused);
    }

    /// <summary>A forgotten skill can't be restored, so the player is asked twice.</summary>
    public void Forget(int pos)
    {
        if (hub.Skills.SkillBlocked() || Session.MugongBusy || Session.At(pos) is not { } art) return;
        var name = SkillDb.Name(art.wIconIdx);
        Ask(ForgetQuestion, name, () => Ask(ForgetAgain, name, () =>
        {
            if (Session.At(pos)?.dwDBIdx == art.dwDBIdx) Session.RemoveMugong(pos);
        }));
    }

    public void AnswerSkillConfirm(bool yes)
    {
        var then = pendingSkillConfirm;
        pendingSkillConfirm = null;
        hub.ItemUi.CloseDialogs();
        if (yes) then?.Invoke();
    }

    public List<TipLine>? Tip(int pos)
    {
        if (hub.Game?.World is not { } world || Session.At(pos) is not { } art || SkillDb.Get(art.wIconIdx) is not { } skill) return null;
        return SkillTooltip.Build(skill, art.Sung, art.ExpPoint, world.Level, hub.WorldView?.CooldownLeftSeconds(skill.Index) ?? 0);
    }

    internal void OnLearned(MUGONGBASE art)
    {
        SkillsLearned++;
        hub.Skills.SkillNotice(GameLanguage.Fill(Txt.SkillLearned, SkillDb.Name(art.wIconIdx)), ChatClass.GetItem);
        hub.Skills.Invalidate();
    }

    internal void OnSungChanged(MUGONGBASE art, byte before, ushort reason)
    {
        var name = SkillDb.Name(art.wIconIdx);
        // Two of the server's reasons have their own messages, whether the level rose or fell.
        if (reason is 6 or 7) hub.Skills.SkillNotice(ItemDb.Msg(reason == 6 ? 687 : 677, name));
        else if (art.Sung > before)
        {
            SungUps++;
            var text = ItemDb.Msg(art.Sung >= MugongTable.MaxSung ? Mastered : Risen, name, (int)art.Sung);
            hub.Skills.SkillNotice(text != "" ? text : GameLanguage.Fill(Txt.SkillSungUp, name, art.Sung));
        }
    }

    /// <summary>The first two pages of the book open up with the extensions that the hero has bought.</summary>
    private bool Usable(int pos) => pos switch
    {
        >= MugongTable.JinbubStart => true,
        >= MugongTable.Page2Start => pos - MugongTable.Page2Start < SkillRules.UsablePage2(Session.ExtraMugongSlot),
        _ => pos - MugongTable.Start < SkillRules.UsablePage1(Session.ExtraMugongSlot),
    };

    private void Ask(int message, string name, Action yes)
    {
        var text = ItemDb.Msg(message, name);
        hub.AskYesNo(text != "" ? text : GameLanguage.Fill(Txt.SkillForgetAsk, name), Yes, No);
        pendingSkillConfirm = yes; // only now: a question that was open has just been answered with no

        void Yes()
        {
            pendingSkillConfirm = null;
            yes();
        }

        void No() => pendingSkillConfirm = null;
    }
}
