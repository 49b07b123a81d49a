using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>
/// The hero's deals with NPCs: a talk, and the shop or the warehouse that it leads to. The hero can't walk during a deal, so
/// every way to close one of these ends it.
/// </summary>
public sealed class NpcDeals : Feature
{
    private bool loadingTables;

    public NpcDeals(GameSystems hub) : base(hub)
    {
        Talk = new(hub);
        Shop = new(hub);
        Store = new(hub);
        Question = new(hub);
        Watchdog = new(hub);
        hub.NpcUi.SetEvents(Talk);
    }

    public NpcTalk Talk { get; }

    public NpcShop Shop { get; }

    public Warehouse Store { get; }

    public ItemQuestion Question { get; }

    public DealWatchdog Watchdog { get; }

    /// <inheritdoc cref="DealWatchdog.HoldWhile"/>
    public void HoldWhile(Func<bool> shown) => Watchdog.HoldWhile(shown);

    /// <summary>Forgets the talk, the shop and the warehouse, and closes what shows them. The server isn't told.</summary>
    public void Reset()
    {
        Talk.Forget();
        Shop.Forget();
        Store.Forget();
        Hub.ItemUi.CloseDialogs();
        Question.Forget();
        Redraw();
    }

    /// <summary>Like <see cref="Reset"/>, and ends the deal, so that the hero can walk again.</summary>
    public void End()
    {
        Reset();
        Game?.Npc.EndDeal();
    }

    public void OnInventoryClosed()
    {
        if (Shop.IsOpen) Shop.OnShopClose();
        else if (Store.IsOpen) Store.OnStoreClose();
    }

    /// <summary>Closes the bag and the warehouse, so that the choice where to revive is not covered.</summary>
    public void CloseInventoryForRevive()
    {
        if (Hub.ItemUi.InventoryOpen)
        {
            Hub.ItemUi.CloseDialogs();
            Hub.ItemUi.ToggleInventory();
        }
        else if (Store.IsOpen) Store.OnStoreClose();
    }

    /// <summary>A shop or the warehouse has opened beside the bag.</summary>
    internal void ShowSideWindow()
    {
        if (Hub.SkillUi is { Portrait: true, WindowOpen: true }) Hub.SkillUi.ToggleWindow();
        World?.OnClearTarget();
        Redraw();
    }

    /// <summary>Another tab or page is shown, on which nothing is selected.</summary>
    internal void TurnPage()
    {
        Hub.ItemUi.Selected = -1;
        Redraw();
    }

    internal void Redraw()
    {
        Hub.InvalidateItems();
        if (Hub.Visible && Game?.World != null) Hub.RefreshItems();
    }

    protected internal override void Bind(GameClient game)
    {
        game.Npc.Changed += Hub.InvalidateItems;
        game.Npc.ServiceNoAnswer += () =>
        {
            if (World != null) Watchdog.GiveUp(World);
        };
        Shop.Bind(game);
        Store.Bind(game.Npc);
    }

    protected internal override void Attach(GameClient game, WorldSync world)
    {
        Reset();
        world.NpcScriptStart = Talk.StartNpcScript;
        world.NpcWindowsClose = Reset;
    }

    protected internal override void Show(bool on)
    {
        if (!on) Reset();
    }

    protected internal override void Tick(GameClient game, WorldSync world)
    {
        if (!loadingTables && !NpcDb.Ready) Hub.Start(NpcDb.Ensure());
        loadingTables = true;
        Watchdog.Tick(game, world);
    }
}
