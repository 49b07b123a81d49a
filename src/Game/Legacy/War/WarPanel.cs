namespace VQ.Game.Legacy;

/// <summary>A window without a close button, whose numbers are updated in place. It opens again after a change of map.</summary>
internal abstract class WarPanel(LegacyKit kit, string document) : GuildWindow(kit, document)
{
    protected const float LargestScale = 1.2f;

    /// <summary>In place of the holder's name.</summary>
    private const string HeldByNobody = "ยังไม่มีผู้ครอง";

    private const float PcWidth = 1024, PcHeight = 768;
    private const float UprightRight = 126, UprightTop = 230; // between the shortcuts and the icon bar

    private int shown = -1;

    public bool Wanted { get; private set; }

    /// <summary>A value that changes whenever the shown numbers change.</summary>
    protected abstract int ShownNumber { get; }

    public virtual void Begin() => Wanted = Show();

    public virtual void End()
    {
        Wanted = false;
        Hide();
    }

    public void Tick()
    {
        if (Wanted && !Open) Show();
        if (Frame == null || ShownNumber == shown) return;
        shown = ShownNumber;
        Write();
    }

    protected sealed override RectNode Build(LegacyLayout layout)
    {
        var win = Draw(layout);
        shown = ShownNumber;
        Write();
        return win;
    }

    protected abstract RectNode Draw(LegacyLayout layout);

    protected abstract void Write();

    protected static void Holder(LegacyLayout layout, RectNode win, string id, string name) =>
        LocalizedLabel.Preserve(LegacyKit.Value(layout, win, id, name == "" ? HeldByNobody : name), name != "");

    /// <summary>As far from the right edge as its document is from that of a PC screen.</summary>
    protected RectNode AtRightEdge(LegacyLayout layout, float? distance = null)
    {
        var place = layout.Point(0);
        var scale = Math.Min(Kit.Scale(layout), LargestScale);
        var x = Kit.Root.Width - (distance ?? PcWidth - place.X) * scale;
        var y = Math.Max(0, place.Y * scale + (Kit.Root.LayoutHeight - PcHeight * scale) / 2);
        // There, an upright screen has its shortcuts, and at the very edge the quick bar.
        if (Kit.Root.Portrait) (x, y) = distance == null ? (Kit.Root.Width - UprightRight - place.Width * scale, UprightTop) : (x, 0);
        return Kit.FrameOnRoot(layout, Document, null, new Vector2(x, y), scale);
    }
}
