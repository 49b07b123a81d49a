/*
 * Rebuilds the item windows from the open flags and the model, and keeps them current between
 * builds. ItemViews.Build destroys the old layer, makes a new context and lets the HUD buttons and
 * the open views add their nodes and bindings to it. Apply then runs those bindings with each
 * model it is given. The bindings belong to the context, so replacing it drops the callbacks of
 * destroyed nodes.
 */
using VQ.Game.Hud;

namespace VQ.Game.Windows;

/// <summary>The window, the layer and the callbacks of one build of the item window.</summary>
internal sealed class ItemViewContext(ItemUiUxel window, RectNode layer)
{
    private readonly List<Action<ItemWindowModel>> bindings = [];

    public ItemUiUxel Window => window;

    public RectNode Layer => layer;

    public float Width => window.Root.Width;

    public float Height => window.Root.Height;

    public bool Portrait => window.Root.Portrait;

    /// <summary>Runs with every new model and whenever icons have arrived, until the next build.</summary>
    public void Bind(Action<ItemWindowModel> show) => bindings.Add(show);

    /// <summary>
    /// A null label is accepted, and its text isn't computed then; the legacy bag passes null for a
    /// balance its document lacks or hides.
    /// </summary>
    public void Bind(Label? label, Func<ItemWindowModel, string> text) => Bind(model => label?.Text = text(model));

    /// <summary>The click of a button that tells the game.</summary>
    public Action Report(Action<IItemEvents> report) => () =>
    {
        // Events is read at the click, not when the button is made. Without a receiver the click
        // does nothing.
        if (window.Events is { } events) report(events);
    };

    public void Apply(ItemWindowModel model)
    {
        // A binding must not call Bind on this same context, because changing the list during the
        // loop throws.
        foreach (var show in bindings) show(model);
    }
}

/// <summary>Builds the views that are open.</summary>
internal sealed class ItemViews(ItemUiUxel window)
{
    public const string Document = "11";

    private const int ButtonsOrder = 5; // beneath every window

    /// <summary>
    /// Kept across builds, as the sheet's page and the mall's selection and last pages are stored
    /// in these objects.
    /// </summary>
    private readonly CharacterSheet sheet = new();
    private readonly MallPage mall = new();
    private ItemViewContext? context;

    public RectNode? Bag { get; private set; }

    public void Apply(ItemWindowModel model) => context?.Apply(model);

    public void Build()
    {
        context?.Layer.Destroy();
        context = new ItemViewContext(window, Ui.Stretch(Ui.Node(window.Root.Rt, "items")));
        // Cleared because the old bag went with its layer; it stays null while the mall or no bag
        // is open.
        Bag = null;
        if (!context.Portrait && (window.InventoryOpen || window.EquipmentOpen)) Skin.Preload("inventory");
        HudButtons(context);
        // The mall takes the place of the sheet, the bag and the side window, hence the early
        // return.
        if (window.Model.Shop is { Mall: true } catalogue)
        {
            mall.Build(context, catalogue);
            return;
        }
        mall.ForgetSelection();
        if (window.EquipmentOpen) sheet.Build(context);
        // The bag must exist before the side window, which is positioned next to it.
        if (window.InventoryOpen) Bag = PcLayout() is { } layout ? new PcBag(context, layout).Build() : KitBag.Build(context);
        if (window.Model.Shop is { } shop) SideWindow.Shop(context, shop, Bag);
        else if (window.Model.Store is { } store) SideWindow.Store(context, store, Bag);
    }

    private static LegacyLayout? PcLayout() => LegacyLayout.Packaged(Document) ? LegacyLayout.Load(Document) : null;

    private void HudButtons(ItemViewContext on)
    {
        var buttons = HudKit.Overlay(on.Layer, "hud buttons", ButtonsOrder);
        var mallOpen = window.Model.Shop is { Mall: true };
        // An open mall is closed locally, while opening it is a request to the game.
        var toggleMall = mallOpen ? window.CloseWindows : on.Report(e => e.OnOpenMall());
        HudLayout.MenuButton(buttons, window.Root, Dock.Mall, "ไอเทมมอล", mallOpen, toggleMall);
        var character = HudLayout.MenuButton(
            buttons, window.Root, Dock.Character, Txt.BtnCharacter, window.EquipmentOpen, window.ToggleEquipment);
        var pointsLeft = Dock.AddMark(character.Rt, window.Root);
        on.Bind(model => pointsLeft.Active = model.StatPoints > 0);
        HudLayout.MenuButton(buttons, window.Root, Dock.Bag, Txt.BtnBag, window.InventoryOpen && !mallOpen, window.TogglePlayerBag);
    }
}
