/*
 * Checks that AtomicFile.Sweep removes a leftover temporary file and nothing else.
 */
namespace VQ.Engine.Tests;

public sealed class AtomicFileTests
{
    [Fact]
    public void Sweep_deletes_only_the_temporary_files_of_killed_processes()
    {
        var folder = Directory.CreateTempSubdirectory("vq-sweep").FullName;
        var part = $"settings.json.{Guid.NewGuid():N}.tmp";
        string[] others = [$"settings.json.{Guid.NewGuid():N}.tmp", "notes.tmp", "settings.json"]; // the first is being written
        foreach (var name in others.Append(part)) File.WriteAllText(Path.Combine(folder, name), "x");
        var earlier = DateTime.UtcNow.AddHours(-1);
        // All but the first of the others are made an hour old, so age alone saves that one, and
        // the name saves the other two.
        foreach (var name in others.Skip(1).Append(part)) File.SetLastWriteTimeUtc(Path.Combine(folder, name), earlier);

        AtomicFile.Sweep(folder);
        // A folder that doesn't exist must not throw.
        AtomicFile.Sweep(Path.Combine(folder, "nowhere"));
        Assert.Equal(others.Order(), Directory.GetFiles(folder).Select(file => Path.GetFileName(file)).Order());
        Directory.Delete(folder, recursive: true);
    }
}
