using VQ.Game.Flow;
using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>
/// One element or window of the HUD. It must keep its values in fields: its nodes are destroyed with the layer whenever the screen,
/// the size of the interface, the skin or the language changes.
/// </summary>
internal abstract class HudPanel(HudUxel hud)
{
    /// <summary>Null without a connection.</summary>
    public static GameClient? Game => GameFlow.I?.Net?.Game;

    /// <summary>It is open, and the world ignores keys and clicks.</summary>
    public virtual bool IsMenu => false;

    /// <summary>It asks the player about something that they do.</summary>
    public virtual bool Asks => false;

    protected HudUxel Hud => hud;

    protected Ui.Root Root => hud.Root;

    protected RectNode Layer => hud.Layer;

    /// <summary>Makes its nodes in a new layer and shows what it holds; a window that was open comes back.</summary>
    public abstract void Build();

    /// <summary>Once a frame while the HUD is shown.</summary>
    public virtual void Tick() { }

    /// <summary>Once a frame, after the camera has moved.</summary>
    public virtual void Late() { }

    /// <summary>The HUD is hidden or destroyed.</summary>
    public virtual void Hide() { }
}
