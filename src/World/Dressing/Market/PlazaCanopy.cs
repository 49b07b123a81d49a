/*
 * Raises three posts in each canopy row, then strings lamp cables along the rows, between
 * neighbouring rows and diagonally. Build keeps the tops that Post returns, and Span joins two of
 * them with a cord that hands its joints to HangLamp. Posts, cables and glows pass through one
 * batch in turn, so each group is uploaded before the next begins.
 */
using System.Collections;
using static VQ.World.MarketColors;

namespace VQ.World;

/// <summary>Tall posts over the plaza, and sagging cables of lamps between them.</summary>
internal sealed class PlazaCanopy(MarketSite site)
{
    private const float OuterHeight = 6.5f, MiddleHeight = 7.4f, LampGap = 1.18f;    // metres

    /// <summary>Between this row and the one before it stands the great tree, which no cable may cross.</summary>
    private const int RowBehindTree = 2;

    private readonly List<Vector3> lamps = [];

    public IEnumerator Build()
    {
        yield return null;
        // Select passes the index within the row, by which Post picks the height. ToArray builds
        // the posts now; left lazy, they would miss the upload below.
        var tops = Array.ConvertAll(MarketPlaces.CanopyPosts, row => row.Select(Post).ToArray());
        site.Upload("Rerer plaza canopy posts");
        for (var r = 0; r < tops.Length; r++)
        {
            yield return null;
            var row = tops[r];
            Span(row[0], row[1]);
            Span(row[1], row[2]);
            if (r == 0) continue;
            var before = tops[r - 1];
            for (var post = 0; post < row.Length; post++) Span(before[post], row[post]);
            // Two parallel diagonals change direction from row to row: odd rows go from post 1 to
            // 0 and 2 to 1, even rows from 0 to 1 and 1 to 2.
            var lean = r % 2;
            Span(before[lean], row[1 - lean]);
            // For row 2 this cable would run from (79, 70) to (105, 88), whose middle is (92, 79),
            // exactly where the great tree stands.
            if (r != RowBehindTree) Span(before[lean + 1], row[2 - lean]);
        }
        yield return null;
        site.Upload("Rerer market overhead strings");
        site.UploadBulbs("Rerer market overhead lights", lamps, 0.48f);
    }

    /// <returns>Its top.</returns>
    private Vector3 Post(Vector2 place, int inRow)
    {
        var up = Vector3.UnitY;
        var foot = site.Map.Ground(place);
        var top = foot + up * (inRow == 1 ? MiddleHeight : OuterHeight);
        site.Map.Obstacles.Add(foot, 0.25f, 0.12f, top.Y - foot.Y);
        site.Batch.Rod(foot, foot + up * 0.42f, 0.25f, 0.2f, Wood);
        site.Batch.Rod(foot, top, 0.13f, 0.079f, Timber);
        site.Batch.Rod(top - up * 0.12f, top + up * 0.07f, 0.13f, 0.13f, Gold);
        site.Batch.Ball(top + up * 0.14f, new(0.103f, 0.15f, 0.103f), Gold, 8, 4);
        return top;
    }

    private void Span(Vector3 a, Vector3 b)
    {
        var length = Vector3.Distance(a, b);
        // Sag grows with length up to a limit: 20 m sags 1.28 m in 17 pieces, while 30 m stops at
        // 1.55 m instead of 1.92.
        site.Batch.Cord(a, b, Math.Min(0.064f * length, 1.55f), (int)MathF.Ceiling(length / LampGap), 0.027f, Timber, sides: 5, HangLamp);
    }

    private void HangLamp(Vector3 joint)
    {
        var lamp = joint - Vector3.UnitY * 0.095f;
        site.Batch.Rod(joint, lamp, 0.014f, 0.018f, Timber, 5);
        site.Batch.Ball(lamp, new(0.067f, 0.097f, 0.067f), Bulb(lamps.Count), 6, 4);
        lamps.Add(lamp);
    }
}
