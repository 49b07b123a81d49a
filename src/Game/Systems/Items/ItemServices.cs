/*
 * Takes the item window's events and hands them on: bag work goes to the parts created here, while
 * shop, store, crafting, skills and trade are reached through Hub. Bind ties the parts to one
 * game's item session, whose events then bring the server's answers back to them. Attach clears
 * cooldowns and the queue for a new world, Show ends a box run, and Tick drives the work that
 * depends on time.
 */
using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>Connects the item window to the item session. It only forwards calls; each feature has its own class.</summary>
public sealed class ItemServices(GameSystems hub) : Feature(hub), IItemEvents
{
    public ItemGuards Guards { get; } = new(hub);
    public ItemWindowFeed Window { get; } = new(hub);
    public CellTexts Cells { get; } = new(hub);
    public DealCells Deal { get; } = new(hub);
    public BagTakers Takers { get; } = new(hub);
    public BagMoves Moves { get; } = new(hub);
    public BagQueue Queue { get; } = new(hub);
    public BagCommands Commands { get; } = new(hub);
    public ItemActivation Activation { get; } = new(hub);
    public PotionCooldowns Cooldowns { get; } = new();
    public BoxRun Boxes { get; } = new(hub);
    public AutoDeleteList AutoDelete { get; } = new(hub);
    public SkinDialogs Skins { get; } = new(hub);
    public RevivalDialogs Revivals { get; } = new(hub);
    public ItemResults Results { get; } = new(hub);
    public FullBagNotice FullBag { get; } = new(hub);
    public ItemRequestCounters Counters { get; } = new();

    /// <inheritdoc cref="ItemActivation.Activate"/>
    public void Activate(int pos, bool use) => Activation.Activate(pos, use);
    public void UseHudPotion(bool mana) => Activation.UseHudPotion(mana);
    public void SellSelectedItems() => Commands.SellMarked();
    public void ClearSelectedItems() => Commands.DiscardMarked();

    /// <summary>
    /// Goes through Queue, while Activate above calls Activation directly.
    /// </summary>
    public void OnItemActivate(int pos) => Queue.Activate(pos);
    public void OnItemMove(int from, int to, bool split) => Queue.Move(from, to, split);
    public void OnItemSplit(int from, int to) => Moves.Split(from, to);
    public void OnItemDiscard(int pos) => Queue.Discard(pos);
    public List<TipLine>? ItemTip(int pos) => Cells.Tip(pos);
    public string? ItemAction(int pos) => Cells.Action(pos);
    public object? ActionKey(int pos) => Queue.ActionKey(pos);
    public bool ItemCanSplit(int pos) => Moves.CanSplit(pos);
    public bool ItemCanDiscard(int pos) => Moves.CanDiscard(pos);
    /// <summary>
    /// The page number is not used: Tidy takes no page, unlike TidyMallPage.
    /// </summary>
    public void SortBagPage(int page) => Commands.Tidy();
    public void SortMallPage(int page) => Commands.TidyMallPage(page);
    public void OpenAppearanceSlots() => Skins.OpenSlots();

    public void OnStatPoint(int kind) => Hub.Skills.Abilities.OnStatPoint(kind);
    public void OnStatMinus(int kind) => Hub.Skills.Abilities.OnStatMinus(kind);
    public void OpenCurrencyExchange() => Hub.Trade.OpenCurrencyExchange();

    /// <summary>
    /// The item is looked up only for the pledge check, with null when there is no session or the
    /// cell is empty. Crafts gets the position and not the item.
    /// </summary>
    public void OnItemMix(int pos)
    {
        if (!Guards.RefuseIfPledged(Hub.Items?.At(pos))) Hub.Crafts.OnItemMix(pos);
    }

    public void OnShopTab(int tab) => Hub.Shop.OnShopTab(tab);
    public void OnShopClose() => Hub.Shop.OnShopClose();
    public void OnOpenMall() => Hub.Shop.OnOpenMall();
    public void OnStorePage(int page) => Hub.Store.OnStorePage(page);
    public void OnStoreMoney(bool deposit) => Hub.Store.OnStoreMoney(deposit);
    public void OnStoreBuyPage() => Hub.Store.OnStoreBuyPage();
    public void OnStoreList(bool list) => Hub.Store.OnStoreList(list);
    public void OnStoreClose() => Hub.Store.OnStoreClose();
    public void OnInventoryClosed() => Hub.Deals.OnInventoryClosed();

    /// <summary>
    /// Adds handlers and removes none, so it must run once for each GameClient; a second call with
    /// the same one would make every answer count twice.
    /// </summary>
    protected internal override void Bind(GameClient game)
    {
        var items = game.Items;
        Results.Bind(items);
        FullBag.Bind(items);
        Boxes.Bind(items);
        Revivals.Bind(items);
        // Cooldowns start on the answer and not on the request, so a refused potion leaves its
        // group free.
        items.Used += (itemIdx, _) => Cooldowns.Start(itemIdx);
        items.Refused += (_, _) => Queue.OnRefused();
        AutoDelete.Forget();
        items.Obtained += AutoDelete.OnObtained;
        items.DropEffect += AutoDelete.OnDropEffect;
        // The window's texts depend on the hero too, as CellTexts builds tooltips from the hero's
        // facts, so item changes alone are not enough to refresh it.
        game.HeroChanged += Window.Invalidate;
        game.Skills.PointAdded += Window.Invalidate;
    }

    /// <summary>
    /// Without the clearing, a cooldown from the previous world would make ItemActivation refuse
    /// potions in this one.
    /// </summary>
    protected internal override void Attach(GameClient game, WorldSync world)
    {
        Cooldowns.Clear();
        Queue.Forget();
    }

    /// <summary>
    /// Does the same for showing and hiding. Stopping sets BoxesLeft to 0, so a late answer to the
    /// last request sends no further box.
    /// </summary>
    protected internal override void Show(bool on)
    {
        Boxes.Stop();
        Window.Invalidate();
    }

    /// <summary>
    /// Window comes last, so that it meets the state the other parts leave in this tick. Cooldowns
    /// needs no step, because what remains is computed from the clock when asked.
    /// </summary>
    protected internal override void Tick(GameClient game, WorldSync world)
    {
        Guards.Tick();
        Queue.Tick();
        Boxes.Tick();
        AutoDelete.Tick();
        Window.Tick(game.Items, world);
    }
}
