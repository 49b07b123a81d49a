/*
 * Checks the horse's status window and then the rider. The window must open without a click, show
 * its parts and switch the name label; then the hero mounts, rides off by presses on free ground,
 * and is watched for a few frames while moving. Knee positions are taken during the ride and
 * judged after the pictures. Last, the hero dismounts and mounts again from the target frame,
 * which must work with the windows closed.
 */
using System.Collections;
using VQ.Actors;

namespace VQ.Game.AutoTests;

/// <summary>The status window opens by itself for a new pet, and the hero rides the horse while it is open.</summary>
[Plays("petstatus", Limit = 120)]
internal sealed class PetStatusScenario : PetScenario
{
    protected override IEnumerator Play()
    {
        yield return EnterForSystems();
        var id = Borrow(Horse);
        yield return Wait(() => Find(Status) != null && Shown(id), 5, "automatic pet window");
        yield return Pause(0.5f);
        yield return Hand.Click(Need(Status + "/PS_INVEN_BTN"));
        yield return Pause(0.4f);
        // Only noted here and checked after the screenshot, so a failing run still has its
        // picture.
        var whole = NodePath.LabelThat(Need(Status), text => text.Contains(" / ")) != null
            && Find("world systems/pet inventory/pet storage 19") != null
            && NodePath.All<Label>(Need(RideButton)).First().Text == "ขึ้นขี่";
        yield return Shot("automatic-status");
        Check(whole, "missing hunger, storage or mount");
        var (fill, track) = ((RectNode)Need(Status + "/PS_GUAGE1 fill"), (RectNode)Need(Status + "/PS_GUAGE1 track"));
        // The filled part is measured against its track: 30 of 100 passes, 32 of 100 does not.
        Check(Math.Abs(fill.Width / track.Width - 0.3f) < 0.01f, "friendship gauge at 30 percent");

        var horse = ActorOf(id)!;
        var named = horse.ShowLabel;
        // Two clicks, which leave the label as it was found.
        foreach (var expected in (bool[])[!named, named])
        {
            yield return Hand.Click(Need(Status + "/pet names"));
            yield return null;
            Check(horse.ShowLabel == expected, "pet name button failed");
        }

        Pets.RequestHorse(id, true);
        yield return Wait(() => Pets.HorseMounted(id), 5, "horse mounted");
        yield return Pause(0.5f);
        yield return RideOff();
        // Has to follow the start of the ride at once, as it fails when the hero stops within the
        // watched frames.
        yield return WatchStride(horse.Animator!);

        var (left, right) = (Lateral("Bip01 L Calf"), Lateral("Bip01 R Calf"));
        yield return Wait(() => !Sync.HeroMoving, 8, "stop for the pictures");
        yield return ShotFrom(4 * RidersWay(Vector3.UnitX) + 0.45f * Vector3.UnitY, "saddle-side");
        yield return ShotFrom(4 * RidersWay(-Vector3.UnitZ) + 0.45f * Vector3.UnitY, "saddle-front");
        // A negative product means one knee on each side of the pelvis. With -0.3 and 0.25 the
        // product is -0.075 and the smaller distance 0.25, which passes; a knee only 0.1 m out
        // would fail.
        Check(left * right < 0 && Math.Min(Math.Abs(left), Math.Abs(right)) > 0.2f, $"knees lateral {left} / {right}");
        yield return RideByItsFrame(id);
        Pass($"knees lateral {left} / {right}");
    }

    private IEnumerator RideByItsFrame(uint id)
    {
        Step("the frame of the selected horse has a button to ride it, which opens no window");
        Pets.RequestHorse(id, false);
        yield return Wait(() => !Pets.HorseMounted(id), 5, "the hero to dismount");
        // With the other windows gone, whatever is found after the click must have been opened by
        // it.
        Hud.CloseSystems();
        Check(Sync.SelectById(id), "the horse can't be selected");
        yield return Hand.Click(Need("target frame/ride"));
        yield return Wait(() => Pets.HorseMounted(id), 5, "the hero in the saddle again");
        Check(Find("world systems") == null, "a window opened");
    }

    private static IEnumerator RideOff()
    {
        var (origin, sent) = (Sync.HeroPositionCm, Sync.MovesSent);
        var clicked = false;
        // Tries points on a circle of 4 m round the hero in steps of 30 degrees, until one press
        // starts a movement.
        for (var direction = 0; direction < 12 && !Started(); direction++)
        {
            var (sin, cos) = MathF.SinCos(direction * MathF.Tau / 12);
            var at = Camera.Main!.ToScreen(Avatar.Root.WorldPosition + 4 * new Vector3(cos, 0, -sin));
            var point = new Vector2(at.X, at.Y);
            // A point behind the camera or off the screen can't be pressed; the next line also
            // passes over those covered by a window.
            if (at.Z <= 0 || at.X < 0 || at.Y < 0 || at.X >= Screen.Width || at.Y >= Screen.Height) continue;
            if (Flow.Hud.IsPointerOverUi(point)) continue;
            Sync.PressGroundOrActor(point);
            clicked = true;
            yield return WaitAWhile(Started, 0.3f);
        }
        // Tells a view with no free ground apart from presses that moved nobody, which the wait
        // below reports.
        Check(clicked, "no exposed ground near rider");
        yield return Wait(() => Sync.MovesSent > sent && Vector3.Distance(Sync.HeroPositionCm, origin) > 75, 6,
            "riding with pet status and inventory open");
        Log($"mounted movement cm={Vector3.Distance(Sync.HeroPositionCm, origin)}");

        // A sent move counts too, in case the hero has already stopped again when this is asked.
        bool Started() => Sync.HeroMoving || Sync.MovesSent > sent;
    }

    private static IEnumerator WatchStride(ActorAnimator horse)
    {
        var idle = PlayerMotions.Stand(Avatar.WeaponType, Avatar.Peace);
        var first = horse.Frame;
        var advanced = false;
        for (var frame = 0; frame < 4; frame++)
        {
            yield return null;
            // Compared with the first frame, and one difference is enough. The rider's idle pose,
            // on the other hand, must hold in all four frames.
            advanced |= Math.Abs(horse.Frame - first) > 0.01f;
            Check(Sync.HeroMoving && Avatar.Animator!.Motion == idle && Avatar.CanHoldReins,
                "rider left idle pose during mounted movement");
        }
        Check(advanced, "horse stride did not advance");
        Log($"horse animation {horse.Motion} frames {first} -> {horse.Frame} speed {horse.Speed}");
    }

    /// <summary>In metres from the pelvis, to the rider's right.</summary>
    private static float Lateral(string bone)
    {
        var (pelvis, calf) = (Avatar.Model?.FindNode(Pelvis), Avatar.Model?.FindNode(bone));
        Check(pelvis != null && calf != null, "leg bones missing");
        // The projection on the rider's right axis: positive to the right, negative to the left,
        // whatever way the hero faces.
        return Vector3.Dot(calf.WorldPosition - pelvis.WorldPosition, RidersWay(Vector3.UnitX));
    }
}
