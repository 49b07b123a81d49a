namespace VQ.Net;

/// <summary>What the tables say about maps, by their number.</summary>
public interface IMapLookups
{
    bool IsEventMapKind(int map);

    bool OnTitanMap(int map);

    bool InsDungeonMap(int map);

    /// <summary>It is a castle.</summary>
    bool OnSiegeWarMap(int map);

    /// <summary>No guild may declare war there.</summary>
    bool DeclareForbiddenMap(int map);

    /// <summary>The castle that belongs to a map; a castle gives itself. 0 for none.</summary>
    int SiegeMap(int map);

    /// <summary>Null for an unknown gate of a castle.</summary>
    string? GateName(uint gate);

    /// <summary>Where one arrives, as the server packs it; 0 when no way leads there.</summary>
    uint MapMovePoint(int from, int to);
}
