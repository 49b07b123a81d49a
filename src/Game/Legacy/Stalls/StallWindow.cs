using VQ.Net;
using static VQ.Game.Legacy.StallKit;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>What both kinds of stall show, to owner and visitor: the title, the totals and the way out.</summary>
/// <param name="prefix">Prefix of its controls' ids.</param>
internal abstract class StallWindow(LegacyKit kit, OwnTitle title, string name, string prefix) : LegacyWindow(kit)
{
    private const float FaceSide = 16;

    private TextField? input;
    private RectNode? picker;
    private bool facesOpen;

    public int TitleFaces => input is { Alive: true } ? EmojiText.On(input.Label)!.Shown : -1;

    /// <summary>The owner's stall begins with its title.</summary>
    protected override bool FocusesFieldOnOpen => Session is { Mine: true };

    /// <summary>A question of this window is open, and the window is disabled until it is answered.</summary>
    protected abstract bool Asking { get; }

    /// <summary>Closes the stall, or ends the visit.</summary>
    public virtual void Close()
    {
        if (Session is { StallDisabled: true }) return;
        Hide();
        Session?.CloseStall();
    }

    public bool ToggleFaces()
    {
        facesOpen = !facesOpen;
        if (picker is { Alive: true }) picker.Active = facesOpen;
        return facesOpen;
    }

    public void AddFace(int cell)
    {
        if (cell == 0 || Session is not { Mine: true }) return;
        title.Text += $"&{cell:00}";
        if (input is { Alive: true }) input.Text = title.Text;
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var stall = Session!;
        var escape = stall.Mine ? null : (Action)Close; // the hero's own stall can't be closed this way, whatever its document says
        var win = Kit.Root.Portrait ? FrameOverBag(layout, escape) : Kit.FrameCentred(layout, name, escape);
        if (stall.Mine)
        {
            WindowMover.NotAutoClose.Add(name);
            win.Get<WindowMover>()?.TakesClicks = true;
            layout.Button(win, layout.Find("CMI_CLOSEBTN"), Close);
        }
        Statics(layout, win, inactive: true);
        DrawTitle(layout, win, stall);
        var lots = Lots(stall).ToList();
        Total(layout, win, "MONEYEDIT", Sum(lots, static listing => listing.Price));
        Total(layout, win, "GOLDEDIT", Sum(lots, static listing => listing.Gold));
        DrawGoods(layout, win, StallCells.Grid(layout, win, prefix + "ICONGRID"), stall);
        Btn(layout, win, prefix + "CLOSEBTN", Close);
        picker = null;
        var faces = layout.Find(prefix + "ICONGRID_IMAGE");
        if (stall.Mine && faces >= 0)
        {
            picker = EmojiSet.Picker(win, layout.Point(faces).X, layout.Point(faces).Y, FaceSide, AddFace);
            picker.Active = facesOpen;
        }
        Disabled(win, stall.StallDisabled || Asking);
        return win;
    }

    /// <summary>Every listing, with how many pieces of it count in the totals.</summary>
    protected abstract IEnumerable<(StallListing Listing, long Pieces)> Lots(StallSession stall);

    protected abstract void DrawGoods(LegacyLayout layout, RectNode win, LegacyGrid grid, StallSession stall);

    /// <summary>Shows why there are no goods.</summary>
    protected void Hint(LegacyLayout layout, Node win, string text)
    {
        var grid = layout.Point(layout.Control(prefix + "ICONGRID"));
        var veil = Ui.Box(Ui.Img(win, "hint", Ui.Panel.WithAlpha(0.8f)).Rt, grid.X, grid.Y, grid.Width, grid.Height);
        var label = Ui.Label(veil, text, LegacyLayout.TextSize, Ui.TextMain, TextAlign.LowerCenter, wrap: true);
        Ui.Stretch(label.Rt, 8, 0, 8, grid.Height / 5); // low enough that the emoji picker leaves it free
    }

    protected override void OnHidden() => facesOpen = false;

    // On a tall screen the bag takes nearly all the room: the stall lies over its upper part, and leaves its cells free.
    private RectNode FrameOverBag(LegacyLayout layout, Action? escape)
    {
        const float share = 0.385f, top = 8;
        var size = layout.Point(0).Size;
        var scale = Math.Min(Kit.Scale(layout), Kit.Root.Height * share / size.Y);
        return Kit.FrameOnRoot(layout, name, escape, new Vector2((Kit.Root.Width - size.X * scale) / 2, top), scale);
    }

    private void DrawTitle(LegacyLayout layout, Node win, StallSession stall)
    {
        input = Edit(layout, win, prefix + "TITLEEDIT", stall.Mine ? title.Text : stall.Title, OwnTitle.Longest, text => title.Text = text,
            readOnly: !stall.Mine, multiLine: true);
        if (input != null)
        {
            input.EnterEnds = true;
            input.Submitted += _ => title.Send();
            EmojiText.On(input.Label);
        }
        Btn(layout, win, prefix + "ENTER", title.Send, enabled: stall.Mine);
        if (stall.Mine) Btn(layout, win, prefix + "BTN_IMAGE", () => ToggleFaces());
    }

    // Other players set the prices: a total beyond 64 bits stops there.
    private static long Sum(List<(StallListing Listing, long Pieces)> lots, Func<StallListing, long> price)
    {
        Int128 sum = 0;
        foreach (var (listing, pieces) in lots) sum += (Int128)pieces * price(listing);
        return (long)Int128.Clamp(sum, long.MinValue, long.MaxValue);
    }

    private void Total(LegacyLayout layout, Node win, string id, long sum) =>
        Edit(layout, win, prefix + id, GameText.Num(sum), readOnly: true)?.Label!.Align = TextAlign.MiddleRight;
}
