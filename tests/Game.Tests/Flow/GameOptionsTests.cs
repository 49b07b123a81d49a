/*
 * Checks how game options are loaded, saved, merged and applied. GameOptions translates between
 * stored settings and a set of values, and some tests write the setting keys directly to play the
 * part of another window or an earlier session. Several results land in global state such as
 * Quality, NameOptions, Window and GameLoop, so a test that changes these has to mind what it
 * leaves behind.
 */
namespace VQ.Game.Tests.Flow;

public sealed class GameOptionsTests
{
    public GameOptionsTests() => Settings.FileName = "";

    [Fact]
    public void Initial_options_differ_from_reset_ones_in_three_values()
    {
        var untouched = GameOptions.Load();
        var reset = GameOptions.Defaults();
        Assert.Equal((100, 75, 75), (untouched.Sight, untouched.BgmVolume, untouched.EnvVolume));
        Assert.Equal((75, 100, 100), (reset.Sight, reset.BgmVolume, reset.EnvVolume));
        // With the three known differences evened out, everything else must match. An option added
        // with unequal initial and reset values fails here.
        untouched.Sight = 75;
        untouched.BgmVolume = 100;
        untouched.EnvVolume = 100;
        Assert.Equivalent(reset, untouched);
    }

    [Fact]
    public void Every_option_comes_back_as_it_was_saved()
    {
        var v = GameOptions.Defaults();
        // Goes through the fields by reflection, so a new option is covered without a change here.
        // Switches are inverted and every other field is set to 60, which differs from the
        // defaults checked above.
        foreach (var field in typeof(GameOptions.Values).GetFields())
            field.SetValue(v, field.GetValue(v) is bool on ? !on : 60);
        GameOptions.Save(v);
        Assert.Equivalent(v, GameOptions.Load());
        // The fallback of 1 tells a stored 0 from a key that was never written.
        Assert.Equal((0, 30), (Settings.Int("vq.options.whisper", 1), Settings.Int("vq.graphics.fps")));
        Assert.False(NameOptions.Guild || NameOptions.Party || NameOptions.Others);
        // 63 is 1 + 2 + 4 + 8 + 16 + 32, so the six lowest flags are all set.
        Assert.Equal(63, GameOptions.Flags(v));
    }

    [Fact]
    public void A_window_saves_only_what_was_changed_in_it()
    {
        Settings.Set("vq.graphics.sight", 25); // the other window goes lower than this one
        // Loaded twice because one copy is edited while the other stays as the window found it.
        // Changes compares the two.
        var opened = GameOptions.Load();
        var shown = GameOptions.Load();
        shown.BgmVolume = 10;
        shown.NameOthers = false;
        // Stands for a change made elsewhere while the window is open. It is in neither copy.
        Settings.Set(GameOptions.HidePlayersKey, 1);
        var changes = GameOptions.Changes(opened, shown);
        // Reads the settings afresh and lays the changes over them, so the edited volume and the
        // players hidden meanwhile both appear.
        shown = GameOptions.Load(changes);
        Assert.Equal((10, true, false), (shown.BgmVolume, shown.HidePlayers, shown.NameOthers));
        Assert.True(GameOptions.Save(changes));
        // Sight keeps its 25 because it was not changed in the window. Saving the full set of
        // values could have overwritten it.
        Assert.Equal((10, 25, true), (Volumes.Volume(Volumes.Music), Settings.Int("vq.graphics.sight"), GameOptions.HidePlayers));
        Assert.False(NameOptions.Guild || NameOptions.Party || NameOptions.Others);
    }

    [Theory]
    [InlineData(0, 120, 60, 60)]
    [InlineData(0, 50, 0, 45)]
    [InlineData(1, 120, 60, 100)]
    [InlineData(1, 20, 60, 50)]
    public void The_field_of_view_is_the_players_or_the_maps(int own, int ownFov, float mapFov, float expected)
    {
        Settings.Set("vq.opt.gamma", own);
        Settings.Set("vq.opt.gammavalue", ownFov);
        // Without the player's own angle the map's counts, and a map that gives 0 gets 45. With it
        // the map is ignored, and the angle is held between 50 and 100: 120 becomes 100, and 20
        // becomes 50.
        Assert.Equal(expected, GameOptions.Fov(mapFov));
    }

    [Fact]
    public void Economy_lowers_the_pictures_cost_and_brings_it_back()
    {
        // Applied once without economy, so that the values remembered are those this method sets
        // and not what happened to be there.
        GameOptions.ApplyEconomy();
        var before = (Quality.Samples, Quality.Anisotropic, Quality.BonesPerVertex, Quality.Detail);
        Settings.Set(GameOptions.EconomyKey, 1);
        GameOptions.ApplyEconomy();
        Assert.Equal((0, false, 2, 0.7f), (Quality.Samples, Quality.Anisotropic, Quality.BonesPerVertex, Quality.Detail));
        Settings.Delete(GameOptions.EconomyKey);
        GameOptions.ApplyEconomy();
        Assert.Equal(before, (Quality.Samples, Quality.Anisotropic, Quality.BonesPerVertex, Quality.Detail));
    }

    [Fact]
    public void The_stored_rhythm_and_frame_rate_hold_from_the_start()
    {
        var vsync = Window.VSync;
        var rate = GameLoop.TargetFrameRate;
        // Stores the opposite of the present value, so that the check cannot pass if the launch
        // leaves it alone.
        Settings.Set("vq.opt.vsync", vsync ? 0 : 1);
        Settings.Set("vq.graphics.fps", 30);
        // The launch builds a scene and changes settings that outlive the test, so they are put
        // back even if the check fails.
        try
        {
            App.Launch();
            Assert.Equal((!vsync, 30), (Window.VSync, GameLoop.TargetFrameRate));
        }
        finally
        {
            Scene.Clear();
            Boot.Root = null;
            Window.VSync = vsync;
            GameLoop.TargetFrameRate = rate;
        }
    }
}
