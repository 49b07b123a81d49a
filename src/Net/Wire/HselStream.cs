using System.Runtime.InteropServices;

namespace VQ.Net;

/// <summary>
/// Enciphers or deciphers the message bodies of one direction, in 32-bit blocks: a few blocks change places, then each
/// is chained to the one before it. The keys step on with every message, so both sides must see the same messages.
/// </summary>
public sealed class HselStream
{
    public const int DES_SINGLE = 1;
    public const int DES_TRIPLE = 3;
    public const int ENCRYPTTYPE_1 = 0x10;
    public const int ENCRYPTTYPE_2 = 0x20;
    public const int ENCRYPTTYPE_3 = 0x40;
    public const int ENCRYPTTYPE_4 = 0x80;
    public const int SWAP_FLAG_ON = 0;
    public const int SWAP_FLAG_OFF = 0x100;
    public const int KEY_TYPE_CUSTOMIZE = 0x1000;

    /// <summary>Shorter bodies keep the order of their blocks.</summary>
    public const int LimitSwapBlockCount = 5;

    private readonly HSEL_KEY steps;
    private uint left, right, middle, total;

    public HselStream(int type, HSEL_KEY k)
    {
        EncryptType = type;
        steps = k.Clone();
        left = (uint)k.iLeftKey;
        right = (uint)k.iRightKey;
        middle = (uint)k.iMiddleKey;
        total = (uint)k.iTotalKey;
    }

    /// <summary>The chaining operation, 1 to 4.</summary>
    public int EncryptType { get; }

    public long MessageCount { get; set; }

    internal (uint Left, uint Right, uint Middle, uint Total) Keys => (left, right, middle, total);

    public static HselStream? Create(HSEL_INITIAL? init, out string? error)
    {
        error = Refusal(init);
        if (error != null) return null;

        for (var type = 1; type <= 4; type++)
        {
            if ((init!.iEncryptType & 0xF0) == EncryptTypeFlag(type)) return new HselStream(type, init.Keys);
        }
        error = $"unsupported HSEL iEncryptType 0x{init!.iEncryptType:X}";
        return null;
    }

    private static string? Refusal(HSEL_INITIAL? init)
    {
        if (init == null) return "HSEL init is null";
        if ((init.iDesCount & 0xF) != DES_SINGLE) return $"unsupported HSEL iDesCount {init.iDesCount} (only single pass is implemented)";
        if ((init.iSwapFlag & 0xF00) != SWAP_FLAG_ON)
            return $"unsupported HSEL iSwapFlag 0x{init.iSwapFlag:X} (only swap-on is implemented)";
        return null;
    }

    public static int EncryptTypeFlag(int type) => type switch
    {
        1 => ENCRYPTTYPE_1,
        2 => ENCRYPTTYPE_2,
        3 => ENCRYPTTYPE_3,
        _ => ENCRYPTTYPE_4,
    };

    /// <summary>
    /// Enciphers the bytes in place. The check byte is computed from the enciphered bytes. Returns false when there are no bytes.
    /// </summary>
    public bool Encrypt(byte[] buf, int offset, int count, out byte code)
    {
        code = 0;
        if (count <= 0) return false;

        var body = buf.AsSpan(offset, count);
        var blocks = Blocks(body);
        for (var i = 0; i < 4; i++) Swap(blocks, i, back: false);
        var sum = EncryptType switch
        {
            1 => Chain<Xor>(blocks),
            2 => Chain<Add>(blocks),
            _ => Chain<Subtract>(blocks),
        };
        Tail(body, undo: false);
        code = CheckByte(sum, body);
        Step();
        return true;
    }

    /// <summary>
    /// Deciphers the bytes in place. The keys advance even when the check byte is wrong, because the sender's have advanced too.
    /// </summary>
    public bool Decrypt(byte[] buf, int offset, int count, out byte code)
    {
        code = 0;
        if (count <= 0) return false;

        var body = buf.AsSpan(offset, count);
        var blocks = Blocks(body);
        var sum = EncryptType switch
        {
            1 => Unchain<Xor>(blocks),
            2 => Unchain<Add>(blocks),
            _ => Unchain<Subtract>(blocks),
        };
        code = CheckByte(sum, body);
        Tail(body, undo: true);
        for (var i = 3; i >= 0; i--) Swap(blocks, i, back: true);
        Step();
        return true;
    }

