/*
 * Shows the prize cells and plays a LuckySpin over them. Start begins the spin; Tick advances it
 * and, once it has run out, asks the session with LuckerSyn. The answer comes back through
 * LegacyItem2 to OnAnswer, which lights the won cell and names the prize. Render copies the spin's
 * cell and cover to the pictures that Build has made. Hiding the dialog stops the spin, and a spin
 * cut short this way doesn't ask the server.
 */
using System.Collections;
using static VQ.UiKit.LegacyKit;

namespace VQ.Game.Legacy;

/// <summary>The prizes of the lucky draw. The spin is only a show: the server names the cell when it is over.</summary>
internal sealed class LuckyDrawDialog(LegacyKit kit) : ItemDialog(kit)
{
    private const string Prizes = "ItemLucker";
    private const string CoverPicture = "( 0 129 858 173 902 )";
    private const int PreviewCell = 17;
    private const float Rim = 2;

    private readonly LuckySpin spin = new();
    private readonly RawImage?[] covers = new RawImage?[LuckySpin.Cells];
    private LegacyGrid grid;
    private RawImage? light;
    private LegacyButton? start;
    private LocalizedLabel? prize;
    private (int Cell, float Cover) shown;

    protected override string Document => "LuckerDlg";

    public void Toggle()
    {
        // The prize table is loaded on first need: the dialog opens without prize icons, and
        // LoadPrizes redraws it when the table is there.
        if (Open) Hide();
        else if (Show() && Db.Get(Prizes) == null) Boot.Run(LoadPrizes());
    }

    public void Preview() => spin.Stop(but: PreviewCell);

    public void OnAnswer(bool drawn)
    {
        // -1 stands for no prize, and also for an answer without a grid cell. Uncover then lights
        // no cell; the covers fade out either way.
        var won = drawn ? Items?.LuckerGrid ?? -1 : -1;
        spin.Uncover(Clock.Unscaled, won);
        if (won < 0) prize?.Text = "ไม่มีรางวัล";
        else if (Db.Get(Prizes) is { } prizes && won < prizes.Rows.Count)
            prize?.Text = GameText.Sentence($"รางวัล: {ItemDb.Name(PrizeOf(prizes, won))}");
    }

    public void Tick()
    {
        if (!Open) return;
        // Step is true once, after four seconds. If the request isn't sent, the spin ends here as
        // one without a prize.
        if (spin.Step(Clock.Unscaled) && Items?.LuckerSyn() != true) OnAnswer(drawn: false);
        if (Frame != null) Render();
    }

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Kit.FrameCentred(layout, Document, Hide);
        Statics(layout, win);
        Btn(layout, win, "LUCKER_BTN_EXIT", Hide);
        var node = layout.Control("LUCKER_GRID_ITEM");
        grid = LegacyGrid.Of(layout, node);
        if (Db.Get(Prizes) is { } prizes) PrizeCells(win, prizes);
        light = layout.Picture(win, layout.Get(node, "ICONCELLBGIMAGE"), 0, 0, "selected cell");
        for (var i = 0; i < covers.Length; i++)
            covers[i] = layout.Picture(win, CoverPicture, grid.Cell(i).X - Rim, grid.Cell(i).Y - Rim, "lock " + i);
        start = Btn(layout, win, "LUCKER_BTN_START", Start);
        prize = Value(layout, win, "LUCKER_STATIC_WON", "");
        // The spin's cover is never -1, so the Render below draws even when the spin hasn't
        // changed.
        shown = (-1, -1);
        Render();
        return win;
    }

    protected override void OnHidden() => spin.Stop();

    private void Start()
    {
        spin.Start(Clock.Unscaled);
        prize?.Text = "";
    }

    private IEnumerator LoadPrizes()
    {
        yield return Db.Load(Prizes);
        Redraw();
    }

    private void PrizeCells(Node win, Table prizes)
    {
        for (var i = 0; i < Math.Min(prizes.Rows.Count, LuckySpin.Cells); i++)
        {
            var index = PrizeOf(prizes, i);
            if (ItemDb.Get(index) != null) IconCell(win, grid.Cell(i), index);
        }
    }

    // Only the lower 16 bits of the table's number are the item.
    private static int PrizeOf(Table prizes, int cell) => (ushort)prizes.Int(cell, 1);

    private void Render()
    {
        // Set before the early return, because LuckerSpinning can change while cell and cover stay
        // the same.
        if (start != null) start.Node.Active = spin.CanStart && Items is not { LuckerSpinning: true };
        if (shown == (spin.Cell, spin.Cover)) return;
        shown = (spin.Cell, spin.Cover);
        for (var i = 0; i < covers.Length; i++)
        {
            if (covers[i] is not { } cover) continue;
            cover.Enabled = i != spin.Cell && spin.Cover > 0;
            cover.Color = Color.White.WithAlpha(spin.Cover);
        }
        if (light == null) return;
        light.Enabled = spin.Cell >= 0;
        // Before the first jump the cell is -1; the disabled light then waits at cell 0.
        var at = grid.Cell(Math.Max(0, spin.Cell));
        Ui.Box(light.Rt, at.X - Rim, at.Y - Rim, light.Rt.Width, light.Rt.Height);
    }
}
