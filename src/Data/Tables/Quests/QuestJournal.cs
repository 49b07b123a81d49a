using VQ.Engine;

namespace VQ.Data;

/// <summary>What the journal says of quests and their steps; step 0 is the quest itself. It ships with the application.</summary>
public static class QuestJournal
{
    private static Dictionary<(string Quest, string Step), string[]>? lines;

    public static string? Title(int quest, int step) => Line(quest, step)?[2];

    /// <summary>The title, and below it what to do.</summary>
    public static string? Entry(int quest, int step) => Line(quest, step) is [_, _, var title, var text] ? $"{title}\n{text}" : null;

    private static string[]? Line(int quest, int step) => (lines ??= Read()).GetValueOrDefault(($"{quest}", $"{step}"));

    private static Dictionary<(string, string), string[]> Read()
    {
        var read = new Dictionary<(string, string), string[]>();
        foreach (var line in (Resources.Text("QuestJournal") ?? "").Split('\n'))
            if (line.TrimEnd('\r').Split('\t') is [var quest, var step, _, ..] fields) read[(quest, step)] = fields;
        return read;
    }
}
