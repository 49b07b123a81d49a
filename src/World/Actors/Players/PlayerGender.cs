using System.Collections;

namespace VQ.Actors;

/// <summary>
/// What all figures of one gender share: their skeleton, the models that they wear by default, the lists of hair, faces
/// and equipment, and the motions that were played last.
/// </summary>
public sealed partial class PlayerGender
{
    public const string PlayerDir = ActorIO.CharsDir + "player/";

    private static readonly PlayerGender?[] genders = new PlayerGender?[2];
    private static readonly HashSet<string> told = [];

    private readonly SharedLoad files, models;

    private PlayerGender(bool woman)
    {
        Woman = woman;
        files = new(LoadFiles);
        models = new(LoadModels);
    }

    public bool Woman { get; }

    public string Name => Woman ? "woman" : "man";

    /// <summary>Null until it is ready.</summary>
    public PackageAsset? Skeleton { get; private set; }

    /// <summary>Content paths, by <see cref="PlayerPart"/>.</summary>
    public string[] DefaultParts { get; private set; } = [];

    /// <summary>Model files, by the number of the hair.</summary>
    public string[] HairList { get; private set; } = [];

    public string[] FaceList { get; private set; } = [];

    public bool Ready => Skeleton != null;

    /// <summary>Why it can't be used. It is not tried again.</summary>
    public string? Error { get; private set; }

    public static PlayerGender Get(bool woman) => genders[woman ? 1 : 0] ??= new(woman);

    /// <summary>Drops the data of both genders. The next request loads it again.</summary>
    public static void ResetAll()
    {
        foreach (var gender in genders) ActorAssets.Release(gender?.Skeleton);
        Array.Clear(genders);
        told.Clear();
    }

    /// <summary>Warns of a fault in the content, once however often it is met.</summary>
    public static void LogOnce(string message)
    {
        if (told.Count < Log.MostMissed && told.Add(message)) Log.Warn("[VQ] " + message);
    }

    /// <summary>Ends when it is ready, or has an <see cref="Error"/>.</summary>
    public IEnumerator Ensure() => files.Ensure();

    private IEnumerator LoadFiles()
    {
        string package = $"{PlayerDir}{Name}.vqcm", description = $"{PlayerDir}{Name}.json";
        PackageAsset? skeleton = null;
        try
        {
            yield return ActorAssets.Load(package, loaded => skeleton = loaded);
            if (skeleton == null) Error = $"{package}: {ActorAssets.ErrorOf(package) ?? "could not be loaded"}";
            else
            {
                yield return ActorIO.ReadTextFor(description, text =>
                {
                    Error = text == null ? $"{description} not found" : Describe(text);
                    return text == null || Error == null;
                });
            }
            if (Error != null) Log.Warn($"[VQ] player {Name}: {Error}");
            else if (genders[Woman ? 1 : 0] == this) (Skeleton, skeleton) = (skeleton, null);
        }
        finally
        {
            ActorAssets.Release(skeleton);
        }
    }

    /// <returns>What is wrong with the description.</returns>
    private string? Describe(string text)
    {
        try
        {
            var o = MiniJson.Parse(text);
            var defaults = MiniJson.Get(o, "defaultParts");
            DefaultParts = Array.ConvertAll(Enum.GetNames<PlayerPart>(), part => DefaultPart(defaults, part.ToLowerInvariant()));
            HairList = Texts(MiniJson.Get(o, "hairList"));
            FaceList = Texts(MiniJson.Get(o, "faceList"));
            ReadMotions(MiniJson.Arr(MiniJson.Get(o, "motions")) ?? throw new FormatException("motions missing"));
            return null;
        }
        catch (FormatException e)
        {
            return $"{Name}.json: {e.Message}";
        }
    }

    private static string DefaultPart(object? defaults, string key) =>
        MiniJson.Str(MiniJson.Get(defaults, key), "") is { Length: > 0 } path
            ? ActorIO.Normalize(PlayerDir + path)
            : throw new FormatException($"defaultParts.{key} missing");

    private static string[] Texts(object? list) => [.. (MiniJson.Arr(list) ?? []).Select(text => MiniJson.Str(text, ""))];
}
