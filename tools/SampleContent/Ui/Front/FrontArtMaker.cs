using VQ.Engine;

namespace VQ.SampleContent;

/// <summary>Paints the screens before the world: their backdrops, the game's name, and what their buttons are made of.</summary>
public sealed class FrontArtMaker : IMaker
{
    private static readonly (string Path, Func<Picture> Paint)[] paintings =
    [
        ("UiSkin/bg", LakeAtDusk.Paint),
        ("UiSkin/LoginClassic/bg", TownAtDusk.Paint),
        ("UiSkin/CharacterSelect/bg", MoonTerrace.Paint),
        ("UiSkin/CharacterCreate/night", NightGarden.Paint),
        ("LoadingSplash", CliffAtNight.Paint),
    ];

    private static readonly (string Path, Func<Picture> Draw)[] drawings =
    [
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

    public IEnumerable<Job> Jobs(SampleFiles files) =>
    [
        .. paintings.Select(p => new Job("the picture " + p.Path, () => files.AddResource(p.Path + ".jpg", p.Paint().EncodeJpeg(93)))),
        new("the art of the first screens", () =>
        {
            foreach (var (path, draw) in drawings) files.AddResource(path + ".png", Bleed.Into(draw()).EncodePng());
        }),
    ];
}
