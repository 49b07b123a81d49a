/*
 * Writes an AVI header with placeholder sizes and counts, appends a chunk for each frame, and
 * fills in the rest on Dispose. Bytes and index move on only once a frame is completely written,
 * so Dispose can cut off a half-written one and still describe those before it. Frame and Dispose
 * move the position of the same stream, so they must not overlap.
 */
using System.Buffers.Binary;
using System.Text;

namespace VQ.Game.Capture;

/// <summary>Writes an AVI file of JPEG pictures. Whatever goes wrong on the way, closing leaves the whole frames playable.</summary>
public sealed class MjpegMovie : IDisposable
{
    private const int HasIndex = 16, KeyFrame = 16;
    /// <summary>
    /// Offsets from the start of the file; a word added to the header in the constructor moves
    /// those after it. The header's 56 words end at 224, and the last two are the size at 216 and
    /// "movi" at 220.
    /// </summary>
    private const long RiffAt = 4, FlagsAt = 44, TotalFramesAt = 48, StreamFramesAt = 140, MoviAt = 216;    // fields that are patched

    private readonly Stream file;
    private readonly List<(int Offset, int Size)> index = [];

    /// <summary>Fails when the file exists.</summary>
    public MjpegMovie(string path, int width, int height, int rate)
        : this(new FileStream(path, FileMode.CreateNew, FileAccess.Write, FileShare.Read, bufferSize: 0), width, height, rate) { }

    internal MjpegMovie(Stream output, int width, int height, int rate)
    {
        file = output;
        var size = width * height * 3;
        try
        {
            Append(
                "RIFF", 0, "AVI ", "LIST", 192, "hdrl",
                "avih", 56, rate == 0 ? 0 : 1_000_000 / rate, 0, 0, HasIndex, 0, 0, 1, size, width, height, 0, 0, 0, 0,
                "LIST", 116, "strl",
                "strh", 56, "vids", "MJPG", 0, 0, 0, 1, rate, 0, 0, size, -1, 0, 0, Pair(width, height),
                "strf", 40, 40, width, height, Pair(1, 24), "MJPG", size, 0, 0, 0, 0,
                "LIST", 0, "movi");
        }
        catch
        {
            // A constructor that throws leaves the caller nothing to dispose, so the file is
            // closed here.
            file.Dispose();
            throw;
        }
        Bytes = file.Position;
    }

    public int Frames => index.Count;

    /// <summary>Up to the end of the last whole frame.</summary>
    public long Bytes { get; private set; }

    /// <param name="jpeg">Null repeats the picture before.</param>
    public void Frame(byte[]? jpeg)
    {
        // Index offsets count from the word "movi", so the first frame has 224 - 216 - 4 = 4. A
        // picture of 5 bytes takes 8 + 5 + 1, which puts the next at 18.
        var offset = checked((int)(Bytes - MoviAt - 4));
        var size = jpeg?.Length ?? 0;
        Append("00dc", size);
        // A null array becomes an empty span, so a repeat is just a chunk header with size 0.
        file.Write(jpeg);
        if (size % 2 == 1) file.WriteByte(0);
        index.Add((offset, size));
        Bytes = file.Position;
    }

    public void Dispose()
    {
        using var _ = file;
        Patch(TotalFramesAt, Frames);
        Patch(StreamFramesAt, Frames);
        Patch(MoviAt, Bytes - MoviAt - 4);
        try
        {
            // Drops a half-written frame, and brings the position back from the header, where the
            // patches left it.
            CutOffAt(Bytes);
            Append("idx1", 16 * Frames);
            foreach (var part in index.Chunk(4096))
                Append([.. part.SelectMany(frame => (Word[])["00dc", KeyFrame, frame.Offset, frame.Size])]);
        }
        catch (IOException)
        {
            // The disk is full. Players do without an index.
            CutOffAt(Bytes);
            // The index has been cut off again, so the header must not announce one.
            Patch(FlagsAt, 0);
            throw;
        }
        finally
        {
            Patch(RiffAt, file.Length - 8);
        }
    }

    private static int Pair(int low, int high) => (ushort)low | high << 16;

    private void CutOffAt(long length)
    {
        file.SetLength(length);
        file.Position = length;
    }

    private void Patch(long position, long value)
    {
        file.Position = position;
        Append(checked((int)value));
    }

    private void Append(params ReadOnlySpan<Word> words)
    {
        var bytes = new byte[4 * words.Length];
        for (var i = 0; i < words.Length; i++) BinaryPrimitives.WriteInt32LittleEndian(bytes.AsSpan(4 * i), words[i].Value);
        file.Write(bytes);
    }

    /// <summary>Four bytes of the file: a number, or a code of four letters.</summary>
    private readonly record struct Word(int Value)
    {
        public static implicit operator Word(int value) => new(value);

        public static implicit operator Word(string code) => new(BinaryPrimitives.ReadInt32LittleEndian(Encoding.ASCII.GetBytes(code)));
    }
}
