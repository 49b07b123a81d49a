using VQ.Game.AutoTests;

namespace VQ.Game.Flow;

/// <summary>The one way to the system's browser. An address may carry a secret: none is logged.</summary>
public static class WebLinks
{
    private const string TopUpPath = "/topup";

    /// <summary>Kept also when no browser was opened.</summary>
    public static string LastUrl { get; private set; } = "";

    /// <summary>The page of the payment service; null where the deployment has none.</summary>
    public static string? TopUpPage => Net.Deployment.Current.TopUpAddress.TrimEnd('/') switch
    {
        "" => null,
        { } page when page.EndsWith(TopUpPath, StringComparison.Ordinal) => page,
        { } service => service + TopUpPath,
    };

    /// <summary>The coin market on the web; null where the deployment has none.</summary>
    public static string? MarketPage => Net.Deployment.Current.MarketAddress.TrimEnd('/') is { Length: > 0 } page ? page : null;

    /// <summary>The top-up page with a character's name filled in.</summary>
    public static string? VqTopupUrlFor(string? heroName) =>
        TopUpPage == null || string.IsNullOrEmpty(heroName) ? TopUpPage : $"{TopUpPage}?char={Uri.EscapeDataString(heroName)}";

    /// <returns>False when no page has opened. Test runs only remember the address.</returns>
    public static bool Open(string url)
    {
        LastUrl = url;
        return AutoTest.Active || Window.OpenPage(url);
    }
}
