/*
 * Turns each light of ArtEffects and each look of ArtLook that passes the filter into a job, whose
 * saving or composing waits in a lambda until the job runs.
 */
namespace VQ.SampleContent;

/// <summary>The packages and the sounds that the scripts of <see cref="ArtEffects"/> name.</summary>
internal sealed class ArtMaker : IMaker
{
    private const float Loudness = -25; // dB

    public IReadOnlyList<string> Sources => ["Effects/", "Sounds/", "Models/Lights/", "Tables/Skills/"];

    /// <summary>
    /// Looks with the sound Blows.Blade get no job here.
    /// </summary>
    public IEnumerable<Job> Jobs(SampleFiles files) =>
    [
        .. ArtEffects.Lights().Select(light => new Job($"the light {light.Name}", () => light.Save(files))),
        .. from look in ArtLook.All
           where look.Sound != Blows.Blade
           select new Job($"the sound of {look.Name}",
               () => files.AddResource($"Sound/Combat/{look.Sound}.wav", look.Compose().Normalize(Loudness).ToFile())),
    ];
}
