/*
 * Gives the rest of the game one surface for the HUD. Most members hold no state: they pass the
 * call on to the panel that owns it, or ask that panel for its state. Pages of the systems window
 * are opened through Systems with a PageRequest, while confirmations, loot, towns and portal
 * channels share the dialog slot in Dialogs. The icon's static entry works through Live and has a
 * fallback for when there is no HUD.
 */
using VQ.Actors;
using VQ.Game.Legacy;
using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Hud;

public sealed partial class HudUxel
{
    /// <summary>
    /// Without a game, world or hero the chain gives null, and null == true is false, so this then
    /// reads as not in PK mode.
    /// </summary>
    public static bool HeroPkMode => HudPanel.Game?.World?.Hero?.ChrTotalInfo.bPKMode == true;

    public static float PortButtonsPcY => HudLayout.PortButtonsPcY;

    /// <summary>
    /// While set, it receives the system lines in place of the Lines panel.
    /// </summary>
    public Action<string>? SystemMessageSink { get; set; }

    /// <summary>
    /// Touch controls that are on still don't count as combat controls while the target is only for
    /// talking.
    /// </summary>
    public bool MobileCombatVisible => Controls.On && !Target.TalkOnly;

    /// <summary>A menu or a window of the HUD takes the player's attention.</summary>
    public bool MenuOpen => panels.AnyMenu;

    public bool DialogOpen => Dialogs.IsOpen;

    /// <summary>The HUD asks the player about something that they do.</summary>
    public bool Asking => panels.AnyQuestion;

    public bool NftMarketOpen => NftMarket.IsOpen;

    public bool PoolSwapOpen => PoolSwap.IsOpen;

    public bool SettingsOpen => SettingsPages.IsOpen;

    /// <summary>
    /// Other boxes use the same slot, so an open dialog alone proves nothing; the kind must match
    /// too.
    /// </summary>
    public bool ChoosingPortalChannel => Dialogs.Shows(DialogKind.PortalChannels);

    /// <summary>
    /// True in any state but None, whereas HuntReviveReady also needs the choices to be there.
    /// </summary>
    public bool ReviveShown => Revive.State != RevivePanel.None;

    public bool ReviveWindowOpen => ReviveShown;

    public bool HuntReviveReady => Revive.State == RevivePanel.Choices;

    public static bool OriginalHunt => HuntWindows.OriginalHunt;

    public bool HuntWindowOpen => Hunt.IsOpen;

    /// <summary>The hunt's keys work while its own window is open, but not while any other menu is.</summary>
    public bool HuntKeysAllowed => !DialogOpen && !ReviveShown && (HuntWindowOpen || !MenuOpen);

    public bool MiniMapShown => MiniMapFrame.Shown;

    /// <summary>
    /// Read from the platform's window on each call and not kept here, so a change made elsewhere
    /// can't leave a stale value. It needs no live HUD.
    /// </summary>
    public static bool FullscreenActive() => Window.FullScreen;

    public static void ToggleFullscreen() => Window.FullScreen = !Window.FullScreen;

    public static string MonsterTitle(TargetInfo target) => TargetTitle.OfMonster(target);

    public void SetHero(string name, int level) => Hero.SetHero(name, level);

    public void SetVitals(long hp, long maxHp, long mp, long maxMp, long exp, long maxExp) =>
        Hero.SetVitals(new Amount(hp, maxHp), new Amount(mp, maxMp), new Amount(exp, maxExp));

    public void SetShield(long shield, long maxShield) => Hero.SetShield(new Amount(shield, maxShield));

    public void SetMapName(string name) => MiniMap.SetTitle(name);

    public void SetTarget(TargetInfo? target) => Target.Set(target);

    public void SetFps(bool visible, string text) => Fps.Set(visible, text);

    public void SetRevive(int state) => Revive.Set(state);

    public void SetBanner(string? text) => Banner.Set(text);

    public void SetMobileHandlers(Action<Vector2>? move) => Controls.SetMoveHandler(move);

    public void AddSystemMessage(string text)
    {
        // Null and empty texts stop here, so they reach neither the sink nor the panel.
        if (!string.IsNullOrEmpty(text)) ShowSystemLine(text);
    }

    /// <summary>Unlike <see cref="AddSystemMessage"/>, this passes empty lines to the sink too.</summary>
    public void ShowSystemLine(string text)
    {
        // A line goes to one of the two, never to both: setting a sink silences the Lines panel.
        if (SystemMessageSink != null) SystemMessageSink(text);
        else Lines.Add(text);
    }

    public void FloatText(Vector3 worldPosition, string text, FloatKind kind, bool own = true) =>
        FloatingTexts.Add(worldPosition, text, kind, own);

    /// <summary>
    /// Shown is tested first, so a hidden HUD hits nothing and the labels aren't asked.
    /// </summary>
    public bool HitsNameLabel(ActorBase actor, Vector2 screen) => Shown && Names.Hits(actor, screen);

    public float RiseOverName(ActorBase actor) => Names.RiseOver(actor);

    public void ToggleMiniMap() => MiniMap.Toggle();

    public void ToggleMobile() => Controls.Toggle();

    public void ToggleMenu() => Menu.Toggle();

    public void OpenMenu() => Menu.Open();

    public void CloseMenu() => Menu.Close();

    public void ToggleHuntWindow() => Hunt.Toggle();

