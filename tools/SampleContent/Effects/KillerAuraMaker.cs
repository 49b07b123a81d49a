namespace VQ.SampleContent;

/// <summary>The aura of the killing mode: a red ring on the ground, from which embers rise. It loops.</summary>
internal sealed class KillerAuraMaker : IMaker
{
    public const string Name = "killer_aura";
    public const int Frames = 60;

    private const int Embers = 14, Step = 5;
    private const float Radius = 0.5f, Height = 1.9f; // m

    public IEnumerable<Job> Jobs(SampleFiles files) =>
        [new("the killer's aura", () => Aura().Save(files, Name, new(0xFFFF7050), new(0xFFE01010)))];

    private static Glow Aura()
    {
        var glow = new Glow(Name, Frames);
        var ring = glow.Add(Glow.Ring, new(1.6f * Radius), lies: true);
        glow.Motion.Scale(ring, 0, new(1)).Scale(ring, Frames / 2, new(1.12f)).Scale(ring, Frames - 1, new(1));
        for (var i = 0; i < Embers; i++)
        {
            var ember = glow.Add(Glow.Soft, new(0.07f, 0.2f));
            var (sin, cos) = MathF.SinCos(i * 2.399f);
            for (var frame = 0; frame <= Frames; frame += Step)
            {
                // It is too small to be seen at both ends of its way, so nobody sees it fall back.
                var share = (frame + i * Step) % Frames / (float)(Frames - Step);
                var key = Math.Min(frame, Frames - 1);
                glow.Motion.Move(ember, key, new(cos * Radius, share * Height, sin * Radius))
                    .Scale(ember, key, new(MathF.Max(0.01f, float.SinPi(share))));
            }
        }
        return glow;
    }
}
