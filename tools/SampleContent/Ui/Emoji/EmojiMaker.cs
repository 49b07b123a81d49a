namespace VQ.SampleContent;

/// <summary>Draws the faces that players put into their lines.</summary>
public sealed class EmojiMaker : IMaker
{
    public IReadOnlyList<string> Sources => ["Ui/Emoji/", "Ui/WindowArt/WindowPieces.cs"];

    public IEnumerable<Job> Jobs(SampleFiles files) =>
        [new("the faces of the chat", () => files.AddResource("LegacyUi/Emoji1.png", Bleed.Into(EmojiSheet.Draw()).EncodePng()))];
}
