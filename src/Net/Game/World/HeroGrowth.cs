namespace VQ.Net;

/// <summary>Experience, levels and stages: what the hero gains is shown, and said in the chat.</summary>
internal sealed class HeroGrowth(GameClient game) : GameSession(game)
{
    private const int ExperienceLine = 19; // chat class
    private const int Gained = 132, Lost = 134; // message numbers
    private const int LastEarningLevel = 98;

    private const int LevelUpEffect = 31, LevelUpTitanEffect = 3271;
    private const int FirstStageEffect = 98, SecondStageEffect = 99;

    public void OnExperience(Packet p)
    {
        if (Game.World is not { } w) return;
        var m = p.Read(new MSG_EXPPOINT());
        if (m.ExpPoint != w.Exp)
        {
            if (m.ExpKind == 0 && w.Level is >= 1 and <= LastEarningLevel) SayGain(Step(w.Exp, m.ExpPoint, w.MaxExp));
            if (m.ExpKind == 1) Game.LiveMisc.SayChat(ExperienceLine, Lost, Step(m.ExpPoint, w.Exp, w.MaxExp));
        }
        w.Exp = m.ExpPoint;
    }

    // The difference between two values of experience. A smaller new value means that a level was completed in between.
    private static long Step(long from, long to, long max) => to >= from ? to - from : to - from + max;

    private void SayGain(long gain)
    {
        if (gain > 0) Game.LiveMisc.SayChat(ExperienceLine, Gained, gain);
    }

    public void OnLevel(Packet p)
    {
        if (Game.World is not { } w) return;
        var m = p.Read(new MSG_LEVEL());
        if (w.Level >= 1 && w.Level < m.Level)
        {
            SayGain(m.CurExpPoint + w.MaxExp - w.Exp);
            FxQueue.Play(w.HeroId, LevelUpEffect, LevelUpTitanEffect);
        }
        w.Level = m.Level;
        w.Exp = m.CurExpPoint;
        w.MaxExp = m.MaxExpPoint;
        if (w.Hero is { } hero) hero.HeroTotalInfo.MaxLevel = Math.Max(hero.HeroTotalInfo.MaxLevel, m.Level);
    }

    /// <returns>Whether the hero has changed.</returns>
    public bool OnStage(Packet p)
    {
        if (Game.World is not { Hero: not null } w) return false;
        var id = p.ObjectId;
        int before = w.CharacterOf(id)?.Stage ?? 0;
        Game.Skills.OnChar(p, out var changed); // stores the new stage
        var now = p.Length >= 110 ? p.Read(new MSG_BYTE()).bData : before;

        if (now is 128 or 129) FxQueue.Play(id, SecondStageEffect);
        if (now is 64 or 65) FxQueue.Play(id, FirstStageEffect);
        Game.Dungeon.OnStageNotify(id, before, now);
        return changed;
    }
}
