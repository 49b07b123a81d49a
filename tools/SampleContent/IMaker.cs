namespace VQ.SampleContent;

/// <summary>
/// Makes one field of the sample content: its tables, its maps, its sounds. To join, write a class with this
/// interface and a constructor without parameters: <see cref="SampleContentMaker"/> finds it.
/// </summary>
public interface IMaker
{
    /// <summary>
    /// A maker that takes longer than a moment names all the source files and folders that shape its files ("Maps/",
    /// "Tables/World/Places.cs"); "Art/" and "Files/" always count. It then runs only when one of them has changed.
    /// A maker that names none runs after every build.
    /// </summary>
    IReadOnlyList<string> Sources => [];

    /// <summary>Pieces of work that need nothing of each other. They run side by side, on any thread.</summary>
    IEnumerable<Job> Jobs(SampleFiles files);
}

/// <param name="What">What is being made, to be shown as progress: "the tables".</param>
/// <param name="Long">It takes seconds, so it starts first; otherwise all others would wait for it at the end.</param>
public sealed record Job(string What, Action Do, bool Long = false);
