/*
 * Pairs a shape from LightShapes with a colour and a length in frames, and writes the result as a
 * package. The static entries are a fixed table, whose shapes are methods that only add lights and
 * motion keys to the glow they are given. Save runs that method on an empty glow and brings in the
 * colour only when writing, so one shape serves many entries.
 */
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>The package that one sort of event shows: a shape in a colour.</summary>
/// <param name="Loops">Whether it repeats until it is stopped.</param>
internal sealed record EventLight(string Name, Action<Glow> Shape, SKColor Color, int Frames, bool Loops = false)
{
    /// <summary>
    /// These must stay above the lights: static fields are initialised in textual order, so a light
    /// declared earlier would take a default, fully transparent colour.
    /// </summary>
    private static readonly SKColor gold = new(0xFFFFB030), jade = new(0xFF30E090), violet = new(0xFFA050FF), azure = new(0xFF3090FF),
        red = new(0xFFF01818), rose = new(0xFFFF5890), dust = new(0xFF504638), ice = new(0xFF70B8E8),
        haze = new(0xFF33465C);

    /// <summary>
    /// Loops goes with Aura, Halo and Wisps, whose keys wrap round so that the last frame leads
    /// into the first. Shapes place keys by shares of the motion, so Frames sets the pace: Calm
    /// takes 120 frames for the path that GoldAura covers in 40.
    /// </summary>
    public static readonly EventLight
        GoldPillar = new("pillar_gold", LightShapes.Pillar, gold, 54),
        JadePillar = new("pillar_jade", LightShapes.Pillar, jade, 54),
        VioletPillar = new("pillar_violet", LightShapes.Pillar, violet, 54),
        PaleBreath = new("breath_pale", LightShapes.Breath, haze, 30),
        PaleRings = new("rings_pale", LightShapes.Rings, ice, 36),
        GoldRings = new("rings_gold", LightShapes.Rings, gold, 36),
        RedRings = new("rings_red", LightShapes.Rings, red, 36),
        RedMotes = new("motes_red", LightShapes.Motes, red, 42),
        BlueMotes = new("motes_blue", LightShapes.Motes, azure, 42),
        JadeMotes = new("motes_jade", LightShapes.Motes, jade, 42),
        RoseMotes = new("motes_rose", LightShapes.Motes, rose, 42),
        Coins = new("glints_gold", LightShapes.Fountain, gold, 39),
        Glints = new("glints_pale", LightShapes.Fountain, ice, 39),
        Firework = new("firework", LightShapes.Firework, gold, 54),
        Petals = new("shower_rose", LightShapes.Shower, rose, 75),
        RedAura = new("aura_red", LightShapes.Aura, red, 60, Loops: true),
        RoseAura = new("aura_rose", LightShapes.Aura, rose, 60, Loops: true),
        GoldAura = new("aura_gold", LightShapes.Aura, gold, 40, Loops: true),
        JadeAura = new("aura_jade", LightShapes.Aura, jade, 40, Loops: true),
        VioletAura = new("aura_violet", LightShapes.Aura, violet, 40, Loops: true),
        Calm = new("aura_calm", LightShapes.Aura, ice, 120, Loops: true),
        Stars = new("halo", LightShapes.Halo, gold, 40, Loops: true),
        Dust = new("wisps_dust", LightShapes.Wisps, dust, 30, Loops: true),
        Wind = new("wisps_wind", LightShapes.Wisps, ice, 20, Loops: true);

    public void Save(SampleFiles files)
    {
        var glow = new Glow(Name, Frames);
        Shape(glow);
        glow.Save(files, Name, Color.Lighter(0.55f), Color);
    }
}
