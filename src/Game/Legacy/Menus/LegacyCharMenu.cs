/*
 * Decides which context menu fits a player, a chat name or an item, and opens it at the pointer.
 * The Show methods check their subject first and return false if there is nothing to offer;
 * private helpers then gather the entries and pass them to the one shared ContextMenu, so a new
 * menu replaces the last. Attach hooks the player menu into WorldSync. Tick lets the menu and the
 * windows about other players follow the world, and closes them all when the hero is no longer in
 * it.
 */
using VQ.Game.Sync;
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Legacy;

/// <summary>The context menus of players, chat names and items, and the windows that show another player.</summary>
public sealed class LegacyCharMenu : LegacyKit
{
    private static readonly Color playerTitle = Color.Bytes(0, 255, 0), itemTitle = Color.Bytes(255, 255, 200);
    private static LegacyCharMenu? i;

    private readonly ContextMenu menu;
    private readonly OtherPlayerWindows others;

    public LegacyCharMenu() : base("Legacy player menu", WindowOrder)
    {
        others = new OtherPlayerWindows(this);
        menu = new ContextMenu(this);
    }

    /// <summary>
    /// Gives null instead of creating the kit, so that asking for MenuOpen and the like has no side
    /// effect. Get is for callers that are about to show something.
    /// </summary>
    public static LegacyCharMenu? I => i is { Alive: true } ? i : null;

    public static bool Available => LegacyLayout.Packaged(ContextMenu.Name);

    public static bool MenuOpen => I is { menu.Open: true };

    public static bool EquipOpen => I is { others.Equip.Open: true };

    public static bool InfoOpen => I is { others.Info.Open: true };

    public static bool AmuletOpen => I is { others.Amulets.Open: true };

    /// <summary>The texts of the menu that was last opened.</summary>
    public static IReadOnlyList<string> Entries => [.. I?.menu.Entries.Select(entry => entry.Text) ?? []];

    /// <summary>
    /// Null unless the layout is packaged and a hero stands in a world that has a view. Callers
    /// test it first, which is why they may write Game! afterwards.
    /// </summary>
    private static GameSystems? Hub => Available && GameSystems.I is { Game.World.Hero: not null, WorldView: not null } hub ? hub : null;

    private static Vector2 TestPoint => new(Screen.Width * 0.5f, Screen.Height * 0.55f);

    public static LegacyCharMenu Get() => GetOrCreate(ref i);

    public static void Attach()
    {
        // Without the packaged layout, PlayerMenu stays as it was and no kit is created.
        if (!Available) return;
        Get();
        WorldSync.PlayerMenu = (id, at) => ShowOtherPlayerMenu(id, at);
    }

    public static bool ShowOtherPlayerMenu(uint id, Vector2 mouse)
    {
        // An id that is gone, or that belongs to something other than a player, gets no menu. The
        // check passed on below looks the id up anew each time, so the menu closes once the player
        // has left this world.
        if (Hub?.Game!.World is not { } world || world.Find(id) is not { Kind: WorldObjectKind.Player } player) return false;
        return OfferPlayer(id, player.Name, mouse, () => world.Find(id) != null);
    }

    /// <param name="rest">The line's text, which the player can recall if the line is their own.</param>
    public static bool ShowChatLineMenu(string name, string? rest, Vector2 mouse) =>
        ShowChatMenu(name, name == Game?.World?.HeroName ? rest ?? "" : null, mouse);

    /// <summary>
    /// The hero's own name gets no menu in a ranking. In the chat it does get one, with the line's
    /// text to recall.
    /// </summary>
    public static bool ShowRankMenu(string name, Vector2 mouse) => name != Game?.World?.HeroName && ShowChatMenu(name, null, mouse);

    public static bool ShowItemMenu(int pos, ItemPlace place, Vector2 mouse)
    {
        // An empty cell gets no menu, nor does an item that the item table doesn't know.
        if (Hub is not { } hub || hub.Items!.At(pos) is not { } item || ItemDb.Get(item.InfoIdx) == null) return false;
        return OfferItem(ItemDb.Name(item.InfoIdx), new ItemEntries(hub, pos).Of(item, place), pos, mouse);
    }

    /// <summary>For a bag with marked cells.</summary>
    public static bool ShowLockedMenu(int pos, bool dealOpen, Vector2 mouse) =>
        Hub is { } hub && hub.Items!.At(pos) != null
        && OfferItem("selected items", new ItemEntries(hub, pos).OfMarked(dealOpen), pos, mouse);

    public static void TestMenuLayout()
    {
        if (Hub?.Game!.World is { } world) OfferPlayer(world.HeroId, world.HeroName, new(Screen.Width * 0.5f, Screen.Height * 0.6f), null);
    }

    /// <summary>
    /// The flag is the number of an ItemPlace: 0 is Bag, 1 is Worn and 2 is MallBag.
    /// </summary>
    public static bool TestItemMenu(int pos, int flag) => ShowItemMenu(pos, (ItemPlace)flag, TestPoint);

    public static bool TestChatMenu(string name, bool own) => ShowChatMenu(name, own ? "test" : null, TestPoint);

    public static void TestItemEntry(int index) => I?.menu.Choose(index);

    public static void TestChatEntry(int index) => I?.menu.Choose(index);

    public static void TestEquipLayout() => Get().others.Equip.Show();

    public static void TestAmuletLayout() => Get().others.Amulets.Show();

    public static void TestInfo(uint id) => Get().others.Info.ShowPlayer(id);

    public static void TestQuerySelf(bool mall) =>
        _ = mall ? Game?.Items.QueryAmuletSyn(Game.HeroId) : Game?.Items.QueryEquipSyn(Game.HeroId);

    public static void TestCloseAll() => I?.HideAll();

    protected override void Tick()
    {
        if (!InWorld())
        {
            HideAll();
            return;
        }
        menu.Tick();
        if (LayoutChanged) others.Info.HideIfGone();
        if (Game is { } game) others.Tick(game.Items);
    }

    /// <summary>
    /// Relies on its callers for Hub!: they have found Hub to be there before they come here.
    /// </summary>
    private static bool OfferPlayer(uint id, string name, Vector2 mouse, Func<bool>? isThere) =>
        Get().menu.Offer(name, named: true, playerTitle, new PlayerEntries(Hub!, Get().others, id).All(), mouse, isThere);

    /// <summary>
    /// Passes no isThere, since a name from the chat may belong to somebody who isn't nearby; the
    /// menu must not close for that.
    /// </summary>
    private static bool ShowChatMenu(string name, string? recall, Vector2 mouse) =>
        name != "" && Hub is { } hub && Get().menu.Offer(name, named: true, playerTitle, PlayerEntries.OfName(hub, name, recall), mouse);

    /// <summary>
    /// Closes the menu once the cell is empty, for instance when its item has been used up. With
    /// marked cells, too, only the cell at pos is watched.
    /// </summary>
    private static bool OfferItem(string title, IEnumerable<MenuEntry> entries, int pos, Vector2 mouse) =>
        Get().menu.Offer(title, named: false, itemTitle, entries, mouse, () => Game?.Items.At(pos) != null);
}
