/*
 * Opens another player's context menu and information window, then asks the server for the hero's
 * own equipment and mall items and shows the answers. RbtnLiveSteps works without another player
 * in view: the menu is then drawn for the hero and the information window is left out. The queries
 * use the hero, so they do not depend on who is near. Whether an answer came is logged and not
 * checked.
 */
using System.Collections;
using VQ.Game.Legacy;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>Checks another player's context menu and the three windows that show a player's details, equipment and mall items.</summary>
internal sealed class PlayerMenuChecks : LiveChecks
{
    private const float QueryPatience = 10; // s

    /// <summary>Entries of the context menu that was opened last.</summary>
    public static string MenuEntries => string.Join(" | ", LegacyCharMenu.Entries);

    public IEnumerator RbtnLiveSteps()
    {
        // Takes whichever player comes first in the world's objects, or null when there is none.
        // The world itself must already be loaded.
        var player = Game.World!.Objects.Values.FirstOrDefault(seen => seen.Kind == WorldObjectKind.Player);
        Step("rbtn: the player menu" + (player == null ? " (no player in view: drawn for the hero)" : $" on {player.Name}"));
        yield return Hand.Hover(new Vector2(Screen.Width * 0.6f, Screen.Height * 0.6f)); // the menu opens at the pointer
        yield return Show(
            player == null ? LegacyCharMenu.TestMenuLayout : () => Sync.TestPlayerMenu(player.Id), "rbtn_menu",
            () => $"rbtn menu open={LegacyCharMenu.MenuOpen} entries={MenuEntries} gender={Game.Marry.HeroGender}", pause: 1);
        LegacyCharMenu.TestCloseAll();
        yield return Pause(0.5f);

        // The information window needs a player's id, so there is no substitute for it as there is
        // for the menu.
        if (player != null)
        {
            Step($"rbtn: the information window of {player.Name} (local values)");
            yield return Show(
                () => LegacyCharMenu.TestInfo(player.Id), "rbtn_info", () => $"rbtn info open={LegacyCharMenu.InfoOpen}", pause: 1);
            LegacyCharMenu.TestCloseAll();
        }

        Step("rbtn: MP_ITEM_QUERY_EQUI_SYN for the hero -> OtherCharacterEquip.bin");
        // Must be read before the question is sent. An answer is recognised by a version that
        // differs from this one, so reading it later could miss a quick reply.
        var before = Items.QueryEquipVersion;
        yield return AskAboutHero(mall: false, EquipAnswered);
        Log($"rbtn equip answered={EquipAnswered()} items={Items.QueryEquip.Count} open={LegacyCharMenu.EquipOpen}");
        Log("rbtn equip slots " + string.Concat(Items.QueryEquip.Select(item => $"{item.Position}:{item.InfoIdx} ")));
        yield return Shot("rbtn_equip");
        LegacyCharMenu.TestCloseAll();

        Step("rbtn: MP_ITEM_QUERY_CHARACTERAMULET_SYN for the hero -> OtherCharacterAmuletDlg.bin");
        // The variable is used again for the second query. Both local functions see the new value,
        // so EquipAnswered has no meaning from here on.
        before = Items.QueryAmuletVersion;
        yield return AskAboutHero(mall: true, MallAnswered);
        Log($"rbtn mall answered={MallAnswered()} items={Items.QueryAmulet.Count} open={LegacyCharMenu.AmuletOpen}");
        yield return Shot("rbtn_mall");
        LegacyCharMenu.TestCloseAll();

        // Compares the version and not the item count, so an answer with an empty list still
        // counts as an answer.
        bool EquipAnswered() => Items.QueryEquipVersion != before;

        bool MallAnswered() => Items.QueryAmuletVersion != before;
    }

    private static IEnumerator AskAboutHero(bool mall, Func<bool> answered)
    {
        LegacyCharMenu.TestQuerySelf(mall);
        yield return WaitAWhile(answered, QueryPatience);
        // Leaves the window a second to be drawn before the caller takes its picture.
        yield return Pause(1);
    }
}
