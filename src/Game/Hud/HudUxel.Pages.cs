namespace VQ.Game.Hud;

// The pages of the systems window and of the activities, and the arena's boxes, for the right bar and the test runs.
public sealed partial class HudUxel
{
    public enum SystemPage
    {
        Index, Map, Journal, Party, Friends, Mail, Guild, Pets, Titans, Exchange, Stall, Craft, PartyMatching, PartyCreate, PartyCommands,
    }

    public enum Activity { Hub, CheckIn, Collection, Online, Bounty, War, Tower, Treasure, Raid, EventRank, BattlePass }

    /// <summary>Empty while no box is open.</summary>
    public static string MobaMenuTitle => Live?.ArenaMenu.Title ?? "";

    public static string[] MobaMenuButtons => [.. Live?.ArenaMenu.Buttons ?? []];

    public static bool ActSay(string command) => DotCommands.ActSay(command);

    public static void ToggleActivityPage(Activity page) => Live?.Activities.Toggle(page);

    public static bool ActivityPageOpen(Activity page) => Live?.Activities.Shows(page) ?? false;

    /// <summary>All that the open page says.</summary>
    public static List<string> ActivityTexts() => Live?.Activities.Panel is { } panel ? [.. TextsBelow(panel)] : [];

    public static void TestCloseMoba() => Live?.ArenaMenu.Hide();

    private static IEnumerable<string> TextsBelow(Node node) => node.Children.SelectMany(child =>
        child.Get<Label>() is { Text: not "" and var text } ? [text.Replace('\n', ' ')] : TextsBelow(child));
}
