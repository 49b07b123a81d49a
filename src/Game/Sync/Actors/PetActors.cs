using VQ.Actors;
using VQ.Net;
using VQ.World;
using static VQ.Game.Sync.MapPoints;

namespace VQ.Game.Sync;

/// <summary>Shows pets and their names. The client itself makes the hero's pets follow the hero, and tells the server.</summary>
internal sealed class PetActors(Visit visit)
{
    private const double FollowInterval = 0.35;
    private const float FollowFrom = 200, FollowTo = 110;       // cm from the hero
    private const float RestingFrom = 1500;                     // cm: the hero may go this far from a resting pet
    private const float BeforeHead = 70;                        // cm from the hero to a large pet's head
    private const float LongestFront = 300;                     // cm that a pet's model may count to the front
    private const float BesideDeg = 125;                        // from the hero's front to a large pet
    private const float FanRadius = 150, FanStep = 1;           // cm, and radians between the places of several pets
    private const int FollowNodes = 512;

    private double nextPetFollow;

    /// <summary>Called when the player has switched the pets' names on or off.</summary>
    public void ShowNames()
    {
        foreach (var a in visit.Actors.All)
            if (a is { Kind: WorldObjectKind.Pet, Actor: { } pet }) pet.ShowLabel = !a.Dead && visit.Spawner.ShowsName(a);
    }

    public ActorBase? SpawnPet(NetActor a, SEND_PET_TOTALINFO p)
    {
        if (GameTables.PetAppearance(p.TotalInfo.PetKind, p.TotalInfo.PetGrade) is not { } look) return null;
        if (a.Name == "") a.Name = look.Name;
        if (QilinActor.HandlesKind(look.Kind)) return SpawnMount(look);
        if (Content.Manifest is { } manifest && look.Package != null && !manifest.Files.ContainsKey(look.Package)) return SpawnPetArt(p);
        var pet = ActorFactory.NewActor<PetActor>(visit.ActorRoot, $"Pet {look.Kind}");
        ActorSystem.Run(pet.Load(look));
        return pet;
    }

    private QilinActor SpawnMount(KindInfo look)
    {
        var mount = ActorFactory.NewActor<QilinActor>(visit.ActorRoot, look.Name);
        mount.Initialize(look, dragon: look.Kind == QilinActor.Dragon, lion: look.Kind == QilinActor.Lion);
        return mount;
    }

    /// <summary>Shows a pet whose model is missing as a similar monster, or else as its icon.</summary>
    private ActorBase SpawnPetArt(SEND_PET_TOTALINFO p)
    {
        GameTables.PetArt(p.TotalInfo.PetKind, p.TotalInfo.PetGrade, out _, out var icon, out var monster);
        if (monster >= 1) return ActorFactory.SpawnMonster(monster, visit.ActorRoot);
        var portrait = ActorFactory.NewActor<PetPortraitActor>(visit.ActorRoot, "Unavailable pet model");
        portrait.Initialize(icon);
        return portrait;
    }

    public void OnState(uint master, uint pet, int motion, int speech)
    {
        if (visit.Actors.Find(pet) is not { Obj.Pet: { } p } a || p.MasterID != master) return;
        if (master != visit.Session.HeroId && visit.Actors.Find(master) == null) return;
        if (motion > 0)
        {
            (a.Actor as KindActor)?.PlayMotionIndex(motion, loop: false);
            visit.Sync.PetStatesPlayed++;
        }
        if (speech < 1 || GameTables.PetSpeech(speech) is not { } line) return;
        visit.Game.Chat.ShowBalloon(pet, line);
        visit.Sync.LastPetSpeech = line;
        visit.Sync.PetSpeeches++;
    }

