/*
 * Chooses how an attached model is built: as an actor with its own animator if its node exists and
 * its package has motion 1, otherwise as a plain part of the body through the base class.
 */
namespace VQ.Actors;

/// <summary>What hangs on head and back. Wings and the like move by themselves.</summary>
internal sealed class DressWear(PlayerAvatar avatar) : AvatarWear(avatar)
{
    private const int OwnMotion = 1;

    protected override string Missing(Garment garment, string model) => $"attached model {model}; it is not shown";

    protected override WornModel? PutOn(ActorModel body, PackageAsset package, Garment garment)
    {
        var hook = garment.Node == null ? null : body.FindNode(garment.Node);
        if (hook == null || package.Motion(OwnMotion) is not { } motion) return base.PutOn(body, package, garment);
        var dress = ActorModel.Create(hook, "dress", package);
        dress.PinRoots();
        // Stays hidden until Change has everything ready and swaps old for new.
        dress.SetVisible(false);
        dress.Animator.Play(motion, OwnMotion);
        return new WornModel(garment, null, dress);
    }
}
