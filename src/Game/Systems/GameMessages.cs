namespace VQ.Game.Systems;

/// <summary>
/// How the windows speak to the player. Without the game's services, texts go to the log and questions are answered with "no".
/// </summary>
internal static class GameMessages
{
    /// <inheritdoc cref="ChatLines.SystemLine"/>
    public static void Line(string? text, bool keep = false)
    {
        if (GameSystems.I is { } hub) hub.SystemLine(text, keep);
        else Record(text);
    }

    /// <summary>Shows a line of one of the chat's classes, see <see cref="VQ.Net.ChatClass"/>.</summary>
    public static void Line(int chatClass, string? text)
    {
        if (GameSystems.I is { } hub) hub.AddLine(chatClass, text);
        else Record(text);
    }

    /// <summary>Tells the player why the hero is about to be moved, or can't be. This closes the talk with an NPC.</summary>
    public static void Moving(string? text)
    {
        if (GameSystems.I is { } hub) hub.GuildMoveNotice(text);
        else Record(text);
    }

    /// <summary>Answers something that the player has just done, in a box with an OK button.</summary>
    /// <param name="ok">Called when the player clicks the button.</param>
    /// <param name="closed">Called when the box is closed in any other way.</param>
    public static void Box(string text, Action? ok = null, Action? closed = null)
    {
        if (GameSystems.I is { } hub) hub.ShowOk(text, ok, closed);
        else
        {
            Record(text);
            closed?.Invoke();
        }
    }

    /// <summary>Asks about something that the player has just done. Closing the box counts as no.</summary>
    public static void Ask(string question, Action? yes, Action? no = null)
    {
        if (GameSystems.I is { } hub) hub.AskYesNo(question, yes, no);
        else
        {
            Record(question);
            no?.Invoke();
        }
    }

    /// <summary>Another player or the guild asks, and waits for the answer.</summary>
    /// <param name="stillValid">Whether the question still makes sense.</param>
    public static void Request(object owner, string question, Action<bool> answer, Func<bool>? stillValid = null)
    {
        if (GameSystems.I is { } hub) hub.Incoming.Ask(owner, question, answer, stillValid);
        else Refuse(question, answer);
    }

    /// <summary>The same for a request with its own layout or conditions.</summary>
    public static void Request(IncomingQuestion question)
    {
        if (GameSystems.I is { } hub) hub.Incoming.Ask(question);
        else question.Answer?.Invoke(false);
    }

    /// <summary>An event invites the hero. See <see cref="QuestionKind.Call"/>.</summary>
    /// <param name="stillValid">Whether the invitation still makes sense.</param>
    public static void Call(object owner, string question, Action<bool> answer, Func<bool> stillValid)
    {
        if (GameSystems.I is { } hub) hub.Incoming.Call(owner, question, answer, stillValid);
        else Refuse(question, answer);
    }

    /// <summary>Tells the player something that they haven't asked for, in a box with an OK button.</summary>
    public static void News(string text)
    {
        if (GameSystems.I is { } hub) hub.Incoming.Tell(text);
        else Record(text);
    }

    private static void Refuse(string question, Action<bool> answer)
    {
        Record(question);
        answer(false);
    }

    private static void Record(string? text)
    {
        if (!string.IsNullOrEmpty(text)) Log.Info($"[VQ] message: {text}");
    }
}
