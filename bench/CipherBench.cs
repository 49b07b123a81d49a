using System.Security.Cryptography;
using VQ.Data;

/// <summary>The content cipher against the platform's own ChaCha20-Poly1305, in one run.</summary>
internal static class CipherBench
{
    private const int FileBytes = 8 << 20;
    private const int Rounds = 40;

    public static void Run()
    {
        var file = ContentCipher.Encrypt(RandomNumberGenerator.GetBytes(FileBytes));
        using var platform = new ChaCha20Poly1305(new byte[32]);
        byte[] nonce = new byte[12], tag = new byte[16], output = new byte[file.Length];

        // Both write into memory that is there already: allocating is not part of a cipher.
        double ours = double.MaxValue, theirs = double.MaxValue;
        for (var i = 0; i < Rounds; i++)
        {
            var job = new ContentCipher.Job(file);
            job.Output.AsSpan().Fill(1);
            ours = Math.Min(ours, Cost.ByClock(() => job.Step(int.MaxValue)));
            theirs = Math.Min(theirs, Cost.ByClock(() => platform.Encrypt(nonce, file, output, tag)));
        }
        Figure.AtLeast("content cipher, share of the platform's speed", theirs / ours, 0.5);
    }
}
