/*
 * Stores a triangle mesh and thins it out by merging the two ends of an edge, again and again.
 * Callers fill Vertices, add faces with Quad and then call Simplify, which changes the mesh in
 * place. Simplify sums the planes around each vertex, lets Offer queue edges by the error that a
 * merge would cause, and takes the cheapest one that CanJoin still allows.
 */
using System.Numerics;
using System.Runtime.CompilerServices;

namespace VQ.SampleContent;

/// <summary>
/// A triangle mesh that can be simplified: the edges whose removal changes the shape least are collapsed until few enough triangles
/// remain.
/// </summary>
internal sealed class MeshSimplifier
{
    public List<Vector3> Vertices { get; } = [];

    /// <summary>Three places each, clockwise from outside.</summary>
    public List<int[]> Triangles { get; private set; } = [];

    public void Quad(int[] quad)
    {
        // The shorter way across bends less.
        var first = Vector3.DistanceSquared(Vertices[quad[0]], Vertices[quad[2]])
            < Vector3.DistanceSquared(Vertices[quad[1]], Vertices[quad[3]])
            ? 0
            : 1;
        // Starting at the chosen corner keeps the order around the quad: with first = 1 the
        // triangles are 1, 2, 3 and 1, 3, 0.
        int a = quad[first], b = quad[first + 1], c = quad[first + 2], d = quad[(first + 3) % 4];
        Triangles.Add([a, b, c]);
        Triangles.Add([a, c, d]);
    }

    /// <param name="longest">Edges that grow longer than this, in metres, would not bend with a joint.</param>
    /// <param name="hasRim">Keeps vertices with x = 0 in that plane, because the mirrored half is joined there.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Simplify(int triangles, float longest, bool hasRim)
    {
        var quadrics = new Quadric[Vertices.Count];
        var around = new List<int>[Vertices.Count];
        for (var i = 0; i < around.Length; i++) around[i] = [];
        // A vertex's number grows when another is merged into it. As numbers only grow, the sum
        // stored with a queued edge matches only while neither end has changed.
        var versions = new int[Vertices.Count];
        for (var t = 0; t < Triangles.Count; t++)
        {
            var (a, b, c) = (Vertices[Triangles[t][0]], Vertices[Triangles[t][1]], Vertices[Triangles[t][2]]);
            var face = Vector3.Cross(b - a, c - a);
            var plane = Quadric.Plane(a, face);
            foreach (var corner in Triangles[t])
            {
                quadrics[corner] += plane;
                around[corner].Add(t);
            }
        }

        // No cost is negative, so their bits are in their order, and those compare much faster.
        var queue = new PriorityQueue<(int A, int B, int Version, Vector3 Place), int>();
        for (var i = 0; i < around.Length; i++)
            foreach (var other in Neighbours(i))
                if (other > i) Offer(i, other);

        // The queue can run dry first, when CanJoin refuses what is left; then more triangles than
        // asked for remain.
        for (var left = Triangles.Count; left > triangles && queue.TryDequeue(out var edge, out _);)
        {
            var (a, b, version, place) = edge;
            // Outdated entries are skipped here rather than searched for in the queue. CanJoin
            // runs only now because triangles nearby may have changed since the edge was offered.
            // A refused edge returns only when one of its ends takes part in a merge.
            if (version != versions[a] + versions[b] || around[a].Count == 0 || around[b].Count == 0 || !CanJoin(a, b, place)) continue;
            foreach (var t in around[b])
            {
                var corners = Triangles[t];
                if (corners.Contains(a))
                {
                    foreach (var corner in corners)
                        if (corner != b) around[corner].Remove(t);
                    // An empty array marks a removed triangle; taking it out of the list now would
                    // shift the indices stored in around.
                    Triangles[t] = [];
                    left--;
                    continue;
                }
                corners[Array.IndexOf(corners, b)] = a;
                around[a].Add(t);
            }
            around[b] = [];
            Vertices[a] = place;
            quadrics[a] += quadrics[b];
            versions[a] += versions[b] + 1;
            foreach (var other in Neighbours(a)) Offer(a, other);
        }
        Triangles.RemoveAll(corners => corners.Length == 0);

        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        List<int> Neighbours(int place)
        {
            var found = new List<int>(8);
            foreach (var t in around[place])
                foreach (var other in Triangles[t])
                    if (other != place && !found.Contains(other)) found.Add(other);
            return found;
        }

        bool OnRim(int place) => hasRim && Vertices[place].X == 0;

        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        void Offer(int a, int b)
        {
            // If just one end is on the rim, the test for x = 0 leaves only that end's position,
            // so the rim stays in its plane.
            var (rimA, rimB) = (OnRim(a), OnRim(b));
            var both = quadrics[a] + quadrics[b];
            var best = Vector3.Zero;
            var least = float.MaxValue;
            foreach (var place in (ReadOnlySpan<Vector3>)[Vertices[a], Vertices[b], (Vertices[a] + Vertices[b]) / 2])
            {
                if ((rimA || rimB) && place.X != 0) continue;
                var cost = both.Error(place);
                if (cost < least)
                {
                    best = place;
                    least = cost;
                }
            }
            var length = Vector3.DistanceSquared(Vertices[a], Vertices[b]);
            // The fourth power of the length decides in flat areas, where the error is about 0: an
            // edge of 0.1 m adds 1e-7 and one of 0.2 m adds 1.6e-6, so short edges go first.
            queue.Enqueue((a, b, versions[a] + versions[b], best), BitConverter.SingleToInt32Bits(least + length * length * 1e-3f));
        }

        // Without tearing, folding or flattening anything.
        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        bool CanJoin(int a, int b, Vector3 place)
        {
            var shared = 0;
            var atB = Neighbours(b);
            foreach (var other in Neighbours(a))
                if (atB.Contains(other)) shared++;
            // The ends of an inner edge share the third corners of its two triangles; a rim edge
            // has only one triangle. More shared neighbours mean that the merge would glue
            // separate parts of the surface together. An edge that joins two rim vertices through
            // the inside shares two and is refused.
            return shared == (OnRim(a) && OnRim(b) ? 1 : 2) && CanMove(a, b, place) && CanMove(b, a, place);
        }

        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        bool CanMove(int moved, int other, Vector3 place)
        {
            foreach (var t in around[moved])
            {
                var corners = Triangles[t];
                if (corners[0] == other || corners[1] == other || corners[2] == other) continue;
                var at = Array.IndexOf(corners, moved);
                var (p, q) = (Vertices[corners[(at + 1) % 3]], Vertices[corners[(at + 2) % 3]]);
                if (Vector3.DistanceSquared(p, place) > longest * longest || Vector3.DistanceSquared(q, place) > longest * longest)
                    return false;
                var before = Vector3.Cross(p - Vertices[moved], q - Vertices[moved]);
                var after = Vector3.Cross(p - place, q - place);
                // A normal may turn by about 66 degrees, where the cosine is 0.4. The cross
                // product is twice the area long, so the last test refuses triangles with almost
                // none.
                if (Vector3.Dot(before, after) < 0.4f * before.Length() * after.Length() || after.Length() < 1e-9f) return false;
            }
            return true;
        }
    }

