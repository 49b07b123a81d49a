namespace VQ.Net;

/// <summary>What a login request carries besides id and password.</summary>
public sealed class LoginOptions
{
    public string ProtectionNumber { get; set; } = Deployment.Current.ProtectionNumber;
    public string Mac { get; set; } = "";
    public string Version { get; set; } = ClientVersion.Default;
    public byte Gate { get; set; }
}
