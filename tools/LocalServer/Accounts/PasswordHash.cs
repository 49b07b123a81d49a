/*
 * Of derives a key from the password and a fresh random salt, and packs it with its parameters
 * into one string; Fits reads them back, derives again and compares.
 */
using System.Security.Cryptography;

namespace VQ.LocalServer;

/// <summary>Passwords as they are kept: "pbkdf2-sha256$iterations$salt$hash", the last two in Base64.</summary>
public static class PasswordHash
{
    private const string Scheme = "pbkdf2-sha256";
    private const int Size = 32;

    public static string Of(string password, int iterations)
    {
        var salt = RandomNumberGenerator.GetBytes(16);
        return $"{Scheme}${iterations}${Convert.ToBase64String(salt)}${Convert.ToBase64String(Derive(password, salt, iterations))}";
    }

    public static bool Fits(string password, string kept)
    {
        if (kept.Split('$') is not [Scheme, var iterations, var salt, var hash]) return false;
        // Salt and count come from the kept string, so a password still fits after the count for
        // new ones has changed.
        var derived = Derive(password, Convert.FromBase64String(salt), int.Parse(iterations));
        return CryptographicOperations.FixedTimeEquals(derived, Convert.FromBase64String(hash));
    }

    private static byte[] Derive(string password, byte[] salt, int iterations) =>
        Rfc2898DeriveBytes.Pbkdf2(password, salt, iterations, HashAlgorithmName.SHA256, Size);
}
