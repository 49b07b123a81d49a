using System.Text;

namespace VQ.Net;

/// <summary>
/// Scrambles short fixed values with a password that is part of the program. Applying it twice gives the original. It protects
/// nothing: a value that must stay secret belongs in the deployment file. The client itself doesn't use it.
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
