namespace VQ.Engine;

/// <summary>A control that takes the keyboard while it has the focus.</summary>
public interface ITyping
{
    void TypingBegan();

    void TypingEnded();

    /// <summary>What was typed in this frame; also called when nothing was.</summary>
    void Type(IReadOnlyList<TextEvent> events);
}
