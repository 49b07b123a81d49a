using VQ.Game.Hud;
using VQ.Game.Sync;
using VQ.Net;

namespace VQ.Game.Systems;

/// <summary>
/// What others ask the hero, and what the server announces in a box. It waits until the player has no other question before
/// him, takes no click that was meant for the world, and goes when what it is about has passed.
/// </summary>
public sealed class IncomingQuestions(GameSystems hub) : Feature(hub)
{
    /// <summary>A question that is not answered within this time counts as answered with no.</summary>
    public const double LapseSeconds = 60;

    private const int MostWaiting = 16;

    private readonly List<Question> waiting = [];
    private Question? shown;

    /// <param name="Answer">Null for an announcement, which waits for ever.</param>
    private sealed record Question(object Owner, string Text, Action<bool>? Answer, Func<bool>? Stands, double Until)
    {
        public bool Gone => Stands?.Invoke() == false;

        public bool Lapsed => Answer != null && Clock.Unscaled >= Until;
    }

    /// <summary>The question before the player is one that he has brought about himself.</summary>
    public bool OwnQuestion => shown == null && Hub.ItemUi.ConfirmOpen;

    /// <param name="owner">His earlier question is withdrawn: he remembers only what the newest is about.</param>
    /// <param name="stands">Whether the question still makes sense.</param>
    public void Ask(object owner, string text, Action<bool> answer, Func<bool>? stands = null)
    {
        Withdraw(owner);
        Add(new(owner, text, answer, stands, Clock.Unscaled + LapseSeconds));
    }

    /// <summary>The same, with what follows on each answer.</summary>
    public void Ask(object owner, string text, Action yes, Action? no = null) => Ask(owner, text, agreed => (agreed ? yes : no)?.Invoke());

    public void Tell(string text) => Add(new(new object(), text, null, null, 0));

    /// <summary>His question is before the player, or waits its turn.</summary>
    public bool Asks(object owner) => shown?.Owner == owner || waiting.Exists(question => question.Owner == owner);

    /// <summary>Takes a question away unanswered.</summary>
    public void Withdraw(object owner)
    {
        waiting.RemoveAll(question => question.Owner == owner);
        if (shown?.Owner == owner) Hide();
    }

    protected internal override void Bind(GameClient game) => waiting.Clear();

    // Whoever waits for an answer gets it, also when the hero changes the map.
    protected internal override void Show(bool on)
    {
        if (on) return;
        var left = waiting.ToArray();
        waiting.Clear();
        foreach (var question in left) question.Answer?.Invoke(false);
    }

    protected internal override void Tick(GameClient game, WorldSync world)
    {
        if (shown is { Gone: true }) Hide();
        else if (shown is { Lapsed: true }) Hub.ItemUi.CloseDialogs();
        else if (shown != null && Hub.Hud is HudUxel { Asking: true }) PutBack(shown);
        waiting.RemoveAll(static question => question.Gone);
        if (waiting.Find(static question => question.Lapsed) is { } lapsed)
        {
            waiting.Remove(lapsed);
            lapsed.Answer!(false);
        }
        ShowNext();
    }

    private void Add(Question question)
    {
        if (waiting.Count >= MostWaiting)
        {
            var oldest = waiting[0];
            waiting.RemoveAt(0);
            oldest.Answer?.Invoke(false);
        }
        waiting.Add(question);
        ShowNext();
    }

    private void ShowNext()
    {
        if (!Hub.Visible || Hub.Asking || waiting is not [var next, ..]) return;
        waiting.RemoveAt(0);
        shown = next;
        var text = next.Text.Replace("^n", "\n");
        var asks = next.Answer != null;
        Hub.ItemUi.AskConfirm(text, asks ? Txt.Yes : Txt.Ok, asks ? Txt.No : null, () => Answer(true), () => Answer(false), byOthers: true);

        void Answer(bool agreed)
        {
            if (shown != next) return;
            shown = null;
            next.Answer?.Invoke(agreed);
        }
    }

    private void PutBack(Question question)
    {
        Hide();
        waiting.Insert(0, question);
    }

    private void Hide()
    {
        shown = null;
        Hub.ItemUi.CloseDialogs();
    }
}
