using VQ.Game.Systems;
using VQ.Net;

namespace VQ.Game.Hud;

/// <summary>Puts a question of the party's session to the player, for as long as the session asks it.</summary>
/// <param name="name">Name of the HUD's node that it is drawn on.</param>
internal abstract class PartyPrompt(HudUxel hud, string name) : HudPanel(hud)
{
    public sealed override void Build() { }

    public sealed override void Tick()
    {
        if (Game?.Dungeon is { } session && GameSystems.I is { } hub && Subject(session) != 0 && !hub.Incoming.HasQuestionFrom(this))
            hub.Incoming.Ask(Question(session, Subject(session)));
    }

    /// <summary>Tells one question from the next; 0 while nothing is asked.</summary>
    protected abstract long Subject(DungeonSession session);

    protected abstract RectNode Draw(QuestionBox box, DungeonSession session);

    protected abstract void Answer(DungeonSession session, bool yes);

    protected virtual QuestionKind Kind(DungeonSession session) => QuestionKind.Request;

    private IncomingQuestion Question(DungeonSession session, long subject) =>
        new(this, box => Draw(box, session), yes => Answer(session, yes))
        {
            Name = name,
            Parent = () => Layer,
            Kind = Kind(session),
            StillValid = () => Subject(session) == subject,
        };
}
