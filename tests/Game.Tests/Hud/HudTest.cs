/*
 * Builds a HUD with no world behind it and records what its controls raise. Show creates the HUD
 * and registers the test as its event receiver, so each callback adds a word to Raised, which
 * tests compare in order. At, Sees and Texts read the result from the layer by path and need Show
 * to have run first.
 */
namespace VQ.Game.Tests;

/// <summary>A shown HUD without a world, and what its controls have raised.</summary>
public abstract class HudTest : UiTest, IHudEvents
{
    protected HudUxel Hud { get; private set; } = null!;

    protected List<string> Raised { get; } = [];

    public override void Dispose()
    {
        Hud?.Destroy();
        // The flag is static, so it would carry over into the next test.
        HudLayout.ForceTouch = false;
        base.Dispose();
    }

    public void OnMenuBackToSelect() => Raised.Add("select");

    public void OnMenuLogout() => Raised.Add("logout");

    public void OnToggleFps() => Raised.Add("fps");

    public void OnAttackPressed() => Raised.Add("attack");

    public void OnTalkPressed() => Raised.Add("talk");

    public void OnClearTarget() => Raised.Add("clear");

    public void OnRevive(int where) => Raised.Add($"revive {where}");

    protected void Show(bool touch = false)
    {
        // Set before the HUD is constructed, so that it is built for the right layout.
        HudLayout.ForceTouch = touch;
        Hud = new HudUxel();
        Hud.SetEvents(this);
        Hud.Show(true);
        Frames();
    }

    protected RectNode At(string path) => Hud.Layer.Find(path) as RectNode ?? throw new ArgumentException($"the HUD has no \"{path}\"");

    protected bool Sees(string path) => Hud.Layer.Find(path) is { ActiveInHierarchy: true };

    /// <summary>What the labels from a node down show.</summary>
    protected string[] Texts(string path)
    {
        var labels = new List<Label>();
        At(path).All(labels);
        return [.. labels.Where(label => label.Running && label.Text != "").Select(label => label.Text)];
    }
}
