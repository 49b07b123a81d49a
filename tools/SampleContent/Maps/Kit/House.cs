/*
 * Draws a house from the ground up: plinth, steps at the entrance, then walls and a roof for each
 * floor, every floor smaller than the one below. Walls chooses the panels for four sides and
 * leaves the drawing to Facade. Entrance and HasShelves are shared by the steps and the front, so
 * the steps meet the right bay. Look must not be negative, since it indexes the plasters.
 */
using System.Numerics;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>
/// Here a shop differs by its ground floor front and a hall by the sweep of its roof. An inn
/// differs from a home only in side lanterns and, with one floor, in the roof's hip.
/// </summary>
internal enum Use { Home, Shop, Inn, Hall }

/// <summary>A house of the town: a plinth of stone, red pillars, paper windows with light behind them, a swept roof.</summary>
/// <param name="Bays">Width in bays, the spaces between two pillars.</param>
/// <param name="Depth">In metres.</param>
/// <param name="Look">Varies houses of the same size.</param>
internal sealed record House(int Bays, float Depth, Use Use = Use.Home, int Floors = 1, int Look = 0) : IPiece
{
    private const float Bay = 2.9f, Plinth = 0.45f, Storey = 3.2f, Eaves = 1.15f;
    private static readonly SKColor[] plasters =
    [
        Palette.Ochre.Lighter(0.3f),
        Palette.Ochre.Lighter(0.1f),
        new(0xFFCDBFA8),
        new(0xFFB98F66),
    ];
    private static readonly Vector3 lamplight = new(0.85f, 0.42f, 0.14f);

    public float Width => Bays * Bay;

    /// <summary>The bay that the steps lead to: the doors, or the shelves of a shop.</summary>
    private int Entrance => Use == Use.Shop && Bays > 1 && !HasShelves(Bays / 2) ? Bays / 2 - 1 : Bays / 2;

    public void Draw(ObjectMeshBuilder s)
    {
        Tint stone = Palette.Stone.Lighter(0.1f);
        s.Box(Surface.Masonry, new(-Width / 2 - 0.5f, -1.5f, -Depth / 2 - 0.9f), new(Width / 2 + 0.5f, Plinth, Depth / 2 + 0.5f),
            stone * 0.8f, stone);
        s.BlockWalking(-Width / 2 - 0.5f, -Depth / 2 - 0.9f, Width / 2 + 0.5f, Depth / 2 + 0.5f);
        // Bays count from the left end, so this is the middle of the entrance bay: with 3 bays,
        // 1.5 * 2.9 - 4.35 = 0.
        using (s.At((Entrance + 0.5f) * Bay - Width / 2, 0, 0)) Steps(s, stone);

        float y = Plinth, width = Width, depth = Depth;
        for (var floor = 0; floor < Floors; floor++)
        {
            Walls(s, y, width, depth, floor);
            var last = floor == Floors - 1;
            using (s.At(0, y + Storey, 0))
                new Roof(width + 2 * Eaves, depth + 2 * Eaves, last ? depth * 0.46f + 0.4f : depth * 0.3f)
                {
                    Hip = Use == Use.Home && Floors == 1 ? 0 : 0.5f,
                    Sweep = Use == Use.Hall ? 0.95f : 0.6f,
                    Walls = new(width / 2, depth / 2),
                }.Draw(s);
            // The next floor starts 0.9 above the foot of this roof. Its bays keep their number
            // and become narrower, so many floors need a deep and wide house.
            y += Storey + 0.9f;
            (width, depth) = (width - 1.6f, depth - 1.6f);
        }
    }

    private bool HasShelves(int bay) => (bay + Look) % 2 == 0;

    private void Steps(ObjectMeshBuilder s, Tint stone)
    {
        var front = -Depth / 2 - 0.9f;
        // Both steps start at the plinth; the lower one reaches out further, 0.68 against 0.34,
        // and their tops are at 0.15 and 0.3.
        for (var i = 1; i < 3; i++)
            s.Box(Surface.Masonry, new(-1.3f, -0.6f, front - 0.34f * i), new(1.3f, Plinth * (1 - i / 3f), front),
                stone * 0.62f, stone * 0.8f);
        foreach (var side in (ReadOnlySpan<float>)[-1.5f, 1.5f])
            s.Box(Surface.Plain, new(side - 0.2f, -0.6f, front - 0.8f), new(side + 0.2f, Plinth * 0.7f, front), stone * 0.6f, stone * 0.8f);
    }

    private void Walls(ObjectMeshBuilder s, float y, float width, float depth, int floor)
    {
        Tint plaster = plasters[Look % plasters.Length];
        var front = new Panel?[Bays];
        // A shop's ground floor shows goods or windows and no doors. Otherwise the entrance gets
        // doors on the ground floor, and the remaining bays get lit or dark windows by hash.
        for (var i = 0; i < Bays; i++)
            front[i] = Use == Use.Shop && floor == 0 ? HasShelves(i) ? Panel.Goods : Panel.Window
                : i == Entrance && floor == 0 ? Panel.Doors
                : Noise.Hash(i, Look, floor) < 0.25f ? Panel.DarkWindow : Panel.Window;
        using (s.At(0, y, -depth / 2)) Facade.Draw(s, width, Storey, front, plaster);
        using (s.At(0, y, depth / 2, 180))
            Facade.Draw(s, width, Storey,
                [.. Enumerable.Range(0, Bays).Select(i => Noise.Hash(i, Look, 7) < 0.4f ? Panel.Window : (Panel?)null)], plaster);
        // The round window sits in the second bay, so a side wall needs a depth of 6 to have one.
        // A house 7 deep has it below but not above, where only 5.4 is left.
        var sides = Math.Max(1, (int)(depth / 3));
        foreach (var turn in (ReadOnlySpan<float>)[90, 270])
        {
            // Moves each side wall out to the side its turn makes it face: 90 degrees gives x =
            // -width / 2, and 270 gives the opposite.
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(turn));
            using (s.At(-sin * width / 2, y, -cos * depth / 2, turn))
                Facade.Draw(s, depth, Storey, [.. Enumerable.Range(0, sides).Select(i => i == 1 ? Panel.RoundWindow : (Panel?)null)],
                    plaster);
        }
        // Festival lanterns hang at both ends of the front, and one on each side wall that has an eave.
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            var hung = y + Storey - 0.5f;
            if (width > 7) s.Trim(TrimKind.HouseLantern, new(side * (width / 2 - 0.6f), hung, -depth / 2 - 0.55f));
            if (Use != Use.Home && floor == 0) s.Trim(TrimKind.HouseLantern, new(side * (width / 2 + 0.55f), hung, 0));
        }
        // The light on the ground and the two lamps by the front belong to the ground floor alone.
        if (floor > 0) return;
        // What falls out of the windows onto the ground.
        s.Lamp(0, y + 1.6f, -depth / 2 - 1.4f, new(0.55f, 0.33f, 0.15f), 4 + width * 0.45f, 0);
        foreach (var side in (ReadOnlySpan<float>)[-1, 1])
        {
            // Narrow fronts pull the lamps in: one bay puts them at 1.15 from the middle, three
            // bays at 2.2.
            using (s.At(side * MathF.Min(width / 2 - 0.3f, 2.2f), y + 2.35f, -depth / 2 - 0.75f)) PaperLamp.Draw(s, lamplight, 8);
        }
    }
}
