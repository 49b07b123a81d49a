/*
 * Checks that LocalContentOverlay returns the bytes of a model in its folder and null for a
 * missing model, another kind of file or a path that climbs out of its subfolder.
 */
namespace VQ.Game.Tests.Scenarios;

public sealed class LocalContentOverlayTests : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("vq-overlay");

    [Theory]
    [InlineData("chars/gate.vqcm", true)]
    [InlineData("chars/other.vqcm", false)]
    [InlineData("notes.txt", false)]
    [InlineData("chars/../notes.txt", false)]
    public void The_overlay_serves_only_the_models_of_its_folder(string path, bool served)
    {
        // Both files exist in each case, so a null for notes.txt comes from a refusal and not from
        // a missing file.
        File.WriteAllBytes(Path.Combine(folder.CreateSubdirectory("chars").FullName, "gate.vqcm"), [7]);
        File.WriteAllBytes(Path.Combine(folder.FullName, "notes.txt"), [8]);
        Assert.Equal(served ? [7] : null, LocalContentOverlay.Read(folder.FullName, path));
    }

    public void Dispose() => folder.Delete(recursive: true);
}
