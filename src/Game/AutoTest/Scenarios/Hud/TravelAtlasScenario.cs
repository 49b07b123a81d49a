/*
 * Drives the travel map from the HUD's map button to an arrival on another map. Play logs a new
 * character in and waits for the HUD and its skin, and then OpenByGlint, CheckRow and WarpToField
 * run in that order. Each relies on the state before it: OpenByGlint ends with the map open,
 * CheckRow reads the row and legend on it, and WarpToField pages through the same map and clicks
 * its warp. Two arguments shorten the run: -vqglintonly ends it after the opening, -vqrowpreview
 * leaves out the glint pictures and the warp.
 */
using System.Collections;
using VQ.Game.Hud;
using static System.FormattableString;

namespace VQ.Game.AutoTests;

/// <summary>
/// The glinting map button opens the travel map, which rates monsters for the hero's level and warps the hero to the field.
/// </summary>
[Plays("travelatlas")]
internal sealed class TravelAtlasScenario : WorldScenario
{
    /// <summary>
    /// Field is a constant because WarpToField matches it in a pattern, as well as comparing map
    /// ids with it.
    /// </summary>
    private const int Field = 19, Boar = 1;
    private const int GlintPictures = 18;
    private const float SpawnSlack = 300; // cm

    /// <summary>
    /// The index is the shade that TravelTable.Shade returns and also the number in "difficulty
    /// swatch i", so the order must match both. CheckRow translates an entry before it compares it
    /// with the screen.
    /// </summary>
    private static readonly string[] labels = ["ง่ายมาก", "ง่าย", "พอไหว", "ปานกลาง", "ท้าทาย", "ยาก", "กติกาพิเศษ"];

    protected override IEnumerator Play()
    {
        Check(Loopback.Server, "Atlas check requires local dev server");
        CharName = "Map" + Guid.NewGuid().ToString("N")[..8];
        yield return Arrive();
        yield return Wait(() => Sync.Ready && HudUxel.Live != null, 30, "local map HUD");
        yield return Wait(() => Flow.Systems is { Visible: true } && !Skin.Loading, 30, "the HUD in its skin");
        yield return Pause(1);

        yield return OpenByGlint();
        if (Boot.HasArg("-vqglintonly")) yield break;
        CheckRow();
        yield return Engine.Wait.EndOfFrame;
        Record.Capture("atlas-rerer.png", listed: true);
        if (!Boot.HasArg("-vqrowpreview")) yield return WarpToField();
    }

    /// <summary>
    /// Clicks the button three times, for open, closed and open again, so that the map is left open
    /// for CheckRow.
    /// </summary>
    private IEnumerator OpenByGlint()
    {
        var button = Find("map-expand button") as RectNode;
        Check(button != null, "Map icon missing");
        var glint = button.Find("pink map glint")?.Get<Image>();
        Check(glint is { TakesHits: false }, "Map sparkle blocks input");
        // The position is kept as a value from before the pause. The distance to it must reach 1,
        // or the glint counts as standing still.
        var before = glint.Rt.Anchored;
        yield return Pause(0.3f);
        // After a slow frame it may stand just one round further.
        for (var frame = 0; frame < 10 && Vector2.Distance(before, glint.Rt.Anchored) < 1; frame++) yield return null;
        Check(Vector2.Distance(before, glint.Rt.Anchored) >= 1, "Pink sparkle stationary");
        if (!Boot.HasArg("-vqrowpreview")) yield return FilmGlint(button);
        Hand.ClickObject(button);
        yield return Pause(0.4f);
        Check(Hud.LargeMapOpen, "Map icon did not open atlas");
        Hand.ClickObject(button);
        Check(!Hud.LargeMapOpen, "Map icon did not close atlas");
        Hand.ClickObject(button);
        yield return Pause(0.2f);
    }

