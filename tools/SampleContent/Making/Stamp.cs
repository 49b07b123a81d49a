using System.Security.Cryptography;
using System.Text;
using VQ.Net;

namespace VQ.SampleContent;

/// <summary>
/// Tells one generator from another: by its own build, by the application's files that it copies, and by the key
/// without which a client can't read what it enciphers.
/// </summary>
internal static class Stamp
{
    public static readonly string Text = Make();

    private static string Make()
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        hash.AppendData(typeof(Stamp).Module.ModuleVersionId.ToByteArray());
        hash.AppendData(Deployment.Current.ContentKey);
        foreach (var file in ApplicationFiles.All())
        {
            hash.AppendData(Encoding.UTF8.GetBytes(file));
            hash.AppendData(SHA256.HashData(File.ReadAllBytes(Path.Combine(ApplicationFiles.Folder, file))));
        }
        var version = typeof(Stamp).Assembly.GetName().Version!.ToString(3);
        return $"sample content {version} {Convert.ToHexStringLower(hash.GetHashAndReset())}\n";
    }
}
