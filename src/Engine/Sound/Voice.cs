namespace VQ.Engine;

/// <summary>One sound while it plays. The mixer's thread reads it; volume and end may change at any moment.</summary>
internal sealed class Voice(SampleReader reader, bool loop) : IDisposable
{
    private readonly float[] buffer = new float[4096];
    private readonly double step = (double)reader.Rate / Mixer.Rate;
    private int filled;     // frames in the buffer
    private double at;      // place in the buffer, in frames
    private float gain = -1;

    public volatile float Volume = 1;

    /// <summary>Set from outside to fade out and end.</summary>
    public volatile bool Ending;

    public volatile bool Over;

    /// <summary>Adds the next frames, left and right side by side.</summary>
    public void MixInto(Span<float> target)
    {
        var wanted = Ending ? 0 : Volume;
        if (gain < 0) gain = wanted;
        // The volume moves over the whole stretch, so that no change clicks.
        var frames = target.Length / 2;
        var change = (wanted - gain) / frames;
        var right = reader.Channels - 1;
        for (var i = 0; i < frames; i++)
        {
            var frame = (int)at;
            if (frame + 1 >= filled)
            {
                if (!Refill(frame))
                {
                    Over = true;
                    return;
                }
                frame = (int)at;
            }
            var part = (float)(at - frame);
            var a = frame * reader.Channels;
            var b = a + reader.Channels;
            gain += change;
            target[i * 2] += (buffer[a] + (buffer[b] - buffer[a]) * part) * gain;
            target[i * 2 + 1] += (buffer[a + right] + (buffer[b + right] - buffer[a + right]) * part) * gain;
            at += step;
        }
        gain = wanted;
        Over |= Ending;
    }

    public void Dispose() => reader.Dispose();

    /// <summary>Keeps the last frame and reads on behind it. False at the end of the sound.</summary>
    private bool Refill(int frame)
    {
        var channels = reader.Channels;
        var keep = Math.Max(0, filled - frame);
        buffer.AsSpan(Math.Min(frame, filled) * channels, keep * channels).CopyTo(buffer);
        at -= frame;
        filled = keep;
        for (var rewound = false; filled < 2;)
        {
            var room = buffer.AsSpan(filled * channels);
            var read = reader.Read(room[..(room.Length / channels * channels)]) / channels;
            filled += read;
            if (read > 0) continue;
            if (!loop || rewound) return false;
            reader.Rewind();
            rewound = true;
        }
        return true;
    }
}
