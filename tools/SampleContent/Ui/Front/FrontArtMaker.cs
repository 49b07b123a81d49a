/*
 * Draws the whole table of front art in a single job, in the order of the table, and stores each
 * picture as PNG under its path. Nothing is drawn before the job runs. Since the pictures share
 * the job, one that throws also stops those after it.
 */
using VQ.Engine;

namespace VQ.SampleContent;

/// <summary>Draws what stands on the screens before the world: the game's name, portraits, and what buttons are made of.</summary>
public sealed class FrontArtMaker : IMaker
{
    /// <summary>
    /// Each entry holds the method and not its result. A further picture needs just a line here,
    /// with its path given without the ending.
    /// </summary>
    private static readonly (string Path, Func<Picture> Draw)[] drawings =
    [
        ("AppIcon", Logo.Icon),
        ("UiSkin/logo", Logo.Paint),
        ("UiSkin/LoginClassic/wordmark", LoginArt.Wordmark),
        ("UiSkin/LoginClassic/frame", LoginArt.Frame),
        ("UiSkin/LoginClassic/submit", LoginArt.Submit),
        ("UiSkin/LoginClassic/lock", LoginArt.Lock),
        ("UiSkin/LoginClassic/account", LoginArt.Account),
        ("UiSkin/CharacterSelect/portraits", Portraits.Paint),
        ("UiSkin/CharacterSelect/jade", SelectArt.Jade),
        ("UiSkin/CharacterSelect/amber", SelectArt.Amber),
        ("UiSkin/CharacterSelect/plaque", SelectArt.Plaque),
        ("UiSkin/CharacterSelect/enter", SelectArt.Enter),
        ("UiSkin/CharacterCreate/weapons", StarterWeapons.Paint),
    ];

    public IReadOnlyList<string> Sources => ["Ui/Front/", "Ui/Lacquer.cs", "Ui/Skin/KitPieces.cs"];

    public IEnumerable<Job> Jobs(SampleFiles files) =>
    [
        new("the art of the first screens", () =>
        {
            // The bleed goes into the finished picture before it is encoded. PNG keeps the
            // transparency, which the JPEG of the backdrops could not.
            foreach (var (path, draw) in drawings) files.AddResource(path + ".png", Bleed.Into(draw()).EncodePng());
        }),
    ];
}
