/*
 * Builds a snowman in two ways from one spot, yaw and scale. Mounds and Body write straight into
 * the site's batch in map coordinates, through the placing matrix that Build makes first. Trim,
 * the snow and the cap's lights, is written in the figure's own unscaled coordinates and passed to
 * PlaceFigure as a callback with the same spot, yaw and scale. The two must agree, though Body
 * counts the front as +z and Trim as -z.
 */
using static VQ.World.MarketColors;

namespace VQ.World;

/// <param name="Yaw">Degrees.</param>
/// <param name="Cap">The scarf's colour unless given.</param>
/// <param name="Pompom">White unless given.</param>
internal sealed record Snowman(float Scale, float Yaw, Color Scarf, Color? Cap = null, Color? Pompom = null)
{
    private static readonly Color mound = Color.Bytes(193, 210, 228), carrot = Color.Bytes(255, 129, 36);

    public void Build(MarketSite site, Vector2 spot)
    {
        var place = MarketSite.Standing(site.Map.Ground(spot), Yaw, Scale);
        Mounds(site, place);
        Body(site.Batch, place);
        site.PlaceFigure(spot, Yaw, Scale, () => Trim(site.Batch, site.FigureBulbs));
    }

    // Each sits on the ground at its own place.
    private void Mounds(MarketSite site, Matrix4x4 place)
    {
        for (var i = 0; i < 7; i++)
        {
            // Four large mounds lie close in and three small ones further out. Steps of 2.4
            // radians, about 137 degrees, scatter them without lining up.
            var (away, radius) = i < 4 ? (0.48f, 0.34f) : (0.69f, 0.14f);
            var (sin, cos) = MathF.SinCos(2.4f * i);
            var at = Vector3.Transform(new Vector3(away * cos, 0, -away * sin), place);
            // The matrix has scaled the distance, but a ball's radii do not pass through it, so
            // Scale is applied here by hand. Centred on the ground, the lower half of a mound is
            // buried.
            site.Batch.Ball(site.Map.Ground(at.X, at.Z), new Vector3(1, 0.22f, 0.76f) * (radius * Scale), mound, 10, 5);
        }
    }

    // Points are side, height and front. The body is built in the map: its balls neither turn nor follow a slope.
    private void Body(ShapeBatch b, Matrix4x4 place)
    {
        Oval(new(0, 0.45f, 0), new(0.66f, 0.51f, 0.64f), Snow);
        Oval(new(0, 1.12f, 0), new(0.52f, 0.53f, 0.51f), Snow);
        Oval(new(0, 1.84f, 0), new(0.425f, 0.415f, 0.425f), Snow);
        // Hides the joint where the head, which starts at 1.425, sinks into the chest, which ends
        // at 1.65.
        Oval(new(0, 1.52f, 0), new(0.43f, 0.105f, 0.43f), Scarf);
        Stick(new(0.18f, 1.53f, 0.34f), new(0.25f, 1.08f, 0.46f), 0.103f, 0.084f, Scarf);
        foreach (var side in ShapeBatch.BothSides)
        {
            Oval(new(0.146f * side, 1.94f, 0.383f), new(0.049f, 0.054f, 0.049f), Coal);
            Stick(new(0.4f * side, 1.23f, 0), new(0.91f * side, 1.57f, 0.02f), 0.051f, 0.022f, Wood);
            Stick(new(0.75f * side, 1.46f, 0.02f), new(0.78f * side, 1.67f, 0.035f), 0.03f, 0.012f, Wood);
        }
        Stick(new(0, 1.84f, 0.38f), new(0.028f, 1.81f, 0.72f), 0.081f, 0.006f, carrot);
        // The square of j bends the row into a smile: the outer coals sit 0.06 higher and 0.024
        // further back than the middle one, following the head.
        for (var j = -2; j <= 2; j++) Oval(new(0.065f * j, 1.7f + 0.015f * j * j, 0.395f - 0.006f * j * j), new(0.026f), Coal);
        for (var j = 0; j < 3; j++) Oval(new(0, 1.32f - 0.2f * j, 0.475f), new(0.054f, 0.054f, 0.048f), Gold);
        Oval(new(0, 2.16f, 0), new(0.4f, 0.08f, 0.4f), Cap ?? Scarf);
        Oval(new(0, 2.26f, 0), new(0.335f, 0.24f, 0.335f), Cap ?? Scarf);
        Oval(new(0, 2.19f, 0), new(0.345f, 0.035f, 0.345f), Gold);
        Oval(new(-0.07f, 2.51f, 0), new(0.107f, 0.105f, 0.107f), Pompom ?? Snow);

        // Turns front into -z, the way the figure faces, before placing the point.
        Vector3 InMap(Vector3 point) => Vector3.Transform(point with { Z = -point.Z }, place);

        // Only the centre is turned by Yaw. Keep the x and z radii nearly equal, as they are here,
        // or the shape will look wrong on a turned snowman.
        void Oval(Vector3 at, Vector3 radii, Color color) => b.Ball(InMap(at), radii * Scale, color);

        void Stick(Vector3 from, Vector3 to, float thick, float thin, Color color) =>
            b.Rod(InMap(from), InMap(to), thick * Scale, thin * Scale, color);
    }

    private static void Trim(ShapeBatch b, List<Vector3> bulbs)
    {
        b.SnowPatch(new(-0.22f, 0.13f, -0.49f), 0.2f, 0.155f);
        b.SnowPatch(new(0.12f, 0.085f, -0.54f), 0.135f, 0.11f);
        b.SnowPatch(new(0.08f, 2.455f, -0.035f), 0.23f, 0.115f);
        b.SnowPatch(new(-0.19f, 2.226f, -0.22f), 0.11f, 0.055f);
        // Circles the cap's brim from the front, where t = 0 gives z = -0.4, matching z = +0.4 in
        // Body.
        b.LightStrand(bulbs, 13, t => new(0.395f * float.SinPi(2 * t), 2.163f + 0.017f * float.SinPi(4 * t), -0.4f * float.CosPi(2 * t)));
    }
}
