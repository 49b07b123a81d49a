namespace VQ.SampleContent;

/// <summary>The quest journal's texts, which ship with the application.</summary>
internal sealed class JournalMaker : IMaker
{
    public IEnumerable<Job> Jobs(SampleFiles files) =>
        [new("the quest journal", () => files.AddResource("QuestJournal.txt", Quests.Journal()))];
}
