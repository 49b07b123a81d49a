using Page = VQ.Game.Hud.HudUxel.SystemPage;
using Shape = VQ.UiKit.MenuSymbol.Shape;

namespace VQ.Game.Hud;

/// <summary>The window of the hero's systems: one page at a time, most of them lists in the same frame.</summary>
internal sealed class SystemsWindow : HudPanel
{
    private const float Width = 620, Height = 600;

    private readonly Dictionary<Page, SystemsPage> pages;
    private readonly SingleDialogHost question;
    private bool questionLasts;
    private RectNode? layer;
    private int drawnVersion;
    private string notice = "";

    public SystemsWindow(HudUxel hud) : base(hud)
    {
        question = new(name => HudKit.Overlay(layer!, name, HudOrder.Dialog));
        pages = new()
        {
            [Page.Index] = new IndexPage(hud),
            [Page.Journal] = new JournalPage(),
            [Page.Party] = new PartyListPage(hud),
            [Page.PartyCreate] = new PartyCreatePage(hud),
            [Page.PartyCommands] = new PartyCreatePage(hud),
            [Page.PartyMatching] = new PartyMatchingPage(hud),
            [Page.Friends] = new("เพื่อน", Shape.Person),
            [Page.Mail] = new("จดหมาย", Shape.Mail),
            [Page.Guild] = new("กิลด์", Shape.Banner),
            [Page.Pets] = new PetsPage(hud),
            [Page.Titans] = new("ไททัน", Shape.None),
            [Page.Exchange] = new ExchangePage(hud),
            [Page.Stall] = new StallPage(),
            [Page.Craft] = new CraftPage(hud),
        };
    }

    /// <summary>The page that is shown, or was last.</summary>
    public Page Current { get; private set; }

    /// <summary>The frame of the list; null while the window is closed or shows a sheet.</summary>
    public RectNode? Panel { get; private set; }

    public CraftPage Crafts => (CraftPage)pages[Page.Craft];

    public ExchangePage Trade => (ExchangePage)pages[Page.Exchange];

    public PetsPage Pets => (PetsPage)pages[Page.Pets];

    public bool IsOpen => layer != null;

    // A pet's sheet stays open during play, so it does not count as a menu.
    public override bool IsMenu => IsOpen && Current != Page.Pets;

    public override bool Asks => question.Open;

    public void Open(Page page, PageRequest request)
    {
        if (page == Page.Map)
        {
            Close();
            Hud.ShowLargeMap();
            return;
        }
        if (IsOpen && page != Current) pages[Current].Leave();
        question.Close();
        Current = page;
        notice = "";
        pages[page].Open(request);
        Draw();
    }

    public void Close()
    {
        if (IsOpen) pages[Current].Leave();
        Remove();
        question.Close();
    }

    /// <summary>Makes the next tick redraw the page, even when its version has not changed.</summary>
    public void Invalidate() => drawnVersion = -1;

    public void Draw()
    {
        Remove();
        layer = HudKit.Overlay(Layer, "world systems", HudOrder.Window);
        var page = pages[Current];
        var game = Game;
        drawnVersion = game == null ? 0 : page.Version(game);
        var answer = DrawSheet(page, layer);
        // A pet's sheet stays open during play and is redrawn whenever a value changes, so it goes below all other windows.
        if (answer == SheetAnswer.Drawn && !IsMenu) layer.Get<Canvas>()!.Order = HudOrder.PetSheet;
        if (answer == SheetAnswer.CloseWindow)
        {
            Close();
            return;
        }
        if (answer == SheetAnswer.UseList)
        {
            Panel = DrawFrame(page, layer);
            if (game?.World?.Hero != null) page.Draw(this, Panel, game);
        }
        if (questionLasts) question.Redraw();
        else question.Close();
    }

    /// <summary>The way back to the index, and a scrolling list with the last notice at its end.</summary>
    public void DrawList(Action<SystemRows> addRows)
    {
        HudKit.Tab(Panel!, Txt.Back, false, 19, new Rect(18, 542, 116, 44), () => Open(Page.Index, default));
        var rows = new SystemRows(Panel!);
        addRows(rows);
        if (notice != "") rows.SystemLine(notice);
        rows.End();
    }

    /// <summary>Tells the player whether the session has sent a request.</summary>
    public void SocialAction(bool sent)
    {
        notice = sent ? "ส่งคำขอแล้ว" : "ส่งคำขอไม่ได้ กรุณาตรวจข้อมูล";
        if (IsOpen) Draw();
        // Only the list has a row for the notice.
        if (Panel == null) Hud.AddSystemMessage(notice);
    }

    /// <summary>The click of a button that sends a request.</summary>
    public Action Request(Func<bool> send) => () => SocialAction(send());

    /// <summary>The same, after a question. It names everything that is sent, so it stays open when the list behind it changes.</summary>
    public Action Confirmed(string text, Func<bool> send) => () => ConfirmSystem(text, Request(send), lasts: true);

    /// <summary>Tells why no request is made, in the list and as a system line.</summary>
    public void Refuse(string reason)
    {
        Hud.AddSystemMessage(reason);
        notice = reason;
        Draw();
    }

    /// <param name="lasts">The question stays when the page is redrawn. Otherwise it closes, as its subject may have changed.</param>
    public void ConfirmSystem(string text, Action confirm, bool lasts = false)
    {
        if (layer == null) return;
        questionLasts = lasts;
        question.Ask(Width, text, "ยืนยัน", confirm, subject: Sheet);
    }

    public override void Build()
    {
        if (IsOpen) Draw();
    }

    public override void Tick()
    {
        if (!IsOpen) return;
        var page = pages[Current];
        if (WindowMover.TryTakeEscape(layer))
        {
            if (question.Open) question.Close();
            else if (!page.CloseList()) Close();
        }
        else if (page.Ended(Game))
        {
            Remove();
            question.Close(); // an open question takes the keys
        }
        else if (Game is { } game && page.Version(game) != drawnVersion) Draw();
    }

    public override void Hide() => Close();

    // A list fills the middle, and its questions name what they are about.
    private RectNode? Sheet() =>
        Panel == null ? layer?.Children.OfType<RectNode>().FirstOrDefault(static child => child.Get<WindowMover>() != null) : null;

    private void Remove()
    {
        LegacyKit.Destroy(ref layer); // a sheet's field keeps the keyboard when it is redrawn
        Panel = null;
    }

    private SheetAnswer DrawSheet(SystemsPage page, RectNode into)
    {
        try
        {
            return page.DrawSheet(into, Game);
        }
        catch (Exception e)
        {
            Log.Error(Current == Page.Pets ? "pet status window" : $"[VQ] the sheet of the page {Current} could not be drawn", e);
            return SheetAnswer.CloseWindow;
        }
    }

    private RectNode DrawFrame(SystemsPage page, RectNode into)
    {
        HudKit.Dim(into, "dim", 0.35f, Close);
        var panel = HudKit.Hang(Ui.ClassicPanel(into, "panel").Rt, HudKit.Centre, 0, 0, Width, Height);
        if (Current == Page.Index && HudLayout.NativeWindowsHud) panel.Scale = new Vector3(0.75f);
        WindowMover.Window(panel, $"system {Current}", 48);
        Ui.ArtBox(panel, "landscape", "landscape", 6, 506, 608, 88);
        MenuSymbol.Heading(HudKit.Text(panel, page.Title, 27, Ui.Gold, TextAlign.MiddleLeft, new Rect(22, 8, 430, 44)), page.Symbol);
        HudKit.Close(panel, new Rect(558, 10, 46, 46), Close);
        return panel;
    }
}
