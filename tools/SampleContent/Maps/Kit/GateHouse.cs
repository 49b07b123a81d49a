/*
 * Draws the gate as one front repeated at 180 degrees, then a floor over it and a hall of two
 * storeys. Each front brings its half of the vault, one side wall of the passage, one outer end,
 * battlements, doors, a sign and two lamps, so a change to Front shows on both sides. Tints,
 * battlements and the base height come from CityWall. Open decides both what can be walked through
 * and how the doors are drawn.
 */
using System.Numerics;

namespace VQ.SampleContent;

/// <summary>A gate through the city's wall, with a hall of two roofs on top. The passage runs along z.</summary>
/// <param name="Open">Whether its doors are open.</param>
/// <param name="Name">The sign above the passage.</param>
internal sealed record GateHouse(bool Open, Panel Name) : IPiece
{
    /// <summary>
    /// Both are half widths: the gate house is 24 wide and its passage 6.4.
    /// </summary>
    public const float Half = 12, Passage = 3.2f;
    private const float Deep = 5, Top = CityWall.Height + 1, Spring = 3.2f;      // half the depth; where the arch begins

    public void Draw(ObjectMeshBuilder s)
    {
        s.BlockWalking(-Half, -Deep, -Passage, Deep);
        s.BlockWalking(Passage, -Deep, Half, Deep);
        // Closed doors block the passage over its whole depth.
        if (!Open) s.BlockWalking(-Passage, -Deep, Passage, Deep);
        for (var side = 0; side < 2; side++)
            using (s.At(0, 0, 0, side * 180)) Front(s);
        s.Quad(Surface.Plain, new(-Half, Top, -Deep), new(-Half, Top, Deep), new(Half, Top, Deep), new(Half, Top, -Deep),
            CityWall.Stone * 0.8f);
        Hall(s);
    }

    private void Front(ObjectMeshBuilder s)
    {
        Tint foot = CityWall.Foot, stone = CityWall.Stone;
        // The lower edge may slope, which lets the same function make the strips above the arch.
        // Their lower tint is mixed by height, from foot at -2 to stone at Top, to match the walls
        // beside them: at the crown, 5.5, the share of stone is about 0.71.
        void Wall(float x0, float x1, float low0, float low1) =>
            s.Quad(Surface.Masonry, new(x0, low0, -Deep), new(x0, Top, -Deep), new(x1, Top, -Deep), new(x1, low1, -Deep),
                Tint.Mix(foot, stone, (low0 + 2) / (Top + 2)), stone);
        Wall(-Half, -Passage, -2, -2);
        Wall(Passage, Half, -2, -2);
        const int Steps = 10;
        for (var i = 0; i < Steps; i++)
        {
            var (x0, y0) = Arch(i);
            var (x1, y1) = Arch(i + 1);
            Wall(x0, x1, y0, y1);
            // The ring of the arch, and the vault behind it.
            var rim = stone * 1.2f;
            s.Quad(Surface.Plain, new(x0, y0, -Deep - 0.08f), new(x0 * 1.13f, Spring + (y0 - Spring) * 1.2f, -Deep - 0.08f),
                new(x1 * 1.13f, Spring + (y1 - Spring) * 1.2f, -Deep - 0.08f), new(x1, y1, -Deep - 0.08f), rim, rim * 0.9f);
            // The vault goes only to z = 0, where that of the other front meets it.
            s.Quad(Surface.Masonry, new(x0, y0, 0), new(x0, y0, -Deep), new(x1, y1, -Deep), new(x1, y1, 0), stone * 0.45f, stone * 0.8f);
        }
        // This side wall runs through the whole depth, and the turned pass supplies the opposite
        // one. The same holds for the outer end below.
        s.Quad(Surface.Masonry, new(-Passage, -2, -Deep), new(-Passage, Spring, -Deep),
            new(-Passage, Spring, Deep), new(-Passage, -2, Deep), foot * 0.8f, stone * 0.8f);
        s.Quad(Surface.Masonry, new(Half, -2, -Deep), new(Half, Top, -Deep), new(Half, Top, Deep), new(Half, -2, Deep), foot, stone);
        CityWall.Battlements(s, -Half, Half, -Deep, Top);
        Doors(s);
        s.Quad(Surface.Joinery, new(-0.8f, 6.75f, -Deep - 0.15f), new(-0.8f, 8.35f, -Deep - 0.15f),
            new(0.8f, 8.35f, -Deep - 0.15f), new(0.8f, 6.75f, -Deep - 0.15f), new Tint(Vector3.One, 0.5f), Name.Part());
        foreach (var x in (ReadOnlySpan<float>)[-Passage - 1.3f, Passage + 1.3f])
            using (s.At(x, 4.1f, -Deep - 0.7f)) PaperLamp.Draw(s, new(0.9f, 0.46f, 0.16f), 9, 1.4f);

        static (float X, float Y) Arch(int i)
        {
            // A flattened half circle from the left spring over the crown to the right one: step 0
            // is (-3.2, 3.2), step 5 is (0, 5.5) and step 10 is (3.2, 3.2).
            var (sin, cos) = MathF.SinCos(i * MathF.PI / Steps);
            return (-cos * Passage, Spring + sin * Passage * 0.72f);
        }
    }

