using VQ.Net;

namespace VQ.LocalServer;

/// <summary>A quest that a pass starts: enter a boss's room, open the chest there, and leave again.</summary>
/// <param name="Chest">Unique index of the chest, an NPC that appears when the boss is dead.</param>
/// <param name="Prize">The item in the chest.</param>
/// <param name="Steps">Those that run at each <see cref="BossQuestPhase"/>.</param>
public sealed record BossQuest(ushort Quest, ushort Pass, int Room, int Chest, ushort Prize, uint Exp, uint Money, ushort[][] Steps)
{
    public static readonly BossQuest[] All =
    [
        new(DungeonSession.QuestTiger, DungeonSession.PassTiger, Room: 72, Chest: 271, Prize: 53148, Exp: 8_000, Money: 10_000,
            [[7, 8], [9, 10], [11, 12]]),
        new(DungeonSession.QuestFishKing, DungeonSession.PassFishKing, Room: 75, Chest: 231, Prize: 53147, Exp: 12_000, Money: 15_000,
            [[9, 11, 12], [9, 11, 12], [13, 14]]),
    ];

    public static BossQuest? OfRoom(Atlas.Map map) => Array.Find(All, quest => quest.Room == map.Number);

    /// <summary>Null unless the hero has begun this quest and not completed it.</summary>
    public BossQuestPhase? PhaseOf(Hero hero) => Entry(hero) is { } entry ? (BossQuestPhase)entry.Progress : null;

    public QuestLog.Entry? Entry(Hero hero) => QuestLog.Of(hero).Find(Quest) is { Completed: false } entry ? entry : null;

    public void Advance(Hero hero, BossQuestPhase phase)
    {
        var entry = Entry(hero) ?? QuestLog.Begin(hero, Quest);
        entry.Progress = (int)phase;
        entry.SetSteps(hero, Steps[(int)phase]);
    }
}

public enum BossQuestPhase { Outside, InRoom, ChestOpened }
