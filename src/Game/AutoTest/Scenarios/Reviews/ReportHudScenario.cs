using System.Collections;
using static VQ.Game.AutoTests.ReportForm;

namespace VQ.Game.AutoTests;

/// <summary>On the touch HUD: the switch for the controls, the ring that shows what a skill will strike, and a bug report.</summary>
[Plays("reporthud")]
internal sealed class ReportHudScenario : WorldScenario
{
    private const string Ring = "Touch skill area";
    private const int SkillAroundCaster = 100, SkillAtOneTarget = 101;
    private const int RangeOption = 2, RangeOfOption = 200;

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        SwitchControls();
        yield return SkillArea();
        yield return With<ReportForm>().Fill("ทดสอบรายงานบัคพร้อมรูป");
        yield return Shot("report");
        if (!Loopback.ReportReceiver) yield break;
        AttachPicture();
        yield return Pause(1);
        Check(PictureAttached, "no screenshot attached");
        yield return Send(10, "server receipt");
    }

    /// <summary>In cm. The ring is a band, whose first two points lie on either side of its middle line.</summary>
    private static float RingRadius(MeshRenderer ring)
    {
        var edge = ring.Mesh!.Positions;
        return (edge[0].X + edge[1].X) / 2 * 100 - Sync.HeroPositionCm.X;
    }

    private void SwitchControls()
    {
        Step("switch the touch controls");
        var toggle = Need(TouchToggle).Get<Button>()!;
        var controls = toggle.Node.Parent!.Find("controls")!;
        var fullscreen = Find(HudLayer + "mobile/toggle fullscreen") != null;
        var before = controls.Active;
        toggle.Click();
        Check(controls.Active != before && toggle.Running && fullscreen,
            $"toggle state {before} -> {controls.Active}; shortcut active={toggle.Running}; fullscreen present={fullscreen}");
        toggle.Click();
        if (!controls.Active) toggle.Click();
    }

    private IEnumerator SkillArea()
    {
        Step("the area of a skill");
        yield return Wait(() => SkillDb.Ready && Hud.MobileCombatVisible, 12, "touch combat HUD");
        Sync.ShowTouchSkillArea(SkillAroundCaster);
        var ring = Find(Ring)?.Get<MeshRenderer>();
        Check(ring is { Running: true }, "missing touch area");
        var radius = RingRadius(ring);
        var expected = SkillDb.Get(SkillAroundCaster)!.TargetRange + Sys.Stats.MinChub / 3;
        Check(MathF.Abs(radius - expected) <= 0.5f && SkillDb.OptionRange(RangeOption) == RangeOfOption,
            FormattableString.Invariant($"incorrect caster radius {radius}"));
        yield return Shot("touch-skill-area");

        // The ring goes by itself after a while, which must not pass for what follows.
        Sync.ShowTouchSkillArea(SkillAroundCaster);
        Sync.ShowTouchSkillArea(SkillAtOneTarget);
        Check(!ring.Running, "single-target attack left an area ring");
        yield return Shot("shortcuts");
    }
}
