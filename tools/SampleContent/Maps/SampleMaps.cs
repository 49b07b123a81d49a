/*
 * Lists the jobs that make each map, and joins the aerial pictures into one sheet for the small
 * map. Every job passes its folder to Add, which stores the packs and resources and hands back the
 * aerial picture. The town's picture becomes a file of its own; those of the outside maps are
 * gathered in an array their jobs share, and the last job to finish draws the sheet. The two test
 * grounds give no picture to either.
 */
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>The maps of the sample world, and their pictures for the small map.</summary>
public sealed class SampleMaps : IMaker
{
    /// <summary>The maps of quests and trials.</summary>
    public static readonly (int Number, Func<MapFolder> Make)[] Small =
    [
        (Places.TigerValley, BossValleys.Tiger.Make), (Places.LakeShore, BossValleys.Lake.Make),
        (Places.TigerDen, BossRooms.Tiger), (Places.FishKingGrotto, BossRooms.FishKing),
        (Places.Survival, Grounds.Survival.Make), (Places.EventCourt, Grounds.Event.Make), (Places.TrainingYard, Grounds.Training.Make),
    ];

    /// <summary>
    /// The order here is the order of the tiles on the sheet. Small has to be declared above,
    /// because static fields are set in the order of the text and this one spreads it.
    /// </summary>
    private static readonly (int Number, Func<MapFolder> Make)[] outside =
    [
        (Places.Field, Field.Make), (Places.Cave, Cave.Make), (Places.Village, Village.Make), (Places.Arena, Arena.Make),
        .. Small,
        (Places.Castle, WarGrounds.Castle.Make), (Places.Fort, WarGrounds.Fort.Make),
        (Places.Tournament, WarGrounds.Tournament.Make), (Places.GuildWar, WarGrounds.Field.Make),
        (Places.WillowTown, Hamlets.Willow.Make), (Places.BambooTown, Hamlets.Bamboo.Make), (Places.PineTown, Hamlets.Pine.Make),
    ];

    public IReadOnlyList<string> Sources => ["Maps/", "Tables/World/Places.cs", "Tables/World/Monsters.cs"];

    public IEnumerable<Job> Jobs(SampleFiles files) =>
    [
        new($"map {Places.Town}", () => AddTown(files), Long: true),
        .. Outside(files),
        new($"map {Places.TestGround}", () => Add(files, new TestMap().Folder(Places.TestGround, baked: false))),
        new($"map {Places.TestGroundPacked}", () => Add(files, new TestMap().Folder(Places.TestGroundPacked, baked: true))),
    ];

    private static void AddTown(SampleFiles files) =>
        files.AddResource("UiSkin/Hud/Rerer17.png", Add(files, Town.Make()).ToPicture().EncodePng());

    // Whichever is done last adds the sheet of all.
    private static IEnumerable<Job> Outside(SampleFiles files)
    {
        // The jobs may run side by side: each writes only its own slot, and the counter goes down
        // after that, so whoever brings it to zero finds all slots filled. Should a job fail
        // before its count, no sheet is written.
        var pictures = new (int Map, Aerial Picture)[outside.Length];
        var left = outside.Length;
        return outside.Select((map, i) => new Job($"map {map.Number}", () =>
        {
            pictures[i] = (map.Number, Add(files, map.Make()));
            if (Interlocked.Decrement(ref left) == 0) AddSheet(files, pictures);
        }, Long: true));
    }

    private static Aerial Add(SampleFiles files, MapFolder map)
    {
        foreach (var (path, data) in map.Packs()) files.AddContent(path, data);
        foreach (var (path, data) in map.Resources) files.AddResource(path, data);
        return map.Aerial!;
    }

    /// <summary>Small pictures on one sheet, a list of which is which (it names the town too), and one of those that show a part.</summary>
    private static void AddSheet(SampleFiles files, params (int Map, Aerial Picture)[] maps)
    {
        // There is room for 8 x 8 = 64 pictures; more would fall off the lower edge without an
        // error.
        const int Row = 8, Side = Row * Aerial.Small;
        SKColor Pixel(int x, int y)
        {
            // Rows run from the top: with x two pictures and 5 pixels in, and y one picture and 3
            // pixels down, this is tile 2 + 1 * 8 = 10 and its pixel (5, 3). Tiles past the last
            // map stay transparent.
            var tile = x / Aerial.Small + y / Aerial.Small * Row;
            return tile < maps.Length ? maps[tile].Picture[x % Aerial.Small, y % Aerial.Small] : default;
        }

        files.AddResource("UiSkin/Hud/maps.png", Drawing.Fill(Side, Side, Pixel).EncodePng());
        // The town gets the number after the last tile, 18 with 18 maps on the sheet, though its
        // picture is not there.
        files.AddResource("UiSkin/Hud/mapIndex.txt",
            string.Concat(maps.Select((map, tile) => $"{map.Map} {tile}\n").Append($"{Places.Town} {maps.Length}\n")));
        // Lengths go from metres to whole centimetres, cut off and not rounded. Maps shown whole
        // get no line.
        files.AddResource("UiSkin/Hud/mapAreas.txt", string.Concat(
            from map in maps
            let shown = map.Picture.Shown
            where shown != MapPart.Whole
            select $"{map.Map} {(int)(shown.Corner.X * 100)} {(int)(shown.Corner.Y * 100)} {(int)(shown.Side * 100)}\n"));
    }
}
