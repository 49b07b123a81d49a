/*
 * Draws the open bag once from the state in PetBag: frame, page tabs, the cells of one page and a
 * side panel. Clicks change that state through Change, which has the whole systems window drawn
 * anew, so nothing here is updated in place except the side panel. That panel follows the pointer
 * while no cell is selected and stays on the selected item otherwise. Deposits and withdrawals are
 * handed to PetBag.
 */
using VQ.Game.Legacy;
using VQ.Game.Systems;
using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>One drawing of the pet's bag, with the panel beside it that tells of an item.</summary>
internal sealed class PetBagSheet(HudUxel hud, PetBag bag, GameClient game, LegacyLayout layout, RectNode layer)
{
    public const string Document = "PetInven";

    private const float SideWidth = 250, SideGap = 4;

    private readonly RectNode win = PetsPage.Frame(layer, hud.Root, layout, "pet inventory");
    private RectNode? side;

    public void Draw(int pages)
    {
        // The pet shown may have fewer pages than the last one, so page and selection are brought
        // into range before anything reads them. It needs at least one page, or Page would become
        // -1; PetsPage closes the bag instead of drawing it with none.
        bag.Page = Math.Min(bag.Page, pages - 1);
        if (bag.Selected >= ItemTable.PetInvenStart + PetBag.PageCells * pages || game.Items.At(bag.Selected) == null)
            bag.Selected = PetBag.Nothing;
        SystemSheet.DrawStatics(layout, win);
        LegacyKit.Btn(layout, win, "CMI_CLOSEBTN", () => Change(() => bag.Open = false));
        foreach (var page in Enumerable.Range(0, pages))
            LegacyKit.Btn(layout, win, $"PET_TABBTN{page + 1}", () => Change(() => bag.Page = page))?.Pushed = page == bag.Page;

        // The document counts its tabs from 1, Page from 0.
        var node = layout.Control($"PET_TABDLG{bag.Page + 1}");
        layout.Basic(win, node);
        var grid = LegacyGrid.Of(layout, node);
        for (var cell = 0; cell < grid.Count; cell++)
        {
            var at = grid.Cell(cell);
            layout.Picture(win, layout.Get(node, "ICONCELLBGIMAGE"), at.X - 2, at.Y - 2, "slot frame");
            DrawCell(cell, new Rect(at.X, at.Y, grid.CellW, grid.CellH));
        }
        DrawSide(bag.Selected);
    }

    /// <summary>
    /// The state must change first, since the redraw reads it.
    /// </summary>
    private void Change(Action change)
    {
        change();
        hud.DrawSystems();
    }

    private void DrawCell(int cell, Rect box)
    {
        var position = bag.PageStart + cell;
        var item = game.Items.At(position);
        // An empty cell keeps a clear picture that lets the pointer through.
        var icon = Ui.Img(win, $"pet storage {cell}", item == null ? Color.Clear : Color.White, raycast: item != null);
        HudKit.Box(icon.Rt, box);
        if (item == null) return;
        ItemPicture.Show(icon, item.InfoIdx);
        var hit = icon.Node.Add<LegacyKit.Click>();
        hit.OnClick = _ => Change(() => bag.Selected = bag.Selected == position ? PetBag.Nothing : position);
        hit.Hover = inside =>
        {
            // A selected cell pins the panel, so hovering over others leaves it alone. The hover
            // may also end after a redraw has destroyed this window, hence the test that it is
            // alive.
            if (bag.Selected == PetBag.Nothing && win.Alive) DrawSide(inside ? position : PetBag.Nothing);
        };
        StallCells.Count(icon.Rt, ItemRules.Pieces(item));
        if (position == bag.Selected) Ui.Stretch(Ui.Img(icon.Rt, "selected", new Color(1, 0.85f, 0.3f, 0.35f)).Rt);
    }

    private void DrawSide(int position)
    {
        // Hovering calls this again and again on the same window, so the previous panel has to go
        // first.
        side?.Destroy();
        side = Ui.Field(win, "pet inventory side", raycast: true).Rt;
        // Each row hands on the y where the next one begins; the last y gives the panel its
        // height.
        var y = Button("ใส่ของจากกระเป๋า", 6, game.Pets.BagLoaded ? () => bag.ChooseDeposit(game) : null) + 4;
        if (game.Items.At(position) != null)
        {
            foreach (var line in GameSystems.I?.Bag.ItemTip(position) ?? []) y += line.Text == "" ? 5 : DrawLine(line, y);
            if (position == bag.Selected) y = Button("นำออกไปกระเป๋า", y + 4, () => bag.Withdraw(game, position));
        }
        // The panel is measured in the window's units but the screen in pixels. A window 200 units
        // wide that covers 300 pixels has a scale of 1.5, so the 254 units of panel and gap need
        // 381 pixels to its right.
        var fits = win.ScreenRect.Right + (SideWidth + SideGap) * win.ScreenRect.Width / win.Width <= Screen.Width;
        // On a tall screen the status lies to the left.
        if (!fits && hud.Root.Portrait) Ui.Box(side, 0, win.Height + SideGap, SideWidth, y + 4);
        else Ui.Box(side, fits ? win.Width + SideGap : -SideWidth - SideGap, 0, SideWidth, y + 4);
    }

    /// <returns>Its height.</returns>
    private float DrawLine(TipLine line, float y)
    {
        var align = line.Title ? TextAlign.UpperCenter : TextAlign.UpperLeft;
        var label = HudKit.Text(side!, line.Text, line.Title ? 14 : 12, line.Color, align, new Rect(8, y, 234, 16));
        label.Wraps = true;
        label.Bold = line.Title;
        // The height can be measured only after wrapping and weight are set, as both change it;
        // the box is then laid out again with it.
        var height = Math.Max(label.PreferredHeight + 2, 16);
        Ui.Box(label.Rt, 8, y, 234, height);
        return height;
    }

    /// <returns>Its lower edge.</returns>
    private float Button(string text, float y, Action? click)
    {
        // While an item request is under way the button is drawn without an action.
        HudKit.Tab(side!, text, false, 12, new Rect(6, y, 238, 24), game.Items.Busy ? null : click).Rt.Name = text;
        return y + 24;
    }
}
