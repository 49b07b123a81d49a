namespace VQ.Game.Windows;

/// <summary>
/// The skill window: the book and the training list, and what stays on screen beside them (quick bar, combat buttons, buff
/// icons, spirit gauge). It shows a model and reports what the player does; it decides nothing.
/// </summary>
public sealed class SkillUiUxel : ISkillUi
{
    public const int KindQuick = 0, KindSkill = 1, KindBuff = 2, KindCombat = 3, KindAbility = 4;
    internal const int Order = 7;

    private MussangGauge mussang = null!;
    private BookLayoutKey layoutKey;
    private int skinVersion = Skin.Version;
    private int iconVersion = -1;
    private bool shown;
    private int tab;
    private int selected = -1;

    public SkillUiUxel()
    {
        Root = Ui.CreateRoot("Skills", Order);
        Root.Rt.Add<UiTicker>().Tick = Tick;
        Layer = Ui.Stretch(Ui.Node(Root.Rt, "skills"));
        Status = new StatusIcons(this);
        Bar = new QuickBarView(this);
        Combat = new CombatButtons(this);
        Book = new SkillBookView(this);
        Pointer = new SkillPointer(this);
        Drag = new SkillDrag(this);
        Tip = new SkillTipView(this);
        Build();
        Root.Rt.Active = false;
    }

    public bool WindowOpen { get; private set; }

    public int Tab
    {
        get => tab;
        set
        {
            selected = -1;
            tab = Math.Clamp(value, 0, SkillTabs.Count - 1);
            if (WindowOpen) BuildBook();
        }
    }

    public int Selected
    {
        get => selected;
        set
        {
            selected = Slot(value) != null ? value : -1;
            ApplyModel();
            Tip.Refresh();
        }
    }

    public bool TooltipShown => Tip.Shown || Book.Page is { ShowsSkill: true };

    public bool EditMode { get; set; }

    public bool Portrait => Root.Portrait;

    public int RoomBeside => 0;

    internal Ui.Root Root { get; }

    internal RectNode Layer { get; }

    internal SkillWindowModel Model { get; private set; } = new();

    internal ISkillEvents? Events { get; private set; }

    /// <summary>The window shows the training list, not the skills.</summary>
    internal bool AbilityView { get; private set; }

    internal int ItemWindows { get; private set; }

    internal StatusIcons Status { get; }

    internal QuickBarView Bar { get; }

    internal CombatButtons Combat { get; }

    internal SkillBookView Book { get; }

    internal SkillPointer Pointer { get; }

    internal SkillDrag Drag { get; }

    internal SkillTipView Tip { get; }

    /// <summary>The selected skill's position, else that of the cell under the pointer; -1 for none.</summary>
    internal int SkillInView => selected >= 0 ? selected : Pointer.Hover is (KindSkill, var pos) ? pos : -1;

    /// <summary>An ability's icon; null for a number that has none.</summary>
    public static Sprite? TrainingSprite(int icon) => TrainingIcons.Get(icon);

    public void SetEvents(ISkillEvents events) => Events = events;

    public void Show(bool on)
    {
        Root.Rt.Active = shown = on;
        if (on && !Portrait) Skin.Preload("skill");
        if (on) return;
        EditMode = false;
        Pointer.ForgetHover();
        SetOpen(false);
    }

    public void Refresh(SkillWindowModel? model)
    {
        var before = Model;
        Model = model ?? new SkillWindowModel();
        if (Model.HeroId != before.HeroId)
        {
            Book.Training.Reset();
            Combat.Load(Model.HeroId);
        }
        var forgotten = selected >= 0 && Slot(selected) == null;
        if (forgotten) selected = -1;

        // Buffs start and end in every fight: only their row is rebuilt, so that a drag or a click elsewhere is not interrupted.
        var buffsChanged = Model.Buffs.Count != before.Buffs.Count;
        if (buffsChanged) Status.Build();
        if (WindowOpen && layoutKey != BookLayoutKey.Of(Model, AbilityView)) BuildBook();
        else ApplyModel();
        if (forgotten || buffsChanged || Model.InTitan != before.InTitan || Model.QuickPage != before.QuickPage) Tip.Refresh();
        else Tip.FollowText();
    }

    public void ToggleWindow() => SetOpen(!WindowOpen);

    public void CloseWindow()
    {
        if (WindowOpen) SetOpen(false);
    }

    public void SetItemWindows(int open)
    {
        if (open == ItemWindows) return;
        ItemWindows = open;
        Tip.Refresh();
    }

    public void HoverForTest(int kind, int pos) => Pointer.Enter(new(kind, pos));

    public void Destroy()
    {
        Drag.End();
        Root.Rt.Destroy();
    }

    /// <summary>The skill at a position of the book; null when it is empty.</summary>
    internal SkillSlotView? Slot(int pos) => Model.Slots.GetValueOrDefault(pos) is { SkillIdx: not 0 } slot ? slot : null;

    /// <summary>Turns the open window to the other page; else asks the game to open it on this one, or to close it.</summary>
    internal void OpenPage(bool abilities)
    {
        var turns = WindowOpen && abilities != AbilityView;
        AbilityView = abilities;
        if (!turns)
        {
            Events?.OnSkillWindowButton();
            return;
        }
        selected = -1;
        BuildBook();
    }

    internal void BuildBook()
    {
        Drag.End();
        Pointer.ForgetBookHover();
        layoutKey = BookLayoutKey.Of(Model, AbilityView);
        if (WindowOpen && !SkillTabs.IsAvailable(Model, tab)) tab = 0;
        Book.Build();
        ApplyModel();
        Tip.Refresh();
    }

    internal void ApplyModel()
    {
        iconVersion = ItemIcons.Version;
        mussang.Apply(Model);
        Bar.Apply(Model);
        Combat.Apply(Model);
        Status.Apply(Model);
        Book.Apply();
    }

    private void SetOpen(bool open)
    {
        WindowOpen = open;
        if (!open)
        {
            AbilityView = false;
            selected = -1;
        }
        BuildBook();
    }

    private void Build()
    {
        Drag.End();
        Tip.Hide();
        Pointer.ForgetHover();
        Layer.DestroyChildren();
        Status.Build();
        mussang = new MussangGauge(this);
        Bar.Build();
        Combat.Build(Bar.CellSide);
        BuildBook();
    }

    private void Tick()
    {
        if (Root.Refresh() || skinVersion != Skin.Version)
        {
            skinVersion = Skin.Version;
            Build();
        }
        if (!shown) return;
        mussang.Shimmer();
        if (iconVersion != ItemIcons.Version) ApplyModel();
        if (!WindowOpen || !WindowMover.TryTakeEscape(Root.Rt)) return;
        if (selected >= 0) Selected = -1;
        else Events?.OnSkillWindowButton();
    }
}
