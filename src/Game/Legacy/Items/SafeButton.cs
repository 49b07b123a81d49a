/*
 * Builds the safe's small button from its document and sends its clicks to the given action.
 */
namespace VQ.Game.Legacy;

/// <summary>The small button that shows and hides the <see cref="SafeDialog"/>.</summary>
internal sealed class SafeButton(LegacyKit kit, Action click) : LegacyWindow(kit)
{
    /// <summary>
    /// SafeDialog builds its own frame with the same distances, so both keep to one corner.
    /// </summary>
    public const float FromRight = 60, FromBottom = 50;

    protected override string Document => "SafeFloatBtn";

    protected override RectNode Build(LegacyLayout layout)
    {
        var win = Kit.FrameScreen(layout, Document, null, FromRight, FromBottom);
        // Node 0 is skipped; active BTN nodes after it share the click action.
        for (var node = 1; node < layout.Count; node++)
            if (layout.Kind(node) == "BTN" && LegacyKit.Active(layout, node)) layout.Button(win, node, click);
        return win;
    }
}
