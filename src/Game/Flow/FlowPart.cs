using VQ.Net;

namespace VQ.Game.Flow;

/// <summary>Base class of the steps into the world and back. Each step keeps its own data; all of them change the flow's state.</summary>
internal abstract class FlowPart(GameFlow flow)
{
    protected GameFlow Flow { get; } = flow;

    protected FlowState State
    {
        get => Flow.State;
        set => Flow.State = value;
    }

    /// <summary>The connections of the current login; null while there are none.</summary>
    protected VqClient? Net => Flow.Net;

    /// <summary>The screens before the world.</summary>
    protected IFrontUi Front => Flow.Front;

    protected IHud Hud => Flow.Hud;

    /// <inheritdoc cref="FlowMessages.Busy"/>
    protected void Busy(string? text) => Flow.Messages.Busy(text);

    protected void Message(string text, Action? onOk = null) => Flow.Messages.Show(text, onOk);

    protected void Notice(string text, bool error) => Flow.Messages.Notice(text, error);

    protected void SystemLine(string text) => Hud.AddSystemMessage(Txt.SystemPrefix + text);
}
