/*
 * Gives four readers of content files thousands of cut and altered copies of a sound file, and
 * accepts two outcomes: the bytes are read, or the reader throws FormatException. An exception of
 * another type escapes the loop and fails the test. The table pairs each sound file with the call
 * that reads it, and the theory picks its pair by key.
 */
using System.Text;

namespace VQ.Data.Tests;

public class DamagedFilesTests
{
    private static readonly string sha = new('a', 64);

    private static readonly Dictionary<string, (byte[] File, Action<byte[]> Read)> formats = new()
    {
        ["manifest"] = (Encoding.UTF8.GetBytes(
            $$"""{"format":"vq-content","formatVersion":1,"app":{"url":"\u0e01"},"files":[{"path":"a","sha256":"{{sha}}","size":1e3}]}"""),
            b => ContentManifest.Parse(Encoding.UTF8.GetString(b))),
        ["index"] = (Encoding.UTF8.GetBytes($$"""{"format":"vq-content-index","files":[["a",5,"{{sha}}","b"]]}"""),
            b => ContentManifest.Parse("""{"format":"vq-content","formatVersion":1}""").AddIndex(Encoding.UTF8.GetString(b))),
        ["pack"] = (ContentFiles.Pack(("one", [1, 2, 3]), ("two", [4])), b => ContentPack.Parse(b)),
        ["texture"] = (ContentFiles.Vtex(VtexInfo.FormatDxt1, 8, 8, 1, 32, 8), b => Vtex.Create(b, 0, b.Length, out _)?.Dispose()),
    };

    [Theory]
    [InlineData("manifest")]
    [InlineData("index")]
    [InlineData("pack")]
    [InlineData("texture")]
    public void Random_damage_is_read_or_refused_and_nothing_else(string format)
    {
        var (sound, read) = formats[format];
        // The fixed seed repeats the same damage in every run, so a failing round can be
        // reproduced.
        var random = new Random(7);
        for (var round = 0; round < 5000; round++)
        {
            // Next excludes its upper bound, so between half and all of the file is kept. The
            // range makes a new array, which leaves the sound bytes in the shared table unchanged.
            var file = sound[..random.Next(sound.Length / 2, sound.Length + 1)];
            // Overwrites 0 to 3 bytes, so some rounds only cut the file.
            for (var i = random.Next(4); i > 0; i--) file[random.Next(file.Length)] = (byte)random.Next(256);
            try
            {
                read(file);
            }
            catch (FormatException)
            {
                // Refused with its reason.
            }
        }
    }
}