    public void OpenHuntWindow() => Hunt.Open();

    public void RefreshHuntShortcut(string message) => Hunt.Tell(message);

    /// <summary>
    /// Static, because the icon may be used while no HUD is live; the legacy bot is toggled then.
    /// With a HUD, an open hunt window is toggled and a closed one is opened explicitly.
    /// </summary>
    public static void ToggleHuntFromIcon()
    {
        if (Live == null) LegacyBot.Toggle();
        else if (Live.HuntWindowOpen) Live.ToggleHuntWindow();
        else Live.OpenHuntWindow();
    }

    /// <summary>
    /// The shortcuts for single pages, such as OpenExchangeWindow, come through here with ability 0
    /// and automaticPet false. The party form bypasses it, because it has a guest to pass.
    /// </summary>
    public void OpenSystem(SystemPage page, int ability = 0, bool automaticPet = false) =>
        Systems.Open(page, new PageRequest(ability, automaticPet));

    /// <summary>Opens the form for a new party when the hero is in none. A member's party panel is always visible.</summary>
    public void OpenPartyIcon()
    {
        // The pattern also fails when there is no game, so nothing opens then. PartyIdx 0 opens
        // the form; PartyIdx 3, for example, does nothing.
        if (HudPanel.Game is { Dungeon.PartyIdx: 0 }) OpenPartyCreateWindow();
    }

    /// <param name="guest">The player to invite as soon as the party exists.</param>
    public void OpenPartyCreateWindow(uint guest = 0) => Systems.Open(SystemPage.PartyCreate, new PageRequest(Guest: guest));

    public void OpenPartyMatching() => OpenSystem(SystemPage.PartyMatching);

    public void OpenPetStatus(uint pet) => Systems.Pets.OpenStatus(pet);

    public void TestPetInventoryLayout(int pages) => Systems.Pets.TestBagLayout(pages);

    /// <summary>
    /// Both tests are needed: Current alone doesn't tell whether the window is open.
    /// </summary>
    public bool PetSheetOpen => Systems is { IsOpen: true, Current: SystemPage.Pets };

    public bool PetInventoryOpen => Systems.Pets.BagOpen;

    /// <summary>
    /// Handed out as IBagTaker, like Trade below, so that callers can offer a bag position without
    /// knowing which window takes it.
    /// </summary>
    public IBagTaker PetBag => Systems.Pets.Bag;

    public IBagTaker Trade => Systems.Trade;

    /// <summary>
    /// Offers the position to the pet bag alone, even while a trade is open. The result is what
    /// Offer returns.
    /// </summary>
    public bool PetBagTake(int position) => BagTakers.Offer([PetBag], position);

    public void DrawSystems() => Systems.Draw();

    public void CloseSystems() => Systems.Close();

    public void OpenCraftAbility(int id) => Systems.Crafts.OpenAbility(id);

    public void ToggleCraftAbility(int id) => Systems.Crafts.ToggleAbility(id);

    public void OpenCraftWithStone(uint stoneDb) => Systems.Crafts.OpenWithStone(stoneDb);

    public void OpenExchangeWindow() => OpenSystem(SystemPage.Exchange);

    public void OpenNftMarket() => NftMarket.Open();

    public void CloseNftMarket() => NftMarket.Close();

    public void OpenPoolSwap() => PoolSwap.Open();

    public void ClosePoolSwap() => PoolSwap.Close();

    public void OpenSettings() => SettingsPages.Open();

    public void OpenMediaSettings(bool sound) => SettingsPages.OpenMedia(sound);

    public void ToggleSettings()
    {
        // The legacy options take precedence wherever they are available. OpenSettings and
        // OpenMediaSettings don't make this choice and go straight to SettingsPages.
        if (LegacyOption.Available) LegacyOption.Toggle();
        else SettingsPages.Toggle();
    }

    public void TestOpenGraphics() => OpenMediaSettings(sound: false);

    /// <summary>
    /// Closes whatever the shared slot holds, not just a box from ShowConfirm; ToggleLargeMap
    /// relies on this to close the map.
    /// </summary>
    public void CloseDialog() => Dialogs.Close();

    public void ShowConfirm(string text, string yes, string? no, Action? onYes, Action? onNo) =>
        Dialogs.Confirm(text, yes, no, onYes, onNo);

    public bool LargeMapOpen => Travel.IsOpen;

    public void ShowLargeMap() => Travel.Show();

    public void ToggleLargeMap()
    {
        // The open map is closed through the dialog slot, not through Travel, so the map has to
        // live in that slot for the toggle to work.
        if (LargeMapOpen) CloseDialog();
        else ShowLargeMap();
    }

    /// <param name="tier">0 to 2, from what drops often to what drops rarely.</param>
    public void ShowMonsterLoot(string name, int kind, int tier = 0, int page = 0) => new LootDialog(Dialogs, name, kind).Show(tier, page);

    /// <param name="towns">Their maps' numbers.</param>
    public void TownScroll(IReadOnlyList<int> towns, Action<int> select) => TownDialog.Show(Dialogs, towns, select);

    /// <param name="page">-1 opens the page of the current channel.</param>
    public void PortalChannels(MSG_CHANNEL_INFO info, string map, int current, Action<int> select, Action? cancel, int page = -1) =>
        new ChannelDialog(Dialogs, info, map, current, select, cancel).Show(page);
}
