namespace VQ.World;

// Where a ray meets the ground. All in cm; directions may have any length.
public sealed partial class WalkGrid
{
    private const double Epsilon = 1e-9;
    private const int Halvings = 12;

    /// <param name="hit">The point on the ground; the origin when there is none.</param>
    public bool RaycastTerrain(V3 origin, V3 dir, float maxDistance, out V3 hit)
    {
        if (FixHeightEnabled) return RaycastPlane(origin, dir, FixHeight, maxDistance, out hit);
        return RaycastHeightField(origin, dir, maxDistance, out hit);
    }

    public static bool RaycastPlane(V3 origin, V3 dir, float planeY, float maxDistance, out V3 hit)
    {
        hit = origin;
        var length = Length(dir);
        if (length < Epsilon || Math.Abs(dir.y) < length * Epsilon) return false;
        var t = ((double)planeY - origin.y) / dir.y;
        if (!(t > 0) || length * t > maxDistance) return false;
        hit = new V3((float)(origin.x + dir.x * t), planeY, (float)(origin.z + dir.z * t));
        return true;
    }

    public bool RaycastHeightField(V3 origin, V3 dir, float maxDistance, out V3 hit)
    {
        hit = origin;
        var length = Length(dir);
        if (heights == null || length < Epsilon) return false;
        var o = Cm.ToVector(origin);
        var d = Cm.ToVector(dir) / (float)length;
        float t0 = 0, t1 = maxDistance;
        if (!ClipAxis(o.X, d.X, minX, maxX, ref t0, ref t1) || !ClipAxis(o.Z, d.Z, minZ, maxZ, ref t0, ref t1)) return false;
        if (IsBelow(o + d * t0)) return false;

        // Half a face at a time: no hill is thinner than that.
        float above = t0, below;
        while (true)
        {
            below = MathF.Min(above + face * 0.5f, t1);
            if (IsBelow(o + d * below)) break;
            // A far origin can make the step vanish in the number's last digit.
            if (below >= t1 || below <= above) return false;
            above = below;
        }
        for (var i = 0; i < Halvings; i++)
        {
            var middle = (above + below) / 2;
            if (IsBelow(o + d * middle)) below = middle;
            else above = middle;
        }
        var at = o + d * below;
        hit = new V3(at.X, TerrainHeightAt(at.X, at.Z), at.Z);
        return true;
    }

    /// <summary>Narrows a stretch of a ray to where it lies between two planes; false when nothing is left.</summary>
    public static bool ClipAxis(float o, float d, float min, float max, ref float t0, ref float t1)
    {
        if (MathF.Abs(d) < Epsilon) return min <= o && o <= max;
        float ta = (min - o) / d, tb = (max - o) / d;
        t0 = MathF.Max(t0, MathF.Min(ta, tb));
        t1 = MathF.Min(t1, MathF.Max(ta, tb));
        return t0 <= t1;
    }

    private bool IsBelow(Vector3 point) => point.Y < TerrainHeightAt(point.X, point.Z);

    private static double Length(V3 v) => Math.Sqrt((double)v.x * v.x + (double)v.y * v.y + (double)v.z * v.z);
}
