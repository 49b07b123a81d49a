/*
 * Checks what the HUD draws over the game: the frames of hero and target, system lines, floating
 * numbers and guild-style marks in 16-bit colour. Values go in through the setters of Hud, and the
 * tests read the node tree by path after letting frames pass. The numbers that rise in a fight
 * also need a main camera, which those tests create, to turn a place in the world into one on the
 * screen. Unpack is tested by itself.
 */
namespace VQ.Game.Tests;

public sealed class HudFrameTests : HudTest
{
    [Fact]
    public void A_rebuild_brings_back_the_values_and_all_that_was_open()
    {
        Show();
        Hud.SetHero("Lin", 7);
        Hud.SetVitals(30, 120, 5, 0, 1, 3);
        Hud.SetTarget(new TargetInfo { Name = "Wolf", Level = 3, MonsterKind = 44, CanAttack = true });
        Hud.SetBanner("10");
        Hud.SetRevive(2);
        Hud.OpenMenu();
        Hud.ShowConfirm("sure?", "yes", "no", () => Raised.Add("yes"), null);
        // Kept to prove that the resize really replaced the layer and did not just move it.
        var old = Hud.Layer;

        Resize(720, 1280);

        Assert.False(old.Alive);
        Assert.Equal(["HP", "30 / 120", "MP", "5 / 0", "เกราะ", "0 / 0", "EXP", "33.33%", "7", "Lin"], Texts("hero frame"));
        // The bar is filled by its right anchor: 30 of 120 gives 0.25. Mana has a maximum of zero,
        // where no share can be worked out, so its fill is hidden.
        Assert.Equal(0.25f, At("hero frame/hp-track/groove/hp-fill").AnchorMax.X);
        Assert.False(Sees("hero frame/mp-track/groove/mp-fill"));
        Assert.Contains("Lv 3  Wolf", Texts("target frame"));
        Assert.True(Sees("banner"));
        Assert.True(Sees("menu/panel"));
        // The click shows that the callback survived the rebuild along with the text.
        Click(At("dialog/panel/button yes"));
        Hud.CloseMenu();
        Click(At("revive/button " + Txt.ReviveSaved));
        Assert.Equal(["yes", "revive 1"], Raised);
    }

    [Fact]
    public void A_selected_NPC_has_a_nameplate_on_the_PC()
    {
        Show();
        Hud.SetTarget(new TargetInfo { Name = "Smith", CanTalk = true });

        Assert.Equal(["Smith", "×", "สนทนา"], Texts("target frame"));
        Assert.True(Hud.IsPointerOverUi(At("target frame/npc nameplate").ScreenRect.Center), "a click on the plate walks the hero off");
        Click(At("target frame/npc nameplate/action/button สนทนา"));
        Click(At("target frame/npc nameplate/button ×"));
        Assert.Equal(["talk", "clear"], Raised);
    }

    [Fact]
    public void System_lines_are_the_last_five_and_fade_unless_a_sink_takes_them()
    {
        Show();
        foreach (var line in new[] { "1", "2", "", "3", "4", "5", "6" }) Hud.AddSystemMessage(line);
        Hud.SystemMessageSink = Raised.Add;
        Hud.AddSystemMessage("7");

        Assert.Equal(["6", "5", "4", "3", "2"], Lines());
        Assert.Equal(["7"], Raised);
        Frames(13 * 60);
        Assert.Empty(Lines());

        IEnumerable<string> Lines() => Hud.Layer.Children.Select(node => node.Get<Label>()?.Text ?? "").Where(text => text != "");
    }

    [Fact]
    public void Rising_texts_fan_out_and_their_labels_are_used_again()
    {
        Show();
        new Node("camera").Add<Camera>().IsMain = true;
        for (var i = 0; i < 4; i++) Hud.FloatText(new Vector3(0, 0, 5), $"{i}", FloatKind.Damage);
        Frames();

        // The texts take three columns, 22 apart around the middle at 640, and the fourth begins
        // again with the first.
        Assert.Equal([618f, 640, 662, 618], At("floaters").Children.Select(label => MathF.Round(((RectNode)label).Anchored.X)));
        Frames(70);
        Hud.FloatText(new Vector3(0, 0, 5), "again", (FloatKind)99);
        Assert.Equal(["again"], Texts("floaters"));
        // The earlier labels had run out after the 70 frames, so the new text takes one of them
        // and the count stays at four. It also shows that a kind outside the enum is still drawn.
        Assert.Equal(4, At("floaters").Children.Count);
    }

    [Fact]
    public void In_a_fight_of_many_no_other_number_covers_the_players_own()
    {
        Show();
        new Node("camera").Add<Camera>().IsMain = true;
        for (var blow = 0; blow < 60; blow++)
        {
            Hud.FloatText(new Vector3(0, 0, 5), "-1", FloatKind.Damage, own: false);
            // The player's own numbers come at blows 10, 30 and 50, in the midst of the others.
            if (blow % 20 == 10) Hud.FloatText(new Vector3(0, 0, 5), "-99", FloatKind.Damage);
            Frames();
            var heights = At("floaters").Children.Where(label => label.Active)
                .ToLookup(label => label.Get<Label>()!.Text, label => ((RectNode)label).Anchored.Y);
            // A lookup gives an empty sequence for a missing key, so this passes while no number
            // of the player's is up.
            foreach (var own in heights["-99"]) Assert.All(heights["-1"], other => Assert.True(Math.Abs(other - own) > 23));
            // The limit comes to 632: the middle at 360, an offset of 38, six lines of 24, and 90
            // for the rise.
            Assert.True(heights["-1"].Max() < 360 + 38 + 6 * 24 + 90, "a number rises above its six lines");
        }
    }

    [Fact]
    public void A_mark_arrives_top_row_first_in_sixteen_bits()
    {
        var bytes = new byte[16 * 12 * 2];
        // The low byte comes first, so 00 F8 is F800: five full bits of red, which give 248. The
        // last two bytes make 07FF, full green and blue, or 252 and 248.
        bytes[1] = 0xF8;
        (bytes[^2], bytes[^1]) = (0xFF, 0x07);

        var pixels = MarkTextures.Unpack(bytes, 12);

        // The rows are turned over: the first pixel read lands at the start of the last of the 12
        // rows, and the last one at the end of the first row.
        Assert.Equal(Color.Bytes(248, 0, 0).Packed, pixels[11 * 16]);
        Assert.Equal(Color.Bytes(0, 252, 248).Packed, pixels[15]);
    }
}
