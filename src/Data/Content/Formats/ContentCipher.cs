using System.Collections;
using System.Diagnostics;
using System.Diagnostics.CodeAnalysis;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using VQ.Net;

namespace VQ.Data;

/// <summary>
/// Enciphered content files: a marker, a nonce of 12 bytes, then the plain file XOR a ChaCha20 key stream counted
/// from 0. The key is the deployment's content key.
/// </summary>
public static class ContentCipher
{
    public const int HeaderBytes = 20;
    private const int SliceBytes = 64 * 1024;
    private const int SliceMs = 4;

    public static ReadOnlySpan<byte> Magic => [0x8A, (byte)'V', (byte)'Q', (byte)'X', 0x0D, 0x0A, 0x1A, 0x01];

    public static bool IsEncrypted([NotNullWhen(true)] byte[]? d) => d?.Length >= HeaderBytes && d.AsSpan().StartsWith(Magic);

    /// <summary>The plain bytes of a file that <see cref="IsEncrypted"/>.</summary>
    public static byte[] Decrypt(byte[] encrypted)
    {
        var job = new Job(encrypted);
        job.Step(int.MaxValue);
        return job.Output;
    }

    /// <summary>The same over several frames, for builds without worker threads.</summary>
    public static IEnumerator DecryptSliced(byte[] encrypted, Action<byte[]> done)
    {
        var job = new Job(encrypted);
        var start = Stopwatch.GetTimestamp();
        while (!job.Finished)
        {
            job.Step(SliceBytes);
            if (job.Finished || Stopwatch.GetElapsedTime(start).TotalMilliseconds <= SliceMs) continue;
            yield return null;
            start = Stopwatch.GetTimestamp();
        }
        done(job.Output);
    }

    /// <summary>
    /// For tools that make content: the client only decrypts. The nonce comes from the plain file, so a file that did not
    /// change keeps its bytes, and no two share a key stream.
    /// </summary>
    public static byte[] Encrypt(byte[] plain)
    {
        byte[] file = [.. Magic, .. SHA256.HashData(plain).AsSpan(0, 12), .. plain];
        return [.. file.AsSpan(0, HeaderBytes), .. Decrypt(file)];
    }

    /// <summary>One deciphering in progress.</summary>
    public sealed class Job
    {
        private readonly byte[] src;
        private readonly uint[] init = new uint[16];
        private int done;

        public Job(byte[] encrypted)
        {
            var key = Deployment.Current.ContentKey;
            if (key.Length != 32)
                throw new InvalidDataException("the content is enciphered, but the deployment file has no \"contentKey\"");
            src = encrypted;
            Output = new byte[encrypted.Length - HeaderBytes];
            // Constant, key, block counter, nonce.
            var state = MemoryMarshal.AsBytes(init.AsSpan());
            "expand 32-byte k"u8.CopyTo(state);
            key.CopyTo(state[16..]);
            encrypted.AsSpan(8, 12).CopyTo(state[52..]);
        }

        public byte[] Output { get; }

        public bool Finished => done == Output.Length;

        /// <summary>Deciphers whole blocks, so up to 63 bytes more than asked.</summary>
        public void Step(int maxBytes)
        {
            var blocks = ((long)maxBytes + ChaCha20.BlockBytes - 1) / ChaCha20.BlockBytes;
            var n = (int)Math.Min(Output.Length - done, blocks * ChaCha20.BlockBytes);
            ChaCha20.Xor(init, src.AsSpan(HeaderBytes + done, n), Output.AsSpan(done, n));
            done += n;
            init[12] += (uint)blocks;
        }
    }
}