    /// <summary>The sum of squared distances to many planes, each as heavy as its triangle is large.</summary>
    private readonly record struct Quadric(double Xx, double Xy, double Xz, double Yy, double Yz, double Zz,
        double X, double Y, double Z, double W)
    {
        public static Quadric Plane(Vector3 on, Vector3 normal)
        {
            var size = normal.Length();
            if (size < 1e-12f) return default;
            var n = normal / size;
            double x = n.X, y = n.Y, z = n.Z, w = -Vector3.Dot(n, on);
            return new(x * x * size, x * y * size, x * z * size, y * y * size, y * z * size, z * z * size, x * w * size,
                y * w * size, z * w * size, w * w * size);
        }

        public static Quadric operator +(Quadric a, Quadric b) => new(
            a.Xx + b.Xx, a.Xy + b.Xy, a.Xz + b.Xz, a.Yy + b.Yy, a.Yz + b.Yz, a.Zz + b.Zz, a.X + b.X, a.Y + b.Y, a.Z + b.Z, a.W + b.W);

        /// <summary>
        /// For the plane y = 2 with weight 1, Yy is 1, Y is -2 and W is 4, so a point at y = 5
        /// costs 25 + 4 - 20 = 9, its distance 3 squared. Rounding could give slightly less than 0
        /// on the plane, which would upset the order of the queue.
        /// </summary>
        public float Error(Vector3 p) => (float)Math.Max(0,
            Xx * p.X * p.X + Yy * p.Y * p.Y + Zz * p.Z * p.Z + W
                + 2 * (Xy * p.X * p.Y + Xz * p.X * p.Z + Yz * p.Y * p.Z + X * p.X + Y * p.Y + Z * p.Z));
    }
}
