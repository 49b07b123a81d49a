using VQ.Net;

namespace VQ.Game.Windows;

/// <summary>
/// The item window: bag, character sheet, shop, warehouse and mall, with their tooltip and the questions that every
/// window asks. It shows a model and reports what the player does; it decides nothing.
/// </summary>
public sealed class ItemUiUxel : IItemUi
{
    public const int BagTabs = 4, CellsPerTab = 20;
    private readonly ItemViews views;
    private readonly ItemDialogs dialogs;
    private string sideKey = "";
    private int skinVersion = Skin.Version;
    private int iconVersion = -1;
    private bool shown;
    private int tab;

    public ItemUiUxel()
    {
        Root = Ui.CreateRoot("Items", LegacyKit.WindowOrder);
        Root.Rt.Add<UiTicker>().Tick = Tick;
        Cells = new ItemCells(this);
        Marks = new BagMarks(this);
        Pointer = new CellPointer(this);
        Tip = new ItemTipView(this);
        Drag = new ItemDrag(this);
        views = new ItemViews(this);
        dialogs = new ItemDialogs(Root);
        Build();
        Root.Rt.Active = false;
    }

    /// <summary>Shows a context menu for a position at a point of the screen; false when it has none.</summary>
    public Func<int, Vector2, bool>? RightMenu { get; set; }

    public Action? ChatPressed { get; set; }

    public Action? WindowsChanged { get; set; }

    public bool InventoryOpen { get; private set; }

    public bool EquipmentOpen { get; private set; }

    public bool SideOpen => Model.Shop != null || Model.Store != null;

    public int Tab
    {
        get => tab;
        set
        {
            tab = Math.Clamp(value, 0, BagTabs - 1);
            if (InventoryOpen) Build();
        }
    }

    public bool MallBag
    {
        get => MallPage != null;
        set
        {
            if (value != MallBag) ShowMallPage(value ? 0 : null);
        }
    }

    public int MallPageShown => MallPage ?? 0;

    public int Selected
    {
        get => Pointer.Selected;
        set => Pointer.Select(value);
    }

    public bool TooltipShown => Tip.Shown;

    public bool CountOpen => dialogs.Count.Open;

    public bool ConfirmOpen => dialogs.Confirm.Open;

    public bool Typing => dialogs.Count.Typing;

    /// <inheritdoc cref="BagMarks.ByHand"/>
    public bool BagHasSelection => Marks.ByHand;

    /// <summary>The marked cells.</summary>
    public IReadOnlyCollection<int> BagLocked => Marks.Positions;

    internal Ui.Root Root { get; }

    internal ItemWindowModel Model { get; private set; } = new();

    internal IItemEvents? Events { get; private set; }

    /// <summary>The page of the mall bag that is shown, if one is.</summary>
    internal int? MallPage { get; private set; }

    internal ItemCells Cells { get; }

    internal BagMarks Marks { get; }

    internal CellPointer Pointer { get; }

    internal ItemTipView Tip { get; }

    internal ItemDrag Drag { get; }

    internal RectNode? Bag => views.Bag;

    /// <summary>The window waits for an answer from the server or from the player.</summary>
    internal bool Blocked => Model.Busy || Asking;

    /// <summary>A question to the player covers the window.</summary>
    internal bool Asking => dialogs.Blocks;

    public static bool InBag(int pos) => ItemTable.Of(pos) is ItemTable.Inventory or ItemTable.ShopInven;

    public void SetEvents(IItemEvents events) => Events = events;

    public void Show(bool on)
    {
        Root.Rt.Active = shown = on;
        if (on) return;
        CloseDialogs();
        Marks.Clear();
        CloseViews();
    }

    public void Refresh(ItemWindowModel? model)
    {
        Model = model ?? new ItemWindowModel();
        Marks.RemoveStale();
        var key = SideWindow.Key(Model);
        Pointer.Forget(pos => Slot(pos) == null || key != sideKey && pos >= ItemTable.InventoryEnd);
        if (key == sideKey)
        {
            ApplyModel();
            return;
        }
        if (sideKey == "") Root.Canvas.ToFront();
        sideKey = key;
        if (SideOpen) OpenBag();
        Build();
    }

    public void ToggleInventory()
    {
        var closing = InventoryOpen;
        Pointer.Forget(closing ? InBag : ItemTable.IsWear);
        if (closing) InventoryOpen = false;
        else OpenBag();
        Build();
        if (closing) Events?.OnInventoryClosed();
    }

    public void TogglePlayerBag()
    {
        LeaveMall();
        ToggleInventory();
    }

    public void ToggleEquipment()
    {
        LeaveMall();
        if (SideOpen) return;
        Pointer.Forget(EquipmentOpen ? ItemTable.IsWear : InBag);
        InventoryOpen = false;
        EquipmentOpen = !EquipmentOpen;
        if (EquipmentOpen) Root.Canvas.ToFront();
        Build();
    }

    public void CloseWindows()
    {
        var bag = InventoryOpen;
        if (bag || EquipmentOpen) CloseViews();
        if (bag) Events?.OnInventoryClosed();
    }

