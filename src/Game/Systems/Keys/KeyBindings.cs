/*
 * Turns the frame's key presses into actions. Tick works through stages in order of priority, and
 * a stage that claims the frame returns, so the later ones see nothing: layout editing, hunt keys,
 * writing or menus, Enter, a text field in front, and last the table of bindings and the skill
 * keys. The revive countdown and the keyboard walk are stepped before most of these returns,
 * because they must go on while the player writes. MacroKey enters at Press and so skips the
 * stages, and EndFrame lets EscapeKey remember what was open.
 */
using VQ.Game.Hud;
using VQ.Game.Legacy;
using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>
/// The keyboard in the world. No key acts while the player writes or may be about to, is asked something, or has the menu open.
/// </summary>
public sealed class KeyBindings : Feature
{
    /// <summary>
    /// The index is the page that TurnTo gets, so F1 turns to page 0.
    /// </summary>
    private static readonly Key[] pageKeys = [Key.F1, Key.F2, Key.F3, Key.F4];

    // By the cell that they use.
    private static readonly (Key Main, Key Pad)[] cellKeys =
    [
        (Key.Alpha1, Key.Pad1), (Key.Alpha2, Key.Pad2), (Key.Alpha3, Key.Pad3), (Key.Alpha4, Key.Pad4), (Key.Alpha5, Key.Pad5),
        (Key.Alpha6, Key.Pad6), (Key.Alpha7, Key.Pad7), (Key.Alpha8, Key.Pad8), (Key.Alpha9, Key.Pad9), (Key.Alpha0, Key.Pad0),
    ];

    /// <summary>
    /// MacroKey takes the first entry for a key, while ReadBindings runs every entry that is heard,
    /// in this order.
    /// </summary>
    private readonly Binding[] bindings;
    private readonly ReviveCountdown revive;
    private readonly EscapeKey escape;

    public KeyBindings(GameSystems hub) : base(hub)
    {
        // These three must exist before the table is built: escape.Press, revive.StartRev2 and
        // Walk.Toggle bind to their objects at once, whereas the lambdas look up Hub when they
        // run.
        revive = new(hub);
        escape = new(hub);
        Walk = new(hub);
        bindings =
        [
            new(Key.I, () => Hub.ItemUi.TogglePlayerBag()),
            new(Key.C, () => Hub.ItemUi.ToggleEquipment()),
            new(Key.G, LegacyGuild.ToggleMain),
            new(Key.F, LegacyFriend.Toggle),
            new(Key.N, LegacyNote.Toggle),
            new(Key.L, LegacyItem2.ToggleLucker),
            new(Key.Q, LegacyQuestTotal.Toggle),
            new(Key.A, Attack) { NotWalking = true },
            new(Key.S, () => Hub.Skills.OnSkillWindowButton()) { NotWalking = true },
            new(Key.Escape, escape.Press),
            new(Key.O, () => Hud?.ToggleSettings()),
            new(Key.M, () => Hud?.ToggleMiniMap()),
            new(Key.W, () => Hud?.ToggleLargeMap()) { NotWalking = true },
            new(Key.LeftControl, AttackSelected) { NotWalking = true },
            new(Key.RightControl, AttackSelected) { NotWalking = true },
            new(Key.Insert, () => World?.ToggleFollowView()),
            new(Key.P, () => Hub.Skills.Spirit.MussangOn()),
            new(Key.T, ToggleMall),
            new(Key.V, revive.StartRev2),
            new(Key.Tab, Walk.Toggle),
            new(Key.B, LegacyMacroWindows.ToggleReborn),
            new(Key.F8, LegacyRight.ToggleDock),
            new(Key.Delete, () => Hub.Bag.ClearSelectedItems()),
            new(Key.D, CallForHelp),
            new(Key.F12, () => Hub.Start(Screenshots.TakeSnapShot(Hub))) { OnRelease = true },
        ];
    }

    public KeyboardWalk Walk { get; }

    private HudUxel? Hud => Hub.GameHud;

    /// <summary>
    /// Text or a count is being entered. It is kept apart from Typing because hunt keys, and Enter
    /// during a trade, still work beside an open menu.
    /// </summary>
    private bool Writing => UiEvents.KeyboardTaken || Hub.ChatUi.Typing || Hub.ItemUi.Typing || Hub.ItemUi.CountOpen;

    private bool Typing => Writing || Hub.Hud.MenuOpen || Hub.OwnQuestion;

    /// <summary>Does what a key does, as if it were pressed.</summary>
    public void MacroKey(Key key)
    {
        // A key without a binding does nothing. Heard is not asked, so a binding that waits for
        // the release acts at once, but NotWalking still holds.
        if (Array.Find(bindings, binding => binding.Key == key) is { } binding) Press(binding);
    }

    internal void EndFrame() => escape.EndFrame();

    /// <summary>
    /// Frees the mouse and stops the hero whether the world is shown or hidden. The mode itself
    /// stays on, and the next Step may lock the mouse again.
    /// </summary>
    protected internal override void Show(bool on) => Walk.Release();

