/*
 * Checks the sample's sounds as files on disk: the encoded music against the code that composes
 * it, the music number of each map against the tracks, and the short effects sample by sample.
 * Encoding changes single samples, so music is compared by its course of loudness: Strengths makes
 * a curve from each side and Likeness compares the two.
 */
using System.Text.Json;

namespace VQ.SampleContent.Tests;

public sealed class SoundTests(SampleFolder sample) : IClassFixture<SampleFolder>
{
    /// <summary>
    /// Sets how fine the curves are: at 44,100 samples a second, one block is 11,025 samples.
    /// </summary>
    private const int BlocksASecond = 4;

    /// <summary>Fails when a piece has been changed but not encoded again.</summary>
    [Fact]
    public void The_encoded_music_is_what_the_code_composes_and_all_of_it_is_equally_quiet()
    {
        var loudness = new List<float>();
        foreach (var (name, play) in Pieces.Streamed)
        {
            using var file = SampleReader.Open(File.ReadAllBytes(Path.Combine(sample.Packaged, "data", "Music", name + ".mp3")));
            var composed = play().Samples;
            // The buffer is as long as the composed piece, so anything the decoder gives beyond
            // that is left out; if it gives less, the rest is cut off below.
            var samples = new float[composed.Length];
            var count = 0;
            while (file.Read(samples.AsSpan(count)) is > 0 and var more) count += more;
            samples = samples[..count];

            // Each side is cut up by its own rate, so that blocks with the same index cover the
            // same time.
            Assert.InRange(Likeness(Strengths(samples, file.Rate), Strengths(composed, Wave.Rate)), 0.99, 1);
            Assert.InRange(samples.Max(MathF.Abs), 0.1f, 0.8f);
            // It goes round without a click.
            Assert.All([samples[..100], samples[^100..]], ends => Assert.InRange(ends.Max(MathF.Abs), 0, 0.01f));
            loudness.Add(Loudness.Of(composed));
        }
        Assert.InRange(loudness.Max() - loudness.Min(), 0, 0.5f);
    }

    [Fact]
    public void Every_map_has_music_that_clients_find()
    {
        foreach (var pack in Directory.GetFiles(Path.Combine(sample.Content, "maps"), "map.pack", SearchOption.AllDirectories))
        {
            var map = ContentPack.Parse(File.ReadAllBytes(pack));
            Assert.True(map.TryGet("map.json", out var offset, out var size));
            using var info = JsonDocument.Parse(map.Data.AsMemory(offset, size));
            var music = info.RootElement.GetProperty("environment").GetProperty("bgm").GetInt32();
            var track = MapMusic.TrackOf(music);
            // Number 0 needs no file; any other has to lead to one.
            Assert.True(music == 0 || File.Exists(Path.Combine(sample.Packaged, "data", "Music", track + ".mp3")), $"{pack}: {track}");
        }
    }

    [Fact]
    public void Short_sounds_begin_and_end_in_silence_and_never_break_off()
    {
        var files = Directory.GetFiles(Path.Combine(sample.Packaged, "resources", "Sound"), "*.wav", SearchOption.AllDirectories);
        // Without this, an empty folder would pass, as the loop would have nothing to check.
        Assert.True(files.Length > 20);
        foreach (var file in files.Where(file => !file.Contains("Jingle")))
        {
            // Skips the 44 bytes of the WAV header; 16-bit samples follow.
            var bytes = File.ReadAllBytes(file).AsSpan(44);
            var loudest = 0;
            // The cast to int matters: Math.Abs of the short -32,768 would throw.
            for (var i = 0; i < bytes.Length; i += 2) loudest = Math.Max(loudest, Math.Abs((int)BitConverter.ToInt16(bytes[i..])));
            Assert.True(loudest is > 3_000 and < 26_000, $"{file}: {loudest}");
            Assert.True(Math.Abs((int)BitConverter.ToInt16(bytes)) < 700 && Math.Abs((int)BitConverter.ToInt16(bytes[^2..])) < 100, file);
        }
    }

    private static double[] Strengths(float[] samples, int rate) =>
        [.. samples.Chunk(rate / BlocksASecond).Select(block => Math.Sqrt(block.Average(sample => (double)sample * sample)))];

    /// <summary>Normalised correlation: 1 if both curves have the same shape.</summary>
    private static double Likeness(double[] a, double[] b)
    {
        // Blocks beyond the shorter curve are ignored. Volume doesn't count either: for 1, 2 and
        // 2, 4 the sums are 10, 5 and 20, and 10 / √(5 * 20) = 1.
        var length = Math.Min(a.Length, b.Length);
        double both = 0, first = 0, second = 0;
        for (var i = 0; i < length; i++)
        {
            both += a[i] * b[i];
            first += a[i] * a[i];
            second += b[i] * b[i];
        }
        return both / Math.Sqrt(first * second);
    }
}
