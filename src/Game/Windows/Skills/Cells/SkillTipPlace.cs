using VQ.Game.Hud;

namespace VQ.Game.Windows;

/// <summary>Where the skill window's tooltips stand: each kind has its own place, clear of the cells that it describes.</summary>
/// <param name="size">The tooltip's size on the screen, after scaling.</param>
internal readonly struct SkillTipPlace(SkillUiUxel window, RectNode tip, Vector2 size)
{
    private const float Edge = 8, RightEdge = 16, ItemWindowWidth = 406;

    private Ui.Root Root => window.Root;

    public void For(CellId cell)
    {
        var corner = cell.Kind switch
        {
            SkillUiUxel.KindBuff => AtBuff(cell.Pos),
            SkillUiUxel.KindSkill when Root.Portrait => Centred(430),
            _ when Root.Portrait => Centred(170),
            SkillUiUxel.KindSkill => window.Book is { PcLook: true, Frame: { } book } ? Beside(book) : BesideItemWindows(),
            _ => AboveBar(),
        };
        var room = Vector2.Max(Vector2.Zero, new Vector2(Root.Width, Root.Height) - size);
        corner = Vector2.Clamp(corner, Vector2.Zero, room);
        Ui.Box(tip, corner.X, corner.Y, tip.Width, tip.Height);
    }

    private Vector2 Centred(float above) => new((Root.Width - size.X) / 2, Root.Height - above - size.Y);

    private Vector2 AboveBar()
    {
        var above = HudLayout.Layers(Root) ? HudLayout.QuickBar(Root).Height + 14 : 160;
        return new Vector2(Root.Width - RightEdge - size.X, Root.Height - above - size.Y);
    }

    private Vector2 AtBuff(int index)
    {
        if (HudLayout.WindowsHud && window.Status.Icon(index) is { } icon)
            return InLayer(icon.ToScreen(new Vector2(icon.Rect.Center.X, icon.Rect.Y - 18))) - new Vector2(size.X / 2, 0);
        if (Root.Portrait) return new Vector2(352, 178);
        return new Vector2(14, SkillWidgets.BelowHero(Root) + (window.Model.Buffs.Count < 9 ? 56 : 108));
    }

    private Vector2 Beside(RectNode book)
    {
        var area = book.ScreenRect;
        var upperLeft = InLayer(new Vector2(area.X, area.Top));
        var left = upperLeft.X - size.X - Edge;
        var right = InLayer(area.Max).X + Edge;
        var rightmost = Root.Width - size.X - Edge;
        // To the left, unless it would cover more of the guide's card there than of the book on the right.
        var goesRight = left < Edge || GuideEdge() - left > Math.Max(0, right - rightmost);
        return new Vector2(goesRight ? Math.Min(right, rightmost) : left,
            Math.Clamp(upperLeft.Y, Edge, Math.Max(Edge, Root.Height - size.Y - Edge)));
    }

    /// <summary>Where the guide's card ends, which may tell what to do with the skill.</summary>
    private float GuideEdge() => HudUxel.Live?.Guide.CardRect is { } card ? InLayer(card.Max).X : 0;

    private Vector2 BesideItemWindows()
    {
        var x = Root.Width - RightEdge - ItemWindowWidth * (window.ItemWindows + 1) - size.X;
        return new Vector2(Math.Max(Edge, x), Math.Max(Edge, Root.Height - Math.Max(582, size.Y + 160)));
    }

    /// <summary>From the layer's upper left corner, y down.</summary>
    private Vector2 InLayer(Vector2 screen)
    {
        window.Layer.FromScreen(screen, out var local);
        return new Vector2(local.X - window.Layer.Rect.X, window.Layer.Rect.Top - local.Y);
    }
}
