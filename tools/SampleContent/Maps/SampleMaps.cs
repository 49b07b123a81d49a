namespace VQ.SampleContent;

/// <summary>The maps of the sample world.</summary>
public sealed class SampleMaps : IMaker
{
    public IEnumerable<Job> Jobs(SampleFiles files)
    {
        yield return Map(Places.Town, () => Town.Make());

        Job Map(int number, Func<MapFolder> make) => new($"map {number}", () =>
        {
            foreach (var (path, data) in make().Packs()) files.AddContent(path, data);
        });
    }
}
