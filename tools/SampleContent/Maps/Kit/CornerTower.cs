/*
 * Builds one side of the tower and repeats it at four quarter turns, then closes the top with a
 * floor and sets the roof on the guard room. Tints and battlements come from CityWall, and the
 * tower rises 1.2 above that wall.
 */
namespace VQ.SampleContent;

/// <summary>A square tower in the city's wall, with a guard room under a swept roof.</summary>
internal sealed record CornerTower : IPiece
{
    public void Draw(ObjectMeshBuilder s)
    {
        const float Half = 4.6f, Batter = 0.6f, Top = CityWall.Height + 1.2f;
        s.BlockWalking(-Half - Batter, -Half - Batter, Half + Batter, Half + Batter);
        for (var turn = 0; turn < 360; turn += 90)
        {
            using (s.At(0, 0, 0, turn))
            {
                s.Quad(Surface.Masonry, new(-Half - Batter, -2, -Half - Batter), new(-Half, Top, -Half),
                    new(Half, Top, -Half), new(Half + Batter, -2, -Half - Batter), CityWall.Foot, CityWall.Stone);
                CityWall.Battlements(s, -Half, Half, -Half, Top);
                // The room stands 1.5 in from the edge. Its sides are 6.2 wide and 3.1 from the
                // middle, so the four meet at the corners.
                using (s.At(0, Top, -Half + 1.5f)) Facade.Draw(s, 2 * Half - 3, 2.9f, [Panel.DarkWindow, Panel.Window], Palette.Ochre);
            }
        }
        s.Quad(Surface.Plain, new(-Half, Top, -Half), new(-Half, Top, Half), new(Half, Top, Half), new(Half, Top, -Half),
            CityWall.Stone * 0.8f);
        using (s.At(0, Top + 2.9f, 0))
            new Roof(2 * Half - 0.4f, 2 * Half - 0.4f, 3.2f) { Hip = 0.7f, Sweep = 0.8f, Walls = new(Half - 1.5f, Half - 1.5f) }.Draw(s);
    }
}
