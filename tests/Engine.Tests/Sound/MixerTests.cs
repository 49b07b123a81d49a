/*
 * Checks the mixer by reading its output straight into arrays, without a sound device. Tone builds
 * WAV files of a constant level, so the expected samples can be worked out by hand. Sources are
 * set on nodes, and Mixer.Read moves the playing sounds on, while Frames lets the scene notice
 * destroyed nodes and finished loads.
 */
namespace VQ.Engine.Tests;

public sealed class MixerTests : SceneTest
{
    /// <summary>A mono WAV file with a constant level.</summary>
    private static byte[] Tone(int rate, int samples, short level)
    {
        using var stream = new MemoryStream();
        using var w = new BinaryWriter(stream);
        w.Write("RIFF"u8);
        // The RIFF size leaves out its own first eight bytes: 4 for WAVE, 24 for the format chunk
        // and 8 for the data header make 36, plus two bytes a sample.
        w.Write(36 + samples * 2);
        w.Write("WAVEfmt "u8);
        w.Write(16);
        // Format 1 is plain PCM, and the next 1 is the number of channels. Bytes per second and
        // bytes per frame below follow from one channel of 16 bits.
        w.Write((short)1);
        w.Write((short)1);
        w.Write(rate);
        w.Write(rate * 2);
        w.Write((short)2);
        w.Write((short)16);
        w.Write("data"u8);
        w.Write(samples * 2);
        for (var i = 0; i < samples; i++) w.Write(level);
        return stream.ToArray();
    }

    [Fact]
    public void A_sound_plays_at_its_own_pace_and_volume_and_then_ends()
    {
        var source = new Node("speaker").Add<SoundSource>();
        source.Clip = Engine.Sound.Load("tone", Tone(24000, 2400, 16384));
        source.Volume = 0.5f;
        source.Play();
        var samples = new float[9600 * 2];
        // The output holds two floats a frame, so this reads 2000 frames.
        Mixer.Read(samples.AsSpan(0, 4000));
        // 16384 of 32768 is 0.5, and the volume halves it to 0.25.
        Assert.Equal(0.25f, samples[2000], 0.001f);
        Assert.True(source.IsPlaying);
        Mixer.Read(samples);
        Assert.False(source.IsPlaying);
        Assert.Equal(0, Mixer.Playing);
        // 2400 samples at 24000 Hz last 0.1 s, or 4800 frames at 48000 Hz. The first read took
        // 2000, so the sound stops near frame 2800 of the second.
        Assert.InRange(Array.FindLastIndex(samples, s => s != 0) / 2, 2750, 2800);    // 4800 frames in all
    }

    [Fact]
    public void Music_loops_until_its_object_goes()
    {
        var source = new Node("speaker").Add<SoundSource>();
        source.Clip = Engine.Sound.Stream("tone", Tone(48000, 1000, 16384));
        source.Loop = true;
        source.Play();
        var samples = new float[9600];
        Mixer.Read(samples);
        // 9600 floats are 4800 frames, almost five rounds of the 1000 samples. A gap at the seam
        // would show as a zero.
        Assert.DoesNotContain(0, samples);
        source.Node.Destroy();
        Frames();
        Mixer.Read(samples);
        Assert.Equal(0, Mixer.Playing);
    }

    [Fact]
    public void A_sound_that_is_still_loading_is_played_unless_its_source_stops()
    {
        var source = new Node("speaker").Add<SoundSource>();
        var (dropped, heard) = (new TaskCompletionSource<Sound?>(), new TaskCompletionSource<Sound?>());
        source.PlayOnce(dropped.Task);
        // Stop must also forget the sound that is still loading. Its load finishes below, after a
        // newer request, and must not start it.
        source.Stop();
        source.PlayOnce(heard.Task);
        dropped.SetResult(Engine.Sound.Load("dropped", Tone(48000, 1000, 16384)));
        Frames();
        Assert.Equal(0, Mixer.Playing);
        heard.SetResult(Engine.Sound.Load("heard", Tone(48000, 1000, 16384)));
        Frames();
        Assert.Equal(1, Mixer.Playing);
    }

    [Fact]
    public void A_file_that_is_no_sound_is_reported_and_silent()
    {
        Assert.Null(Engine.Sound.Load("noise", [1, 2, 3, 4]));
        // Twenty bytes end right after the length of the format chunk, before any of its fields.
        Assert.Null(Engine.Sound.Load("cut", Tone(48000, 10, 1)[..20]));
    }

    [Fact]
    public void A_compressed_sound_that_is_damaged_inside_breaks_nothing()
    {
        // A fixed seed gives the same damaged files on every run.
        var random = new Random(7);
        var silent = 0;
        for (var round = 0; round < 50; round++)
        {
            const int frame = 417;
            var file = new byte[8 * frame];
            random.NextBytes(file);
            // Each frame begins with a valid MP3 header and holds noise after it, so the decoder
            // gets past the header and meets the damage inside. 144 * 128000 / 44100 gives the 417
            // bytes of a frame.
            for (var i = 0; i < file.Length; i += frame) new byte[] { 0xFF, 0xFB, 0x90, 0xC4 }.CopyTo(file, i); // 128 kbit/s, one channel
            if (Engine.Sound.Load("damaged", file) == null) silent++;
        }
        // At least one file must be refused. The rest may load, as long as nothing throws.
        Assert.InRange(silent, 1, 50);
    }
}
