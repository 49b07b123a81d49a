using System.Collections;
using VQ.Net;

namespace VQ.Game.AutoTests;

/// <summary>
/// Base class of the live checks, with the steps that they share. They write logs and screenshots for a person to
/// judge, and rarely fail. The server may be a real one, so they send it no test commands.
/// </summary>
internal abstract class LiveChecks : ItemScenario
{
    private const float Patience = 8; // s for an answer

    protected static string Join(int[]? a) => a == null ? "-" : string.Join('|', a);

    protected static LegacyButton? ButtonNamed(string path) => Find(path)?.Get<LegacyButton>();

    /// <summary>"True", "False", or "missing".</summary>
    protected static string Enabled(string button) => ButtonNamed(button)?.Interactable.ToString() ?? "missing";

    /// <summary>Whether the chat contains this numbered message as a system line.</summary>
    protected static bool Said(int message) => Logged(ChatClass.SysMsg, ItemDb.Msg(message));

    protected static void SurveyGuildButtons(string[] names)
    {
        foreach (var name in names) Log($"guild button {name} enabled={Enabled(name)}");
    }

    /// <summary>Closes the open question without an answer.</summary>
    protected static void DropQuestion() => ItemUi.TestCloseConfirm();

    /// <summary>Logs whether the minimap is back after a window that replaces it has closed.</summary>
    protected static IEnumerator MinimapBack()
    {
        yield return Pause(0.5f);
        Log($"minimap back={Find("minimap") != null}");
    }

    /// <summary>
    /// The first position with an item, from <paramref name="from"/> up to but not including <paramref name="to"/>; -1 for none.
    /// </summary>
    protected static int FirstHeld(int from, int to) => Enumerable.Range(from, to - from).FirstOrDefault(pos => Items.At(pos) != null, -1);

    /// <summary>Clicks a button; if it doesn't exist, runs its action directly.</summary>
    protected IEnumerator ClickOrOpen(string path, Action open)
    {
        if (Find(path) is { } node) yield return Hand.Click(node);
        else open();
    }

    /// <summary>Opens a window, waits, logs its state and takes a screenshot.</summary>
    protected IEnumerator Show(Action open, string shot, Func<string>? state = null, float pause = 0.8f)
    {
        open();
        yield return Look(shot, state, pause);
    }

    /// <summary>The same for a window that is already opening.</summary>
    protected IEnumerator Look(string shot, Func<string>? state, float pause = 0.8f)
    {
        yield return Pause(pause);
        if (state != null) Log(state());
        yield return Shot(shot);
    }

    /// <summary>The same with a toggle, which then closes the window again.</summary>
    /// <param name="after">Seconds to wait after the window has closed.</param>
    protected IEnumerator ShowAndClose(Action toggle, string shot, Func<string>? state, float pause, float after)
    {
        yield return Show(toggle, shot, state, pause);
        toggle();
        yield return Pause(after);
    }

    /// <summary>Waits for the window that a requested list opens. Continues without it if no answer comes.</summary>
    /// <param name="pending">Whether the request is still pending; null when the session doesn't track that.</param>
    protected static IEnumerator AwaitAnswer(Func<bool> isOpen, Func<bool>? pending)
    {
        yield return WaitAWhile(() => isOpen() || pending?.Invoke() == false, Patience);
        yield return Pause(1);
    }

    /// <summary>The same with a screenshot. Without an answer, the window is opened with the data that the session has.</summary>
    protected IEnumerator AwaitWindow(Func<bool> isOpen, Func<bool>? pending, Func<string> state, Action open, string shot)
    {
        yield return AwaitAnswer(isOpen, pending);
        Log(state());
        if (!isOpen()) open();
        yield return Shot(shot, after: 0.6f);
    }
}
