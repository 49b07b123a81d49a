/*
 * Reads the command line, picks one task and runs it with a progress line. The exit code is 0 for
 * success, 1 for an expected failure, whose message goes to the error stream, and 2 for arguments
 * that fit no form.
 */
using VQ.SampleContent;

if (args is ["--music", var waves])
{
    // Run this after a piece of music has been changed: see Pieces.
    Directory.CreateDirectory(waves);
    foreach (var (name, play) in Pieces.Streamed) File.WriteAllBytes(Path.Combine(waves, name + ".wav"), play().ToFile());
    return 0;
}
// Only chooses; nothing runs before work is called. A lone argument that starts with a dash is not
// taken for a folder and ends in the usage text.
Action<Action<float, string>>? work = args switch
{
    ["--artwork", var package] => progress => SampleContentMaker.AddArtwork(package, progress),
    ["--list", var content, .. var version] when version.Length < 2 => _ => Console.WriteLine(ContentList.Renew(content, version.FirstOrDefault())),
    [var folder] when !folder.StartsWith('-') => progress => SampleContentMaker.Make(folder, progress),
    _ => null,
};
if (work == null)
{
    Console.Error.WriteLine("""
        dotnet run --project tools/SampleContent -- FOLDER                      makes the sample world in this folder
        dotnet run --project tools/SampleContent -- --artwork PACKAGE           adds its pictures, dialogs and sounds to a published package
        dotnet run --project tools/SampleContent -- --list CONTENT [VERSION]    lists the files of a content folder again
        """);
    return 2;
}
try
{
    // Disposed before the catch block runs, so an error message starts on a new line.
    using var line = new ProgressLine();
    work(line.Show);
    return 0;
}
catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidOperationException or InvalidDataException)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}
