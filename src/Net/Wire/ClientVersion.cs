namespace VQ.Net;

/// <summary>The version that the login server expects.</summary>
public static class ClientVersion
{
    public static string Default => Deployment.Current.ClientVersion;
}
