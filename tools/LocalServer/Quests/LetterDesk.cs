using VQ.Data;

namespace VQ.LocalServer;

/// <summary>Quests that a letter starts, each once: so many monsters of one kind, slain by the hero or his party.</summary>
public sealed class LetterDesk(World world)
{
    public void Open()
    {
        world.Uses.On(kind => kind.Kind == ItemKind.QuestStarter, Read);
        world.Events.Killed += (killer, monster) =>
        {
            foreach (var hero in Spoils.Sharers(killer)) Count(hero, monster);
        };
    }

    private void Read(ItemUse use)
    {
        var log = QuestLog.Of(use.Hero);
        int quest = use.Kind.ItemType;
        if (HuntOf(quest) is { } hunt && world.Lore.Row("item_quest_limits", quest) is { } limits
            && use.Hero.Level >= limits.Int(1) && use.Hero.Level <= limits.Int(2)
            && log.Find(quest) == null && (limits.Int(3) == 0 || log.Find(limits.Int(3)) is { Completed: true }))
        {
            use.Accept();
            QuestLog.Begin(use.Hero, (ushort)quest, hunt.Step);
        }
        else use.Refuse();
    }

    private void Count(Hero hero, Monster monster)
    {
        foreach (var entry in QuestLog.Of(hero).Quests)
        {
            if (entry.Completed || HuntOf(entry.Quest) is not { } hunt || hunt.Monster != monster.Kind.Number) continue;
            if (++entry.Progress >= hunt.Count) entry.Complete(hero, hunt.Exp, hunt.Money);
        }
    }

    private Hunt? HuntOf(int quest) => world.Lore.Row("QuestHunts", quest) is { } row
        ? new((ushort)row.Int(1), row.Int(2), row.Int(3), (uint)row.Int(4), (uint)row.Int(5))
        : null;

    private sealed record Hunt(ushort Step, int Monster, int Count, uint Exp, uint Money);
}
