/*
 * Makes the whole sample in a temporary folder, then the small maps alone, and compares their
 * processor time.
 */
using VQ.SampleContent;

/// <summary>What the small maps add to the first start, in processor time.</summary>
internal static class SampleBench
{
    public static void Run()
    {
        var folder = Directory.CreateTempSubdirectory("vq-bench");
        try
        {
            Environment.SetEnvironmentVariable("VQ_SAMPLE_CACHE", Path.Combine(folder.FullName, "cache"));
            var whole = ProcessorTime(() => SampleContentMaker.Make(Path.Combine(folder.FullName, "sample")));
            // ToList runs through all the packs, so that none is left unmade if they are produced
            // on demand.
            var small = ProcessorTime(() => Array.ForEach(SampleMaps.Small, map => _ = map.Make().Packs().ToList()));
            // A third of the rest is a quarter of the whole: 1 s of 4 s gives 1 / 3.
            Figure.AtMost("first start: boss rooms, their valleys and the grounds, against all the rest", small / (whole - small), 1 / 3.0);
        }
        finally
        {
            folder.Delete(recursive: true);
        }
    }

    private static TimeSpan ProcessorTime(Action work)
    {
        var before = Environment.CpuUsage.TotalTime;
        work();
        return Environment.CpuUsage.TotalTime - before;
    }
}
