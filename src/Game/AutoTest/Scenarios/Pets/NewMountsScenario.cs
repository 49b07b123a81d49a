/*
 * Rides one or more kinds of mount in turn, chosen by the name the scenario runs under. Each is
 * borrowed, mounted by the button, steered by presses on the ground, measured while moving and
 * again at rest, then left and given back. The rider is compared with the mount's root during the
 * movement and with its saddle after the stop, so the later steps need the earlier ones to have
 * succeeded.
 */
using System.Collections;
using VQ.Actors;

namespace VQ.Game.AutoTests;

/// <summary>Mounts by the ride button, rides, looks at the seat, and gets off.</summary>
[Plays("newmounts"), Plays("qilinmount"), Plays("dragonmount"), Plays("lionmount")]
internal sealed class NewMountsScenario : PetScenario
{
    /// <summary>
    /// Plain newmounts takes the last arm and rides two kinds; the lion is ridden only under its
    /// own name.
    /// </summary>
    private int[] Kinds => Name switch
    {
        "lionmount" => [QilinActor.Lion],
        "qilinmount" => [QilinActor.Qilin],
        "dragonmount" => [QilinActor.Dragon],
        _ => [QilinActor.Qilin, QilinActor.Dragon],
    };

    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        foreach (var kind in Kinds) yield return Ride(kind);
    }

    /// <summary>A passing rabbit may take the press: then the ground beside it is tried.</summary>
    private static IEnumerator PressGround(float x)
    {
        // The point is worked out from the hero's present position on each try, straight ahead
        // first and then 1.5 m to either side. If none starts a movement, the caller's wait for
        // distance fails.
        foreach (var z in (float[])[0, 1.5f, -1.5f])
        {
            Sync.PressGroundOrActor(Hand.ScreenOf(Avatar.Root.WorldPosition + new Vector3(x, 0, z)));
            yield return WaitAWhile(() => Sync.HeroMoving, 1);
            if (Sync.HeroMoving) yield break;
        }
    }

    private IEnumerator Ride(int kind)
    {
        var id = Borrow(kind);
        yield return Wait(() => Shown(id) && Find(RideButton) != null, 12, $"pet and mount button {kind}");
        yield return Pause(0.6f);
        yield return Hand.Click(Need(RideButton));
        yield return Wait(() => Pets.HorseMounted(id), 5, $"mount {kind}");

        var origin = Sync.HeroPositionCm;
        // Opposite directions, so in the run with two kinds the second ride heads back along x.
        yield return PressGround(kind == QilinActor.Qilin ? 4 : -4);
        yield return Wait(() => Vector3.Distance(Sync.HeroPositionCm, origin) > 75, 6, $"movement {kind}");
        yield return Engine.Wait.EndOfFrame;
        var mount = (QilinActor)ActorOf(id)!;
        var model = Avatar.Model!;
        // The model must be lifted at least 3 cm off the avatar's root to count as seated, while
        // the two roots stay within 5 cm of each other.
        Check(Avatar.CanHoldReins && model.Node.Position.Length() >= 0.03f
            && Avatar.Mount == mount
            && Vector3.Distance(mount.Root.WorldPosition, Avatar.Root.WorldPosition) <= 0.05f, $"rider seat {kind}");

        yield return Wait(() => !Sync.HeroMoving, 8, "stop for saddle inspection");
        yield return Engine.Wait.EndOfFrame;
        var seat = mount.Saddle!.WorldPosition;
        Check(Vector3.Distance(model.FindNode(Pelvis)!.WorldPosition, seat) <= 0.1f, $"pelvis detached from saddle {kind}");
        var skin = NodePath.All<SkinnedRenderer>(mount.Root).First();
        // Measured from the baked pose, since the renderer's own bounds would stay large even if
        // the animation had collapsed the mesh.
        var posed = PosedBox(skin);
        Check(posed.Size.Y >= 1, $"animated pet collapsed {kind}");
        Log($"seat diagnostic {kind} skin {skin.Enabled} visible {skin.Seen} bounds {skin.Bounds} baked {posed} "
            + $"skin scale {mount.ModelScale} world center {posed.Center} seat {seat} pet {mount.Root.WorldPosition} "
            + $"mats {skin.Materials.Length}");
        yield return ShotFrom(RidersWay(new(-6.5f, 3.5f, -2.8f)), $"mounted-{kind}");
        yield return Pause(0.6f);

        yield return Hand.Click(Need(RideButton));
        // Besides the session's word, the model must be back on its root: a squared length under
        // 0.0001 means less than 1 cm.
        yield return Wait(() => !Pets.HorseMounted(id) && Avatar.Mount == null
            && model.Node.Position.LengthSquared() < 0.0001f, 5, $"dismount {kind}");
        Log($"mount move dismount OK {kind}");
        GiveBack(id);
        yield return Pause(0.5f);
    }
}
