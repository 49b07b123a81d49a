using System.Collections;
using System.Text;
using VQ.Game.Flow;

namespace VQ.Game.AutoTests;

/// <summary>After an update on the content server, just what has changed is fetched, and the player sees it.</summary>
[Plays("patch")]
internal sealed class PatchScenario : WorldScenario
{
    protected override IEnumerator Play()
    {
        yield return ToLogin(shots: true);
        var item = CharMakeRules.Weapons[0];
        var name = GameTables.ItemName(item);
        Metric("patch_item_id", item);
        Metric("patch_item_name", name);
        yield return RegisterAndLogin(shots: false, negativeChecks: false);

        Step("open the character creation screen: the starter weapon names come from db/itemlist.json");
        Flow.OnOpenCreate();
        yield return Wait(FlowState.CharacterCreate, 5, "create screen");
        yield return Pause(2);
        yield return Shot("create");
        Metric("create_screen_weapon_name", Flow.CreateModel?.WeaponNames.FirstOrDefault());
        Flow.OnBack();
        yield return Wait(FlowState.CharacterSelect, 15, "character select after leaving the create screen");
        yield return Logout();

        var made = Content.Stats.Downloads;
        if (int.TryParse(Boot.ArgValue("-vqexpectdl"), out var expected))
            Check(made == expected,
                $"expected {expected} download(s), the content layer made {made}: {string.Join(", ", Content.Stats.DownloadedPaths)}");
        if (Boot.ArgValue("-vqexpectname") is not { Length: > 0 } digits) yield break;
        var wanted = FromHex(digits);
        Metric("patch_item_name_matches", wanted == name);
        Check(wanted == name, $"item {item} is named '{name}', expected '{wanted}'");
    }

    /// <summary>A text as the digits of its UTF-8 bytes, since not every command line carries Thai; null when they are none.</summary>
    private static string? FromHex(string digits)
    {
        try
        {
            return Encoding.UTF8.GetString(Convert.FromHexString(digits.AsSpan(0, digits.Length / 2 * 2)));
        }
        catch (FormatException)
        {
            return null;
        }
    }
}
