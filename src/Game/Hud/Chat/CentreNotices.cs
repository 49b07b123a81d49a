using System.Numerics;

namespace VQ.Game.Hud;

/// <summary>The lines in the upper middle of the screen, oldest on top. They go in the order in which they came.</summary>
internal sealed class CentreNotices(Ui.Root root, Node layer)
{
    private const int Most = 7;
    private const float LineHeight = 34;

    private readonly Queue<(Label Label, double Until)> lines = new();

    public int Count => lines.Count;

    /// <summary>They lie below the target's frame, and on touch screens clear of the shortcuts.</summary>
    private float BelowFrames => (Desktop: HudLayout.WindowsHud, root.Portrait) switch
    {
        { Desktop: true, Portrait: true } => 150,
        { Desktop: true } => HudLayout.HandheldPc ? 100 : 40,
        { Portrait: true } => 232,
        _ => 24,
    };

    public void Show(string text, Color color, float seconds)
    {
        if (lines.Count == Most) lines.Dequeue().Label.Node.Destroy();
        var label = Ui.Outline(Ui.Label(layer, text, 17, color, TextAlign.MiddleCenter), 1.5f);
        EmojiText.On(label);
        label.Rt.Set(Vector2.UnitY, Vector2.One, new Vector2(0.5f, 1), Vector2.Zero, new Vector2(-24, LineHeight));
        lines.Enqueue((label, Clock.Unscaled + seconds));
        Arrange();
    }

    public void Expire()
    {
        while (lines.TryPeek(out var oldest) && Clock.Unscaled >= oldest.Until)
        {
            lines.Dequeue().Label.Node.Destroy();
            Arrange();
        }
    }

    private void Arrange()
    {
        var y = 0.1f * root.Height + BelowFrames;
        foreach (var (label, _) in lines)
        {
            label.Rt.Anchored = new Vector2(0, -y);
            y += LineHeight;
        }
    }
}
