/*
 * Passes each question about a map or a castle gate to GameTables and returns the answer
 * unchanged, holding no state of its own.
 */
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>Answers from the tables of maps.</summary>
public sealed class MapLookups : IMapLookups
{
    public bool IsEventMapKind(int map) => GameTables.IsEventMap(map);
    public bool OnTitanMap(int map) => GameTables.IsTitanMap(map);
    public bool InsDungeonMap(int map) => GameTables.IsInsDungeonMap(map);
    public bool OnSiegeWarMap(int map) => GameTables.IsSiegeCastle(map);
    public bool DeclareForbiddenMap(int map) => GameTables.PartyWarRestricted(map);
    public int SiegeMap(int map) => GameTables.SiegeWarMapNum(map);
    /// <summary>
    /// A null answer goes on to the caller, who has to handle it.
    /// </summary>
    public string? GateName(uint gate) => GameTables.CastleGateName(gate);
    public uint MapMovePoint(int from, int to) => GameTables.MovePoint(from, to);
}
