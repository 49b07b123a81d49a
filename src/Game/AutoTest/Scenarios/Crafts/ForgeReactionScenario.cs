/*
 * Runs the forge scene twice with the same sample weapon, first with a success and then with a
 * failure. Each run waits for the smith and the workpiece to appear, then for the hero's matching
 * motion.
 */
using System.Collections;
using VQ.Actors;
using VQ.Game.Effects;
using VQ.Game.Windows;

namespace VQ.Game.AutoTests;

/// <summary>The smith at work, and the hero's gesture after a success and after a failure.</summary>
[Plays("forgereactions")]
internal sealed class ForgeReactionScenario : CraftScenario
{
    /// <summary>
    /// The picture's offset must have left the start, so a smith who is shown but still on his
    /// first image doesn't count.
    /// </summary>
    private static bool SmithMoves => Find("performer")?.Get<RawImage>() is { Enabled: true, Picture: not null, Uv.X: > 0.1f };

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        yield return Forge(success: true);
        yield return Forge(success: false);
    }

    private IEnumerator Forge(bool success)
    {
        // SampleWeapon asks which items have pictures, so the icons must be ready first.
        yield return Wait(() => ItemIcons.Ready, 5, "item atlas");
        var weapon = SampleWeapon();
        ForgeScene.Open(weapon, null);
        ForgeScene.Resolve(success);
        yield return Wait(() => ShowsIcon("workpiece", weapon) && SmithMoves, 8, "selected weapon and smith");
        if (success) yield return Shot("strike", after: 0.3f);

        var gesture = success ? PlayerMotions.SocietyHappy : PlayerMotions.SocietySad;
        yield return Wait(() => Sync.HeroAvatar?.Animator?.Motion == gesture, 12, $"hero gesture {gesture}");
        yield return Shot(success ? "happy" : "sad", after: 0.55f);
        yield return Pause(2.7f);
    }
}
