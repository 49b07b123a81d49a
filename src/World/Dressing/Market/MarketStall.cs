/*
 * Builds one market stall from boxes, rods and balls in its own frame, with the ground at y = 0
 * and the counter towards -z. Build adds the frame first, then roof, lanterns and trimmings, then
 * seven places of goods, all into the batch it was given; the caller scales, places and uploads
 * them. The parts share no measurements, so a change to the roof's slope or a lantern's height has
 * to be repeated in several methods.
 */
using static VQ.World.MarketColors;

namespace VQ.World;

/// <summary>A wooden stall under a snowy gable, its counter towards -z.</summary>
/// <param name="stock">0 to 5: decides its goods, its colours, and whether it has an awning.</param>
internal sealed class MarketStall(ShapeBatch b, int stock)
{
    /// <summary>
    /// Goods casts a remainder from 0 to 2 to this type, so the order and number of members decide
    /// what each stall sells.
    /// </summary>
    private enum Ware { Parcel, Pot, Loaf }

    /// <summary>
    /// The display also calls this to put a glow on each lantern, so the lantern and its light stay
    /// together when x or z changes here.
    /// </summary>
    public static Vector3 LanternAt(int side) => new(1.25f * side, 1.93f, -1.38f);

    public void Build()
    {
        foreach (var side in ShapeBatch.BothSides) SideWall(side);
        CounterAndBack();
        foreach (var side in ShapeBatch.BothSides)
        {
            Roof(side);
            Braces(side);
            Lantern(LanternAt(side));
            Garland(side);
        }
        b.Ball(new(0, 2.69f, -1.18f), new(0.44f, 0.2f, 0.084f), Honey, 20, 8);
        b.Ribbon(new(0, 2.98f, -1.26f), 0.28f, Cranberry);
        if (stock % 2 == 1) Awning();
        Wreath();
        for (var i = 0; i < 7; i++) Goods(i);
    }

    private void SideWall(int side)
    {
        foreach (var end in ShapeBatch.BothSides) b.Box(new(1.46f * side, 1.22f, 0.9f * end), new(0.093f, 1.24f, 0.093f), Timber);
        // Boards are 0.31 apart and 0.294 wide, which leaves narrow gaps. They and the posts reach
        // 2 cm below y = 0, so that no slit shows at the ground.
        for (var k = 0; k < 6; k++)
            b.Box(new(1.45f * side, 0.48f, 0.31f * k - 0.78f), new(0.075f, 0.5f, 0.147f), k % 2 == 1 ? Timber : Wood);
    }

    private void CounterAndBack()
    {
        for (var i = 0; i < 12; i++)
        {
            var x = 0.25f * i - 1.37f;
            // Half the height of a back plank, used as its centre too, so that it stands on y = 0
            // and ends under the sloping roof. At x = 0.13 the top is at 2.94, at x = -1.37 at
            // 2.50; 0.36 is about the tangent of the roof's 20 degrees.
            var half = (2.99f - 0.36f * Math.Abs(x)) / 2;
            b.Box(new(x, half, 0.88f), new(0.122f, half, 0.065f), i % 3 == 0 ? Wood : Timber);
            b.Box(new(x, 0.47f, -0.93f), new(0.119f, 0.47f, 0.07f), i % 3 == 0 ? Honey : Wood);
        }
        b.Box(new(0, 0.99f, -0.83f), new(1.57f, 0.074f, 0.36f), Honey);         // top
        b.Box(new(0, 0.85f, -1.06f), new(1.53f, 0.048f, 0.063f), Wood);         // lip
        b.Box(new(0, 0.13f, -1.035f), new(1.48f, 0.06f, 0.052f), Wood);         // kick board
        b.Box(new(0, 1.41f, 0.53f), new(1.39f, 0.051f, 0.22f), Honey);          // shelf
    }

    private void Roof(int side)
    {
        b.TiltedBoard(new(0.82f * side, 2.69f, 0), new(0.91f, 0.09f, 1.17f), -20 * side, Timber);
        b.TiltedBoard(new(0.82f * side, 2.81f, 0), new(0.92f, 0.085f, 1.19f), -20 * side, Snow);
        for (var j = 0; j < 8; j++)
        {
            var x = 0.21f * (j + 0.5f);
            // The sine varies the depth of the lumps between 0.055 and 0.115, differently for each
            // stock but the same on every load.
            b.Ball(new(x * side, 3.11f - 0.37f * x, -1.16f), new(0.18f, 0.073f, 0.085f + 0.03f * MathF.Sin(stock + j)), Snow, 10, 5);
        }
    }

