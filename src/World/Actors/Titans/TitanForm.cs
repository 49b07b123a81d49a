using VQ.Net;

namespace VQ.Actors;

/// <summary>What a titan is put together from.</summary>
internal sealed class TitanForm
{
    private const int FaceFile = 3;                     // cell of the titan table
    private const string UsualFace = "t_bone_h01_lod2.mod";

    private readonly List<(string? File, string? Node)> models = [];

    /// <summary>Null when the table has no such titan.</summary>
    public float? HeightCm { get; private set; }

    /// <summary>Sub-models of the base that something worn takes the place of.</summary>
    public HashSet<int> Hidden { get; } = [1, 5];

    /// <summary>Model files, and the nodes that they hang on if they aren't skinned.</summary>
    public IReadOnlyList<(string? File, string? Node)> Models => models;

    /// <summary>A <see cref="WeaponType"/>.</summary>
    public int Weapon { get; private set; } = WeaponType.Gwun;

    /// <param name="sits">Whether the titan is sitting. Its weapon is not held then.</param>
    public static TitanForm Of(TitanLook look, bool sits)
    {
        var form = new TitanForm();
        var face = form.Measure(look) ?? UsualFace;
        if (look.Worn[TitanLook.HelMet] == 0) form.models.Add((face, PlayerAvatar.NodeHead));
        for (var slot = TitanLook.HelMet; slot <= TitanLook.Shield; slot++)
            if (look.Worn[slot] != 0) form.Wear(slot, look.Worn[slot]);
        if (look.Worn[TitanLook.Weapon] != 0) form.Hold(look.Worn[TitanLook.Weapon], sits);
        return form;
    }

    /// <returns>The kind's face.</returns>
    private string? Measure(TitanLook look)
    {
        string? face = null;
        if (Db.Get("TitanList") is not { Rows.Count: > 1 } titans) return null;
        foreach (var row in titans.Rows)
        {
            if (row.Index == 0 || row.Int(0) != look.Kind) continue;    // the first row names the columns
            face ??= row[FaceFile];
            if (look.Grade is >= 1 and <= 3) HeightCm = row.Float(24 * look.Grade - 15) * row.Int(24 * look.Grade - 14);
        }
        return face;
    }

    private void Wear(int slot, int item)
    {
        if (!ItemLooks.TryGet(item, out var look) || look.Part3DType == -1 || TitanIndex.ModFile(look.ModelNum) is not { } file) return;
        switch (slot)
        {
            case TitanLook.HelMet:
                Hidden.Add(look.Part3DType);
                models.Add((file, null));
                if (Variant(file, "_h02_", "_h01_") is { } inner) models.Add((inner, PlayerAvatar.NodeHead));
                break;
            case TitanLook.Cloak:
                models.Add((file, null));
                break;
            case TitanLook.Shield:
                models.Add((file, "Bone_Forearm"));
                break;
            default:
                if (look.Part3DType == 5) return;
                Hidden.Add(look.Part3DType);
                models.Add((file, null));
                break;
        }
    }

    private void Hold(int item, bool sits)
    {
        var known = ItemLooks.TryGet(item, out var look);
        Weapon = look.WeaponType;
        if (sits || !known || look.Part3DType is -1 or 3 || TitanIndex.ModFile(look.ModelNum) is not { } file) return;
        models.AddRange(Weapon switch
        {
            WeaponType.Gwun =>
                [(Variant(file, ".", "_R."), PlayerAvatar.NodeRForearm), (Variant(file, ".", "_L."), PlayerAvatar.NodeLForearm)],
            WeaponType.Dagger => [(file, PlayerAvatar.NodeRHand), (file, PlayerAvatar.NodeLHand)],
            WeaponType.Amgi => [(file, PlayerAvatar.NodeRForearm)],
            _ => new (string?, string?)[] { (file, PlayerAvatar.NodeWeaponR) },
        });
    }

    /// <summary>The name with the first such piece replaced; null when it has none.</summary>
    internal static string? Variant(string name, string old, string with)
    {
        var at = name.IndexOf(old, StringComparison.OrdinalIgnoreCase);
        return at < 0 ? null : name[..at] + with + name[(at + old.Length)..];
    }
}
