/*
 * Turns file bytes into entries with digest and size, and entries into the JSON lists that clients
 * read. An index must be serialized first, since the content list carries the digest and size of
 * its finished bytes.
 */
using System.Security.Cryptography;
using System.Text.Json;

namespace VQ.SampleContent;

/// <summary>One file as the manifests list it.</summary>
internal sealed record ManifestEntry(string Path, string Sha, int Size, string Group)
{
    /// <summary>
    /// The data must be exactly the bytes that are stored, or digest and size won't match the file.
    /// </summary>
    public static ManifestEntry Of(string path, byte[] data, string group) =>
        new(path, Convert.ToHexStringLower(SHA256.HashData(data)), data.Length, group);
}

/// <summary>Writes "content.json" and the index files that it names.</summary>
internal static class Manifest
{
    private static readonly JsonSerializerOptions readable = new() { WriteIndented = true };

    /// <summary>
    /// Files are sorted here, but indexes keep the caller's order.
    /// </summary>
    public static byte[] Content(IEnumerable<ManifestEntry> files, IEnumerable<(ManifestEntry File, string Variant)> indexes) =>
        JsonSerializer.SerializeToUtf8Bytes(new
        {
            format = "vq-content",
            formatVersion = 1,
            version = typeof(Manifest).Assembly.GetName().Version!.ToString(3),
            cipher = 0,
            app = new { minVersion = "0" },
            files = InOrder(files).Select(f => new { path = f.Path, sha256 = f.Sha, size = f.Size, group = f.Group }),
            indexes = indexes.Select(i => new { path = i.File.Path, sha256 = i.File.Sha, size = i.File.Size, variant = i.Variant }),
        }, readable);

    /// <summary>
    /// Rows are arrays read by position: path, size, digest. ContentList relies on that order.
    /// </summary>
    public static byte[] Index(IEnumerable<ManifestEntry> files, string variant) =>
        JsonSerializer.SerializeToUtf8Bytes(new
        {
            format = "vq-content-index",
            variant,
            files = InOrder(files).Select(f => new object[] { f.Path, f.Size, f.Sha }),
        });

    /// <summary>
    /// Entries gathered from several threads come in any order; ordinal sorting by path keeps the
    /// output, and so an index's digest, the same.
    /// </summary>
    private static IOrderedEnumerable<ManifestEntry> InOrder(IEnumerable<ManifestEntry> files) =>
        files.OrderBy(f => f.Path, StringComparer.Ordinal);
}
