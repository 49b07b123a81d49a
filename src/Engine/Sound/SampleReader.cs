/*
 * Turns the bytes of a sound file into float samples that a caller pulls piece by piece. Open
 * picks a decoder by the first bytes; the caller then reads until 0 comes back, may rewind to go
 * round again, and disposes the reader at the end. A reader keeps its own position, so each voice
 * that plays a sound needs its own.
 */
using System.Buffers.Binary;
using System.Runtime.InteropServices;
using NLayer;
using NVorbis;

namespace VQ.Engine;

/// <summary>Gives the samples of a sound file one after the other, channels side by side.</summary>
internal abstract class SampleReader : IDisposable
{
    public abstract int Rate { get; }

    public abstract int Channels { get; }

    /// <returns>How many samples were read; 0 at the end.</returns>
    public abstract int Read(Span<float> samples);

    public abstract void Rewind();

    public virtual void Dispose() { }

    /// <summary>Opens a WAV, Ogg or MPEG file by its first bytes.</summary>
    /// <exception cref="InvalidDataException">It is none of these, or it is damaged.</exception>
    public static SampleReader Open(byte[] file)
    {
        try
        {
            if (file.AsSpan().StartsWith("RIFF"u8)) return new WavReader(file);
            // MPEG has no test of its own: whatever is neither RIFF nor OggS goes to its decoder,
            // whose exception is turned into InvalidDataException below.
            return file.AsSpan().StartsWith("OggS"u8) ? new OggReader(file) : new MpegReader(file);
        }
        catch (Exception e) when (e is not InvalidDataException)
        {
            throw new InvalidDataException($"not a sound that can be played: {e.Message}", e);
        }
    }

    private sealed class MpegReader(byte[] file) : SampleReader
    {
        private readonly MpegFile mpeg = new(new MemoryStream(file, writable: false));

        public override int Rate => mpeg.SampleRate;

        public override int Channels => mpeg.Channels;

        public override int Read(Span<float> samples) => mpeg.ReadSamples(samples);

        public override void Rewind() => mpeg.Position = 0;

        public override void Dispose() => mpeg.Dispose();
    }

    private sealed class OggReader(byte[] file) : SampleReader
    {
        private readonly VorbisReader ogg = new(new MemoryStream(file, writable: false), true);

        public override int Rate => ogg.SampleRate;

        public override int Channels => ogg.Channels;

        /// <summary>
        /// Cuts the request to whole frames, so that 7 places for stereo become 6.
        /// </summary>
        public override int Read(Span<float> samples) => ogg.ReadSamples(samples[..(samples.Length / Channels * Channels)]);

        public override void Rewind() => ogg.SeekTo(0, SeekOrigin.Begin);

        public override void Dispose() => ogg.Dispose();
    }

    private sealed class WavReader : SampleReader
    {
        private readonly byte[] file;
        private readonly int bytes;    // of one sample: 2 whole, 4 fraction
        private readonly int start;
        private readonly int end;
        /// <summary>
        /// Byte offset of the next sample, from start up to end.
        /// </summary>
        private int at;

        public WavReader(byte[] file)
        {
            this.file = file;
            // Chunks begin behind the 12 bytes of the RIFF header, each with a 4-byte name and a
            // 4-byte size.
            for (var i = 12; i + 8 <= file.Length;)
            {
                var size = BinaryPrimitives.ReadInt32LittleEndian(file.AsSpan(i + 4));
                // A size that is negative or runs past the file is cut to the bytes left, so a
                // shortened file still plays as far as it goes.
                if (size < 0 || size > file.Length - i - 8) size = file.Length - i - 8;
                var chunk = file.AsSpan(i + 8, size);
                if (file.AsSpan(i).StartsWith("fmt "u8) && size >= 16)
                {
                    Channels = BinaryPrimitives.ReadInt16LittleEndian(chunk[2..]);
                    Rate = BinaryPrimitives.ReadInt32LittleEndian(chunk[4..]);
                    bytes = BinaryPrimitives.ReadInt16LittleEndian(chunk[14..]) / 8;
                }
                else if (file.AsSpan(i).StartsWith("data"u8)) (start, end) = (i + 8, i + 8 + size);
                // Chunks are padded to even length: one of 5 bytes moves on by 8 + 5 + 1 = 14.
                i += 8 + size + (size & 1);
            }
            // A missing fmt or data chunk leaves its fields at 0 and is refused here too.
            if (Channels is < 1 or > 2 || Rate is < 1000 or > 400_000 || bytes is not (2 or 4) || start == 0)
                throw new InvalidDataException("not a WAV file of 16-bit or float samples with one or two channels");
            at = start;
        }

        public override int Rate { get; }

        public override int Channels { get; }

        public override int Read(Span<float> samples)
        {
            // Counts whole samples: 5 bytes left at 16 bits give 2, and the odd byte then gives 0,
            // the end.
            var n = Math.Min(samples.Length, (end - at) / bytes);
            if (bytes == 4) MemoryMarshal.Cast<byte, float>(file.AsSpan(at, n * 4)).CopyTo(samples);
            else
                for (var i = 0; i < n; i++) samples[i] = BinaryPrimitives.ReadInt16LittleEndian(file.AsSpan(at + i * 2)) / 32768f;
            at += n * bytes;
            return n;
        }

        public override void Rewind() => at = start;
    }
}
