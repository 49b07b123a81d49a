namespace VQ.Game.Systems;

/// <summary>What another player, the guild or the server asks the player or tells them in a box.</summary>
/// <param name="owner">Who or what asks. Each owner has one question at a time, and the next one replaces it.</param>
/// <param name="draw">Draws the question and returns its panel. Called again when the screen has changed.</param>
/// <param name="answer">Called with the player's answer, or with "no" when a request ends without one.</param>
public sealed class IncomingQuestion(object owner, Func<QuestionBox, RectNode> draw, Action<bool>? answer)
{
    private readonly double askedAt = Clock.Unscaled;

    public object Owner => owner;

    public Func<QuestionBox, RectNode> Draw => draw;

    public Action<bool>? Answer => answer;

    public QuestionKind Kind { get; init; } = QuestionKind.Request;

    /// <summary>Name of the node that it is drawn on.</summary>
    public string Name { get; init; } = "question";

    /// <summary>Returns the node below which it is drawn. Without it, that is the root of all incoming questions.</summary>
    public Func<RectNode>? Parent { get; init; }

    /// <summary>It is shown before all others.</summary>
    public bool First { get; init; }

    /// <summary>Whether the question still makes sense. Without it, it always does.</summary>
    public Func<bool>? StillValid { get; init; }

    public bool IsObsolete => StillValid?.Invoke() == false;

    public bool TimedOut => Kind == QuestionKind.Request && Clock.Unscaled - askedAt >= IncomingQuestions.TimeoutSeconds;
}
