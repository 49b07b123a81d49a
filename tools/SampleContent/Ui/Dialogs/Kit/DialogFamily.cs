namespace VQ.SampleContent;

/// <summary>Makes the documents of one family of windows. Each family has its own class, in the folder of its feature.</summary>
internal abstract class DialogFamily : IMaker
{
    /// <summary>A family that reads a table adds it here.</summary>
    public virtual IReadOnlyList<string> Sources => ["Ui/"];

    public IEnumerable<Job> Jobs(SampleFiles files) =>
        Dialogs().Select(dialog => new Job($"the dialog {dialog.Name}", () => dialog.Write(files)));

    protected abstract IEnumerable<Dialog> Dialogs();
}
