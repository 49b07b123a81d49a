using System.Numerics;

namespace VQ.Data;

/// <summary>A way from one map to another. Places are centimetres on the map, without a height.</summary>
public sealed class PortalRow
{
    public int Kind;
    public int FromMap, ToMap;
    public Vector3 FromCm, ToCm;

    internal static PortalRow From(TableRow row) => new()
    {
        Kind = row.Int(0),
        FromMap = row.Int(3),
        ToMap = row.Int(4),
        FromCm = new Vector3(row.Float(5), 0, row.Float(6)),
        ToCm = new Vector3(row.Float(7), 0, row.Float(8)),
    };
}
