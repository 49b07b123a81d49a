using System.Text.Json.Serialization;
using VQ.Net;

namespace VQ.LocalServer;

/// <summary>The quests that a character has begun, as the book keeps them.</summary>
public sealed class QuestLog
{
    public List<Entry> Quests { get; init; } = [];

    public static QuestLog Of(Hero hero) => hero.Character.Sections.Of<QuestLog>();

    public Entry? Find(int quest) => Quests.Find(entry => entry.Quest == quest);

    /// <summary>To be called after the hero's record, which makes the client forget the quests.</summary>
    public static void Send(Hero hero)
    {
        var quests = Of(hero).Quests;
        hero.Send(MP.QUEST, P.MP_QUEST_MAINDATA_LOAD, new SEND_MAINQUEST_DATA
        {
            dwObjectID = hero.Id,
            QuestList = [.. quests.Select(entry => new QMBASE { QuestIdx = entry.Quest, EndParam = entry.Completed ? 1u : 0 })],
        });
        hero.Send(MP.QUEST, P.MP_QUEST_SUBDATA_LOAD, new SEND_SUBQUEST_DATA
        {
            dwObjectID = hero.Id,
            QuestList = [.. quests.SelectMany(entry => entry.Steps,
                (entry, step) => new QSUBASE { QuestIdx = entry.Quest, SubQuestIdx = step })],
        });
    }

    /// <summary>Begins a quest, also one that was completed before.</summary>
    public static Entry Begin(Hero hero, ushort quest, params ushort[] steps)
    {
        var entry = new Entry { Quest = quest };
        Of(hero).Quests.RemoveAll(old => old.Quest == quest);
        Of(hero).Quests.Add(entry);
        entry.Tell(hero, P.MP_QUEST_START_ACK);
        entry.SetSteps(hero, steps);
        return entry;
    }

    /// <summary>Gives the hero an item as a reward. Without room for it, tells the hero and returns false.</summary>
    public static bool Reward(Hero hero, ushort kind, uint pieces)
    {
        var fits = TryReward(hero, kind, pieces);
        if (!fits) hero.Reply(MP.ITEM, P.MP_ITEM_FULLINVEN_ALERT);
        return fits;
    }

    /// <summary>The same without a word when there is no room.</summary>
    public static bool TryReward(Hero hero, ushort kind, uint pieces)
    {
        var exchange = hero.Items.Exchange().Give(kind, pieces);
        var fits = exchange.Commit();
        if (fits) hero.Send(MP.QUEST, P.MP_QUEST_TAKEITEM_ACK, ItemWire.Obtained(hero, exchange.Changed, pieces));
        return fits;
    }

    public sealed class Entry
    {
        public ushort Quest { get; init; }
        [JsonInclude] public ushort[] Steps { get; private set; } = [];
        [JsonInclude] public bool Completed { get; private set; }

        /// <summary>Progress of the quest; what the number means depends on the desk.</summary>
        public int Progress { get; set; }

        /// <summary>Replaces the steps that run, and tells the client.</summary>
        public void SetSteps(Hero hero, ushort[] steps)
        {
            foreach (var step in Steps.Except(steps)) Tell(hero, P.MP_SUBQUEST_END_ACK, step);
            foreach (var step in steps.Except(Steps)) Tell(hero, P.MP_SUBQUEST_START_ACK, step);
            Steps = steps;
        }

        public void Complete(Hero hero, uint exp, uint money)
        {
            Steps = [];
            Completed = true;
            Tell(hero, P.MP_QUEST_END_ACK);
            JournalDesk.Note(hero, new() { Kind = JournalEntry.Quest, Value = Quest });
            hero.Reply(MP.QUEST, P.MP_QUEST_TAKEEXP_ACK, exp);
            hero.GainExp(exp);
            if (hero.Items.Exchange().Earn(money).Commit())
                hero.Reply(MP.QUEST, P.MP_QUEST_TAKEMONEY_ACK, money);
        }

        internal void Tell(Hero hero, int protocol, ushort step = 0)
        {
            var done = Completed ? 1u : 0;
            hero.Send(MP.QUEST, protocol,
                new SEND_QUEST_IDX { dwObjectID = hero.Id, MainQuestIdx = Quest, SubQuestIdx = step, dwFlag = done, dwData = done });
        }
    }
}
