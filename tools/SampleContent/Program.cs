using VQ.SampleContent;

if (args is not [var folder])
{
    Console.Error.WriteLine("Name the folder that the sample content goes to: dotnet run --project tools/SampleContent -- FOLDER");
    return 2;
}
try
{
    SampleContentMaker.Make(folder, (share, what) => Console.WriteLine($"{share * 100,3:0} % {what}"));
    return 0;
}
catch (Exception e) when (e is IOException or UnauthorizedAccessException or InvalidOperationException)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}
