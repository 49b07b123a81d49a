namespace VQ.Game.AutoTests;

/// <summary>How the live check is asked for.</summary>
public static class LiveCheck
{
    public const string Scenario = "livecheck";

    /// <summary>The environment variable that names a family, letter for letter.</summary>
    public const string FamilyVariable = "VQ_LIVE_ONLY";

    /// <summary>Empty for the default sequence, which is also what an unknown name runs.</summary>
    public static string Family =>
        Environment.GetEnvironmentVariable(FamilyVariable) is { } name && LiveFamilies.Named.ContainsKey(name) ? name : "";

    public static bool Running => string.Equals(Boot.ArgValue("-vqauto"), Scenario, StringComparison.OrdinalIgnoreCase);

    public static IEnumerable<string> Families => LiveFamilies.Named.Keys;
}
