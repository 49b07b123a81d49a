namespace VQ.Data;

public static partial class GameTables
{
    // A pet without a model package uses that of the monster with the same model file.
    private static readonly Dictionary<string, int> petModels = new(StringComparer.OrdinalIgnoreCase);
    private static readonly Dictionary<int, int> petRows = [];
    private static Dictionary<int, string>? petSpeech;

    /// <summary>What stands in for a pet without a model package: a monster kind, or the icon as its portrait.</summary>
    public static void PetArt(int kind, int grade, out string name, out int icon, out int monster)
    {
        name = "";
        icon = -1;
        monster = 0;
        if (Pet(kind) is not { } pet) return;
        name = pet[1];
        icon = pet.Int(3);
        monster = petModels.GetValueOrDefault(pet[4 + GradeColumn(grade)]);
    }

    /// <summary>What a pet looks like at a grade; null for an unknown one.</summary>
    public static KindInfo? PetAppearance(int kind, int grade)
    {
        if (Pet(kind) is not { } pet) return null;
        var model = pet[4 + GradeColumn(grade)].Replace('\\', '/');
        return new KindInfo
        {
            Kind = kind,
            Name = pet[1],
            Package = $"chars/pet/{Path.GetFileNameWithoutExtension(model).ToLowerInvariant()}.vqcm",
            Scale = pet.Float(7),
            TallCm = pet.Int(9 + GradeColumn(grade)),
            MotionId = pet.Int(2),
        };
    }

    /// <summary>A ridden pet's speed as a multiple of the hero's.</summary>
    public static float PetSpeedFromHero(int kind)
    {
        var factor = Pet(kind)?.Float(12) ?? 0;
        return factor > 0 ? factor : 1;
    }

    public static string? PetSpeech(int idx)
    {
        if (petSpeech == null)
        {
            if (Db.Get("PetSpeechList") is not { } speeches) return null;
            petSpeech = [];
            foreach (var row in speeches.Rows)
                if (Unquoted(row[1]) is { Length: > 0 } text) petSpeech.TryAdd(row.Int(0), text);
        }
        return petSpeech.GetValueOrDefault(idx);
    }

    private static TableRow? Pet(int kind) =>
        Db.Get("PetList") is { } pets && petRows.TryGetValue(kind, out var row) ? pets.Rows[row] : null;

    private static int GradeColumn(int grade) => Math.Clamp(grade - 1, 0, 2);

    private static string Unquoted(string text) => text.Length > 1 && text[0] == '"' ? text[1..].Split('"')[0] : text;

    private static void BuildPets()
    {
        petSpeech = null;
        petModels.Clear();
        petRows.Clear();
        foreach (var row in Db.Rows("PetList")) petRows[row.Int(0)] = row.Index;
    }
}
