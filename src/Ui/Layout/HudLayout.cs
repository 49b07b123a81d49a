namespace VQ.UiKit;

/// <summary>Which of the layouts this machine gets: the PC's, the handheld PC's or the touch one.</summary>
public static class HudLayout
{
    /// <summary>A test can force the touch layout on a desktop.</summary>
    public static bool ForceTouch { get; set; } = StartOptions.Has("-vqauto") && StartOptions.Has("-vqtesttouchhud");

    /// <summary>The PC-style interface is in use.</summary>
    public static bool WindowsHud => !AppInfo.Mobile && !ForceTouch;

    /// <summary>The PC-style interface, drawn by a desktop build.</summary>
    public static bool NativeWindowsHud => WindowsHud && StartOptions.PageAddress.Length == 0;

    public static bool HandheldPc => WindowsHud && Ui.HandheldLayout;
}
