namespace VQ.Data;

/// <summary>A gate of a castle. Lengths in cm.</summary>
public sealed class CastleGateRow(TableRow row)
{
    public const int HighestLevel = 3;

    public uint Index => (uint)row.Int(0);
    public int MapNum => row.Int(1);
    public string Name => row[2].DecodeSpaces();
    public int Kind => row.Int(3);

    /// <summary>Its model's file.</summary>
    public string DataName => row[4];
    public int Defence => row.Int(13);
    public float Radius => row.Float(19);
    public float X => row.Float(20);
    public float Z => row.Float(21);

    /// <summary>Half its extent along x, as <see cref="Wide"/> is along z.</summary>
    public int Width => row.Int(22);
    public int Wide => row.Int(23);
    public float Angle => row.Float(24);
    public float Scale => row.Float(25) > 0 ? row.Float(25) : 1;

    public static CastleGateRow? Find(uint index)
    {
        if (index == 0) return null; // as which the heading reads
        foreach (var row in Db.Rows("CastleGateList"))
            if ((uint)row.Int(0) == index) return new(row);
        return null;
    }

    public uint Life(int level) => (uint)row.Int(5 + 2 * Math.Clamp(level, 0, HighestLevel));

    public uint Shield(int level) => (uint)row.Int(6 + 2 * Math.Clamp(level, 0, HighestLevel));

    /// <summary>The points that keep heroes out: its outline and its centre, whichever way it faces.</summary>
    public IEnumerable<(float X, float Z)> Blocked()
    {
        const int step = 50;
        // Counted in whole steps: far from the middle of the map, a step is too small to change a float.
        for (var along = 0; along <= 2 * Width - step; along += step)
        {
            yield return (X - Width + along, Z - Wide);
            yield return (X - Width + along, Z + Wide - step);
        }
        for (var along = 0; along <= 2 * Wide - step; along += step)
        {
            yield return (X - Width, Z - Wide + along);
            yield return (X + Width - step, Z - Wide + along);
        }
        yield return (X, Z);
    }
}
