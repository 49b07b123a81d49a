/*
 * Sculpts the titan and its wearable pieces into model files, and writes the JSON index by which
 * they are found. Jobs takes the rig and scale from Colossus, then yields one job for the index,
 * one for the animated body and one for each piece. The order of the parts table gives the numbers
 * in the WornModel properties and in modList, so these must change together.
 */
using System.Text.Json;
using VQ.Actors;

namespace VQ.SampleContent;

/// <summary>The titan with a hero's motions, what it can wear, and the index that names these.</summary>
internal sealed class TitanMaker : IMaker
{
    public const string FaceFile = "TITANFACE01.MOD";

    // Knuckles are named once, and have a file for each hand.
    private const string KnucklesFile = "TITANFIST01.MOD";

    // An item names its model by its place here.
    private static readonly (string File, Action<Colossus> Sculpt)[] parts =
    [
        ("TITANHELM01.MOD", titan => titan.Helmet()),
        ("TITANBODY01.MOD", titan => titan.Cuirass()),
        ("TITANHAND01.MOD", titan => titan.Gauntlets()),
        ("TITANLEGS01.MOD", titan => titan.Greaves()),
        ("TITANCLOAK01.MOD", titan => titan.Cloak()),
        ("TITANSHIELD01.MOD", titan => titan.Shield()),
        (FaceFile, titan => titan.Face()),
    ];

    /// <summary>
    /// These two get a model and a path in the index but no number in modList, where KnucklesFile
    /// stands for both.
    /// </summary>
    private static readonly (string File, Action<Colossus> Sculpt)[] hands =
    [
        ("TITANFIST01_R.MOD", titan => titan.Knuckles(Joints.HandR)),
        ("TITANFIST01_L.MOD", titan => titan.Knuckles(Joints.HandL)),
    ];

    /// <summary>
    /// The number is the row in parts: a row put in above the gauntlets would leave 2 naming the
    /// new piece.
    /// </summary>
    public static WornModel Helmet => new(BodyPart.Helmet, 0);
    public static WornModel Cuirass => new(BodyPart.Body, 1);
    public static WornModel Gauntlets => new(BodyPart.Hand, 2);
    public static WornModel Greaves => new(BodyPart.Foot, 3);
    public static WornModel Cloak => new(BodyPart.Body, 4);
    public static WornModel Shield => new(BodyPart.Hand, 5);
    /// <summary>
    /// The parts take 0 to 6, so this is 7, the place where Append puts KnucklesFile in modList.
    /// </summary>
    public static WornModel Knuckles => new(BodyPart.Weapon, parts.Length);

    public IReadOnlyList<string> Sources => ["Models/", "Titans/"];

    public IEnumerable<Job> Jobs(SampleFiles files)
    {
        var rig = Colossus.Build.Rig();
        var scale = Colossus.Build.Scale;
        yield return new("the list of titans", () => files.AddContent(TitanIndex.Path, JsonSerializer.SerializeToUtf8Bytes(new
        {
            kinds = new Dictionary<string, string> { ["1"] = "titan/colossus.vqcm" },
            parts = parts.Concat(hands).ToDictionary(part => part.File, part => $"titan/{Name(part.File)}.vqcm"),
            modList = parts.Select(part => part.File).Append(KnucklesFile).Select(file => new { file }),
        })));
        yield return new("the titan", () =>
        {
            var figure = new Sculpture(rig, "titan_colossus.png", 1024, scale);
            new Colossus(figure, rig).Body();
            HeroMotions.AddTo(figure.File, new MotionBaker(rig, Steps.Legs, Steps.Arms, Steps.Hanging, scale), scale, Steps.AtEase);
            GroundShadow.AddTo(figure.File, 0.6f * scale, 0.6f * scale);
            figure.Save(files, "titan/colossus");
        });
        foreach (var (file, sculpt) in parts.Concat(hands))
            yield return new($"the titan's {Name(file)}", () =>
            {
                var figure = new Sculpture(rig, $"{Name(file)}.png", 256, scale, Vqcm.FlagPart);
                sculpt(new(figure, rig));
                figure.Save(files, $"titan/{Name(file)}");
            });
    }

    /// <summary>
    /// TITANFIST01_R.MOD becomes titanfist01_r. The index and the saving jobs both use this, so
    /// their paths agree.
    /// </summary>
    private static string Name(string file) => Path.GetFileNameWithoutExtension(file).ToLowerInvariant();
}
