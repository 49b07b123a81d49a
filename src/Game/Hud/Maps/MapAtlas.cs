namespace VQ.Game.Hud;

/// <summary>The packaged pictures of the maps, and the markers that stand on them.</summary>
internal static class MapAtlas
{
    private const string Folder = "UiSkin/Hud/";
    private const int Tiles = 8;            // a row and a column
    private const int OwnPictureMap = 17;

    private static Dictionary<int, int>? tiles;
    private static Dictionary<int, MapArea>? areas;
    private static Dictionary<string, Rect>? markers;
    private static float density = 1;

    public static Texture2D? Markers => Resources.Texture(Folder + "minimapIcons");

    /// <param name="uv">Its height is negative: the pictures are stored upside down.</param>
    public static bool Picture(int map, out Texture2D? texture, out Rect uv)
    {
        tiles ??= ReadTiles();
        texture = null;
        uv = default;
        if (!tiles.TryGetValue(map, out var tile)) return false;
        var (row, column) = Math.DivRem(tile, Tiles);
        texture = Resources.Texture(FileOf(map));
        uv = map == OwnPictureMap
            ? new Rect(0, 1, 1, -1)
            : new Rect((float)column / Tiles, 1 - (float)row / Tiles, 1f / Tiles, -1f / Tiles);
        return texture != null;
    }

    /// <summary>Decodes a map's picture on another thread, before the map is shown.</summary>
    public static void Prefetch(int map)
    {
        tiles ??= ReadTiles();
        if (tiles.ContainsKey(map)) Resources.Prefetch(FileOf(map));
    }

    /// <summary>What a map's picture shows: all of it, unless only a small part can be walked on.</summary>
    public static MapArea AreaOf(int map) => (areas ??= ReadAreas()).GetValueOrDefault(map, MapArea.Whole);

    /// <param name="size">In pixels of an atlas whose density is 1.</param>
    public static bool Marker(Texture2D atlas, string name, out Rect uv, out Vector2 size)
    {
        markers ??= ReadMarkers();
        var found = markers.TryGetValue(name, out var place);
        uv = new Rect(place.X / atlas.Width, 1 - (place.Y + place.Height) / atlas.Height, place.Width / atlas.Width,
            place.Height / atlas.Height);
        size = place.Size / density;
        return found;
    }

    private static string FileOf(int map) => Folder + (map == OwnPictureMap ? "Rerer17" : "maps");

    private static Dictionary<int, int> ReadTiles()
    {
        var read = new Dictionary<int, int>();
        foreach (var words in Lines("mapIndex"))
            if (Numbers(words) is [var map, var tile]) read[map] = tile;
        return read;
    }

    // A line holds a map, and the corner and side of its area. Content may come without this list.
    private static Dictionary<int, MapArea> ReadAreas()
    {
        var read = new Dictionary<int, MapArea>();
        foreach (var words in Lines("mapAreas"))
            if (Numbers(words) is [var map, var x, var z, > 0 and var side]) read[map] = new MapArea(new Vector2(x, z), side);
        return read;
    }

    // A line holds a name and its rectangle, from the top. "density N" says that the atlas is drawn N times finer.
    private static Dictionary<string, Rect> ReadMarkers()
    {
        var read = new Dictionary<string, Rect>();
        foreach (var words in Lines("minimapIcons"))
        {
            var numbers = Numbers(words[1..]);
            if (numbers is [var x, var y, var width, var height]) read[words[0]] = new Rect(x, y, width, height);
            else if (words[0] == "density" && numbers is [> 0 and var finer]) density = finer;
        }
        return read;
    }

    private static IEnumerable<string[]> Lines(string name) =>
        (Resources.Text(Folder + name) ?? "").Split('\n', StringSplitOptions.TrimEntries).Select(line => line.Split(' '));

    /// <summary>None unless all are numbers.</summary>
    private static int[] Numbers(string[] words) => words.All(word => int.TryParse(word, out _)) ? Array.ConvertAll(words, int.Parse) : [];
}
