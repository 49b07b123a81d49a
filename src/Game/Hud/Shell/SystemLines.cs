/*
 * Keeps up to five messages, oldest first, and writes them into five fixed labels with the newest
 * at the bottom. Add and Tick change the list and call Refresh; Build makes new labels and refills
 * them from the list, which outlives the layer. The first Build must precede the first Add, as
 * Refresh writes to the labels.
 */
namespace VQ.Game.Hud;

/// <summary>The last few system messages, at the lower left. They show only while no chat takes them.</summary>
internal sealed class SystemLines(HudUxel hud) : HudPanel(hud)
{
    private const int Count = 5;
    private const float Seconds = 12, Height = 32;

    private readonly List<(string Text, double Time)> messages = [];
    private readonly LocalizedLabel[] labels = new LocalizedLabel[Count];

    public void Add(string text)
    {
        if (string.IsNullOrEmpty(text)) return;
        messages.Add((text, Clock.Unscaled));
        if (messages.Count > Count) messages.RemoveAt(0);
        Refresh();
    }

    public override void Build()
    {
        for (var i = 0; i < Count; i++)
        {
            labels[i] = Ui.Outline(Ui.Label(Layer, "", 20, Ui.TextMain, TextAlign.LowerLeft), 1);
            HudKit.Hang(labels[i].Rt, Vector2.Zero, 16, 14 + Height * i, Math.Min(Root.Width - 200, 760), Height);
        }
        Refresh();
    }

    public override void Tick()
    {
        if (messages.RemoveAll(static message => Clock.Unscaled - message.Time > Seconds) > 0) Refresh();
    }

    private void Refresh()
    {
        // With messages A, B and C, label 0 gets C, label 2 gets A, and the last two are emptied.
        for (var i = 0; i < Count; i++) labels[i].Text = i < messages.Count ? messages[^(i + 1)].Text : "";
    }
}
