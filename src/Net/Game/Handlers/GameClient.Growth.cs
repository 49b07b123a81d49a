/*
 * Turns experience, level and stage messages into changes of the world model, and into the chat
 * lines and effects the player notices. OnExperience and OnLevel both compare the message with the
 * values still held in the world, announce the difference, and only then overwrite them. OnStage
 * works for any object in sight, not just the hero, and passes the old and new stage on to the
 * dungeon session.
 */
namespace VQ.Net;

// Experience, levels and stages: what the player earns is said aloud.
public sealed partial class GameClient
{
    private const int ExperienceLine = 19; // chat class
    private const int Gained = 132, Lost = 134; // message numbers
    private const int LastEarningLevel = 98;

    private const int LevelUpEffect = 31, LevelUpTitanEffect = 3271;
    private const int FirstStageEffect = 98, SecondStageEffect = 99;

    private void OnExperience(Packet p)
    {
        if (World is not { } w) return;
        var m = p.Read(new MSG_EXPPOINT());
        if (m.ExpPoint != w.Exp)
        {
            // A gain that wraps past the end of a level is still counted: with 900 of 1000 held
            // and 50 arriving, Step gives 50 - 900 + 1000 = 150.
            if (m.ExpKind == 0 && w.Level is >= 1 and <= LastEarningLevel) SayGain(Step(w.Exp, m.ExpPoint, w.MaxExp));
            // The arguments are swapped for a loss, so the number spoken is positive.
            if (m.ExpKind == 1) LiveMisc.SayChat(ExperienceLine, Lost, Step(m.ExpPoint, w.Exp, w.MaxExp));
        }
        w.Exp = m.ExpPoint;
    }

    // From one value up to another; a smaller one lies beyond the end of the level.
    private static long Step(long from, long to, long max) => to >= from ? to - from : to - from + max;

    private void SayGain(long gain)
    {
        if (gain > 0) LiveMisc.SayChat(ExperienceLine, Gained, gain);
    }

    private void OnLevel(Packet p)
    {
        if (World is not { } w) return;
        var m = p.Read(new MSG_LEVEL());
        if (w.Level >= 1 && w.Level < m.Level)
        {
            // The rest of the old level plus what is already earned in the new one, so this must
            // run before MaxExp and Exp are replaced below.
            SayGain(m.CurExpPoint + w.MaxExp - w.Exp);
            FxQueue.Play(w.HeroId, LevelUpEffect, LevelUpTitanEffect);
        }
        w.Level = m.Level;
        w.Exp = m.CurExpPoint;
        w.MaxExp = m.MaxExpPoint;
        if (w.Hero is { } hero) hero.HeroTotalInfo.MaxLevel = Math.Max(hero.HeroTotalInfo.MaxLevel, m.Level);
    }

    private void OnStage(Packet p)
    {
        if (World is not { Hero: { } hero } w) return;
        uint id = p.ObjectId;
        // Taken before Skills.OnChar stores the new stage; afterwards the old one could no longer
        // be read. An object that isn't found counts as stage 0.
        int before = id == w.HeroId ? hero.ChrTotalInfo.Stage : w.Find(id)?.Character?.TotalInfo.Stage ?? 0;
        Skills.OnChar(p, out bool changed); // stores the new stage
        // A packet too short to carry the stage byte leaves both stages equal.
        int now = p.Length >= 110 ? p.Read(new MSG_BYTE()).bData : before;

        if (now is 128 or 129) FxQueue.Play(id, SecondStageEffect);
        if (now is 64 or 65) FxQueue.Play(id, FirstStageEffect);
        Dungeon.OnStageNotify(id, before, now);
        if (changed) HeroChanged?.Invoke();
    }
}