    public static byte Crc(byte[] buf, int offset, int count)
    {
        var body = buf.AsSpan(offset, count);
        uint sum = 0;
        foreach (var block in Blocks(body)) sum ^= block;
        return CheckByte(sum, body);
    }

    // Of the enciphered blocks' sum and the bytes after them. Those count with their sign, as at the servers.
    private static byte CheckByte(uint sum, ReadOnlySpan<byte> body)
    {
        for (var i = body.Length & ~3; i < body.Length; i++) sum ^= (uint)(sbyte)body[i];
        return (byte)(sum ^ (sum >> 8) ^ (sum >> 16) ^ (sum >> 24));
    }

    public static void SwapBlocks(byte[] buf, int offset, int a, int b)
    {
        var blocks = Blocks(buf.AsSpan(offset));
        (blocks[a], blocks[b]) = (blocks[b], blocks[a]);
    }

    // Little-endian, like every machine that this runs on.
    private static Span<uint> Blocks(Span<byte> body) => MemoryMarshal.Cast<byte, uint>(body);

    // Four nibbles of each key choose the places. The last block never moves.
    private void Swap(Span<uint> blocks, int i, bool back)
    {
        if (blocks.Length < LimitSwapBlockCount) return;
        var places = (uint)blocks.Length - 1;
        int l = Place(left), r = Place(right), m = Place(middle);
        if (!back) (blocks[l], blocks[r]) = (blocks[r], blocks[l]);
        (blocks[r], blocks[m]) = (blocks[m], blocks[r]);
        if (back) (blocks[l], blocks[r]) = (blocks[r], blocks[l]);

        int Place(uint key) => (int)((key >> (8 * i) & 0xF) % places);
    }

    // Both yield the sum (XOR) of the enciphered blocks.
    private uint Chain<T>(Span<uint> blocks) where T : IOperation
    {
        uint last = left, sum = 0;
        foreach (ref var block in blocks)
        {
            block = last = T.Do(block, last);
            sum ^= last;
        }
        return sum;
    }

    // Each block needs its predecessor as it was enciphered.
    private uint Unchain<T>(Span<uint> blocks) where T : IOperation
    {
        uint last = left, sum = 0;
        foreach (ref var block in blocks)
        {
            var enciphered = block;
            block = T.Undo(enciphered, last);
            last = enciphered;
            sum ^= enciphered;
        }
        return sum;
    }

    // The last one to three bytes are enciphered with the key itself, not with the chain.
    private void Tail(Span<byte> body, bool undo)
    {
        for (var left = body.Length % 4; left > 0; left--)
        {
            ref var b = ref body[^left];
            var key = this.left >> (8 * left);
            b = (byte)(EncryptType switch
            {
                2 => undo ? b - key : b + key,
                3 => undo ? b + key : b - key,
                _ => b ^ key,
            });
        }
    }

    private void Step()
    {
        left = left * (uint)steps.iLeftMultiGab + (uint)steps.iLeftPlusGab;
        right = right * (uint)steps.iRightMultiGab + (uint)steps.iRightPlusGab;
        middle = middle * (uint)steps.iMiddleMultiGab + (uint)steps.iMiddlePlusGab;
        total = total * (uint)steps.iTotalMultiGab + (uint)steps.iTotalPlusGab;
        MessageCount++;
    }

    // As type arguments, so that each chaining operation gets a separately compiled loop.
    private interface IOperation
    {
        static abstract uint Do(uint plain, uint last);
        static abstract uint Undo(uint enciphered, uint last);
    }

    private readonly struct Xor : IOperation
    {
        public static uint Do(uint plain, uint last) => plain ^ last;
        public static uint Undo(uint enciphered, uint last) => enciphered ^ last;
    }

    private readonly struct Add : IOperation
    {
        public static uint Do(uint plain, uint last) => plain + last;
        public static uint Undo(uint enciphered, uint last) => enciphered - last;
    }

    private readonly struct Subtract : IOperation
    {
        public static uint Do(uint plain, uint last) => plain - last;
        public static uint Undo(uint enciphered, uint last) => enciphered + last;
    }
}
