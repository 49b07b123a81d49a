/*
 * Leads a pet towards the hero one leg at a time: it searches a path, tells the server the first
 * leg and then starts the same leg locally. Later calls search afresh from where the pet has
 * arrived.
 */
using VQ.Net;

namespace VQ.Game.Sync;

// The hero's pets walk after him, and it is the client that leads them.
public sealed partial class WorldSync
{
    private const double FollowInterval = 0.35;
    private const float FollowFrom = 200, FollowTo = 110;       // cm from the hero
    private const int FollowNodes = 512;

    /// <summary>
    /// Shared by all pets: a search for one delays the next for any.
    /// </summary>
    private double nextPetFollow;

    private void FollowHero(NetActor pet)
    {
        if (pet.Moving || !pet.Living || HeroDead || pet.Obj?.Pet?.MasterID != session!.HeroId || !GameInWorld) return;
        if (scene!.Grid is not { } grid || scene.Mover is { IsSearching: true } || Clock.Unscaled < nextPetFollow) return;
        var hero = HeroPositionCm;
        var way = new Vector3(hero.X - pet.Pos.X, 0, hero.Z - pet.Pos.Z);
        // Starting at 200 but aiming for 110 keeps a pet from setting off at the hero's every
        // small step.
        if (way.LengthSquared() < FollowFrom * FollowFrom) return;

        // Set before the search, so a failed one waits too.
        nextPetFollow = Clock.Unscaled + FollowInterval;
        var goal = hero - Vector3.Normalize(way) * FollowTo;
        if (!grid.IsWalkable(goal.X, goal.Z)) goal = hero;
        var search = grid.FindPath(pet.Pos.X, pet.Pos.Z, goal.X, goal.Z, FollowNodes, allowPartial: true);
        if (search.Waypoints is not [var first, ..]) return;
        var next = new Vector3(first.x, 0, first.z);
        var order = new MOVE_ONETARGETPOS { dwObjectID = session.HeroId, dwMoverID = pet.Id, sPos = OnWire(pet.Pos), tPos = OnWire(next) };
        if (!game!.Send(MP.MOVE, P.MP_MOVE_PET_ONETARGET, order)) return;
        pet.Path.Clear();
        pet.Path.Add(next);
        pet.Moving = true;
        TurnTo(pet, next);
        SetMotion(pet, MoveMotion(pet));
    }
}
