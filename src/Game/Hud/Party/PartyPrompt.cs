using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>
/// A layer that stands for as long as the session asks the same thing, also over a rebuild of the HUD. It waits until the
/// player has no other question before him, and opens beside his pointer.
/// </summary>
internal abstract class PartyPrompt(HudUxel hud, string name, int order) : HudPanel(hud)
{
    protected const float BoxCanvas = 540, BoxWidth = 580, BoxDim = 0.5f;

    private RectNode? layer;
    private long shown;
    private double lapsesAt;
    private Action? refuse;

    public override bool Asks => layer != null;

    public override void Build() => Hide();

    public override void Tick()
    {
        var session = Game?.Dungeon;
        var subject = session == null || MustWait() ? 0 : Subject(session);
        if (subject != shown)
        {
            Hide();
            shown = subject;
            if (subject == 0) return;
            lapsesAt = Clock.Unscaled + IncomingQuestions.LapseSeconds;
            Draw(layer = HudKit.Overlay(Layer, name, order), session!);
        }
        else if (refuse != null && (Clock.Unscaled >= lapsesAt || WindowMover.EscapeCloses(layer))) refuse();
    }

    public override void Hide()
    {
        layer?.Destroy();
        layer = null;
        refuse = null;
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

    /// <summary>The same for a no, which is also sent when the player has not answered in time.</summary>
    protected Action Refuse(DungeonSession session, Action answer)
    {
        // Tick calls this one, so it must not call Tick. While nothing can be sent, the next frame tries again.
        refuse = () =>
        {
            if (Subject(session) == shown) answer();
        };
        return Answer(session, answer);
    }

    // An open one gives way to what the player himself has brought about, and comes back after it.
    private bool MustWait() =>
        Hud.Dialogs.Asks || GameSystems.I is { ItemUi: { ConfirmOpen: true } or { CountOpen: true } } || (layer == null && Hud.Asking);

    /// <returns>The box.</returns>
    protected RectNode AskYesNo(RectNode into, DungeonSession session, string text, Action<bool> answer, float canvas = BoxCanvas)
    {
        var box = Ui.MessageBox(into, canvas, text, Txt.Yes, Txt.No, Answer(session, () => answer(true)),
            Refuse(session, () => answer(false)), BoxWidth, BoxDim, modal: false);
        AsidePointer.Open(box);
        return box;
    }
}
