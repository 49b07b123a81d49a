/*
 * Shows one crafting ability at a time in the systems window, chosen by the id in the page
 * request. Open stores the ability, starts with an empty choice and loads missing tables in the
 * background. DrawRows then draws the upgrade preview, or asks for a main item and hands over to
 * the rows for dissolving or reinforcing. Mixing has its own window, so the methods that open or
 * toggle an ability send it there.
 */
using System.Collections;
using VQ.Game.Flow;
using VQ.Game.Legacy;
using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>The page of the systems window on which an item of the bag is reinforced or dissolved, or an upgrade previewed.</summary>
internal sealed class CraftPage(HudUxel hud) : SystemsPage("เสริมพลังไอเทม", MenuSymbol.Shape.Settings)
{
    /// <summary>The abilities. A protection stone opens the reinforcement without one.</summary>
    public const int ByStone = 0, Upgrade = 407, Mix = 408, Reinforce = 409, Dissolve = 410, OfficialUpgrade = 415;

    private static readonly string[] tables =
        [MixRecipe.Table, Reinforcing.Gems, Reinforcing.RareGems, Dissolving.Table, UpgradePreview.Table];

    /// <summary>
    /// Handed to the rows at each drawing, so what is picked outlasts a redraw; Open replaces it.
    /// </summary>
    private CraftChoice choice = new();
    private int ability;
    private bool loading;

    public override string Title => TrainingEntry.Find(ability)?.Name ?? base.Title;

    private bool Shown => hud.Systems is { IsOpen: true, Current: HudUxel.SystemPage.Craft };

    public override int Version(GameClient game) => game.Craft.Version + game.Items.Version;

    public override void Open(PageRequest request)
    {
        ability = request.Ability;
        choice = new();
        // The flag stops a second load while one is running.
        if (!loading && tables.Any(name => Db.Get(name) == null)) GameFlow.I?.Start(LoadCraftTables());
    }

    public void OpenAbility(int id)
    {
        if (id == Mix) LegacyMixWindow.Open(0);
        else if (id is Upgrade or Reinforce or Dissolve or OfficialUpgrade) hud.OpenSystem(HudUxel.SystemPage.Craft, id);
    }

    /// <summary>
    /// Closes the window only if it shows this very ability; with another one open, it switches to
    /// the new one.
    /// </summary>
    public void ToggleAbility(int id)
    {
        if (id == Mix && LegacyMixWindow.IsOpen) LegacyMixWindow.Close();
        else if (Shown && ability == id) hud.CloseSystems();
        else OpenAbility(id);
    }

    public void OpenWithStone(uint stoneDb)
    {
        int stone = LegacyKit.Game?.Items.Find(stoneDb)?.InfoIdx ?? 0;
        if (ItemIds.IsMixStone(stone)) LegacyMixWindow.Open(stoneDb);
        if (!ItemIds.IsReinforceStone(stone)) return;
        hud.OpenSystem(HudUxel.SystemPage.Craft, ByStone);
        // Only after opening, because Open replaces the choice and the stone would be lost. The
        // page is then drawn again to show it.
        choice.Stone = stoneDb;
        hud.DrawSystems();
    }

    protected override void DrawRows(SystemRows rows, GameClient game)
    {
        var list = new CraftRows(hud, rows, game, choice);
        if (ability is Upgrade or OfficialUpgrade)
        {
            new UpgradePreview(list, withPoints: ability == OfficialUpgrade).Draw();
            return;
        }
        if (Db.Get(MixRecipe.Table) == null || Db.Get(Reinforcing.Gems) == null)
        {
            list.Line(CraftWidgets.LoadingRecipes);
            return;
        }
        if (game.Craft.Notice != "") list.Line(game.Craft.Notice);
        if (list.Target is not { } target)
        {
            foreach (var item in list.Bag) list.TargetRow(item, " · เลือกเป็นไอเทมหลัก");
            if (list.Bag.Count == 0) list.Line("ไม่มีไอเทมในกระเป๋า");
            return;
        }
        list.TargetRow(target, " · เปลี่ยนไอเทมหลัก");
        // ByStone also ends here, but without the explanation that Reinforce gets.
        if (ability == Dissolve) DissolveRows.Draw(list, target);
        else ReinforceRows.Draw(list, target, explains: ability == Reinforce);
    }

    private IEnumerator LoadCraftTables()
    {
        loading = true;
        yield return Db.Preload(tables);
        loading = false;
        // The player may have closed the window or changed the page while the tables were loading.
        if (Shown) hud.Systems.Invalidate();
    }
}
