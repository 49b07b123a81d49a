namespace VQ.Game.Hud;

/// <summary>The HUD's panels in their order. If one fails, the failure is logged and the others still run.</summary>
internal sealed class HudPanels
{
    private const double ReportSeconds = 5;

    private readonly List<HudPanel> all = [];
    private readonly Dictionary<HudPanel, double> nextReport = [];

    public bool AnyMenu => all.Exists(static panel => panel.IsMenu);

    public bool AnyQuestion => all.Exists(static panel => panel.Asks);

    public T Add<T>(T panel) where T : HudPanel
    {
        all.Add(panel);
        return panel;
    }

    public void Build() => Each(static panel => panel.Build());

    public void Tick() => Each(static panel => panel.Tick());

    public void Late() => Each(static panel => panel.Late());

    public void Hide() => Each(static panel => panel.Hide());

    private void Each(Action<HudPanel> step)
    {
        foreach (var panel in all)
        {
            try
            {
                step(panel);
            }
            catch (Exception e)
            {
                if (Clock.Real < nextReport.GetValueOrDefault(panel)) continue;
                nextReport[panel] = Clock.Real + ReportSeconds;
                Log.Error($"[VQ] the HUD's {panel.GetType().Name} failed", e);
            }
        }
    }
}
