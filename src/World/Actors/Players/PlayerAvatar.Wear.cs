namespace VQ.Actors;

// Clothes, hair and weapons, as separate models.
public sealed partial class PlayerAvatar
{
    private readonly SlotWear[] slots;
    private readonly WeaponWear weapon;
    private readonly DressWear dresses;
    private readonly AvatarWear[] everything;

    // What was requested for each slot: a model file, or a number in the gender's list, which may still be loading. Neither for the
    // default.
    private readonly (string? File, int? Type)[] asked = new (string?, int?)[5];
    private string? weaponFile;

    public PlayerAvatar()
    {
        slots = Array.ConvertAll(Enum.GetValues<PlayerPart>(), slot => new SlotWear(this, slot));
        weapon = new(this);
        dresses = new(this);
        everything = [.. slots, weapon, dresses];
    }

    /// <summary>A <see cref="Game.WeaponType"/>.</summary>
    public int WeaponType { get; private set; }

    public bool WeaponHidden { get; private set; }

    public int WeaponModelCount => weapon.Worn.Count;

    /// <summary>Hats, wings and the like.</summary>
    public int DressCount => dresses.Worn.Count;

    public int AnimatedDressCount => dresses.Worn.Count(dress => dress.Own != null);

    public static string? SlotAttachNode(PlayerPart slot) => slot is PlayerPart.Hair or PlayerPart.Face ? NodeHead : null;

    /// <summary>Content path of what is worn in a slot.</summary>
    public string? PartFile(PlayerPart slot) => slots[(int)slot].Worn is [var part, ..] ? part.Garment.Path : null;

    /// <param name="partName">Model file; null for what the gender wears by default.</param>
    public void SetPart(PlayerPart slot, string? partName) => Ask(slot, partName, null);

    /// <param name="hairType">Its number in the gender's list; any other number stands for the default.</param>
    public void SetHair(int hairType) => Ask(PlayerPart.Hair, null, hairType);

    public void SetFace(int faceType) => Ask(PlayerPart.Face, null, faceType);

    /// <param name="modelFile">Null for none.</param>
    public void SetWeapon(int weaponType, string? modelFile)
    {
        WeaponType = weaponType;
        weaponFile = modelFile;
        WearWeapon();
        RefreshStance();
    }

    public void HideWeapon() => SetWeapon(0, null);

    /// <summary>Hides the weapon's model; the weapon stays equipped.</summary>
    public void SetWeaponHidden(bool hidden)
    {
        WeaponHidden = hidden;
        WearWeapon();
    }

    /// <param name="nodeName">Null for a model that moves with the whole skeleton.</param>
    public void AttachDress(string? modelFile, string? nodeName)
    {
        if (!string.IsNullOrEmpty(modelFile)) dresses.Add(ModelOf(modelFile, nodeName));
    }

    public void ClearDresses() => dresses.Request();

    private Garment ModelOf(string modelFile, string? node) => new(Gender.PartPath(modelFile), node);

    private void WearWeapon() =>
        weapon.Request(WeaponHidden || string.IsNullOrEmpty(weaponFile) ? [] : weapon.Models(WeaponType, weaponFile));

    private void Ask(PlayerPart slot, string? file, int? type)
    {
        asked[(int)slot] = (file, type);
        if (Gender.Ready) Wear(slot);
    }

    private void Wear(PlayerPart slot)
    {
        var (file, type) = asked[(int)slot];
        if (type != null) file = (slot == PlayerPart.Hair ? Gender.HairList : Gender.FaceList).ElementAtOrDefault(type.Value);
        var path = string.IsNullOrEmpty(file) ? Gender.DefaultParts[(int)slot] : Gender.PartPath(file);
        slots[(int)slot].Request(new Garment(path, SlotAttachNode(slot)));
    }
}
