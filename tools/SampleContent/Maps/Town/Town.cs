namespace VQ.SampleContent;

/// <summary>Map 17: an old walled town at the foot of hills, at dusk. New heroes arrive on the upper square.</summary>
internal static class Town
{
    public static MapFolder Make()
    {
        var land = TownLand.Make();
        var stage = new Stage(land.Height, MapLighting.Dusk);
        TownWalls.Build(stage);
        LowerTown.Build(stage);
        UpperTown.Build(stage);
        TownCourts.Build(stage);
        FestivalGround.Block(stage);
        stage.Build();
        TownGreen.Grow(stage, land);
        var sheet = new MapSheet(Places.Town) { Mist = new(41, 43, 69), Sight = 170, Music = Pieces.InTown };
        var folder = new Outdoors(sheet, land, stage, MapLighting.Dusk).Make();
        WinterFiles.Add(folder, Places.Town, stage, land.Inlay);
        WinterFiles.AddFestival(folder, stage, lit: wall => wall.Z < TownWalls.LowerQuarter.High && wall.X < TownWalls.LowerQuarter.Right);
        return folder;
    }
}