    private void Doors(ObjectMeshBuilder s)
    {
        const float Tall = 4.6f;
        if (!Open)
        {
            // The leaves are 5.6 tall, just above the crown at 5.5. They stand 0.7 behind the
            // front, whose wall hides their upper corners.
            s.Quad(Surface.Joinery, new(-Passage, 0, -Deep + 0.7f), new(-Passage, Tall + 1, -Deep + 0.7f),
                new(0, Tall + 1, -Deep + 0.7f), new(0, 0, -Deep + 0.7f), new Tint(Vector3.One), Panel.GateDoor.Part());
            s.Quad(Surface.Joinery, new(0, 0, -Deep + 0.7f), new(0, Tall + 1, -Deep + 0.7f),
                new(Passage, Tall + 1, -Deep + 0.7f), new(Passage, 0, -Deep + 0.7f), new Tint(Vector3.One), Panel.GateDoor.Part());
            return;
        }
        // Folded back against the walls of the passage.
        s.Quad(Surface.Joinery, new(-Passage + 0.12f, 0, -Deep + 0.6f), new(-Passage + 0.12f, Tall * 0.72f, -Deep + 0.6f),
            new(-Passage + 0.12f, Tall * 0.72f, -Deep + 3.6f), new(-Passage + 0.12f, 0, -Deep + 3.6f),
            new Tint(Vector3.One), Panel.GateDoor.Part());
    }

    private static void Hall(ObjectMeshBuilder s)
    {
        float y = Top, width = 17, depth = 7;
        for (var floor = 0; floor < 2; floor++)
        {
            var tall = floor == 0 ? 3.3f : 2.5f;
            var bays = floor == 0 ? 5 : 3;
            for (var side = 0; side < 4; side++)
            {
                // The long sides are drawn at 0 and 180 degrees, the short ones at 90 and 270. The
                // turn has to come before the move, so that the wall moves out along its own -z.
                var (along, away) = side % 2 == 0 ? (width, depth) : (depth, width);
                using (s.At(0, 0, 0, side * 90))
                using (s.At(0, y, -away / 2))
                    Facade.Draw(s, along, tall, [.. Enumerable.Range(0, side % 2 == 0 ? bays : 2).Select(_ => (Panel?)Panel.Window)],
                        Palette.Ochre);
            }
            using (s.At(0, y + tall, 0))
                new Roof(width + 3, depth + 3, floor == 0 ? 1.9f : 3.4f)
                {
                    Hip = floor == 0 ? 0.75f : 0.5f,
                    Sweep = 1,
                    Walls = new(width / 2, depth / 2),
                }.Draw(s);
            // The second storey starts at 8.6 + 3.3 + 1.2 = 13.1 and measures 13.6 by 4.8. This
            // must follow the roof, which still needs the old size.
            y += tall + 1.2f;
            (width, depth) = (width - 3.4f, depth - 2.2f);
        }
    }
}
