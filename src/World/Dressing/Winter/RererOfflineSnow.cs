/*
 * Loads a snow model in a coroutine when the component starts, then sets it at the world camera's
 * position whenever that camera is about to cull. Until the load ends, or if it brings no package,
 * there is no model and Show does nothing.
 */
using System.Collections;
using VQ.Actors;

namespace VQ.World;

/// <summary>The content's own snowfall, for the offline viewer: there no server tells of the weather.</summary>
public sealed class RererOfflineSnow : SnowAroundCamera
{
    private ActorModel? flakes;

    protected override void OnStarted() => Start(Load());

    protected override void Show(Camera camera, bool falls)
    {
        if (flakes == null) return;
        flakes.Node.Active = falls;
        flakes.Node.WorldPosition = camera.Node.WorldPosition;
    }

    private IEnumerator Load()
    {
        PackageAsset? package = null;
        yield return ActorAssets.Load("chars/skillfx/snow.vqcm", loaded => package = loaded);
        if (package == null) yield break;
        flakes = ActorModel.Create(Node, "Rerer snowfall", package);
        if (package.Data.AnimDir is [var first, ..] && package.Motion(first.MotionIndex) is { } falling) flakes.Animator.Play(falling, 1);
        // The option is applied at once, without waiting for the next call of Show.
        flakes.Node.Active = !GameOptions.NoSnow;
    }
}
