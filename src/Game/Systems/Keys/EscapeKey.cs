using VQ.Game.Legacy;

namespace VQ.Game.Systems;

/// <summary>Escape closes what is open, and opens the exit dialog only when nothing was.</summary>
internal sealed class EscapeKey(GameSystems hub)
{
    // Many windows handle the key themselves, some of them earlier in the frame than this.
    private bool openLastFrame;

    public void Press()
    {
        if (hub.ItemUi.ConfirmOpen) return;
        if (hub.ChatUi.InputOpen)
        {
            hub.ChatUi.CloseInput(); // a line that has lost the keyboard
            UiEvents.ConsumeKeys();
            return;
        }
        if (WindowMover.Front is { } front && !LegacyKit.ClosesWithAll(front)) return; // it handles the key itself
        if (LegacyKit.CloseAllAutoClose()) UiEvents.ConsumeKeys(); // windows that handle it later in the frame stay open
        else if (!openLastFrame) LegacyMacroWindows.ToggleExit();
    }

    public void EndFrame() => openLastFrame = hub.AnythingOpen || WindowMover.OpenWindows() > 0;
}
