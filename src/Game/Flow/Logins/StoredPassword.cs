using System.Security.Cryptography;
using System.Text;
using VQ.Net;

namespace VQ.Game.Flow;

/// <summary>
/// Stores passwords in the settings so that only this user on this device can read them. Windows encrypts them for the
/// user's login; elsewhere they are encrypted with a key of this installation, in a file that only the user may read.
/// </summary>
internal static class StoredPassword
{
    private const string Mark = "v2:";
    private const int KeySize = 32, NonceSize = 12, TagSize = 16;

    // Stored passwords without the mark are only scrambled, with this key. They are read once and then stored encrypted.
    private static string PwKey => Deployment.Current.PwKey;

    private static string KeyFile => Path.Combine(AppFolders.Persistent, "login.key");

    /// <summary>The password under a name of the settings; empty when there is none that can be read.</summary>
    public static string Read(string setting)
    {
        var stored = Settings.Text(setting);
        var secret = DecodePw(stored);
        if (secret.Length > 0 && !stored.StartsWith(Mark, StringComparison.Ordinal))
        {
            Write(setting, secret);
            Settings.SaveNow();
        }
        return secret;
    }

    /// <summary>Replaces the password under a name of the settings, unless the system can't protect the new one.</summary>
    public static void Write(string setting, string secret)
    {
        var encoded = EncodePw(secret);
        if (encoded.Length > 0 || secret.Length == 0) Settings.Set(setting, encoded);
    }

    /// <summary>Encrypts a password. Empty if the system can't protect it; the password is then not stored.</summary>
    internal static string EncodePw(string secret)
    {
        if (string.IsNullOrEmpty(secret)) return "";
        try
        {
            return Mark + Convert.ToBase64String(Seal(Encoding.UTF8.GetBytes(secret)));
        }
        catch (Exception e) when (IsDeviceFault(e))
        {
            Log.Warn($"[VQ] the password can't be kept on this device: {e.Message}");
            return "";
        }
    }

    internal static string DecodePw(string stored)
    {
        if (string.IsNullOrEmpty(stored)) return "";
        try
        {
            return stored.StartsWith(Mark, StringComparison.Ordinal)
                ? Encoding.UTF8.GetString(Open(Convert.FromBase64String(stored[Mark.Length..])))
                : Unscramble(Convert.FromBase64String(stored));
        }
        catch (Exception e) when (e is FormatException || IsDeviceFault(e))
        {
            return "";
        }
    }

    private static bool IsDeviceFault(Exception e) =>
        e is CryptographicException or IOException or UnauthorizedAccessException or PlatformNotSupportedException;

    private static byte[] Seal(byte[] plain)
    {
        if (OperatingSystem.IsWindows()) return ProtectedData.Protect(plain, null, DataProtectionScope.CurrentUser);
        var data = new byte[NonceSize + TagSize + plain.Length];
        RandomNumberGenerator.Fill(data.AsSpan(0, NonceSize));
        using var cipher = new AesGcm(ReadKey() ?? CreateKey(), TagSize);
        cipher.Encrypt(data.AsSpan(0, NonceSize), plain, data.AsSpan(NonceSize + TagSize), data.AsSpan(NonceSize, TagSize));
        return data;
    }

    private static byte[] Open(byte[] data)
    {
        if (OperatingSystem.IsWindows()) return ProtectedData.Unprotect(data, null, DataProtectionScope.CurrentUser);
        if (data.Length < NonceSize + TagSize) throw new FormatException("too short");
        var plain = new byte[data.Length - NonceSize - TagSize];
        using var cipher = new AesGcm(ReadKey() ?? throw new CryptographicException($"{KeyFile} is missing"), TagSize);
        cipher.Decrypt(data.AsSpan(0, NonceSize), data.AsSpan(NonceSize + TagSize), data.AsSpan(NonceSize, TagSize), plain);
        return plain;
    }

    private static byte[]? ReadKey() => File.Exists(KeyFile) && File.ReadAllBytes(KeyFile) is { Length: KeySize } key ? key : null;

    // Never replaces a key: another client may create one at the same moment, and what it has encrypted must stay readable.
    private static byte[] CreateKey()
    {
        if (new FileInfo(KeyFile) is { Exists: true, Length: not KeySize }) File.Move(KeyFile, KeyFile + ".damaged", overwrite: true);
        var created = $"{KeyFile}.{Environment.ProcessId}";
        AtomicFile.Write(created, RandomNumberGenerator.GetBytes(KeySize), ownerOnly: true);
        try
        {
            File.Move(created, KeyFile);
        }
        catch (IOException) when (ReadKey() != null)
        {
            // The other client's key holds.
        }
        finally
        {
            File.Delete(created);
        }
        return ReadKey() ?? throw new CryptographicException($"{KeyFile} can't be read");
    }

    private static string Unscramble(byte[] data)
    {
        if (PwKey.Length == 0) return "";
        for (var i = 0; i < data.Length; i++) data[i] ^= (byte)PwKey[i % PwKey.Length];
        return Encoding.UTF8.GetString(data);
    }
}
