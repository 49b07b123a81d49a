using System.Buffers.Binary;

namespace VQ.SampleContent;

/// <summary>One channel of sound while it is being made.</summary>
internal sealed class Wave(double seconds)
{
    public const int Rate = 44_100;

    /// <summary>1 is as loud as a file can be.</summary>
    public float[] Samples { get; private set; } = new float[(int)(seconds * Rate)];

    /// <summary>Lays a sound over what is there. Its end is cut off where this one ends.</summary>
    public void Add(float[] sound, double at, float volume = 1)
    {
        var start = (int)(at * Rate);
        var length = Math.Min(sound.Length, Samples.Length - start);
        for (var i = 0; i < length; i++) Samples[start + i] += volume * sound[i];
    }

    /// <summary>Turns the sound into a loop of this length: the rest behind its end is mixed into its beginning.</summary>
    public void LoopAt(double at)
    {
        var end = (int)(at * Rate);
        for (var i = end; i < Samples.Length; i++) Samples[i - end] += Samples[i];
        Samples = Samples[..end];
    }

    /// <summary>Normalises the sound to this loudness, in dB below the maximum; quieter if a peak would otherwise clip.</summary>
    public Wave Normalize(float loudness)
    {
        const float highest = 0.7f;
        var gain = Math.Min(MathF.Pow(10, (loudness - Loudness.Of(Samples)) / 20), highest / Samples.Max(MathF.Abs));
        for (var i = 0; i < Samples.Length; i++) Samples[i] *= gain;
        return this;
    }

    /// <summary>A WAV file of 16-bit samples.</summary>
    public byte[] ToFile()
    {
        const int header = 44;
        var file = new byte[header + 2 * Samples.Length];
        "RIFF"u8.CopyTo(file);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(4), file.Length - 8);
        "WAVEfmt "u8.CopyTo(file.AsSpan(8));
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(16), 16);
        BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(20), 1); // plain samples
        BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(22), 1); // one channel
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(24), Rate);
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(28), 2 * Rate);
        BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(32), 2);
        BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(34), 16);
        "data"u8.CopyTo(file.AsSpan(36));
        BinaryPrimitives.WriteInt32LittleEndian(file.AsSpan(40), 2 * Samples.Length);
        for (var i = 0; i < Samples.Length; i++)
            BinaryPrimitives.WriteInt16LittleEndian(file.AsSpan(header + 2 * i), (short)(short.MaxValue * Math.Clamp(Samples[i], -1, 1)));
        return file;
    }
}
