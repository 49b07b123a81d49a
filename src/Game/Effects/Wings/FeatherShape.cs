namespace VQ.Game.Effects;

/// <summary>
/// One flight feather cut out of the artwork: a sector around the wing's root, with a top, a bottom, and walls where the
/// artwork ends. Positions are relative to <see cref="Origin"/>.
/// </summary>
internal sealed class FeatherShape
{
    public const int Count = 18;

    private const int Rows = 102, Columns = 20;     // of cells; each of their corners has a top and a bottom vertex
    private const int NextColumn = 2, NextRow = (Columns + 1) * NextColumn;
    private const float RowPixels = 4.5f, RootRelief = 0.12f;

    private static readonly Color underside = Color.Bytes(125, 103, 158);

    /// <summary>Degrees between the feathers: 0 points outwards, 90 down.</summary>
    private static readonly float[] boundaries = [-154, -103, -71, -51, -37, -23, -10, 2, 15, 28, 40, 52, 66, 78, 91, 110, 138, 170, 206];

    private readonly MeshBuilder builder = new();
    private readonly Vector4[] weights = new Vector4[(Rows + 1) * NextRow];
    private readonly bool[,] solid = new bool[Rows, Columns];
    private readonly bool left;
    private readonly float from, span;      // radians
    private int lastSolidRow;

    public FeatherShape(WingView view, bool left, int number)
    {
        this.left = left;
        from = float.DegreesToRadians(boundaries[number]);
        span = float.DegreesToRadians(boundaries[number + 1]) - from;
        Origin = WingView.Point(Pixel(0, 0), RootRelief);
        for (var row = 0; row <= Rows; row++) AddRow(view, row, number);
        for (var row = 0; row < Rows; row++)
            for (var column = 0; column < Columns; column++)
                if (solid[row, column]) AddCell(row, column);
    }

    public Vector3 Origin { get; }

    /// <summary>Which chain of the flapping motion moves it: 0 the upper feathers', 1 the middle ones', 2 the lower ones'.</summary>
    public int Group => MathF.Sin(MidAngle) switch { < -0.28f => 0, > 0.35f => 2, _ => 1 };

    private float MidAngle => from + span / 2;

    /// <summary>The place of a bone so many pixels from the root.</summary>
    public Vector3 BoneAt(float radius) => WingView.Point(Pixel(radius, MidAngle), 0.13f) - Origin;

    public Mesh ToMesh()
    {
        var mesh = builder.ToMesh("Double-sided flight feather");
        var bones = new ushort[weights.Length * 4];
        for (var i = 0; i < bones.Length; i++) bones[i] = (ushort)(i % 4 % 3);
        mesh.SetBones(bones, weights);
        return mesh;
    }

    /// <summary>A point just above the feather's middle line, and how its three bones move it.</summary>
    /// <param name="share">From 0 near the root to 1 at the tip.</param>
    public (Vector3 Position, Vector4 Weights) Sample(float share)
    {
        var vertex = MiddleVertex((int)MathF.Round((0.16f + 0.84f * share) * lastSolidRow));
        return (builder.Positions[vertex] + new Vector3(0, 0, 0.014f), weights[vertex]);
    }

    private int MiddleVertex(int wantedRow)
    {
        for (var row = wantedRow; row >= 0; row--)
            for (var aside = 0; aside <= Columns / 2; aside++)
                foreach (var column in (ReadOnlySpan<int>)[Columns / 2 - aside, Columns / 2 + aside])
                    if (IsSolid(row, column)) return row * NextRow + column * NextColumn;
        return 0;
    }

    private static float Smooth(float t)
    {
        t = Math.Clamp(t, 0, 1);
        return t * t * (3 - 2 * t);
    }

    private Vector2 Pixel(float radius, float angle) =>
        new(left ? 402 - radius * MathF.Cos(angle) : 622 + radius * MathF.Cos(angle), 345 + radius * MathF.Sin(angle));

    private bool IsSolid(int row, int column) => row is >= 0 and < Rows && column is >= 0 and < Columns && solid[row, column];

    private void AddRow(WingView view, int row, int number)
    {
        var radius = row * RowPixels;
        // Feathers that point outwards narrow, sweep and arch towards their tips; those that point inwards stay flat.
        var shaping = Smooth((radius - 38) / 282) * Smooth((MathF.Cos(MidAngle) + 0.12f) / 0.68f);
        var taper = 0.034f * shaping;
        var layer = 0.15f * (number % 3) + 0.2f * MathF.Sin(1.65f * number);
        var thickness = 1 - 0.48f * Math.Min(1, radius / 670);
        var pastRoot = Smooth((radius - 12) / 122);
        var atTip = Smooth((radius - 95) / 155);
        weights.AsSpan(row * NextRow, NextRow).Fill(new Vector4(1 - pastRoot, pastRoot * (1 - atTip), pastRoot * atTip, 0));
        for (var column = 0; column <= Columns; column++)
        {
            var across = (float)column / Columns;
            var angle = from + span * (taper + (1 - 2 * taper) * across) + 0.045f * shaping;
            var pixel = Pixel(radius, angle);
            var bump = 4 * across * (1 - across);
            var relief = RootRelief + shaping * (0.18f * bump + layer);
            builder.Add(WingView.Point(pixel, relief) - Origin, Color.White, WingView.Coordinates(pixel));
            builder.Add(WingView.Point(pixel, relief - (0.105f * bump + 0.024f) * thickness) - Origin,
                underside, WingView.Coordinates(pixel));
            if (row == Rows || column == Columns) continue;
            solid[row, column] = view.IsSolid(Pixel(radius + RowPixels / 2, angle + span / (2 * Columns)), left);
            if (solid[row, column]) lastSolidRow = row;
        }
    }

    private void AddCell(int row, int column)
    {
        // The top vertices of its corners; each bottom one is the next.
        var a = row * NextRow + column * NextColumn;
        var b = a + NextColumn;
        var c = b + NextRow;
        var d = a + NextRow;
        builder.Quad(a, b, c, d);
        builder.Quad(d + 1, c + 1, b + 1, a + 1);
        if (!IsSolid(row - 1, column)) builder.Quad(a, a + 1, b + 1, b);
        if (!IsSolid(row + 1, column)) builder.Quad(d, c, c + 1, d + 1);
        if (!IsSolid(row, column - 1)) builder.Quad(a, d, d + 1, a + 1);
        if (!IsSolid(row, column + 1)) builder.Quad(b, b + 1, c + 1, c);
    }
}
