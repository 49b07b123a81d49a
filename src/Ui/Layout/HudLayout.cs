namespace VQ.UiKit;

/// <summary>
/// What the windows in the world share of their layout: which style this machine gets, and where a place of the PC's screen
/// or of the touch design lies on a root. Sizes are the root's units.
/// </summary>
public static partial class HudLayout
{
    public const int NameFontSize = 15;

    /// <summary>Diameters of a skill's button and of the attack button on the PC's screen.</summary>
    public const float PcRing = 84, PcAttackSize = 96;

    /// <summary>Upper and lower edge of the two rows of buffs on the PC's screen.</summary>
    public const float PcBuffsTop = 12, PcBuffsBottom = 76;

    /// <summary>How far the handheld PC raises the chat log, to make room for the stick.</summary>
    public const float HandheldLogLift = 116;

    /// <summary>The stick of a tall touch screen: above the chat's tabs and notices, and below its history.</summary>
    public const float TallStickBottom = 214, TallStickSize = 246;

    /// <summary>The screen that the PC's elements are drawn for.</summary>
    public const float PcWidth = 1280, PcHeight = 667;

    /// <summary>The screen that the touch controls are drawn for.</summary>
    public const float TouchWidth = 940, TouchHeight = 533;

    private const float TallZoom = 1.5f;

    public static readonly Color PlayerNameColor = Color.Bytes(156, 223, 255);

    /// <summary>Centre of the attack button on the PC's screen.</summary>
    public static readonly Vector2 PcAttack = new(1085, 455);

    /// <summary>Centres of the six skills around it, in the order of their slots.</summary>
    public static readonly Vector2[] PcSkills = [new(1045, 545), new(935, 535), new(985, 430), new(1100, 356), new(1190, 410),
        new(1160, 540)];

    /// <summary>A test can force the touch layout on a desktop.</summary>
    public static bool ForceTouch { get; set; } = StartOptions.Has("-vqauto") && StartOptions.Has("-vqtesttouchhud");

    /// <summary>The PC-style interface is in use.</summary>
    public static bool WindowsHud => !AppInfo.Mobile && !ForceTouch;

    /// <summary>The PC-style interface, drawn by a desktop build.</summary>
    public static bool NativeWindowsHud => WindowsHud && StartOptions.PageAddress.Length == 0;

    public static bool HandheldPc => WindowsHud && Ui.HandheldLayout;

    /// <summary>Replaces "click" by "tap" in a hint when the touch layout is in use. The dictionaries contain both versions.</summary>
    public static string ForInputDevice(string hint) => WindowsHud ? hint
        : hint.Replace("ดับเบิลคลิก", "ดับเบิลแท็ป").Replace("คลิก", "แตะ").Replace("Alt + Enter", "ปุ่มขวาล่าง")
            .Replace("กด Enter", "แตะส่ง");

    /// <summary>
    /// How far the PC's quick bar and the chat log above it are raised. Larger than drawn, the quick bar no longer fits between
    /// the chat's input line and the dock.
    /// </summary>
    public static (float QuickBar, float Log) BottomLift =>
        HandheldPc ? (0, HandheldLogLift) : Ui.Root.Percent > 100 ? (64, 108) : (0, 0);

    /// <summary>Row of the shortcuts at the upper right, on the PC's screen.</summary>
    public static float PortButtonsPcY => HandheldPc ? 6 : 146;

    /// <summary>
    /// Scales an element of any size to its box on the PC's screen. It stays tied to the nearest edge or to the middle: only
    /// its distance from there, and its size, follow the zoom.
    /// </summary>
    /// <param name="fixedZoom">Interface size to use instead of the player's setting, if above 0.</param>
    public static void MatchPc(RectNode rt, Ui.Root root, float x, float y, float w, float h, float lift = 0, float fixedZoom = 0)
    {
        const float leftPart = 340, rightPart = 885, upperPart = 333;
        var zoom = fixedZoom > 0 ? fixedZoom : Ui.Root.Percent * 0.01f;
        var anchorX = x < leftPart ? 0 : x >= rightPart ? PcWidth : PcWidth / 2;
        var anchorY = y + h / 2 >= upperPart ? PcHeight : 0;
        // A tall root is narrow, and its upper row has room to spare.
        if (root.Portrait && anchorY == 0) zoom = Math.Max(zoom, TallZoom);
        var unit = PcUnit(root);
        var size = rt.SizeDelta;
        var top = root.Height * anchorY / PcHeight + (y - anchorY - lift) * zoom * unit.Y;
        Ui.Box(rt, unit.X * (anchorX + zoom * (x - anchorX)), top, size.X, size.Y);
        rt.Scale = new Vector3(unit.X * w / size.X * zoom, unit.Y * h / size.Y * zoom, 1);
    }

    /// <summary>One pixel of the PC's screen on a root. A tall root keeps it square: stretched, nothing could be read.</summary>
    public static Vector2 PcUnit(Ui.Root root) =>
        new(root.Width / PcWidth, root.Portrait ? root.Width / PcWidth : root.LayoutHeight / PcHeight);

    /// <summary>Takes the stretch of <see cref="MatchPc"/> off a round part of an element: it shrinks to a circle again.</summary>
    public static void KeepCircular(RectNode part, Ui.Root root)
    {
        var unit = PcUnit(root);
        var middle = new Vector2(0.5f);
        part.Set(part.AnchorMin, part.AnchorMax, middle, part.Anchored + (middle - part.Pivot) * part.SizeDelta, part.SizeDelta);
        part.Scale = new Vector3(new Vector2(Math.Min(unit.X, unit.Y)) / unit, 1);
    }

    public static float TouchScale(Ui.Root root) => Math.Min(root.Width / TouchWidth, root.Height / TouchHeight);

    /// <summary>From the root's lower right corner to a point of the touch design. Lower points leave room at the right edge.</summary>
    public static Vector2 TouchOffset(Ui.Root root, float x, float y)
    {
        const float upperRow = 160;
        var scale = TouchScale(root);
        var shift = y < upperRow ? 0 : Math.Max(0, Math.Min((root.Height - 196) / 10, 50) + 12 - 14 * scale);
        return new Vector2((x - TouchWidth) * scale - shift, (TouchHeight - y) * scale);
    }
}