    private void Braces(int side)
    {
        b.Rod(new(1.43f * side, 1.49f, -0.92f), new(0.89f * side, 2.42f, -0.92f), 0.09f, 0.067f, Wood);
        b.Rod(new(1.43f * side, 1.61f, -0.92f), new(1.43f * side, 2.34f, -1.3f), 0.074f, 0.064f, Honey);
        b.Rod(new(1.43f * side, 0.25f, -1.02f), new(0.05f * side, 0.74f, -1.02f), 0.06f, 0.06f, Timber, 6);
    }

    private void Lantern(Vector3 at)
    {
        // The heights of the metalwork are absolute and fit a lantern at y = 1.93. If LanternAt
        // changes its height, these must change with it, or the globe leaves its frame.
        b.Rod(at with { Y = 2.09f }, at with { Y = 2.44f }, 0.018f, 0.018f, Timber);
        b.Ball(at, new(0.116f, 0.17f, 0.116f), Candle, 12, 6);
        b.Rod(at with { Y = 2.07f }, at with { Y = 2.16f }, 0.158f, 0.033f, Gold);
        b.Rod(at with { Y = 1.74f }, at with { Y = 1.8f }, 0.088f, 0.14f, Timber);
        for (var j = 0; j < 4; j++)
        {
            var (sin, cos) = MathF.SinCos(j * MathF.PI / 2);
            var bar = at + new Vector3(cos, 0, sin) * 0.123f;
            b.Rod(bar with { Y = 1.79f }, bar with { Y = 2.07f }, 0.013f, 0.013f, Timber, 6);
        }
    }

    private void Garland(int side)
    {
        for (var j = 1; j <= 6; j++)
        {
            var x = 0.246f * j;
            // Follows the roof's edge down from the ridge. The bulbs are 0.06 nearer the front
            // than the holly, so that they are not buried in it.
            var y = 3.01f - 0.365f * x;
            b.Ball(new(x * side, y - 0.11f, -1.165f), new(0.23f, 0.105f, 0.12f), Holly, 10, 5);
            b.Ball(new(x * side, y - 0.19f, -1.225f), new(0.05f, 0.05f, 0.045f), Bulb(stock + j), 8, 4);
        }
    }

    private void Awning()
    {
        for (var i = 0; i <= 10; i++)
        {
            // The spacing of 0.272 is twice the half width of 0.136, so the stripes meet edge to
            // edge. Eleven of them, starting with an even index, put the same colour at both ends.
            var x = 0.272f * i - 1.36f;
            var stripe = i % 2 == 1 ? Snow : Cranberry;
            b.Box(new(x, 2.27f, -1.08f), new(0.136f, 0.05f, 0.32f), stripe);
            b.Ball(new(x, 2.19f, -1.37f), new(0.136f, 0.117f, 0.061f), stripe, 10, 5);
        }
    }

    private void Wreath()
    {
        for (var i = 0; i < 18; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 18);
            b.Ball(new(0.49f * cos, 2.05f + 0.45f * sin, 0.73f), new(0.122f, 0.108f, 0.071f), Holly, 8, 4);
        }
        b.Ribbon(new(0, 2.45f, 0.64f), 0.15f, Cranberry);
    }

    private void Goods(int place)
    {
        var x = 0.38f * place - 1.19f;
        var color = Bulb(stock + place);
        // Goods come in groups of three places. Stock 4 gives pots at places 0 to 2, loaves at 3
        // to 5 and a parcel at 6.
        switch ((Ware)((stock + place / 3) % 3))
        {
            case Ware.Parcel:
                b.Gift(new(x, 1.19f, -0.84f), new(0.14f, 0.125f, 0.12f), color, Gold);
                break;
            case Ware.Pot:
                b.Ball(new(x, 1.22f, -0.86f), new(0.112f, 0.156f, 0.112f), color, 10, 6);
                b.Rod(new(x, 1.32f, -0.86f), new(x, 1.41f, -0.86f), 0.055f, 0.056f, Gold);
                break;
            case Ware.Loaf:
                b.Ball(new(x, 1.13f, -0.86f), new(0.166f, 0.091f, 0.121f), Honey, 10, 6);
                b.Rod(new(x - 0.065f, 1.197f, -0.91f), new(x + 0.033f, 1.21f, -0.8f), 0.014f, 0.014f, Snow);
                break;
        }
        // Even places also get a gift on the back shelf: its centre at 1.58 less its half height
        // of 0.12 rests on the shelf's top at 1.46.
        if (place % 2 == 0) b.Gift(new(x, 1.58f, 0.5f), new(0.14f, 0.12f, 0.11f), color, Cranberry);
    }
}
