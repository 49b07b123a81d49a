using VQ.SampleContent;

if (args is ["--music", var waves])
{
    // For whoever has changed a piece: see Pieces.
    Directory.CreateDirectory(waves);
    foreach (var (name, play) in Pieces.Streamed) File.WriteAllBytes(Path.Combine(waves, name + ".wav"), play().ToFile());
    return 0;
}
if (args is not [var folder])
{
    Console.Error.WriteLine("Name the folder that the sample content goes to: dotnet run --project tools/SampleContent -- FOLDER");
    return 2;
}
try
{
    using var progress = new ProgressLine();
    SampleContentMaker.Make(folder, progress.Show);
    return 0;
}
catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidOperationException)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}
