/*
 * Builds two tables from one list of events: the scripts that show a light or a flash, and the
 * rows that lead from a number to a script's name. The list onFoot holds each event once, and All
 * adds a second, larger script under another name for those that have numbers for a titan. Scripts
 * and Numbers both read All, so a name in one table is also in the other. An event with a light is
 * drawn by Shown, and one without goes to Effects.Flash.
 */
using System.Text.Json;
using static VQ.SampleContent.EventLight;

namespace VQ.SampleContent;

/// <summary>What is seen when something happens without a skill. Servers and client name these scripts by number or by name.</summary>
internal static class EventEffects
{
    private const string OnTitan = "t_";
    /// <summary>
    /// This is both the factor for the titan copies and the plain size of a few scripts in the
    /// list, such as "mount", so a change moves both. The copy of "struck" becomes 1.7 * 2 = 3.4.
    /// </summary>
    private const float TitanSize = 2;

    /// <param name="Light">Null shows the flash of a blow.</param>
    /// <param name="Numbers">A script that is asked for by its name needs one too.</param>
    private sealed record Script(string Name, EventLight? Light, params int[] Numbers)
    {
        public float Size { get; init; } = 1;
        /// <summary>
        /// Played from frame 0; 0 leaves the cell empty. It counts only together with a light,
        /// because Effects.Flash takes no sound.
        /// </summary>
        public int Sound { get; init; }

        /// <summary>The numbers of the same around a titan.</summary>
        public int[] Titan { get; init; } = [];
    }

    /// <summary>
    /// Each number here becomes a row of its own, so a number entered twice would give two rows
    /// with the same key. A script may list several numbers, all leading to the same name.
    /// </summary>
    private static readonly Script[] onFoot =
    [
        new("arrive", PaleBreath, 1, 80, 3151, 3154),
        new("leave", PaleBreath, 3152),
        new("step", Dust, 3, 4),
        new("lightfoot", Wind, 200, 203, 206) { Titan = [3629, 3632, 3635, 3671, 3673, 3675] },
        new("rest", Calm, 18) { Size = 0.7f },
        new("struck", null, 24) { Size = 1.7f, Titan = [3264] }, // a smaller one is hidden inside the body
        new("fall", null, 27) { Size = 2.4f },
        new("monster_stun_s.beff", Stars, 2903),
        new("monster_stun_e.beff", Stars, 2904),

        new("coins", Coins, 28) { Sound = Blows.Coins, Titan = [3268] },
        new("item", Glints, 30, 72, 73, 74, 75) { Size = 0.9f, Sound = Blows.Coins, Titan = [3270, 3312, 3313, 3315] },
        new("experience", JadeMotes, 81) { Size = 0.7f, Titan = [3319] },
        new("levelup", GoldPillar, 31, 88) { Sound = Blows.NewLevel, Titan = [3271, 4088] },
        new("first_stage", JadePillar, 98) { Size = 1.2f, Sound = Blows.NewLevel },
        new("second_stage", VioletPillar, 99) { Size = 1.2f, Sound = Blows.NewLevel },
        new("m_ba_082.beff", Firework, 82, 1034) { Sound = Blows.NewLevel },
        new("petals", Petals, 1036),
        new("fondness", RoseMotes, 3153, 3200, 3204),

        new("m_ba_070.beff", RedMotes, 70) { Sound = Blows.Medicine, Titan = [3310] },
        new("m_ba_071.beff", BlueMotes, 71) { Sound = Blows.Medicine, Titan = [3311] },
        new("m_ba_077.beff", RoseMotes, 77) { Sound = Blows.Medicine, Titan = [3317] },
        new("m_ba_078.beff", JadeMotes, 78) { Sound = Blows.Medicine, Titan = [3318] },

        new("maintain_pk_s.beff", RedAura, 2901) { Titan = [2902] },
        new("set_blood_s.beff", RoseAura, 2905),
        new("spirit", GoldAura, 1035),
        new("first_spirit", JadeAura, 888),
        new("second_spirit", VioletAura, 889),

        new("m_summon01.beff", GoldAura, 2906) { Size = TitanSize },
        new("mount", GoldRings, 3624) { Size = TitanSize, Sound = Blows.Blessing },
        new("dismount", PaleRings, 3625) { Size = TitanSize },
        new("thrown", RedRings, 3626) { Size = TitanSize },

        // The two sides of a duel, and its ground.
        new("eff_bmu_A_s.beff", RedRings, 2907),
        new("eff_bmu_B_s.beff", PaleRings, 2908),
        new("eff_bmu_side_s.beff", GoldRings, 2909) { Size = 3 },

        // A seal being engraved, and how that ends.
        new("eff_gakin_s.beff", GoldRings, 2910) { Size = 1.5f },
        new("eff_gakin_suc.beff", GoldPillar, 2911) { Size = 1.5f, Sound = Blows.NewLevel },
        new("eff_gakin_fail.beff", RedRings, 2912),
    ];

    /// <summary>
    /// The copies keep the light and the sound and change only name, numbers and size: "item" of
    /// size 0.9 gives "t_item" of size 1.8 under 3270, 3312, 3313 and 3315.
    /// </summary>
    private static IEnumerable<Script> All => onFoot.Concat(
        from script in onFoot
        where script.Titan.Length > 0
        select script with { Name = TitanName(script.Name), Numbers = script.Titan, Size = script.Size * TitanSize });

    /// <summary>
    /// The list on foot is enough, since a titan's copy has the same light. OfType drops the nulls
    /// of the plain flashes.
    /// </summary>
    public static IEnumerable<EventLight> Lights => onFoot.Select(script => script.Light).OfType<EventLight>().Distinct();

    public static IEnumerable<Row> Scripts() =>
        All.Select(script => script.Light is { } light ? Shown(script, light) : Effects.Flash(script.Name, script.Size));

    /// <summary>Number, script for men, script for women.</summary>
    public static IEnumerable<Row> Numbers() =>
        from script in All from number in script.Numbers select Row.Of(number, script.Name, script.Name);

    /// <summary>
    /// The prefix takes the place of a leading "m_" and is otherwise put in front: "m_ba_070.beff"
    /// becomes "t_ba_070.beff", and "levelup" becomes "t_levelup".
    /// </summary>
    private static string TitanName(string name) => OnTitan + (name.StartsWith("m_", StringComparison.Ordinal) ? name[2..] : name);

    private static Row Shown(Script script, EventLight light)
    {
        // At 30 frames a second, 12 frames give a fade of 400 ms. The fade starts that many frames
        // before the end, so a light needs more than 12 frames for it to start after frame 0.
        const int FadeFrames = 12;
        var key = new
        {
            package = light.Name,
            model = light.Name,
            caster = true,
            linked = true,
            stop = light.Frames,
            alpha = 1,
            fadeFrame = light.Frames - FadeFrames,
            fadeMs = light.Loops ? 0 : FadeFrames * 1000 / 30,
            pos = (float[])[0, 6, 0],
            scale = (float[])[script.Size, script.Size, script.Size],
        };
        // A looping light names its own script as the next one and has no fade, so that no gap
        // shows between rounds. A titan's copy already has its prefixed name here and so repeats
        // itself, not the smaller script.
        var visuals = JsonSerializer.Serialize(new { keys = (object[])[key], next = light.Loops ? script.Name : "" });
        // The cells must keep the order of Effects.Script, because the flashes in the same table
        // are built there. The empty one is the frame of a blow, which an event does not have.
        return Row.Of(script.Name, 0, light.Frames, "", script.Sound == 0 ? "" : $"0:{script.Sound}", visuals);
    }
}
