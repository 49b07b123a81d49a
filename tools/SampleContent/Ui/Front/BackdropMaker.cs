/*
 * Turns a table of paths and painters into one job for each picture; the painting and the JPEG
 * encoding happen only when that job runs.
 */
using VQ.Engine;

namespace VQ.SampleContent;

/// <summary>Paints the backdrops of the screens before the world.</summary>
public sealed class BackdropMaker : IMaker
{
    /// <summary>
    /// Paths have no ending here, since Jobs adds it to the resource name.
    /// </summary>
    private static readonly (string Path, Func<Picture> Paint)[] paintings =
    [
        ("UiSkin/bg", LakeAtDusk.Paint),
        ("UiSkin/LoginClassic/bg", TownAtDusk.Paint),
        ("UiSkin/CharacterSelect/bg", MoonTerrace.Paint),
        ("UiSkin/CharacterCreate/night", NightGarden.Paint),
        ("LoadingSplash", CliffAtNight.Paint),
    ];

    public IReadOnlyList<string> Sources => ["Ui/Front/"];

    public IEnumerable<Job> Jobs(SampleFiles files) =>
        paintings.Select(p => new Job("the picture " + p.Path, () => files.AddResource(p.Path + ".jpg", p.Paint().EncodeJpeg(93))));
}
