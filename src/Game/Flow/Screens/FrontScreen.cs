namespace VQ.Game.Flow;

internal enum FrontGround
{
    /// <summary>The backdrop of all screens.</summary>
    Picture,

    /// <summary>A picture with the previewed character before it.</summary>
    Stage,

    /// <summary>The screen brings its own.</summary>
    Own,
}

/// <summary>
/// Base class of the screens before the world. A screen is rebuilt whenever the window changes its shape; the player's
/// input is kept in the form that the screen was shown with.
/// </summary>
internal abstract partial class FrontScreen(FrontUiUxel front, string name, FrontGround ground = FrontGround.Picture)
{
    private RectNode? page;
    private bool built;
    private LocalizedLabel? notice;
    private (string Text, bool Error) noticed = ("", false);

    public string Name => name;

    public FrontGround Ground => ground;

    /// <summary>The text fields, in the order in which Tab visits them.</summary>
    public List<TextField> Fields { get; } = [];

    /// <summary>Where the previewed character's feet stand, as fractions of the screen, and how much of its height it takes.</summary>
    public Vector3 PreviewStage { get; protected set; }

    /// <summary>Index of the field that has the keyboard, -1 for none.</summary>
    public int Focused => Fields.FindLastIndex(static f => f.HasFocus);

    protected RectNode Page => page!;

    protected float W => front.Root.Width;

    protected float H => front.Root.Height;

    protected bool Portrait => front.Root.Portrait;

    protected IFrontEvents? Events => front.Events;

    protected IAccountEvents? Accounts => front.Events as IAccountEvents;

    /// <summary>What Enter does.</summary>
    public virtual void Submit() { }

    /// <summary>What Escape does.</summary>
    public virtual void Back() { }

    /// <summary>Called when no panel covers the screen any more, after it has opened or has refused an input.</summary>
    public void FocusFirstEmptyField()
    {
        // With a real keyboard, the next empty field gets the focus, so that the player can type at once.
        if (Ui.HandheldLayout || Focused >= 0) return;
        var next = Fields.Count == 1 ? Fields[0] : Fields.Find(static field => field.Text.Length == 0);
        next?.Focus();
        next?.CaretToEnd();
    }

    public void Build(RectNode parent)
    {
        Remove();
        page = Ui.Stretch(Ui.Node(parent, name));
        if (ground == FrontGround.Picture) Ui.Backdrop(page);
        Build();
        SetNotice(noticed.Text, noticed.Error);
        built = true;
    }

    public void Remove()
    {
        page?.Destroy();
        Fields.Clear();
        notice = null;
    }

    public void FocusNext(bool back)
    {
        var from = Focused;
        var to = from < 0 ? 0 : (from + (back ? Fields.Count - 1 : 1)) % Fields.Count;
        Fields[to].Focus();
        Fields[to].CaretToEnd();
    }

    public void SetNotice(string? text, bool error)
    {
        noticed = (text ?? "", error);
        if (notice == null) return;
        notice.Text = noticed.Text == "" ? Hint : noticed.Text;
        notice.Color = noticed.Text == "" ? Ui.TextDim : error ? Ui.Bad : Ui.Good;
        if (!error && text == Txt.NameFree) NameIsFree();
    }

    /// <summary>Text in the place of the notice until there is one.</summary>
    protected virtual string Hint => "";

    protected void ClearNotice() => SetNotice("", error: false);

    protected abstract void Build();

    /// <summary>Called when the server has confirmed that a new character's name is free.</summary>
    protected virtual void NameIsFree() { }

    /// <summary>Builds this screen again, if it is still the one that is shown.</summary>
    protected void Rebuild()
    {
        if (page is { Alive: true }) front.Rebuild();
    }
}
