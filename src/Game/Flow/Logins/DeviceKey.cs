using System.Security.Cryptography;

namespace VQ.Game.Flow;

/// <summary>What this device is called in logins: made up once, in the form of a hardware address.</summary>
internal static class DeviceKey
{
    private const string PrefDevice = "vq.device";
    private const int Length = 12;

    public static string DeviceMac()
    {
        var known = Settings.Text(PrefDevice);
        if (known.Length == Length) return known;
        var made = "02" + RandomNumberGenerator.GetHexString(Length - 2); // 02 marks an address that no maker gave
        Settings.Set(PrefDevice, made);
        Settings.SaveNow();
        return made;
    }
}
