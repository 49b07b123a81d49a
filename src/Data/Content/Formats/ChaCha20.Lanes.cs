/*
 * Supplies the vector operations that the generic code in ChaCha20 runs on, once each for vectors
 * of 128, 256 and 512 bits. The structs hold no data and serve as type arguments, so the cipher is
 * written once against ILanes. A vector carries the same row of one, two or four consecutive
 * blocks side by side, and nothing crosses from one block to another. The three must give the same
 * bytes for the same input, as the cipher picks one by what the hardware accelerates. Output
 * narrows step by step: the 512-bit Xor splits into two 256-bit ones, and those into 128-bit ones.
 */
using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using System.Runtime.Intrinsics.X86;

namespace VQ.Data;

/// <summary>Vectors of one width: each group of four words belongs to one key stream block.</summary>
internal interface ILanes<V>
{
    /// <summary>
    /// Must match the width of V, one block per 128 bits, because the cipher derives its stride and
    /// its counter step from it. With 4 blocks a group is 256 bytes and a stride of three groups
    /// 768.
    /// </summary>
    static abstract int Blocks { get; }
    /// <summary>0, 1, 2... in the counter word of each block.</summary>
    static abstract V Numbers { get; }
    /// <summary>
    /// Repeats one row of the state for each block; the blocks differ only once Numbers is added to
    /// the counter row.
    /// </summary>
    static abstract V Spread(Vector128<uint> row);
    /// <summary>
    /// Adds each 32-bit word by itself, modulo 2^32. A block counter that overflows therefore wraps
    /// to 0 and carries nothing into the nonce word beside it.
    /// </summary>
    static abstract V Add(V x, V y);
    static abstract V Xor(V x, V y);
    static abstract V RotateLeft(V x, [ConstantExpected] byte bits);
    /// <summary>The four words of each block, moved down by one, two or three places.</summary>
    static abstract V Turn1(V x);
    /// <summary>
    /// Turning by two undoes itself, while Turn1 and Turn3 undo each other; the cipher relies on
    /// this to get from diagonals back to columns.
    /// </summary>
    static abstract V Turn2(V x);
    static abstract V Turn3(V x);
    /// <summary>XORs the finished rows, block after block, with the bytes at <paramref name="at"/>.</summary>
    static abstract void Xor(V a, V b, V c, V d, ref byte src, ref byte dst, int at);
}

internal readonly struct Lanes128 : ILanes<Vector128<uint>>
{
    public static int Blocks => 1;
    public static Vector128<uint> Numbers => Vector128.Create(0u, 0, 0, 0);
    public static Vector128<uint> Spread(Vector128<uint> row) => row;
    public static Vector128<uint> Add(Vector128<uint> x, Vector128<uint> y) => x + y;
    public static Vector128<uint> Xor(Vector128<uint> x, Vector128<uint> y) => x ^ y;

    /// <summary>
    /// The indices name the source of each place, so the words (p, q, r, s) become (q, r, s, p).
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector128<uint> Turn1(Vector128<uint> x) => Vector128.Shuffle(x, Vector128.Create(1u, 2, 3, 0));

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector128<uint> Turn2(Vector128<uint> x) => Vector128.Shuffle(x, Vector128.Create(2u, 3, 0, 1));

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector128<uint> Turn3(Vector128<uint> x) => Vector128.Shuffle(x, Vector128.Create(3u, 0, 1, 2));

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector128<uint> RotateLeft(Vector128<uint> x, [ConstantExpected] byte bits)
    {
        if (Avx512F.VL.IsSupported) return Avx512F.VL.RotateLeft(x, bits);
        // Gives the same result in three operations. For 0x80000001 and 7 bits, the left shift
        // leaves 0x80, the right shift by 25 leaves 0x40, together 0xC0.
        return (x << bits) | (x >>> (32 - bits));
    }

    /// <summary>
    /// Row a covers bytes 0 to 15 of the block, b the next 16, and so on. Nothing checks bounds
    /// here: the caller must guarantee 64 bytes from at in both buffers. Each 16 bytes are loaded
    /// before they are stored, so src and dst may be the same place, as they are for the cipher's
    /// last partial stride.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static void Xor(Vector128<uint> a, Vector128<uint> b, Vector128<uint> c, Vector128<uint> d, ref byte src, ref byte dst, int at)
    {
        (Vector128.LoadUnsafe(ref src, (nuint)at) ^ a.AsByte()).StoreUnsafe(ref dst, (nuint)at);
        (Vector128.LoadUnsafe(ref src, (nuint)at + 16) ^ b.AsByte()).StoreUnsafe(ref dst, (nuint)at + 16);
        (Vector128.LoadUnsafe(ref src, (nuint)at + 32) ^ c.AsByte()).StoreUnsafe(ref dst, (nuint)at + 32);
        (Vector128.LoadUnsafe(ref src, (nuint)at + 48) ^ d.AsByte()).StoreUnsafe(ref dst, (nuint)at + 48);
    }
}

