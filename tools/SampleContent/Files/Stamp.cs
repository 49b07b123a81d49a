using System.Security.Cryptography;
using System.Text;

namespace VQ.SampleContent;

/// <summary>Tells one generator from another: by its own build, and by the application's files that it copies.</summary>
internal static class Stamp
{
    public static readonly string Text = Make();

    private static string Make()
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(typeof(Stamp).Module.ModuleVersionId.ToByteArray());
        foreach (var file in ApplicationFiles.All())
        {
            hash.AppendData(Encoding.UTF8.GetBytes(file));
            hash.AppendData(SHA256.HashData(File.ReadAllBytes(Path.Combine(ApplicationFiles.Folder, file))));
        }
        return $"sample content {typeof(Stamp).Assembly.GetName().Version!.ToString(3)} {Convert.ToHexStringLower(hash.GetHashAndReset())}\n";
    }
}
