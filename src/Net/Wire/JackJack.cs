using System.Text;

namespace VQ.Net;

/// <summary>
/// Scrambles the short fixed values of a build that carries them inside the program, so that they can't be read there
/// by chance. It is its own inverse, and no protection: a value that must stay secret belongs in the deployment file.
/// </summary>
public static class JackJack
{
    private static readonly byte[] password = BuildPassword();

    public static byte[] Decode(byte[] data)
    {
        var plain = new byte[data.Length];
        for (var i = 0; i < data.Length; i++) plain[i] = (byte)(data[i] ^ ~password[i % password.Length]);
        return plain;
    }

    /// <summary>Fifteen letters and a zero byte.</summary>
    public static byte[] BuildPassword() => Encoding.ASCII.GetBytes("lantern-in-mist\0");
}
