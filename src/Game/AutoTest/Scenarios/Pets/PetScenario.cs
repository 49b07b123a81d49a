using System.Collections;
using VQ.Actors;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>Base class of the pet scenarios, with the pets that a test server lends and the status window.</summary>
internal abstract class PetScenario : SkillScenario
{
    protected const string Status = "world systems/pet status", RideButton = Status + "/pet ride";
    protected const string Pelvis = "Bip01 Pelvis";
    protected const int Horse = PetSession.WhiteDragonHorse;

    private const int LendPet = 250, TakePetBack = 251;

    protected static PetSession Pets => Game.Pets;

    /// <returns>Its id, both in the world and as a summon item.</returns>
    protected static uint Borrow(int kind)
    {
        Game.Send(MP.PET, LendPet, new MSG_DWORD { dwObjectID = Game.HeroId, dwData = (uint)kind });
        return 730_000 + (uint)kind;
    }

    protected static void GiveBack(uint id) => Game.Send(MP.PET, TakePetBack, new MSG_DWORD { dwObjectID = Game.HeroId, dwData = id });

    protected static ActorBase? ActorOf(uint id) => Sync.Find(id)?.Actor;

    protected static bool Shown(uint id) => ActorOf(id) is { Loaded: true };

    /// <summary>Bounding box of the current pose. A skinned renderer's own box has room for every pose.</summary>
    protected static Bounds PosedBox(Renderer part)
    {
        if (part is not SkinnedRenderer skin) return part.Bounds;
        using var pose = skin.Snapshot();
        return Bounds.Around(pose.Positions).Transform(skin.Node.World);
    }

    protected static Vector3 RidersWay(Vector3 way) => Vector3.Transform(way, Avatar.Root.WorldRotation);

    protected static void Aim(Node camera, Vector3 from, Vector3 at)
    {
        var way = Vector3.Normalize(at - from);
        camera.WorldPosition = from;
        camera.WorldRotation = Quaternion.CreateFromYawPitchRoll(MathF.Atan2(way.X, way.Z), -MathF.Asin(way.Y), 0);
    }

    /// <summary>Takes a screenshot of the rider from another position, then gives the camera back to its orbit.</summary>
    protected IEnumerator ShotFrom(Vector3 offset, string stage)
    {
        var camera = Camera.Main!.Node;
        var orbit = camera.Get<VQ.World.WorldCamera>() ?? camera.Parent?.Get<VQ.World.WorldCamera>();
        var (position, rotation) = (camera.Position, camera.Rotation);
        orbit?.Enabled = false;
        var pelvis = Avatar.Model!.FindNode(Pelvis)!.WorldPosition;
        Aim(camera, pelvis + offset, pelvis);
        yield return Shot(stage);
        camera.Place(position, rotation);
        orbit?.Enabled = true;
    }
}
