using System.Collections;

namespace VQ.Actors;

/// <summary>One slot of the body. It is never empty while there is anything to put there.</summary>
internal sealed class SlotWear(PlayerAvatar avatar, PlayerPart slot) : AvatarWear(avatar)
{
    private string Usual => Avatar.Gender.DefaultParts[(int)slot];

    protected override bool CanBeEmpty => false;

    protected override IEnumerator Load(Garment garment, Action<PackageAsset?> done)
    {
        PackageAsset? package = null;
        yield return base.Load(garment, loaded => package = loaded);
        if (package == null && garment.Path != Usual) yield return base.Load(garment with { Path = Usual }, loaded => package = loaded);
        done(package);
    }

    protected override string Missing(Garment garment, string model) => garment.Path == Usual
        ? $"default player part {model}: the {slot} slot stays empty"
        : $"player part {model}; the default {slot} is used instead";

    /// <summary>Skinned parts move with the skeleton, whatever they were to hang on.</summary>
    protected override WornModel? PutOn(ActorModel body, PackageAsset package, Garment garment) =>
        Hang(body, package, garment, package.Data.HasSkinnedMesh ? null : garment.Node);
}
