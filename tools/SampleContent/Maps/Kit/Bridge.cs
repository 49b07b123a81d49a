namespace VQ.SampleContent;

/// <summary>The sides of a stone bridge over which a street leads along z; the ground itself carries the way.</summary>
/// <param name="Span">Length from bank to bank, in metres.</param>
/// <param name="Rise">Height of its middle above the banks, in metres.</param>
internal sealed record Bridge(float Width, float Span, float Rise) : IPiece
{
    private const float Side = 1.3f;        // thickness: hides the slope from the way down to the water

    public static float Deck(float along, float span, float rise) =>
        rise * 0.5f * (1 + MathF.Cos(Math.Clamp(along / span * 2, -1, 1) * MathF.PI));

    public void Draw(ObjectMeshBuilder s)
    {
        Tint stone = Palette.Stone.Lighter(0.06f);
        const int Steps = 12;
        for (var side = 0; side < 2; side++)
            using (s.At(0, 0, 0, side * 180))
            {
                float inner = Width / 2, outer = Width / 2 + Side;
                s.BlockWalking(inner, -Span / 2, outer, Span / 2);
                for (var i = 0; i < Steps; i++)
                {
                    float z0 = (i / (float)Steps - 0.5f) * Span, z1 = ((i + 1f) / Steps - 0.5f) * Span;
                    float y0 = Deck(z0, Span, Rise) + 0.08f, y1 = Deck(z1, Span, Rise) + 0.08f;
                    // An arch of shadow over the water, framed with pale stones.
                    float a0 = Arch(z0), a1 = Arch(z1);
                    s.Quad(Surface.Masonry, new(outer, a0, z0), new(outer, y0 + 0.5f, z0), new(outer, y1 + 0.5f, z1), new(outer, a1, z1),
                        stone * 0.75f, stone);
                    if (a0 > -4 || a1 > -4)
                        s.Quad(Surface.Plain, new(outer - 0.25f, -4, z0), new(outer - 0.25f, a0 + 0.05f, z0),
                            new(outer - 0.25f, a1 + 0.05f, z1), new(outer - 0.25f, -4, z1),
                            Palette.Night.Lighter(0.02f), Palette.Night.Lighter(0.1f));
                    s.Quad(Surface.Plain, new(inner, y0, z0), new(inner, y1, z1), new(outer, y1, z1), new(outer, y0, z0), stone);
                    s.Quad(Surface.Plain, new(outer, y0 + 0.5f, z0), new(outer - 0.35f, y0 + 0.5f, z0),
                        new(outer - 0.35f, y1 + 0.5f, z1), new(outer, y1 + 0.5f, z1), stone * 1.15f);
                    s.Quad(Surface.Plain, new(outer - 0.35f, y1, z1), new(outer - 0.35f, y1 + 0.5f, z1),
                        new(outer - 0.35f, y0 + 0.5f, z0), new(outer - 0.35f, y0, z0), stone * 0.85f, stone);
                    if (i % 2 == 0)
                        s.Box(Surface.Plain, new(outer - 0.33f, y0 + 0.4f, z0 - 0.13f), new(outer - 0.05f, y0 + 1.15f, z0 + 0.13f),
                            stone, stone * 1.3f);
                }
            }

        float Arch(float z)
        {
            var half = Span * 0.26f;
            return MathF.Abs(z) >= half ? -4 : -2.2f + (Rise + 1.5f) * MathF.Sqrt(1 - z * z / (half * half));
        }
    }
}
