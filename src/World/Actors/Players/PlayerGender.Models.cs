using System.Collections;

namespace VQ.Actors;

// Which model files the equipment has.
public sealed partial class PlayerGender
{
    private readonly Dictionary<int, string?> modFiles = [];

    /// <summary>The equipment's model files, by the model number that items have.</summary>
    public IReadOnlyDictionary<int, string?> ModList => modFiles;

    public bool ModListMissing { get; private set; }

    public IEnumerator EnsureModList() => models.Ensure();

    /// <summary>The model file of a number that items have; null for one that is not in the list.</summary>
    public string? ModFile(int modelNum) => modFiles.GetValueOrDefault(modelNum);

    /// <summary>The package that a model file was made into: "Data\Char\HAIR_W03.MOD" became "…/part/hair_w03.vqcm".</summary>
    public string PartPath(string modFile) =>
        $"{PlayerDir}{Name}/part/{ActorIO.PackageName(modFile[(modFile.AsSpan().LastIndexOfAny('/', '\\') + 1)..])}";

    private IEnumerator LoadModels() => ActorIO.ReadTextFor($"{PlayerDir}{Name}_modlist.json", text =>
    {
        ModListMissing = text == null || !ReadModels(text);
        if (text == null)
            LogOnce($"{PlayerDir}{Name}_modlist.json is missing: equipment keeps the default parts; "
                + "export the players' models again to write it");
        return text == null || !ModListMissing;
    });

    private bool ReadModels(string text)
    {
        try
        {
            var list = MiniJson.Arr(MiniJson.Get(MiniJson.Parse(text), "modList")) ?? [];
            var read = new Dictionary<int, string?>(list.Count);
            for (var i = 0; i < list.Count; i++)
            {
                var index = MiniJson.Int(MiniJson.Get(list[i], "index"), i);
                if (index < 0) throw new FormatException($"modList has an entry with the index {index}");
                read[index] = MiniJson.Str(MiniJson.Get(list[i], "file"), null);
            }
            foreach (var (index, file) in read) modFiles[index] = file;
            return true;
        }
        catch (FormatException e)
        {
            LogOnce($"{Name}_modlist.json: {e.Message}");
            return false;
        }
    }
}
