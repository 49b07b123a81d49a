using System.Security.Cryptography;
using System.Text;
using SkiaSharp;

namespace VQ.SampleContent;

/// <summary>This program's source files with their digests, as the build has listed them.</summary>
internal static class Sources
{
    // What every maker may use without naming it. "Formats/" are the client's own records of the files that it reads.
    private static readonly string[] common = ["Art/", "Files/", "Formats/"];

    private static readonly string[] lines =
        [.. TextFiles.Lines(TextFiles.In("Build").Single().Text.Replace('\\', '/')).Order(StringComparer.Ordinal)];

    /// <summary>Changes when a file changes whose path begins with one of these.</summary>
    public static string Digest(IEnumerable<string> beginnings)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(Encoding.UTF8.GetBytes(typeof(SKCanvas).Assembly.FullName!));
        foreach (var beginning in common.Concat(beginnings))
        {
            var files = Array.FindAll(lines, line => line.StartsWith(beginning, StringComparison.Ordinal));
            if (files.Length == 0)
                throw new InvalidOperationException($"A maker names \"{beginning}\" among its sources, but there is no such file.");
            foreach (var file in files) hash.AppendData(Encoding.UTF8.GetBytes(file));
        }
        return Convert.ToHexStringLower(hash.GetHashAndReset().AsSpan(0, 10));
    }
}
