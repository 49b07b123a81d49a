using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>
/// Says in the chat what a key quest asks for next. Steps change several at a time, so the line waits for the frame's end.
/// </summary>
public sealed class QuestProgress(GameSystems hub)
{
    private const int GivenUpText = 600; // message

    private readonly HashSet<int> changed = [];
    private readonly Dictionary<int, string?> shown = [];

    public string? LastQuestLine { get; private set; }

    public int QuestLines { get; private set; }

    internal void Bind(DungeonSession session)
    {
        changed.Clear();
        session.QuestChanged += Touch;
        session.QuestEnded += quest => OnEnded(quest, session.QuestGivenUp(quest));
    }

    internal void Touch(int quest) => changed.Add(quest);

    /// <summary>On a new map the running step is said again.</summary>
    internal void ForgetLines() => shown.Clear();

    internal void Tick(DungeonSession session)
    {
        if (changed.Count == 0 || !DungeonDb.Ready) return;
        foreach (var quest in changed) Say(quest, DungeonDb.Current(quest, session.RunningSubs(quest)));
        changed.Clear();
    }

    private void Say(int quest, BossQuestStep? step)
    {
        var line = step == null ? null : GameText.Sentence($"[{DungeonDb.QuestTitle(quest)}] {step.Title}: {step.Desc}");
        if (line == shown.GetValueOrDefault(quest)) return;
        shown[quest] = line;
        if (line == null) return;
        LastQuestLine = line;
        QuestLines++;
        hub.SystemLine(line);
    }

    private void OnEnded(int quest, bool givenUp)
    {
        shown.Remove(quest);
        var end = givenUp ? GameText.Msg(GivenUpText, "ยกเลิกแล้ว") : "เสร็จสิ้นแล้ว";
        hub.SystemLine($"[{DungeonDb.QuestTitle(quest)}] {end}", keep: true);
    }
}