internal readonly struct Lanes256 : ILanes<Vector256<uint>>
{
    public static int Blocks => 2;
    /// <summary>
    /// Element 4 is the first word of the second block's row, which is its counter: a start of 7
    /// gives blocks 7 and 8.
    /// </summary>
    public static Vector256<uint> Numbers => Vector256.Create(0u, 0, 0, 0, 1, 0, 0, 0);
    public static Vector256<uint> Spread(Vector128<uint> row) => Vector256.Create(row, row);
    public static Vector256<uint> Add(Vector256<uint> x, Vector256<uint> y) => x + y;
    public static Vector256<uint> Xor(Vector256<uint> x, Vector256<uint> y) => x ^ y;

    /// <summary>
    /// Indices 0 to 3 stay in the lower half and 4 to 7 in the upper, so that the blocks don't mix.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector256<uint> Turn1(Vector256<uint> x) => Vector256.Shuffle(x, Vector256.Create(1u, 2, 3, 0, 5, 6, 7, 4));

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector256<uint> Turn2(Vector256<uint> x) => Vector256.Shuffle(x, Vector256.Create(2u, 3, 0, 1, 6, 7, 4, 5));

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector256<uint> Turn3(Vector256<uint> x) => Vector256.Shuffle(x, Vector256.Create(3u, 0, 1, 2, 7, 4, 5, 6));

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector256<uint> RotateLeft(Vector256<uint> x, [ConstantExpected] byte bits)
    {
        if (Avx512F.VL.IsSupported) return Avx512F.VL.RotateLeft(x, bits);
        return (x << bits) | (x >>> (32 - bits));
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static void Xor(Vector256<uint> a, Vector256<uint> b, Vector256<uint> c, Vector256<uint> d, ref byte src, ref byte dst, int at)
    {
        // The lower halves of the four rows together form the first block and the upper halves the
        // second, which belongs 64 bytes further on.
        Lanes128.Xor(a.GetLower(), b.GetLower(), c.GetLower(), d.GetLower(), ref src, ref dst, at);
        Lanes128.Xor(a.GetUpper(), b.GetUpper(), c.GetUpper(), d.GetUpper(), ref src, ref dst, at + 64);
    }
}

internal readonly struct Lanes512 : ILanes<Vector512<uint>>
{
    public static int Blocks => 4;
    public static Vector512<uint> Numbers => Vector512.Create(0u, 0, 0, 0, 1, 0, 0, 0, 2, 0, 0, 0, 3, 0, 0, 0);
    public static Vector512<uint> Spread(Vector128<uint> row) => Vector512.Create(Vector256.Create(row, row), Vector256.Create(row, row));
    public static Vector512<uint> Add(Vector512<uint> x, Vector512<uint> y) => x + y;
    public static Vector512<uint> Xor(Vector512<uint> x, Vector512<uint> y) => x ^ y;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector512<uint> Turn1(Vector512<uint> x) =>
        Vector512.Shuffle(x, Vector512.Create(1u, 2, 3, 0, 5, 6, 7, 4, 9, 10, 11, 8, 13, 14, 15, 12));

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector512<uint> Turn2(Vector512<uint> x) =>
        Vector512.Shuffle(x, Vector512.Create(2u, 3, 0, 1, 6, 7, 4, 5, 10, 11, 8, 9, 14, 15, 12, 13));

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector512<uint> Turn3(Vector512<uint> x) =>
        Vector512.Shuffle(x, Vector512.Create(3u, 0, 1, 2, 7, 4, 5, 6, 11, 8, 9, 10, 15, 12, 13, 14));

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static Vector512<uint> RotateLeft(Vector512<uint> x, [ConstantExpected] byte bits) =>
        Avx512F.IsSupported ? Avx512F.RotateLeft(x, bits) : (x << bits) | (x >>> (32 - bits));

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static void Xor(Vector512<uint> a, Vector512<uint> b, Vector512<uint> c, Vector512<uint> d, ref byte src, ref byte dst, int at)
    {
        // The lower halves hold blocks 0 and 1, which fill 128 bytes, so blocks 2 and 3 start at
        // 128.
        Lanes256.Xor(a.GetLower(), b.GetLower(), c.GetLower(), d.GetLower(), ref src, ref dst, at);
        Lanes256.Xor(a.GetUpper(), b.GetUpper(), c.GetUpper(), d.GetUpper(), ref src, ref dst, at + 128);
    }
}