    protected internal override void Tick(GameClient game, WorldSync world)
    {
        if (WindowMover.EditingHud && Input.Down(Key.Escape))
        {
            UiLayoutEdit.End();
            UiEvents.ConsumeKeys(); // no window below it closes as well
            return;
        }
        // Read once, before Home can open the GM tool; the tool's state is added below, so the
        // frame that opens it already counts as typing.
        var typing = Typing;
        // Stands before the returns below, so the countdown goes on while the player writes.
        revive.ProcessRev2();
        if (!typing && GameClient.GmToolEnabled && Input.Down(Key.Home)) Hub.Gm.Toggle();
        typing |= Hub.Gm.IsOpen;
        // Runs even while typing, since it is this call that then sets the direction to zero;
        // otherwise the hero would walk on.
        Walk.Step(typing, world);
        // Comes before the typing check because an open menu does not block these keys.
        if (ReadHuntKeys()) return;
        if (typing)
        {
            // While a text is being written, Enter belongs to that field and is left alone here.
            if (UiEvents.GameEnterDown && !Writing) EnterBesideMenu(world);
            if (Input.Down(Key.Tab)) WindowMover.FocusNextField(back: Input.AnyShift);
            return;
        }
        if (UiEvents.GameEnterDown)
        {
            Hub.ChatUi.Enter();
            return;
        }
        if (Input.Typing.Count > 0 && WindowMover.FrontTakesText)
        {
            // The front window has a text field, so typed keys are meant for it and trigger no shortcut, except Escape.
            if (UiEvents.GameKeyDown(Key.Escape)) MacroKey(Key.Escape);
            return;
        }
        ReadBindings();
        // While KeysBuy is set, neither the number keys nor F1 to F4 reach the skill bar.
        if (!ArenaPanel.KeysBuy) ReadSkillKeys();
    }

    // Of all menus, only a trade leaves the chat free.
    private void EnterBesideMenu(WorldSync world)
    {
        if (world.Blocks.RefuseIfBlocked(HeroActions.Chat)) return;
        if (world.HeroTradeState && !Hub.OwnQuestion && !Hub.Gm.IsOpen) Hub.ChatUi.Enter();
    }

    private bool ReadHuntKeys()
    {
        // False leaves the frame to the later stages; true ends the tick, so other shortcuts
        // pressed in the same frame are dropped. With both keys down, H wins.
        if (!Input.Down(Key.H) && !Input.Down(Key.E)) return false;
        if (Writing || Hub.OwnQuestion || Hub.Gm.IsOpen || Hud is not { HuntKeysAllowed: true } hud) return false;
        if (!hud.HuntWindowOpen && WindowMover.FrontTakesText) return false; // they are meant for the field
        if (Input.Down(Key.H)) hud.ToggleHuntWindow();
        else hud.RefreshHuntShortcut(Hub.AutoHunt.ToggleWithMessage());
        return true;
    }

    private void Press(Binding binding)
    {
        if (!binding.NotWalking || !Walk.On) binding.Act();
    }

    private void ToggleMall()
    {
        if (Hub.Shop.MallOpen) Hub.Talk.OnNpcClose();
        else Hub.Shop.OnOpenMall();
    }

    /// <summary>
    /// D alone does nothing here, which leaves it free for walking to the right.
    /// </summary>
    private static void CallForHelp()
    {
        if (Input.Held(Key.LeftControl) || Input.Held(Key.RightControl)) LegacyMisc4.ToggleSos();
    }

    // In the open bag, Ctrl marks items.
    private void AttackSelected()
    {
        if (!Hub.ItemUi.InventoryOpen) World?.AttackById(World.SelectedId);
    }

    private void Attack()
    {
        if (World is not { } world || Hud is not { HuntKeysAllowed: true, HuntWindowOpen: false }) return;
        // Open windows lead to a refusal with a message. Otherwise the selected target is tried
        // first, and the nearest is taken only when that attack returns false.
        if (Hub.ItemUi.InventoryOpen || Hub.ItemUi.EquipmentOpen || Hub.SkillUi.WindowOpen) Hub.Refuse("ปิดกระเป๋า ตัวละคร และสกิลก่อนโจมตี");
        else if (!world.AttackById(world.SelectedId)) world.AttackNearest();
    }

    private void ReadBindings()
    {
        foreach (var binding in bindings)
            if (binding.Heard) Press(binding);
    }

    private void ReadSkillKeys()
    {
        var bar = Hub.Skills.Quick;
        for (var cell = 0; cell < cellKeys.Length; cell++)
        {
            // The first pressed cell wins and ends the method, so one frame uses at most one cell
            // and turns no page. Key 3 on page 1 uses position QuickPos.Cells + 2, and key 0 is
            // the tenth cell.
            if (!Input.Down(cellKeys[cell].Main) && !Input.Down(cellKeys[cell].Pad)) continue;
            bar.UseQuick(bar.Page * QuickPos.Cells + cell);
            return;
        }
        if (Input.AnyAlt) return; // Alt + F4 closes the window
        for (var page = 0; page < pageKeys.Length; page++)
            if (Input.Down(pageKeys[page])) bar.TurnTo(page);
    }

    private sealed record Binding(Key Key, Action Act)
    {
        /// <summary>Not while the keyboard moves the hero, who may walk with this very key.</summary>
        public bool NotWalking { get; init; }

        public bool OnRelease { get; init; }

        /// <summary>
        /// A release is read straight from Input; a press goes through UiEvents, which can withhold
        /// it.
        /// </summary>
        public bool Heard => OnRelease ? Input.Up(Key) : UiEvents.GameKeyDown(Key);
    }
}
