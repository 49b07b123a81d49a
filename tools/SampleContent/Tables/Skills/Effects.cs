using System.Text.Json;

namespace VQ.SampleContent;

/// <summary>
/// What is seen when something happens: scripts by name, each with the motion of whoever acts, the moment at which
/// the blow lands, and models or lights that appear. Frames run at 30 a second.
/// </summary>
internal static class Effects
{
    public const string Blow = "blow", Gather = "gather", Blessing = "blessing", Healing = "healing";

    private const string Spark = "hit01"; // a small additive billboard, the one that everything here is made of
    private const int InnerMotion = 104;

    /// <param name="weapon">0 for arts of the inner power.</param>
    public static string Strike(int weapon) => $"strike{weapon}";

    public static string Circle(int weapon) => $"circle{weapon}";

    public static IEnumerable<Row> OfSkills()
    {
        yield return Script(Blow, 0, 24, 0, 0, Sparks(11, 21, 0.9f, height: 55)); // the weapons' own motions say when it lands
        yield return Script(Gather, 0, 12, 0, Blows.Gathering, Glow(60, onCaster: true), Sparks(0, 12, 1.2f, onCaster: true));
        yield return Script(Blessing, 0, 30, 0, Blows.Blessing, Glow(140, onCaster: true), Sparks(0, 30, 2.2f, onCaster: true));
        yield return Script(Healing, 0, 30, 0, Blows.Blessing, Glow(160, onCaster: true), Sparks(4, 30, 1.6f, onCaster: true));
        foreach (var aura in killerAuras) yield return KillerAura(aura.Name, aura.Size);
        for (var weapon = 0; weapon <= 6; weapon++)
        {
            // The fifth and sixth of the weapon's own blows are the widest.
            var motion = weapon == 0 ? InnerMotion : 71 + 30 * (weapon - 1) + 4;
            yield return Script(Strike(weapon), motion, 24, 14, weapon is 1 or 3 or 4 ? Blows.Blade : Blows.Sweep, Sparks(12, 24, 1.8f));
            yield return Script(Circle(weapon), weapon == 0 ? InnerMotion : motion + 1, 30, 15, Blows.Sweep, Glow(260, onCaster: true), Sparks(12, 28, 2.4f));
        }
    }

    /// <summary>What happens without a skill: the scripts behind the numbers that servers name.</summary>
    public static IEnumerable<Row> Everyday() =>
        from effect in everyday select Script(effect.Name, 0, 24, 0, effect.Sound, Glow(effect.Radius, onCaster: true), Sparks(0, 24, effect.Size, onCaster: true));

    /// <summary>Number, script for men, script for women.</summary>
    public static IEnumerable<Row> Numbers() =>
    [
        .. from effect in everyday from number in effect.Numbers select Row.Of(number, effect.Name, effect.Name),
        .. from aura in killerAuras select Row.Of(aura.Number, aura.Name, aura.Name),
    ];

    // On foot and on a titan. The client finds their numbers by their names.
    private static readonly (string Name, int Number, float Size)[] killerAuras =
        [("maintain_pk_s.beff", 2901, 1), ("t_maintain_pk_s.beff", 2902, 2)];

    private static readonly (string Name, int Radius, float Size, int Sound, int[] Numbers)[] everyday =
    [
        ("arrive", 200, 2, 0, [1, 80, 3151, 3154]),
        ("step", 20, 0.4f, 0, [3, 4]),
        ("rest", 90, 1, 0, [18]),
        ("struck", 40, 0.9f, 0, [24]),
        ("fall", 120, 1.6f, 0, [27]),
        ("coins", 60, 0.8f, Blows.Coins, [28, 30, 72, 73, 74, 75]),
        ("levelup", 320, 3, Blows.NewLevel, [31, 88, 98, 99, 1034]),
        ("medicine", 100, 1.2f, Blows.Medicine, [70, 71, 77, 78]),
        ("experience", 80, 1, 0, [81]),
        ("lightfoot", 70, 0.7f, 0, [200, 203, 206]),
        ("leave", 140, 1.4f, 0, [3152]),

        // The server names these, not their numbers: the two sides of a duel, and its ground.
        ("eff_bmu_A_s.beff", 110, 1.2f, 0, []),
        ("eff_bmu_B_s.beff", 110, 1.2f, 0, []),
        ("eff_bmu_side_s.beff", 500, 3, 0, []),

        // A seal being engraved, and how that ends.
        ("eff_gakin_s.beff", 140, 3, 0, []),
        ("eff_gakin_suc.beff", 320, 3, Blows.NewLevel, []),
        ("eff_gakin_fail.beff", 90, 1, 0, []),
    ];

    /// <param name="lands">Frame of the blow; 0 for none.</param>
    /// <param name="sound">Heard just before the blow lands; 0 for none.</param>
    private static Row Script(string name, int motion, int end, int lands, int sound, params object[] keys) =>
        Row.Of(name, motion, end, lands == 0 ? "" : $"{lands}:100", sound == 0 ? "" : $"{Math.Max(0, lands - 6)}:{sound}", JsonSerializer.Serialize(new { keys, next = "" }));

    /// <summary>It follows itself for as long as it is wanted.</summary>
    private static Row KillerAura(string name, float size)
    {
        var aura = new
        {
            package = KillerAuraMaker.Name,
            model = KillerAuraMaker.Name,
            caster = true,
            linked = true,
            stop = KillerAuraMaker.Frames,
            alpha = 1,
            pos = (float[])[0, 6, 0],
            scale = (float[])[size, size, size],
        };
        return Row.Of(name, 0, KillerAuraMaker.Frames, "", "", JsonSerializer.Serialize(new { keys = (object[])[aura], next = name }));
    }

    private static object Sparks(int from, int to, float size, bool onCaster = false, int height = 90) => new
    {
        package = Spark,
        model = Spark,
        caster = onCaster,
        linked = true,
        frame = from,
        stop = to,
        alpha = 1,
        fadeFrame = to - 8,
        fadeMs = 260,
        pos = (float[])[0, height, 0],
        scale = (float[])[size, size, size],
    };

    private static object Glow(int radius, bool onCaster) =>
        new { light = true, caster = onCaster, linked = true, frame = 0, stop = 20, radius, alpha = 1, pos = (float[])[0, 110, 0] };
}
