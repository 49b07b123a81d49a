using VQ.Actors;

namespace VQ.Game.Effects;

/// <summary>A pool of effect models. Finished models are kept with their textures, so that effects in a fight need no loading.</summary>
/// <param name="maxIdle">How many unused models are kept.</param>
internal sealed class EffectModels(Node root, int maxIdle)
{
    private readonly List<ActorModel> idle = [];        // ordered by when they were last used

    public static string PathOf(string package) => $"chars/skillfx/{package}.vqcm";

    /// <summary>Takes over the caller's reference to the package, and starts the model's motion.</summary>
    public ActorModel Take(string name, PackageAsset package, bool loop)
    {
        if (TakeIdle(package) is { } model)
        {
            ActorAssets.Release(package);       // the model has its own hold
            model.Node.Name = name;
            model.Node.Active = true;
        }
        else model = ActorModel.Create(root, name, package);
        if (package.Data.AnimDir is [var first, ..] && package.Motion(first.MotionIndex) is { } motion)
            model.Animator.Play(motion, 1, loop, fade: 0, restart: true);
        return model;
    }

    public void GiveBack(ActorModel model)
    {
        if (!model.Alive) return;
        model.Animator.Stop();
        foreach (var render in model.Renders) render.Renderer.OwnValues = null;
        model.Node.Active = false;
        model.Node.Scale = Vector3.One;
        idle.Add(model);
        if (idle.Count <= maxIdle) return;
        idle[0].Node.Destroy();
        idle.RemoveAt(0);
    }

    private ActorModel? TakeIdle(PackageAsset package)
    {
        for (var i = idle.Count - 1; i >= 0; i--)
        {
            if (idle[i].Base != package) continue;
            var model = idle[i];
            idle.RemoveAt(i);
            return model;
        }
        return null;
    }
}
