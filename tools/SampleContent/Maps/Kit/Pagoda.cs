/*
 * Stacks storeys on a masonry base, each with four facades and a roof, and sets a gilded spire on
 * top. y and width carry over from floor to floor: y is the foot of the current storey, width its
 * side. Both change only at the end of the loop, since facades, roof and lamps must agree on them.
 */
namespace VQ.SampleContent;

/// <summary>A tower of many floors, seen from every part of the town.</summary>
internal sealed record Pagoda(int Floors) : IPiece
{
    public void Draw(ObjectMeshBuilder s)
    {
        const float Base = 1.6f;
        var width = 9.5f;
        s.BlockWalking(-7, -7, 7, 7);
        s.Box(Surface.Masonry, new(-7, -2, -7), new(7, Base, 7), CityWall.Foot, Palette.Stone.Lighter(0.1f));
        var y = Base;
        for (var floor = 0; floor < Floors; floor++)
        {
            var tall = floor == 0 ? 3.6f : 2.5f;
            // The turn comes first and the shift second, so the shift follows the turned axes and
            // each facade lands on its own side.
            for (var turn = 0; turn < 360; turn += 90)
                using (s.At(0, 0, 0, turn))
                using (s.At(0, y, -width / 2))
                    Facade.Draw(s, width, tall,
                        floor == 0 ? [Panel.Window, Panel.Doors, Panel.Window] : [Panel.Window, Panel.Window, Panel.Window],
                        Palette.Ochre.Lighter(0.2f));
            var last = floor == Floors - 1;
            using (s.At(0, y + tall, 0))
                new Roof(width + 3.2f, width + 3.2f, last ? 3.4f : 1.5f) { Hip = 1, Sweep = 0.9f, Walls = new(width / 2, width / 2) }
                    .Draw(s);
            if (floor % 2 == 0)
            {
                // The eaves reach 1.6 beyond the wall, so 1.1 keeps the lamps beneath them.
                var corner = width / 2 + 1.1f;
                foreach (var x in (ReadOnlySpan<float>)[corner, -corner])
                    using (s.At(x, y + tall - 0.2f, -corner))
                        PaperLamp.Draw(s, new(0.7f, 0.34f, 0.1f), 5);
            }
            y += tall + 0.95f;
            width *= 0.89f;
        }
        Tint gold = Palette.OldGold, dark = Palette.OldGold.Darker(0.4f);
        // y already lies 0.95 above the last eaves. With 1.9 more the spire starts at 2.85, inside
        // the roof, whose peak is at 3.4.
        using (s.At(0, y + 1.9f, 0))
            s.Turned(Surface.Plain, 8,
            [
                (0, 0.5f, dark), (0.4f, 0.55f, gold), (0.6f, 0.2f, dark), (1.1f, 0.42f, gold), (1.3f, 0.14f, dark),
                (1.8f, 0.32f, gold), (2, 0.1f, dark), (2.4f, 0.22f, gold), (2.6f, 0.06f, gold), (4.2f, 0.01f, gold),
            ]);
    }
}
