using VQ.Actors;
using VQ.World;

namespace VQ.Game.Sync;

/// <summary>Places riders on their mounts and keeps them there while the mounts move.</summary>
internal sealed class RiderSeating(Visit visit)
{
    private const string Back = "Bip01 Spine1", Shadow = "Shadow";
    private const float AboveBack = 0.18f, AboveFeet = 1.28f;       // metres from there to the saddle

    private readonly Dictionary<PlayerAvatar, (Node Model, NetActor Mount)> seated = [];
    private readonly HashSet<PlayerAvatar> seatedThisFrame = [];
    private readonly List<PlayerAvatar> dismounted = [];

    /// <summary>Another player who rides this horse; null for the hero's own and for anything that isn't ridden.</summary>
    public NetActor? RiderOf(NetActor a) => a.Obj?.Pet is { HorseMounted: true } horse ? visit.Actors.Find(horse.MasterID) : null;

    public void Step()
    {
        seatedThisFrame.Clear();
        foreach (var a in visit.Actors.All)
        {
            if (a is { Dead: false, Actor: { Loaded: true } mount, Obj.Pet: { HorseMounted: true } pet }) Seat(a, mount, pet.MasterID);
        }
        dismounted.Clear();
        foreach (var (rider, (model, mount)) in seated)
        {
            if (seatedThisFrame.Contains(rider)) continue;
            if (!Carries(mount)) Free(mount);
            if (model.Alive) model.Position = default;
            if (rider.Alive) rider.SetMounted(false);
            rider.SeatHeightM = 0;
            rider.Mount = null;
            dismounted.Add(rider);
        }
        foreach (var rider in dismounted) seated.Remove(rider);
    }

    /// <summary>Somebody sits on this horse in this frame: perhaps the same player, with a new avatar.</summary>
    private bool Carries(NetActor mount)
    {
        foreach (var rider in seatedThisFrame)
            if (seated[rider].Mount == mount) return true;
        return false;
    }

    /// <summary>Releases a horse from its rider: it slides from there to its own position, and the hero's own stays there.</summary>
    private void Free(NetActor mount)
    {
        mount.IsRidden = false;
        if (mount.Actor is not { Alive: true } actor) return;
        var seen = Cm.FromScene(actor.Root.Position);
        if (mount.Obj?.Pet?.MasterID != visit.Session.HeroId)
        {
            mount.Slide = seen - mount.Pos;
            return;
        }
        // For the server and for others, the hero's horse is where the hero gets off. From there it steps aside.
        mount.Pos = seen;
        mount.Slide = default;
        visit.Motion.StopActor(mount);
    }

    private void Seat(NetActor a, ActorBase mount, uint masterId)
    {
        var own = masterId == visit.Session.HeroId;
        var master = own ? null : visit.Actors.Find(masterId);
        if (own ? visit.Life.Dead : master is not { Dead: false }) return;
        if ((own ? visit.Hero.Avatar : master!.Player) is not { Model: { } model } rider) return;

        // The hero's own horse goes on following the hero, because the client tells the server where it is.
        if (!own)
        {
            a.Pos = master!.Pos;
            a.Moving = false;
            a.Path.Clear();
        }
        mount.Root.Place(rider.Root.Position, rider.Root.Rotation);
        var (moving, speed) = own ? (visit.Hero.Moving, visit.HeroSpeed.Speed()) : (master!.Moving, visit.Speeds.Of(master));
        var runs = speed > ActorSpeeds.WalkSpeed + 1;
        ActorMotion.ApplyActorMotion(a, !moving ? "stand" : runs ? "run" : "walk");
        if (moving && mount.Animator is { } legs) legs.Speed = speed / (runs ? ActorSpeeds.RunSpeed : ActorSpeeds.WalkSpeed);

        if (model.FindNode(Selection.Pelvis) is not { } pelvis) return;
        var up = Vector3.Transform(Vector3.UnitY, mount.Root.WorldRotation);
        var saddle = mount is QilinActor { Saddle: { } seat } ? seat.WorldPosition
            : mount.Model?.FindNode(Back) is { } back ? back.WorldPosition + up * AboveBack
            : mount.Root.WorldPosition + up * AboveFeet;
        model.Node.WorldPosition += saddle - pelvis.WorldPosition;
        model.FindNode(Shadow)?.WorldPosition = rider.Root.WorldPosition; // a model's own shadow stays on the ground
        // The highest seat so far counts: a name that bobs with the gait is hard to read.
        rider.SeatHeightM = Math.Max(rider.SeatHeightM, model.Node.WorldPosition.Y - rider.Root.WorldPosition.Y);
        rider.Mount = mount;
        rider.SetMounted(true);
        RiderPose.SeatLeg(model, rider.Root, pelvis, "L");
        RiderPose.SeatLeg(model, rider.Root, pelvis, "R");
        if (rider.CanHoldReins)
        {
            RiderPose.HoldRein(model, rider.Root, pelvis, "L");
            RiderPose.HoldRein(model, rider.Root, pelvis, "R");
        }
        if (seated.TryGetValue(rider, out var before) && before.Mount != a) Free(before.Mount);
        a.IsRidden = true;
        seated[rider] = (model.Node, a);
        seatedThisFrame.Add(rider);
    }
}
