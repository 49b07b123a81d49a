using VQ.Game.Flow;
using VQ.Game.Hud;
using VQ.Game.Legacy;
using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>
/// Everything that others ask the player, one question at a time. Only this class can end such a question: with the player's
/// answer, when its time is over, when its subject has gone, or when the hero leaves the map. Windows, deals, death and the
/// player's own questions at most hide it for a while. <see cref="QuestionKind"/> says what applies to which question.
/// </summary>
public sealed class IncomingQuestions : Feature
{
    /// <summary>A request that is not answered within this time is answered with "no".</summary>
    public const double TimeoutSeconds = DecisionTimes.Longest / 1000.0;

    private const double EscapeAfterSeconds = 0.35; // an earlier press was meant for something else
    private const int MostWaiting = 16;
    private const int Order = 15; // above the windows, below the player's own questions

    private readonly List<IncomingQuestion> questions = []; // in the order in which they are shown
    private readonly Ui.Root root = Ui.CreateRoot("incoming", Order);
    private IncomingQuestion? shown;
    private RectNode? layer;
    private double shownAt;
    private int skinVersion;

    public IncomingQuestions(GameSystems hub) : base(hub) => root.Rt.Active = false;

    /// <summary>A question is before the player.</summary>
    public bool Open => shown != null;

    /// <summary>How long the present question has been before the player, in seconds. Null without one.</summary>
    public double? OpenFor => Open ? Clock.Unscaled - shownAt : null;

    // Escape closes everything else first.
    private bool HandlesEscape =>
        UiEvents.GameKeyDown(Key.Escape) && OpenFor >= EscapeAfterSeconds
        && WindowMover.Front == null && !WindowMover.EditingHud && !LegacyCharMenu.MenuOpen && !LegacyMacroWindows.ExitOpen
        && !Hub.Hud.MenuOpen && !Hub.ChatUi.InputOpen;

    private static bool LeavingWorld => GameFlow.I?.State == FlowState.Leaving;

    /// <summary>Asks a yes-or-no question whose sender waits for the answer.</summary>
    /// <param name="stillValid">Whether the question still makes sense.</param>
    public void Ask(object owner, string text, Action<bool> answer, Func<bool>? stillValid = null) =>
        Ask(new IncomingQuestion(owner, box => box.Ask(text), answer) { StillValid = stillValid });

    /// <summary>Invites the hero to an event. See <see cref="QuestionKind.Call"/>.</summary>
    public void Call(object owner, string text, Action<bool> answer, Func<bool>? stillValid = null) =>
        Ask(new IncomingQuestion(owner, box => box.Ask(text), answer) { Kind = QuestionKind.Call, StillValid = stillValid });

    /// <summary>Shows a message with an OK button.</summary>
    /// <param name="owner">Its earlier message is replaced. Null for a message that stands for itself.</param>
    public void Tell(string text, object? owner = null) =>
        Ask(new IncomingQuestion(owner ?? new object(), box => box.Write(text, Txt.Ok, null), null) { Kind = QuestionKind.News });

    public void Ask(IncomingQuestion question)
    {
        Withdraw(question.Owner);
        if (LeavingWorld && question.Kind == QuestionKind.Request)
        {
            question.Answer?.Invoke(false);
            return;
        }
        if (questions.Count >= MostWaiting && questions.Find(static old => old.Kind != QuestionKind.Call) is { } oldest)
            End(oldest, oldest.Kind == QuestionKind.Request ? false : null);
        questions.Insert(question.First ? 0 : questions.Count, question);
    }

    /// <summary>The owner's question is before the player, or waits its turn.</summary>
    public bool HasQuestionFrom(object owner) => Find(owner) != null;

    /// <summary>The owner's question is before the player.</summary>
    public bool IsShown(object owner) => shown?.Owner.Equals(owner) == true;

    /// <summary>Takes the owner's question away without an answer.</summary>
    public void Withdraw(object owner)
    {
        if (Find(owner) is { } question) End(question, null);
    }

    protected internal override void ForgetHero() => Forget();

    protected internal override void Bind(GameClient game)
    {
        Forget();
        game.LeavesMap += RefuseRequests;
    }

    protected internal override void Show(bool on)
    {
        root.Rt.Active = on;
        if (on) return;
        Display(null);
        if (LeavingWorld) RefuseRequests();
    }

    protected internal override void Tick(GameClient game, WorldSync world)
    {
        var canAnswer = game.State == GameState.InWorld; // between two maps, nothing can be sent
        if (canAnswer && questions.Find(static question => question.IsObsolete || question.TimedOut) is { } over)
            End(over, over.IsObsolete ? null : false);
        // The HUD may have been rebuilt, and the question with it destroyed.
        if (root.Refresh() || skinVersion != Skin.Version || layer is { Alive: false }) Display(null);
        skinVersion = Skin.Version;
        Display(canAnswer && !Hub.OwnQuestion ? Next(world) : null);
        if (shown == null || !HandlesEscape) return;
        UiEvents.ConsumeKeys();
        End(shown, false);
    }

    protected internal override void Destroy() => root.Rt.Destroy();

    private IncomingQuestion? Find(object owner)
    {
        foreach (var question in questions)
            if (question.Owner.Equals(owner)) return question;
        return null;
    }

    // Requests go first, since they lapse. A call or a message may wait.
    private IncomingQuestion? Next(WorldSync world)
    {
        IncomingQuestion? next = null;
        foreach (var question in questions)
        {
            if (next != null && question.Kind >= next.Kind) continue;
            if (question.Kind != QuestionKind.Call || CanFollowCall(world)) next = question;
        }
        return next;
    }

    private bool CanFollowCall(WorldSync world) => !world.HeroDead && !GameTables.IsGuildWarExcludedMap(Game?.World?.MapNum ?? 0);

    private void Display(IncomingQuestion? question)
    {
        if (question == shown) return;
        layer?.Destroy();
        layer = null;
        shown = question;
        shownAt = Clock.Unscaled;
        if (question != null) Draw(question);
    }

    private void Draw(IncomingQuestion question)
    {
        layer = HudKit.Overlay(question.Parent?.Invoke() ?? root.Rt, question.Name, Order);
        AvoidPointer.Open(question.Draw(new QuestionBox(layer, root, () => Click(question, true), () => Click(question, false))));
    }

    private void Click(IncomingQuestion question, bool yes)
    {
        if (question == shown) End(question, question.IsObsolete ? null : yes);
    }

    /// <summary>The only way out for a question.</summary>
    /// <param name="answer">Null when no answer is reported.</param>
    private void End(IncomingQuestion question, bool? answer)
    {
        questions.Remove(question);
        if (question == shown) Display(null);
        if (answer is { } said) question.Answer?.Invoke(said);
    }

    private void RefuseRequests()
    {
        foreach (var question in questions.ToArray())
            if (question.Kind == QuestionKind.Request) End(question, question.IsObsolete ? null : false);
    }

    private void Forget()
    {
        Display(null);
        questions.Clear();
    }
}
