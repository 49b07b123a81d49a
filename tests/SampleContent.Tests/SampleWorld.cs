using System.Collections;

namespace VQ.SampleContent.Tests;

/// <summary>The sample content as a client sees it after its start: found, checked, every table read. A process has one.</summary>
[CollectionDefinition(Shared)]
public sealed class SampleWorld : IDisposable, ICollectionFixture<SampleWorld>
{
    public const string Shared = "the sample world";

    private readonly SampleFolder sample = new();
    private readonly string packaged = AppFolders.Packaged;

    public SampleWorld()
    {
        Log.Written += Hear;
        AppFolders.Packaged = sample.Packaged;
        Content.OnLoad();
        Run(Content.Init());
        foreach (var tables in (IEnumerator[])[GameTables.Ensure(), ItemDb.Ensure(), SkillDb.Ensure(), NpcDb.Ensure(), DungeonDb.Ensure()])
            Run(tables);
    }

    public string Folder => sample.Content;

    /// <summary>Every warning and error since the start.</summary>
    public List<string> Complaints { get; } = [];

    public string Packaged => sample.Packaged;

    /// <summary>One of a map's own files.</summary>
    public byte[] MapFile(int map, string name)
    {
        var pack = ContentPack.Parse(File.ReadAllBytes(Path.Combine(sample.Content, Content.MapPack(map))));
        Assert.True(pack.TryGet(name, out var offset, out var size));
        return pack.Data.AsSpan(offset, size).ToArray();
    }

    public static void Run(IEnumerator routine)
    {
        using var stepper = new CoStepper(routine);
        while (stepper.Step())
            if (stepper.WaitingOnAsync) Thread.Sleep(1);
    }

    public void Dispose()
    {
        Log.Written -= Hear;
        AppFolders.Packaged = packaged;
    }

    private void Hear(LogLevel level, string text)
    {
        if (level != LogLevel.Info) Complaints.Add(text);
    }
}