    /// <summary>Sends a pet after the hero, or out of the way of a hero who stands where its head is.</summary>
    public void FollowHero(NetActor pet)
    {
        if (pet.Moving || !pet.Living || visit.Life.Dead || !visit.InWorld || Clock.Unscaled < nextPetFollow) return;
        if (pet.Obj?.Pet is not { } record || record.MasterID != visit.Session.HeroId) return;
        if (visit.Scene.Grid is not { } grid || visit.Scene.Mover is { IsSearching: true }) return;
        var hero = visit.Hero.PositionCm;
        var toPet = (pet.Pos - hero) with { Y = 0 };
        var away = toPet.Length();
        var front = MathF.Min(pet.Actor?.FrontCm ?? 0, LongestFront);
        var distance = MathF.Max(FollowTo, front + BeforeHead);
        var inTheWay = distance > FollowTo && away < front && !visit.Hero.Moving && !record.HorseMounted;
        if (!inTheWay && away < (Rests(record) ? RestingFrom : distance + FollowFrom - FollowTo)) return;

        var place = PlaceFor(pet, grid, toPet, distance);
        if (place == null && inTheWay) return;
        var goal = place ?? hero;
        nextPetFollow = Clock.Unscaled + FollowInterval;
        var search = grid.FindPath(pet.Pos.X, pet.Pos.Z, goal.X, goal.Z, FollowNodes, allowPartial: !inTheWay);
        if (search.Waypoints is [var first, ..]) Send(pet, new Vector3(first.x, 0, first.z));
    }

    /// <summary>Where a pet can stand at a distance from the hero, if possible in the place that suits it; null for nowhere.</summary>
    private Vector3? PlaceFor(NetActor pet, WalkGrid grid, Vector3 toPet, float distance)
    {
        var hero = visit.Hero.PositionCm;
        var away = toPet.Length();
        var nearSide = away > 1 ? toPet / away : Vector3.UnitZ;
        var usual = distance > FollowTo ? BesideHero(toPet) : nearSide;
        var wanted = hero + (PlaceInFan(pet, hero, distance) ?? usual * distance);
        if (grid.IsWalkable(wanted.X, wanted.Z)) return wanted;
        var nearest = hero + nearSide * distance;
        return grid.IsWalkable(nearest.X, nearest.Z) ? nearest : null;
    }

    /// <summary>The direction to the hero's left or right, half behind: right behind the hero, a horse would cover the hero.</summary>
    private Vector3 BesideHero(Vector3 toPet)
    {
        var left = GameAngle.ToDirection(visit.Hero.AngleDeg - BesideDeg);
        var right = GameAngle.ToDirection(visit.Hero.AngleDeg + BesideDeg);
        return Vector3.Dot(left, toPet) > Vector3.Dot(right, toPet) ? left : right;
    }

    private bool Rests(SEND_PET_TOTALINFO pet) =>
        !pet.HorseMounted && visit.Game.Pets.Owned.GetValueOrDefault(pet.TotalInfo.PetSummonItemDBIdx) is { bRest: > 0 };

    private void Send(NetActor pet, Vector3 place)
    {
        var order = new MOVE_ONETARGETPOS
        {
            dwObjectID = visit.Session.HeroId,
            dwMoverID = pet.Id,
            sPos = OnWire(pet.Pos),
            tPos = OnWire(place),
        };
        if (!visit.Game.Send(MP.MOVE, P.MP_MOVE_PET_ONETARGET, order)) return;
        pet.Path.Clear();
        pet.Path.Add(place);
        pet.Moving = true;
        ActorMotion.TurnTo(pet, place);
        visit.Motion.SetMotion(pet, ActorMotion.MoveMotion(pet));
    }

    /// <summary>Several pets stand side by side, on the side of the hero that they come from.</summary>
    /// <param name="distance">Distance at which this pet follows, in cm.</param>
    /// <returns>Offset from the hero, in cm; null for a pet that follows alone.</returns>
    private Vector3? PlaceInFan(NetActor pet, Vector3 hero, float distance)
    {
        int count = 0, before = 0;
        var side = Vector3.Zero;
        foreach (var other in visit.Actors.All)
        {
            if (other.Obj?.Pet is not { HorseMounted: false } record || record.MasterID != visit.Session.HeroId) continue;
            count++;
            if (other.Id < pet.Id) before++;
            side += other.Pos - hero;
        }
        if (count < 2) return null;
        var (sin, cos) = MathF.SinCos(MathF.Atan2(side.X, side.Z) + FanStep * (before - (count - 1) / 2f));
        return new Vector3(sin, 0, cos) * MathF.Max(FanRadius, distance);
    }
}
