/*
 * Answers questions about maps: names, kinds, sieges, castle gates and the ways between maps.
 * BuildMaps and BuildPortals empty and refill the four static collections, and most queries only
 * look things up there; SiegeWarMapNum, CastleGateName and MovePoint scan their table's rows on
 * each call instead. Build must run both before BuildNpcs, which names two gate keepers through
 * Portal and MapName. Until then lookups find nothing, so kind tests are false and MapName falls
 * back to the number.
 */
namespace VQ.Data;

public static partial class GameTables
{
    /// <summary>
    /// A map can have several kinds at once, so each value must stay a separate bit.
    /// </summary>
    [Flags]
    private enum MapKind
    {
        None = 0, Running = 1, Survival = 2, Event = 4, Boss = 8, Titan = 16, InsDungeon = 32, Quest = 64, Tournament = 128,
    }

    // Where neither a chase nor a party war may begin, whatever the tables say.
    private const int PeacefulMap = 33;

    /// <summary>
    /// Case counts here: a cell spelled "Boss" would give no kind.
    /// </summary>
    private static readonly Dictionary<string, MapKind> kindWords = new(StringComparer.Ordinal)
    {
        ["RUNNING"] = MapKind.Running,
        ["SURVIVAL"] = MapKind.Survival,
        ["EVENT"] = MapKind.Event,
        ["BOSS"] = MapKind.Boss,
        ["TITAN"] = MapKind.Titan,
        ["INSDUNGEON"] = MapKind.InsDungeon,
        ["QUEST"] = MapKind.Quest,
        ["TOURNAMENT"] = MapKind.Tournament,
    };

    /// <summary>
    /// Keeps the table's order, so GmResourceId returns the earliest row when two maps share a
    /// name.
    /// </summary>
    private static readonly OrderedDictionary<int, string> mapNames = [];
    private static readonly Dictionary<int, MapKind> mapKinds = [];
    private static readonly HashSet<int> siegeCastles = [];
    private static readonly Dictionary<int, PortalRow> portals = [];

    /// <summary>The map's name in the player's language; the word for a map and its number when it has none.</summary>
    public static string MapName(int map) =>
        HasMapName(map) ? GameLanguage.Translate(mapNames[map].DecodeSpaces()) : $"{GameLanguage.Translate("แผนที่")} {map}";

    public static bool HasMapName(int map) => mapNames.TryGetValue(map, out var name) && name.Length > 0;

    public static bool IsRunningMap(int map) => Is(map, MapKind.Running);

    public static bool IsEventMap(int map) => Is(map, MapKind.Event);

    public static bool IsBossMap(int map) => Is(map, MapKind.Boss);

    public static bool IsTitanMap(int map) => Is(map, MapKind.Titan);

    public static bool IsSurvivalMap(int map) => Is(map, MapKind.Survival);

    public static bool IsInsDungeonMap(int map) => Is(map, MapKind.InsDungeon);

    public static bool IsTournamentMap(int map) => Is(map, MapKind.Tournament);

    /// <summary>Travel points can't be stored there.</summary>
    public static bool ForbidsTravelPoint(int map) =>
        Is(map, MapKind.Boss | MapKind.Quest | MapKind.Tournament | MapKind.InsDungeon | MapKind.Running);

    public static bool IsSiegeCastle(int map) => siegeCastles.Contains(map);

    public static bool ChaseForbidden(int map) => map == PeacefulMap || IsRunningMap(map);

    public static bool PartyWarRestricted(int map) => map == PeacefulMap || Is(map, MapKind.Running | MapKind.Survival);

    public static bool IsGuildWarExcludedMap(int map) =>
        Is(map, MapKind.Event | MapKind.Tournament | MapKind.Quest | MapKind.Survival | MapKind.InsDungeon);

    /// <summary>The castle map of a village or castle, 0 when the map belongs to no siege.</summary>
    public static int SiegeWarMapNum(int map)
    {
        // Either number finds the row, so a castle's own map leads back to itself.
        foreach (var row in Db.Rows("SiegeWarMapInfo"))
            if (IsSiegeVillage(row) && (row.Int(2) == map || row.Int(3) == map)) return row.Int(3);
        return 0;
    }

    public static string? CastleGateName(uint gate)
    {
        // An int cell and a uint are compared as long, so a negative cell matches no gate.
        foreach (var row in Db.Rows("CastleGateList"))
            if (row.Index > 0 && row.Int(0) == gate) return row[2]; // the first row is a header
        return null;
    }

    public static PortalRow? Portal(int kind) => portals.GetValueOrDefault(kind);

    /// <summary>Where one arrives from another map, as the servers write it: x and z in 16 bits each; 0 without a way.</summary>
    public static uint MovePoint(int fromMap, int toMap)
    {
        // The first matching row wins. Fractions are cut off, and the mask keeps a negative z from
        // overwriting x in the upper half: x 100 and z 200 give 100 * 65536 + 200 = 6553800.
        foreach (var row in Db.Rows("mapchange"))
            if (row.Int(3) == fromMap && row.Int(4) == toMap) return (uint)((int)row.Float(7) << 16 | (int)row.Float(8) & 0xFFFF);
        return 0;
    }

    /// <summary>
    /// One shared bit is enough: Boss | Quest is 72, and a Boss map has 8, so 72 &amp; 8 is not 0.
    /// An unlisted map counts as None and fails every test.
    /// </summary>
    private static bool Is(int map, MapKind kinds) => (mapKinds.GetValueOrDefault(map) & kinds) != 0;

    private static bool IsSiegeVillage(TableRow row) => row[0] == "#VILLAGEMAP" && row.Int(1) > 1;

    private static void BuildMaps()
    {
        siegeCastles.Clear();
        foreach (var row in Db.Rows("SiegeWarMapInfo"))
            if (IsSiegeVillage(row) && row.Int(3) > 0) siegeCastles.Add(row.Int(3));

        mapNames.Clear();
        mapKinds.Clear();
        foreach (var row in Db.Rows("mapkindinfo"))
        {
            // The first row of a map number wins; a later duplicate adds neither a name nor kinds.
            if (row.Int(0) <= 0 || !mapNames.TryAdd(row.Int(0), row[1])) continue;
            var kinds = MapKind.None;
            // Words that aren't in kindWords yield None, which changes nothing, so other texts in
            // the row do no harm.
            foreach (var cell in row.Texts(0)) kinds |= kindWords.GetValueOrDefault(cell);
            mapKinds[row.Int(0)] = kinds;
        }
    }

    private static void BuildPortals()
    {
        portals.Clear();
        // Keyed by the portal's own number, the first row winning, whereas MovePoint searches by
        // the pair of maps.
        foreach (var row in Db.Rows("mapchange"))
            if (row.Int(0) > 0) portals.TryAdd(row.Int(0), PortalRow.From(row));
    }
}
