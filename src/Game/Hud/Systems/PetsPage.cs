/*
 * Puts the switch for names above the base's list, whose rows come from PetList. If Open was told
 * AutomaticPet, DrawSheet answers CloseWindow, so the window closes instead of showing the list.
 */
using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>The pets' page of the systems window, with the switch for their names.</summary>
internal sealed class PetsPage(HudUxel hud) : SystemsPage("สัตว์เลี้ยง", MenuSymbol.Shape.Paw)
{
    private bool onlyForSheet;

    public override int Version(GameClient game) => game.Pets.Version + game.Items.Version;

    public override void Open(PageRequest request) => onlyForSheet = request.AutomaticPet;

    public override SheetAnswer DrawSheet(RectNode layer, GameClient? game) => onlyForSheet ? SheetAnswer.CloseWindow : SheetAnswer.UseList;

    public override void Draw(SystemsWindow window, RectNode panel, GameClient game)
    {
        if (hud.World is { } world)
        {
            var caption = world.PetNamesVisible ? "ซ่อนชื่อสัตว์เลี้ยง" : "แสดงชื่อสัตว์เลี้ยง";
            // The toggle runs first, then the redraw. Version does not count the names'
            // visibility, so without window.Draw the old caption would stay.
            HudKit.Tab(panel, caption, false, 17, new Rect(346, 12, 193, 40),
                (Action)world.TogglePetNames + window.Draw).Rt.Name = "pet names";
        }
        base.Draw(window, panel, game);
    }

    protected override void DrawRows(SystemRows rows, GameClient game) => new PetList(hud.Systems, rows, game).Draw();
}
