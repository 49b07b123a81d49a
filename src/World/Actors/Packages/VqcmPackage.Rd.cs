using System.Runtime.CompilerServices;
using VQ.World;

namespace VQ.Actors;

public sealed partial class VqcmPackage
{
    /// <summary>Reads a package's numbers. Every fault is a <see cref="VqcmException"/>.</summary>
    internal sealed class Rd : ByteReader
    {
        public Rd(byte[] data, int at) : base(data, "") => Pos = at;

        /// <summary>A number that is never negative.</summary>
        public int Count()
        {
            var count = I32();
            return count >= 0 ? count : throw new VqcmException($"count out of range at {Pos - sizeof(int)}");
        }

        public Vector3 V3() => new(F32(), F32(), F32());

        public Quaternion Q() => new(F32(), F32(), F32(), F32());

        /// <summary>
        /// The file stores the columns one after the other. System.Numerics uses row vectors, so the columns are read as rows.
        /// </summary>
        public Matrix4x4 Matrix() => All<Matrix4x4>(1)[0];

        /// <summary>One channel's keys: a frame and a value each.</summary>
        public (int[] Frames, T[] Values) ReadKeys<T>(int count, string track) where T : unmanaged
        {
            if (count == 0) return ([], []);
            var keys = All<Key<T>>(count);
            var frames = new int[count];
            var values = new T[count];
            for (var i = 0; i < count; i++)
            {
                (frames[i], values[i]) = (keys[i].Frame, keys[i].Value);
                if (frames[i] < 0) throw new VqcmException($"count out of range at {Pos - (count - i) * Unsafe.SizeOf<Key<T>>()}");
                if (i > 0 && frames[i] <= frames[i - 1])
                    throw new VqcmException($"track '{track}': key frames are not strictly increasing");
            }
            return (frames, values);
        }

        public void Expect(int at, string section)
        {
            if (Pos != at) throw new VqcmException($"{section} section size mismatch");
        }

        protected override Exception PastEnd(long n) => new VqcmException($"truncated package at {Pos}");

        private readonly record struct Key<T>(int Frame, T Value) where T : unmanaged;
    }
}
