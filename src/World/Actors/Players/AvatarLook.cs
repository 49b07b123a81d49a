/*
 * Turns a player's item numbers into the model files that PlayerAvatar.Dress hands to its parts,
 * weapon and attachments. Of starts from the hair and face types, then applies the worn items,
 * then the costumes, each in order of place. A later item replaces an earlier one in the same
 * part, while the head and back lists only grow. The item and costume tables and the gender's
 * model list must be loaded first, as LookRoutine does.
 */
namespace VQ.Actors;

/// <summary>What a player's figure shows of all that the player wears. Everything is named by its model file.</summary>
internal sealed class AvatarLook
{
    /// <summary>Places for costume items, which are worn over the others.</summary>
    public const int Costumes = 11;

    private const int WeaponPlace = 1;              // among the worn items
    private const int Shoulder = 7, AnyPart = 10;   // among the costumes
    private const int HeadFlag = 3, HairFlag = 15;  // cells of the costume table

    private static readonly RowsByNumber costumes = new("AvatarEquip");

    private readonly PlayerGender gender;

    private AvatarLook(PlayerGender gender) => this.gender = gender;

    /// <summary>By <see cref="PlayerPart"/>; null for the default.</summary>
    public string?[] Parts { get; } = new string?[5];

    public int WeaponType { get; private set; }

    public string? WeaponFile { get; private set; }

    public List<string> OnHead { get; } = [];

    public List<string> OnBack { get; } = [];

    /// <summary>The item on the back, shown or not; 0 for none.</summary>
    public int ShoulderItem { get; private init; }

    /// <summary>
    /// A file of its own, because null in the hair part would bring back the default hair.
    /// </summary>
    private string NullHair => gender.Woman ? "NULLHAIR_W.MOD" : "NULLHAIR_M.MOD";

    public static AvatarLook Of(PlayerGender gender, int[] worn, int hairType, int faceType, ushort[] costume)
    {
        var look = new AvatarLook(gender) { ShoulderItem = costume.ElementAtOrDefault(Shoulder) };
        // A type outside the list gives null, so the default part is used.
        look.Parts[(int)PlayerPart.Hair] = gender.HairList.ElementAtOrDefault(hairType);
        look.Parts[(int)PlayerPart.Face] = gender.FaceList.ElementAtOrDefault(faceType);
        for (var place = 0; place < worn.Length; place++)
            if (worn[place] != 0) look.Wear(place, worn[place]);
        for (var place = 0; place < costume.Length; place++)
            if (costume[place] != 0) look.WearCostume(place, costume[place]);
        return look;
    }

    private void Wear(int place, int item)
    {
        if (!ItemLooks.TryGet(item, out var look))
        {
            PlayerGender.LogOnce($"item {item} is not in itemlist");
            return;
        }
        // Set before the model is looked up, so a weapon without a model still decides the
        // motions. The file below goes by Part3DType 5 instead, whatever the place.
        if (place == WeaponPlace) WeaponType = look.WeaponType;
        if (look.Part3DType == -1) return;
        if (gender.ModFile(look.ModelNum) is not { } file)
        {
            if (!gender.ModListMissing) PlayerGender.LogOnce($"item {item}: ModList entry {look.ModelNum} is unknown; default part kept");
            return;
        }
        switch (look.Part3DType)
        {
            // Type 0 goes on a woman's head beside her own part 0; for others it falls to the
            // range below and replaces part 0.
            case 0 when gender.Woman:
            case 6:
                OnHead.Add(file);
                break;
            case >= 0 and <= 4:
                Parts[look.Part3DType] = file;
                break;
            case 5:
                WeaponFile = file;
                break;
            case 7:
                OnHead.Add(file);
                Parts[(int)PlayerPart.Hair] = NullHair;
                break;
        }
    }

    private void WearCostume(int place, int item)
    {
        var file = ItemLooks.TryGet(item, out var look) ? gender.ModFile(look.ModelNum) : null;
        // Comes before the file check, so an item without a model can still hide the hair. At
        // place 1 a known file then overrides this.
        if (place <= 1 && !Has(item, HairFlag)) Parts[(int)PlayerPart.Hair] = NullHair;
        if (file == null) return;
        switch (place)
        {
            case 0 when Has(item, HeadFlag):
            case >= 2 and <= 5:
                OnHead.Add(file);
                break;
            case 1:
                Parts[(int)PlayerPart.Hair] = file;
                break;
            // Read while the look is built: a later change of DockDebug shows only in the next
            // look.
            case Shoulder when PlayerAvatar.DockDebug:
                OnBack.Add(file);
                break;
            // Here type 0 replaces part 0 for women too, unlike in Wear.
            case AnyPart when look.Part3DType is >= 0 and <= 4:
                Parts[look.Part3DType] = file;
                break;
        }
    }

    /// <summary>A flag of the costume table. Items that it doesn't name have them all.</summary>
    private static bool Has(int item, int cell) => costumes.Find(item) is not { } row || row.Int(cell) != 0;
}
