using VQ.Game.Hud;
using VQ.Game.Legacy;

namespace VQ.Game.Systems;

/// <summary>Escape closes what is open, and opens the exit dialog only when nothing was.</summary>
internal sealed class EscapeKey(GameSystems hub)
{
    // Many windows hear the key by themselves, some of them earlier in the frame than this.
    private bool openLastFrame;

    public void Press()
    {
        if (hub.ItemUi.ConfirmOpen || hub.ChatUi is ChatUxel { InputOpen: true }) return;
        if (!LegacyKit.CloseAllAutoClose() && !openLastFrame) LegacyMacroWindows.ToggleExit();
    }

    public void EndFrame() => openLastFrame =
        WindowMover.OpenWindows() > 0 || LegacyCharMenu.MenuOpen || hub.Hud.MenuOpen || hub.ItemUi.ConfirmOpen
        || hub.Hud is HudUxel { DialogOpen: true } || hub.ChatUi is ChatUxel { InputOpen: true };
}
