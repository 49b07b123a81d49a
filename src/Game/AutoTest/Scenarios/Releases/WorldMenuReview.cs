/*
 * Brings a new character into the world, walks it a short way, and checks the dock, the world menu
 * and the PK shortcut there. With -vqquickcolors it plays only QuickColorsCheck after the walk.
 * LookAtWorldMenu goes through the dock's menu button as a player would, and PressPk compares the
 * PK events before and after.
 */
using System.Collections;
using VQ.Game.Hud;

namespace VQ.Game.AutoTests;

/// <summary>The dock and the world's menu of a new character in the town square.</summary>
internal sealed class WorldMenuReview : ReleaseChecks
{
    private const int PkOn = 149, PkNotAllowed = 145; // numbered messages

    protected override IEnumerator Play()
    {
        // Eight hex digits of a new GUID keep the names of repeated runs apart.
        CharName = "Icon" + Guid.NewGuid().ToString("N")[..8];
        yield return Arrive();
        yield return Wait(() => Flow.Systems is { Visible: true } && HudUxel.Live != null, 30, "local player HUD");
        yield return Pause(3);
        Sync.MoveHeroTo(Sync.HeroPositionCm + new Vector3(0, 0, 1600));
        // Gives the walk time to begin. Otherwise the wait below could find the hero still
        // standing and end at once.
        yield return Pause(0.4f);
        yield return Wait(() => !Sync.HeroMoving, 15, "reach the town square for the preview");
        yield return Pause(0.5f);
        if (Boot.HasArg("-vqquickcolors"))
        {
            yield return Play<QuickColorsCheck>();
            yield break;
        }

        Check(Find(PkIcon) != null && Find(MallIcon) != null, "PK or mall missing from HUD");
        CheckWindowsDock();
        yield return LookAtWorldMenu();
        PressPk();
        if (Boot.HasArg("-vqreports197")) yield return Play<DecemberReports>();
    }

    private IEnumerator LookAtWorldMenu()
    {
        Trigger("icon-menu");
        var entry = Find("menu icon Compass");
        Check(entry != null, "World menu entry missing");
        Trigger(entry);
        yield return Pause(0.5f);

        var panel = Find("HUD/hud/world systems/panel");
        var icons = Pictures(panel, "world icon ");
        // The pictures alone don't pass: each button must also contain a localized label.
        Check(panel != null && icons.Length == 10 && About(panel.Scale.X, 0.75f)
            && icons.All(icon => icon.Texture != null && NodePath.All<LocalizedLabel>(ButtonOf(icon.Node).Node).Any()),
            "Missing art, system text or 75 percent PC index");
        Step($"Native development map {Sync.MapNum}; 10 textures with system labels, 75 percent panel, mall and top-up lead the dock");
        // The picture is taken once the frame has been drawn, so that it shows the open panel.
        yield return VQ.Engine.Wait.EndOfFrame;
        Record.Capture("world-menu.png", listed: true);
        NodePath.All<Button>(panel).First().Click();
    }

    private void PressPk()
    {
        var before = Game.Pk.Events.Count;
        Trigger(PkIcon);
        // Either answer proves that the shortcut arrived. Which one is due depends on whether PK
        // is allowed, and exactly one new event may appear.
        var expected = Game.Pk.PkAllow ? PkOn : PkNotAllowed;
        Check(Game.Pk.Events.Count == before + 1 && Game.Pk.Events.Last().Msg == expected,
            "HUD shortcut did not reach the PK mode handler");
        Step($"PK shortcut dispatched mode message {expected}");
    }
}
