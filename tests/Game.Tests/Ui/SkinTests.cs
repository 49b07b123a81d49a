/*
 * Checks how Skin reads skin.json, places sprites on pages, and loads and releases their pictures.
 * Tests put files into the application's resources with Package, and the last one also publishes
 * newer ones through a MapWorld. Skin is static and keeps what it has read, so the files must be
 * in place before the first question to it. Pictures of the content load over several frames, and
 * Skin.Version is what the test waits on.
 */
using VQ.Game.Tests.World;

namespace VQ.Game.Tests;

public sealed class SkinTests : UiTest
{
    // Numbers come as texts, too, and pages as wide as one number says.
    private const string Document = """
        {"atlases": {
           "kit": {"where": "base", "file": "old/kit901.png", "w": 64, "h": 256},
           "hud": {"file": "hud.png", "sha256": "of an older picture", "w": 30, "h": 30},
           "skill": {"file": "skill.png", "w": 512, "h": 512},
           "create": {"file": "create.png", "w": 8, "h": 8}},
         "sprites": {
           "kit.window": {"atlas": "kit", "x": 12.9, "y": 10, "w": 20, "h": 40, "border": [8, 4, 12, 6], "units": ["12", null, 40, 50], "pageUnits": 1280},
           "kit.close": {"atlas": "kit", "x": "7", "w": 5, "h": 5, "border": [8, 4, 12], "units": [1, 2, 3]},
           "hud.bar": {"atlas": "hud", "w": 30, "h": 15},
           "skill.page": {"atlas": "skill", "w": 9, "h": 9}},
         "pages": {"hud": {"units": [1280], "quick": {"size": "64", "none": true}, "slots": {"logo": {"units": [1, 2, 3, 4]}, "cut": {"units": [1, 2]}}}},
         "stage": {"feet": [0.4]}}
        """;

    public SkinTests() => Skin.Reset();     // other tests have looked for one

    [Fact]
    public void The_document_is_read_as_its_tools_write_it()
    {
        Package("UiSkin/skin.json", Bytes(Document));
        // The atlas names old/kit901.png, yet only the last part of that path is looked for in
        // UiSkin.
        Package("UiSkin/kit901.png", Png(64, 256));

        var window = Skin.Get("kit.window")!;
        // The document counts y from the top, areas from the bottom: 256 - 10 - 40 = 206. The 12.9
        // is cut to 12, and the border's second and fourth numbers change places.
        Assert.Equal((new Rect(12, 206, 20, 40), new Border(8, 6, 12, 4)), (window.Area, window.Border));
        Assert.Same(window, Skin.Get("kit.window"));
        Assert.True(Skin.Place("kit.window", out var place, out var page));
        // In units a text is read as its number and null as 0.
        Assert.Equal((new Rect(12, 0, 40, 50), 1280f), (place, page));

        // Unlike a text in units, the x given as "7" counts as 0, and a border of three numbers is
        // no border.
        Assert.Equal((0f, true), (Skin.Get("kit.close")!.Area.X, Skin.Get("kit.close")!.Border.IsEmpty));
        Assert.False(Skin.Place("kit.close", out place, out page));
        // A failed Place still sets both results.
        Assert.Equal((default, 1280f), (place, page));
        Assert.True(Skin.PlaceOf("hud/logo", out place, out _));
        Assert.Equal(new Rect(1, 2, 3, 4), place);
        Assert.False(Skin.PlaceOf("hud/cut", out _, out _));
        Assert.Equal([64f], Skin.Numbers("hud/quick/size")!);
        Assert.Null(Skin.Numbers("hud/quick/none"));
        Assert.Equal((false, null), (Skin.Known("other"), Skin.Get(null)));
    }

    [Theory]
    [InlineData("{\"sprites\": {\"kit.close\": {\"units\": [1, \"wide\"]}}}")]
    [InlineData("{\"sprites\": {\"kit.close\": {}}, \"pages\": {\"hud\": {\"units\": [], \"slots\": {}}}}")]
    [InlineData("{\"sprites\": ")]
    public void A_damaged_document_leaves_the_plain_look(string document)
    {
        // The first two documents are well-formed JSON, so parsing alone does not make one usable.
        Package("UiSkin/skin.json", Bytes(document));
        Assert.False(Skin.Ready);
        Assert.Same(Ui.Rounded, Ui.CloseButton(Boot.Root!, null).Image.Sprite);
    }

    [Fact]
    public void Pictures_of_the_content_come_when_they_are_wanted_and_go_when_they_are_released()
    {
        Package("UiSkin/skin.json", Bytes(Document));
        Assert.Null(Skin.Get("hud.bar"));
        Assert.Equal("4 sprites, hud -, skill -, create -", Skin.Summary());

        using var world = new MapWorld()
            .Add("ui/skin/hud.png", Png(60, 40))
            .Add("ui/skin/skill.png", Png(512, 256))
            .Add("ui/skin/skin.json", Bytes("""
                {"atlases": {"hud": {"w": 60, "h": 40}, "kit": {"w": 1}, "more": {"w": 1}}, "stage": {"feet": [0, 0]},
                 "sprites": {"hud.bar": {"atlas": "hud", "w": 60, "h": 20}, "kit.window": {"atlas": "kit", "w": 1}}}
                """))
            .Publish();
        Boot.Root!.Add<UiTicker>().Start(Content.Init());
        world.Until(() => Content.Manifest != null);

        var version = Skin.Version;
        // The question for the sprite starts its loading, while the size is already known from the
        // packaged document: 30 x 15 pixels at 1.5 to the unit.
        Assert.Equal((null, new Vector2(20, 10)), (Skin.Get("hud.bar"), Skin.Size("hud.bar")));
        Skin.Preload("skill");
        Skin.Preload("create");
        world.Until(() => Skin.Version == version + 3);

        // The content's own document knows its picture better; what is packaged stays.
        var bar = Skin.Get("hud.bar")!;
        Assert.Equal(new Rect(0, 20, 60, 20), bar.Area);
        // The content's entry for the kit, 1 wide, does not replace the packaged 20 x 40.
        Assert.Equal(new Vector2(20, 40) / Skin.PixelsPerUnit, Skin.Size("kit.window"));
        Assert.Null(Skin.Get("skill.page"));
        // The skill picture has the wrong height and still reads as ready; the missing sprite and
        // the warning tell that it is not used.
        Assert.Equal("4 sprites, hud ready, skill ready, create MISSING", Skin.Summary());
        Assert.Contains(world.Warnings, w =>
            w.EndsWith("ui/skin/skill.png is 512 x 256, skin.json of this build expects 512 x 512 - not used", StringComparison.Ordinal));

        // A released picture may still be drawn until its window is rebuilt.
        Skin.Release("hud");
        Assert.Contains(bar.Texture, Texture.Loaded);
        // This question starts loading a second copy, which raises the version once more.
        Assert.Null(Skin.Get("hud.bar"));
        world.Until(() => Skin.Version == version + 4);
        Assert.NotSame(bar, Skin.Get("hud.bar"));
        MapWorld.Frames(3);
        Assert.DoesNotContain(bar.Texture, Texture.Loaded);
    }

    private static byte[] Bytes(string text) => System.Text.Encoding.UTF8.GetBytes(text);

    private static byte[] Png(int width, int height) => new Picture(width, height, new byte[width * height * 4]).EncodePng();
}