    public void AskCount(string title, int max, int initial, Action<int> ok, Action? cancel) =>
        AskAmount(title, max, initial, n => ok((int)n), cancel);

    public void AskAmount(string title, long max, long initial, Action<long> ok, Action? cancel) =>
        dialogs.AskAmount(title, max, initial, ok, cancel);

    public void SubmitCount(int n) => SubmitAmount(n);

    public void SubmitAmount(long n) => dialogs.Count.Submit(n);

    public void AskConfirm(string text, string yes, string? no, Action? onYes, Action? onNo, float panelScale = 1) =>
        dialogs.AskConfirm(text, yes, no, onYes, onNo, panelScale);

    public void AskShout(int limit, Func<string, bool> send, string title, string hint, string submit) =>
        dialogs.AskShout(limit, send, title, hint, submit);

    public void ChooseItemOption(string title, IReadOnlyList<string> choices, Action<int> select) => dialogs.Choose(title, choices, select);

    /// <summary>Shows the dialog in place of the confirm box. Without its document, that place stays empty.</summary>
    public void DrawRedistribution(RedistributionDialog dialog)
    {
        if (LegacyLayout.Load(RedistributionDialog.Document) is not { } layout) dialogs.Confirm.DismissAll();
        else dialogs.Confirm.Show("redistribution", node => dialog.Draw(layout, node, Root, CloseConfirm));
    }

    /// <summary>Closes the confirm box without an answer, which counts as no.</summary>
    public void CloseConfirm() => dialogs.Confirm.Dismiss();

    public void TestCloseConfirm() => dialogs.Confirm.Close();

    public void CloseDialogs() => dialogs.CloseAll();

    /// <summary>Whether a cell is marked.</summary>
    public bool BagIsLocked(int pos) => Marks.Has(pos);

    public void BagLockAll() => Marks.MarkAll();

    public void BagUnlockAll() => Marks.Clear();

    /// <param name="key">1 stands for Ctrl, 2 for Shift.</param>
    public bool TestBagClick(int pos, int key) => Marks.Click(pos, control: key == 1, shift: key == 2);

    public void TestBagPage(int pos)
    {
        if (ItemTable.Of(pos) == ItemTable.Inventory) Tab = pos / CellsPerTab;
    }

    public void Destroy()
    {
        Drag.End();
        Root.Rt.Destroy();
    }

    /// <summary>What lies at a position; null when it is empty.</summary>
    internal ItemSlotView? Slot(int pos) => Model.Slots.GetValueOrDefault(pos) is { ItemIdx: not 0 } slot ? slot : null;

    internal void ShowTab(int number)
    {
        Pointer.Forget();
        Tab = number;
    }

    /// <param name="page">Null hides the mall bag.</param>
    internal void ShowMallPage(int? page)
    {
        MallPage = page;
        Pointer.Forget();
        if (InventoryOpen) Build();
    }

    /// <summary>Rebuilds the open views. The dialogs stay as they are.</summary>
    internal void Build()
    {
        Drag.End();
        Pointer.ForgetHover();
        Tip.Hide();
        Cells.Clear();
        if (!InventoryOpen) Marks.Clear();
        views.Build();
        ApplyModel();
        WindowsChanged?.Invoke();
    }

    // While the mall is shown, the bag counts as open. Unlike an NPC's shop, the mall has no deal that must be ended first.
    private void LeaveMall()
    {
        if (Model.Shop is { Mall: true }) CloseWindows();
    }

    private void OpenBag()
    {
        if (!InventoryOpen) Root.Canvas.ToFront();
        InventoryOpen = true;
        EquipmentOpen = false;
    }

    private void CloseViews()
    {
        InventoryOpen = EquipmentOpen = false;
        Pointer.Forget();
        Build();
    }

    private void ApplyModel()
    {
        // A picture is fetched when it is asked for: asked now, it is there before the bag opens.
        foreach (var slot in Model.Slots.Values) ItemIcons.ForItem(slot.ItemIdx);
        iconVersion = ItemIcons.Version;
        Cells.Apply();
        views.Apply(Model);
        Tip.Refresh();
    }

    private void Tick()
    {
        if (Root.Refresh() || skinVersion != Skin.Version)
        {
            skinVersion = Skin.Version;
            dialogs.Redraw();
            Build();
        }
        if (!shown) return;
        if (iconVersion != ItemIcons.Version) ApplyModel();
        var open = InventoryOpen || EquipmentOpen;
        if (open) Cells.Glow(Clock.UnscaledDelta);

        if (CountOpen) dialogs.Count.ReadKeys();
        else if (ConfirmOpen) ReadAnswer();
        else if (!open || !WindowMover.TryTakeEscape(Root.Rt)) return;
        else if (Selected >= 0) Selected = -1;
        else CloseWindows();
    }

    // Escape answers the question with no, and closes nothing beneath it.
    private void ReadAnswer()
    {
        if (WindowMover.TryTakeEscape(dialogs.Layer)) CloseConfirm();
    }
}
