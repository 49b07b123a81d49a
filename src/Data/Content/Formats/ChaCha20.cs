using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace VQ.Data;

/// <summary>
/// The bare ChaCha20 key stream of RFC 8439, counted from any block: .NET offers it only together with a tag and
/// counted from 1. The sixteen state words stand as four rows; a vector holds the same row of several blocks, and
/// three such groups are worked at once, because one alone would wait for its own results.
/// </summary>
internal static class ChaCha20
{
    public const int BlockBytes = 64;
    private const int Groups = 3;

    /// <summary>
    /// XORs <paramref name="src"/> with the key stream into <paramref name="dst"/>. <paramref name="state"/> is the
    /// standard's input block; its word 12 names the first block and is not moved on.
    /// </summary>
    public static void Xor(ReadOnlySpan<uint> state, ReadOnlySpan<byte> src, Span<byte> dst)
    {
        if (Vector512.IsHardwareAccelerated) Xor<Vector512<uint>, Lanes512>(state, src, dst);
        else if (Vector256.IsHardwareAccelerated) Xor<Vector256<uint>, Lanes256>(state, src, dst);
        else Xor<Vector128<uint>, Lanes128>(state, src, dst);
    }

    [SkipLocalsInit]
    internal static void Xor<V, L>(ReadOnlySpan<uint> state, ReadOnlySpan<byte> src, Span<byte> dst)
        where V : struct where L : ILanes<V>
    {
        ArgumentOutOfRangeException.ThrowIfLessThan(state.Length, 16);
        ArgumentOutOfRangeException.ThrowIfLessThan(dst.Length, src.Length);
        var stride = Groups * L.Blocks * BlockBytes;
        var whole = src.Length - src.Length % stride;
        ref var words = ref MemoryMarshal.GetReference(state);
        var counter = Vector128.LoadUnsafe(ref words, 12);
        counter = Strides<V, L>(ref words, counter, ref MemoryMarshal.GetReference(src), ref MemoryMarshal.GetReference(dst), whole);
        if (whole == src.Length) return;

        Span<byte> rest = stackalloc byte[stride];
        src[whole..].CopyTo(rest);
        ref var buffer = ref MemoryMarshal.GetReference(rest);
        Strides<V, L>(ref words, counter, ref buffer, ref buffer, stride);
        rest[..(src.Length - whole)].CopyTo(dst[whole..]);
    }

    // Optimised at once: a first large file would otherwise be deciphered by the slow first version of this loop.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static Vector128<uint> Strides<V, L>(ref uint words, Vector128<uint> counter, ref byte src, ref byte dst, int bytes)
        where V : struct where L : ILanes<V>
    {
        var group = L.Blocks * BlockBytes;
        V a = L.Spread(Vector128.LoadUnsafe(ref words)), b = L.Spread(Vector128.LoadUnsafe(ref words, 4));
        V c = L.Spread(Vector128.LoadUnsafe(ref words, 8));
        V step = L.Spread(Vector128.CreateScalar((uint)L.Blocks));
        V d0 = L.Add(L.Spread(counter), L.Numbers);
        for (var at = 0; at < bytes; at += Groups * group)
        {
            V d1 = L.Add(d0, step), d2 = L.Add(d1, step);
            Rows<V, L> x = new(a, b, c, d0), y = new(a, b, c, d1), z = new(a, b, c, d2);
            for (var i = 0; i < 10; i++)
            {
                x.Round(); y.Round(); z.Round();
                x.ToDiagonals(); y.ToDiagonals(); z.ToDiagonals();
                x.Round(); y.Round(); z.Round();
                x.ToColumns(); y.ToColumns(); z.ToColumns();
            }
            L.Xor(L.Add(x.A, a), L.Add(x.B, b), L.Add(x.C, c), L.Add(x.D, d0), ref src, ref dst, at);
            L.Xor(L.Add(y.A, a), L.Add(y.B, b), L.Add(y.C, c), L.Add(y.D, d1), ref src, ref dst, at + group);
            L.Xor(L.Add(z.A, a), L.Add(z.B, b), L.Add(z.C, c), L.Add(z.D, d2), ref src, ref dst, at + 2 * group);
            d0 = L.Add(d2, step);
        }
        return counter + Vector128.CreateScalar((uint)(bytes / BlockBytes));
    }

    private struct Rows<V, L>(V a, V b, V c, V d) where V : struct where L : ILanes<V>
    {
        public V A = a, B = b, C = c, D = d;

        /// <summary>The standard's quarter round on all four columns.</summary>
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public void Round()
        {
            A = L.Add(A, B); D = L.RotateLeft(L.Xor(D, A), 16);
            C = L.Add(C, D); B = L.RotateLeft(L.Xor(B, C), 12);
            A = L.Add(A, B); D = L.RotateLeft(L.Xor(D, A), 8);
            C = L.Add(C, D); B = L.RotateLeft(L.Xor(B, C), 7);
        }

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public void ToDiagonals() { B = L.Turn1(B); C = L.Turn2(C); D = L.Turn3(D); }

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public void ToColumns() { B = L.Turn3(B); C = L.Turn2(C); D = L.Turn1(D); }
    }
}
