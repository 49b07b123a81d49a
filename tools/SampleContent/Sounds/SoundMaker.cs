/*
 * Lists the jobs that put sounds and music into the sample files. Effects and the festival's piece
 * are computed when their job runs; the streamed pieces are only copied from resources of this
 * assembly.
 */
namespace VQ.SampleContent;

/// <summary>Composes what is short, and lays the music beside it.</summary>
public sealed class SoundMaker : IMaker
{
    public IReadOnlyList<string> Sources => ["Sounds/"];

    public IEnumerable<Job> Jobs(SampleFiles files) =>
    [
        new("the sounds", () =>
        {
            files.AddResource("Sound/MenuPress.wav", Blows.Press().ToFile());
            foreach (var (name, loudness, make) in Blows.All)
                files.AddResource($"Sound/Combat/{name}.wav", make().Normalize(loudness).ToFile());
        }),
        new("the festival's music", () => files.AddResource("Sound/RererJingleBells.wav", Pieces.Festival().ToFile())),
        new("the music", () =>
        {
            foreach (var (name, _) in Pieces.Streamed) files.AddData($"Music/{name}.mp3", Encoded(name));
        }),
    ];

    // It travels inside this program.
    private static byte[] Encoded(string piece)
    {
        // A name in Pieces.Streamed without a resource of that name gives null here, and reading
        // its length on the next line throws.
        using var file = typeof(SoundMaker).Assembly.GetManifestResourceStream($"Music/{piece}")!;
        var bytes = new byte[file.Length];
        file.ReadExactly(bytes);
        return bytes;
    }
}
