/*
 * Turns a weapon type and a model file into one or two garments, each tied to a node of the
 * skeleton, and hangs them on the body through the base class. A second model is either a file
 * with a suffix before its extension, so that "a.mod" gives "a_L.mod", or the same file hung on
 * another node.
 */
namespace VQ.Actors;

/// <summary>The weapon: one model, or one for each hand.</summary>
internal sealed class WeaponWear(PlayerAvatar avatar) : AvatarWear(avatar)
{
    /// <param name="weaponType">A <see cref="WeaponType"/>.</param>
    /// <param name="file">Model file.</param>
    public Garment[] Models(int weaponType, string file) => weaponType switch
    {
        WeaponType.Gwun => [new(PathOf(file), PlayerAvatar.NodeWeaponR), new(PathOf(file, "_L"), PlayerAvatar.NodeWeaponL)],
        WeaponType.Gung => [new(PathOf(file), PlayerAvatar.NodeWeaponL)],
        WeaponType.Amgi => [new(PathOf(file, "_R"), PlayerAvatar.NodeRForearm), new(PathOf(file, "_L"), PlayerAvatar.NodeLForearm)],
        WeaponType.Dagger => [new(PathOf(file), PlayerAvatar.NodeRHand), new(PathOf(file), PlayerAvatar.NodeLHand)],
        _ => [new(PathOf(file), PlayerAvatar.NodeWeaponR)],
    };

    protected override string Missing(Garment garment, string model) => $"weapon model {model}; the weapon is not shown";

    protected override WornModel? PutOn(ActorModel body, PackageAsset package, Garment garment)
    {
        // A null from the base goes on to the caller; the log only adds which node and which
        // skeleton didn't match.
        var model = base.PutOn(body, package, garment);
        if (model == null) PlayerGender.LogOnce($"weapon attach node {garment.Node} is missing in the {Avatar.Gender.Name} skeleton");
        return model;
    }

    /// <param name="side">Suffix of the file's name, before the extension.</param>
    private string PathOf(string file, string side = "") =>
        Avatar.Gender.PartPath(Path.GetFileNameWithoutExtension(file) + side + Path.GetExtension(file));
}
