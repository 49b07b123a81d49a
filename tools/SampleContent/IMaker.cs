namespace VQ.SampleContent;

/// <summary>
/// Makes one field of the sample content: its tables, its maps, its sounds. To join, write a class with this
/// interface and a constructor without parameters: <see cref="SampleContentMaker"/> finds it.
/// </summary>
public interface IMaker
{
    /// <summary>Pieces of work that need nothing of each other. They run side by side, on any thread.</summary>
    IEnumerable<Job> Jobs(SampleFiles files);
}

/// <param name="What">What is being made, for whoever waits: "the tables".</param>
public sealed record Job(string What, Action Do);
