/*
 * Moves the static packaged folder and settings file into a new temporary directory, so tests can
 * write dictionaries and settings without touching real ones. Assigning to the indexer writes one
 * dictionary file. Disposal puts the state back before deleting the directory.
 */
using VQ.Engine;

namespace VQ.Data.Tests;

/// <summary>Packaged dictionaries and a separate settings store, until this is disposed.</summary>
internal sealed class LanguageFiles : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("vq-language");
    /// <summary>
    /// Field initialisers run before the constructor body, so this still holds the earlier folder.
    /// </summary>
    private readonly string packaged = AppFolders.Packaged;

    public LanguageFiles()
    {
        AppFolders.Packaged = folder.FullName;
        Settings.FileName = Path.Combine(folder.FullName, "settings.json");
        GameLanguage.Reset();
    }

    public string this[string name]
    {
        set
        {
            // CreateDirectory accepts an existing folder, so several dictionaries can be written
            // in turn.
            var languages = Directory.CreateDirectory(Path.Combine(AppFolders.PackagedResources, "Languages"));
            File.WriteAllText(Path.Combine(languages.FullName, name + ".txt"), value);
        }
    }

    public void Dispose()
    {
        AppFolders.Packaged = packaged;
        Settings.FileName = "";
        GameLanguage.Reset();
        folder.Delete(recursive: true);
    }
}
