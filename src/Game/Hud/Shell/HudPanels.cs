/*
 * Runs each step of the HUD's life through one loop, Each, which takes the panels in the order of
 * Add. Each gets its caller's name from the compiler, so the log tells which step failed. AnyMenu
 * and AnyQuestion ask the panels anew at every read.
 */
using System.Runtime.CompilerServices;

namespace VQ.Game.Hud;

/// <summary>The HUD's panels in their order. If one fails, the failure is logged and the others still run.</summary>
internal sealed class HudPanels
{
    private readonly List<HudPanel> all = [];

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

    private void Each(Action<HudPanel> step, [CallerMemberName] string method = "")
    {
        // A step must not add a panel: the changed list would make this loop throw outside the
        // try.
        foreach (var panel in all)
        {
            try
            {
                step(panel);
            }
            catch (Exception e)
            {
                RepeatedErrors.Report(panel, method, $"[VQ] {method} of the HUD's {panel.GetType().Name} failed", e);
            }
        }
    }
}
