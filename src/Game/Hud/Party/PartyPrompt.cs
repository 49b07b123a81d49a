using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>A layer that stands for as long as the session asks the same thing, also over a rebuild of the HUD.</summary>
internal abstract class PartyPrompt(HudUxel hud, string name, int order) : HudPanel(hud)
{
    protected const float BoxCanvas = 540, BoxWidth = 580, BoxDim = 0.5f;

    private RectNode? layer;
    private long shown;

    public override void Build() => Hide();

    public override void Tick()
    {
        var session = Game?.Dungeon;
        var subject = session == null ? 0 : Subject(session);
        if (subject == shown) return;
        Hide();
        shown = subject;
        if (subject != 0) Draw(layer = HudKit.Overlay(Layer, name, order), session!);
    }

    public override void Hide()
    {
        layer?.Destroy();
        layer = null;
        shown = 0;
    }

    /// <summary>Another number for whatever needs another layer; 0 for none.</summary>
    protected abstract long Subject(DungeonSession session);

    protected abstract void Draw(RectNode layer, DungeonSession session);

    /// <summary>A click that counts only while the question is still the one shown.</summary>
    protected Action Answer(DungeonSession session, Action answer) => () =>
    {
        if (Subject(session) == shown) answer();
        Tick();
    };

    /// <returns>The box.</returns>
    protected RectNode AskYesNo(RectNode into, DungeonSession session, string text, Action<bool> answer, float canvas = BoxCanvas) =>
        Ui.MessageBox(into, canvas, text, Txt.Yes, Txt.No, Answer(session, () => answer(true)), Answer(session, () => answer(false)),
            BoxWidth, BoxDim);
}
