using VQ.Game.Hud;
using VQ.Game.Legacy;
using VQ.Game.Sync;
using VQ.Game.Windows;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>
/// The keyboard in the world. No key acts while the player writes or may be about to, is asked something, or has the menu open.
/// </summary>
public sealed class KeyBindings(GameSystems hub) : Feature(hub)
{
    private static readonly Key[] windowKeys = [Key.I, Key.C, Key.G, Key.F, Key.N, Key.L, Key.Q, Key.A];

    private static readonly Key[] macroKeys =
        [Key.Escape, Key.O, Key.M, Key.W, Key.LeftControl, Key.RightControl, Key.Insert, Key.P, Key.T, Key.V, Key.Tab, Key.B, Key.F8,
            Key.Delete, Key.D];

    private static readonly Key[] pageKeys = [Key.F1, Key.F2, Key.F3, Key.F4];

    // By the cell that they use.
    private static readonly (Key Main, Key Pad)[] cellKeys =
    [
        (Key.Alpha1, Key.Pad1), (Key.Alpha2, Key.Pad2), (Key.Alpha3, Key.Pad3), (Key.Alpha4, Key.Pad4), (Key.Alpha5, Key.Pad5),
        (Key.Alpha6, Key.Pad6), (Key.Alpha7, Key.Pad7), (Key.Alpha8, Key.Pad8), (Key.Alpha9, Key.Pad9), (Key.Alpha0, Key.Pad0),
    ];

    private readonly ReviveCountdown revive = new(hub);
    private readonly EscapeKey escape = new(hub);

    public KeyboardWalk Walk { get; } = new(hub);

    private HudUxel? Hud => Hub.Hud as HudUxel;

    private bool Writing => UiEvents.KeyboardTaken || Hub.ChatUi.Typing || Hub.ItemUi.Typing || Hub.ItemUi.CountOpen;

    private bool Typing => Writing || Hub.Hud.MenuOpen || Hub.Incoming.OwnQuestion;

    private static bool ReturnDown => UiEvents.GameKeyDown(Key.Return) || UiEvents.GameKeyDown(Key.PadEnter);

    public void MacroKey(Key key)
    {
        switch (key)
        {
            case Key.Escape: escape.Press(); break;
            case Key.B: LegacyMacroWindows.ToggleReborn(); break;
            case Key.D when Input.Held(Key.LeftControl) || Input.Held(Key.RightControl): LegacyMisc4.ToggleSos(); break;
            case Key.F8: LegacyRight.ToggleDock(); break;
            case Key.Tab: Walk.Toggle(); break;
            case Key.O: Hud?.ToggleSettings(); break;
            case Key.W when !Walk.On: Hud?.ToggleLargeMap(); break;
            case Key.M: Hud?.ToggleMiniMap(); break;
            case Key.P: Hub.Skills.Spirit.MussangOn(); break;
            case Key.T when Hub.Shop.MallOpen: Hub.Talk.OnNpcClose(); break;
            case Key.T: Hub.Shop.OnOpenMall(); break;
            case Key.V: revive.StartRev2(); break;
            case Key.Delete: Hub.Bag.ClearSelectedItems(); break;
            case Key.Insert: World?.ToggleFollowView(); break;
            case Key.F12: Hub.Start(Screenshots.TakeSnapShot(Hub)); break;
            case Key.LeftControl or Key.RightControl when !Walk.On: World?.AttackById(World.SelectedId); break;
        }
    }

    internal void EndFrame() => escape.EndFrame();

    protected internal override void Show(bool on) => Walk.Release();

    protected internal override void Tick(GameClient game, WorldSync world)
    {
        var typing = Typing;
        revive.ProcessRev2();
        if (!typing && GameClient.GmToolEnabled && Input.Down(Key.Home)) Hub.Gm.Toggle();
        typing |= Hub.Gm.IsOpen;
        Walk.Step(typing, world);
        if (ReadHuntKeys()) return;
        if (typing)
        {
            if (ReturnDown && !Writing) world.Holds.Refuses(Deeds.Chat);
            return;
        }
        if (ReturnDown)
        {
            if (Input.AnyAlt) HudUxel.ToggleFullscreen();
            else Hub.ChatUi.OpenInput();
            return;
        }
        if (Input.Typing.Count > 0 && WindowMover.FrontTakesText)
        {
            // Whoever types beside a field means the field, and no potion.
            if (UiEvents.GameKeyDown(Key.Escape)) MacroKey(Key.Escape);
            return;
        }
        foreach (var key in windowKeys)
            if (Input.Down(key)) WindowKey(key, world);
        ReadMacroKeys();
        if (!ArenaPanel.KeysBuy) ReadSkillKeys();
    }

    private bool ReadHuntKeys()
    {
        if (!Input.Down(Key.H) && !Input.Down(Key.E)) return false;
        if (Writing || Hub.Gm.IsOpen || Hud is not { HuntKeysAllowed: true } hud) return false;
        if (Input.Down(Key.H)) hud.ToggleHuntWindow();
        else hud.RefreshHuntShortcut(Hub.AutoHunt.ToggleAndTell());
        return true;
    }

    private void WindowKey(Key key, WorldSync world)
    {
        switch (key)
        {
            case Key.I: Hub.ItemUi.ToggleInventory(); break;
            case Key.C: Hub.ItemUi.ToggleEquipment(); break;
            case Key.F: LegacyFriend.Toggle(); break;
            case Key.N: LegacyNote.Toggle(); break;
            case Key.G: LegacyGuild.ToggleMain(); break;
            case Key.L: LegacyItem2.ToggleLucker(); break;
            case Key.Q: LegacyQuestTotal.Toggle(); break;
            case Key.A: Attack(world); break;
        }
    }

    private void Attack(WorldSync world)
    {
        var busy = Hub.ItemUi.InventoryOpen || Hub.ItemUi.EquipmentOpen || Hub.SkillUi.WindowOpen;
        var allowed = Hud is { HuntKeysAllowed: true, HuntWindowOpen: false };
        if (!allowed || Walk.On) return;
        if (busy) Hub.ItemNotice("ปิดกระเป๋า ตัวละคร และสกิลก่อนโจมตี");
        else if (!world.AttackById(world.SelectedId)) world.AttackNearest();
    }

    private void ReadMacroKeys()
    {
        if (WindowMover.EditingHud && Input.Down(Key.Escape))
        {
            UiLayoutEdit.End();
            UiEvents.TakeKeys(); // no window below it closes as well
            return;
        }
        foreach (var key in macroKeys)
            if (UiEvents.GameKeyDown(key)) MacroKey(key);
        if (Input.Up(Key.F12)) MacroKey(Key.F12);
    }

    private void ReadSkillKeys()
    {
        var bar = Hub.Skills.Quick;
        for (var cell = 0; cell < cellKeys.Length; cell++)
        {
            if (!Input.Down(cellKeys[cell].Main) && !Input.Down(cellKeys[cell].Pad)) continue;
            bar.UseQuick(bar.Page * QuickPos.Cells + cell);
            return;
        }
        for (var page = 0; page < pageKeys.Length; page++)
            if (Input.Down(pageKeys[page])) bar.TurnTo(page);
        if (Input.Down(Key.S) && !Walk.On) Hub.Skills.OnSkillWindowButton();
    }
}
