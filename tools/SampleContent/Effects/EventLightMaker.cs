namespace VQ.SampleContent;

/// <summary>The packages that the scripts of <see cref="EventEffects"/> show.</summary>
internal sealed class EventLightMaker : IMaker
{
    public IEnumerable<Job> Jobs(SampleFiles files) =>
        EventEffects.Lights.Select(light => new Job($"the light {light.Name}", () => light.Save(files)));
}
