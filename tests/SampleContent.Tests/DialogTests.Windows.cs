namespace VQ.SampleContent.Tests;

public sealed partial class DialogTests
{
    // A row for each dialog: the name of its frame, and how it is opened.
    private static readonly Dictionary<string, Action> windows = new()
    {
        ["JACKFLASH"] = () => LegacyFade.Add("ตกลง"),
    };
}
