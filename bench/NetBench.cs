/*
 * Times HselStream's Encrypt and Decrypt against a plain XOR over the same arrays, and allows them
 * three times as long. Measure fills the arrays from a fixed seed, so each run starts with the
 * same bytes, and Row compares the fastest pass of each kind of work.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;
using VQ.Net;

/// <summary>The message cipher against a plain loop that XORs the same blocks.</summary>
internal static class NetBench
{
    private const int Rounds = 1000;

    public static void Run()
    {
        // Every fourth message has 700 bytes, the others 8 to 57: number 50 gets 8 + 0, number 49
        // gets 8 + 49.
        Measure("a crowded map's", [.. Enumerable.Range(0, 2000).Select(i => i % 4 == 0 ? 700 : 8 + i % 50)]);
        Measure("long", [.. Enumerable.Repeat(18435, 50)]);
    }

    private static void Measure(string what, int[] lengths)
    {
        var random = new Random(1);
        var bodies = Array.ConvertAll(lengths, length => new byte[length]);
        foreach (var body in bodies) random.NextBytes(body);

        // The step of 3 makes this types 1 and 4 only.
        for (var type = 1; type <= 4; type += 3)
        {
            var stream = new HselStream(type, new() { iLeftKey = 0x1234567, iRightKey = 0x3456789, iMiddleKey = 0x56789AB, iLeftMultiGab = 3, iRightMultiGab = 5, iMiddleMultiGab = 7 });
            Row($"encipher {what} messages, type {type}, time", bodies, body => stream.Encrypt(body, 0, body.Length, out _));
            Row($"decipher {what} messages, type {type}, time", bodies, body => stream.Decrypt(body, 0, body.Length, out _));
        }
    }

    // Both take turns, so that disturbances meet both. The best rounds are those after the method's last compilation.
    private static void Row(string name, byte[][] bodies, Action<byte[]> work)
    {
        double plain = double.MaxValue, cipher = double.MaxValue;
        for (var i = 0; i < Rounds; i++)
        {
            plain = Math.Min(plain, Time(bodies, PlainXor));
            cipher = Math.Min(cipher, Time(bodies, work));
        }
        Figure.AtMost(name, cipher / plain, 3);
    }

    private static double Time(byte[][] bodies, Action<byte[]> work)
    {
        var start = Stopwatch.GetTimestamp();
        foreach (var body in bodies) work(body);
        return Stopwatch.GetElapsedTime(start).TotalMicroseconds;
    }

    private static void PlainXor(byte[] body)
    {
        // The cast leaves out bytes that don't fill a block of four: of 57 bytes, 56 are XORed.
        var blocks = MemoryMarshal.Cast<byte, uint>(body.AsSpan());
        for (var i = 0; i < blocks.Length; i++) blocks[i] ^= 0x5EED5EED;
    }
}
