/*
 * Puts the hero on a titan through a local look and records how rider, parts and weapon are drawn.
 * TitanRideLiveSteps hands the sequence in All to WithOverlay. All shows the plain titan in Ride,
 * the same titan with parts in Dress, takes the hero off it, and then runs Sit, which compares the
 * weapon state in two sitting poses. The steps share the hero's Avatar and the camera, so each one
 * starts from what the previous one left.
 */
using System.Collections;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>Shows the hero in a titan without telling the server, and checks the hero's weapon while they sit.</summary>
internal sealed class TitanRideChecks : SceneChecks
{
    private const float SideView = 150; // degrees

    /// <summary>
    /// Built anew at each read, so the same property describes the hero both on the titan and after
    /// getting off.
    /// </summary>
    private static string RiderLine => $"hero in titan={Avatar.InTitan} label={Avatar.LabelHeightM} camera={Sync.CameraDistanceCm}";

    /// <summary>
    /// Counts 0 while there is no titan model.
    /// </summary>
    private static int Renders => Avatar.TitanModel?.RendererCount ?? 0;

    /// <summary>
    /// All is an iterator, so this call runs none of its steps; they run when WithOverlay
    /// enumerates them.
    /// </summary>
    public IEnumerator TitanRideLiveSteps() => WithOverlay(All());

    /// <param name="parts">Helmet, body, gloves and legs.</param>
    private static TitanLook Titan(params int[] parts)
    {
        var look = new TitanLook { Kind = 1, Grade = 1, Scale = 90 };
        // The parts fill consecutive slots from HelMet on: of 45080, 45580, 46080 and 45600 the
        // first lands in Worn[HelMet] and the last in Worn[HelMet + 3]. Without arguments nothing
        // is copied. CopyTo throws if Worn is too short for them.
        parts.CopyTo(look.Worn, TitanLook.HelMet);
        return look;
    }

    private static string Weapon(string phase) => $"{phase} weapon hidden={Avatar.WeaponHidden} weapon models={Avatar.WeaponModelCount}";

    private IEnumerator All()
    {
        Step("titanride: riders in sight (from the server)");
        var titan = Game.Titan;
        Log($"riders={titan.Riders.Count} looks={titan.Looks.Count} looks applied={Sync.TitanLooksApplied} hero riding={titan.HeroRiding}");
        yield return CloseCam();
        yield return Shot("titanride_before");
        yield return Ride();
        yield return Dress();
        Step("titanride: getting off (local)");
        // A null look takes the hero off the titan; this comes before Sit, so that the weapon is
        // checked without one.
        yield return Show(() => Sync.TestHeroTitan(null), "titanride_off", () => RiderLine, pause: 2);
        yield return Sit();
    }

    private IEnumerator Ride()
    {
        Step("titanride: the hero on titan kind 1 grade 1 scale 90 (local look, no summon / ride sent)");
        Sync.TestHeroTitan(Titan());
        // The motions below are meant for a rider, so the hero has to be in the titan first.
        yield return WaitAWhile(() => Avatar.InTitan, 30);
        yield return Pause(2);
        Log($"{RiderLine} motion={Motion} titan renders={Renders} content={Content.Summary()}");
        yield return Shot("titanride_stand");
        yield return Show(() => Avatar.PlayMotion("run"), "titanride_run", () => $"run motion={Motion}", pause: 1.2f);
        Avatar.PlayMotion("stand");
        yield return Pause(0.5f);
        // The short pause takes the screenshot while the attack is under way; the longer one after
        // it lets the motion run out.
        yield return Show(() => Avatar.Attack(0, speed: 1), "titanride_attack", () => $"attack motion={Motion}", pause: 0.4f);
        yield return Pause(1.5f);
    }

    private IEnumerator Dress()
    {
        Step("titanride: Zurivuv parts 45080 / 45580 / 46080 / 45600 (ModList_T 42-45) on the same titan");
        // Kind, grade and scale are the same as in Ride, so a different renderer count comes from
        // the worn parts.
        yield return Show(() => Sync.TestHeroTitan(Titan(45080, 45580, 46080, 45600)), "titanride_zurivuv",
            () => $"zurivuv renders={Renders} parts={Avatar.TitanModel?.Parts.Count ?? 0}", pause: 5);
        // Without a camera just the side view is skipped: the break ends Dress, and All continues
        // with getting off.
        if (Cam is not { } cam) yield break;
        yield return Show(() => cam.AngleY += SideView, "titanride_zurivuv_side", pause: 1);
        // Turns the camera back by the same angle, so that the later screenshots keep their view.
        cam.AngleY -= SideView;
    }

    private IEnumerator Sit()
    {
        Step("sit: the weapon models while sitting (ungijosik / stall owner, local motion only)");
        Log($"weapon type={Avatar.WeaponType} weapon models={Avatar.WeaponModelCount}");
        yield return Show(() => Rest(true), "sit_ungijosik", () => Weapon("ungijosik"), pause: 2.5f);
        yield return Show(() => Rest(false), "sit_ungijosik_end", () => Weapon("stood up"), pause: 2);
        yield return Show(() => SitAtStall(true), "sit_stall", () => Weapon("stall"), pause: 2.5f);
        // The end of the stall pose is logged without a screenshot, after a pause for standing up.
        SitAtStall(false);
        yield return Pause(2);
        Log(Weapon("stall end"));
    }
}