    /// <summary>
    /// Writes the button's bounds beside the pictures, so that a reader of the files can find the
    /// glint in them.
    /// </summary>
    private IEnumerator FilmGlint(RectNode button)
    {
        var low = button.ToScreen(new(button.Rect.X, button.Rect.Y));
        var high = button.ToScreen(new(button.Rect.X + button.Rect.Width, button.Rect.Y + button.Rect.Height));
        // The order is left, top, right, bottom, rounded outwards, with y turned to count down
        // from the top. On a screen 1080 high, a button from y 900.2 to 960.7 gives a top of 1080
        // - 961 = 119 and a bottom of 1080 - 900 = 180.
        float[] bounds = [MathF.Floor(low.X), Screen.Height - MathF.Ceiling(high.Y), MathF.Ceiling(high.X),
            Screen.Height - MathF.Floor(low.Y)];
        Record.WriteFile("glint-bounds.txt", string.Join(' ', bounds));
        for (var i = 0; i < GlintPictures; i++)
        {
            Record.Capture($"glint-{i:00}.png");
            yield return Pause(0.06f);
        }
    }

    private void CheckRow()
    {
        var row = Find($"monster row {Boar}")?.Get<Image>();
        Check(Hud.LargeMapOpen && row is { Rt.Rect.Width: >= 650 }, "Rerer row not fully colored");
        var hero = TravelHero.Now();
        // Arguments are evaluated from left to right, so Against has set attack before it is
        // passed on as Shade's second argument.
        var shade = TravelTable.Shade(hero.Against(TravelAtlas.Data.Find(Boar)!, out var attack, out var endure), attack);
        // Must come before the lookups below, which use shade as an index into swatches and
        // labels.
        Check(shade < labels.Length, "The atlas can't rate the row's monster");

        var swatches = labels.Select((_, i) => Need($"difficulty swatch {i}").Get<Image>()!.Color.Packed).ToArray();
        // Seven different colours are needed first. If two swatches were alike, a match with the
        // row would not prove which rating it shows.
        Check(swatches.Distinct().Count() == labels.Length
            && row.Color.Packed == swatches[shade], "Difficulty colors differ between row and legend");
        var label = GameLanguage.Translate(labels[shade]);
        Check(row.Node.Children.Any(cell => cell.Get<Label>()?.Text == label), "Row does not reflect current hero");
        Step($"Actual hero attack {hero.Min}-{hero.Max}, kind 1 hits {attack} / {endure}, row {labels[shade]}");
    }

    private IEnumerator WarpToField()
    {
        for (var page = 0; page < 2; page++)
        {
            Hand.ClickObject(Need("atlas next"));
            yield return Pause(0.2f);
        }
        var warp = Find("atlas warp");
        Check(warp?.Get<Button>() is { Interactable: true }, "Map 19 warp unavailable");
        Step("Selected warp: " + warp.Children.Select(child => child.Get<Label>()?.Text).First(text => text != null));
        yield return Pause(12);

        // Read before the click and compared right after it without a yield, so the click itself
        // must raise the count by exactly one.
        var sent = Sync.MapMovesSent;
        Hand.ClickObject(Need("atlas warp"));
        Check(Sync.MapMovesSent == sent + 1, "Warp click did not submit a request");
        yield return Wait(() => Sync is { Ready: true, MapNum: Field }, 35, "MapServer accepted atlas travel to 19");
        var at = Sync.HeroPositionCm;
        var region = TravelAtlas.Data.Maps.First(map => map.Id == Field);
        var place = Invariant($"({at.X:F2}, {at.Y:F2}, {at.Z:F2})");
        // Only X and Z are compared, each on its own, so the allowed area is a square. With a
        // spawn X of 1000, an arrival at 1300 passes and one at 1301 fails. The height appears
        // only in the text.
        Check(Math.Abs(at.X - region.X) <= SpawnSlack && Math.Abs(at.Z - region.Z) <= SpawnSlack, "Arrival outside server spawn: " + place);
        Step($"Arrived on local map 19 at {place} vs server spawn {region.X},{region.Z}");
    }
}
