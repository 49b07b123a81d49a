using System.Numerics;

namespace VQ.Engine;

/// <summary>Draws a strip through points that always shows the camera its face. Width and colour run evenly from end to end.</summary>
public sealed class LineRenderer : GeneratedRenderer
{
    private Vector3[] corners = [];
    private Vector3[] directions = [];
    private Vector2[] asides = [];
    private uint[] colors = [];
    private Color startColor = Color.White;
    private Color endColor = Color.White;

    /// <summary>Metres at the first and at the last point. It holds from the next <see cref="SetPoints"/>.</summary>
    public FloatRange Width { get; set; } = 0.1f;

    public int PointCount => corners.Length / 2;

    internal override VertexMode VertexMode => VertexMode.Strip;

    public void SetColors(Color start, Color end)
    {
        startColor = start;
        endColor = end;
        for (var i = 0; i < colors.Length; i++) colors[i] = Color.Lerp(start, end, Share(i / 2)).Packed;
        Mesh!.SetColors(colors);
    }

    /// <summary>Allocates only when the number of points changes.</summary>
    public void SetPoints(ReadOnlySpan<Vector3> points)
    {
        if (points.Length != PointCount) Resize(points.Length);
        for (var i = 0; i < points.Length; i++)
        {
            corners.AsSpan(i * 2, 2).Fill(points[i]);
            directions.AsSpan(i * 2, 2).Fill(points[Math.Min(i + 1, points.Length - 1)] - points[Math.Max(i - 1, 0)]);
            asides[i * 2].X = Width.At(Share(i)) / 2;
            asides[i * 2 + 1].X = -asides[i * 2].X;
        }
        FitBounds(points, Math.Max(Width.From, Width.To));
        Mesh!.SetPositions(corners);
        Mesh.SetNormals(directions);
        Mesh.SetUv1(asides);
    }

    private float Share(int point) => point / Math.Max(1f, PointCount - 1);

    private void Resize(int points)
    {
        corners = new Vector3[points * 2];
        directions = new Vector3[points * 2];
        asides = new Vector2[points * 2];
        colors = new uint[points * 2];
        var indices = new List<int>();
        for (var at = 2; at < corners.Length; at += 2) indices.AddRange([at - 2, at - 1, at, at, at - 1, at + 1]);
        Mesh!.SetPositions(corners);
        Mesh.SetUv([.. Enumerable.Range(0, corners.Length).Select(i => new Vector2(Share(i / 2), i % 2))]);
        Mesh.SetIndices([.. indices]);
        SetColors(startColor, endColor);
    }
}
