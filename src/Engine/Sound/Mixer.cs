using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace VQ.Engine;

/// <summary>
/// Mixes all playing sounds. The sound device asks for samples on a separate thread; it follows the system's
/// default device, and where there is none, the sounds run silently at the same pace.
/// </summary>
public static unsafe class Mixer
{
    public const int Rate = 48000;

    /// <summary>How many of the last output samples are kept for inspection.</summary>
    public const int KeptSamples = 1024;

    private static readonly Lock gate = new();
    private static readonly List<Voice> voices = [];
    private static readonly float[] lastOutput = new float[KeptSamples];
    private static SDL_AudioStream* stream;
    private static float[] mix = new float[4096];
    private static double silentFrames;
    private static bool complained;

    /// <summary>0 to 1, for everything.</summary>
    public static float Volume { get; set; } = 1;

    /// <summary>Sounds that play at this moment.</summary>
    public static int Playing
    {
        get
        {
            lock (gate) return voices.Count;
        }
    }

    /// <summary>Copies the last <see cref="KeptSamples"/> of the left channel, the oldest first.</summary>
    public static void LastOutput(Span<float> samples)
    {
        lock (gate) lastOutput.CopyTo(samples);
    }

    internal static void Start()
    {
        if (stream != null) return;
        if (!SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
        {
            ComplainOnce();
            return;
        }
        var spec = new SDL_AudioSpec
        {
            format = BitConverter.IsLittleEndian ? SDL_AudioFormat.SDL_AUDIO_F32LE : SDL_AudioFormat.SDL_AUDIO_F32BE,
            channels = 2,
            freq = Rate,
        };
        stream = SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &spec, &Fill, 0);
        if (stream == null) ComplainOnce();
        else SDL_ResumeAudioStreamDevice(stream);
    }

    internal static void Stop()
    {
        if (stream != null) SDL_DestroyAudioStream(stream);
        stream = null;
        lock (gate)
        {
            foreach (var voice in voices) voice.Dispose();
            voices.Clear();
        }
    }

    /// <summary>Mixes the next samples, left and right side by side.</summary>
    internal static void Read(Span<float> target)
    {
        target.Clear();
        lock (gate)
        {
            for (var i = voices.Count - 1; i >= 0; i--)
            {
                var voice = voices[i];
                try
                {
                    voice.MixInto(target);
                }
                catch (Exception e)
                {
                    voice.Over = true;
                    Log.Warn($"[VQ] a sound broke off: {e.Message}");
                }
                if (!voice.Over) continue;
                voice.Dispose();
                voices.RemoveAt(i);
            }
        }
        var volume = Volume;
        for (var i = 0; i < target.Length; i++) target[i] = Math.Clamp(target[i] * volume, -1, 1);
        RecordOutput(target);
    }

    internal static Voice Play(Sound sound, float volume, bool loop)
    {
        var voice = new Voice(sound.Open(), loop) { Volume = volume };
        lock (gate) voices.Add(voice);
        return voice;
    }

    /// <summary>Advances the sounds when there is no audio device to request samples.</summary>
    internal static void AdvanceWithoutDevice()
    {
        if (stream != null) return;
        silentFrames = Math.Min(silentFrames + Clock.UnscaledDelta * Rate, mix.Length / 2);
        var frames = (int)silentFrames;
        if (frames == 0) return;
        silentFrames -= frames;
        Read(mix.AsSpan(0, frames * 2));
    }

    private static void RecordOutput(ReadOnlySpan<float> output)
    {
        var fresh = Math.Min(output.Length / 2, KeptSamples);
        lock (gate)
        {
            lastOutput.AsSpan(fresh).CopyTo(lastOutput);
            for (var back = 1; back <= fresh; back++) lastOutput[^back] = output[^(2 * back)];
        }
    }

    // Each device that the system announces is tried, and fails for the same reason.
    private static void ComplainOnce()
    {
        if (!complained) Log.Warn($"[VQ] no sound: {SDL_GetError()}");
        complained = true;
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Fill(nint user, SDL_AudioStream* to, int wantedBytes, int total)
    {
        try
        {
            var samples = wantedBytes / sizeof(float) & ~1;
            if (samples > mix.Length) mix = new float[samples];
            Read(mix.AsSpan(0, samples));
            fixed (float* data = mix) SDL_PutAudioStreamData(to, (nint)data, samples * sizeof(float));
        }
        catch (Exception e)
        {
            // Nothing may leave a callback of the system.
            Log.Warn($"[VQ] mixing sound failed: {e.Message}");
        }
    }
}
