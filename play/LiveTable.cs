using VQ.Game.AutoTests;

namespace VQ.Play;

/// <summary>
/// The rows of the live check, one for each family. Most families end well whether or not a window opens or an answer
/// comes, so a row says what its log must show: the family's first step, and then the lines that prove it.
/// </summary>
internal static class LiveTable
{
    /// <summary>A number above 0.</summary>
    private const string Some = @"[1-9]\d*";

    public static readonly Run[] Rows =
    [
        Live("") with
        {
            Shows =
            [
                $"training group 1: {Some}", $"training group 2: {Some}", $"training group 3: {Some}", $"training group 4: {Some}",
                "chat 68 created line=True", "chat 66 disbanded line=True",
            ],
            NeverShows = ["missing"],
        },

        // Guilds and wars

        // Friends, quests and events

        // The world and what is drawn in it

        // Items and titans

        // The HUD and its menus
    ];

    private static Run Live(string family, params string[] shows) => new(LiveCheck.Scenario) { Family = family, Shows = shows };
}
