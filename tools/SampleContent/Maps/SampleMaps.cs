namespace VQ.SampleContent;

/// <summary>The maps of the sample world.</summary>
public sealed class SampleMaps : IMaker
{
    public IEnumerable<Job> Jobs(SampleFiles files)
    {
        yield return Map(Places.Town, Town.Make);

        yield return Map(Places.Field, Field.Make);
        yield return Map(Places.Cave, Cave.Make);
        yield return Map(Places.TestGround, () => new TestMap().Folder(Places.TestGround, baked: false));
        yield return Map(Places.TestGroundPacked, () => new TestMap().Folder(Places.TestGroundPacked, baked: true));

        Job Map(int number, Func<MapFolder> make) => new($"map {number}", () =>
        {
            foreach (var (path, data) in make().Packs()) files.AddContent(path, data);
        });
    }
}
