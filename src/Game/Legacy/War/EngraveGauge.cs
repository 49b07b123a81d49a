/*
 * Draws an engraving's gauge and its remaining seconds from a document's controls, found by
 * prefix. The constructor builds background, fill and label, and Set then stretches the fill and
 * rewrites the text. Without the gauge control there is no fill, but the text still works.
 */
namespace VQ.Game.Legacy;

/// <summary>The gauge of an engraving, with the seconds that are left.</summary>
internal sealed class EngraveGauge
{
    private const int SecondsLeft = 1043;

    private readonly RawImage? fill;
    private readonly LocalizedLabel? time;
    private readonly float fullWidth, pieceWidth;

    /// <param name="prefix">Prefix of the document's control ids.</param>
    public EngraveGauge(LegacyLayout layout, Node win, string prefix)
    {
        var id = prefix + "_ENGRAVEGUAGE";
        LegacyKit.Statics(layout, win, skip: [prefix + "_ENGRAVETIME", id]);
        time = LegacyKit.Value(layout, win, prefix + "_ENGRAVETIME", "");
        var node = layout.Control(id);
        if (node < 0) return;
        var at = layout.Point(node).Min;
        var scale = layout.Nums(node, "SCALE");
        float across = scale.Length > 0 ? scale[0] : 1, down = scale.Length > 1 ? scale[1] : 1;
        layout.Picture(win, layout.Get(node, "BASICIMAGE"), at.X, at.Y, id, sx: across, sy: down);
        var offset = layout.Nums(node, "GUAGEPOS");
        fill = layout.Picture(win, layout.Get(node, "GUAGEPIECEIMAGE"), at.X + offset.ElementAtOrDefault(0),
            at.Y + offset.ElementAtOrDefault(1), id + " fill", sy: layout.Num(node, "GUAGEPIECEHEIGHTSCALE", 1));
        // Read before Set stretches the piece, because this width is the unit that Set multiplies.
        pieceWidth = fill?.Rt.SizeDelta.X ?? 0;
        fullWidth = layout.Num(node, "GUAGEWIDTH", across);
    }

    public void Set(float share, int seconds)
    {
        time?.Text = GameText.Format(SecondsLeft, seconds);
        // With a full width of 100, a share of 0.5 and a piece 2 wide, the fill becomes 50 * 2 =
        // 100. A product below 1 before that step hides the fill.
        var width = fullWidth * Math.Clamp(share, 0, 1);
        fill?.Rt.SizeDelta = fill.Rt.SizeDelta with { X = width < 1 ? 0 : width * pieceWidth };
    }
}
